/*
 * Moves values over time, alone or as steps of a sequence. The functions of `tween` put a Running
 * into one table, and the handle given out holds its number, so calls through it after the end
 * change nothing. step() takes the tweens of one clock that stand alone through seek(), which
 * waits out the delay, begins, shows the moment and tells the callbacks. A sequence shows itself
 * by seeking its steps, which may be sequences too. Callbacks may end any tween, so `over` is
 * asked again after them, and entries are erased in step() alone.
 */
#include "engine/motion/tween.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <map>
#include <optional>

#include "engine/core/clock.h"
#include "engine/core/world.h"
#include "engine/scene/scene.h"

namespace eng {
namespace {

using Numbers = std::array<float, 4>;
constexpr double kSlack = 0.0001;  // seconds: five frames of 0.02 are 0.1, whatever single precision makes of them

// How one kind of value is read from its owner and written back.
struct Lens {
  // How many of the four numbers count; an axis beyond them is not singled out.
  int count;
  // Both casts trust the target to be of the lens's own type, which the typed parameters of the
  // functions in `tween` see to.
  Numbers (*read)(Thing&);
  void (*write)(Thing&, const Numbers&);
};

// The methods are template arguments, so the lambdas capture nothing and fit into plain function
// pointers.
template <Vec3 (Object::*get)() const, void (Object::*set)(Vec3)>
constexpr Lens kOfObject{3, [](Thing& t) -> Numbers {
  const Vec3 v = (static_cast<Object&>(t).*get)();
  return {v.x, v.y, v.z};
}, [](Thing& t, const Numbers& n) { (static_cast<Object&>(t).*set)({n[0], n[1], n[2]}); }};
constexpr Lens kAnchored{2, [](Thing& t) -> Numbers {
  const Vec2 v = static_cast<Object&>(t).anchored();
  return {v.x, v.y};
}, [](Thing& t, const Numbers& n) { static_cast<Object&>(t).setAnchored({n[0], n[1]}); }};
constexpr Lens kColor{4, [](Thing& t) -> Numbers {
  const Color& c = static_cast<Widget&>(t).color;
  return {c.r, c.g, c.b, c.a};
}, [](Thing& t, const Numbers& n) { static_cast<Widget&>(t).color = {n[0], n[1], n[2], n[3]}; }};
constexpr Lens kAlpha{1, [](Thing& t) -> Numbers { return {static_cast<Widget&>(t).color.a}; },
                      [](Thing& t, const Numbers& n) { static_cast<Widget&>(t).color.a = n[0]; }};
constexpr Lens kPanelAlpha{1, [](Thing& t) -> Numbers { return {static_cast<Panel&>(t).alpha}; },
                           [](Thing& t, const Numbers& n) { static_cast<Panel&>(t).alpha = n[0]; }};
constexpr Lens kFill{1, [](Thing& t) -> Numbers { return {static_cast<Image&>(t).fill}; },
                     [](Thing& t, const Numbers& n) { static_cast<Image&>(t).fill = n[0]; }};

// A smooth line through points, with a table of its length so that it is followed evenly.
class Line {
 public:
  // Needs at least one point. m_lengths[i] is the way covered after i short pieces and starts with
  // 0, so three points give 32 pieces and 33 entries.
  explicit Line(std::vector<Vec3> through) : m_points(std::move(through)) {
    Vec3 last = m_points.front();
    for (int i = 1; i <= pieces(); ++i) {
      const Vec3 next = along(float(i) / kSteps);
      m_lengths.push_back(m_lengths.back() + distance(last, next));
      last = next;
    }
  }
  Vec3 at(float share) const {
    if (share >= 1 || m_points.size() < 2) return m_points.back();
    // A share below 0, as some eases give, stays at the start.
    const float wanted = std::max(share, 0.f) * m_lengths.back();
    // Finds the first entry beyond the wanted way, so the one before it is not greater and the
    // division below never meets 0, even where points coincide. With entries 0, 2 and 6 a way of 3
    // lies a quarter into the second piece.
    const auto next = std::upper_bound(m_lengths.begin(), m_lengths.end(), wanted);
    if (next == m_lengths.end()) return m_points.back();
    const float from = *(next - 1), part = (wanted - from) / (*next - from);
    return along((float(next - m_lengths.begin() - 1) + part) / kSteps);
  }

