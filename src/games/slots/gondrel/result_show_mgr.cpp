#include "games/slots/gondrel/result_show_mgr.h"

#include "games/slots/gondrel/rules/records.h"

REGISTER_COMPONENT(Gondrel_ResultShowMgr)

Routine Gondrel_ResultShowMgr::ShowResult(slot::Face face, int32_t state, int32_t totalWin, int32_t totalBet,
                                          std::vector<Slot_LineInfo> lines) {
  const bool isFree = GameData->m_bisFreeRun;
  _ShowAllResult(face, lines);
  if (!lines.empty() || !isFree) co_await seconds(lines.empty() ? 0.2 : 1.0);
  if (!isFree && state != kStartsFreeGames) goOnLineByLine(face, state, totalWin, totalBet, lines);
}

// A line's cells beyond its count are not looked at.
bool Gondrel_ResultShowMgr::belongs(const slot::Face& face, int entry, const Slot_LineInfo& line) const {
  const bool isWithin = line.m_iSymbolIndex == Gondrel_Protocol::Scatter || entry / slot::kRows < line.m_iLineNum;
  return isWithin && Slot_ResultShowMgr::belongs(face, entry, line);
}

void Gondrel_ResultShowMgr::showWin(int entry, uint8_t symbol, const Slot_LineInfo& line, bool isShowAll) {
  Slot_ResultShowMgr::showWin(entry, symbol, line, isShowAll);
  if (isShowAll && symbol == Gondrel_Protocol::Scatter) cell(entry).m_goWinBack->setActive(false);
}
