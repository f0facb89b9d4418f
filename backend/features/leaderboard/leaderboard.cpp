// Two regular boards with a round a day, and an event board with one every fourth day. Invented players fill them, and
// whoever has been here before has won a prize. "feature leaderboard N" gives so many more.

#include <algorithm>

#include "backend/core/game.h"
#include "backend/core/words.h"
#include "backend/features/rewards/rewards.h"
#include "engine/core/text.h"

namespace backend::leaderboard {
namespace {

// There are more rivals than listed places, so the list is full even before anyone has played.
constexpr int listed = 20, rivals = 24, pastRounds = 3, noSuchRound = -20;
constexpr size_t eventGames = 4;

struct Band {
  int end, coins;  // for the places up to that one
};
// The ends rise, and the first band whose end is not below a place is the one that pays it. Place
// 4 falls to the band ending at 5 and earns 1000; place 11 falls to none.
constexpr Band bands[]{{1, 5000}, {2, 3000}, {3, 2000}, {5, 1000}, {10, 500}};

struct Board {
  const char *catalog, *title;
  bool countsWins;
  std::string kind;  // of the games that count; none: all
};
// A board's index here is its number in round ids and schedule ids, and two titles are picked by
// index below, so reordering the boards changes what those refer to.
const Board boards[]{{"Routine", "AllTotalBet", false, ""},
                     {"Routine", "SlotTotalWin", true, "Slot"},
                     {"Activity", "SpecifyTotalBet", false, "Slot"}};

bool isEvent(const Board& board) { return board.catalog == std::string("Activity"); }

bool runs(const Board& board, int day) { return !isEvent(board) || day % 4 == 0; }

std::vector<uint32_t> gamesOfEvent() {
  std::vector<uint32_t> ids;
  for (const Game& game : games()) {
    if (game.kind == "Slot" && ids.size() < eventGames) ids.push_back(game.id);
  }
  return ids;
}

struct Round {
  // "1-250" gives board 1 and day 250, and a bare "2" gives board 2 and day 0. Text that does not
  // start with a number leaves the board at -1, which ranking() refuses.
  static Round named(const std::string& id) {
    Round round{-1, 0};
    std::sscanf(id.c_str(), "%d-%d", &round.board, &round.day);
    return round;
  }
  std::string id() const { return std::to_string(board) + "-" + std::to_string(day); }
  int64_t start() const { return day * shortDay; }
  auto operator<=>(const Round&) const = default;
  int board, day;
};

struct Entry {
  std::string name;
  int64_t score;
  VipRank vip;
  const Account* account = nullptr;
};

struct Player {
  Player(bool isNew, int64_t now) {
    if (!isNew) rewards.add(1000, now - shortDay, {{"TitleId", boards[0].title}, {"Rank", 5}});
  }
  Rewards rewards;
  // Rounds the player has scored in and not yet been settled for: count() adds them, playerOf()
  // clears them.
  std::set<Round> unpaid;
};

Json prize(int coins) { return Json::array({{{"Item", "Coin"}, {"Amount", coins}}}); }

class Boards {
 public:
  explicit Boards(House& house) : m_house(house) {}

  // One play may count on several boards. A slot bet of 100 that wins nothing adds 100 to the
  // first board and leaves the second alone, since a zero score makes no entry.
  void count(const Play& play) {
    for (int i = 0; i < std::ssize(boards); ++i) {
      const Board& board = boards[i];
      const int64_t score = board.countsWins ? play.won : play.bet;
      const bool counts = isEvent(board) ? std::ranges::count(gamesOfEvent(), play.gameId) > 0
                                         : board.kind.empty() || board.kind == play.kind;
      if (!counts || score == 0 || !runs(board, today())) continue;
      m_scores[{i, today()}][&play.account] += score;
      playerOf(play.account).unpaid.insert({i, today()});
    }
  }

  Json answer(Account& account, const std::string& command, const Json& data) {
    if (command == "GET_INFO") return accepted({{"InfoInterval", 15}, {"RewardInterval", 30}});
    if (command == "GET_RANK_INFO" || command == "GET_HISTORY_INFO")
      return list(account, data.value("Catalog", "History"), data);
    // A schedule id is just the board's number, so the day that named() leaves at 0 is not used.
    if (command == "GET_HISTORY_LIST") return past(Round::named(data.value("ScheduleId", "")).board);
    if (command == "GET_RANK" || command == "GET_HISTORY") return ranking(account, data, command == "GET_HISTORY");
    if (command == "GET_REWARD") return playerOf(account).rewards.list(data);
    if (command == "TAKE_REWARD") return playerOf(account).rewards.take(account, data.value("Rid", ""));
    return nullptr;
  }

  // No timer pays the prizes. Each lookup of a player settles the rounds of earlier days, and
  // removing a round from the set is what keeps it from being paid twice. A place outside the
  // bands removes the round too, without a prize.
  Player& playerOf(Account& account) {
    Player& player = account.kept.get<Player>("leaderboard", isNew(account), m_house.unixTime());
    std::erase_if(player.unpaid, [&](const Round& round) {
      if (round.day == today()) return false;
      const auto all = entries(round);
      // Invented entries have a null account, so the search can match just this player's own
      // entry.
      const int place = int(std::ranges::find(all, &account, &Entry::account) - all.begin()) + 1;
      const auto band = std::ranges::find_if(bands, [&](const Band& one) { return place <= one.end; });
      if (band != std::end(bands))
        player.rewards.add(band->coins, round.start() + shortDay,
                           {{"TitleId", boards[round.board].title}, {"Rank", place}});
      return true;
    });
    return player;
  }

 private:
  int today() const { return int(m_house.unixTime() / shortDay); }

