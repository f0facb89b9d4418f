/*
 * Counts through a list of pictures with the time that the scheduler passes to step. Play and
 * Resume register step and Pause removes it, so nothing moves between them. The list is gathered
 * from the atlas when it is first needed, or handed over by ResetAnimationFrames.
 */
#include "framework/kit/anim/rate_animation.h"

REGISTER_COMPONENT(kit::MGSpriteAnimationEx)

namespace kit {

MGSpriteAnimationEx& MGSpriteAnimationEx::on(Ref<Object> object, int32_t fps, std::string prefix) {
  auto& animation = object->add<MGSpriteAnimationEx>();
  animation.m_fps = fps;
  animation.m_prefix = std::move(prefix);
  return animation;
}

const Frames& MGSpriteAnimationEx::pictures() {
  // Gathering waits for the first use because `on` sets the prefix after adding the component. An
  // empty result is kept too, until the prefix changes or frames are handed over.
  if (const auto image = object().get<Image>(); !std::exchange(m_gathered, true))
    m_frames = image && image->atlas ? GetFramesByPreFix({image->atlas}, m_prefix, true) : Frames();
  return m_frames;
}

void MGSpriteAnimationEx::namePrefix(std::string_view prefix) {
  if (prefix == m_prefix) return;
  m_prefix = prefix;
  m_gathered = false;
}

void MGSpriteAnimationEx::ResetAnimationFrames(const std::vector<std::string>& names) {
  Frames frames;
  for (const std::string& name : names) frames.push_back(object().get<Image>()->atlas->find(name));
  ResetAnimationFrames(std::move(frames));
}

void MGSpriteAnimationEx::ResetAnimationFrames(Frames frames) {
  m_frames = std::move(frames);
  // Keeps pictures() from replacing these with the ones of the prefix.
  m_gathered = true;
  m_index = 0;
}

void MGSpriteAnimationEx::Play(int32_t counts, Callback<void()> finishCb, Callback<void()> frameChangeCb) {
  m_playCounts = counts;
  m_finishCb = std::move(finishCb);
  m_frameChangeCb = std::move(frameChangeCb);
  Resume();
}

void MGSpriteAnimationEx::Resume() {
  // Removes an earlier registration, so that playing twice does not step twice in a frame.
  Pause();
  m_active = true;
  Call::instance().AddUpdate({this, &MGSpriteAnimationEx::step});
}

void MGSpriteAnimationEx::Pause() {
  m_active = false;
  Call::instance().Remove({this, &MGSpriteAnimationEx::step});
}

void MGSpriteAnimationEx::SetBeginIndex(int32_t index) {
  // With 5 frames 7 becomes 2, and a negative index becomes 0.
  m_index = frames() ? std::max(index, 0) % frames() : 0;
  showFrame();
}

void MGSpriteAnimationEx::SetRandomBeginIndex() { SetBeginIndex(Random::global().range(0, frames() - 1)); }

std::string MGSpriteAnimationEx::curFrameName() { return m_index < frames() ? m_frames[size_t(m_index)]->name : ""; }

void MGSpriteAnimationEx::step(const ICallItem& item) {
  if (!m_active || !object().activeSelf()) return Pause();
  if (frames() < 2 || m_fps <= 0) return;
  const float period = 1 / float(m_fps);
  // Milliseconds become seconds here: 40 at a speedUP of 2 add 0.08. At 20 frames a second that is
  // one step, with 0.03 left over.
  m_delta += float(item.passTime) * speedUP / 1000;
  if (m_delta <= period) return;
  m_delta -= period;
  if (++m_index >= frames()) {
    // A count of 2 goes round once more after the first pass and stops after the second, with the
    // last picture still on show. Pausing comes before the callback, so a Play inside it holds.
    if (m_playCounts > 0 && --m_playCounts == 0) {
      Pause();
      return m_finishCb ? m_finishCb() : void();
    }
    m_index = 0;
  }
  showFrame();
  if (m_frameChangeCb) m_frameChangeCb();
}

void MGSpriteAnimationEx::showFrame() {
  const auto image = object().get<Image>();
  if (!image || m_index >= frames()) return;
  image->picture = m_frames[size_t(m_index)];
  if (m_snap) image->nativeSize();
}

}  // namespace kit
