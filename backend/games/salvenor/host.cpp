#include <algorithm>
#include <map>

#include "backend/uncounted/uncounted_host.h"
#include "games/slots/salvenor/rules/hunt.h"

namespace backend::salvenor {
namespace {

using namespace ::salvenor;
using enum Salvenor_Protocol::Symbol;
using enum Salvenor_Protocol::BONUS_GIFT_ITEM;
using enum Salvenor_Protocol::BONUS_GIFT_WIN_TYPE;

constexpr int fewestBonuses = 3, bombReel = 2;

// What the places of a scene hold, times the bet; of the duel, what a turn may bring.
const std::map<int, std::vector<int32_t>> scoreOdds{
    {kMaps, {2, 3, 4, 6, 8}}, {kForts, {0, 3, 4, 6, 10}}, {kLandings, {0, 4, 8, 12}}, {kDuel, {3, 4, 5}}};
constexpr int giftWeights[] = {4, 2, 8, 6, 4, 2};  // by BONUS_GIFT_WIN_TYPE
constexpr int32_t giftOdds[] = {5, 10, 15, 25};    // times the bet, from WINODDS1 on

const Machine machine = [] {
  Machine m{.lines = linesOf({std::begin(Salvenor_Protocol::kLineRows), std::end(Salvenor_Protocol::kLineRows)}),
            .pays = {{1, {3, 10, 40}},
                     {2, {3, 10, 40}},
                     {3, {4, 12, 50}},
                     {4, {5, 15, 60}},
                     {5, {5, 15, 60}},
                     {6, {8, 30, 100}},
                     {7, {10, 40, 150}},
                     {8, {12, 50, 200}},
                     {9, {15, 80, 300}},
                     {10, {25, 120, 600}}},
            .wilds = {SYMBOL_WILD},
            .alone = {SYMBOL_BOMB, SYMBOL_BONUS}};
  for (uint32_t reel = 0; reel < slot::kReels; ++reel) {
    std::vector<int> counts{0, 8, 8, 7, 7, 6, 6, 5, 5, 4, 3, 0, 0, 2};
    if (reel > 0) counts[SYMBOL_WILD] = 1;
    if (reel == bombReel) counts[SYMBOL_BOMB] = 2;
    m.strips.push_back(stripOf(counts, Salvenor_Protocol::kGameID + reel, {SYMBOL_WILD, SYMBOL_BOMB, SYMBOL_BONUS}));
  }
  return m;
}();

struct Pick {
  int scene = 0;
  std::vector<int32_t> scores;  // the first one is what the player gets
  int32_t self = kLives, enemy = kLives;
  int32_t giftType = WIN_NONE, gift = 0;
};
struct Drawn {  // the whole hunt with the spin that wins it, so that a deal can ask for its end
  Face blown;
  std::vector<Pick> picks;
};
struct Progress {
  size_t taken = 0;
};

class Host : public UncountedHost {
 public:
  explicit Host(Seat& seat)
      : UncountedHost(seat,
                      {"lose", "bonus", "bonus3", "bonus4", "bonus5", "gift1", "gift2", "gift3", "gift4", "gift5",
                       "gift6", "bonusbomb", "x10", "x20", "x30"},
                      {.lines = Salvenor_Protocol::kLines, .hasChargeAnswer = false}) {}

  void joined() override {
    letIn(Salvenor_GameSettings{.m_vecMainSymbolOdds = oddsOf(machine, SYMBOL_BONUS + 1)}, recovery(),
          Slot_ReelInfo{stripsOf(machine), {}});
  }

 private:
  void answerSpin() override {
    m_progress = {};
    const Spin& spin = round().last;
    m_seat.reply(G2U_SPIN_ACK, RESULT_SUCCESSFUL,
                 Salvenor_SpinAck{state(), int32_t(spin.win.total), sentByRows(flat(spin.face)),
                                  sentByRows(flat(drawn().blown)), linesFor(spin.win)});
  }

  bool special(Message& in) override {
    if (in.type == U2G_BONUSGAME_SPIN_REQ) return take(in.i32());
    if (in.type != U2G_BONUSGAME_START_REQ || stage() != Stage::Bonus || round().isSpinning) return false;
    m_seat.reply(in.type, RESULT_SUCCESSFUL, state());
    return true;
  }