 private:
  static constexpr int kSteps = 16;  // pieces between two points
  int pieces() const { return int(m_points.size() - 1) * kSteps; }
  Vec3 along(float t) const {  // the whole part of t counts the points
    // Held to the last section, so t at the very end gives u = 1 there and not a section that does
    // not exist.
    const int last = int(m_points.size()) - 1, i = std::min(int(t), last - 1);
    const Vec3 b = m_points[size_t(i)], c = m_points[size_t(i) + 1];
    // At the ends, where a neighbour is missing, the end point stands in for it.
    const Vec3 a = i > 0 ? m_points[size_t(i) - 1] : b, d = i + 2 <= last ? m_points[size_t(i) + 2] : c;
    const float u = t - float(i), u2 = u * u, u3 = u2 * u;
    const auto mix = [&](float p, float q, float r, float s) {
      // A Catmull-Rom curve: u = 0 gives q and u = 1 gives r, so the line goes through the points,
      // while p and s shape its direction there.
      return 0.5f * (2 * q + (r - p) * u + (2 * p - 5 * q + 4 * r - s) * u2 + (3 * q - p - 3 * r + s) * u3);
    };
    return {mix(a.x, b.x, c.x, d.x), mix(a.y, b.y, c.y, d.y), mix(a.z, b.z, c.z, d.z)};
  }
  std::vector<Vec3> m_points;
  std::vector<float> m_lengths{0};
};

struct Running {
  enum Kind : uint8_t { Straight, Jump, Punch, Along, Value, Pause, Steps } kind = Straight;
  uint64_t id = 0;
  Ref<Thing> target;
  bool bound = false;  // has a target, and goes with it
  const Lens* lens = nullptr;
  Numbers from{}, to{};
  float secs = 0, delay = 0, speed = 1, height = 0, elastic = 0;  // height: of jumps
  int loops = 1, swings = 1, axis = -1;                           // swings: of punches and jumps
  bool backAndForth = false, relative = false;
  By::Kind clock = By::Game;
  Ease::Kind ease = Ease::OutQuad;
  std::optional<Curve> curve;
  std::string name;
  std::vector<Vec3> points;
  std::optional<Line> line;
  Callback<void()> onStart, onUpdate, onDone;
  Callback<void(float)> write;

  int64_t made = 0;  // in this frame, in which it does not move yet
  double time = 0;   // its own, delay included
  // done: played to its end, which a step of a sequence may do again. over: finished for good, and
  // erased by the next step().
  bool begun = false, done = false, over = false, paused = false;
  uint64_t sequence = 0;  // whose step it is

  struct Step {
    // By number and not by pointer, as the tween may have been erased before its sequence.
    uint64_t tween;
    // In the sequence's time; the length has the step's delay, loops and speed worked in.
    double start, length;
  };
  std::vector<Step> steps;  // a sequence's, by their start
  // shown: where in its length a sequence has brought its steps, from which moveSteps() tells
  // forward from back.
  double length = 0, shown = 0, lastStart = 0;
  // Which of its runs a sequence is in, counted from 0.
  int64_t run = 0;
};

// All tweens by their number, which grows: so the oldest moves first, and new ones may join while others are stepped.
// Only step() removes them from here.
struct Tweens {
  std::map<uint64_t, Running> all;
  uint64_t last = 0;

  static Tweens& it() {
    static Tweens tweens;
    return tweens;
  }
  Running* find(uint64_t id) {
    const auto at = all.find(id);
    return at == all.end() || at->second.over ? nullptr : &at->second;
  }
  Running& make(Running::Kind kind, float secs) {
    // Numbers start at 1, so 0 can mean no tween and no sequence. The map keeps references to
    // other entries valid when one is added.
    Running& r = all[++last];
    r.kind = kind;
    r.id = last;
    r.secs = std::max(secs, 0.f);
    r.clock = tween::defaultClock;
    r.made = Clock::frame();
    return r;
  }

