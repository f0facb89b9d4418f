#include "games/slots/tessily/result_show_mgr.h"

#include "games/slots/tessily/rules/records.h"

namespace TSL {

REGISTER_COMPONENT(TSL_ResultShowMgr)

Routine TSL_ResultShowMgr::showWins(slot::Face face, std::vector<Slot_LineInfo> wins, int32_t totalWin,
                                    int32_t totalBet, bool isBrief) {
  constexpr double kAllTime = 0.5, kLastWait = 0.5;
  stopPreviews();
  showFrames(face, wins);
  co_await seconds(kAllTime);
  Clear();
  if (isBrief)
    co_await seconds(kLastWait);
  else
    co_await showOneByOne(face, wins, totalWin, totalBet);
}

Routine TSL_ResultShowMgr::showScatters(slot::Face face) {
  auto gap = face.begin();
  while (gap != face.end() && std::count(gap, gap + slot::kRows, TSL_Protocol::SCATTER) > 0) gap += slot::kRows;
  face.erase(gap, face.end());
  return ShowScatterResult(face);
}

void TSL_ResultShowMgr::previewScatter(int entry) {
  WheelMgr->SetSymbolVisible(entry, false);
  cell(entry).ShowAni(m_SpriteStorage->m_iScatterStopPrefix, WheelMgr->picture(TSL_Protocol::SCATTER));
}

void TSL_ResultShowMgr::ShowScatterListen(int entry) { start(WaitApearAnimAndPlayListen(entry)); }

Routine TSL_ResultShowMgr::WaitApearAnimAndPlayListen(int entry) {
  const Ref<Slot_ResultReelCtrl> over = &cell(entry);
  while (!over->motion().empty() && over->m_imgAni->state().time < 1) co_await frame();
  over->ShowAni(m_SpriteStorage->m_iScatterListenPrefix, WheelMgr->picture(TSL_Protocol::SCATTER));
}

}  // namespace TSL
