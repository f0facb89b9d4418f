#pragma once

#include <map>

#include "framework/modular/anime/game_anime.h"

namespace plexaMobile::Anime {

// A file of its own: <plexaMobile.Anime.SpriteAnimationClip _clipName="swim" _loop="true" _sprites="koi_swim_*"/>
struct SpriteAnimationClip : DataAsset {
  std::string _clipName;
  int32_t _samples = 30;  // frames a second
  bool _loop = false;
  std::vector<Ref<Picture>> _sprites;
  FIELDS(_clipName, _samples, _loop, _sprites)
};

// Plays named clips of frames on the Image beside it: all that SpriteAnimator and ImageAnimator share. A clip that has
// ended stays on its last frame until one is selected or a frame is gone to.
class FrameAnimator : public Component, public IAnimator {
 public:
  std::vector<Ref<SpriteAnimationClip>> _clips;  // the first is the default one
  bool _playOnStart = false, _HideOnEnd = false;
  UpdateType _UpdateType = ModuleUpdate;
  Event<FrameAnimator&> OnClipUpdateCB, OnClipEndCB;  // a looping clip never ends

  void Init();                                  // for an owner that uses it before it is first active
  virtual bool SetClip(std::string_view name);  // from its first frame; false: there is none of that name
  void GotoFrame(int frameIndex) override;
  void Rebind() override;
  void Play() override;
  void Pause() override { enabled(false); }
  void Hide() override;
  void KillFade() { _tween.kill(); }
  void Release() override;

  bool isPlaying() const { return _UpdateType == QuendarUpdate ? Component::enabled() : !_paused; }
  bool enabled() const { return isPlaying(); }
  void enabled(bool plays);
  int32_t samples() const { return _samples; }
  void samples(int32_t perSecond) { _samples = perSecond; }
  Ref<Picture> sprite() const { return _image ? _image->picture : nullptr; }
  int spriteIndex() const { return _spriteIndex; }
  Ref<SpriteAnimationClip> activeClip();  // these three select the default clip where none is active
  std::string activeClipName();
  int nowTotalFrame();
  FIELDS(_clips, _playOnStart, _HideOnEnd, _UpdateType)
  METHODS(Play, Pause, Hide)

 protected:
  void onCreate() override { Init(); }
  void onStart() override;
  void onUpdate() override { _Tick(Clock::dt()); }
  void onDestroy() override;
  void fade(std::optional<float> from, float to, float secs, Callback<void()> done, Callback<void()> step) override;
  virtual bool takesSpriteSize() const = 0;
  void _Tick(float deltaTime);

  Ref<Image> _image;
  float _delta = 0;  // seconds towards the next frame
  int _spriteIndex = 0;
  bool _loop = false;

 private:
  void select(const Ref<SpriteAnimationClip>&);
  void UpdateSprite(bool bChangeActiveClip);
  void endClip();

  Ref<SpriteAnimationClip> _activeClip;
  std::optional<std::map<std::string, Ref<SpriteAnimationClip>, std::less<>>> _clipMap;
  Tween _tween;
  int32_t _samples = 0;
  int _preSptIndex = -1;
  bool _bInit = false, _paused = true;
};

// For what stands in the world, as a fish: each frame has its own size and pivot.
class SpriteAnimator : public FrameAnimator {
 public:
  using IAnimator::Tick;
  Ref<Picture> Tick(float deltaTime) override;
  void Copy(SpriteAnimator& animator);  // its clips, settings, clip and frame
  Ref<Image> spriteRender() const { return _image; }
  bool loop() const { return _loop; }
  void loop(bool on) { _loop = on; }  // until another clip is selected

 private:
  bool takesSpriteSize() const override { return true; }
};

// For a picture of a screen, which keeps its rectangle unless it resizes.
class ImageAnimator : public FrameAnimator {
 public:
  bool _AutoResize = false;

  using IAnimator::Tick;
  Ref<Picture> Tick(float deltaTime) override;
  bool SetClip(std::string_view name) override;
  void Alpha(float value) { _image->color.a = value; }
  Ref<Image> image() const { return _image; }
  FIELDS_ON(FrameAnimator, _AutoResize)

 private:
  bool takesSpriteSize() const override { return _AutoResize; }
};

}  // namespace plexaMobile::Anime
