#include <algorithm>
#include <map>
#include <optional>

#include "backend/core/chance.h"
#include "backend/platform_slots/platform_host.h"
#include "backend/slots/machine.h"

// Ulvagen: twenty lines, a bear that covers up to three reels with wilds, and free games that may end with a bonus.
namespace backend::game88 {
namespace {

enum Symbol { Wild = 1, Scatter, Seal, Puffin, Owl, Sledge, Mitten, Ace, King, Queen, Jack, Ten };
enum State { NoGame, Begins, Spins, Resumed, Ends };
constexpr int reels = 5, rows = 3, lines = 20, extraLines = 10, freeSpins = 9;
constexpr int lineBets[] = {1, 2, 5, 10, 20, 50, 100, 200, 500, 1000};
constexpr int bearsOfThousand = 125, bearsWithExtraBet = 260, bearsInFreeGame = 400;

const Machine& machine() {
  static const Machine one = [] {
    Machine m{
        .strips = {},
        .lines = linesOf({"11111", "00000", "22222", "01210", "21012", "00122", "22100", "10121", "12101", "01110",
                          "21112", "10001", "12221", "01010", "21212", "11011", "11211", "00100", "22122", "02020"}),
        .pays = {{Wild, {40, 150, 600}},
                 {Seal, {30, 100, 400}},
                 {Puffin, {25, 80, 300}},
                 {Owl, {20, 60, 200}},
                 {Sledge, {15, 40, 150}},
                 {Mitten, {15, 40, 120}},
                 {Ace, {10, 25, 80}},
                 {King, {10, 25, 80}},
                 {Queen, {5, 20, 50}},
                 {Jack, {5, 20, 50}},
                 {Ten, {5, 20, 50}},
                 {Scatter, {2, 10, 50}}},
        .wilds = {Wild},
        .alone = {},
        .factors = {},
        .countsAs = {},
        .scatter = Scatter,
        .scatterWilds = {}};
    for (uint32_t reel = 0; reel < reels; ++reel)
      m.strips.push_back(stripOf({0, reel > 0 ? 2 : 0, 2, 3, 4, 4, 5, 5, 6, 6, 8, 8, 8}, 88 + reel, {Scatter}));
    return m;
  }();
  return one;
}

struct Spin {
  bool hasBear() const { return std::ranges::count(wildReels, 1) > 0; }
  bool winsFreeGame() const { return win.scatters >= 3; }

  Face face;
  std::vector<int> wildReels = std::vector<int>(reels);
  Win win;
};

struct Kept {
  Spin last{
      .face = {{Seal, Ace, Ten}, {King, Owl, Jack}, {Puffin, Wild, Queen}, {Ten, Sledge, Ace}, {Scatter, King, Mitten}},
      .win = {}};
  int lineBet = lineBets[0];
  bool hasExtraBet = false;
  State state = NoGame;
  int spinsLeft = 0, spinsInAll = 0;
  int64_t freeWin = 0;
};

Json numbered(const Face& grid) {
  Json all = Json::object();
  for (const std::vector<int>& reel : grid) all[std::to_string(all.size())] = reel;
  return all;
}

Json withHiddenRows(Face face) {
  for (int i = 0; std::vector<int> & reel : face) {
    reel.insert(reel.begin(), Ace + i);
    reel.push_back(Ten - i++);
  }
  return numbered(face);
}

template <class Test>
Face marks(Test isMarked) {
  Face all(reels, std::vector<int>(rows));
  for (int cell = 0; cell < reels * rows; ++cell)
    all[cell / rows][cell % rows] = isMarked(Cell{cell / rows, cell % rows});
  return all;
}

Json scattersOf(const Face& face) {
  return numbered(marks([&face](Cell cell) { return face[cell.reel][cell.row] == Scatter; }));
}

Json blockOf(const Spin& spin) {
  Json block{{"id", 0}, {"result_wheels", withHiddenRows(spin.face)}, {"bingo_type", 0}};
  for (const Hit& hit : spin.win.hits) {
    const Face cells = marks([&hit](Cell cell) { return std::ranges::count(hit.cells, cell) > 0; });
    block["bingo"].push_back({{"line_id", hit.line}, {"symbol_id", hit.symbol}, {"win", hit.win}, {"pos", cells}});
  }
  std::vector<int> suspense;
  for (int scatters = 0, reel = 0; reel < reels; ++reel) {
    suspense.push_back(scatters >= 2 && !spin.wildReels[reel]);
    scatters += countOf({spin.face[reel]}, Scatter);
  }
  if (std::ranges::count(suspense, 1) > 0) block["pre_win_wheels"] = suspense;
  if (spin.winsFreeGame()) block["win_special_symbols"] = scattersOf(spin.face);
  if (spin.hasBear()) block["feature_wheels"]["rot_feature_map"].push_back({{"key", "0"}, {"value", spin.wildReels}});
  return block;
}

class Host : public PlatformHost {
 public:
  explicit Host(Seat& seat) : PlatformHost(seat), m_kept(seat.kept<Kept>()) {}

