#include "analytics/Types.h"

#include "foundation/json/RecordJson.h"

namespace analytics {

std::string EconomyTransactionPayload::ToJson() const { return foundation::ToText(foundation::ToJson(*this)); }

}  // namespace analytics
