/*
 * Adds suspense to the stopping reels. While they land in turn, onLand counts the feature symbols
 * so far and, from two on, prepares the next reel with sound, frame and speed, and onTurn
 * lengthens the wait by the same count. A stop at once sets m_isHurried and skips this, leaving
 * one common sound to onRest.
 */
#include "games/slots/crelix/wheel_mgr.h"

#include <algorithm>

#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/reels/symbol_ctrl.h"
#include "games/slots/crelix/rules/tables.h"

REGISTER_COMPONENT(Crelix777_WheelMgr)

int Crelix777_WheelMgr::featureCount(int upToReel) const {
  return int(std::count_if(face().begin(), face().begin() + (upToReel + 1) * rows(),
                           [](uint8_t symbol) { return symbol >= Crelix777_Protocol::Feature; }));
}

bool Crelix777_WheelMgr::isNearFeature(int index) const {
  // With one feature symbol to a reel, this difference is one less than the reels that missed. One
  // symbol by reel 2 gives 1, and reels 3 and 4 can still make three; one by reel 3 gives 2, which
  // is too late.
  return crelix::featureCell(face(), index) >= 0 && index - featureCount(index) <= 1;
}

void Crelix777_WheelMgr::onStop(How how) {
  m_isHurried = how == AtOnce;
  if (m_isHurried) hideFrames();
}

float Crelix777_WheelMgr::onTurn(int index) {
  return m_fReelStopTime + (featureCount(index) > 1 ? m_fSecBetweenListeningStop : 0);
}

void Crelix777_WheelMgr::onLand(int index, How how) {
  // Comes before the check of How, so that the listening sound ends and the music recovers however
  // the reel lands.
  endListenSound();
  if (how != InTurn) return;
  SndMgr->Play(isNearFeature(index) ? "SE_MAIN_F_SYMBOL" : "SE_SPIN_STOP");
  m_arrListenFrame.at(size_t(index))->setActive(false);

  const int next = index + 1;
  if (featureCount(index) < 2 || next == reels() || m_isHurried) return;
  SndMgr->SetBGMVolOrResume(0.5f);
  m_iListenChannel = SndMgr->Play("SE_LISTEN");
  m_arrListenFrame.at(size_t(next))->setActive(true);
  reel(next).SpeedUp(true);
}

void Crelix777_WheelMgr::onRest(int index, How how) {
  if (how == InTurn && isNearFeature(index)) blink(index);
  // Reels stopped at once share a single sound, played when the last of them is at rest.
  if (how != AtOnce || !isSpinFinish()) return;
  int withFeature = 0;
  for (int i = 0; i < reels(); ++i) withFeature += crelix::featureCell(face(), i) >= 0;
  SndMgr->Play(withFeature < 2 ? "SE_SPIN_STOP" : "SE_MAIN_F_SYMBOL");
  if (withFeature >= 2) allFeatureSymbolBlink();
}

void Crelix777_WheelMgr::allFeatureSymbolBlink() {
  for (int i = 0; i < reels(); ++i) blink(i);
}

void Crelix777_WheelMgr::blink(int index) {
  constexpr double kBlinkTime = 0.375;
  const int entry = crelix::featureCell(face(), index);
  if (entry < 0) return;
  const Ref<Object> light = m_arrBlink.at(size_t(index));
  light->setWorldPos(cell(entry).object().worldPos());
  light->setActive(true);
  invoke({this, [light] { light->setActive(false); }}, kBlinkTime);
}

void Crelix777_WheelMgr::endListenSound() {
  if (m_iListenChannel == -1) return;
  SndMgr->SetBGMVolOrResume(1);
  // The exchange leaves -1 behind, so that later calls, from further landings or onClear, return
  // early.
  SndMgr->StopSoundByOrder(std::exchange(m_iListenChannel, -1));
}

void Crelix777_WheelMgr::hideFrames() {
  for (const Ref<Object>& frame : m_arrListenFrame) frame->setActive(false);
}

void Crelix777_WheelMgr::onClear() {
  endListenSound();
  hideFrames();
}
