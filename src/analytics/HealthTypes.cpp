#include "analytics/HealthTypes.h"

#include "foundation/json/JsonText.h"

namespace analytics {

std::string TechnicalHealthAlertPayload::ToJson() const {
  return foundation::ToText({{"Trigger", Trigger}, {"TriggerContext", foundation::ParseJson(TriggerContext)}});
}

}  // namespace analytics
