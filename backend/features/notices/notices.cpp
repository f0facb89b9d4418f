// What runs through the marquees: the operator's announcements, the large wins of players here and elsewhere, and the
// top bar's little line.

#include <nlohmann/json.hpp>

#include "backend/core/feature.h"
#include "backend/core/words.h"
#include "engine/core/text.h"

namespace backend::notices {
namespace {

constexpr int pollSeconds = 45;

struct Wins {  // all that were told; each player has heard so many
  std::vector<Json> entries;
  void add(const std::string& name, int64_t won, uint32_t gameId, double now) {
    constexpr double aBonus = 20;  // seconds: it may pay piece by piece, and is one win
    if (name == m_name && gameId == m_gameId && now < m_at + aBonus) {
      won += m_won;
      entries.pop_back();
    }
    m_name = name, m_gameId = gameId, m_won = won, m_at = now;
    entries.push_back({{"Sn", entries.size() + 1},
                       {"MsgId", "1"},
                       {"Args", {name, eng::text::number(won, "N0"), std::to_string(gameId)}}});
  }

 private:
  std::string m_name;
  uint32_t m_gameId = 0;
  int64_t m_won = 0;
  double m_at = 0;
};
struct Heard {
  size_t wins = 0;
};

Json marquee(House& house, Account& account) {
  constexpr size_t most = 3;
  Wins& wins = house.shared.get<Wins>("marquee");
  size_t& heard = account.kept.get<Heard>("marquee").wins;
  if (heard == wins.entries.size() && !games().empty()) {
    wins.add(madeUpName(house.chance), between(house.chance, 20, 400) * 50, oneOf(house.chance, games()).id,
             house.now());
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
    if (play.bet == 0 || play.won < 30 * play.bet) return;
    House& house = feature.house();
    house.shared.get<Wins>("marquee").add(play.account.nickname, play.won, play.gameId, house.now());
  });
  feature.config["APIConfig/SystemMsgUrl"] = feature.http() + "/api";
  feature.addMerchantCommand("GetAnnouncement", {}, [&feature](Account*, Feature::Form& form) {
    return announcements(feature.house(), form["SN"]);
  });
  feature.versions["LittleBroadCastMsg"] = "news_little";
});

}  // namespace
}  // namespace backend::notices
