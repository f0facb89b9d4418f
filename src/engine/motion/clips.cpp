/*
 * Plays a controller's states as clips on one object, with the newest at the end of m_playing and
 * those it replaces fading out below. stepClips steps the enabled players; step() moves each clip
 * on through advance(), drops what has faded, and at a clip's end starts the next in the queue
 * before it reports the end. Tracks and events may call back into the player or destroy it, so
 * begin(), stop() and onDisable() raise m_changes when they alter what plays, and advance()
 * compares it after such calls.
 */
#include "engine/motion/clips.h"

#include <algorithm>
#include <cmath>

#include "engine/core/registry.h"
#include "engine/motion/mover.h"
#include "engine/motion/stepped.h"

namespace eng {

struct Clips::Playing {
  State* state;
  const Controller::Content::State* content;  // none: a stand-in
  float fade = 0, age = 0;
  bool fresh = true;
  std::shared_ptr<std::vector<Mover>> movers{};  // shared with a step, which what it moves may end

  // Rises from 0 to 1 over the fade: with a fade of 0.08 and an age of 0.04 it is 0.5. Without a
  // fade it is 1 at once.
  float weight() const { return age < fade ? age / fade : 1; }
};

static constexpr float kClipSlack = 0.0001f;  // seconds: whole frames end where they should

static Stepped<Clips>& clipPlayers() {
  static Stepped<Clips> list;
  return list;
}
void stepClips(float dt) {
  clipPlayers().each("clips", [dt](Clips& c) { c.step(dt); });
}

Clips::Clips() = default;
Clips::~Clips() = default;

void Clips::onEnable() {
  if (atOnce && !playing() && (count() > 0 || !clip.empty())) play();
  clipPlayers().add(*this);
}
// If only the component is disabled, its clips stay and go on from there once it is enabled again.
// They stop when the object itself is not active.
void Clips::onDisable() {
  ++m_changes;
  clipPlayers().remove(*this);
  if (!object().active()) stop();
}

// Copies the states again when the controller has changed. Content numbers start at 1, so 0 can
// stand for no controller. stop() must come before clear(), because drop() writes to the states
// through the pointers in m_playing.
void Clips::take() {
  const uint64_t now = controller ? controller->content().number : 0;
  if (std::exchange(m_taken, now) == now) return;
  stop();
  m_states.clear();
  if (controller)
    for (const auto& s : controller->content().states) m_states.push_back({s.name, 0, s.length, s.speed, s.loops});
}

int Clips::count() const { return controller ? int(controller->content().states.size()) : 0; }

Clips::State& Clips::at(int index) {
  take();
  if (index < 0 || index >= count()) throwRange("there is no such clip");
  return *std::next(m_states.begin(), index);
}

Clips::State& Clips::state(std::string_view name) {
  take();
  if (name.empty()) name = clip;
  if (name.empty() && count() > 0) return m_states.front();
  const auto found = std::ranges::find(m_states, name, &State::name);
  // m_states is a list, so adding a state here leaves the pointers in m_playing good.
  return found != m_states.end() ? *found : m_states.emplace_back(State{std::string(name)});
}

bool Clips::playing() const { return !m_playing.empty(); }
bool Clips::playing(std::string_view name) const {
  return std::ranges::any_of(m_playing, [&](const Playing& p) { return p.state->name == name; });
}

void Clips::drop(size_t count) {  // the oldest
  for (size_t i = 0; i < count; ++i) m_playing[i].state->time = 0;
  m_playing.erase(m_playing.begin(), m_playing.begin() + long(count));
}

// If the clip is the newest already, it just goes on. One that still fades out below is taken off
// and put on top, at the time it had reached. With no fade the others are dropped, and a fade
// under way above them is cut short.
void Clips::begin(std::string_view name, float fade) {
  State& s = state(name);
  if (m_playing.empty() || m_playing.back().state != &s) {
    ++m_changes;
    std::erase_if(m_playing, [&](const Playing& p) { return p.state == &s; });
    Playing made{&s, nullptr, fade};
    if (controller)
      for (const auto& content : controller->content().states)
        if (content.name == s.name) made.content = &content;
    m_playing.push_back(std::move(made));
  }
  if (fade > 0 || m_playing.size() == 1) return;
  ++m_changes;
  drop(m_playing.size() - 1);
  m_playing.back().fade = 0;
}

void Clips::play(std::string_view name) { crossFade(name, 0); }

void Clips::crossFade(std::string_view name, float secs) {
  begin(name, secs);
  m_queue.clear();
}

void Clips::queue(std::string_view name) {
  // Comes first, or playing() could still speak of a replaced controller's clips.
  take();
  if (playing())
    m_queue.emplace_back(name);
  else
    begin(name, 0);
}

void Clips::stop() {
  ++m_changes;
  drop(m_playing.size());
  m_queue.clear();
}

void Clips::rewind() {
  for (Playing& p : m_playing) {
    p.state->time = 0;
    p.fresh = true;
  }
}

void Clips::step(float dt) {
  take();
  for (size_t i = 0; i < m_playing.size(); ++i)
    if (!advance(i, dt)) return;
  if (m_playing.empty()) return;
  if (m_playing.back().weight() >= 1) drop(m_playing.size() - 1);

  const State& s = *m_playing.back().state;
  if (s.loops || (s.speed < 0 ? s.time > kClipSlack : s.time < s.length - kClipSlack)) return;
  const std::string name = s.name;
  drop(m_playing.size());
  if (!m_queue.empty()) {
    begin(m_queue.front(), 0);
    m_queue.pop_front();
  }
  // Comes last, as a listener may destroy the player or play something else. The next clip has
  // begun by then, but is first moved by the next step.
  finished(name);
}

// Moves one clip on, shows its pose and makes its calls. False: those changed what plays, so the step is over.
bool Clips::advance(size_t i, float dt) {
  Playing& p = m_playing[i];
  State& s = *p.state;
  const float from = s.time, length = std::max(s.length, 0.01f), to = s.time += dt * s.speed;
  const bool fresh = std::exchange(p.fresh, false);
  p.age += dt;
  if (!p.content) return true;
  const Controller::Content::State& content = *p.content;
  if (!p.movers) {
    p.movers = std::make_shared<std::vector<Mover>>();
    for (const auto& track : content.tracks) attempt(this, "track", [&] { p.movers->emplace_back(track, object()); });
  }

  const Ref<Clips> self = this;
  const int64_t before = m_changes;
  const auto goesOn = [&] { return self && m_changes == before; };
  // The time grows on through the loops: with a length of 0.1 and a time of 0.25, run is 2 and the
  // second shown is 0.05. A clip that does not loop stays in run 0 and is held at its ends.
  const float run = s.loops ? std::floor((to + kClipSlack) / length) : 0, weight = p.weight();
  const float second = std::clamp(to - run * length, 0.f, length);
  const std::string folder = controller->content().folder;
  const auto movers = p.movers;
  for (Mover& m : *movers) attempt(this, "track", [&] { m.move(second, folder, weight); });
  if (!goesOn()) return false;

  if (i + 1 < m_playing.size() || to < from) return true;
  // Events are due after `from` and up to `to`, both moved by the slack, so neighbouring steps
  // neither skip nor repeat one. A fresh clip looks a little back instead, to catch an event right
  // where it begins.
  const float told = from + (fresh ? -kClipSlack : kClipSlack);
  // The run before counts too. In a step from 0.08 to 0.1 with a length of 0.1, run is already 1,
  // and an event at 0.1 is found only from the start at 0.
  for (const float start : {(run - 1) * length, run * length})
    for (const Controller::Content::Event& event : content.events) {
      if (start < 0 || start + event.at <= told || start + event.at > to + kClipSlack) continue;
      attempt(this, "animation event", [&] { scene::run(event.call, object()); });
      if (!goesOn()) return false;
    }
  return true;
}

}  // namespace eng

REGISTER_COMPONENT(eng::Clips)
