/*
 * Takes one egg from closed to open, either through a timed routine with sounds or at once. The
 * content is stored first, and the status tells the animator what to play.
 */
#include "games/slots/gravona/jp_egg.h"

#include "games/slots/gravona/audio_mgr.h"
#include "games/slots/gravona/global_res.h"
#include "games/slots/gravona/sprite_storage.h"

REGISTER_COMPONENT(GV_JpEgg)

void GV_JpEgg::EggInit() {
  // Ends a reveal still under way, which would otherwise open the egg of the new game.
  stopAll();
  m_bEggIsOpen = false;
  m_iNowEggChicken = GV_Protocol::EGG_NUM;
  m_goGift->setActive(true);
  m_goEggParticle->setActive(true);
  m_goCoin->setActive(false);
  m_goIngot->setActive(false);
  SetStatus(Closed);
  m_animJpAll->play("StandBy");
}

void GV_JpEgg::OpenEgg(int32_t content) {
  m_iNowEggChicken = content;
  start(reveal());
}

Routine GV_JpEgg::reveal() {
  const Ref<GV_AudioMgr> audio = GV_GlobalRes::Instance()->m_AudioMgr;
  audio->PlaySoundByOrder(GV_AudioMgr::JP_choose, 0);
  co_await seconds(0.3);
  SetStatus(Answered);
  co_await seconds(0.2);
  SetStatus(Revealed);
  ShowChicken();
  co_await seconds(0.5);
  audio->PlaySoundByOrder(GV_AudioMgr::JP_broken, 0);
  co_await seconds(0.5);
  SetStatus(Rests);
  co_await seconds(1);
  // Called after Rests, which would otherwise replace the mark that the board sets here. The egg
  // counts as open 2.5 s after the pick.
  EggOpenOkCB();
  m_bEggIsOpen = true;
}

void GV_JpEgg::ShowChicken() {
  const bool ingot = m_iNowEggChicken == GV_Protocol::INGOT_NUM;
  m_goEggParticle->setActive(false);
  m_goGift->setActive(false);
  m_goIngot->setActive(ingot);
  m_goCoin->setActive(!ingot);
  if (!ingot) m_imgCoin->picture = GV_SpriteStorage::Instance()->m_vecJpEggChicken.at(size_t(m_iNowEggChicken));
}

// Makes no sound and no callback, so the board's marks aren't worked out again.
void GV_JpEgg::OpenRemainEgg(int32_t content) {
  m_iNowEggChicken = content;
  ShowChicken();
  SetStatus(OpenedLast);
  m_bEggIsOpen = true;
}
