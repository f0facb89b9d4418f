// The entries of the lobby's pop-up: activities and a notice in the list file, and a promotion of the merchant API.

#include <algorithm>
#include <nlohmann/json.hpp>

#include "backend/core/feature.h"
#include "backend/core/words.h"
#include "backend/features/pictures/pictures.h"

namespace backend::popup {
namespace {

constexpr int activity = 1, announcement = 2;
constexpr int64_t day = 24 * 3600;

// Read marks hang on an entry's start, so that stays the same all day.
std::string yesterday(House& house) { return dateText(house.unixTime() - day, "%Y-%m-%d 00:00:00"); }
std::string nextMonth(House& house) { return dateText(house.unixTime() + 30 * day); }

// A phone keeps pictures by their names, so each language has its own.
std::string pictureName(int poster) {
  return std::to_string(poster) + std::to_string(std::hash<std::string>()(language()) % 1000);
}

Json listFile(Feature& feature) {
  const auto entry = [&](int type, const std::string& title, const std::string& content, const std::string& picture,
                         uint32_t game = 0, const std::string& link = "") {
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
  auto slot = std::ranges::find(games(), "elvarra", &Game::assets);  // it has that jackpot
  if (slot == games().end()) slot = std::ranges::find(games(), "Slot", &Game::kind);
  return {entry(activity, said("popup_fortune"), said("popup_fortune_text"), pictureName(1001),
                slot == games().end() ? 0 : slot->id),
          entry(activity, said("popup_gems"), said("gems_text") + "@&<color=#FFD75E>" + said("popup_more") + "</color>",
                pictureName(1002), 0, feature.http() + "/web/page/gems"),
          entry(announcement, said("popup_safe"), said("popup_safe_text"), "")};
}

const bool isServed = addFeature("popup", [](Feature& feature) {
  feature.addPage("/events/popup/ADCtrl.json", [&feature](auto&) { return Response{listFile(feature).dump()}; });
  feature.addPage("/events/popup/", [](const Request& r) { return poster(r.path.substr(14, 4)); });
  feature.addMerchantCommand("new_promotionpicture", {.isSigned = false}, [&feature](Account*, Feature::Form&) {
    const Json gifts{{"Title", said("popup_gifts")},
                     {"Content", said("popup_gifts_text")},
                     {"ImageFileName", feature.http() + "/events/popup/" + pictureName(2001) + ".png"},
                     {"EffectBeginTime", yesterday(feature.house())},
                     {"EffectEndTime", nextMonth(feature.house())}};
    return Json{{"Code", 0}, {"Data", Json::array({gifts})}};
  });
  feature.versions["AddUtcHours"] = "8";
});

}  // namespace
}  // namespace backend::popup
