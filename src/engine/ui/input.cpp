#include <algorithm>
#include <cmath>
#include <typeinfo>
#include <unordered_map>

#include "engine/core/clock.h"
#include "engine/core/world.h"
#include "engine/draw/order.h"
#include "engine/service/device.h"
#include "engine/ui/fingers.h"
#include "engine/ui/input_source.h"

namespace eng {
namespace {

constexpr float kSlop = 10;         // pixels at 160 dots per inch: less is no drag
constexpr float kStopsFling = 100;  // units per second: a tap on a list that runs faster only stops it

[[maybe_unused]] const bool inputSteps = [] {
  Loop::add(Loop::Input, [] { Fingers::it().step(); });
  Loop::add(Loop::Layout, [] { Fingers::it().refresh(); });
  return true;
}();

// What a text with links has at that place of the screen.
std::string linkAt(const Ref<Object>& o, const Ref<Camera>& camera, Vec2 pos) {
  const auto label = o->get<Label>();
  return label && label->link ? label->linkAt(camera->toObject(pos, *o)) : "";
}

// Each class is asked once: a scene has thousands of components, and its tree changes in most frames.
enum class Kind { Other, Touch, Label };
Kind kindOf(const Component& c) {
  static std::unordered_map<const std::type_info*, Kind> known;
  const auto [of, isNew] = known.try_emplace(&typeid(c), Kind::Other);
  if (isNew && dynamic_cast<const Touch*>(&c))
    of->second = Kind::Touch;
  else if (isNew && dynamic_cast<const Label*>(&c))
    of->second = Kind::Label;
  return of->second;
}

bool isUnheard(const Touch& t) {
  return typeid(t) == typeid(Touch) && !t.click && !t.down && !t.up && !t.enter && !t.exit && !t.dragBegin && !t.drag &&
         !t.dragEnd;
}

// Every Touch on an object hears of it, in the order of its components. What their handlers do may end any of them.
template <class F>
void tell(const Ref<Object>& o, const char* what, F&& call) {
  for (const Ref<Touch>& t : Fingers::touchesOn(o))
    if (t && t->enabled() && t->object().active()) attempt(t.get(), what, [&] { call(*t); });
}

}  // namespace

Fingers& Fingers::it() {
  static auto& f = *new Fingers;
  return f;
}

std::vector<Ref<Touch>> Fingers::touchesOn(const Ref<Object>& o) {
  std::vector<Ref<Touch>> found;
  if (o)
    for (Component* c : o->components())
      if (auto* t = dynamic_cast<Touch*>(c)) found.push_back(t);
  return found;
}

const std::vector<Ref<Touch>>& Fingers::touches() {
  if (m_changes != world::changes()) {
    m_changes = world::changes();
    m_touches.clear();
    m_labels.clear();
    for (Component* c : world::components()) {
      const Kind kind = kindOf(*c);
      if (kind == Kind::Touch)
        m_touches.push_back(static_cast<Touch*>(c));
      else if (kind == Kind::Label)
        m_labels.push_back(static_cast<Label*>(c));
    }
  }
  return m_touches;
}

Ref<Object> Fingers::at(Vec2 pos, Ref<Camera>& camera) {
  std::vector<Object*> open;
  for (const Ref<Touch>& t : touches())
    if (t && t->open()) open.push_back(&t->object());
  for (const Ref<Label>& l : m_labels)
    if (l && l->link && l->enabled()) open.push_back(&l->object());
  for (const order::Shown& hit : order::at(pos, open)) {
    const auto on = touchesOn(hit.object);
    if (std::none_of(on.begin(), on.end(), [](const auto& t) { return t->open(); }) &&
        linkAt(hit.object, hit.camera, pos).empty())
      continue;
    camera = hit.camera;
    return hit.object;
  }
  return {};
}

bool Fingers::isOver(const Object& o) const {
  return std::any_of(all.begin(), all.end(), [&](const auto& f) { return f.second.over.get() == &o; });
}

// A press and its release, or the next press, are seen in two frames: what asks once a frame misses none.
void Fingers::take() {
  std::erase_if(all, [](const auto& f) { return !f.second.seen.held && !f.second.hovers; });
  for (auto& [id, f] : all) {
    f.from = f.seen.pos;
    f.seen.down = f.seen.up = f.changed = f.waits = false;
  }
  for (const Raw& r : std::exchange(raw, {})) {
    Finger& f = all[r.id];
    const bool changes = r.held != f.seen.held;
    f.waits |= changes && f.changed;
    if (f.waits) {
      raw.push_back(r);
      continue;
    }
    if (changes) {
      f.changed = true;
      (r.held ? f.seen.down : f.seen.up) = true;
      if (r.held) f.from = r.pos;
    }
    f.seen.id = r.id;
    f.seen.held = r.held;
    f.seen.pos = r.pos;
    f.hovers = r.hovers;
  }
  for (auto& [id, f] : all) f.seen.delta = f.seen.pos - f.from;
  first = all.contains(0) ? all[0].seen : Pointer{0, first.pos, {}};
}

void Fingers::step() {
  down.clear();
  take();
  for (auto& [id, f] : all) {
    if (f.seen.down) press(f);
    move(f, f.seen.pos, true);
    if (f.seen.held) drag(f);
    if (f.seen.up) lift(f);
  }
  Writing::follow();
  turnWheels();
  sendKeys();
}

void Fingers::move(Finger& f, Vec2 pos, bool present) {
  const Ref<Object> now = present ? at(pos, f.camera) : Ref<Object>();
  for (const auto& t : touchesOn(now)) t->m_camera = f.camera;
  if (now == f.over) return;
  const Ref<Object> before = std::exchange(f.over, now);
  tell(before, "exit", [&](Touch& t) { t.onExit(f.seen); });
  tell(now, "enter", [&](Touch& t) { t.onEnter(f.seen); });
}

void Fingers::press(Finger& f) {
  move(f, f.from, true);
  f.pressed = f.dragged = {};
  f.start = f.from;
  f.clicks = true;
  Writing::leave(f.over);
  for (Ref<Object> o = f.over; o; o = o->parent())
    if (const auto s = o->get<ScrollView>(); s && s->enabled()) {
      if (length(vec3(s->m_speed)) > kStopsFling) f.clicks = false;
      s->stop();
    }
  const bool isButton = f.over && f.over->get<Button>();
  if (isButton && button) return;  // another finger holds one: this one presses nothing
  if (isButton) button = f.over;
  f.pressed = f.over;
  tell(f.pressed, "down", [&](Touch& t) {
    if (t.takesTouches()) t.onDown(f.seen);
  });
}

void Fingers::drag(Finger& f) {
  if (!f.dragged && f.pressed) {
    const Vec2 way = f.seen.pos - f.start;
    if (length(vec3(way)) <= kSlop * device().dpi / 160) return;
    f.dragged = dragTarget(f.pressed, way);
    if (!f.dragged) return;
    if (f.dragged != f.pressed) {
      const Ref<Object> pressed = std::exchange(f.pressed, {});
      if (button == pressed) button = {};
      tell(pressed, "up", [&](Touch& t) { t.onUp(f.seen); });
    }
    tell(f.dragged, "dragBegin", [&](Touch& t) { t.onDragBegin(f.seen); });
  }
  if (f.dragged && f.seen.delta != Vec2{}) tell(f.dragged, "drag", [&](Touch& t) { t.onDrag(f.seen); });
}

// The nearest upwards that cares. Asked again as long as nobody does: a finger that trembles sideways on a list's row
// may still click, or scroll the list a little later.
Ref<Object> Fingers::dragTarget(const Ref<Object>& from, Vec2 way) {
  for (Ref<Object> o = from; o; o = o->parent())
    for (const auto& t : touchesOn(o))
      if (t->takesTouches() && t->caresForDrag(way)) return o;
  return {};
}

void Fingers::lift(Finger& f) {
  const Ref<Object> pressed = std::exchange(f.pressed, {}), dragged = std::exchange(f.dragged, {});
  const bool here = f.clicks && pressed && f.over == pressed;
  if (button == pressed) button = {};
  tell(pressed, "up", [&](Touch& t) { t.onUp(f.seen); });
  if (here) {
    const std::string link = linkAt(pressed, f.camera, f.seen.pos);
    tell(pressed, "click", [&](Touch& t) { t.onClick(); });
    if (const auto label = pressed ? pressed->get<Label>() : Ref<Label>(); label && !link.empty())
      attempt(label.get(), "link", [&] { label->link(link); });
  }
  tell(dragged, "dragEnd", [&](Touch& t) { t.onDragEnd(f.seen); });
  if (!f.hovers) move(f, {}, false);
}

void Fingers::turnWheels() {
  for (const Wheel& w : std::exchange(wheels, {})) {
    Ref<Camera> camera;
    for (Ref<Object> o = at(w.pos, camera); o; o = o->parent())
      if (const auto s = o->get<ScrollView>(); s && s->takesTouches()) {
        attempt(s.get(), "wheel", [&] { s->onWheel(w.steps); });
        break;
      }
  }
}

void Fingers::sendKeys() {
  for (const Key& k : std::exchange(keys, {})) {
    if (!k.letters.empty())
      Writing::add(k.letters);
    else if (!Writing::key(k.name))
      down.push_back(k.name);
  }
}

void Fingers::refresh() {
  for (const Ref<Touch>& t : std::vector(touches()))
    if (t && t->object().active()) attempt(t.get(), "refresh", [&] { t->refresh(); });
}

namespace input {

std::vector<Pointer> pointers() {
  std::vector<Pointer> touching;
  for (const auto& [id, f] : Fingers::it().all)
    if (f.seen.held || f.seen.up) touching.push_back(f.seen);
  return touching;
}
Pointer pointer() { return Fingers::it().first; }

bool overWidget(int pointer) {
  const Fingers& f = Fingers::it();
  const auto it = f.all.find(pointer);
  return it != f.all.end() && touchAt(it->second.seen.pos);
}

bool key(std::string_view name) {
  const auto& down = Fingers::it().down;
  return std::find(down.begin(), down.end(), name) != down.end();
}

bool anyKey() { return !Fingers::it().down.empty(); }

void push(int pointer, Vec2 pos, bool held, bool hovers) { Fingers::it().raw.push_back({pointer, pos, held, hovers}); }
void pushWheel(Vec2 pos, Vec2 steps) { Fingers::it().wheels.push_back({pos, steps}); }
void pushKey(std::string_view name) { Fingers::it().keys.push_back({std::string(name), ""}); }
void pushText(std::string_view letters) { Fingers::it().keys.push_back({"", std::string(letters)}); }

Ref<Touch> touchAt(Vec2 pos) {
  Ref<Camera> camera;
  for (const auto& t : Fingers::touchesOn(Fingers::it().at(pos, camera)))
    if (t->takesTouches()) return t;
  return {};
}

bool isWindowAt(Vec2 pos) {
  std::vector<Object*> grounds;
  for (const Ref<Touch>& t : Fingers::it().touches())
    if (t && isUnheard(*t) && t->takesTouches()) grounds.push_back(&t->object());
  return !order::at(pos, grounds).empty();
}

void reset() { Fingers::it() = {}; }

}  // namespace input
}  // namespace eng
