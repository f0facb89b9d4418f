#include <algorithm>

#include "backend/uncounted/uncounted_host.h"
#include "games/slots/kolvastine/rules/safari.h"

namespace backend::kolvastine {
namespace {

using namespace ::kolvastine;
using enum Kolvast_Protocol::Symbol;
using enum Kolvast_Protocol::BonusSymbol;

constexpr int fewestBonuses = 3;
constexpr int photoWeights[] = {7, 9, 11, 13, 15, 17, 28};  // by photo: the animals, the car, none
const std::vector<int32_t> photoOdds{120, 90, 70, 50, 30};  // times the line bet, and the stage's
const std::vector<int32_t> stageOdds{1, 2, 3, 4, 5, 6, 8, 10, 15, 20};

const Machine machine = [] {
  Machine m{.lines = linesOf({std::begin(Kolvast_Protocol::kLineRows), std::end(Kolvast_Protocol::kLineRows)}),
            .pays = {{MAIN_SYMBOL_LION, {50, 200, 800}},
                     {MAIN_SYMBOL_ELEPHANT, {40, 150, 500}},
                     {MAIN_SYMBOL_RHINOCEROS, {30, 100, 400}},
                     {MAIN_SYMBOL_ZEBRA, {25, 80, 300}},
                     {MAIN_SYMBOL_OSTRICH, {20, 60, 200}},
                     {6, {10, 30, 100}},
                     {7, {10, 30, 100}},
                     {8, {8, 20, 80}},
                     {9, {8, 20, 80}},
                     {10, {5, 15, 60}},
                     {0, {5, 15, 60}}},
            .wilds = {MAIN_SYMBOL_WILD},
            .alone = {MAIN_SYMBOL_BONUS}};
  for (uint32_t reel = 0; reel < slot::kReels; ++reel) {
    std::vector<int> counts{8, 3, 4, 4, 5, 5, 6, 6, 7, 7, 8, 0, 0, 3};
    if (reel > 0 && reel < slot::kReels - 1) counts[MAIN_SYMBOL_WILD] = 2;
    m.strips.push_back(stripOf(counts, Kolvast_Protocol::kGameID + reel, {MAIN_SYMBOL_WILD, MAIN_SYMBOL_BONUS}));
  }
  return m;
}();

struct Photo {
  int32_t item = 0, win = 0, stage = 0, tries = 0;  // the last two: after it
};
struct Drawn {  // the whole drive with the spin that wins it, so that a deal can ask for its end
  Face grown;
  std::vector<Photo> photos;
  int tries = 0;
};
struct Progress {
  size_t taken = 0;
  std::vector<pX17_BonusItem> map = std::vector<pX17_BonusItem>(kStops);
};

class Host : public UncountedHost {
 public:
  explicit Host(Seat& seat)
      : UncountedHost(seat,
                      {"lose", "wild", "bonus3", "bonus4", "bonus5", "bonuswild", "stage1", "stage2", "stage3",
                       "stage4", "stage5", "stage6", "stage7", "stage8", "stage9", "stage10", "x10", "x20", "x30"},
                      {.lines = Kolvast_Protocol::kLines}) {}

  void joined() override {
    letIn(pX17_GameSetting{oddsOf(machine, MAIN_SYMBOL_BONUS + 1), photoOdds, stageOdds, {}}, recovery(),
          Slot_ReelInfo{stripsOf(machine), {}});
  }

 private:
  void answerSpin() override {
    m_progress = {};
    const Spin& spin = round().last;
    m_seat.reply(G2U_SPIN_ACK, RESULT_SUCCESSFUL,
                 pX17_SpinAck{state(), int32_t(spin.win.total), sentByRows(flat(spin.face)),
                              sentByRows(flat(drawn().grown)), linesFor(spin.win)});
  }

  bool special(Message& in) override {
    if (in.type == U2G_BONUSGAME_SPIN_REQ) return take(in.i32());
    if (stage() != Stage::Bonus || round().isSpinning) return false;
    if (in.type == U2G_BONUSGAME_START_REQ)
      m_seat.reply(in.type, RESULT_SUCCESSFUL, state(), tries(), level());
    else if (in.type == U2G_BONUSGAME_START_SETTLE_REQ)
      m_seat.reply(in.type, RESULT_SUCCESSFUL, state());
    else
      return false;
    return true;
  }

  bool take(int32_t stop) {
    const std::vector<int>& stops = stopsOf(level());
    const auto isOpen = [this](int each) {
      return m_progress.map[size_t(each)].m_iItemIndex != Kolvast_Protocol::kUnopened;
    };
    if (stage() != Stage::Bonus || !std::ranges::count(stops, stop) || isOpen(stop)) return false;
    const Photo& photo = drawn().photos[m_progress.taken];
    if (!winBonus(photo.win, photo.tries == 0)) return false;
    m_progress.map[size_t(stop)] = {photo.item, photo.win};
    const bool leadsOn = photo.stage != level();
    ++m_progress.taken;
    if (leadsOn || std::ranges::all_of(stops, isOpen)) m_progress.map = Progress{}.map;
    m_seat.reply(
        G2U_BONUSGAME_SPIN_ACK, RESULT_SUCCESSFUL,
        pX17_BonusSpinAck{state(), photo.tries, photo.win, int32_t(round().bonusWin), photo.item, photo.stage});
    return true;
  }

  Frame nextPick() const override {
    const std::vector<int>& stops = stopsOf(level());
    const auto stop = std::ranges::find_if(
        stops, [this](int each) { return m_progress.map[size_t(each)].m_iItemIndex == Kolvast_Protocol::kUnopened; });
    return frameOf(U2G_BONUSGAME_SPIN_REQ, *stop);
  }

