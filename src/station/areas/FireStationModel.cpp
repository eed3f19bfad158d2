#include "station/areas/FireStationModel.h"

namespace station {

FireStationModel::FireStationModel(IFireStationPersistence& persistence, const Services& services, foundation::IDisposer& disposer)
    : interactionPoints_(services.InteractionPoints.Create(persistence.FireStationId())),
      queues_(services.Queues.Create(interactionPoints_)),
      unlock_(persistence, services.City, services.Building, disposer),
      complexes_(persistence, services.City, services.Settings, services.Complexes, services.Building, disposer),
      cashFlow_(services.CashFlow.Create(persistence)),
      crewActivities_(services.CrewActivities.Create(persistence)),
      incidents_(services.Incidents.Create(persistence.FireStationId(), persistence.IncidentsPool(), crewActivities_)),
      areas_(persistence, complexes_, services.City, services.Building, disposer),
      emergencyStaff_(services.EmergencyStaff.Create(persistence, areas_, crewActivities_)),
      items_(
          services.Items.Create(StationRooms{persistence.FireStationId(), interactionPoints_, unlock_, complexes_, areas_}, persistence)),
      vehicles_(services.Vehicles.Create(items_)),
      phones_(services.Phones.Create(items_)),
      phoneOperators_(services.PhoneOperators.Create(phones_, persistence)),
      progress_(services.Progress.Create(items_)),
      hiring_(services.Hiring.Create(*this)),
      dispatch_(services.Dispatch.Create(*this)) {}

}  // namespace station