  bool take(int32_t place) {
    if (stage() != Stage::Bonus || place < 0 || place >= placesOf(next().scene)) return false;
    const Pick pick = next();
    if (!winBonus(pick.scores[0] + pick.gift, m_progress.taken + 1 == drawn().picks.size())) return false;
    ++m_progress.taken;
    std::vector<int32_t> scores = pick.scores;
    std::swap(scores[0], scores[size_t(place)]);
    const int32_t item = pick.giftType == WIN_NONE   ? GIFT_NONE
                         : pick.giftType == ALLWINX4 ? DIAMOND
                         : pick.giftType == ALLWINX3 ? RUBY
                                                     : GOLD;
    m_seat.reply(G2U_BONUSGAME_SPIN_ACK, RESULT_SUCCESSFUL,
                 Salvenor_BonusSpinAck{state(), pick.scores[0], int32_t(round().bonusWin), place, pick.scene, pick.self,
                                       pick.enemy, scores, pick.giftType, item, pick.gift});
    return true;
  }

  // --- the draw

  // A bomb turns itself wild, and some of the symbols around it; one of them is on the left.
  Spin play(bool) override {
    Chance& chance = m_seat.chance();
    Spin spin{draw(machine, chance)};
    const std::string& deal = sought();
    if (deal.starts_with("bonus") || deal.starts_with("gift") || deal == "duel") {
      const int bonuses = std::isdigit(deal.back()) && deal[0] == 'b' ? deal.back() - '0' : fewestBonuses;
      for (int reel = 0; reel < bonuses; ++reel)
        if (std::vector<int>& column = spin.face[size_t(reel)]; !countOf({column}, SYMBOL_BONUS))
          column[std::ranges::count(column, SYMBOL_BOMB) ? size_t(column[0] == SYMBOL_BOMB)
                                                         : size_t(roll(chance, slot::kRows))] = SYMBOL_BONUS;
    }
    Drawn drawn{.blown = blow(spin.face)};
    spin.win = evaluate(machine, drawn.blown, round().lineBet, round().bet);
    if (countOf(spin.face, SYMBOL_BONUS) >= fewestBonuses) {
      spin.bonus = "bonus";
      drawn.picks = drawHunt();
    }
    spin.more = std::move(drawn);
    return spin;
  }

  Face blow(Face face) const {
    const std::vector<int>& middle = face[bombReel];
    const auto bomb = std::ranges::find(middle, SYMBOL_BOMB);
    if (bomb == middle.end()) return face;
    const int row = int(bomb - middle.begin());
    std::vector<Cell> around;
    for (int reel = bombReel - 1; reel <= bombReel + 1; ++reel)
      for (int r = std::max(row - 1, 0); r <= std::min(row + 1, slot::kRows - 1); ++r)
        if (face[size_t(reel)][size_t(r)] != SYMBOL_BONUS && (reel != bombReel || r != row))
          around.push_back({reel, r});
    Chance& chance = m_seat.chance();
    for (size_t i = around.size(); i > 2; --i) std::swap(around[i - 1], around[size_t(1 + roll(chance, int(i) - 1))]);
    around.resize(std::min(around.size(), size_t(2 + roll(chance, 3))));
    face[bombReel][size_t(row)] = SYMBOL_WILD;
    for (const Cell& cell : around) face[size_t(cell.reel)][size_t(cell.row)] = SYMBOL_WILD;
    return face;
  }

  std::vector<Pick> drawHunt() const {
    Chance& chance = m_seat.chance();
    std::vector<Pick> picks;
    int64_t won = 0;
    for (int scene = kMaps; scene < kDuel; ++scene) {
      Pick pick{.scene = scene};
      for (const int32_t odds : scoreOdds.at(scene)) pick.scores.push_back(odds * int32_t(round().bet));
      for (size_t i = pick.scores.size(); i > 1; --i)
        std::swap(pick.scores[i - 1], pick.scores[size_t(roll(chance, int(i)))]);
      won += pick.scores[0];
      picks.push_back(pick);
      if (pick.scores[0] == 0) return picks;
    }
    for (int32_t self = kLives, enemy = kLives; self > 0 && enemy > 0;) {
      const bool hasWon = roll(chance, 2) > 0;
      --(hasWon ? enemy : self);
      const std::vector<int32_t>& odds = scoreOdds.at(kDuel);
      const int32_t score = hasWon ? odds[size_t(roll(chance, int(odds.size())))] * int32_t(round().bet) : 0;
      won += score;
      picks.push_back({kDuel, {score, 0, 0}, self, enemy});
      if (enemy > 0) continue;
      picks.back().giftType = weighted(chance, giftWeights);
      picks.back().gift = giftOf(picks.back().giftType, won);
    }
    return picks;
  }

