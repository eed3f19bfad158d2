#include "staff/crews/PhoneOperatorStaffModelPool.h"

#include <algorithm>

#include "foundation/ReactiveExtensions.h"
#include "foundation/Ref.h"
#include "station/CallInterfaces.h"
#include "station/Interfaces.h"
#include "station/ItemInterfaces.h"

namespace staff {

using station::AreaType;

PhoneOperatorStaffModel::PhoneOperatorStaffModel(station::IPhoneModel& phone, foundation::Disposer& disposer)
    : EndsByItself(disposer), phone_(phone) {
  phone.AssignedStaff().Set(*this);
}

void PhoneOperatorStaffModel::Dispose() {
  if (End()) phone_.AssignedStaff().Set({});
}

PhoneOperatorStaffModelPool::PhoneOperatorStaffModelPool(station::IPhoneModelPool& phones, station::IFireStationPersistence& station,
                                                         const PhoneOperatorStaffFactory& staffFactory, foundation::IDisposer& disposer)
    : staffAmount_(station.Staff().at(AreaType::Lobby)->StaffAmount()), staffFactory_(staffFactory) {
  IfTrue(IsUnlocked(station.Areas().at(AreaType::Lobby)->UnlockState())).First().Subscribe(disposer, [this, &phones] {
    std::vector<station::IPhoneModel*> places = phones.Phones();
    std::stable_partition(places.begin(), places.end(), [](auto* phone) { return phone->LobbyItem().LevelModel().Unlocked().Value(); });
    const int amount = std::min(staffAmount_.Value(), static_cast<int>(places.size()));
    for (int i = 0; i < amount; ++i) Place(*places[static_cast<std::size_t>(i)]);
  });
}

IPhoneOperatorStaffModel& PhoneOperatorStaffModelPool::Create(station::IPhoneModel& phone) {
  staffAmount_.Set(staffAmount_.Value() + 1);
  return Place(phone);
}

void PhoneOperatorStaffModelPool::Remove(IPhoneOperatorStaffModel& model) {
  staffAmount_.Set(staffAmount_.Value() - 1);
  model.Dispose();
}

IPhoneOperatorStaffModel& PhoneOperatorStaffModelPool::Place(station::IPhoneModel& phone) {
  IPhoneOperatorStaffModel& model = staffFactory_.Create(phone);
  OnDisposal(model, [this, &model] { staff_.Remove(&model); });
  staff_.Add(&model);
  return model;
}

}  // namespace staff