  // The one made last, so it has to be asked for right after make(), before anything else is made.
  Running& newest() { return all.rbegin()->second; }
  bool repeats(const Running& r) const { return r.loops < 0 || r.run + 1 < r.loops; }
  bool ended(const Running& r) const {  // a step that has played may do so again
    if (r.over || !r.done) return r.over;
    // Climbs through the sequences around it: as long as one of them has a run to come, the step
    // may play again.
    for (auto s = all.find(r.sequence); s != all.end(); s = all.find(s->second.sequence))
      if (repeats(s->second)) return false;
    return true;
  }
  template <class F>
  bool any(F fits) const {
    return std::any_of(all.begin(), all.end(), [&](const auto& r) { return !ended(r.second) && fits(r.second); });
  }
  template <class F>
  void endAll(F fits) {
    // Ending a sequence ends its steps as well. The second pass then finds sequences whose steps
    // were all taken away here.
    for (auto& [id, r] : all)
      if (!r.over && fits(r)) end(r);
    for (auto& [id, r] : all)  // sequences that have nothing else to move
      if (!r.over && lost(r)) end(r);
  }

  void step(By::Kind clock, float dt) {
    for (auto at = all.begin(); at != all.end();) {
      Running& r = at->second;
      // Steps of a sequence are left to it. Those made in this frame wait for the next, which also
      // holds for what callbacks add while this loop runs.
      if (!r.over && !r.sequence && r.clock == clock && dt > 0 && r.made < Clock::frame()) {
        if (lost(r))
          end(r);
        else if (!r.paused)
          seek(r, r.time + double(dt) * r.speed);
      }
      // The next one is looked up after the callbacks, and erasing from a map leaves other
      // iterators valid.
      at = r.over ? all.erase(at) : std::next(at);
    }
  }

  void end(Running& r) {
    r.over = true;
    for (const Running::Step& s : r.steps)
      if (Running* step = find(s.tween)) end(*step);
  }

  // Nothing is left to move: the target is gone, or all those that a sequence still has to move.
  bool lost(const Running& r) {
    bool gone = false, left = false;
    look(r, gone, left);
    // Steps without a target count for neither side, so a sequence made of mere pauses and calls
    // is not lost.
    return gone && !left;
  }
  void look(const Running& r, bool& gone, bool& left) {
    if (r.kind != Running::Steps) {
      if (r.bound) (r.over || !r.target ? gone : left) = true;
      return;
    }
    for (const Running::Step& s : r.steps) {
      const auto step = all.find(s.tween);
      if (step == all.end())
        gone = true;
      else if (repeats(r) || !step->second.done)
        look(step->second, gone, left);
    }
  }

  // In a tween's own time, which its speed does not change.
  static double once(const Running& r) { return r.kind == Running::Steps ? r.length : r.secs; }
  // The delay comes once, before the first run: a delay of 0.5 and three runs of 1 make 3.5. An
  // endless tween counts as one run.
  static double whole(const Running& r) { return r.delay + once(r) * std::max(r.loops, 1); }

  static void tell(Running& r, const Callback<void()>& what) {
    // Calls a copy, so the callback may replace itself through the handle while it runs.
    if (what) attempt(r.target.get(), "tween", [call = what] { call(); });
  }

  // Brings a tween to a moment of its own time. True: it has played to its end.
  bool seek(Running& r, double time) {
    if (r.bound && !r.target) {
      end(r);
      return true;
    }
    // Going back never counts as reaching the end, so onDone is not told on the way back.
    const bool back = time < r.time;
    r.time = time;
    if (!r.begun) {
      if (time + kSlack < r.delay) return false;
      // Stays true through later runs, so the starting value is read once, when the delay is over,
      // and onStart is told once.
      r.begun = true;
      begin(r);
      tell(r, r.onStart);
      if (r.over) return true;
    }
    const bool ended = show(r, std::max(time - r.delay, 0.0)) && !back;
    if (r.over) return true;
    tell(r, r.onUpdate);
    if (r.over || !ended) return r.over;
    r.done = true;
    // Ended before onDone is told, so the callback already finds it not running. A step of a
    // sequence stays, since it may be played again.
    if (!r.sequence) end(r);
    tell(r, r.onDone);
    return true;
  }

