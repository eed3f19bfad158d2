// The types of this folder that other headers only refer to.
#pragma once

namespace staff {

class ICrewActivityTrackerModelPool;
class IEmergencyStaffModel;
class IEmergencyStaffModelPool;
class IIdlingStaffProvider;
class IInteractionPointPool;
class IPhoneOperatorStaffModel;
class IPhoneOperatorStaffModelPool;
class IQueueModelPool;
class IStaffHiringModelPool;
class IStaffPersistence;

}  // namespace staff
