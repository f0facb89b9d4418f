#include "games/arcade/common/caldrith_machine/show/dragon_show.h"

#include "games/arcade/common/caldrith_machine/data/game_audio.h"
#include "games/arcade/common/caldrith_machine/data/game_config.h"
#include "games/arcade/common/caldrith_machine/data/game_data.h"
#include "games/arcade/common/caldrith_machine/data/motion.h"
#include "games/arcade/common/caldrith_machine/ring/run_ctl.h"

REGISTER_COMPONENT(caldrith_machine::BgCtl)
REGISTER_COMPONENT(caldrith_machine::DragonShow)

namespace caldrith_machine {

void BgCtl::ShowSpecialBg(bool beShow) {
  m_normalBg->setActive(true);
  if (beShow)
    play(m_specialBg, "BgCtl_ShowSpecialBg", 1, {this, [this] { m_normalBg->setActive(false); }});
  else
    playOut(m_specialBg, "BgCtl_HideSpecialBg");
}

Routine DragonShow::dragonOpening() {
  constexpr int fireworks = 9;
  GameAudio::PlayMusic("Dragon_Music");
  m_runCtl->SetContinuePlay(true);
  m_bgCtl->ShowSpecialBg(true);
  playOut(m_bigPrizeAnimBg, "BigPrizeBgAnim");
  beside(this, playSmoke());
  GameAudio::Play("SuperWin");
  beside(this, _playFireworkSound(fireworks));
  co_await m_dragonOMgt->Play(
      [](Ref<Object> container) { return played(container->children().at(0), "DragonO_Anim"); });
  co_await kit::waitTime(2000);
}

Routine DragonShow::playSmoke() {
  for (const Ref<Object>& smoke : m_smoke) {
    smoke->setActive(false);
    smoke->setActive(true);
    co_await kit::waitTime(config().delayPlaySmoke);
  }
}

Routine DragonShow::_playFireworkSound(int counts) {
  for (; counts > 0; --counts) {
    GameAudio::Play("Fireworks");
    co_await kit::waitTime(400);
  }
}

void DragonShow::aim(int32_t soundDelay) {
  m_runCtl->ShowBg(true);
  m_runCtl->item(m_data->runIndex).PlayTrigerEffect();
  GameAudio::Play("Dragon_Pointer", soundDelay);
}

Routine DragonShow::PlayLazer() {
  aim(200);
  co_await kit::waitTime(300);
  const bool beSpecial = m_data->cmdGameDrawing.beDragonPrize();
  play(m_dragonHeadLazerAnim, "DragonHeadLazerAnim", 1, {this, [this, beSpecial] {
    if (beSpecial) play(m_dragonHeadLazerAnim, "DragonHeadLazerSpecial", 0);
  }});
  co_await kit::waitTime(800);
}

Routine DragonShow::StopLazer() {
  m_dragonHeadLazerAnim->setActive(false);
  return kit::waitTime(300);
}

// It flies from its seat to the middle of the ring, roars there, and flies back.
Routine DragonShow::dragonLanded(int pos) {
  constexpr int32_t flightTime = 600, returnsAt = 1900;
  RunItemCtl& item = m_runCtl->item(pos);
  GameAudio::Play("Dragom_Win01", 800);
  co_await item.PlayDragonSStartAnim();

  const Vec3 seat = item.object().pos();
  auto line = std::make_unique<kit::TweenLine>();
  for (const auto& [axis, at] : {std::pair{"x", seat.x}, {"y", seat.y}}) {
    line->PushTween(0, m_dragonS, axis, at, 0, 0, flightTime, {}, {{0.5f, 0.25f}});
    line->PushTween(0, m_dragonS, axis, 0, at, returnsAt, returnsAt + flightTime, {}, {{0.5f, -0.25f}});
  }
  const kit::PSJob flight = beside(this, stepped(std::move(line)));
  co_await playedOut(m_dragonS, "DragonS_Anim");
  kit::PSJob::RemoveJob(flight);
  co_await item.PlayDragonSEndAnim();
}

void DragonShow::dragonPaid() { GameAudio::Play("Dragom_Win02", 1000); }

void DragonShow::resultEnds() {
  if (m_data->cmdGameDrawing.beDragonPrize()) m_bgCtl->ShowSpecialBg(false);
}

void DragonShow::Reset() { m_dragonOMgt->Reset(); }

}  // namespace caldrith_machine
