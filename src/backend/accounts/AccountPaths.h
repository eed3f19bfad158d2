#pragma once

#include <string>

#include "app/Interfaces.h"
#include "engine/program/HttpClient.h"
#include "foundation/Text.h"

namespace backend {

// The path of a request to the accounts service for this game.
inline std::string AccountPath(const app::IBuildInfoProvider& build, const std::string& rest) {
  return "/v2/games/" + engine::PercentEncode(build.BundleIdentifier()) + rest;
}

using foundation::IsBlank;

}  // namespace backend
