#include "line_slot_host.h"

#include <algorithm>

#include "backend/slots/sent.h"

namespace backend {

using namespace ::line_slots;

LineSlotHost::LineSlotHost(Seat& seat, Setup setup) : SlotHost(seat), m_setup(std::move(setup)) {
  m_jackpot.emplace(seat, m_setup.jackpotMode,
                    SharedJackpot::Protocol{JPGAME_START, JPGAME_SPIN, JPGAME_SETTLE, JPGAME_START, JPGAME_SPIN,
                                            JPGAME_SETTLE, BROADCAST_JP, GAME_STU_JPGAME, GAME_STU_MAINGAME});
}

void LineSlotHost::joined() {
  const Limits& limits = m_seat.theme().limits;
  const std::vector<int32_t>& bets = m_setup.lineBets;
  const ThemeSettings theme{
      int32_t(limits.minGate), int32_t(limits.maxGate), limits.ratio, bets.front(), bets.back(), bets};
  m_seat.reply(JOIN_LOBBY_COMPLETE, 0, 0, counterPeriod, theme, Writer().raw(settingsAndRecovery()),
               JPSetting{m_jackpot->mode(), m_jackpot->levels(), m_jackpot->values()});
}

void LineSlotHost::command(Message& in) {
  constexpr int32_t failed = 1;
  if (m_jackpot->command(in)) return;
  if (in.type == CHEAT) return cheat(in.i32());
  m_counter = in.i32();
  if (!carryOut(in)) m_seat.reply(in.type, failed, m_counter);
}

bool LineSlotHost::carryOut(Message& in) {
  switch (in.type) {
    case REEL_INFO:
      answer(in.type, bytesOf(stripsFromBelow(machine(false)), stripsFromBelow(machine(true))));
      return true;
    case MAIN_GAME_SPIN:
      if (!rests()) return false;
      spinMain(in.i32());
      return true;
    case FREE_GAME_START:
      if (!startFree()) return false;
      if (std::exchange(m_wantsAgain, false)) m_seat.wish = "again";
      answer(in.type, freeStart());
      return true;
    case FREE_GAME_SPIN:
      if (!spinFree()) return false;
      onSpun();
      answer(in.type, freeSpin());
      return true;
    case MAIN_GAME_SETTLE:
    case FREE_GAME_SETTLE:
      if (!settle()) return false;
      answer(in.type, in.type == FREE_GAME_SETTLE ? freeSettle() : bytesOf(state()));
      return true;
  }
  return false;
}

void LineSlotHost::answer(uint8_t type, const std::string& content) {
  m_seat.answer(type, 0, m_counter, Writer().raw(content));
}

void LineSlotHost::spinMain(int32_t lineBet) {
  m_wantsAgain = m_seat.wish == "retrigger";
  const Refusal refusal =
      std::ranges::count(m_setup.lineBets, lineBet) ? spin(lineBet, lineBet * m_setup.lines) : Refusal::Illegal;
  if (refusal == Refusal::None) {
    onSpun();
    return answer(MAIN_GAME_SPIN, bytesOf(ErrorCode::ERROR_NONE) + mainSpin());
  }
  const bool isShort = refusal == Refusal::NoCredit || refusal == Refusal::BelowGate;
  m_seat.reply(MAIN_GAME_SPIN, 0, m_counter, isShort ? ErrorCode::CHARGE_LACK_MONEY : ErrorCode::CHARGE_BET_ILLEGAL);
}

void LineSlotHost::cheat(int32_t key) {
  const bool isKnown = size_t(key) < m_setup.keys.size();
  if (isKnown) m_seat.wish = m_setup.keys[size_t(key)];
  m_seat.reply(CHEAT, isKnown ? ErrorCode::ERROR_NONE : ErrorCode::CHEATKEY_OUT_OF_RANGE);
}

bool LineSlotHost::knows(std::string_view deal) const {
  return SlotHost::knows(deal) || (!deal.empty() && std::ranges::count(m_setup.keys, deal));
}

bool LineSlotHost::shows(const Spin& spin, std::string_view deal) const {
  if (deal == "again" || deal == "retrigger") return spin.freeSpins > 0;
  if (deal == "near") return !spin.freeSpins && spin.win.scatters == 2;
  if (deal.starts_with("free") && deal.size() == 5) return spin.freeSpins && spin.win.scatters == deal[4] - '0';
  if (!deal.starts_with('x')) return SlotHost::shows(spin, deal);
  const int64_t from = std::stoi(std::string(deal.substr(1))), below = from == 50 ? 1000 : from == 30 ? 50 : from + 10;
  return !spin.freeSpins && spin.win.total >= from * round().bet && spin.win.total < below * round().bet;
}

std::optional<Frame> LineSlotHost::nextRequest() {
  const int32_t counter = m_counter + 1;
  if (round().isSpinning) return frameOf(round().freePlayed ? FREE_GAME_SETTLE : MAIN_GAME_SETTLE, counter);
  switch (stage()) {
    case Stage::FreeWon:
      return frameOf(FREE_GAME_START, counter);
    case Stage::Free:
      return frameOf(FREE_GAME_SPIN, counter);
    case Stage::Jackpot:
      return m_jackpot->nextRequest();
    default:
      return frameOf(MAIN_GAME_SPIN, counter, m_setup.lineBets[0]);
  }
}

int32_t LineSlotHost::state() const {
  const Stage next = stage();
  return next == Stage::FreeWon   ? GAME_STU_FREE_START
         : next == Stage::Free    ? GAME_STU_FREEGAME
         : next == Stage::Jackpot ? GAME_STU_JPGAME
                                  : GAME_STU_MAINGAME;
}

RecoverData LineSlotHost::recovery() const {
  const Round& r = round();
  return {state(),     int32_t(r.lineBet),    int32_t(r.bet),    r.freePlayed,
          r.freeSpins, int32_t(r.totalWin()), sent(r.main.face), sent(r.last.face)};
}

std::vector<SymbolOdds> LineSlotHost::payTable(int symbols) const {
  std::vector<SymbolOdds> table(symbols);
  for (const auto& [symbol, odds] : machine(false).pays) table[symbol].m_vecOdds.assign(odds.rbegin(), odds.rend());
  for (SymbolOdds& symbol : table) symbol.m_vecOdds.resize(4);
  return table;
}

// The client takes its symbols in at the top, so it reads a strip backwards.
std::vector<uint8_t> LineSlotHost::sent(const Face& face) const {
  Chance always(7);
  const Face shown = !face.empty() ? face : drawUntil([&] { return draw(machine(false), always); }, [&](const Face& f) {
    return !evaluate(machine(false), f, 1, 1).total;
  });
  std::vector<uint8_t> cells;
  for (size_t row = shown[0].size(); row-- > 0;)
    for (const std::vector<int>& reel : shown) cells.push_back(uint8_t(reel[row]));
  return cells;
}

std::vector<Slot_LineInfo> LineSlotHost::linesOf(const Win& win) {
  std::vector<Slot_LineInfo> all;
  for (const Hit& hit : win.hits) {
    std::vector<uint8_t> positions;
    for (const Cell cell : hit.cells) positions.push_back(slot::positionOf(cell.reel * slot::kRows + cell.row));
    if (positions.size() < slot::kReels) positions.resize(slot::kReels, slot::kNoCell);
    all.push_back({uint8_t(hit.symbol), positions, hit.line + 1, hit.length, hit.odds, hit.factor, int32_t(hit.win)});
  }
  return all;
}

std::vector<Line> fifteenLines() { return linesOf({std::begin(kFifteenLines), std::end(kFifteenLines)}); }

}  // namespace backend
