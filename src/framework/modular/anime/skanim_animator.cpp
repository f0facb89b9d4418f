/*
 * Drives track 0 of a skeleton as an animator, in two forms: one is the skeleton itself, the other
 * holds a reference to it. Both reach it through skeletonAni(), and both settle who moves it on:
 * the skeleton by itself through selfDriven, or a Tick that calls step. Join can change
 * _UpdateType, so the start code looks at the type again after it.
 */
#include "framework/modular/anime/skanim_animator.h"

#include <algorithm>

namespace plexaMobile::Anime {

void SkeletalAnimator::SetClip(std::string_view clipName, bool loop, bool bforce) {
  Skeleton& s = skeletonAni();
  const Track* now = s.current();
  if (!now) return;
  const std::string playing = now->animation;
  if (!s.bones || !std::ranges::count(s.bones->animations, clipName) || (playing == clipName && onlyRewindsWhatPlays()))
    return GotoFrame(0);
  if (bforce) {
    s.clear();
    s.resetPose();
    s.play(0, clipName, loop);
  } else {
    // Played without a loop, so that it comes to an end and the queued clip can follow.
    s.play(0, playing, false);
    s.queue(0, clipName, loop);
  }
}

void SkeletalAnimator::GotoFrame(int frameIndex) {
  constexpr float kFramesPerSecond = 30;
  // Frame 45 becomes 1.5 seconds; with no track playing there is nothing to move.
  if (Track* now = skeletonAni().current()) now->time = float(frameIndex) / kFramesPerSecond;
}

void SkeletalAnimator::playFirst(bool loop) {
  Skeleton& s = skeletonAni();
  s.clear();
  s.resetPose();
  s.play(0, s.bones && !s.bones->animations.empty() ? s.bones->animations[0] : s.animation, loop);
}

void SkeletalAnimator::enabled(bool plays) {
  if (_UpdateType == QuendarUpdate)
    skeletonAni().selfDriven = plays;
  else
    _paused = !plays;
}

void SkeletalAnimator::Play() {
  skeletonAni().visible = true;
  enabled(true);
}

void SkeletalAnimator::Hide() {
  skeletonAni().visible = false;
  Pause();
}

void SkeletalAnimator::fade(std::optional<float> from, float to, float secs, Callback<void()> done,
                            Callback<void()> step) {
  constexpr float kKeepsAlpha = -1;
  // A start value of -1 counts as none given, and the alpha is left as it is.
  if (from && *from != kKeepsAlpha) skeletonAni().color.a = *from;
  tween::fade(Ref<Widget>(skeletonAni()), to, secs).onUpdate(std::move(step)).onDone(std::move(done));
}

void UISkanimAnimator::onCreate() {
  Skeleton::onCreate();
  selfDriven = true;
}

void UISkanimAnimator::onStart() {
  // Without a module Join will switch to QuendarUpdate, where enabled() reads selfDriven and no
  // longer _paused. The state is carried over first: a Play before the start survives, and a
  // paused one does not run on the true that onCreate has set.
  if (_UpdateType == ModuleUpdate && !GameAnime::module) selfDriven = !_paused;
  GameAnime::Join(*this, _UpdateType, object());
  if (_UpdateType != QuendarUpdate) selfDriven = false;
  if (!enabled()) enabled(_playOnStart);
}

Ref<Picture> UISkanimAnimator::Tick(float deltaTime) {
  if (!enabled() || !object().active()) return {};
  step(deltaTime);
  OnTickCB();
  return {};
}

void UISkanimAnimator::Copy(UISkanimAnimator& animator) {
  // play begins the animation anew, so the other's time is put on the new track afterwards;
  // copying from itself is left out.
  if (const Track* other = animator.current(); other && &animator != this)
    play(0, other->animation, other->loop).time = other->time;
}

void UISkanimAnimator::Release() {
  OnTickCB.clear();
  GameAnime::UnRegisterAnim(*this);
}

SkanimAnimator::SkanimAnimator(Ref<Skeleton> ani, bool DefultLoop, UpdateType type)
    : _ani(std::move(ani)), _defultLoop(DefultLoop) {
  playFirst(_defultLoop);
  _UpdateType = type;
  GameAnime::Join(*this, _UpdateType, _ani->object());
  if (_UpdateType != QuendarUpdate) _ani->selfDriven = false;
}

Ref<Picture> SkanimAnimator::Tick(float deltaTime) {
  if (_ani && _ani->object().active()) _ani->step(deltaTime);
  return {};
}

void SkanimAnimator::Release() {
  _ani = nullptr;
  GameAnime::UnRegisterAnim(*this);
}

}  // namespace plexaMobile::Anime

REGISTER_COMPONENT(plexaMobile::Anime::UISkanimAnimator)