  static void begin(Running& r) {
    if (r.lens) {
      r.from = r.lens->read(*r.target);
      if (r.kind == Running::Punch)
        for (int i = 0; i < 4; ++i) r.to[size_t(i)] += r.from[size_t(i)];
    }
    if (r.relative)
      for (int i = 0; i < 4; ++i) r.to[size_t(i)] += r.from[size_t(i)];
    if (r.kind == Running::Along) {
      const Vec3 start{r.from[0], r.from[1], r.from[2]};
      if (r.relative)
        for (Vec3& p : r.points) p = p + start;
      // The path starts where the object is now; relative points were shifted by that place above.
      r.points.insert(r.points.begin(), start);
      r.line.emplace(std::move(r.points));
    }
  }

  bool show(Running& r, double time) {
    const double length = once(r);
    const bool ended = r.loops >= 0 && time + kSlack >= length * r.loops;
    // With a length of 1, time 2.4 is run 2 at part 0.4. The slack may count a run slightly too
    // early, which the clamp below turns into part 0. At the end the last run stays, at part 1.
    int64_t run = ended ? std::max(r.loops, 1) - 1 : length > 0 ? int64_t((time + kSlack) / length) : 0;
    float part = ended || length <= 0 ? 1 : std::clamp(float(time / length - double(run)), 0.f, 1.f);
    // Turned round before easing, so the way back retraces the way there. Two such runs end where
    // they began.
    if (r.backAndForth && run % 2) part = 1 - part;
    const float t = r.curve ? r.curve->at(part) : ease(r.ease, part);
    if (r.kind == Running::Steps)
      showSteps(r, run, t);
    else
      write(r, t);
    return ended;
  }

  static void write(Running& r, float t) {
    // At 1 the target is taken as it is, free of rounding.
    Numbers n = t == 1 ? r.to : r.from;
    if (t != 1)
      for (size_t i = 0; i < 4; ++i) n[i] += (r.to[i] - r.from[i]) * t;
    switch (r.kind) {
      case Running::Jump: {
        const float hop = t * float(r.swings), u = hop - std::floor(hop);
        // A parabola for each hop, 0 at both ends and 1 in its middle: with two hops and a height
        // of 2, t = 0.25 is the top of the first and adds 2.
        n[1] += r.height * 4 * u * (1 - u);
        break;
      }
      case Running::Punch: {  // each swing is smaller than the one before it, and every second one goes the other way
        // Limited to the last swing, so t = 1 does not begin one more. Of four swings the second
        // has a strength of 0.75 times -elastic.
        const float place = t * float(r.swings), swing = std::min(std::floor(place), float(r.swings - 1));
        float by = std::sin((place - swing) * 3.14159265f) * (1 - swing / float(r.swings));
        if (int(swing) % 2) by *= -r.elastic;
        for (size_t i = 0; i < 4; ++i) n[i] = t == 1 ? r.from[i] : r.from[i] + (r.to[i] - r.from[i]) * by;
        break;
      }
      case Running::Along: {
        const Vec3 at = r.line->at(t);
        n = {at.x, at.y, at.z};
        break;
      }
      case Running::Value:
        attempt(r.target.get(), "tween", [call = r.write, v = n[0]] { call(v); });
        return;
      default:
        break;
    }
    if (!r.lens) return;
    if (r.axis >= 0 && r.axis < r.lens->count) {
      // Reads the other axes afresh, so that something else may move them at the same time.
      Numbers now = r.lens->read(*r.target);
      now[size_t(r.axis)] = n[size_t(r.axis)];
      n = now;
    }
    r.lens->write(*r.target, n);
  }

  // Brings a sequence to a share of one of its runs, through the ends of those before it.
  void showSteps(Running& r, int64_t run, float share) {
    // From run 2 to run 20 it goes on at 12, so eight runs are played through before the current
    // one.
    r.run = std::max(r.run, run - 8);  // after a long pause nobody misses the runs between
    for (; r.run < run && !r.over; ++r.run) {
      const bool back = r.backAndForth && r.run % 2;
      // Plays what is left of the run to its edge, so steps that a long frame jumped over still
      // tell their callbacks.
      moveSteps(r, back ? 0 : r.length);
      if (!r.backAndForth) rewind(r);
      for (const Running::Step& s : r.steps)
        if (Running* step = find(s.tween); step && back) step->done = false;
    }
    if (!r.over) moveSteps(r, std::clamp(double(share), 0.0, 1.0) * r.length);
  }

