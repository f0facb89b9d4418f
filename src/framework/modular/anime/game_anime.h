#pragma once

#include <optional>

#include "framework/modular/core/module.h"

namespace plexaMobile {
namespace Anime {

// What frame animators and skeletal ones have in common.
class IAnimator {
 public:
  // Who moves it on: the frame, the animation module, or its owner with Tick.
  ENUM(UpdateType, int32_t, QuendarUpdate, ModuleUpdate, CallUpdate)

  virtual ~IAnimator() = default;
  void Tick() { Tick(Time::deltaTime); }
  virtual Ref<Picture> Tick(float deltaTime) = 0;  // the frame that shows now; a skeleton has none
  virtual void GotoFrame(int frameIndex) = 0;
  virtual void Rebind() = 0;  // back to its first clip
  void ResetToBegining() { GotoFrame(0); }
  virtual void Play() = 0;  // shows it, too
  virtual void Pause() = 0;
  virtual void Hide() = 0;  // pauses it, too
  virtual void Release() = 0;

  // Of its alpha. CB comes at the end, OnFadeCB with every step.
  void Fade(float toValue, float duration, Callback<void()> CB = {}, Callback<void()> OnFadeCB = {}) {
    fade({}, toValue, duration, std::move(CB), std::move(OnFadeCB));
  }
  void Fade(float startValue, float toValue, float duration, Callback<void()> CB = {}, Callback<void()> OnFadeCB = {}) {
    fade(startValue, toValue, duration, std::move(CB), std::move(OnFadeCB));
  }

 protected:
  virtual void fade(std::optional<float> from, float to, float secs, Callback<void()> done, Callback<void()> step) = 0;
};

// Ticks the animators that have registered, in that order. One that registers meanwhile begins in the next frame.
class AnimeModule : public Module {
 public:
  void Register(IAnimator& ani) { _vecAni.push_back(&ani); }
  void UnRegister(IAnimator&);
  void Tick() override;
  void Release() override;

 private:
  void each(Callback<void(IAnimator&)>);
  std::vector<IAnimator*> _vecAni;  // those that have left are none until the end of the next pass
};

}  // namespace Anime

struct GameAnime {
  static inline Ref<Anime::AnimeModule> module;
  static void RegisterAnim(Anime::IAnimator& ani) { module->Register(ani); }
  static void UnRegisterAnim(Anime::IAnimator& ani) {
    if (module) module->UnRegister(ani);
  }

  // Registers one that wants the module. Without a module that is logged, and it is left to the frame instead.
  static void Join(Anime::IAnimator&, Anime::IAnimator::UpdateType&, const Object& on);
};

}  // namespace plexaMobile
