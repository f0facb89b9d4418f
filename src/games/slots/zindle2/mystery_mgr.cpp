#include "games/slots/zindle2/mystery_mgr.h"

#include "engine/motion/animator.h"
#include "framework/game/sound/game_sound_mgr.h"

REGISTER_COMPONENT(ZDL2_MysteryMgr)

Routine ZDL2_MysteryMgr::ShowMystery(Callback<void()> cbShowOK) {
  constexpr float DEF_SHOW_START_Y = 130, kDropTime = 0.5f;
  SndMgr->Play("SE_MYSTERY_APPEAR");
  m_cgCovers->alpha = 1;
  m_cgCovers->object().setActive(true);
  for (const Ref<Object>& cover : m_arrAniMystery) {
    cover->get<Animator>()->play("Still");
    cover->setPos({cover->pos().x, DEF_SHOW_START_Y});
    tween::move(cover, {cover->pos().x, 0}, kDropTime).ease(Ease::OutBounce);
  }
  co_await seconds(kDropTime);

  SndMgr->Play("SE_MYSTERY_DROP");
  for (const Ref<Object>& cover : m_arrAniMystery) cover->get<Animator>()->play("Stir");
  co_await seconds(m_arrAniMystery.at(0)->get<Animator>()->lengthOf("Stir"));
  SndMgr->StopSoundByName("SE_MYSTERY_DROP");
  SndMgr->Play("SE_MYSTERY_LISTENING");
  cbShowOK();
  co_await seconds(3);

  SndMgr->StopSoundByName("SE_MYSTERY_APPEAR");
  SndMgr->StopSoundByName("SE_MYSTERY_LISTENING");
  SndMgr->Play("SE_MYSTERY_LISTEN_STOP");
  co_await tween::fade(m_cgCovers, 0, 1).ease(Ease::InCubic);
  Clear();
  co_await seconds(1);
}

void ZDL2_MysteryMgr::Clear() {
  tween::killOn(m_cgCovers);
  m_cgCovers->object().setActive(false);
}
