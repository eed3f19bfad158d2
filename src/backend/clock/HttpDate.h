// Times in HTTP headers, such as "Fri, 25 Dec 2026 15:38:49 GMT".
#pragma once

#include <optional>
#include <string>

#include "foundation/Time.h"

namespace backend {

std::string ToHttpDate(foundation::DateTime time);
std::optional<foundation::DateTime> ParseHttpDate(const std::string& text);  // accepts every format that servers use

}  // namespace backend
