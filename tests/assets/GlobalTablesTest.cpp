#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "app/GlobalSheets.h"
#include "station/ImportEntityProvider.h"

namespace app {
namespace {

GlobalSheets Load() { return LoadGlobalSheets(station::ImportEntityProvider({SOURCE_DIR "/assets/data"})); }

TEST(GlobalTables, ObeyEveryRule) { EXPECT_NO_THROW(Load()); }

}  // namespace
}  // namespace app
