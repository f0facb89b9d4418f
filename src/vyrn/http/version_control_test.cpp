#include "vyrn/http/version_control.h"

#include <gtest/gtest.h>

#include "engine/core/json.h"
#include "engine/engine.h"
#include "engine/service/device.h"

namespace Vyrn {

TEST(VersionControl, ComparesVersionsAndDecides) {
  using V = VersionControl;
  const std::tuple<const char*, const char*, int> versions[] = {{"1.0", "1.0", -1},   {"1.0", "1.0.1", 1},
                                                                {"1.0.1", "1.0", -1}, {"1.2", "1.2.0", 1},
                                                                {"1.9", "1.10", 1},   {"4.140.163", "4.140.99", -1}};
  for (const auto& [old, fresh, result] : versions) EXPECT_EQ(V::VersionCompare(old, fresh), result) << old << fresh;
  for (const char* wrong : {"", "1", "1.", "1.2.3.4.5", "1.x", "1.-2", "1.99999999999"})
    EXPECT_THROW(V::VersionCompare(wrong, "1.0"), Error) << wrong;

  const std::tuple<const char*, const char*, V::VersionResult> records[] = {
      {"Unknown", R"({"version":"2.0","is_forbidden":true})", V::Ignore},
      {"2.0", R"({"version":"2.0","is_forbidden":true})", V::DenyAccess},
      {"2.0", R"({"version":"2.0","isforcedupdate":true})", V::Ignore},
      {"1.9", R"({"version":"2.0","isforcedupdate":true})", V::ForcePatch},
      {"1.9", R"({"version":"2.0","ismentionupdate":true})", V::Patch}};
  for (const auto& [current, record, result] : records)
    EXPECT_EQ(V::CheckVersionLogic(current, Json::parse(record)), result) << record;
}

TEST(VersionControl, KnowsWhatIsNewHere) {
  EXPECT_FALSE(VersionControl::isTriggeredInstall());
  EXPECT_TRUE(VersionControl::isTriggeredInstall());
  const std::pair<const char*, bool> starts[] = {{"1.0", false}, {"1.0", false}, {"1.1", true}, {"1.1", false}};
  for (const auto& [version, isUpdated] : starts) {
    device().version = version;
    EXPECT_EQ(VersionControl::isTriggeredVersionUpdate(), isUpdated) << version;
  }
}

}  // namespace Vyrn
