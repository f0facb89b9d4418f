#include "games/arcade/hollisk/panel/bet_hint_ctrl.h"

REGISTER_COMPONENT(hollisk::BetHintCtrl)

namespace hollisk {

void BetHintCtrl::Init(int32_t Horse_1st, int32_t Horse_2nd) {
  m_BaseImg->picture = m_NormalBase;
  ActiveBingoFrame(false);
  m_Horse_1stImg->picture = m_HorseNumSpriteAry.at(size_t(Horse_1st - 1));
  m_Horse_2ndImg->picture = m_HorseNumSpriteAry.at(size_t(Horse_2nd - 1));
}

void BetHintCtrl::ActiveBingoFrame(bool active) {
  m_BingoFrame->reset();
  m_BingoFrame->setEnabled(false);
  m_BingoFrame->object().setActive(active);
}

void BetHintCtrl::ActiveBingoFrameAnim(bool active) {
  ActiveBingoFrame(active);
  if (active) m_BingoFrame->play();
}

}  // namespace hollisk
