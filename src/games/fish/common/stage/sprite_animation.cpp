/*
 * Gathers the frame time and moves on one frame whenever a frame's length is full, calling
 * onFinished at the end of each round. Play takes over a clip's settings, goes back to frame 0 and
 * enables the component; from then on onUpdate and goTo do the work. The alpha fades apart from
 * the frames, by a tween of its own.
 */
#include "games/fish/common/stage/sprite_animation.h"

REGISTER_COMPONENT(fish::BD2Plus_SpriteAnimation)

namespace fish {

Image& BD2Plus_SpriteAnimation::image() const {
  if (!m_Image) m_Image = object().get<Image>();
  return *m_Image;
}

bool BD2Plus_SpriteAnimation::SetClip(const BD2Plus_AnimationClipData* clip, Callback<void()> finishedCallback) {
  // The former clip and its callback stay as they were.
  if (!clip) return false;
  m_ClipName = clip->ClipName;
  m_SpriteArray = clip->Sprites;
  m_Poses = clip->Poses;
  m_FPS = clip->FPS;
  m_Loop = clip->Loop;
  m_Inverse = clip->Inverse;
  m_CatchesUp = clip->CatchesUp;
  m_HideWhenEnd = clip->HideWhenEnd;
  onFinished = std::move(finishedCallback);
  return true;
}

void BD2Plus_SpriteAnimation::Play(const BD2Plus_AnimationClipData* clip, Callback<void()> finishedCallback) {
  if (SetClip(clip, finishedCallback)) {
    ResetToBeginning();
    setEnabled(true);
  } else if (finishedCallback) {
    // Without a clip the callback comes at once, so that a caller who waits for the end is not
    // left hanging. SetClip was given a copy, so it is still here.
    finishedCallback();
  }
}

void BD2Plus_SpriteAnimation::ResetToBeginning() {
  m_Index = 0;
  m_Active = true;
  setSprite(0);
}

float BD2Plus_SpriteAnimation::progress() const {
  if (!m_Active) return 1;
  // Frame 3 of 10, half over, gives 0.35. The limits keep a late step from counting as more than
  // one frame, and an empty clip from dividing by 0.
  return (float(m_Index) + std::min(1.f, m_Delta * float(m_FPS))) / float(std::max(1, frameCount()));
}

void BD2Plus_SpriteAnimation::setSprite(int32_t frame) {
  // A negative frame becomes huge in the cast, so one test covers both ends.
  if (size_t(frame) >= m_SpriteArray.size()) return;
  image().picture = m_SpriteArray[size_t(frame)];
  if (m_SetNativeSize) image().nativeSize();
}

// An image without a picture would be a white square until the first step.
void BD2Plus_SpriteAnimation::onCreate() {
  if (!m_SpriteArray.empty() && !image().picture) setSprite(0);
}

void BD2Plus_SpriteAnimation::onUpdate() {
  if (!isPlaying()) return;
  const float length = 1.f / float(m_FPS);
  m_Delta += frameTime();
  // At 10 frames a second and 0.35 s gone by, a clip that catches up takes three steps and keeps
  // 0.05 s. Another takes one and keeps 0.25 s for the next updates.
  for (bool mayStep = true; mayStep && m_Delta > length; mayStep = m_CatchesUp && isPlaying()) {
    m_Delta -= length;
    goTo(m_Index + 1);
  }
}

void BD2Plus_SpriteAnimation::goTo(int32_t index) {
  m_Index = index;
  if (m_Index >= frameCount()) {
    m_Index = 0;
    m_Active = m_Loop;
    if (!m_Loop && m_HideWhenEnd) {
      object().setActive(false);
      // Made ready while hidden, so that it shows its first frame when it is switched on again.
      ResetToBeginning();
    }
    // Called after the state is settled, as it may start another clip; the line below therefore
    // reads the index and the frames anew.
    if (onFinished) onFinished();
  }
  // A clip that has ended without looping is skipped here and keeps its last picture. Inverse,
  // index 0 of 10 shows frame 9.
  if (m_Active && m_Index < frameCount()) setSprite(m_Inverse ? frameCount() - 1 - m_Index : m_Index);
}

void BD2Plus_SpriteAnimation::ResetAlpha(float alpha) {
  // A running fade would overwrite the alpha set here.
  m_fade.kill();
  image().color.a = alpha;
}

void BD2Plus_SpriteAnimation::FadeIn(float duration, Callback<void()> finishedCallback, float endValue) {
  m_fade.kill();
  m_fade = tween::fade(image(), endValue, duration).onDone(std::move(finishedCallback));
}

}  // namespace fish
