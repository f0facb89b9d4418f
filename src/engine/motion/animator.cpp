#include "engine/motion/animator.h"

#include <algorithm>
#include <cmath>

#include "engine/assets/value.h"
#include "engine/core/clock.h"
#include "engine/core/world.h"
#include "engine/motion/mover.h"
#include "engine/motion/stepped.h"

namespace eng {
namespace {

using Content = Controller::Content;
constexpr float kStandInLength = 0.5f;
constexpr float kAlmost = 0.0001f;  // seconds: whole frames end where they should

Stepped<Animator>& animators() {
  static Stepped<Animator> list;
  return list;
}

}  // namespace

struct Animator::Layer {
  int number = 0;
  const Content::State* state = nullptr;  // none: it is not there, and a stand-in plays
  std::string name;
  double secs = 0;
  int64_t run = 0;  // of a looping state
  size_t next = 0;  // its next event
  bool fresh = true, still = false, seenEnded = false;
  Motion told;  // the state whose beginning was told last
  const Content::State* toldState = nullptr;
  std::vector<Mover> movers;
  std::map<const Content::State*, std::vector<std::unique_ptr<Thing>>> scripts;

  float length() const { return state ? state->length : kStandInLength; }
  Motion motion() const { return {name, float(secs / length()), length(), state && state->loops}; }
  std::vector<Ref<StateScript>> scriptsOf(const Content::State* s) {
    std::vector<Ref<StateScript>> all;
    if (const auto found = scripts.find(s); found != scripts.end())
      for (const auto& script : found->second) all.push_back(dynamic_cast<StateScript*>(script.get()));
    return all;
  }
  void makeScripts() {
    if (!state || state->scripts.empty() || scripts.contains(state)) return;
    auto& all = scripts[state];
    for (const Content::Script& s : state->scripts) {
      std::unique_ptr<Thing> made(ClassEntry::find(s.type)->make());
      if (!dynamic_cast<StateScript*>(made.get())) throw Error(s.type + " is no state script");
      const Fields fields = fieldsOf(*made);
      for (const auto& [name, value] : s.fields) {
        const Field* f = fields.find(name);
        if (!f) throw Error(s.type + " has no field " + name);
        readValue(*f, value);
      }
      all.push_back(std::move(made));
    }
  }
};

void stepAnimators(float dt) {
  animators().each("animator", [dt](Animator& a) { a.step(dt); });
}

Animator::Animator() = default;
Animator::~Animator() = default;

void Animator::onEnable() { animators().add(*this); }
void Animator::onDisable() {
  ++m_changes;
  animators().remove(*this);
}

const Content* Animator::content() const { return controller ? &controller->content() : nullptr; }

template <class F>
bool Animator::tell(std::string_view what, F call) {
  const Ref<Animator> self = this;
  const int64_t before = m_changes;
  attempt(this, what, call);
  return self && m_changes == before && m_taken == (content() ? content()->number : 0);
}

void Animator::take() {
  const Content* now = content();
  if (const uint64_t number = now ? now->number : 0; m_layers.empty() || m_taken != number)
    m_taken = number;
  else
    return;
  ++m_changes;
  m_layers.clear();
  m_layers.emplace_back();
  if (now)
    for (const Content::State& s : now->states)
      if (!layer(s.layer)) m_layers.emplace_back().number = s.layer;
  for (Layer& l : m_layers) enter(l, "", 0);
}

const Animator::Layer* Animator::layer(int number) const {
  for (const Layer& l : m_layers)
    if (l.number == number) return &l;
  return nullptr;
}

void Animator::enter(Layer& l, std::string_view state, float time) {
  l.state = content() ? content()->find(state, l.number) : nullptr;
  l.name = l.state ? l.state->name : std::string(state);
  if (!l.state && !state.empty())
    log::write(log::Warning, object().path() + ": there is no state " + l.name + ", a stand-in takes its place");
  l.secs = time * l.length();
  l.run = l.state && l.state->loops ? int64_t(time) : 0;
  l.next = 0;
  if (l.state)
    while (l.next < l.state->events.size() && time > 0 && (time >= 1 || l.state->events[l.next].at < l.secs - kAlmost))
      ++l.next;
  l.fresh = true;
  l.still = l.seenEnded = false;
  l.movers.clear();
}

void Animator::play(std::string_view state, float time, int number) {
  take();
  if (!layer(number)) m_layers.emplace_back().number = number;
  Layer& l = const_cast<Layer&>(*layer(number));
  enter(l, state.empty() ? std::string(l.name) : std::string(state), time);
  ++m_changes;
}

void Animator::step(float dt) {
  take();
  const Ref<Animator> self = this;
  for (size_t i = 0; self && i < m_layers.size(); ++i) stepLayer(i, dt);
}

// Tells that the last state was left and this one entered. False: that changed something, so the step is over.
bool Animator::announce(size_t i) {
  Layer* l = &m_layers[i];
  if (!l->fresh) return true;
  l->fresh = false;
  const Motion old = std::exchange(l->told, l->motion());
  const auto leaving = l->scriptsOf(std::exchange(l->toldState, l->state));
  const std::string name = l->name;
  if (!tell("a state's script", [&] { l->makeScripts(); })) return false;
  const auto entering = l->scriptsOf(l->state);
  for (const Ref<StateScript>& s : leaving)
    if (!tell("onExit", [&] { s->onExit(*this, old); })) return false;
  if (!old.name.empty() && !tell("left", [&] { left(old.name); })) return false;
  for (const Ref<StateScript>& s : entering)
    if (!tell("onEnter", [&] { s->onEnter(*this, m_layers[i].told); })) return false;
  return name.empty() || tell("entered", [&] { entered(name); });
}

void Animator::pose(size_t i) {
  Layer& l = m_layers[i];
  if (!l.state || l.still) return;
  const Content::State& s = *l.state;
  if (l.movers.empty())
    for (const Content::Track& t : s.tracks) attempt(this, "track", [&] { l.movers.emplace_back(t, object()); });
  const bool ended = !s.loops && l.secs >= s.length - kAlmost;
  const float at = ended ? s.length : float(std::max(l.secs - double(l.run) * s.length, 0.0));
  l.still = ended;                                  // what it moved is free for others
  std::vector<Mover> movers = std::move(l.movers);  // hiding an object may start other states here
  const std::string folder = content()->folder;
  if (tell("track", [&] {
    for (Mover& m : movers) attempt(this, "track", [&] { m.move(at, folder); });
  }))
    m_layers[i].movers = std::move(movers);
}

void Animator::stepLayer(size_t i, float dt) {
  if (!announce(i)) return;
  Layer& l = m_layers[i];
  const Content::State* s = l.state;
  float by = dt * speed;
  if (s) {
    by *= s->speed;
    if (const auto p = m_parameters.find(s->speedBy); p != m_parameters.end()) by *= p->second;
  }
  l.secs = std::max(l.secs + by, 0.0);

  std::vector<const Content::Event*> due;
  if (by < 0) {
    l.still = false;
    if (s && s->loops) l.run = int64_t(l.secs / s->length);
  } else if (s && s->loops) {
    l.run = std::max(l.run, int64_t(l.secs / s->length) - 1);  // after a long pause only the last run's
  }
  while (s && by >= 0) {
    const double from = double(l.run) * s->length;
    while (l.next < s->events.size() && from + s->events[l.next].at <= l.secs + kAlmost)
      due.push_back(&s->events[l.next++]);
    if (!s->loops || l.secs + kAlmost < from + s->length) break;
    ++l.run;
    l.next = 0;
  }
  const int64_t before = m_changes;
  const Ref<Animator> self = this;
  pose(i);
  if (!self || m_changes != before) return;
  for (const Ref<StateScript>& script : m_layers[i].scriptsOf(s))
    if (!tell("onStep", [&] { script->onStep(*this, m_layers[i].motion()); })) return;
  for (const Content::Event* event : due)
    if (!tell("animation event", [&] { scene::run(event->call, object()); })) return;
  if (go(m_layers[i]) && announce(i)) pose(i);
}

// Takes the first transition that can be taken.
bool Animator::go(Layer& l) {
  if (!l.state) {  // a stand-in: its end shows for a frame, then it is left
    if (l.name.empty() || l.secs < kStandInLength - kAlmost) return false;
    if (!std::exchange(l.seenEnded, true)) return false;
    const double secs = l.secs;
    enter(l, "", 0);
    if (!l.state) l.secs = secs;  // nothing to go back to: who waits for its end still sees it
    return true;
  }
  const float share = float(l.secs / l.state->length);
  const auto holds = [&](const Content::Condition& c) {
    const float v = get(c.parameter);
    return c.is == ">="   ? v >= c.value
           : c.is == "<=" ? v <= c.value
           : c.is == ">"  ? v > c.value
           : c.is == "<"  ? v < c.value
           : c.is == "==" ? v == c.value
                          : v != c.value;
  };
  const Content& all = *content();
  for (const auto* list : {&l.state->goes, &all.always})
    for (const Content::Go& g : *list) {
      const Content::State& to = all.states[g.to];
      if (to.layer != l.number || (list == &all.always && &to == l.state)) continue;
      if (share + kAlmost < g.at || !std::all_of(g.when.begin(), g.when.end(), holds)) continue;
      for (const Content::Condition& c : g.when)
        if (m_triggers.erase(c.parameter)) m_parameters[c.parameter] = 0;
      enter(l, to.name, 0);
      return true;
    }
  return false;
}

Motion Animator::state(int number) const {
  const Content* now = content();
  if (m_taken == (now ? now->number : 0))
    if (const Layer* l = layer(number)) return l->motion();
  const Content::State* s = now ? now->find("", number) : nullptr;
  return s ? Motion{s->name, 0, s->length, s->loops} : Motion{};
}

float Animator::lengthOf(std::string_view state) const {
  if (const Content* now = content())
    for (const Content::State& s : now->states)
      if (s.name == state) return s.length;
  return kStandInLength;
}
float Animator::lengthOf(int state) const {
  const Content* now = content();
  return now && size_t(state) < now->states.size() ? now->states[size_t(state)].length : kStandInLength;
}

void Animator::set(std::string_view parameter, float value) { m_parameters[std::string(parameter)] = value; }
float Animator::get(std::string_view parameter) const {
  const auto at = m_parameters.find(parameter);
  return at == m_parameters.end() ? 0 : at->second;
}
void Animator::trigger(std::string_view parameter) {
  set(parameter, 1);
  m_triggers.emplace(parameter);
}

}  // namespace eng

REGISTER_COMPONENT(eng::Animator)