  // --- the draw

  // A wild fills its reel where that wins.
  Spin play(bool) override {
    Chance& chance = m_seat.chance();
    Spin spin{draw(machine, chance)};
    const std::string& deal = sought();
    if (deal.starts_with("bonus") || deal.starts_with("stage"))
      for (int reel = 0; reel < (std::isdigit(deal.back()) && deal[0] == 'b' ? deal.back() - '0' : fewestBonuses);
           ++reel)
        if (!countOf({spin.face[size_t(reel)]}, MAIN_SYMBOL_WILD) &&
            !countOf({spin.face[size_t(reel)]}, MAIN_SYMBOL_BONUS))
          spin.face[size_t(reel)][size_t(roll(chance, slot::kRows))] = MAIN_SYMBOL_BONUS;
    Drawn drawn{.grown = spin.face};
    for (std::vector<int>& reel : drawn.grown)
      if (std::ranges::count(reel, MAIN_SYMBOL_WILD)) reel.assign(slot::kRows, MAIN_SYMBOL_WILD);
    spin.win = evaluate(machine, drawn.grown, round().lineBet, round().bet);
    if (spin.win.total == 0) drawn.grown = spin.face;
    if (const int bonuses = countOf(spin.face, MAIN_SYMBOL_BONUS); bonuses >= fewestBonuses) {
      spin.bonus = "bonus";
      drawn.tries = std::min(bonuses, 5);
      do drawn.photos = drawDrive(drawn.tries);
      while (std::ranges::none_of(drawn.photos, [](const Photo& photo) { return photo.win > 0; }));
    }
    spin.more = std::move(drawn);
    return spin;
  }

  std::vector<Photo> drawDrive(int32_t tries) const {
    std::vector<Photo> photos;
    for (int32_t stage = 0; tries > 0;) {
      const int32_t item = weighted(m_seat.chance(), photoWeights);
      const int32_t win = item < BONUS_SYMBOL_NEXTSTAGE
                              ? photoOdds[size_t(item)] * stageOdds[size_t(stage)] * int32_t(round().lineBet)
                              : 0;
      if (item == BONUS_SYMBOL_NEXTSTAGE) stage = std::min(stage + 1, kStages - 1);
      tries -= item == BONUS_SYMBOL_SPACE;
      photos.push_back({item, win, stage, tries});
    }
    return photos;
  }

  bool shows(const Spin& spin, std::string_view deal) const override {
    const Drawn& drawn = std::any_cast<const Drawn&>(spin.more);
    const bool isBonus = !spin.bonus.empty(), hasWild = hasGrownWild(flat(drawn.grown));
    if (deal == "wild") return !isBonus && hasWild;
    if (deal == "bonuswild") return isBonus && hasWild;
    if (deal == "bonus") return isBonus && drawn.photos.size() < 8;
    if (deal == "car") return isBonus && drawn.photos.size() < 10 && drawn.photos.back().stage > 0;
    if (deal.starts_with("stage"))
      return isBonus && drawn.photos.back().stage == std::stoi(std::string(deal.substr(5))) - 1;
    if (deal.starts_with("bonus")) return isBonus && drawn.tries == deal.back() - '0';
    return RoundHost::shows(spin, deal);
  }

  // --- where the player stands

  const Drawn& drawn() const { return std::any_cast<const Drawn&>(round().main.more); }
  int32_t level() const { return m_progress.taken ? drawn().photos[m_progress.taken - 1].stage : 0; }
  int32_t tries() const { return m_progress.taken ? drawn().photos[m_progress.taken - 1].tries : drawn().tries; }

  static std::vector<pX17_WinLine> linesFor(const Win& win) {
    std::vector<pX17_WinLine> lines;
    for (int32_t i = 0; i < Kolvast_Protocol::kLines; ++i)
      lines.push_back({i, 0, std::vector<uint8_t>(slot::kReels, slot::kNoCell)});
    for (const Hit& hit : win.hits) {
      pX17_WinLine& line = lines[size_t(hit.line)];
      line.m_iLineWinValue = int32_t(hit.win);
      for (const Cell& cell : hit.cells)
        line.m_vecSymbolWin[size_t(cell.reel)] = slot::positionOf(cell.reel * slot::kRows + cell.row);
    }
    return lines;
  }

  pX17_RecoverData recovery() const {
    const Round& r = round();
    const bool isBonus = stage() == Stage::Bonus;
    const slot::Face face = r.bet ? flat(drawn().grown) : shown({}, machine);
    pX17_RecoverData data{.m_iStatus = isBonus ? GAME_STU_BONUSGAME : GAME_STU_MAINGAME,
                          .m_vecMainReelFace = sentByRows(face),
                          .m_iCurLineBet = int32_t(r.lineBet),
                          .m_iCurSelectLine = Kolvast_Protocol::kLines,
                          .m_iCurTotalBet = int32_t(r.bet),
                          .m_iMainTotalWin = int32_t(r.main.win.total)};
    if (!isBonus) return data;
    data.m_iCurBonusLevel = level();
    data.m_iBonusWin = int32_t(r.bonusWin);
    data.m_iRemainingBonusTimes = tries();
    data.m_iBonusGameInfo = m_progress.map;
    return data;
  }

  Progress& m_progress = m_seat.kept<Progress>();
};

const bool isHosted = addGame({.name = Kolvast_Protocol::kGameName,
                               .kind = "Slot",
                               .deals = {"wild", "bonus", "car", "jackpot"},
                               .host = hostOf<Host>,
                               .title = "Kolvastine"});

}  // namespace
}  // namespace backend::kolvastine
