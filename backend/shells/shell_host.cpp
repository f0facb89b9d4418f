#include "shell_host.h"

#include <algorithm>

#include "games/slots/common/rules/lines.h"

namespace backend {

using namespace shells;

static constexpr int32_t done = 0;
static const std::vector<int32_t> lineBets{1, 2, 3, 4, 5, 6, 8, 10, 20, 30, 40, 50};
static constexpr int fewestScatters = 3;

static Machine machineOf(const ShellHost::Tables& tables, const std::vector<int>& strip, uint32_t seed) {
  Machine machine{.lines = linesOf({std::begin(slot::kTwentyFiveLines), std::end(slot::kTwentyFiveLines)}),
                  .pays = tables.pays,
                  .wilds = {Wild},
                  .scatter = Scatter};
  for (uint32_t reel = 0; reel < slot::kReels; ++reel)
    machine.strips.push_back(stripOf(strip, seed + reel, {Scatter, Wild}));
  return machine;
}

static std::vector<WinLine> linesFor(const Win& win) {
  std::vector<WinLine> lines;
  for (const Hit& hit : win.hits) {
    if (hit.line < 0) continue;
    WinLine& line = lines.emplace_back(int8_t(hit.line), int32_t(hit.win));
    for (const Cell& cell : hit.cells) line.m_vecWinPos.push_back(uint8_t(cell.reel * slot::kRows + cell.row));
  }
  return lines;
}

// Fewer than three that pay nothing are no win.
static std::vector<uint8_t> scattersOf(const Spin& spin) {
  std::vector<uint8_t> entries;
  if (spin.freeSpins == 0) return entries;
  for (size_t reel = 0; reel < spin.face.size(); ++reel)
    for (size_t row = 0; row < spin.face[reel].size(); ++row)
      if (spin.face[reel][row] == Scatter) entries.push_back(uint8_t(reel * slot::kRows + row));
  return entries;
}

ShellHost::ShellHost(Seat& seat, const shells::Game& game, const Tables& tables, std::vector<std::string> keys)
    : RoundHost(seat, std::move(keys)),
      m_game(game),
      m_tables(tables),
      m_main(machineOf(tables, tables.mainStrip, uint32_t(game.id))),
      m_free(machineOf(tables, tables.freeStrip, uint32_t(game.id) + 10)),
      m_picks(seat.kept<Picks>()) {
  m_jackpot.emplace(seat, 11,
                    SharedJackpot::Protocol{JPGAME_START, JPGAME_SPIN, JPGAME_SETTLE, JPGAME_START, JPGAME_SPIN,
                                            JPGAME_SETTLE, BROADCAST_JP});
}

void ShellHost::joined() {
  m_picks.isOpen = false;  // a lost link may have taken its settling along
  const Limits& limits = m_seat.theme().limits;
  JoinData join{.m_themeSetting = {.m_iRatio = limits.ratio,
                                   .m_iMinLineBet = lineBets.front(),
                                   .m_iMaxLineBet = lineBets.back(),
                                   .m_iMaxBalance = int32_t(limits.maxGate),
                                   .m_iMinBalance = int32_t(limits.minGate),
                                   .m_vecBetLevel = lineBets,
                                   .m_pjpLevel = SharedJackpot::levels()},
                .m_iIniCommandCnt = firstCount,
                .m_iResetCommandCnt = counterPeriod,
                .m_recoverData = recovery(),
                .m_vecJPBroadcastValue = m_jackpot->values(),
                .m_iJpMode = m_jackpot->mode()};
  for (int symbol = Nine; symbol <= Scatter; ++symbol) {
    const std::vector<int>& odds = m_tables.pays.at(symbol);
    join.m_gameSetting.m_vecSymbolOddsTable.push_back({{odds.begin(), odds.end()}});
  }
  join.m_ReelInfo.m_vecMainGameReel = stripsOf(m_main);
  m_seat.reply(JOIN_LOBBY_COMPLETE, done, join);
}

void ShellHost::command(Message& in) {
  if (m_jackpot->command(in)) return;
  const bool namesSomething = in.type == MAIN_SPIN || in.type == BONUS_SPIN || in.type == CHEAT;
  const int32_t what = namesSomething ? in.i32() : 0;
  m_counter = in.i32();
  if (in.type == CHEAT) {
    cheat(what);
    m_seat.reply(CHEAT, done, what);
  } else if (in.type == MAIN_SPIN) {
    spinMain(what);
  } else if (!carryOut(in.type, what)) {
    m_seat.reply(in.type, int32_t(slot::ErrorCode::PLAYER_STATE));
  }
}

void ShellHost::spinMain(int32_t lineBet) {
  using enum slot::ErrorCode;
  const slot::ErrorCode result = spinAt(lineBet, lineBets, kLines);
  if (result == PLAYER_MONEY_NOT_ENOUGH_BET)
    return m_seat.reply(CHARGE_FAILED, done,
                        ChargeFailedAck{int32_t(result), lineBet * kLines, int32_t(m_seat.purse().credit()),
                                        shown(round().last, m_main)});
  if (result != NONE) return m_seat.reply(MAIN_SPIN, int32_t(result));
  const Spin& spin = round().main;
  m_picks = {.spins = spin.freeSpins};
  m_seat.answer(MAIN_SPIN, done, m_counter,
                MainSpinAck{state(), int32_t(spin.win.total), int32_t(spin.win.scatterWin), spin.freeSpins,
                            scattersOf(spin), flat(spin.face), linesFor(spin.win)});
}

bool ShellHost::carryOut(uint8_t request, int32_t shell) {
  switch (request) {
    case BONUS_SPIN:
      return pick(shell);
    case FREE_SPIN:
      return spinFreely();
    case BONUS_SETTLE:
      if (!std::exchange(m_picks.isOpen, false)) return false;
      break;
    case MAIN_SETTLE:
    case FREE_SETTLE:
      if ((request == FREE_SETTLE) != (round().freePlayed > 0) || !settle()) return false;
      break;
    default:
      return false;
  }
  m_seat.answer(request, done, m_counter, state());
  return true;
}

// Chance decides what a shell hides when it is opened. With the last one the free games stand ready.
bool ShellHost::pick(int32_t shell) {
  if (stage() != Stage::FreeWon || round().isSpinning || m_picks.isOpen) return false;
  if (shell < 0 || shell >= kShells || std::ranges::count(m_picks.shells, shell)) return false;
  const int item = drawUntil([&] { return roll(m_seat.chance(), kShells); },
                             [&](int each) { return !std::ranges::count(m_picks.items, each); });
  m_picks.shells.push_back(shell);
  m_picks.items.push_back(item);
  m_picks.isOpen = true;
  (m_game.items[size_t(item)].multiplies ? m_picks.multiplier : m_picks.spins) += m_game.items[size_t(item)].value;
  if (m_picks.shells.size() == kPicks) startFree(m_picks.spins);
  m_seat.answer(BONUS_SPIN, done, m_counter,
                BounsSpinAck{state(), int8_t(kPicks - m_picks.shells.size()), int8_t(item)});
  return true;
}

bool ShellHost::spinFreely() {
  if (m_picks.isOpen || !spinFree()) return false;
  const Round& r = round();
  m_seat.answer(FREE_SPIN, done, m_counter,
                FreeSpinAck{state(), int32_t(r.last.win.total), int32_t(r.last.win.scatterWin), int32_t(r.totalWin()),
                            r.freeSpins, r.last.freeSpins, r.freeSpins - r.freePlayed, scattersOf(r.last),
                            flat(r.last.face), linesFor(r.last.win)});
  return true;
}

// --- the draw

Spin ShellHost::play(bool isFree) {
  const Machine& machine = isFree ? m_free : m_main;
  Spin spin{drawFor(isFree)};
  spin.win = evaluate(machine, spin.face, round().lineBet, round().bet);
  if (isFree) spin.win.multiply(m_picks.multiplier);
  const int scatters = countOf(spin.face, Scatter);
  if (scatters >= fewestScatters)
    spin.freeSpins = m_tables.freeSpins[size_t(std::min(scatters, slot::kReels) - fewestScatters)];
  spin.more = sought() == "more";
  return spin;
}

Face ShellHost::drawFor(bool isFree) const {
  const auto* const winsAgain = std::any_cast<bool>(&round().main.more);
  const bool isAgain = isFree && winsAgain && *winsAgain && round().freePlayed == 0;
  Face face = drawHelped(isFree ? m_free : m_main);
  if (isAgain || sought() == "more" || sought() == "again")
    for (size_t reel = 0; reel < fewestScatters; ++reel)
      if (!std::ranges::count(face[reel], Scatter)) face[reel][size_t(roll(m_seat.chance(), slot::kRows))] = Scatter;
  if (sought().starts_with("wild"))
    for (int reel = 0; reel < sought().back() - '0'; ++reel) face[size_t(reel)][1] = Wild;
  return face;
}

bool ShellHost::shows(const Spin& spin, std::string_view deal) const {
  if (deal == "more" || deal == "again") return spin.freeSpins > 0;
  if (deal == "free4" || deal == "free5") return countOf(spin.face, Scatter) == deal.back() - '0';
  if (deal.starts_with("wild"))
    return std::ranges::any_of(spin.win.hits, [&](const Hit& hit) {
      return hit.symbol == Wild && hit.length == deal.back() - '0' && !spin.freeSpins;
    });
  return RoundHost::shows(spin, deal);
}

// --- where the player stands

int32_t ShellHost::state() const {
  switch (stage()) {
    case Stage::FreeWon:
      return BONUSGAME;
    case Stage::Free:
      return FREEGAME;
    case Stage::Jackpot:
      return JPGAME;
    default:
      return MAINGAME;
  }
}

RecoverData ShellHost::recovery() const {
  const Round& r = round();
  const bool picks = state() == BONUSGAME, hasPicked = picks && !m_picks.shells.empty();
  return {.m_iState = state() == JPGAME ? MAINGAME : state(),
          .m_iCurLineBet = int32_t(r.lineBet),
          .m_iTotalWin = int32_t(r.totalWin()),
          .m_cTotalFreeTimes = r.freeSpins,
          .m_cRemainingFreeTimes = picks ? m_picks.spins : r.freeSpins - r.freePlayed,
          .m_cBonusSelectLoc = int8_t(hasPicked ? m_picks.shells[0] : 0),
          .m_cBonusSelectItem = int8_t(hasPicked ? m_picks.items[0] : 0),
          .m_cRemainingBonusTimes = int8_t(kPicks - m_picks.shells.size()),
          .m_iFreeExtraOdds = int8_t(m_picks.multiplier),
          .m_vecReelFace = shown(r.last, m_main)};
}

std::optional<Frame> ShellHost::nextRequest() {
  const int32_t counter = m_counter + 1;
  if (round().isSpinning) return frameOf(round().freePlayed ? FREE_SETTLE : MAIN_SETTLE, counter);
  if (m_picks.isOpen) return frameOf(BONUS_SETTLE, counter);
  switch (stage()) {
    case Stage::Main:
      return frameOf(MAIN_SPIN, lineBets[0], counter);
    case Stage::FreeWon:
      return frameOf(BONUS_SPIN, int32_t(m_picks.shells.size()), counter);
    case Stage::Free:
      return frameOf(FREE_SPIN, counter);
    default:
      return m_jackpot->nextRequest();
  }
}

}  // namespace backend
