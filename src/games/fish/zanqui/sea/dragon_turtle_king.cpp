/*
 * Drives a boss through three phases. In ENTER it moves by frame steps and bounces off the edges,
 * in MOVE_1 it skids on a tween and then plays a clip, and in MOVE_2 the frames of its walking
 * clip set off each stamp. UpdateMoving serves the first and the last; the middle one goes forward
 * through the callbacks of the tween and the clip. Collision stays off until MOVE_2.
 */
#include "games/fish/zanqui/sea/dragon_turtle_king.h"

#include "games/fish/zanqui/sea/roaming.h"
#include "games/fish/zanqui/stage/sounds.h"

namespace BD2PlusZQ {

DragonTurtleKing::DragonTurtleKing(const FishPlan& plan, fish::BD2Plus_FishSystem& system)
    : BossBase(plan, system, {"king_dragon_turtle", OwnSfx::SFX_DRAGON_TURTLE_CATCH, Sfx::SFX_BOSS_CATCH}) {}

void DragonTurtleKing::OnSpawned() {
  constexpr float ENTER_SPRITE_SCALE = 2.5f;
  KillAnotherFish(*this, m_FishSystem);
  _state = ENTER;
  _isEnter = false;
  _turnTimes = 0;
  putAtTheStart(*m_Transform, m_Plan);
  m_Transform->setScale(Uniform(ENTER_SPRITE_SCALE));
  ToggleCollision(false);
  playClip("enter");
  FadeIn(1);
  stage().sound->PlaySFX(OwnSfx::DRAGON_TURTLE_ENTER);
}

void DragonTurtleKing::ToggleAnimation(bool isOn) {
  BossBase::ToggleAnimation(isOn);
  // The lunge runs on its own tween, so it must be halted along with the clip. After a kill it
  // stays paused whatever isOn says.
  _tween.pause(!isOn || isKilled());
}

void DragonTurtleKing::ToDelayGetting() {
  FishBase::ToGetting();
  ToggleAnimation(false);
}

void DragonTurtleKing::UpdateMoving(float) {
  if (m_FishSystem.clock().m_TimePaused) return;
  if (_state == ENTER)
    updateEnter();
  else if (_state == MOVE_2)
    updateMove2();
}

Tween DragonTurtleKing::lunge(float distance, float secs) {
  // The last lunge ends first, or two tweens would write the position at once.
  _tween.kill();
  return _tween = tween::move(m_Transform, vec3(position() + HeadingOf(*m_Transform) * distance), secs);
}

void DragonTurtleKing::updateEnter() {
  constexpr float ENTER_SPEED = 1000, FISH_BOUND_LENGTH = 150, kCameraForce = 15;
  constexpr int MAX_TURN_TIMES = 3;
  const float step = ENTER_SPEED * Clock::dt();
  // Edges do not count until it has come inside the screen. Ricochet would otherwise take its
  // starting place for a bounce.
  if (!_isEnter) {
    m_Transform->setPos(vec3(position() + HeadingOf(*m_Transform) * step));
    _isEnter = kField.IsInsideScreen(position());
    return;
  }
  const auto heading = Ricochet(*m_Transform, step, FISH_BOUND_LENGTH, *stage().camera, kCameraForce);
  if (!heading) return;
  Face(*m_Transform, *heading);
  stage().sound->PlaySFX(OwnSfx::DRAGON_TURTLE_BOUND);
  // The first two bounces return here. The third starts the skid, 600 units in 1.8 seconds along
  // the new heading.
  if (++_turnTimes < MAX_TURN_TIMES) return;
  _state = MOVE_1;
  lunge(ENTER_SPEED * 0.6f, 1.8f).ease(Ease::OutQuad).onDone({this, &DragonTurtleKing::FacingOrigin});
}

void DragonTurtleKing::FacingOrigin() {
  Face(*m_Transform, position() * -1);
  playClip("move1", {this, &DragonTurtleKing::OnMove2});
  stage().sound->PlaySFX(OwnSfx::DRAGON_TURTLE_FIRE);
}

void DragonTurtleKing::OnMove2() {
  constexpr float MOVE_SPRITE_SCALE = 1.65f;
  _state = MOVE_2;
  // The walking clip begins anew, so the frame memory does too; an old high number would hide the
  // first stamps.
  m_lastFrame = 0;
  m_Transform->setScale(Uniform(MOVE_SPRITE_SCALE));
  // Clears away others of its kind that have come since it spawned.
  KillAnotherFish(*this, m_FishSystem);
  ToggleCollision(true);
  playClip("move2");
}

void DragonTurtleKing::updateMove2() {
  constexpr float MOVE_DISTANCE = 75, MOVE_DURATION = 1.25f;
  constexpr std::pair<int32_t, const char*> kSteps[] = {{5, "foots/left"}, {20, "foots/right"}};
  const int32_t before = std::exchange(m_lastFrame, sprite().currentFrame());
  for (const auto& [frame, foot] : kSteps) {
    // A stamp falls due when the clip passes its frame, even if that frame itself was skipped:
    // from 3 to 6 the left foot lands, from 6 to 7 nothing does. When the number drops back to the
    // start, both feet are armed again.
    if (before >= frame || m_lastFrame < frame) continue;
    lunge(MOVE_DISTANCE, MOVE_DURATION).ease(Ease::InOutQuart);
    stage().effects->Create("ground_boom", vec2(m_Transform->find(foot)->worldPos()), 0, 3.5f);
    m_Transform->find("skill")->get<Particles>()->play();
    return stage().sound->PlaySFX(OwnSfx::DRAGON_TURTLE_MOVE);
  }
  if (isFarOut(position())) enter(State::DEAD);
}

}  // namespace BD2PlusZQ
