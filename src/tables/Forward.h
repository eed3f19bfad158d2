// The types of this folder that other headers only refer to.
#pragma once

namespace tables {

class IImportEntityProvider;

}  // namespace tables
