// The daily mission: a ladder of bets in slots. "feature daily_mission BET" counts such a bet.

#include "backend/core/game.h"
#include "backend/features/rewards/rewards.h"
#include "engine/core/text.h"

namespace backend::daily_mission {
namespace {

// The bets of a day that open each step, in rising order. The number of steps follows from this
// list, and the rewards are worked out from it too.
constexpr int64_t gates[]{500, 1500, 3000, 6000, 10'000, 20'000, 50'000};
constexpr int64_t settlingUp = 10;  // the last seconds of a day
constexpr int notReached = -101, newPeriod = -102, isSettlingUp = -104;

struct Player {
  // toldDay is the day that info() last answered for. While it differs from day, refresh() sends
  // the client back for the new ladder.
  int64_t day = 0, toldDay = 0, score = 0;
  std::string preset = "Mis003";  // 1: coins, 2: chests, 3: both
  std::set<size_t> taken;
  Json history = Json::array();

  const char* status(size_t step) const {
    // Taken is asked first, since a step that was taken normally still has its score reached and
    // would show as available again.
    return taken.contains(step) ? "Take" : score >= gates[step] ? "Avail" : "None";
  }
  Json reward(size_t step) const {
    // In the mixed preset steps 2 and 5, counted from 0, are chests. Step 2 has the gate 3000, so
    // its middle value is 1500 and its title shows the range 750 to 3000. The Amount stays at 1500
    // until take() rolls it.
    const bool isChest = preset == "Mis002" || (preset != "Mis001" && step % 3 == 2);
    const int64_t coins = gates[step] / 2;
    const std::string title = eng::text::format(isChest ? "{0:N0}~{1:N0}" : "{2:N0}", {coins / 2, coins * 2, coins});
    return {{"ItemId", isChest ? "Chest" : "Coin"}, {"Amount", coins}, {"Title", title}};
  }
};

// There is no timer for midnight: the first access on a new day clears the score and the taken
// steps. Anything that reads or adds to the score has to come through here, or it would work on
// yesterday's. The preset and the history are kept.
Player& playerOf(Account& account, House& house) {
  Player& player = account.kept.get<Player>("daily_mission");
  const int64_t today = house.unixTime() / shortDay;
  if (std::exchange(player.day, today) != today) {
    player.score = 0;
    player.taken.clear();
  }
  return player;
}

Json info(Player& player, int64_t secondsLeft) {
  Json tag{{"Link", ""}, {"Text", ""}, {"Args", Json::array()}}, phases;
  for (const Game& game : games()) {
    if (game.kind != "Slot") continue;
    // Args is still empty only at the first slot, so the link goes to that one. This has to stand
    // before the push below.
    if (tag["Args"].empty()) tag["Link"] = std::to_string(game.id);
    tag["Args"].push_back("id_name_" + game.file);
  }
  for (size_t step = 0; step < std::size(gates); ++step)
    phases[std::to_string(step)] = {
        {"Status", player.status(step)}, {"Gate", gates[step]}, {"Reward", Json::array({player.reward(step)})}};
  player.toldDay = player.day;
  return accepted({{"ActScore", player.score},
                   {"RefInterval", 5},
                   {"StartTs", player.day * shortDay},
                   {"EndTs", (player.day + 1) * shortDay},
                   {"ResetTs", secondsLeft},
                   {"Tag", tag},
                   {"Phase", phases}});
}

Json refresh(const Player& player, int64_t secondsLeft) {
  // A new day is reported before the settling-up time, so a client with an old ladder learns of it
  // at any hour.
  if (player.toldDay != player.day) return refused(newPeriod);
  if (secondsLeft <= settlingUp) return refused(isSettlingUp);
  Json all = Json::array();
  for (size_t step = 0; step < std::size(gates); ++step) all.push_back(player.status(step));
  return accepted({{"ActScore", player.score}, {"Status", all}});
}

Json take(Account& account, House& house, size_t step) {
  Player& player = playerOf(account, house);
  // The order matters: the range is checked before gates is indexed, and the step is marked as
  // taken only once the score suffices. A second try fails because insert() finds it there.
  if (step >= std::size(gates) || player.score < gates[step] || !player.taken.insert(step).second)
    return refused(notReached);
  Json reward = player.reward(step);
  // A chest is rolled within the range its title promised. The result replaces Amount before the
  // history, the payment and the reply use it, so the three agree.
  if (const int coins = reward["Amount"]; reward["ItemId"] == "Chest")
    reward["Amount"] = between(house.chance, coins / 2, coins * 2);
  player.history.insert(player.history.begin(),
                        Json{{"CreateTs", house.unixTime()}, {"ItemList", Json::array({reward})}});
  Json paid = pay(account, reward["Amount"]);
  paid["Reward"] = Json::array({reward});
  return paid;
}

Json answer(House& house, Account& account, const std::string& command, const Json& data) {
  Player& player = playerOf(account, house);
  const int64_t secondsLeft = shortDay - house.unixTime() % shortDay;
  if (command == "SIM_GET_INFO") return info(player, secondsLeft);
  if (command == "SIM_REFRESH") return refresh(player, secondsLeft);
  // A missing Phase becomes -1, which as a size_t is beyond the last step, so take() refuses it.
  if (command == "SIM_TAKE_REWARD") return take(account, house, size_t(std::atoi(data.value("Phase", "-1").c_str())));
  if (command == "GET_HISTORY") return accepted({{"DataList", player.history}});
  if (command == "ADD_ACTSCORE")
    player.score += data.value("ActScore", int64_t(0));
  else if (command == "SET_ACTSCORE")
    player.score = data.value("ActScore", int64_t(0));
  else if (command == "SET_MISSION")
    player.preset = data.value("MissionId", "");
  else
    return nullptr;
  // Reached only by the three setters above. They change the score or the preset but leave the
  // taken steps alone.
  return accepted();
}

const bool isServed = addFeature("daily_mission", [](Feature& feature) {
  House& house = feature.house();
  feature.addPlatformModule("SimpleMission", std::bind_front(answer, std::ref(house)));
  feature.onPlay([&house](const Play& play) {
    // The stake counts, whatever the play won, and only in slots.
    if (play.kind == "Slot") playerOf(play.account, house).score += play.bet;
  });
  feature.obeys = [&house](Account& account, std::string_view bet) {
    playerOf(account, house).score += std::stoll(std::string(bet));
  };
  feature.lobbyBundles = {"simple_daily_mission"};
  feature.versions["AddUtcHours"] = "8";
});

}  // namespace
}  // namespace backend::daily_mission
