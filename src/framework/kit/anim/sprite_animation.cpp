/*
 * Turns a row of the animation sheet, or a ready list of pictures, into an image that changes with
 * the clock. Play by id collects the row's frames and hands them to Play by frames, which resets
 * the counters and shows the first picture. From then on Update runs a countdown, nextFrame moves
 * the index and decides whether a pass or the whole play is over, and show puts the picture on the
 * image. The two components choose image and atlases and leave the rest to the SpriteAnimation
 * they hold.
 */
#include "framework/kit/anim/sprite_animation.h"

#include <algorithm>

#include "framework/kit/runtime/game.h"

REGISTER_COMPONENT(kit::SpriteAnimationSetting)
REGISTER_COMPONENT(kit::MonoSpriteAnimation)
REGISTER_COMPONENT(kit::MonoMultiSheetSpriteAnimation)

namespace kit {
namespace {

void sortByName(Frames& frames) {
  std::ranges::stable_sort(frames, [](const auto& a, const auto& b) { return a->name < b->name; });
}

// A prefix wins over the list of names. For a listed name the first atlas that has it supplies the
// picture, and a name that none has is left out.
Frames framesOf(const SpriteAnimationData& row, const std::vector<Ref<Atlas>>& atlases) {
  if (!row.framePrefix.empty()) return GetFramesByPreFix(atlases, row.framePrefix, row.beSortFrames);
  if (row.customFrames.empty()) throw Error("the row names no frames");
  Frames frames;
  for (const std::string& name : row.customFrames)
    if (const auto holder = std::ranges::find_if(atlases, [&](auto& atlas) { return bool(atlas->find(name)); });
        holder != atlases.end())
      frames.push_back((*holder)->find(name));
  if (row.beSortFrames) sortByName(frames);
  return frames;
}

}  // namespace

Frames GetFramesByPreFix(const std::vector<Ref<Atlas>>& atlases, std::string_view prefix, bool beSort) {
  Frames frames;
  for (const auto& atlas : atlases)
    for (const auto& picture : atlas->pictures)
      if (picture->name.starts_with(prefix)) frames.push_back(picture);
  if (beSort) sortByName(frames);
  return frames;
}

void SpriteAnimation::Play(Ref<Image> s, std::string_view id, Callback<void()> finished) {
  try {
    const SpriteAnimationData& row = SpriteAnimationSetting::row(id);
    Frames frames = framesOf(row, atlases.empty() ? std::vector{s->atlas} : atlases);
    // Nothing is changed until the frames are found, so a row that throws leaves the current play
    // alone. The duration must be set before the next call, which loads the countdown from it.
    frameDuration = row.frameDuration;
    Play(s, std::move(frames), row.playCounts, std::move(finished), row.startIndex);
  } catch (const std::exception& e) {
    GameLog::Error(text::format("SpriteAnimation::Play error, animId({0}). err:{1}", {id, e.what()}));
  }
}

void SpriteAnimation::Play(Ref<Image> s, Frames frames, int32_t loopCounts, Callback<void()> finished,
                           int32_t startIndex) {
  m_sprite = s;
  m_frames = std::move(frames);
  m_targetPlayCounts = loopCounts;
  m_playCounts = 0;
  finishCb.set(std::move(finished));
  m_countDown = frameDuration;
  m_playing = true;
  SetFrameIndex(startIndex);
  // Taken from m_index, not from the argument, because SetFrameIndex has clamped and wrapped it:
  // with 5 frames a start of 7 becomes 2.
  m_playStartIndex = m_index;
}

void SpriteAnimation::SetFrameIndex(int32_t index) {
  m_index = m_frames.empty() ? 0 : std::max(index, 0) % totalFrames();
  show();
}

std::string SpriteAnimation::curFrameValue() const {
  return m_index < totalFrames() ? m_frames[size_t(m_index)]->name : "";
}

void SpriteAnimation::Update() {
  if (m_frames.empty() || !m_playing || Pause) return;
  m_countDown -= Clock::dt();
  if (m_countDown <= 0) nextFrame();
}

void SpriteAnimation::nextFrame() {
  // With a duration of 0.1 and a countdown of -0.25 this gives 3 steps, and the countdown goes on
  // from about 0.05, so the lateness is not lost.
  const int32_t steps = catchesUp && frameDuration > 0 ? int32_t(-m_countDown / frameDuration) + 1 : 1;
  m_countDown = catchesUp ? m_countDown + float(steps) * frameDuration : frameDuration;
  m_index += steps;
  const bool passIsOver = m_index >= totalFrames();
  if (passIsOver) {
    // The count is raised before it is compared, so a target of 0 or less is not met and the play
    // goes on.
    m_playing = ++m_playCounts != m_targetPlayCounts;
    if (!m_playing)
      m_index = totalFrames() - 1;
    else if (catchesUp && m_targetPlayCounts > 0)
      m_index %= totalFrames();
    else
      m_index = Game::currentOptions().passesBeginAtStartFrame ? m_playStartIndex : 0;
  }
  show();
  const bool ended = !m_playing;
  if (passIsOver) turnFinishCb();
  if (ended) finishCb();
  if (m_playing) frameUpdateCb();
}

void SpriteAnimation::show() {
  if (!m_sprite || m_frames.empty()) return;
  m_sprite->picture = m_frames[size_t(m_index)];
  if (bePixelPerfect) m_sprite->nativeSize();
}

Ref<Image> MonoSpriteAnimation::sprite() { return m_sprite ? m_sprite : m_sprite = object().get<Image>(); }

void MonoSpriteAnimation::Play(std::string_view animDataId, Callback<void()> cb) {
  setEnabled(true);
  m_anim.Play(sprite(), animDataId, std::move(cb));
}

void MonoMultiSheetSpriteAnimation::Play(std::string_view animDataId, Callback<void()> cb) {
  // Atlases and pace must be in place before the base class plays, since the row's frames are
  // looked up at once.
  m_anim.atlases = m_atlases;
  m_anim.catchesUp = true;
  m_anim.Pause = false;
  MonoSpriteAnimation::Play(animDataId, std::move(cb));
}

}  // namespace kit
