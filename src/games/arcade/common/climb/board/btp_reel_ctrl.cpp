#include "games/arcade/common/climb/board/btp_reel_ctrl.h"

#include "games/arcade/common/climb/board/audio_manager.h"
#include "games/arcade/common/climb/rules/records.h"

REGISTER_COMPONENT(climb::BTP_ReelCtrl)

namespace climb {

void BTP_ReelCtrl::Word_Init() {
  stopAll();
  show(m_side, m_fTieRestX);
  if (!m_twsBTP_Word) return;
  m_twsBTP_Word->setEnabled(false);
  m_twsBTP_Word->reset();
  m_twsBTP_Word->object().setScale({1, 1, 1});
}

void BTP_ReelCtrl::ReelMove() {
  stopAll();
  start(spin());
}

void BTP_ReelCtrl::ReelStop(int32_t result, bool isAtOnce) {
  stopAll();
  if (isSideBet(result)) start(StopReelChangeSprite(size_t(result - kPairs), isAtOnce));
}

Routine BTP_ReelCtrl::spin() {
  for (;;) {
    co_await seconds(m_fChangeRate);
    ChangeSprite();
    if (m_bSoundsSpin) play("BTP_Run");
  }
}

Routine BTP_ReelCtrl::StopReelChangeSprite(size_t side, bool isAtOnce) {
  static constexpr float kWaits[] = {0.1f, 0.1f, 0.1f, 0.1f, 0.1f, 0.1f, 0.1f, 0.1f, 0.3f, 0.5f, 0.5f};
  static constexpr const char* kCalls[] = {"Reel_Bank", "Reel_Tie", "Reel_Player"};
  m_side = (side + 1) % m_vecSymbol.size();  // eleven steps before the result
  for (size_t step = 0; !isAtOnce && step < std::size(kWaits); ++step) {
    ChangeSprite();
    play(step + 1 < std::size(kWaits) ? "BTP_Run" : "BTP_Stop");
    co_await seconds(kWaits[step]);
  }
  show(side, m_fTieX);
  play(kCalls[side]);
  if (m_twsBTP_Word) m_twsBTP_Word->play();
  landed(int32_t(side) + kPairs);
}

void BTP_ReelCtrl::show(size_t side, float tieX) {
  m_side = side;
  m_BTP_Sprite->picture = m_vecSymbol[side];
  m_BTP_Sprite->object().setPos({side + kPairs == BET_ID_BACCARAT_TIE ? tieX : 0, 1});
}

void BTP_ReelCtrl::play(const char* sound) { m_AudioManager->playSoundLocal(AudioManager::kEvents, sound, m_fVolume); }

}  // namespace climb
