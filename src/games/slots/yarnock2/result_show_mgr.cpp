#include "games/slots/yarnock2/result_show_mgr.h"

#include "games/slots/yarnock2/rules/records.h"

namespace YK2 {

REGISTER_COMPONENT(YK2_ResultShowMgr)

bool YK2_ResultShowMgr::standsIn(uint8_t symbol, const Slot_LineInfo& win) const {
  return symbol == YK2_Protocol::Scatter && (isFree() || win.m_iSymbolIndex == YK2_Protocol::Yarnock);
}

int YK2_ResultShowMgr::reelsOf(const Slot_LineInfo& win) const {
  return win.m_iSymbolIndex == YK2_Protocol::Scatter ? slot::kReels : win.m_iLineNum;
}

bool YK2_ResultShowMgr::isFramed(uint8_t symbol, const Slot_LineInfo& win, bool isAlone) const {
  return isFree() ? symbol == win.m_iSymbolIndex : !isAlone;
}

Routine YK2_ResultShowMgr::ShowResult(slot::Face face, int32_t, int32_t totalWin, int32_t totalBet,
                                      std::vector<Slot_LineInfo> wins) {
  constexpr double kMarkTime = 0.5, kAllTime = 1, kNoWinTime = 0.2, kLastWait = 0.5;
  if (!isFree()) Clear();
  showFrames(face, wins);
  if (isFree())
    co_await showFreeWins(face, wins);
  else
    co_await seconds(wins.empty() ? kNoWinTime : kMarkTime + kAllTime);
  if (isFree() || m_iHitFree != YK2_Protocol::NoHit)
    co_await seconds(kLastWait);
  else
    co_await showOneByOne(face, wins, totalWin, totalBet);
}

// Enemies and hero keep their colour, and a scatter in a win ends its motion first.
Routine YK2_ResultShowMgr::showFreeWins(slot::Face face, std::vector<Slot_LineInfo> wins) {
  constexpr double kAllTime = 2, kNoWinTime = 0.5;
  float scatterTime = 0;
  for (int entry = 0; entry < slot::kCells; ++entry) {
    const uint8_t symbol = face[size_t(entry)];
    if (symbol >= YK2_Protocol::Demon && symbol <= YK2_Protocol::Yarnock) SetDarkReel(entry, false);
    if (std::ranges::none_of(wins, [&](const Slot_LineInfo& win) { return belongs(face, entry, win); })) continue;
    animate(entry, symbol);
    if (symbol == YK2_Protocol::Scatter) scatterTime = cell(entry).m_imgAni->lengthOf(cell(entry).motion());
  }
  co_await seconds(wins.empty() ? kNoWinTime : scatterTime + kAllTime);
}

void YK2_ResultShowMgr::previewScatter(int entry) {
  if (isFree()) return;
  SndMgr->Play("SE_SCATTER_APPEAR", 0, false, m_iKindChannel, false);
  cell(entry).ShowAni(m_SpriteStorage->m_iScatterStopPrefix, WheelMgr->picture(YK2_Protocol::Scatter),
                      {this, [this, entry] { cell(entry).Hide(); }});
}

Routine YK2_ResultShowMgr::ShowPreviewMonkey(int entry) {
  constexpr float kGrowTime = 0.2f;
  if (!isFree()) co_return;
  Slot_ResultReelCtrl& over = cell(entry);
  over.showStill(WheelMgr->picture(YK2_Protocol::Yarnock));
  Sequence()
      .then(tween::scale(over.object(), {1.5f, 1.5f, 1}, kGrowTime))
      .then(tween::scale(over.object(), {1, 1, 1}, kGrowTime));
  co_await seconds(kGrowTime);
  SndMgr->Play("SE_FREE_MONKEY_APPEAR");
  heroLanded();
  co_await seconds(0.5);
  if (over.motion().empty()) over.Hide();  // unless it has won meanwhile
}

}  // namespace YK2