  int32_t giftOf(int32_t type, int64_t won) const {
    return int32_t(type == ALLWINX3 ? 2 * won : type == ALLWINX4 ? 3 * won : giftOdds[type - WINODDS1] * round().bet);
  }

  bool shows(const Spin& spin, std::string_view deal) const override {
    const Drawn& drawn = std::any_cast<const Drawn&>(spin.more);
    const bool isBonus = !spin.bonus.empty(), hasBomb = drawn.blown != spin.face;
    if (deal == "bomb") return !isBonus && hasBomb && spin.win.total > 0;
    if (deal == "bonusbomb") return isBonus && hasBomb;
    if (deal == "bonus") return isBonus && drawn.picks.size() <= 3;
    if (deal == "duel") return isBonus && drawn.picks.size() <= 8 && drawn.picks.back().gift > 0;
    if (deal.starts_with("gift")) return isBonus && drawn.picks.back().giftType == deal.back() - '1';
    if (deal.starts_with("bonus")) return countOf(spin.face, SYMBOL_BONUS) == deal.back() - '0';
    return RoundHost::shows(spin, deal);
  }

  // --- where the player stands

  const Drawn& drawn() const { return std::any_cast<const Drawn&>(round().main.more); }
  const Pick& next() const { return drawn().picks.at(m_progress.taken); }

  static std::vector<Salvenor_WinLine> linesFor(const Win& win) {
    std::vector<Salvenor_WinLine> lines;
    for (const Hit& hit : win.hits) {
      Salvenor_WinLine line{hit.line, hit.symbol, int32_t(hit.win), std::vector<uint8_t>(slot::kReels, slot::kNoCell)};
      for (const Cell& cell : hit.cells)
        line.m_vecSymbolWin[size_t(cell.reel)] = slot::from_top::cellOf(cell.reel * slot::kRows + cell.row);
      lines.push_back(std::move(line));
    }
    return lines;
  }

  Salvenor_RecoverData recovery() const {
    const Round& r = round();
    const bool isBonus = stage() == Stage::Bonus;
    const slot::Face resting = shown({}, machine);
    Salvenor_RecoverData data{.m_iStatus = isBonus ? GAME_STU_BONUSGAME : GAME_STU_MAINGAME,
                              .m_vecFirstReelFace = sentByRows(r.bet ? flat(r.main.face) : resting),
                              .m_vecMainReelFace = sentByRows(r.bet ? flat(drawn().blown) : resting),
                              .m_iCurLineBet = int32_t(r.lineBet),
                              .m_iCurSelectLine = Salvenor_Protocol::kLines,
                              .m_iCurTotalBet = int32_t(r.bet),
                              .m_iTotalWin = int32_t(r.main.win.total)};
    if (!isBonus) return data;
    const Pick& last = m_progress.taken ? drawn().picks[m_progress.taken - 1] : next();
    data.m_iBonusWin = int32_t(r.bonusWin);
    data.m_iBonusCurStage = next().scene;
    data.m_iBonusSelfLives = m_progress.taken ? last.self : kLives;
    data.m_iBonusEnemyLives = m_progress.taken ? last.enemy : kLives;
    return data;
  }

  Progress& m_progress = m_seat.kept<Progress>();
};

const bool isHosted = addGame({.name = Salvenor_Protocol::kGameName,
                               .kind = "Slot",
                               .deals = {"bomb", "bonus", "duel", "jackpot"},
                               .host = hostOf<Host>,
                               .title = "Salvenor"});

}  // namespace
}  // namespace backend::salvenor
