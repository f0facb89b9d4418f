/*
 * Steps an index through the pictures of the active clip and puts the one it points at on an
 * Image. Time comes in through _Tick, from onUpdate or from a subclass's Tick, and gathers in
 * _delta; each frame's worth moves _spriteIndex on, and then UpdateSprite shows the result or
 * endClip wraps or stops. select puts a clip in place and copies its rate and loop flag, so
 * changing either on the animator leaves the shared asset alone.
 */
#include "framework/modular/anime/frame_animator.h"

#include <algorithm>

#include "framework/modular/game_logger.h"

namespace plexaMobile::Anime {

void FrameAnimator::Init() {
  if (!std::exchange(_bInit, true)) _image = object().get<Image>();
}

// Only an animator that the frame drives is an enabled component from here on.
void FrameAnimator::onStart() {
  setEnabled(false);
  // Join may turn _UpdateType from ModuleUpdate into QuendarUpdate, and the next line depends on
  // it, so this comes first.
  GameAnime::Join(*this, _UpdateType, object());
  if (!isPlaying()) enabled(_playOnStart);
  activeClip();
}

void FrameAnimator::onDestroy() {
  GameAnime::UnRegisterAnim(*this);
  Release();
}

void FrameAnimator::Release() {
  KillFade();
  _clipMap.reset();
  _clips.clear();
  _activeClip = nullptr;
  _image = nullptr;
  OnClipUpdateCB.clear();
  OnClipEndCB.clear();
}

void FrameAnimator::enabled(bool plays) {
  _paused = _UpdateType != QuendarUpdate && !plays;
  if (_UpdateType == QuendarUpdate) setEnabled(plays);
}

void FrameAnimator::Play() {
  if (_image) _image->setEnabled(true);
  enabled(true);
}

void FrameAnimator::Hide() {
  Init();
  if (_image) _image->setEnabled(false);
  Pause();
}

void FrameAnimator::select(const Ref<SpriteAnimationClip>& clip) {
  // A new clip begins on index 0, which may be the index already shown; without this flag
  // UpdateSprite would keep the old clip's picture.
  const bool changed = clip != _activeClip;
  _delta = 0;
  _spriteIndex = 0;
  _samples = clip->_samples;
  _loop = clip->_loop;
  _activeClip = clip;
  UpdateSprite(changed);
}

bool FrameAnimator::SetClip(std::string_view name) {
  if (_activeClip && _activeClip->_clipName == name) {
    select(Ref(_activeClip));
    return true;
  }
  if (!_clipMap) {
    _clipMap.emplace();
    for (const Ref<SpriteAnimationClip>& clip : _clips)
      if (!_clipMap->emplace(clip->_clipName, clip).second) throw Error("two clips are called " + clip->_clipName);
  }
  const auto found = _clipMap->find(name);
  if (found == _clipMap->end()) return false;
  select(found->second);
  return true;
}

void FrameAnimator::Rebind() {
  if (!_clips.empty()) select(_clips[0]);
}

Ref<SpriteAnimationClip> FrameAnimator::activeClip() {
  if (!_activeClip) Rebind();
  return _activeClip;
}
std::string FrameAnimator::activeClipName() { return activeClip() ? _activeClip->_clipName : ""; }
int FrameAnimator::nowTotalFrame() { return activeClip() ? int(_activeClip->_sprites.size()) : 0; }

void FrameAnimator::GotoFrame(int frameIndex) {
  // Counting the frames selects the default clip if none is active; with no clips the count is 0
  // and every index is refused.
  if (frameIndex >= nowTotalFrame() || frameIndex < 0) return;
  _delta = 0;
  _spriteIndex = frameIndex;
  UpdateSprite(false);
}

void FrameAnimator::UpdateSprite(bool bChangeActiveClip) {
  if (!_image || !_activeClip || size_t(_spriteIndex) >= _activeClip->_sprites.size()) return;
  // The exchange stands first so that _preSptIndex is brought up to date even when the clip has
  // changed.
  if (std::exchange(_preSptIndex, _spriteIndex) != _spriteIndex || bChangeActiveClip) {
    _image->picture = _activeClip->_sprites[size_t(_spriteIndex)];
    if (takesSpriteSize() && _image->picture) {
      _image->nativeSize();
      object().setPivot(_image->picture->pivot);
    }
  }
  OnClipUpdateCB(*this);
}

// A handler may select another clip: the rest of the step then goes by that one.
void FrameAnimator::_Tick(float deltaTime) {
  if (_paused || _samples <= 0) return;
  _delta += std::max(deltaTime, 0.f);
  // One long step may pass several frames: at 10 samples a second a _delta of 0.25 moves on twice
  // and keeps 0.05. A handler may also release the animator, hence the check of _activeClip on
  // each round.
  while (_activeClip && _samples > 0 && _delta > 1 / float(_samples)) {
    _delta -= 1 / float(_samples);
    if (++_spriteIndex >= int(_activeClip->_sprites.size())) return endClip();
    UpdateSprite(false);
  }
}

void FrameAnimator::endClip() {
  if (_loop) {
    _spriteIndex = 0;
    return UpdateSprite(false);
  }
  Pause();
  // The handler may destroy this animator, so self is asked before a member is read.
  const Ref<FrameAnimator> self = this;
  OnClipEndCB(*this);
  if (self && _HideOnEnd) Hide();
}

void FrameAnimator::fade(std::optional<float> from, float to, float secs, Callback<void()> done,
                         Callback<void()> step) {
  if (!_image) return;
  if (from) _image->color.a = *from;
  _image->setEnabled(true);
  KillFade();
  _tween = tween::fade(_image, to, secs).ease(Ease::Linear).onUpdate(std::move(step)).onDone(std::move(done));
}

Ref<Picture> SpriteAnimator::Tick(float deltaTime) {
  // enabled() keeps _paused false under QuendarUpdate, so _Tick alone would not hold back a paused
  // animator that the frame drives.
  if (isPlaying() && object().active()) _Tick(deltaTime);
  return sprite();
}

void SpriteAnimator::Copy(SpriteAnimator& animator) {
  _clips = animator._clips;
  _HideOnEnd = animator._HideOnEnd;
  _playOnStart = animator._playOnStart;
  // SetClip sets time and index to zero, so both are copied after it.
  SetClip(animator.activeClipName());
  _delta = animator._delta;
  _spriteIndex = animator._spriteIndex;
}

Ref<Picture> ImageAnimator::Tick(float deltaTime) {
  if (object().active()) _Tick(deltaTime);
  return sprite();
}

bool ImageAnimator::SetClip(std::string_view name) {
  if (FrameAnimator::SetClip(name)) return true;
  GameLogger::Log("SpriteAnimator - SetClip error!! clipName = " + std::string(name), LogType::Warning);
  return false;
}

}  // namespace plexaMobile::Anime

REGISTER_COMPONENT(plexaMobile::Anime::SpriteAnimationClip)
REGISTER_COMPONENT(plexaMobile::Anime::SpriteAnimator)
REGISTER_COMPONENT(plexaMobile::Anime::ImageAnimator)
