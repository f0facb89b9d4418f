#include "framework/game/show/free_game_pannel.h"

#include "engine/sound/sound.h"
#include "framework/game/core/ratio_ctrl.h"

REGISTER_COMPONENT(Common_Slot_FreeGame_Pannel)

void Common_Slot_FreeGame_Pannel::onStart() {
  m_txFreeEndPannelWinNum->material = &m_glow;
  tween::value(this, 0.9f, 1.1f, 0.5f, {this, [this](float v) { m_glow.brightness = v; }}).loops(-1, true);
  tween::scale(m_goWinNumAnim, {0.75f, 0.75f, 0.75f}, 0.5f).loops(-1, true);
  setEnabled(false);
}

void Common_Slot_FreeGame_Pannel::EndFreePannel(bool IsOpened, int32_t m_iFreeAccumulateWin,
                                                int32_t m_iFreeTotalTimes) {
  tween::killOn(m_goFreeEndPannel);
  tween::killOn(m_goFreePannelBg);
  if (!IsOpened) {
    tween::scale(m_goFreeEndPannel, {0, 0, 1}, 0.6f).ease(Ease::InBack).onDone({this, [this] {
      m_goFreeEndPannel->setActive(false);
      m_goFreePannelBg->setActive(false);
      m_txFreeEndPannelWinNum->text = "";
    }});
    return;
  }
  if (m_FreePannelAudio) m_FreePannelAudio(m_auFreeReward);
  m_txFreeEndPannelWinNum->text = text::number(inCents(m_iFreeAccumulateWin));
  m_txFreeEndPannelPlayTimes->text = text::number(m_iFreeTotalTimes);
  for (const Ref<Object>& part : {m_goFreeEndPannel, m_goFreePannelBg}) {
    part->setScale({0, 0, 1});
    part->setActive(true);
    tween::scale(part, {1.5f, 1.5f, 1}, 0.5f).ease(Ease::OutBack);
  }
}
