/*
 * Runs a slot round as a dialogue with the client: a main spin, then, if it won one, the steps of
 * a fever or a bonus game, with settle requests in between. play draws the spin and all the steps
 * of its special game at once and stores them in the spin's more; the spin handlers then hand out
 * step after step, counted by m_progress.played. Amounts are therefore fixed before the first step
 * is shown, except where cheat redraws what is still to come. Status, lives and recovery are read
 * off that same record.
 */
#include "backend/fever/fever_host.h"

#include <algorithm>

#include "framework/game/core/result_codes.h"

namespace backend {
namespace {

using enum FeverProtocol::Command;
using enum FeverProtocol::GameStatus;
using enum FeverProtocol::BonusSymbol;

constexpr int32_t done = game_result::ERR_NUM_NULL, refused = game_result::ERR_SPIN_FAILED_UNKNOWN;
constexpr int32_t allSameKey = 101, passKey = 102;
const std::vector<int32_t> lineBets{1, 2, 3, 4, 5, 6, 8, 10, 20, 30, 40, 50};
constexpr int fewestBonuses = 3;

// The key becomes the index and gaps stay empty: keys 1 and 3 give four entries, of which 0 and 2
// are blank. Keys must not be negative.
std::vector<std::string> listOf(const std::map<int32_t, std::string>& keys) {
  std::vector<std::string> list(size_t(keys.empty() ? 0 : keys.rbegin()->first + 1));
  for (const auto& [key, deal] : keys) list[size_t(key)] = deal;
  return list;
}

std::vector<pX01_WinLine> linesFor(const Win& win) {
  std::vector<pX01_WinLine> lines;
  for (const Hit& hit : win.hits) {
    pX01_WinLine& line =
        lines.emplace_back(pX01_WinLine{hit.line, int32_t(hit.win), std::vector<uint8_t>(slot::kReels)});
    for (const Cell& cell : hit.cells) line.m_isSymbolWin[size_t(cell.reel)] = 1;
  }
  return lines;
}

}  // namespace

bool FeverHost::Drawn::isAllSame() const {
  return !fever.empty() && std::ranges::count(fever.back().face, symbol) == slot::kCells;
}

FeverHost::FeverHost(Seat& seat, const Plan& plan)
    : RoundHost(seat, listOf(plan.keys)),
      m_plan(plan),
      m_machine([&] {
        Machine machine{
            .lines = linesOf(plan.lines), .wilds = {plan.wild}, .alone = {plan.bonus}, .paysFromRightToo = true};
        for (size_t i = 0; i < plan.setting.m_vecMainSymbolOdds.size(); ++i) {
          const pX01_GameOdds& odds = plan.setting.m_vecMainSymbolOdds[i];
          machine.pays[int(i) + 1] = {odds.m_odds3Symbol, odds.m_odds4Symbol, odds.m_odds5Symbol};
        }
        // The wild pays like symbol 1, so this has to follow the loop that fills in that entry.
        machine.pays[plan.wild] = machine.pays[1];
        return machine;
      }()),
      m_progress(seat.kept<Progress>()) {}

// --- the protocol

void FeverHost::joined() {
  const Limits& limits = m_seat.theme().limits;
  m_seat.reply(G2U_JOIN_LOBBY_COMPLETE, done,
               pX01_ThemeSetting{.m_Ratio = float(limits.ratio),
                                 .m_maxBet = lineBets.back() * FeverProtocol::kLines,
                                 .m_minLineBet = lineBets.front(),
                                 .m_maxLineBet = lineBets.back(),
                                 .m_maxGate = int32_t(limits.maxGate),
                                 .m_minGate = int32_t(limits.minGate),
                                 .m_vecLineBetRange = {lineBets.begin(), lineBets.end()}},
               m_plan.setting, recovery(), int32_t(0));
}

void FeverHost::command(Message& in) {
  switch (in.type) {
    case U2G_SPIN_REQ: {
      const auto [totalBet, lines] = in.read<int32_t, int32_t>();
      return spinMain(totalBet, lines);
    }
    case U2G_FEVERGAME_SPIN_REQ:
      return spinFever();
    case U2G_BONUSGAME_SPIN_REQ:
      return spinBonus();
    case U2G_SPIN_SETTLE_REQ:
    case U2G_FEVERGAME_SETTLE_REQ:
      return settle() ? m_seat.reply(in.type, done, status()) : m_seat.reply(in.type, refused);
    case U2G_BONUSGAME_SETTLE_REQ:
      return settle() ? m_seat.reply(in.type, done, status(), lives()) : m_seat.reply(in.type, refused);
    case U2G_CHEAT_REQ:
      return cheat(in.i32());
  }
}

std::optional<Frame> FeverHost::nextRequest() {
  const bool isFever = !drawn().fever.empty();
  // Before any step has been played, the spin to settle is the main one, even if a fever is drawn
  // already; hence played is asked first.
  if (round().isSpinning)
    return frameOf(m_progress.played == 0 ? U2G_SPIN_SETTLE_REQ
                   : isFever              ? U2G_FEVERGAME_SETTLE_REQ
                                          : U2G_BONUSGAME_SETTLE_REQ);
  if (status() == GAME_STU_MAINGAME)
    return frameOf(U2G_SPIN_REQ, lineBets[0] * FeverProtocol::kLines, FeverProtocol::kLines);
  return frameOf(isFever ? U2G_FEVERGAME_SPIN_REQ : U2G_BONUSGAME_SPIN_REQ);
}

void FeverHost::spinMain(int32_t totalBet, int32_t lines) {
  // The line count is compared first, so a zero from the client never gets to the division.
  const bool isOffered = lines == FeverProtocol::kLines && totalBet % lines == 0;
  const int32_t result =
      isOffered ? olderSpinAt(totalBet / lines, lineBets, lines) : game_result::ERR_SPIN_FAILED_OVER_MAXBET;
  if (result <= game_result::ERR_CHARGE_FAILED_UNKNOWN) return m_seat.reply(G2U_CHARGE_FAILED, result, 0, 0, 0);
  if (result != done) return m_seat.reply(G2U_SPIN_ACK, result);
  // Back to the start before the answer is put together, since lives() reads the count that
  // belongs to this number of steps.
  m_progress.played = 0;
  const Spin& spin = round().last;
  m_seat.reply(G2U_SPIN_ACK, done,
               pX01_SpinAck{status(), status() == GAME_STU_FEVERGAME ? drawn().symbol : 0, lives(),
                            int32_t(spin.win.total), sent(flat(spin.face)), linesFor(spin.win)});
}

void FeverHost::spinFever() {
  const std::vector<FeverSpin>& spins = drawn().fever;
  // The status is checked first, for only a running fever has a spin at this index. The win is
  // booked before played moves on, so a refused step does not advance the game.
  if (status() != GAME_STU_FEVERGAME ||
      !winBonus(spins[m_progress.played].win.total, m_progress.played + 1 == spins.size()))
    return m_seat.reply(G2U_FEVERGAME_SPIN_ACK, refused);
  const FeverSpin& spin = spins[m_progress.played++];
  const int32_t prize = m_progress.played < spins.size() ? 0 : drawn().isAllSame() ? FeverProtocol::kAllSamePrize : 1;
  m_seat.reply(
      G2U_FEVERGAME_SPIN_ACK, done,
      pX01_FeverSpinAck{status(), prize, drawn().symbol, int32_t(spin.win.total), sent(spin.face), linesFor(spin.win)});
}

void FeverHost::spinBonus() {
  const std::vector<pX01_BonusSpinAck>& steps = drawn().bonus;
  if (status() != GAME_STU_BONUSGAME ||
      !winBonus(steps[m_progress.played].m_bonusWin, m_progress.played + 1 == steps.size()))
    return m_seat.reply(G2U_BONUSGAME_SPIN_ACK, refused);
  pX01_BonusSpinAck ack = steps[m_progress.played++];
  // The status depends on whether the game goes on after this step, so it is filled in now and not
  // at the draw.
  ack.m_nextStatus = status();
  m_seat.reply(G2U_BONUSGAME_SPIN_ACK, done, ack);
}

// Two keys change what is under way: the fever fills all cells, the next step passes the stage.
void FeverHost::cheat(int32_t key) {
  const bool isWaiting = !round().isSpinning;
  if (key == allSameKey && isWaiting && status() == GAME_STU_FEVERGAME && m_progress.played == 0) {
    FeverSpin all{slot::Face(slot::kCells, drawn().symbol)};
    all.win.total = m_plan.setting.m_vecAllSameSymbolOdds[drawn().symbol - 1u] * round().lineBet;
    drawn().fever = {all};
  } else if (key == passKey && isWaiting && status() == GAME_STU_BONUSGAME) {
    const size_t played = m_progress.played;
    Drawn& now = drawn();
    now.bonus.resize(played);
    // There is one count of lives more than there are steps. After 2 played of 6, two steps and
    // three counts stay, and the last count is what the new steps start from.
    now.lives.resize(played + 1);
    drawBonusFrom(now, played ? now.bonus.back() : pX01_BonusSpinAck{}, now.lives.back(), true);
  } else {
    RoundHost::cheat(key);
  }
}

// --- the draw

Spin FeverHost::play(bool) {
  Chance& chance = m_seat.chance();
  const std::string& deal = sought();
  const bool seeksFever = deal.starts_with("fever") || deal == "all", seeksFalse = deal == "false";
  // A sought deal sets luck to 1, meant to lie beyond the two chances. Otherwise one draw decides
  // for both: with a falseChance of 0.01 and a feverChance of 0.02, below 0.01 is a false pattern,
  // from there to 0.03 a fever.
  const double luck = deal.empty() ? fraction(chance) : 1;
  slot::Face face;
  if (seeksFever || seeksFalse || luck < m_plan.feverChance + m_plan.falseChance) {
    // A digit names the symbol, as in "fever3"; otherwise the weights pick an index from 0, and
    // symbols start at 1.
    const bool isNamed = seeksFever && std::isdigit(deal.back());
    const int symbol = isNamed ? deal.back() - '0' : weighted(chance, m_plan.feverWeights) + 1;
    face = drawPattern(uint8_t(symbol), seeksFalse || luck < m_plan.falseChance);
  } else {
    face = drawCells();
    // One bonus in each of the first columns: three, or as many as the digit says, "bonus4" giving
    // four. The cells drawn before may hold more, which shows() can tell by the lives.
    if (deal == "star" || deal.starts_with("bonus"))
      for (int column = 0; column < (std::isdigit(deal.back()) ? deal.back() - '0' : fewestBonuses); ++column)
        face[size_t(column * slot::kRows + roll(chance, slot::kRows))] = uint8_t(m_plan.bonus);
  }

  Spin spin{byReel(face)};
  Drawn drawn;
  const auto bonuses = int32_t(std::ranges::count(face, m_plan.bonus));
  drawn.symbol = patternSymbol(face);
  // A fever needs the symbol in exactly as many cells as a pattern has; one more makes it a false
  // one. The first pattern's size stands for all, so they must be equally long.
  if (drawn.symbol && std::ranges::count(face, drawn.symbol) == std::ptrdiff_t(m_plan.patterns[0].size())) {
    drawFeverOf(drawn, face);
    spin.bonus = "fever";
  } else {
    // Lines are paid here only without a fever, whose own win comes with its last spin.
    spin.win = evaluate(m_machine, spin.face, round().lineBet, round().bet);
    if (bonuses >= fewestBonuses) {
      // 3, 4 and 5 bonuses give 1, 2 and 3 lives; more than 5 count as 5.
      drawn.lives = {std::min(bonuses, 5) - fewestBonuses + 1};
      drawBonusFrom(drawn, {}, drawn.lives[0], false);
      spin.bonus = "bonus";
    }
  }
  spin.more = std::move(drawn);
  return spin;
}

slot::Face FeverHost::drawCells() const {
  slot::Face face(slot::kCells);
  for (uint8_t& cell : face) cell = uint8_t(weighted(m_seat.chance(), m_plan.cellWeights) + 1);
  return face;
}

slot::Face FeverHost::drawPattern(uint8_t symbol, bool isFalse) const {
  Chance& chance = m_seat.chance();
  std::vector<int> cells = oneOf(chance, m_plan.patterns);
  // The extra cell must lie outside the pattern, or the count would not change and the fever would
  // start after all.
  if (isFalse)
    cells.push_back(drawUntil([&] { return roll(chance, slot::kCells); },
                              [&](int cell) { return !std::ranges::count(cells, cell); }));
  return onlyIn(chance, symbol, cells, int(m_plan.feverWeights.size()));
}

uint8_t FeverHost::patternSymbol(const slot::Face& face) const {
  for (const std::vector<int>& cells : m_plan.patterns) {
    const uint8_t symbol = face[size_t(cells[0])];
    const auto shows = [&](int cell) { return face[size_t(cell)] == symbol; };
    // Bonus and wild are numbered above the plain symbols and are passed over here. Further cells
    // with the symbol don't matter, so a false pattern is reported too.
    if (symbol <= m_plan.feverWeights.size() && std::ranges::all_of(cells, shows)) return symbol;
  }
  return 0;
}

// It always ends with a win.
void FeverHost::drawFeverOf(Drawn& drawn, const slot::Face& face) const {
  const size_t index = drawn.symbol - 1u;
  const auto draw = [&] {
    drawn.fever =
        drawFever(m_seat.chance(), face, drawn.symbol, m_plan.lockChances[index], int(m_plan.feverWeights.size()));
    FeverSpin& last = drawn.fever.back();
    if (drawn.isAllSame())
      last.win.total = m_plan.setting.m_vecAllSameSymbolOdds[index] * round().lineBet;
    else
      last.win = evaluate(m_machine, byReel(last.face), round().lineBet, round().bet);
    return last.win.total;
  };
  // Whole fevers are drawn until one wins. With a line bet of 0 none could, so the first is taken.
  drawUntil(draw, [&](int64_t win) { return win > 0 || round().lineBet == 0; });
}

// The first step always pays.
void FeverHost::drawBonusFrom(Drawn& drawn, pX01_BonusSpinAck last, int32_t lives, bool isPassed) const {
  const std::vector<int32_t>&bySymbol = m_plan.setting.m_vecBonusSymbolOdds,
        &byLevel = m_plan.setting.m_vecBonusLevelOdds;
  while (lives > 0) {
    // isPassed forces the stage on for the first of these steps only; those after it are drawn.
    int symbol =
        std::exchange(isPassed, false) ? int(BONUS_SYMBOL_NEXT) : weighted(m_seat.chance(), m_plan.bonusWeights);
    if (symbol == BONUS_SYMBOL_EXIT && drawn.bonus.empty()) symbol = BONUS_SYMBOL_COPPER;
    const bool isNext = symbol == BONUS_SYMBOL_NEXT;
    const size_t stage = std::min(size_t(last.m_level), byLevel.size() - 1);
    last.m_bonusSymbol = symbol;
    // A next step pays by the stage it leaves, read before the level goes up. At the highest level
    // the stage stays and its odds are paid again.
    last.m_bonusOdds = isNext ? byLevel[stage] : symbol == BONUS_SYMBOL_EXIT ? 0 : bySymbol[size_t(symbol) - 1];
    last.m_bonusWin = last.m_bonusOdds * int32_t(round().bet);
    last.m_totalWin += last.m_bonusWin;
    last.m_level = isNext ? std::min(last.m_level + 1, int32_t(byLevel.size()) - 1) : last.m_level;
    lives -= symbol == BONUS_SYMBOL_EXIT;
    drawn.bonus.push_back(last);
    drawn.lives.push_back(lives);
  }
}

bool FeverHost::shows(const Spin& spin, std::string_view deal) const {
  const Drawn& d = std::any_cast<const Drawn&>(spin.more);
  if (deal == "all") return d.isAllSame();
  if (deal == "false") return spin.bonus.empty() && d.symbol;
  if (deal == "star") return d.bonus.size() < 9 && !d.bonus.empty() && d.bonus.back().m_level > 0;
  if (deal == "bonus") return d.bonus.size() > 2 && d.bonus.size() < 7;
  // Lives are bonuses less 2, so "bonus4" looks for '4' - '2' = 2.
  if (deal.starts_with("bonus")) return !d.lives.empty() && d.lives[0] == deal.back() - '2';
  if (deal == "fever") return d.fever.size() > 1 && d.fever.back().win.total > 0 && !d.isAllSame();
  if (deal.starts_with("fever")) return !d.fever.empty() && d.symbol == deal.back() - '0' && !d.isAllSame();
  return !(deal == "lose" && d.symbol) && RoundHost::shows(spin, deal);
}

// --- where the player stands

FeverHost::Drawn& FeverHost::drawn() const {
  std::any& more = round().main.more;
  // Before the first spin nothing is stored; an empty record lets callers read it without a check.
  if (!more.has_value()) more = Drawn{};
  return std::any_cast<Drawn&>(more);
}

int32_t FeverHost::status() const {
  return stage() != Stage::Bonus ? GAME_STU_MAINGAME : drawn().fever.empty() ? GAME_STU_BONUSGAME : GAME_STU_FEVERGAME;
}

int32_t FeverHost::lives() const {
  const std::vector<int32_t>& left = drawn().lives;
  // Entry n is the count after n steps, entry 0 the one at the start. A fever has no entries and
  // gives 0.
  return m_progress.played < left.size() ? left[m_progress.played] : 0;
}

pX01_RecoverData FeverHost::recovery() const {
  const Round& r = round();
  const size_t played = m_progress.played;
  const bool isFever = status() == GAME_STU_FEVERGAME, isBonus = status() == GAME_STU_BONUSGAME;
  const slot::Face resting{3, 5, 4, 2, 1, 6, 7, 6, 4, 5, 2, 7, 1, 6, 3};
  // What the reels show: the resting face before any spin, the last fever face once a step is
  // played, else the face of the main spin.
  pX01_RecoverData data{.m_status = status(),
                        .m_mainReelFace = sent(r.main.face.empty() ? resting
                                               : isFever && played ? drawn().fever[played - 1].face
                                                                   : flat(r.main.face)),
                        .m_curLineBet = int32_t(r.lineBet),
                        .m_curSelectLine = FeverProtocol::kLines,
                        .m_feverSymbol = isFever ? drawn().symbol : 0,
                        .m_feverTotalWin = isFever ? int32_t(r.totalWin()) : 0};
  if (isBonus) {
    data.m_remainingBonusGameTimes = lives();
    if (played) data.m_bonusGameLevel = drawn().bonus[played - 1].m_level;
    data.m_bonusGameTotalWin = int32_t(r.bonusWin);
  }
  return data;
}

}  // namespace backend
