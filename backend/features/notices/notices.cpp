// What runs through the marquees: the operator's announcements, the large wins of players here and elsewhere, and the
// top bar's little line.

#include <nlohmann/json.hpp>

#include "backend/core/feature.h"
#include "backend/core/words.h"
#include "engine/core/text.h"

namespace backend::notices {
namespace {

constexpr int pollSeconds = 45;

struct Wins {
  std::vector<Json> entries;                                       // all that were told; each player has heard so many
  std::map<std::pair<std::string, uint32_t>, int64_t> unfinished;  // by player and game
  void add(const std::string& name, int64_t won, uint32_t gameId) {
    entries.push_back({{"Sn", entries.size() + 1},
                       {"MsgId", "1"},
                       {"Args", {name, eng::text::number(won, "N0"), std::to_string(gameId)}}});
  }
};
struct Heard {
  size_t wins = 0;
};

Json marquee(House& house, Account& account) {
  constexpr size_t most = 3;
  Wins& wins = house.shared.get<Wins>("marquee");
  size_t& heard = account.kept.get<Heard>("marquee").wins;
  if (heard == wins.entries.size() && !games().empty()) {
    wins.add(madeUpName(house.chance), between(house.chance, 20, 400) * 50, oneOf(house.chance, games()).id);
  }
  const size_t news = std::min(wins.entries.size() - std::exchange(heard, wins.entries.size()), most);
  return {{"DataList", std::vector(wins.entries.end() - long(news), wins.entries.end())}, {"Refresh", pollSeconds}};
}

Json announcements(House& house, const std::string& serial) {
  constexpr int64_t day = 24 * 3600;
  const auto entry = [&](const std::string& content, int type, int everyMinutes) {
    return Json{{"StartTime", dateText(house.unixTime() - day)},
                {"EndTime", dateText(house.unixTime() + 30 * day)},
                {"AnnouncementContent", content},
                {"AnnouncementType", type},
                {"PlayFrequency", everyMinutes},
                {"PlayTimes", -1},
                {"ClientTime", 4}};
  };
  return {{"SN", serial},
          {"Code", "0"},
          {"Data",
           {entry("<color=#FFD75E>" + said("news_welcome") + "</color>", 1, 0),
            entry("<color=#FFFFFF>" + said("news_break") + "</color>", 2, 10)}}};
}

const bool isServed = addFeature("notices", [](Feature& feature) {
  feature.addPlatformModule("Marquee", [&feature](Account& account, const std::string& command, const Json&) {
    return command == "GET_MARQUEE" ? marquee(feature.house(), account) : Json();
  }, R"({"DataList":[],"Refresh":3600})");
  feature.onPlay([&feature](const Play& play) {
    constexpr double aBonus = 20;  // seconds: it may pay piece by piece, and is one win
    if (play.bet == 0 || play.won < 30 * play.bet) return;
    Wins& wins = feature.house().shared.get<Wins>("marquee");
    const std::pair whose{play.account.nickname, play.gameId};
    if (!wins.unfinished.contains(whose))
      feature.after(aBonus,
                    [&wins, whose] { wins.add(whose.first, wins.unfinished.extract(whose).mapped(), whose.second); });
    wins.unfinished[whose] += play.won;
  });
  feature.config["APIConfig/SystemMsgUrl"] = feature.http() + "/api";
  feature.addMerchantCommand("GetAnnouncement", {}, [&feature](Account*, Feature::Form& form) {
    return announcements(feature.house(), form["SN"]);
  });
  feature.versions["LittleBroadCastMsg"] = "news_little";
});

}  // namespace
}  // namespace backend::notices