  // The board must be a valid index. A regular board names the kinds of game it allows, with an
  // empty list for all of them, while the event board gives game ids.
  static Json describe(Round round) {
    const Board& board = boards[round.board];
    const Json allowed = isEvent(board)       ? Json(gamesOfEvent())
                         : board.kind.empty() ? Json::array()
                                              : Json::array({board.kind});
    return {{"ScheduleId", std::to_string(round.board)},
            {"TitleId", board.title},
            {"Catalog", board.catalog},
            {"StartTime", round.start()},
            {"EndTime", round.start() + shortDay},
            {"Vip", {{"Vip", {-1, -1}}, {"RoyalVip", {-1, -1}}}},
            {"RoundId", round.id()},
            {"Period", {{"Wday", "-1"}}},
            {"Game", {{"GameType", !isEvent(board)}, {"Allow", allowed}}},
            {"Top", listed},
            {"RewardCount", std::end(bands)[-1].end}};
  }

  // An event's board opens by itself in each game that counts for it: not yet over the first ones of a new player.
  Json list(Account& account, const std::string& catalog, const Json& data) const {
    // This also serves as a number below: today() - isPast is yesterday for the history and today
    // otherwise.
    const bool isPast = catalog == "History";
    Json all = Json::array();
    for (int i = 0; i < std::ssize(boards); ++i) {
      if (isPast ||
          (catalog == boards[i].catalog && runs(boards[i], today()) && !(isEvent(boards[i]) && isNew(account))))
        all.push_back(describe({i, today() - isPast}));
    }
    return data.value("Mode", "") == "Brief" ? accepted({{"InfoCount", all.size()}}) : accepted({{"Info", all}});
  }

  Json past(int board) const {
    Json all = Json::array();
    for (int ago = 1; ago <= pastRounds; ++ago) {
      const Round round{board, today() - ago};
      all.push_back({{round.id(), eng::text::format(said("round"), {round.day % 1000})}});
    }
    return accepted({{"RoundList", all}});
  }

  // The list is rebuilt on each call. Seeding by day and board brings back the same rivals with
  // the same luck, and their scores grow with the time the round has run, from a tenth of a short
  // day up to a whole one.
  std::vector<Entry> entries(Round round) {
    const int64_t run = std::clamp<int64_t>(m_house.unixTime() - round.start(), shortDay / 10, shortDay);
    Chance own(uint32_t(round.day * 10 + round.board));
    std::vector<Entry> all;
    // The braces fix the order of the draws, which the repeatable result depends on. For rival 2,
    // a draw of 2500 halfway through the round gives 2500 / 2 = 1250, then 625, then a score of
    // 6250.
    for (int i = 1; i <= rivals; ++i)
      all.push_back(
          {madeUpName(own), between(own, 2000, 3000) / i * run / shortDay * 10, {between(own, 0, 6), i == 2}});
    for (const auto& [account, score] : m_scores[round])
      all.push_back({account->name, score, VipRank::of(*account), account});
    // Rivals were added first and the sort is stable, so a player who ties with one is placed
    // below.
    std::ranges::stable_sort(all, std::greater(), &Entry::score);
    return all;
  }

  Json ranking(Account& account, const Json& data, bool withBoard) {
    const Round round = Round::named(data.value("RoundId", ""));
    // The cast turns a negative board into a huge number, so one comparison refuses both ends of
    // the range.
    if (size_t(round.board) >= std::size(boards)) return refused(noSuchRound);
    Json told = accepted({{"Rank", Json::array()}, {"Odds", Json::array()}});
    int place = 0;
    // The walk goes past the listed places so that an asker in place 23, say, still gets a
    // "SelfRank". One who has not scored in the round gets none.
    for (const Entry& entry : entries(round)) {
      const bool isAsker = entry.account == &account;
      const Json row{{"vyrn_id", isAsker ? data.value("vyrn_id", "") : entry.name},
                     {"NickName", entry.name},
                     {"Rank", ++place},
                     {"Score", entry.score},
                     {"Vip", entry.vip.told()}};
      if (place <= listed) told["Rank"].push_back(row);
      if (isAsker) told["SelfRank"] = row;
    }
    // Each range starts where the last one ended, with its lower end left out: 0-1, 1-2, 2-3, 3-5,
    // 5-10.
    int begin = 0;
    for (const Band& band : bands)
      told["Odds"].push_back({{"RankRange", {std::exchange(begin, band.end), band.end}}, {"Data", prize(band.coins)}});
    if (withBoard) told["Info"] = describe(round);
    return told;
  }

  House& m_house;
  // Scores of past rounds stay here, because both the history and the late settling of prizes work
  // out places from them.
  std::map<Round, std::map<Account*, int64_t>> m_scores;
};

const bool isServed = addFeature("leaderboard", [](Feature& feature) {
  // The callbacks below share ownership of the boards, which keeps them alive after this function
  // returns.
  const auto all = std::make_shared<Boards>(feature.house());
  feature.addPlatformModule("LeaderBoard", std::bind_front(&Boards::answer, all));
  feature.onPlay(std::bind_front(&Boards::count, all));
  feature.obeys = [all, &feature](Account& account, std::string_view count) {
    // The ranks are just for show and vary with the countdown: a count of 3 gives ranks 4, 3 and
    // 2.
    for (int i = std::stoi(std::string(count)); i > 0; --i)
      all->playerOf(account).rewards.add(500, feature.house().unixTime(),
                                         {{"TitleId", boards[1].title}, {"Rank", 1 + i % 10}});
  };
  feature.lobbyBundles = {"leaderboardasset"};
  feature.versions["AddUtcHours"] = "8";
});

}  // namespace
}  // namespace backend::leaderboard
