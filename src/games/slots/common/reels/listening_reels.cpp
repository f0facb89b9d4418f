#include "games/slots/common/reels/listening_reels.h"

#include "app/sound/sound_manager.h"

void ListeningReels::onStop(How how) {
  if (how != AtOnce) return;
  m_bisStopNow = true;
  for (int i = 0; i < reels(); ++i) showFrame(i, false);
}

void ListeningReels::onLand(int index, How how) {
  if (how == AtOnce)
    endListen();
  else if (index == m_iListening && !(m_bOneTune && index + 1 < reels()))
    stopListenSound();
  showFrame(index, false);
  playLanding(index, how);
}

void ListeningReels::onRest(int, How) {
  if (isSpinFinish()) endListen();
}

void ListeningReels::playLanding(int, How) {
  constexpr double kTogether = 0.05;
  if (Clock::now() < std::exchange(m_dLanded, Clock::now()) + kTogether) return;
  if (SndMgr) SndMgr->Play("SE_SPIN_STOP", 0, false, GameSoundMgr::kAnyChannel, false);
}

void ListeningReels::onClear() {
  endListen();
  for (int i = 0; i < reels(); ++i) showFrame(i, false);
}

bool ListeningReels::showFrame(int index, bool isShown) {
  const bool hasOne = size_t(index) < m_vecListenFrame.size() && m_vecListenFrame[size_t(index)];
  if (hasOne) m_vecListenFrame[size_t(index)]->setActive(isShown);
  return hasOne;
}

bool ListeningReels::listen(int index) {
  if (m_bisStopNow || !showFrame(index, true)) return false;
  m_iListening = index;
  if (!SndMgr || !SndMgr->sound("SE_SCATTER_LISTEN")) return true;
  if (m_bMutesMusic) {
    m_bListenMute |= !SndMgr->GetMusicMute();
    SndMgr->SetMusicMute(true);
  }
  if (!m_bOneTune) stopListenSound();
  if (m_iListenChannel == -1) m_iListenChannel = SndMgr->Play("SE_SCATTER_LISTEN", 0, false, m_iListenOn, false);
  return true;
}

void ListeningReels::stopListenSound() {
  if (m_iListenChannel != -1 && SndMgr) SndMgr->StopSoundByOrder(std::exchange(m_iListenChannel, -1));
}

void ListeningReels::endListen() {
  stopListenSound();
  if (std::exchange(m_bListenMute, false)) plexaslib::SoundManager::Instance().SetMusicMute(false);
}
