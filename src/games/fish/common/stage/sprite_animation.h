#pragma once

#include "games/fish/common/stage/animation_database.h"

namespace fish {

// Plays a clip on the Image beside it, on the field or on the canvas.
class BD2Plus_SpriteAnimation : public Component {
 public:
  std::vector<Ref<Picture>> m_SpriteArray;
  int32_t m_Poses = 0, m_FPS = 30;
  bool m_Loop = true, m_HideWhenEnd = false, m_Inverse = false, m_IgnoreTimeScale = false;
  bool m_SetNativeSize = false;  // the image takes each picture's size
  Callback<void()> onFinished;   // after every pass

  bool SetClip(const BD2Plus_AnimationClipData*, Callback<void()> finishedCallback = {});  // false: there is none
  // The clip from its beginning. Without one the callback is told at once, and nothing else happens.
  void Play(const BD2Plus_AnimationClipData*, Callback<void()> finishedCallback = {});
  virtual void ResetToBeginning();
  int32_t currentFrame() const { return m_Index; }
  const std::string& clipName() const { return m_ClipName; }
  float progress() const;  // through the clip, 0 to 1, between its frames too
  int32_t frameCount() const { return m_Poses > 0 ? m_Poses : int32_t(m_SpriteArray.size()); }

  void ResetAlpha(float alpha);
  void FadeIn(float duration, Callback<void()> finishedCallback = {}, float endValue = 1);
  void FadeOut(float duration, Callback<void()> finishedCallback = {}) { FadeIn(duration, finishedCallback, 0); }
  Image& image() const;

  FIELDS(m_SpriteArray, m_Poses, m_FPS, m_Loop, m_HideWhenEnd, m_Inverse, m_IgnoreTimeScale, m_SetNativeSize)

 protected:
  void onCreate() override;
  void onUpdate() override;
  virtual void setSprite(int32_t frame);
  void goTo(int32_t index);  // at the end of the clip it stops or begins again
  bool isPlaying() const { return m_Active && m_FPS > 0; }
  float frameTime() const { return m_IgnoreTimeScale ? Clock::realDt() : Clock::dt(); }

 private:
  mutable Ref<Image> m_Image;
  std::string m_ClipName;
  Tween m_fade;
  float m_Delta = 0;
  int32_t m_Index = 0;
  bool m_Active = true, m_CatchesUp = false;  // else one step in a frame at most
};

}  // namespace fish