  void rewind(Running& r) {
    // From last to first: where several steps move the same value, the earliest one writes last
    // and its starting value stands.
    for (size_t i = r.steps.size(); i-- > 0;)
      if (Running* s = find(r.steps[i].tween); s && s->begun) {
        if (s->kind == Running::Steps)
          rewind(*s);
        else if (!s->bound || s->target)
          write(*s, 0);
        s->time = 0;
        s->run = 0;
        // begun is kept, so the next run starts from the same values and does not tell onStart
        // again.
        s->done = false;
      }
    r.shown = 0;
  }

  void moveSteps(Running& r, double to) {
    const bool on = to >= r.shown;
    r.shown = to;
    // Lets a step that starts or ends right at this moment be reached in spite of rounding.
    if (on) to += kSlack;
    for (size_t i = 0; i < r.steps.size() && !r.over; ++i) {
      // Forward by their starts, back in reverse, so steps that share a value undo each other in
      // the right order.
      const Running::Step step = r.steps[on ? i : r.steps.size() - 1 - i];
      Running* s = find(step.tween);
      if (!s) continue;
      if (on && to >= step.start && !s->done) {
        // Past its end a step is taken to exactly its whole time, however far the sequence went
        // on. Before that, 0.5 into a step of speed 2 is 1 in its own time.
        seek(*s, to >= step.start + step.length ? whole(*s) : (to - step.start) * s->speed);
      } else if (!on && s->begun && to < step.start + step.length) {
        s->done = false;
        // A step that stands at 0 is left alone, or each further move back would tell its onUpdate
        // again.
        if (s->time > 0) seek(*s, std::max(to - step.start, 0.0) * s->speed);
      }
    }
  }
};

// Its initializer runs at program start and hooks the fixed clock into the loop; the other two are
// moved by stepPackageTweens(). A change of scene sets the default clock back.
[[maybe_unused]] const bool kStepped = [] {
  Loop::add(Loop::Fixed, [] { Tweens::it().step(By::Fixed, Clock::fixedDt); });
  scene::changed.add([] { tween::defaultClock = By::Game; });
  return true;
}();

Tween onLens(Ref<Thing> target, const Lens& lens, const Numbers& to, float secs,
             Running::Kind kind = Running::Straight) {
  // Thrown at the call itself, not in a later frame when the target is first read.
  if (!target) throwNull("target of a tween");
  Running& r = Tweens::it().make(kind, secs);
  r.target = target;
  r.bound = true;
  r.lens = &lens;
  r.to = to;
  return Tween(r.id);
}

template <class F>
Tween& with(Tween& t, uint64_t id, F change) {
  // A tween that is over is not found, so a chain of settings on it passes through without effect.
  if (Running* r = Tweens::it().find(id)) change(*r);
  return t;
}

constexpr const Lens& kPos = kOfObject<&Object::pos, &Object::setPos>;
constexpr const Lens& kWorldPos = kOfObject<&Object::worldPos, &Object::setWorldPos>;
constexpr const Lens& kScale = kOfObject<&Object::scale, &Object::setScale>;
constexpr const Lens& kAngles = kOfObject<&Object::angles, &Object::setAngles>;

}  // namespace

void stepPackageTweens() {
  Tweens::it().step(By::Game, Clock::dt());
  Tweens::it().step(By::Real, Clock::realDt());
}

Tween& Tween::ease(Ease::Kind e) {
  return with(*this, m_id, [&](Running& r) {
    r.ease = e;
    // show() prefers a curve to an ease, so the one set last wins only if the curve goes.
    r.curve.reset();
  });
}
Tween& Tween::ease(const Curve& c) {
  return with(*this, m_id, [&](Running& r) { r.curve = c; });
}
Tween& Tween::delay(float secs) {
  return with(*this, m_id, [&](Running& r) { r.delay = std::max(secs, 0.f); });
}
Tween& Tween::loops(int n, bool backAndForth) {
  return with(*this, m_id, [&](Running& r) {
    // Any negative number means endless, and 0 still plays once.
    r.loops = n < 0 ? -1 : std::max(n, 1);
    r.backAndForth = backAndForth;
  });
}
Tween& Tween::relative() {
  return with(*this, m_id, [&](Running& r) { r.relative = true; });
}
Tween& Tween::only(char axis) {
  // 'x', 'y' and 'z' become 0, 1 and 2.
  return with(*this, m_id, [&](Running& r) { r.axis = axis - 'x'; });
}
Tween& Tween::clock(By::Kind c) {
  return with(*this, m_id, [&](Running& r) { r.clock = c; });
}
Tween& Tween::speed(float s) {
  return with(*this, m_id, [&](Running& r) { r.speed = std::max(s, 0.f); });
}
Tween& Tween::id(std::string_view name) {
  return with(*this, m_id, [&](Running& r) { r.name = name; });
}
Tween& Tween::onStart(Callback<void()> call) {
  return with(*this, m_id, [&](Running& r) { r.onStart = std::move(call); });
}
Tween& Tween::onUpdate(Callback<void()> call) {
  return with(*this, m_id, [&](Running& r) { r.onUpdate = std::move(call); });
}
Tween& Tween::onDone(Callback<void()> call) {
  return with(*this, m_id, [&](Running& r) { r.onDone = std::move(call); });
}
Tween& Tween::pause(bool on) {
  return with(*this, m_id, [&](Running& r) { r.paused = on; });
}
bool Tween::paused() const {
  const Running* r = Tweens::it().find(m_id);
  return r && r->paused;
}
bool Tween::running() const {
  const Running* r = Tweens::it().find(m_id);
  return r && !Tweens::it().ended(*r);
}
void Tween::kill() {
  if (Running* r = Tweens::it().find(m_id)) Tweens::it().end(*r);
}
void Tween::finish() {
  Running* r = Tweens::it().find(m_id);
  if (!r || r->done) return;
  r->loops = std::max(r->loops, 1);
  // Goes through seek(), so a tween with a set number of runs stands at its last value and tells
  // its callbacks. kill() leaves the value where it is and tells nothing.
  Tweens::it().seek(*r, Tweens::whole(*r));
}
Tween::operator Wait() const {
  return until([me = *this] { return !me.running(); });
}

Sequence::Sequence() {
  Running& r = Tweens::it().make(Running::Steps, 0);
  // The steps have eases of their own, so the sequence's time runs evenly unless told otherwise.
  r.ease = Ease::Linear;
  m_id = r.id;
}
Sequence& Sequence::at(float second, Tween tween) {
  Tweens& all = Tweens::it();
  Running *r = all.find(m_id), *s = all.find(tween.m_id);
  // Nothing is added once either has begun, and a tween belongs to one sequence at most. A tween
  // turned away here goes on by itself.
  if (!r || !s || r == s || r->begun || s->begun || s->sequence) return *this;
  // Worked out once, so delay, loops and speed have to be set before the tween is added. A delay
  // of 1 and 3 seconds at speed 2 take 2. At speed 0 the step takes no time and is brought to its
  // end at once.
  const double length = s->speed > 0 ? Tweens::whole(*s) / s->speed : 0;
  s->sequence = m_id;
  // After those with the same start, so steps at one moment play in the order in which they were
  // added.
  const auto after = std::upper_bound(r->steps.begin(), r->steps.end(), double(second),
                                      [](double t, const Running::Step& other) { return t < other.start; });
  r->steps.insert(after, {s->id, second, length});
  r->lastStart = second;
  r->length = std::max(r->length, second + length);
  return *this;
}
Sequence& Sequence::then(Tween tween) {
  const Running* r = Tweens::it().find(m_id);
  // Follows the latest end of all steps, which need not be that of the step added last.
  return at(r ? float(r->length) : 0, tween);
}
Sequence& Sequence::with(Tween tween) {
  const Running* r = Tweens::it().find(m_id);
  return at(r ? float(r->lastStart) : 0, tween);
}
Sequence& Sequence::wait(float secs) { return then(Tween(Tweens::it().make(Running::Pause, secs).id)); }
Sequence& Sequence::call(Callback<void()> what) {
  // A pause of no length, whose end is the call. It takes its place among the steps by its start
  // like any other.
  return then(Tween(Tweens::it().make(Running::Pause, 0).id).onDone(std::move(what)));
}

namespace tween {

Tween move(Ref<Object> o, Vec3 to, float secs) { return onLens(o, kPos, {to.x, to.y, to.z}, secs); }
Tween moveWorld(Ref<Object> o, Vec3 to, float secs) { return onLens(o, kWorldPos, {to.x, to.y, to.z}, secs); }
Tween moveAnchored(Ref<Object> o, Vec2 to, float secs) { return onLens(o, kAnchored, {to.x, to.y}, secs); }
Tween scale(Ref<Object> o, Vec3 to, float secs) { return onLens(o, kScale, {to.x, to.y, to.z}, secs); }
Tween turn(Ref<Object> o, Vec3 degrees, float secs) {
  return onLens(o, kAngles, {degrees.x, degrees.y, degrees.z}, secs);
}
Tween jump(Ref<Object> o, Vec3 to, float height, int jumps, float secs) {
  Tween t = onLens(o, kPos, {to.x, to.y, to.z}, secs, Running::Jump);
  // onLens() has just made it, so it is the newest.
  Running& r = Tweens::it().newest();
  r.height = height;
  r.swings = std::max(jumps, 1);
  r.ease = Ease::Linear;  // a jump slows down by itself
  return t;
}
Tween punch(Ref<Object> o, Vec3 by, float secs, int swings, float elastic) {
  Tween t = onLens(o, kScale, {by.x, by.y, by.z}, secs, Running::Punch);
  Running& r = Tweens::it().newest();
  r.elastic = elastic;
  r.swings = std::max(swings, 1);
  return t;
}
Tween path(Ref<Object> o, std::vector<Vec3> points, float secs) {
  // `to` stays unused here, as write() takes the place from the line.
  Tween t = onLens(o, kPos, {}, secs, Running::Along);
  Tweens::it().newest().points = std::move(points);
  return t;
}
Tween fade(Ref<Widget> w, float alpha, float secs) { return onLens(w, kAlpha, {alpha}, secs); }
Tween fade(Ref<Panel> p, float alpha, float secs) { return onLens(p, kPanelAlpha, {alpha}, secs); }
Tween color(Ref<Widget> w, Color c, float secs) { return onLens(w, kColor, {c.r, c.g, c.b, c.a}, secs); }
Tween fill(Ref<Image> i, float to, float secs) { return onLens(i, kFill, {to}, secs); }

Tween value(Ref<Thing> owner, float from, float to, float secs, Callback<void(float)> write) {
  Running& r = Tweens::it().make(Running::Value, secs);
  r.target = owner;
  // Without an owner it runs unbound until it ends or is killed; with one it goes when the owner
  // does.
  r.bound = bool(owner);
  r.from[0] = from;
  r.to[0] = to;
  r.write = std::move(write);
  return Tween(r.id);
}
Tween call(Ref<Thing> owner, float secs, Callback<void()> what) {
  Running& r = Tweens::it().make(Running::Pause, secs);
  r.target = owner;
  r.bound = bool(owner);
  r.onDone = std::move(what);
  return Tween(r.id);
}

bool running(std::string_view id) {
  return Tweens::it().any([&](const Running& r) { return r.name == id; });
}
void kill(std::string_view id) {
  Tweens::it().endAll([&](const Running& r) { return r.name == id; });
}
bool runningOn(Ref<Thing> target) {
  // No target is turned away first, or it would match the tweens that were made without an owner.
  return target && Tweens::it().any([&](const Running& r) { return r.target == target; });
}
void killOn(Ref<Thing> target) {
  if (target) Tweens::it().endAll([&](const Running& r) { return r.target == target; });
}
void killAll() {
  Tweens::it().endAll([](const Running&) { return true; });
}

}  // namespace tween
}  // namespace eng
