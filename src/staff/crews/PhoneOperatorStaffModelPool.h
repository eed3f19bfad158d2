#pragma once

#include "foundation/Context.h"
#include "foundation/ReactiveCollection.h"
#include "staff/Interfaces.h"

namespace staff {

using PhoneOperatorStaffFactory = foundation::Factory<IPhoneOperatorStaffModel(station::IPhoneModel&)>;

class PhoneOperatorStaffModel final : public foundation::EndsByItself<IPhoneOperatorStaffModel> {
 public:
  PhoneOperatorStaffModel(station::IPhoneModel& phone, foundation::Disposer& disposer);
  station::IPhoneModel& AssignedPhone() override { return phone_; }
  void Dispose() override;

 private:
  station::IPhoneModel& phone_;
};

// The phone operators of one station. The stored number appears when the lobby opens. Their former phones aren't stored.
class PhoneOperatorStaffModelPool final : public IPhoneOperatorStaffModelPool {
 public:
  PhoneOperatorStaffModelPool(station::IPhoneModelPool& phones, station::IFireStationPersistence& station,
                              const PhoneOperatorStaffFactory& staffFactory, foundation::IDisposer& disposer);

  const foundation::ReactiveCollection<IPhoneOperatorStaffModel*>& Staff() override { return staff_; }
  IPhoneOperatorStaffModel& Create(station::IPhoneModel& phone) override;
  void Remove(IPhoneOperatorStaffModel& model) override;

 private:
  IPhoneOperatorStaffModel& Place(station::IPhoneModel& phone);

  foundation::ReactiveProperty<int>& staffAmount_;
  const PhoneOperatorStaffFactory& staffFactory_;
  foundation::ReactiveCollection<IPhoneOperatorStaffModel*> staff_;
};

}  // namespace staff
