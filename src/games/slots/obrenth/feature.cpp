/*
 * Plays the hunt as a fixed run of scenes, each awaited for its clip's length before the next
 * begins. Play shows the object at the start and hides it through init at the end.
 */
#include "games/slots/obrenth/feature.h"

#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/sound/game_sound_mgr.h"
#include "framework/game/ui/number_animation.h"
#include "games/slots/common/seat/slot_bars.h"

REGISTER_COMPONENT(Obrenth_Feature)

Wait Obrenth_Feature::show(std::string_view scene) {
  m_aniHunt->play(scene);
  return seconds(m_aniHunt->lengthOf(scene));
}

Routine Obrenth_Feature::Play(int32_t totalWin) {
  constexpr double kUntilItLeavesHisHand = 0.4;
  SndMgr->Play("FEATURE_RUN_BG");
  m_aniHunt->object().setActive(true);
  co_await show("Quiet");
  SndMgr->Play("FEATURE_BG");
  m_SpriteAniObrenth->play(0, "Run", true);
  co_await show("Chase");

  SndMgr->Play("FEATURE_BAG");
  m_SpriteAniObrenth->play(0, "Throw", false);
  m_SpriteAniObrenth->queue(0, "Cheer", true);
  // Throw is already running, so Hit starts 0.4 seconds into it; Cheer is queued to follow.
  co_await seconds(kUntilItLeavesHisHand);
  co_await show("Hit");

  SndMgr->Play("FEATURE_MONEY");
  m_numAniWin->SetTargetNumberNow(inCents(totalWin));
  co_await show("Money");
  // The bar gets the win after the Money scene has shown it, so it does not give the amount away.
  Bars->bottom().SetWinMoneyNow(totalWin);
  SndMgr->Play("FEATURE_WOW");
  co_await show("Wow");
  init();
}
