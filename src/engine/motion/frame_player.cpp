/*
 * Turns time into picture numbers for an Image on the same object. Enabled players sit in one
 * shared list, which stepFramePlayers walks once with the frame's time; step() then moves `frame`
 * on, show() puts the picture up, and the end of a clip that does not loop is told through
 * `finished`. Disabling takes a player off the list but keeps its place.
 */
#include <algorithm>

#include "engine/assets/loader.h"
#include "engine/core/registry.h"
#include "engine/motion/players.h"
#include "engine/motion/stepped.h"

namespace eng {

static Stepped<FramePlayer>& framePlayers() {
  static Stepped<FramePlayer> list;
  return list;
}
void stepFramePlayers(float dt) {
  framePlayers().each("frames", [dt](FramePlayer& p) { p.step(dt); });
}

void FramePlayer::onEnable() {
  // A player that was stopped halfway goes on from its frame; one that has finished starts over.
  if (!m_playing) play();
  framePlayers().add(*this);
}
void FramePlayer::onDisable() { framePlayers().remove(*this); }

void FramePlayer::play() {
  frame = 0;
  m_time = 0;
  m_playing = true;
  show();
}

bool FramePlayer::playing() const { return m_playing; }

void FramePlayer::show() {
  const Ref<Image> image = object().first<Image>();
  if (image && clip && !clip->pictures.empty())
    image->picture = clip->pictures[size_t(std::clamp(frame, 0, int(clip->pictures.size()) - 1))];
}

void FramePlayer::step(float dt) {
  if (!m_playing) return;
  const int count = clip ? std::max(int(clip->pictures.size()), 1) : 1;
  // m_time counts pictures, not seconds: 0.02 s at a rate of 25 adds 0.5.
  m_time += dt * speed * (clip && !clip->pictures.empty() ? clip->rate : 2);  // nothing to show lasts half a second
  // The 0.001 lets a sum such as 0.9999 count as a whole picture, so rounding does not delay it by
  // a frame.
  const int steps = int(m_time + 0.001f);
  if (steps < 1) return;
  m_time -= float(steps);
  frame += steps;
  if (clip && clip->loop) {
    frame %= count;
  } else if (frame >= count) {
    frame = count - 1;
    m_playing = false;
  }
  show();
  // Comes last, so that a listener may call play() without its new start being overwritten here.
  if (!m_playing) finished();
}

[[maybe_unused]] static const int kFrameClipsLoad = AssetLoader::add({.type = &typeid(FrameClip),
                                                                      .endings = {".xml"},
                                                                      .load = &assets::fromFields,
                                                                      .standIn = [](std::string_view name) -> Thing* {
  auto* clip = new FrameClip;
  for (const Ref<Thing>& p : assets::matching("common", std::string(name) + "_*", typeid(Picture)))
    clip->pictures.emplace_back(dynamic_cast<Picture*>(p.get()));
  return clip;
},
                                                                      .element = "FrameClip"});

}  // namespace eng

REGISTER_COMPONENT(eng::FrameClip)
REGISTER_COMPONENT(eng::FramePlayer)
