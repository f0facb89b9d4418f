// The entries of the lobby's pop-up: activities and a notice in the list file, and a promotion of the merchant API.

#include <algorithm>
#include <nlohmann/json.hpp>

#include "backend/core/feature.h"
#include "backend/features/pictures/pictures.h"

namespace backend::popup {
namespace {

constexpr int activity = 1, announcement = 2;
constexpr int64_t day = 24 * 3600;

// Read marks hang on an entry's start, so that stays the same all day.
std::string yesterday(House& house) { return dateText(house.unixTime() - day, "%Y-%m-%d 00:00:00"); }
std::string nextMonth(House& house) { return dateText(house.unixTime() + 30 * day); }

// The pop-up opens by itself wherever there is an entry, and a first visit begins with the games.
Json listFile(Feature& feature) {
  if (feature.isFirstVisit()) return Json::array();
  const auto entry = [&](int type, const char* title, const char* content, const char* picture, uint32_t game = 0,
                         const std::string& link = "") {
    return Json{{"Logo", {"QUILLOR_Release"}},
                {"gameID", std::to_string(game)},
                {"Type", type},
                {"Title", title},
                {"Content", content},
                {"Link", link},
                {"JPGName", picture},
                {"Start", yesterday(feature.house())},
                {"End", nextMonth(feature.house())}};
  };
  const auto slot = std::ranges::find(games(), "Slot", &Game::kind);
  return {
      entry(activity, "Fortune Jackpot",
            "The god of wealth may bring his wheel on any spin, and the higher your bet, the more of each pool you "
            "can win.@&<color=#FFD75E>Touch the picture to play.</color>",
            "1001", slot == games().end() ? 0 : slot->id),
      entry(activity, "Collect gems",
            "Every 1,000 credits that you bet earn you a gem, in whatever game.@&<color=#FFD75E>Touch the picture to "
            "learn more.</color>",
            "1002", 0, feature.http() + "/web/page/gems"),
      entry(announcement, "Keep your account safe",
            "We never ask for your password, neither by mail nor in a chat.@&@&Change it now and then: the menu at "
            "the upper right leads there.",
            "")};
}

const bool isServed = addFeature("popup", [](Feature& feature) {
  feature.addPage("/events/popup/ADCtrl.json", [&feature](auto&) { return Response{listFile(feature).dump()}; });
  for (const std::string name : {"1001", "1002", "2001"}) {
    feature.addPage("/events/popup/" + name + ".png", [name](auto&) { return poster(name); });
  }
  feature.addMerchantCommand("new_promotionpicture", {.isSigned = false}, [&feature](Account* player, Feature::Form&) {
    if (player && isNew(*player)) return Json{{"Code", 0}, {"Data", Json::array()}};
    const Json gifts{{"Title", "Thank-yous by mail"},
                     {"Content", "For every 10,000 credits that you bet a present comes by mail."},
                     {"ImageFileName", feature.http() + "/events/popup/2001.png"},
                     {"EffectBeginTime", yesterday(feature.house())},
                     {"EffectEndTime", nextMonth(feature.house())}};
    return Json{{"Code", 0}, {"Data", Json::array({gifts})}};
  });
  feature.versions["AddUtcHours"] = "8";
});

}  // namespace
}  // namespace backend::popup
