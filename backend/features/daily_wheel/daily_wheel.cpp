// The daily wheel, of the kind that goes with the player's VIP level. A thousand in bets earn a spin, three a day at
// most, and the first is free; each day of spins in a row opens more slices. The wheel opens by itself wherever there
// is one, so a new player finds it after the first bet.

#include "backend/features/rewards/rewards.h"

namespace backend::daily_wheel {
namespace {

constexpr int64_t cost = 1000, seedOfJackpot = 50'000;
// jackpotSlice is an index into slices, as is welcomeSlice.
constexpr int spinsADay = 3, jackpotSlice = 0, notEarned = -20;
constexpr size_t remembered = 10;

// freezeDay is the number of days in a row needed to win on the slice. The weights add up to 276,
// so a free draw hits the jackpot once in 276. The position in the list is what the client is
// told, so reordering moves the prizes on the wheel.
struct Slice {
  int coins, freezeDay, weight;
  const char* tag;
};
constexpr Slice slices[]{{0, 0, 1, "White"},      {500, 0, 40, "Red"},      {3000, 1, 10, "Blue"},
                         {200, 0, 50, "Green"},   {10'000, 3, 3, "Purple"}, {1000, 0, 30, "Yellow"},
                         {300, 0, 50, "Cyan"},    {5000, 2, 6, "Red"},      {800, 0, 30, "Blue"},
                         {20'000, 5, 2, "Green"}, {400, 0, 40, "Purple"},   {2000, 0, 14, "Yellow"}};
// Worth 2000 coins at the basic rate, and with a freezeDay of 0 it pays on the very first day; a
// frozen slice would give nothing.
constexpr int welcomeSlice = 11;  // of the first turn, which is a present

struct Player {
  // bet is what has been staked towards the next spin, not a total; it starts again after each
  // spin.
  int64_t bet = 0, day = 0, lastSpinDay = 0;
  int spins = 0, daysInARow = 0, forced = -1;
  Json history = Json::array();
  Rewards rewards;
};

// Puts the newest first and drops the eleventh entry, the oldest.
void remember(Json& list, Json entry) {
  list.insert(list.begin(), std::move(entry));
  if (list.size() > remembered) list.erase(remembered);
}

Json items(const char* id, int64_t amount) { return Json::array({{{"ItemId", id}, {"GainAmount", amount}}}); }

class Wheel {
 public:
  explicit Wheel(House& house) : m_house(house) {
    // A separate generator with a fixed seed, so making up these winners takes nothing from the
    // house's own chance. Counting down from four days ago leaves the latest on top.
    Chance names(19);
    for (int ago = 4; ago > 0; --ago)
      noteWinner(madeUpName(names), seedOfJackpot + between(names, 1000, 90'000), ago * 86400);
  }

  // One per cent of each bet goes into the jackpot that all players share. The division drops
  // fractions: a bet of 250 adds 2, and one below 100 adds nothing.
  void count(Account& account, int64_t bet) {
    playerOf(account).bet += bet;
    m_jackpot += bet / 100;
  }

  Json answer(Account& account, const std::string& command, const Json& data) {
    Player& player = playerOf(account);
    const std::string kind = VipRank::of(account).wheel();
    if (command == "GET_INFO") {
      Json wheels = Json::object();
      if (!isNew(account) || account.books.bet > 0) wheels[kind] = {player.spins, spinsADay};
      return accepted({{"TypeList", wheels}, {"JpInterval", 10}, {"RefreshInterval", 5}});
    }
    if (command == "GET_WHEEL") return accepted({{"DataList", Json::array({wheel(account)})}});
    if (command == "REFRESH") return accepted({{"DataList", {{kind, {{"BetAmount", progress(player)}}}}}});
    if (command == "UPD_JACKPOT") return accepted({{"Type", kind}, {"Amount", m_jackpot}});
    if (command == "GET_HISTORY") return accepted({{"DataList", m_winners}});
    // The client names the wheel it shows. If the player's rank has moved on to another kind
    // since, the spin is refused.
    if (command == "SPIN_WHEEL") return data.value("Type", "") == kind ? spin(account) : refused(notEarned);
    if (command == "GET_REWARD") return player.rewards.list({{"Kind", "Wheel"}, {"Status", "Init"}});
    if (command == "TAKE_REWARD") return player.rewards.take(account, data.value("Rid", ""));
    return obeyTester(player, command, data) ? accepted() : nullptr;
  }

 private:
  // Brings the player into the current day on the first access of it, so the other methods come
  // through here instead of reading the account's record themselves.
  Player& playerOf(Account& account) {
    Player& player = account.kept.get<Player>("daily_wheel");
    const int64_t today = m_house.unixTime() / shortDay;
    const int64_t before = std::exchange(player.day, today);
    if (before == today) return player;
    // Has to be worked out before spins is cleared, because progress() is 0 after three spins. A
    // player never seen before has day 0 and counts as earned, which is the free first spin.
    const bool isEarned = !before || progress(player) >= cost;  // a spin that waits is not lost at midnight
    // Only one full spin is carried over: 2500 becomes 1000, and 900 becomes 0.
    player.bet = isEarned ? cost : 0;
    player.spins = 0;
    // A last spin yesterday keeps the row going. On day 100, one on day 99 is fine and one on day
    // 98 starts again from 0.
    if (player.lastSpinDay < today - 1) player.daysInARow = 0;
    return player;
  }

  // Once the day's spins are used up this is 0 whatever was bet, which both locks the wheel on
  // show and makes spin() refuse.
  static int64_t progress(const Player& player) { return player.spins < spinsADay ? player.bet : 0; }
  static bool isOpen(const Slice& slice, const Player& player) { return slice.freezeDay <= player.daysInARow; }
  static int64_t worth(const Slice& slice, Account& account) {
    const std::string kind = VipRank::of(account).wheel();
    // A slice of 500 coins gives 500, 1000 or 2500, by kind.
    return slice.coins * (kind == "BASIC" ? 1 : kind == "FANCY" ? 2 : 5);
  }

  // Shared by the wheel and the result of a spin. spin() calls it last, so the jackpot and the
  // history already include that spin.
  Json withDisplay(Json answer, const Player& player) const {
    answer.update(
        {{"Display", Json::array({"Jackpot", "History"})}, {"Jackpot", m_jackpot}, {"History", player.history}});
    return answer;
  }

  Json wheel(Account& account) {
    const Player& player = playerOf(account);
    Json prizes = Json::array();
    for (const Slice& slice : slices) {
      // The jackpot slice has 0 coins, which marks it here; its real amount goes out beside the
      // wheel, in withDisplay().
      prizes.push_back({{slice.coins ? "Coin" : "Jackpot", {worth(slice, account), 0, 0}},
                        {"FreezeDay", slice.freezeDay},
                        {"State", isOpen(slice, player) ? "Enable" : "Disable"},
                        {"Tag", Json::array({slice.tag})}});
    }
    const Json big{{"Status", progress(player) >= cost ? "UNLOCK" : "LOCK"},
                   {"DailySpin", player.daysInARow},
                   {"BetAmount", progress(player)},
                   {"Reward", prizes}};
    return withDisplay({{"Type", VipRank::of(account).wheel()},
                        {"Cost", cost},
                        {"Currency", "Coin"},
                        {"Big", big},
                        {"Round", {player.spins, spinsADay}}},
                       player);
  }

  Json spin(Account& account) {
    Player& player = playerOf(account);
    if (progress(player) < cost) return refused(notEarned);
    std::vector<int> weights;
    for (const Slice& slice : slices) weights.push_back(slice.weight);
    // As a size_t, -1 is larger than the number of slices, so no wish, or one out of range, falls
    // through. An empty history means the player's first spin; from then on the weights decide.
    const int at = size_t(player.forced) < weights.size() ? player.forced
                   : player.history.empty()               ? welcomeSlice
                                                          : weighted(m_house.chance, weights);
    const bool isJackpot = at == jackpotSlice;
    // The jackpot goes back to its seed in the same step that pays it. Frozen slices can be hit as
    // well and win 0. They are judged before the row of days grows below, so the outcome fits the
    // states the client was shown.
    const int64_t won = isJackpot                    ? std::exchange(m_jackpot, seedOfJackpot)
                        : isOpen(slices[at], player) ? worth(slices[at], account)
                                                     : 0;
    if (isJackpot) noteWinner(account.name, won, 0);

    // Only the first spin of a day lengthens the row.
    if (player.spins++ == 0) ++player.daysInARow;
    // Whatever was staked beyond the cost is dropped too: 2500 buys one spin, not two.
    player.bet = 0;
    player.forced = -1;
    player.lastSpinDay = player.day;
    remember(player.history, {{"ItemList", items(isJackpot ? "Jackpot" : "Coin", won)},
                              {"DailySpin", player.daysInARow},
                              {"CreateTs", m_house.unixTime()}});
    Json result = accepted({{"Big", at}, {"Asset", {{"Coin", account.money}}}});
    if (isJackpot) result["JpWin"] = won;
    // The coins are not added to the balance here but wait in the rewards until TAKE_REWARD, so
    // the Asset above shows the balance without them. A spin that won nothing has no Rid.
    if (won > 0) result["Rid"] = player.rewards.add(won, m_house.unixTime());
    return withDisplay(result, player);
  }

  void noteWinner(const std::string& name, int64_t won, int64_t ago) {
    remember(m_winners,
             {{"nickname", name}, {"ItemList", items("Jackpot", won)}, {"CreateTs", m_house.unixTime() - ago}});
  }

  // False means the command is unknown, and answer() then returns null. REFRESH_REWARD is accepted
  // without changing anything.
  bool obeyTester(Player& player, const std::string& command, const Json& data) {
    if (command == "GET_JP")
      player.forced = jackpotSlice;
    else if (command == "MUST_REWARD")
      player.forced = data.value("ItemId", -1);
    else if (command == "ADD_JP")
      m_jackpot += data.value("Amount", 0);
    else if (command == "SET_BET_AMOUNT")
      player.bet = data.value("BetAmount", 0);
    else if (command == "SET_ROUND_CNT")
      player.spins = data.value("RoundCnt", 0);
    else if (command == "SET_DAILY_SPIN")
      player.daysInARow = data.value("DailySpin", 0);
    else if (command == "ADD_LAST_LOGIN")
      player.bet = 0;
    else if (command == "ADD_LAST_SPIN")
      player.daysInARow = player.spins = 0;
    else
      return command == "REFRESH_REWARD";
    return true;
  }

  House& m_house;
  int64_t m_jackpot = seedOfJackpot + 18'640;
  Json m_winners = Json::array();
};

// "feature daily_wheel BET SLICE": such a bet was made, and the next spin stops there.
const bool isServed = addFeature("daily_wheel", [](Feature& feature) {
  const auto wheel = std::make_shared<Wheel>(feature.house());
  feature.addPlatformModule("LuckyWheel", std::bind_front(&Wheel::answer, wheel));
  feature.onPlay([wheel](const Play& play) { wheel->count(play.account, play.bet); });
  feature.obeys = [wheel](Account& account, std::string_view words) {
    int bet = 0, slice = -1;
    // Without a second number slice stays -1, which forces nothing. With "1000 0" the next spin is
    // earned and stops at the jackpot.
    std::sscanf(std::string(words).c_str(), "%d %d", &bet, &slice);
    wheel->count(account, bet);
    wheel->answer(account, "MUST_REWARD", {{"ItemId", slice}});
  };
  feature.lobbyBundles = {"dailywheelasset"};
  feature.versions["AddUtcHours"] = "8";
});

}  // namespace
}  // namespace backend::daily_wheel
