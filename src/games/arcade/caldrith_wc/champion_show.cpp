/*
 * Plays the football machine's set pieces through overrides of the shared draw show. One
 * background animation runs forward when the bets close and backward when the result ends. For a
 * champion, dragonOpening runs ribbons, spotlights and volley on one timeline, and dragonLanded
 * plays the shot and has the music turned down. The earlier volume stays in a member until
 * dragonMusicFaded puts it back. Side effects run as jobs of their own, and a routine waits only
 * for those whose end matters to it.
 */
#include "games/arcade/caldrith_wc/champion_show.h"

#include "engine/motion/animator.h"
#include "engine/scene/scene.h"
#include "framework/kit/sound/sound_player.h"
#include "framework/kit/ui/gauges.h"
#include "games/arcade/common/caldrith_machine/data/game_audio.h"
#include "games/arcade/common/caldrith_machine/data/game_data.h"
#include "games/arcade/common/caldrith_machine/data/motion.h"
#include "games/arcade/common/caldrith_machine/ring/run_ctl.h"

REGISTER_COMPONENT(caldrith_wc::RibbonCtl)
REGISTER_COMPONENT(caldrith_wc::ChampionShow)

namespace caldrith_wc {

using namespace caldrith_machine;

namespace {

// The background runs beside the ball, and the shot is over when both have ended, whichever takes
// longer.
Routine volleyShot(Ref<Object> container) {
  GameAudio::Play("SoccerFire");
  const kit::PSJob bg = beside(container, played(container->find("Bg"), "DragonO_AnimBg"));
  co_await played(container->find("Ball"), "DragonO_AnimBall");
  co_await ended({bg});
}

// Takes a function and not a finished routine, so that nothing in begin, not even its lookups,
// happens before the wait is over.
Routine after(int32_t ms, Callback<Routine()> begin) {
  co_await kit::waitTime(ms);
  co_await begin();
}

// The object needs an Animator. Its clip 0 sets the time: a length of 2.5 seconds keeps the object
// in sight for 2500 ms.
Routine shownWhileItPlays(Ref<Object> object) {
  object->setActive(true);
  co_await kit::waitTime(int32_t(object->get<Animator>()->lengthOf(0) * 1000));
  object->setActive(false);
}

}  // namespace

// Not a coroutine itself: the ribbons start with the call, and the routine it returns only waits.
Routine RibbonCtl::PlayDuration() {
  for (const auto& ribbon : particles) ribbon->play();
  return kit::waitTime(ribbonPlayTime);
}

// Stops the ribbons listed in centerParticles; the whole set is left to Stop.
void RibbonCtl::StopWithoutCenter() {
  for (const auto& ribbon : centerParticles) ribbon->stop();
}

void RibbonCtl::Stop() {
  for (const auto& ribbon : particles) ribbon->stop();
}

ChampionShow::ChampionShow() {
  pace = {.dragonPlayCounts = 2,
          .dragonPasses = 2,
          .afterDragon = 300,
          .beforeLights = 800,
          .lights = 1500,
          .dragonMusicFade = 2.5f,
          .result = 5500,
          .dragonResult = 7000};
}

Routine ChampionShow::betsClosed() { return played(m_playingBg, "switchBgForward"); }

void ChampionShow::resultEnds() {
  log::write(log::Debug, scene::one<kit::Timer>()->Print("Resulting"));
  playOut(m_playingBg, "switchBgBackward");
}

Routine ChampionShow::dragonOpening() {
  GameAudio::Play("WhistleLong");
  co_await kit::waitTime(WhistleLongDelayTime);
  GameAudio::PlayMusic("GoldCup_Music");
  m_runCtl->SetContinuePlay(true);
  GameAudio::Play("SuperWin");
  co_await m_ribbonCtl->PlayDuration();

  m_runCtl->ShowBg(true);
  later(100, {this, [this] { m_runCtl->playDragonHeadRotate(dragonHeadWinRotateSpeed); }});
  later(4300, {m_ribbonCtl.get(), &RibbonCtl::StopWithoutCenter});
  // The four parts count from the same moment: the spotlight at 0, its counterpart at 3700 ms, the
  // volley at 7400 and the head at 9400. The opening lasts until the last of them has ended, so a
  // long volley can hold it beyond the head. The two later calls above run on the same clock, but
  // nothing waits for them.
  co_await ended({
      beside(this, shownWhileItPlays(m_spotLight)),
      beside(this, after(3700, [this] { return shownWhileItPlays(m_spotLightOut); })),
      beside(this, after(7400, [this] { return m_dragonOMgt->Play(&volleyShot); })),
      beside(this, after(9400, [this] { return m_runCtl->DragonHeadReadyForPlay(dragonHeadWinRotateSpeed); })),
  });
  m_ribbonCtl->Stop();
}

Routine ChampionShow::PlayLazer() {
  // For a champion dragonOpening has already shown it.
  if (!m_data->cmdGameDrawing.beDragonPrize()) m_runCtl->ShowBg(true);
  // The callback leads from the first clip into the loop, so the spin goes on while this routine
  // deals with the beam.
  play(m_soccerAnim, "soccer_begin", 1, {this, [this] { play(m_soccerAnim, "soccer_loop", 0); }});
  co_await kit::waitTime(800);
  GameAudio::Play("Dragon_Pointer");
  m_runCtl->item(m_data->runIndex).PlayTrigerEffect();
  co_await played(m_dragonHeadLazerAnim, "soccer_lazer_begin");
  play(m_dragonHeadLazerAnim, "soccer_lazer_loop", 0);
}

Routine ChampionShow::StopLazer() {
  playOut(m_dragonHeadLazerAnim, "soccer_lazer_end");
  kit::MonoTweenLine::of(m_soccerAnim).tw().Reset();
  return played(m_soccerAnim, "soccer_end");
}

Routine ChampionShow::dragonLanded(int pos) {
  constexpr int32_t frameTime = 32, tailFadesAt = 4640;
  later(delayTimeToScaleDownBgm, {this, &ChampionShow::_bgmScaleDown});
  // Positions 7 and 21 have their own sound script, background clip and ball clip. All three
  // follow this flag, since the sounds are timed to the clips.
  const bool beAtSide = pos == 7 || pos == 21;
  GameAudio::Play("SoccerFly");
  // The script counts frames: with an offset of 0, entry 10 sounds 10 * 32 = 320 ms after the
  // call.
  for (const int32_t frame : beAtSide ? DragonSSoundScript : DragonS2SoundScript)
    GameAudio::Play("SoccerFly", DragonSSoundOffsetTime + frame * frameTime);

  m_dragonS->setAngles({0, 0, RUN_LIST_ANGLE[pos]});
  m_dragonS->setActive(true);
  // The tail fade of an earlier shot may have left the object transparent.
  kit::setAlpha(*m_dragonS, 1);
  const kit::PSJob tail = later(tailFadesAt, {this, [this] { play(m_dragonS, "dragonS_fadeout_tail"); }});
  play(m_dragonS->find("Bg"), beAtSide ? "DragonS_Anim_bg" : "DragonS2_Anim_bg");
  co_await played(m_dragonS->find("Ball"), beAtSide ? "DragonS_Anim_ball" : "DragonS2_Anim_ball");
  // If the ball's clip ends before 4640 ms, the fade is still pending and would otherwise start on
  // an object already hidden.
  kit::PSJob::RemoveJob(tail);
  m_dragonS->setActive(false);
}

// The volume has to be read before the tween begins to change it. A second call before
// dragonMusicFaded would keep the lowered volume as the original.
void ChampionShow::_bgmScaleDown() {
  m_originalBgVolume = kit::SoundPlayer::musicSrc()->volume;
  kit::SoundPlayer::TweenVolume(scaleDownBgmVolume, scaleDownBgmTime);
  kit::GameLog::Log(text::format("[MUSIC_SCALE_DOWN] scale from:{0} to {1}, spend time:{2}",
                                 {m_originalBgVolume, scaleDownBgmVolume, scaleDownBgmTime}));
}

void ChampionShow::dragonMusicFaded() { kit::SoundPlayer::musicSrc()->volume = m_originalBgVolume; }

}  // namespace caldrith_wc
