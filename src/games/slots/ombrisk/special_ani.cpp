/*
 * Plays short scenes in which figures run across the screen over a darkened background. play
 * clears away what is left of an earlier scene, starts the routine for the one asked for and waits
 * for it and a short pause. The scenes are built from enter, go and leave, which work on the
 * horizontal position and keep the height; go can be waited for, while leave lets a figure run off
 * by itself. The background stays dark after play until brighten or init is called.
 */
#include "games/slots/ombrisk/special_ani.h"

#include <cmath>

#include "framework/game/sound/game_sound_mgr.h"
#include "framework/game/ui/shake_effect.h"

REGISTER_COMPONENT(Ombrisk_SpecialAniMgr)

using ombrisk::Scene;

constexpr float kOutside = 820;  // of the widest screen
constexpr float kYoungSpeed = 560, kOldSpeed = 640, kRollingSpeed = 460, kWalkSpeed = 260;
constexpr float kBgVolume = 0.6f, kBallMusic = 0.3f;

// --- the figures

void Ombrisk_SpecialAniMgr::init() {
  // Comes before the figures are hidden, for a routine that still ran could show them again.
  stopAll();
  SpecialBlackBg->setActive(false);
  const Ref<Object> figures[] = {m_YoungPanda->object(), m_OldPanda->object(), m_PandaRollBall, m_Ball, m_HeldBall,
                                 m_OldPandasRun};
  for (const Ref<Object>& figure : figures) {
    // An unfinished move would otherwise go on and pull the figure away from where the next scene
    // puts it.
    tween::killOn(figure);
    figure->setActive(false);
  }
}

void Ombrisk_SpecialAniMgr::enter(Ref<Object> figure, float x) {
  // The place is set while the figure is still hidden, so it does not flash up where it was last.
  figure->setPos({x, figure->pos().y});
  figure->setActive(true);
}

Wait Ombrisk_SpecialAniMgr::go(Ref<Object> figure, float x, float speed) {
  // The time follows from the distance: from 820 to -90 at a speed of 560 takes 910 / 560 = 1.6
  // seconds. The start is wherever the figure stands, so enter has to come first.
  return tween::move(figure, {x, figure->pos().y}, std::abs(x - figure->pos().x) / speed).ease(Ease::Linear);
}

void Ombrisk_SpecialAniMgr::leave(Ref<Object> figure, float x, float speed) {
  // Nobody waits for this move, so the figure hides itself at its end. That is why a scene can be
  // over while its last figures are still seen.
  tween::move(figure, {x, figure->pos().y}, std::abs(x - figure->pos().x) / speed)
      .ease(Ease::Linear)
      .onDone({this, [figure] { figure->setActive(false); }});
}

Wait Ombrisk_SpecialAniMgr::act(Ref<Skeleton> figure, std::string_view state) {
  return seconds(figure->play(0, state, false).length);
}

void Ombrisk_SpecialAniMgr::stamp(int32_t times, float offset, float decrease) {
  pX_ShakeEffectEx::Instance().doShake(m_goShaken, times, offset, decrease);
  SndMgr->Play("OLD_PANDA_FALL_FLOOR");
}

// A running crowd shakes the ground twice.
void Ombrisk_SpecialAniMgr::RunShake() {
  constexpr float kAgain = 0.5f;
  const auto shake = [this] { pX_ShakeEffectEx::Instance().doShake(m_goShaken, 2, 5, 1, 1, true); };
  shake();
  invoke({this, shake}, kAgain);
}

void Ombrisk_SpecialAniMgr::brighten() {
  // Once it is bright again, another call must not cut off sounds or change the music's volume.
  if (!SpecialBlackBg->activeSelf()) return;
  SpecialBlackBg->setActive(false);
  SndMgr->StopSound(false);
  SndMgr->SetMusicVolume(SndMgr->DEF_BGM_VOLUME);
}

// --- the scenes

Routine Ombrisk_SpecialAniMgr::play(Scene scene) {
  init();
  SpecialBlackBg->setActive(true);
  const bool hasFlag = scene == Scene::FlagSuccess || scene == Scene::FlagDefeat;
  if (hasFlag) {
    SndMgr->SetMusicVolume(0.01f);
    SndMgr->PlayOnce("FLAG_ANI_BG", kBgVolume);
  }
  // Time for the figures that are leaving, after the scene's own routine has ended.
  double pause = 0;
  switch (scene) {
    case Scene::FlagSuccess:
      pause = 0.6, m_scene = start(FlagSuccess());
      break;
    case Scene::FlagDefeat:
      pause = 1.4, m_scene = start(flagDefeat());
      break;
    case Scene::StepOnBall:
      pause = 0.8, m_scene = start(StepOnBall());
      break;
    // Takes whatever is not named above, None included, so a caller that wants no scene must not
    // call play.
    default:
      pause = 1.2, m_scene = start(PickUpBall());
  }
  co_await m_scene;
  co_await seconds(pause);
}

Routine Ombrisk_SpecialAniMgr::FlagSuccess() {
  const Ref<Object> cub = m_YoungPanda->object();
  enter(cub, kOutside);
  m_YoungPanda->play(0, "FlagRun", true);
  co_await go(cub, -90, kYoungSpeed);
  // Runs beside the cub's wave and is not waited for, so the cub's own way decides when the scene
  // ends.
  start(chase());
  co_await act(m_YoungPanda, "FlagWave");
  m_YoungPanda->play(0, "FlagRun", true);
  co_await go(cub, -500, kYoungSpeed);
  leave(cub, -kOutside, kYoungSpeed);
}

