/*
 * Times a spin by its scatters and gives it sounds and frames. onTurn lengthens the time while the
 * chain of scatters holds; onLand ends the wait on its own reel, and onRest may start one on the
 * next.
 */
#include "games/slots/voskarn/wheel_mgr.h"

#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/voskarn/rules/wins.h"

REGISTER_COMPONENT(Vkrn_WheelMgr)

void Vkrn_WheelMgr::onCreate() {
  pictureOf = {this, [this](uint8_t symbol) {
    return symbol == Vkrn_Protocol::Wild ? m_arrWildSpt.at(size_t(m_WildMode)) : SpriteStorage->picture(symbol);
  }};
  ReelSet::onCreate();
}

bool Vkrn_WheelMgr::isChained(int index) const { return index < voskarn::scatterReels(face()); }

// With scatters on reels 0 and 1 alone, scatterReels gives 2: index 1 gets the long time, 0 and 2
// the usual one.
float Vkrn_WheelMgr::onTurn(int index) { return index >= 1 && isChained(index) ? m_fListenTime : m_fReelStopTime; }

void Vkrn_WheelMgr::onLand(int index, How how) {
  stopListening(index);
  if (how == InTurn || index == reels() - 1) SndMgr->Play("SE_SPIN_STOP", 0, false, GameSoundMgr::kAnyChannel, false);
}

void Vkrn_WheelMgr::onRest(int index, How how) {
  if (how != InTurn || !isChained(index)) return;
  // Cells run reel by reel: with 3 rows, reel 1 ends at 5. The loop needs no lower bound, since
  // isChained means this reel has a scatter.
  int lowest = (index + 1) * rows() - 1;
  while (face()[size_t(lowest)] != Vkrn_Protocol::Scatter) --lowest;
  scatterLanded(lowest);
  SndMgr->Play({"SE_SCATTER_APPEAR", index}, 0, false, GameSoundMgr::kAnyChannel, false);

  const int next = index + 1;
  if (index < 1 || next == reels() || m_isHurried) return;
  m_iListenChannel = SndMgr->Play("SE_SCATTER_LISTEN");
  m_arrListenFrame.at(size_t(next))->setActive(true);
  reel(next).SpeedUp(true);
}

void Vkrn_WheelMgr::stopListening(int index) {
  // The exchange leaves -1 behind, so a second call stops nothing.
  if (m_iListenChannel != -1) SndMgr->StopSoundByOrder(std::exchange(m_iListenChannel, -1));
  m_arrListenFrame.at(size_t(index))->setActive(false);
}

void Vkrn_WheelMgr::onClear() {
  for (int i = 0; i < reels(); ++i) stopListening(i);
}
