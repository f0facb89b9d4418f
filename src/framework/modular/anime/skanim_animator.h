#pragma once

#include "engine/motion/skeleton.h"
#include "framework/modular/anime/game_anime.h"

namespace plexaMobile::Anime {

// The animator's operations on track 0 of a skeleton: all that its two kinds share. Frames count at 30 a second.
class SkeletalAnimator : public IAnimator {
 public:
  UpdateType _UpdateType = ModuleUpdate;

  // Forced: at once, from the rest pose. Else after what plays has run once more. A name that is not there begins what
  // plays anew; while nothing plays, nothing happens.
  void SetClip(std::string_view clipName, bool loop, bool bforce);
  void GotoFrame(int frameIndex) override;
  void Play() override;
  void Pause() override { enabled(false); }
  void Hide() override;
  bool enabled() { return _UpdateType == QuendarUpdate ? skeletonAni().selfDriven : !_paused; }
  void enabled(bool plays);
  virtual Skeleton& skeletonAni() = 0;

 protected:
  void fade(std::optional<float> from, float to, float secs, Callback<void()> done, Callback<void()> step) override;
  void playFirst(bool loop);
  virtual bool onlyRewindsWhatPlays() const = 0;  // when SetClip names it

  bool _paused = false;
};

// A skeleton that is its own animator; a scene names the animation that it begins with.
class UISkanimAnimator : public Skeleton, public SkeletalAnimator {
 public:
  bool _playOnStart = false;
  Event<> OnTickCB;  // after each tick that moved it

  UISkanimAnimator() { _paused = true; }
  using IAnimator::Tick;
  using SkeletalAnimator::enabled;
  Ref<Picture> Tick(float deltaTime) override;
  void Rebind() override { playFirst(loop); }
  void Release() override;
  void Copy(UISkanimAnimator& animator);  // its animation and time, as a shadow follows its fish
  Skeleton& skeletonAni() override { return *this; }
  FIELDS_ON(Skeleton, _playOnStart, _UpdateType)

 protected:
  void onCreate() override;
  void onStart() override;
  void onDestroy() override { Release(); }

 private:
  bool onlyRewindsWhatPlays() const override { return true; }
};

// An animator that code puts on a skeleton. Pausing does not hold it against ticks.
class SkanimAnimator : public SkeletalAnimator {
 public:
  SkanimAnimator(Ref<Skeleton> ani, bool DefultLoop, UpdateType type);
  ~SkanimAnimator() override { GameAnime::UnRegisterAnim(*this); }
  SkanimAnimator(const SkanimAnimator&) = delete;

  using IAnimator::Tick;
  Ref<Picture> Tick(float deltaTime) override;
  void Rebind() override { playFirst(_defultLoop); }
  void Release() override;
  Skeleton& skeletonAni() override { return *_ani; }

 private:
  bool onlyRewindsWhatPlays() const override { return false; }
  Ref<Skeleton> _ani;
  bool _defultLoop;
};

}  // namespace plexaMobile::Anime
