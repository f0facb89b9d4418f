// The lucky mission, as far as the client looks into it: a round of six days, whose tasks are sums of bets and earn a
// star each. Its screens would be the operator's pages; one stands in for them.

#include <algorithm>

#include "backend/core/words.h"
#include "backend/features/rewards/rewards.h"

namespace backend::lucky_mission {
namespace {

// The start and end times given to the client are multiples of this length, so all players share
// the same round limits.
constexpr int64_t roundLength = 6 * shortDay;
// Each sum is compared on its own with the same running total, so a bet of 5000 in one round earns
// the first two stars.
constexpr int64_t tasks[]{500, 5000, 20'000};
constexpr const char *quest = "lucky", *stars = "EC-000002";

struct Player {
  int64_t round = 0, bet = 0;
};

// The round is the clock divided by its length, and a stored player from another round is started
// afresh on the next access. No timer does this, so whoever reads or adds to the bet has to come
// through here, or old bets would count in the new round.
Player& playerOf(Account& account, House& house) {
  Player& player = account.kept.get<Player>("lucky_mission");
  if (const int64_t round = house.unixTime() / roundLength; round != player.round) player = {round, 0};
  return player;
}

// The end of a round is the very second at which the next one starts.
Json inRound(const Player& player, Json fields) {
  fields.update({{"RoundId", std::to_string(player.round)},
                 {"StartTs", player.round * roundLength},
                 {"EndTs", (player.round + 1) * roundLength}});
  return fields;
}

// One function serves three modules and isn't told which one asked, so a command name must mean
// the same in all of them. An unknown command yields nullptr.
Json answer(House& house, Account& account, const std::string& command, const Json&) {
  const Player& player = playerOf(account, house);
  if (command == "GET_QUEST") return accepted({{"Data", {{quest, inRound(player, {{"Type", "LuckyShop"}})}}}});
  if (command == "GET_INFO") return accepted({{"Tab", Json::array({"Bets"})}});
  if (command == "GET_GUIDE") return accepted({{"Step", 1}});
  if (command == "GET_TASK") {
    Json all = Json::array();
    for (const int64_t bet : tasks) all.push_back(inRound(player, {{"Status", int(player.bet >= bet)}}));
    return accepted({{"Bets", all}});
  }
  if (command == "EXG_GET_INFO")
    return accepted({{"Data", {{quest, inRound(player, {{"PkgGroup", Json::array({"Coins"})}})}}}});
  if (command != "EXG_GET_PRODUCT") return nullptr;
  const Json product{{"Source", Json::array({{{"ItemId", stars}, {"Amount", 2}}})}, {"Remain", {{"PlayerQuota", 1}}}};
  // Stars are not stored but counted anew from the bet: 6000 reaches 500 and 5000, which gives
  // two.
  return accepted({{"Asset", {{stars, std::ranges::count_if(tasks, [&](int64_t bet) { return player.bet >= bet; })}}},
                   {"Coins", Json::array({product})}});
}

// "feature lucky_mission BET" counts such a bet.
const bool isServed = addFeature("lucky_mission", [](Feature& feature) {
  House& house = feature.house();
  // std::ref is needed here, as bind_front would otherwise copy the house.
  for (const char* module : {"Quest", "Achieve", "Exchange"})
    feature.addPlatformModule(module, std::bind_front(answer, std::ref(house)));
  feature.onPlay([&house](const Play& play) { playerOf(play.account, house).bet += play.bet; });
  // The text is added as a number to the present round, and std::stoll throws where it doesn't
  // start with one.
  feature.obeys = [&house](Account& account, std::string_view bet) {
    playerOf(account, house).bet += std::stoll(std::string(bet));
  };
  feature.config = {{"LinkURL/WebGameURL", feature.http() + "/web/site"}};
  feature.addPage("/web/site", [](const Request& r) {
    const std::string game = r.queryFields()["game"], close = "<a href='view://close'>" + said("page_close") + "</a>";
    if (!game.starts_with("Single")) return Response{"<h1>Pearl Dive</h1>" + close, 200, "text/html; charset=utf-8"};
    return Response{"<h1>" + said("page_lucky") + "</h1><p>" + said("page_lucky_text") + "</p>" + close, 200,
                    "text/html; charset=utf-8"};
  });
});

}  // namespace
}  // namespace backend::lucky_mission
