/*
 * Makes the reels wait for a further bonus symbol and chooses their landing sounds. expect has to
 * come before the reels stop, since the overrides read the two fields it sets.
 */
#include "games/slots/kolvastine/wheel_mgr.h"

#include "games/slots/kolvastine/rules/safari.h"

REGISTER_COMPONENT(Kolvast_WheelMgr)

void Kolvast_WheelMgr::expect(const slot::Face& landed, const slot::Face& grown) {
  m_iBonusStartReel = kolvastine::waitsFrom(grown);
  m_bBonusSymAudio = kolvastine::bonusCalls(landed);
}

float Kolvast_WheelMgr::onTurn(int index) {
  constexpr float kUntilRest = 0.45f, kBigFrameTime = 1.4f;
  // A start at reel 2 already gives index 1 the longer 1.85; a negative start means no waiting.
  return m_iBonusStartReel >= 0 && index + 1 >= m_iBonusStartReel ? kUntilRest + kBigFrameTime : m_fReelStopTime;
}

void Kolvast_WheelMgr::onRest(int index, How how) {
  // The last reel has none after it to listen for.
  if (how != InTurn || m_iBonusStartReel < 0 || index + 1 < m_iBonusStartReel || index + 1 == reels()) return;
  if (listen(index + 1)) SndMgr->PlayBGM("BONUS_FREE_BG");
}

void Kolvast_WheelMgr::playLanding(int index, How how) {
  constexpr int kBonusChannel = 5;
  if (how == InTurn && m_bBonusSymAudio.at(size_t(index)))
    SndMgr->PlayOn(kBonusChannel, "BONUS_SYMBOL");
  else
    ListeningReels::playLanding(index, how);
}
