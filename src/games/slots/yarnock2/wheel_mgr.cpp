#include "games/slots/yarnock2/wheel_mgr.h"

#include "games/slots/common/reels/symbol_ctrl.h"
#include "games/slots/yarnock2/result_show_mgr.h"
#include "games/slots/yarnock2/rules/records.h"

namespace YK2 {

REGISTER_COMPONENT(YK2_WheelMgr)

int YK2_WheelMgr::scatterNum(int upToReel) const {
  int found = 0;
  for (int i = 0; i <= upToReel && !ResultShowMgr->isFree(); ++i) found += count(YK2_Protocol::Scatter, i) > 0;
  return found;
}

float YK2_WheelMgr::onTurn(int index) {
  constexpr float kListenTime = 3;
  return (index == 1 || index == 2) && scatterNum(index) > 0 ? kListenTime : m_fReelStopTime;
}

void YK2_WheelMgr::onRest(int index, How how) {
  for (int entry = (index + 1) * rows() - 1; entry >= index * rows(); --entry) {
    if (face()[size_t(entry)] == YK2_Protocol::Scatter) ResultShowMgr->previewScatter(entry);
    if (face()[size_t(entry)] == YK2_Protocol::Yarnock && how == InTurn) start(ResultShowMgr->ShowPreviewMonkey(entry));
  }
  if (const int scatters = scatterNum(index); scatters > 0 && how == InTurn) {
    listen(index + 1);
    if (scatters < reels()) reel(scatters).SpeedUp(true);
  }
  ListeningReels::onRest(index, how);
}

void YK2_WheelMgr::dimOrdinary(bool dark) {
  for (int entry = 0; entry < slot::kCells; ++entry) {
    const uint8_t symbol = face()[size_t(entry)];
    const bool fights = symbol >= YK2_Protocol::Demon && symbol <= YK2_Protocol::Yarnock;
    cell(entry).image().color = {1, 1, 1, dark && !fights ? 0.5f : 1};
  }
}

}  // namespace YK2