  bool rests() const override { return m_kept.state == NoGame; }

  std::optional<Frame> nextRequest() override {
    if (!rests()) return requestOf(NextFever, {{"sg_id", 0}});
    return requestOf(SpinReels, {{"bet_value", lineBets[0]}, {"extra_bet", false}});
  }

 private:
  int64_t bet() const { return int64_t(m_kept.lineBet) * lines; }

  Json startGame(const Json&) override {
    Json block{
        {"id", 0}, {"fake_wheels", numbered(machine().strips)}, {"init_wheels", withHiddenRows(m_kept.last.face)}};
    if (m_kept.state == Begins) block["win_special_symbols"] = scattersOf(m_kept.last.face);
    Json data{{"wheel_blocks", {block}},
              {"max_lines", lines},
              {"bet_list", lineBets},
              {"game_state", gameState()},
              {"total_win_amount", rests() ? 0 : m_kept.freeWin},
              {"extra_info", {{"Wild", m_kept.last.wildReels}}},
              {"ExtraBet", {{"Enable", true}, {"Status", !rests() && m_kept.hasExtraBet}}}};
    for (const int lineBet : lineBets) data["ExtraBet"]["extra_bet_list"].push_back(lineBet * extraLines);
    data["odds"]["0"] = std::vector<int>(reels);
    for (const auto& [symbol, odds] : machine().pays)
      data["odds"][std::to_string(symbol)] = {0, 0, odds[0], odds[1], odds[2]};
    return data;
  }

  Json spin(const Json& request) override {
    const int lineBet = request.value("bet_value", 0);
    if (!std::ranges::count(lineBets, lineBet)) throw Refused(Status::STATUS_CODE_ERR_LEVEL_AND_BET_NOT_ENOUGH);
    if (!rests()) throw Refused(Status::STATUS_CODE_ERR_MAINGAME_STATE_EXCEPTION);
    const bool hasExtraBet = request.value("extra_bet", false);
    const int64_t price = int64_t(lineBet) * (lines + (hasExtraBet ? extraLines : 0));
    mustAfford(price);
    m_kept.lineBet = lineBet;
    m_kept.hasExtraBet = hasExtraBet;
    const Spin& spin = play(hasExtraBet ? bearsWithExtraBet : bearsOfThousand, request, m_seat.wish);
    if (m_seat.wish != "again") m_seat.wish.clear();
    book(price, spin.win.total);
    if (spin.winsFreeGame()) {
      m_kept.state = Begins;
      m_kept.spinsLeft = m_kept.spinsInAll = freeSpins;
      m_kept.freeWin = 0;
    }
    return {{"wheel_blocks", {blockOf(spin)}},    {"this_win_amount", spin.win.total},
            {"total_win_amount", spin.win.total}, {"win_type", gradeOf(spin.win.total)},
            {"game_state", gameState()},          {"extra_info", {{"Wild", spin.wildReels}}}};
  }

  Json nextFever(const Json& request) override {
    if (rests()) throw Refused(Status::STATUS_CODE_ERR_FEVERGAME_STATE_EXCEPTION);
    if (std::exchange(m_kept.state, Spins) == Begins)
      return {{"sg_id", 0}, {"sg_state", Begins}, {"sg_map", freeGame()}};
    const Spin& spin = play(bearsInFreeGame, request, std::exchange(m_seat.wish, "") == "again" ? "free" : "");
    const int more = spin.winsFreeGame() ? freeSpins : 0;
    m_kept.spinsInAll += more;
    m_kept.spinsLeft += more - 1;
    const bool isLast = m_kept.spinsLeft == 0;
    const int bonusOdds = isLast ? bonusFor(m_kept.freeWin + spin.win.total) : 0;
    const int64_t bonus = bonusOdds * bet(), won = spin.win.total + bonus;
    m_kept.freeWin += won;
    book(0, won);
    if (isLast) m_kept.state = NoGame;
    Json map = freeGame();
    map["2"] = blockOf(spin);
    map["Bonus"] = {{"Win", bonus}, {"Odds", bonusOdds}};
    return {{"sg_id", 0},
            {"sg_state", isLast ? Ends : Spins},
            {"sg_map", map},
            {"this_win_amount", won},
            {"total_win_amount", m_kept.freeWin},
            {"win_type", gradeOf(won)}};
  }

