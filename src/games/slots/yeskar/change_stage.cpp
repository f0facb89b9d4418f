#include "games/slots/yeskar/change_stage.h"

#include "framework/game/sound/game_sound_mgr.h"

REGISTER_COMPONENT(Yeskar_ChangeStage)

Routine Yeskar_ChangeStage::ChangeStageStart(Callback<void()> behindIt) {
  constexpr float kRollTime = 1, kAway = 2100;
  SndMgr->Play("CHANGE_WAVE");
  m_goWave->setPos({kAway, 0});
  m_goWave->setActive(true);
  co_await tween::move(m_goWave, {0, 0}, kRollTime).ease(Ease::InOutSine);
  if (behindIt) behindIt();
  co_await tween::move(m_goWave, {-kAway, 0}, kRollTime).ease(Ease::InSine);
  init();
}
