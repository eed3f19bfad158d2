#include "foundation/TypeName.h"

#include <gtest/gtest.h>

#include "station/Types.h"

TEST(TypeName, IsTheNameInTheSource) { EXPECT_EQ(foundation::TypeName(typeid(station::AreaId)), "station::AreaId"); }