  // A free game that has paid less than twenty bets is consoled.
  int bonusFor(int64_t won) const { return won < 20 * bet() ? between(m_seat.chance(), 5, 15) : 0; }

  int gradeOf(int64_t win) const {
    enum { None, Normal, Big = 4, Mega, Super };
    return win >= 50 * bet() ? Super : win >= 25 * bet() ? Mega : win >= 10 * bet() ? Big : win > 0 ? Normal : None;
  }

  Json freeGame() const {
    return {
        {"0", m_kept.spinsLeft}, {"1", m_kept.spinsInAll}, {"FGWin", m_kept.freeWin}, {"Wild", m_kept.last.wildReels}};
  }

  Json gameState() const {
    Json state{{"sg_state", m_kept.state == Spins ? Resumed : m_kept.state},
               {"current_bet", m_kept.lineBet},
               {"current_lines", lines}};
    if (!rests()) state.update({{"current_sg_id", 0}, {"current_script", {{"sg_map", freeGame()}}}});
    return state;
  }

  const Spin& play(int bears, const Json& request, std::string wish) {
    const int key = request.value("dev_mode", 0);
    Chance& chance = m_seat.chance();
    Spin& spin = m_kept.last;
    for (int tries = 0; tries == 0 || (tries < 1'000'000 && !(key ? fits(spin, key) : fits(spin, wish))); ++tries) {
      spin = {.face = draw(machine(), chance), .win = {}};
      if (roll(chance, 1000) < bears) {
        const int width = 1 + weighted(chance, std::array{70, 25, 5}), first = between(chance, 1, reels - width);
        std::fill_n(spin.wildReels.begin() + first, width, 1);
        std::fill_n(spin.face.begin() + first, width, std::vector<int>(rows, Wild));
      }
      spin.win = evaluate(machine(), spin.face, m_kept.lineBet, bet());
    }
    return spin;
  }

  bool pays(const Spin& spin, int least, int below) const {
    return !spin.winsFreeGame() && spin.win.total > 0 && spin.win.total >= least * bet() &&
           spin.win.total < below * bet();
  }

  bool fits(const Spin& spin, const std::string& wish) const {
    if (wish == "lose") return spin.win.total == 0 && !spin.hasBear();
    if (wish == "win") return pays(spin, 1, 10) && !spin.hasBear();
    if (wish == "big") return pays(spin, 11, 25);
    if (wish == "bear") return pays(spin, 1, 10) && std::ranges::count(spin.wildReels, 1) == 2;
    return wish.empty() || spin.winsFreeGame();
  }

  // The keys of the testers' panel.
  bool fits(const Spin& spin, int key) const {
    const std::map<int, std::pair<int, int>> bets{{5, {11, 25}}, {8, {25, 50}}, {9, {50, 1000}},
                                                  {80, {0, 2}},  {81, {2, 5}},  {82, {5, 10}}};
    const std::map<int, std::pair<int, int>> scattersAndWilds{{83, {3, 0}}, {84, {4, 0}}, {85, {3, 1}},
                                                              {86, {5, 0}}, {87, {4, 1}}, {89, {2, 1}}};
    if (bets.contains(key)) return pays(spin, bets.at(key).first, bets.at(key).second);
    if (scattersAndWilds.contains(key))
      return std::pair(spin.win.scatters, countOf(spin.face, Wild)) == scattersAndWilds.at(key);
    if (key == 1 || key == 98) return spin.winsFreeGame();
    if (key == 4) return spin.hasBear();
    if (key == 88) return std::ranges::count(spin.wildReels, 1) == 3;
    return key != 103 || spin.win.total == 0;
  }

  Kept& m_kept;
};

const bool isHosted = addGame({.name = "Ulvagen",
                               .kind = "Slot",
                               .themes = {{"Ulvagen"}},
                               .deals = {"bear", "again", "free"},
                               .countsRepeats = true,
                               .isOfPlatform = true,
                               .host = hostOf<Host>,
                               .title = "Ulvagen"});

}  // namespace
}  // namespace backend::game88
