#include "games/slots/yarnock2/wheel_mgr.h"

#include "app/sound/sound_manager.h"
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

void YK2_WheelMgr::onStop(How how) {
  if (how != AtOnce) return;
  m_bisStopNow = true;
  for (int i = 0; i < reels(); ++i) showFrame(i, false);
}

float YK2_WheelMgr::onTurn(int index) {
  constexpr float kListenTime = 3;
  return (index == 1 || index == 2) && scatterNum(index) > 0 ? kListenTime : m_fReelStopTime;
}

void YK2_WheelMgr::onLand(int index, How how) {
  how == AtOnce ? endListen() : stopListenSound();
  showFrame(index, false);
  if (how == InTurn || index == reels() - 1) SndMgr->Play("SE_SPIN_STOP", 0, false, GameSoundMgr::kAnyChannel, false);
}

void YK2_WheelMgr::onRest(int index, How how) {
  for (int entry = (index + 1) * rows() - 1; entry >= index * rows(); --entry) {
    if (face()[size_t(entry)] == YK2_Protocol::Scatter) ResultShowMgr->previewScatter(entry);
    if (face()[size_t(entry)] == YK2_Protocol::Yarnock && how == InTurn) ResultShowMgr->ShowPreviewMonkey(entry);
  }
  if (const int scatters = scatterNum(index); scatters > 0 && how == InTurn) {
    if (!m_bisStopNow) listen(index + 1);
    if (scatters < reels()) reel(scatters).SpeedUp(true);
  }
  if (isSpinFinish()) endListen();
}

bool YK2_WheelMgr::showFrame(int index, bool isShown) {
  const bool hasOne = size_t(index) < m_vecListenFrame.size() && m_vecListenFrame[size_t(index)];
  if (hasOne) m_vecListenFrame[size_t(index)]->setActive(isShown);
  return hasOne;
}

void YK2_WheelMgr::listen(int index) {
  if (!showFrame(index, true)) return;
  m_bListenMute |= !SndMgr->GetMusicMute();
  SndMgr->SetMusicMute(true);
  m_iListenChannel = SndMgr->Play("SE_SCATTER_LISTEN", 0, false, GameSoundMgr::kAnyChannel, false);
}

void YK2_WheelMgr::stopListenSound() {
  if (m_iListenChannel != -1 && SndMgr) SndMgr->StopSoundByOrder(std::exchange(m_iListenChannel, -1));
}

void YK2_WheelMgr::endListen() {
  stopListenSound();
  if (std::exchange(m_bListenMute, false)) plexaslib::SoundManager::Instance().SetMusicMute(false);
}

void YK2_WheelMgr::onClear() {
  endListen();
  for (int i = 0; i < reels(); ++i) showFrame(i, false);
}

void YK2_WheelMgr::onDestroy() { endListen(); }

void YK2_WheelMgr::dimOrdinary(bool dark) {
  for (int entry = 0; entry < slot::kCells; ++entry) {
    const uint8_t symbol = face()[size_t(entry)];
    const bool fights = symbol >= YK2_Protocol::Demon && symbol <= YK2_Protocol::Yarnock;
    cell(entry).image().color = {1, 1, 1, dark && !fights ? 0.5f : 1};
  }
}

}  // namespace YK2