// An elder comes after the cub, and can't help turning a somersault.
Routine Ombrisk_SpecialAniMgr::chase() {
  constexpr float kStartJump = 190, kLanding = -140;
  const Ref<Object> old = m_OldPanda->object();
  co_await seconds(0.5);
  enter(old, kOutside);
  m_OldPanda->play(0, "Run", true);
  // Each stretch ends with a stamp, so the ground shakes where the elder puts his weight down.
  for (const float x : {610.f, 400.f, kStartJump}) {
    co_await go(old, x, kOldSpeed);
    stamp(1, 5, 0.9f);
  }
  const float length = m_OldPanda->play(0, "Flip", false).length;
  // The speed is chosen so that the way takes just as long as the somersault: 330 to cover,
  // divided by the clip's length. If either place is moved, he still lands as the clip ends.
  co_await go(old, kLanding, (kStartJump - kLanding) / length);
  stamp(3, 8, 0.8f);
  m_OldPanda->play(0, "Run", true);
  co_await go(old, -400, kOldSpeed);
  stamp(1, 4, 0.9f);
  leave(old, -900, kOldSpeed);
}

Routine Ombrisk_SpecialAniMgr::flagDefeat() {
  constexpr double kUntilFall = 0.5;
  const Ref<Object> cub = m_YoungPanda->object();
  enter(cub, kOutside);
  m_YoungPanda->play(0, "FlagRun", true);
  co_await go(cub, -90, kYoungSpeed);
  // The clip's length is split in two, so that the sound changes at the fall, half a second in,
  // and the cub runs on when the clip is over. The clip has to be longer than kUntilFall.
  const float length = m_YoungPanda->play(0, "FlagDrop", false).length;
  co_await seconds(kUntilFall);
  SndMgr->StopSound(false);
  SndMgr->PlayOnce("PICK_UP_BALL_BG", kBgVolume);
  co_await seconds(length - kUntilFall);
  m_YoungPanda->play(0, "FlagRun", true);
  co_await go(cub, -220, kYoungSpeed);
  leave(cub, -kOutside, kYoungSpeed);
}

Routine Ombrisk_SpecialAniMgr::PickUpBall() {
  constexpr float kMeeting = 56;
  const Ref<Object> cub = m_YoungPanda->object();
  enter(m_Ball, kOutside);
  co_await go(m_Ball, 420, kRollingSpeed);
  enter(cub, kOutside);
  m_YoungPanda->play(0, "Run", true);
  // Not waited for, as cub and ball move at the same time. The ball needs 364 / 460 = 0.79 seconds
  // from 420 to 56; the cub has 764 to go and so gets a speed of about 965 to be there at the same
  // moment.
  go(cub, kMeeting, (kOutside - kMeeting) * kRollingSpeed / (420 - kMeeting));
  co_await go(m_Ball, kMeeting, kRollingSpeed);
  // The rolling ball gives way to the one that the cub carries, at the place where they meet.
  m_Ball->setActive(false);
  m_HeldBall->setActive(true);
  SndMgr->SetMusicVolume(kBallMusic);
  SndMgr->PlayOnce("PICK_UP_BALL_BG", kBgVolume);
  co_await act(m_YoungPanda, "Cheer");
  m_YoungPanda->play(0, "Carry", true);
  co_await go(cub, 310, kWalkSpeed);
  leave(cub, kOutside, kWalkSpeed);
}

Routine Ombrisk_SpecialAniMgr::StepOnBall() {
  constexpr float kMeeting = 15, kCubSeen = 400, kElderSeen = 250;
  // As in PickUpBall, cub and ball meet at one moment: 805 * 460 / 385 is about 962.
  constexpr float kCubSpeed = (kOutside - kMeeting) * kRollingSpeed / (kCubSeen - kMeeting);
  const Ref<Object> cub = m_YoungPanda->object(), rider = m_PandaRollBall;
  enter(m_Ball, kOutside);
  co_await go(m_Ball, kCubSeen, kRollingSpeed);
  enter(cub, kOutside);
  m_YoungPanda->play(0, "Run", true);
  go(cub, kMeeting, kCubSpeed);
  // The elders set off when the cub has come to 250, after 570 / 962 = 0.6 seconds.
  const Run elders = start(stampede((kOutside - kElderSeen) / kCubSpeed));
  co_await go(m_Ball, kMeeting, kRollingSpeed);
  // Cub and ball are replaced by one figure that shows both, put at the same place.
  cub->setActive(false);
  m_Ball->setActive(false);
  enter(rider, kMeeting);
  SndMgr->SetMusicVolume(kBallMusic);
  SndMgr->PlayOnce("STEP_ON_BALL_BG", kBgVolume);
  leave(rider, -kOutside, kWalkSpeed);
  co_await elders;
}

Routine Ombrisk_SpecialAniMgr::stampede(double after) {
  co_await seconds(after);
  SndMgr->Play("PANDA_RUN_BG");
  enter(m_OldPandasRun, 1300);
  leave(m_OldPandasRun, -1300, kOldSpeed);
  // RunShake shakes twice, half a second apart, so the ground moves 1, 1.5, 2 and 2.5 seconds
  // after the crowd has set off.
  for (int pass = 0; pass < 2; ++pass) {
    co_await seconds(1);
    RunShake();
  }
}
