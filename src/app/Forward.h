// The types of this folder that other headers only refer to.
#pragma once

namespace app {

class IApplicationStateProvider;
class ICalmMomentProvider;
class IHiddenAbsence;
class INetworkConnectionProvider;
class IOccursOncePerDayPersistence;
class IOccursOncePersistence;
class IPauseService;
class ISavegameScheduler;
class ISessionService;
class ISoundEffectService;
class ITimeService;
class ITutorialPoolPersistence;
class ITutorialStateModel;

}  // namespace app
