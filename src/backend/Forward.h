// The types of this folder that other headers only refer to.
#pragma once

namespace backend {

class IServerTimeProvider;
template <class TAppearance>
class IVorrelService;
template <class TAppearance>
struct RemoteEvent;

}  // namespace backend
