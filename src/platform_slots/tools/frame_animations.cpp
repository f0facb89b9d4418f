/*
 * Steps through pictures, or the tiles of one picture, on an Image. Two players gather fixed time
 * through isFrameDue, SS_SpriteAnimationCom compares the clock with a due time, and
 * AnimInMaterial_v3 counts calls of onFixed. At the end of a round each decides whether to wrap,
 * wait or stop, and the first three also tell their listeners. CVUI_ImageAnimation only fits size
 * and pivot to the current picture.
 */
#include "platform_slots/tools/frame_animations.h"

#include <algorithm>

REGISTER_COMPONENT(QEB_GAME_EX::CVUI_ImageAnimCtrl)
REGISTER_COMPONENT(QEB_GAME_EX::CVUI_Sprite_Animation)
REGISTER_COMPONENT(QEB_GAME_EX::SS_SpriteAnimationCom)
REGISTER_COMPONENT(QEB_GAME_EX::AnimInMaterial_v3)
REGISTER_COMPONENT(QEB_GAME_EX::CVUI_ImageAnimation)

namespace QEB_GAME_EX {
namespace {

// Due at most once a call, with the rest carried over. At 10 frames a second and steps of 0.04 the
// third call is due with 0.12 gathered and keeps 0.02.
bool isFrameDue(float& gathered, int32_t framesASecond) {
  const float period = 1 / float(framesASecond);
  if ((gathered += Clock::fixedDt) <= period) return false;
  gathered -= period;
  return true;
}

}  // namespace

void CVUI_ImageAnimCtrl::onStart() {
  if (m_IsPlayOnEnabled) Play();
}

void CVUI_ImageAnimCtrl::Play(int startIndex) {
  // A negative startIndex goes on from the current frame; an index outside the list becomes 0.
  if (startIndex >= 0) m_FrameIndex = startIndex;
  if (size_t(m_FrameIndex) >= m_FrameSpriteAry.size()) m_FrameIndex = 0;
  m_PlayDeltaTime = 0;
  m_Playing = !m_FrameSpriteAry.empty();
  onFixed();
}

void CVUI_ImageAnimCtrl::show() {
  Image& image = *object().get<Image>();
  image.picture = m_FrameSpriteAry[size_t(m_FrameIndex)];
  if (m_IsSetNativeSize) image.nativeSize();
}

void CVUI_ImageAnimCtrl::StopAndSetSpriteIndex(int index) {
  if (size_t(index) >= m_FrameSpriteAry.size()) return;
  Stop();
  m_FrameIndex = index;
  show();
}

void CVUI_ImageAnimCtrl::onFixed() {
  if (!m_Playing || !isFrameDue(m_PlayDeltaTime, m_FPS)) return;
  show();
  // m_FrameIndex already names the next picture here. A looping run wraps without firing the
  // complete events.
  if (size_t(++m_FrameIndex) < m_FrameSpriteAry.size()) return;
  if (m_IsLoop) return void(m_FrameIndex = 0);
  Stop();
  m_CompleteEvent();
  if (Event_CompleteCallback) Event_CompleteCallback(*this);
}

void CVUI_Sprite_Animation::onEnable() {
  mDelta = 0;
  if (m_isReplayOnEnable) Play();
}

void CVUI_Sprite_Animation::Play() {
  mActive = true;
  mDelta = 0;
  show(mIndex = m_isReplayByStartIndex ? m_iStartIndex : 0);
}

void CVUI_Sprite_Animation::onFixed() {
  const int count = int(mSpriteNames.size());
  if (!mActive || count < 2 || mFPS <= 0 || !isFrameDue(mDelta, mFPS)) return;
  if (++mIndex < count) return show(mIndex);
  mIndex = 0;
  m_OnFinish();
  if (!mLoop) mActive = false;
  if (!mLoop && m_isDisableOnEnd) return object().setActive(false);
  if (m_fReplayDelayTime > 0) {
    // The last picture stays during the delay. onEnable then clears mDelta and, with
    // m_isReplayOnEnable, plays again even if mLoop is off.
    setEnabled(false);
    invoke({this, [this] { setEnabled(true); }}, m_fReplayDelayTime);
  } else if (mActive) {
    show(0);
  }
}

void SS_SpriteAnimationCom::RebuildSpriteList() {
  const auto fits = [this](const Ref<Picture>& picture) { return picture->name.starts_with(m_Prefix); };
  m_frames.clear();
  std::ranges::copy_if(PreOnceFrames, std::back_inserter(m_frames), fits);
  // Also the index of the first loop frame: three frames played once take 0 to 2, so a loop goes
  // back to 3.
  m_onceFrames = int(m_frames.size());
  std::ranges::copy_if(LoopFrames, std::back_inserter(m_frames), fits);
  mIndex = m_iStartIndex;
}

void SS_SpriteAnimationCom::setNamePrefix(std::string prefix) {
  if (std::exchange(m_Prefix, prefix) == prefix) return;
  m_iStartIndex = m_iEndIndex = 0;
  RebuildSpriteList();
}

void SS_SpriteAnimationCom::ResetToBeginning() {
  mIndex = m_iStartIndex;
  mUpdate = 0;
  if (size_t(mIndex) < m_frames.size()) object().get<Image>()->picture = m_frames[size_t(mIndex)];
}

void SS_SpriteAnimationCom::onUpdate() {
  if (m_frames.empty()) return Pause();
  if (framerate < 1 || m_frames.size() < 2 || now() <= mUpdate) return;
  // Start and end both 0 mean the whole list; 5 and 2 play backwards from 5 to 2.
  const int first = std::max(m_iStartIndex, 0),
            last = first || m_iEndIndex > 0 ? std::max(m_iEndIndex, 0) : int(m_frames.size()) - 1;
  // Set before whenPlayEnd, which may push it further back for the loop delay.
  mUpdate = now() + 1.0 / framerate;
  if (first <= last ? ++mIndex > last : --mIndex < last) whenPlayEnd();
  if (!enabled()) return;
  if (const auto thing = DoThingAtIndex.find(mIndex); thing != DoThingAtIndex.end()) thing->second();
  object().get<Image>()->picture = m_frames.at(size_t(mIndex));
}

void SS_SpriteAnimationCom::whenPlayEnd() {
  const bool runsBackwards = m_iStartIndex > std::max(m_iEndIndex, 0);
  // Without loop frames m_onceFrames equals the size, and the remainder turns it into 0.
  mIndex = loop && !runsBackwards ? m_onceFrames % int(m_frames.size()) : m_iStartIndex;
  mUpdate = std::max(mUpdate, now() + m_fLoopDelayTime);
  if (!loop) Pause();
  if (!loop && m_bHideWhenEnd) object().setActive(false);
  callWhenFinished();
}

void AnimInMaterial_v3::Init() {
  frameCnt = 0;
  m_delayLeft = int(FirstDelay * float(FrameSet));
  showTile();
}

void AnimInMaterial_v3::showTile() {
  const int tiles = uvAnimationTileX * uvAnimationTileY;
  // With 4 by 2 tiles, a DuringTime of 1 and a FrameSet of 50, frameCnt 25 gives 200 / 50 = 4, the
  // first tile of the lower row. frameCnt gets as far as 50, which would be tile 8, so the
  // remainder is needed.
  const int index = int(float(frameCnt * tiles) / (DuringTime * float(FrameSet))) % tiles;
  const float w = 1 / float(uvAnimationTileX), h = 1 / float(uvAnimationTileY);
  Image& image = *object().get<Image>();
  image.setEnabled(true);
  image.window = {float(index % uvAnimationTileX) * w, 1 - h * float(1 + index / uvAnimationTileX), w, h};
}

void AnimInMaterial_v3::onFixed() {
  if (times != 0 && m_delayLeft > 0) {
    --m_delayLeft;
    return object().get<Image>()->setEnabled(false);
  }
  showTile();
  // times 0 keeps showing the first tile, below 0 repeats without end, and above 0 counts the
  // rounds down.
  if (times == 0 || float(++frameCnt) <= DuringTime * float(FrameSet)) return;
  if (times > 0) --times;
  frameCnt = 0;
  m_delayLeft = int(LoopDelay * float(FrameSet));
}

void CVUI_ImageAnimation::onLate() {
  if (!picture) return;
  // Done in each late update, since the picture may have changed after the last one.
  nativeSize();
  object().setPivot(picture->pivot);
}

}  // namespace QEB_GAME_EX
