/*
 * Keeps the tree of objects and leads their components through creation, switching on and off, and
 * destruction. Changes first settle the `m_live` flags of a whole subtree; then refresh() compares
 * each component with its object and runs the hooks that are due. Things made while a Batch is
 * open sleep until it wakes and go through the same steps together. Killing runs the last hooks at
 * once, but memory is freed only in bury(), so pointers on the way stay valid. The functions in
 * `world` pass calls on to the single World.
 */
#include "engine/core/world.h"

#include <algorithm>

#include "engine/core/clock.h"
#include "engine/core/state.h"

namespace eng {

World& World::it() {
  static World* w = new World;  // never destroyed: statics of games may still hold things at the end
  return *w;
}

void World::link(Object& o, Object* parent) {
  o.m_parent = parent;
  (parent ? parent->m_children : tops).push_back(&o);
}

void World::unlink(Object& o) { std::erase(o.m_parent ? o.m_parent->m_children : tops, &o); }

Object& World::make(std::string_view name, Object* parent) {
  auto* o = new Object;
  o->name = name;
  o->m_order = nextOrder++;
  o->m_scene = parent ? parent->m_scene : world::currentScene;
  link(*o, parent);
  ++changes;
  if (openBatch) {
    // Asleep, it cannot become live, so none of its hooks run before wake().
    o->m_asleep = true;
    batches[openBatch].objects.push_back(o);
  } else {
    relive(*o);
  }
  return *o;
}

void World::attach(Object& o, Component* c) {
  c->m_object = &o;
  c->m_order = nextOrder++;
  o.m_components.push_back(c);
  components.push_back(c);
  if (c->needsRect()) o.m_rect = true;
  ++changes;
  if (openBatch) {
    c->m_asleep = true;
    batches[openBatch].components.push_back(c);
  } else {
    // The object may be live already, in which case onCreate and onEnable run inside this call.
    refresh(*c);
  }
}

void World::collectLive(Object& o, bool parentLive, std::vector<Object*>& changed) {
  const bool live = parentLive && o.m_self && !o.m_asleep && !o.m_dying;
  // The children depend on this flag alone from above, so without a change here nothing below
  // needs a visit. Parents enter the list before their children.
  if (live == o.m_live) return;
  o.m_live = live;
  changed.push_back(&o);
  for (Object* child : o.m_children) collectLive(*child, live, changed);
}

// All flags are set before the first hook runs, so hooks see the tree in its new state. The loops
// go by index because a hook may add components and move the list.
void World::relive(Object& top) {
  std::vector<Object*> changed;
  collectLive(top, !top.m_parent || top.m_parent->m_live, changed);
  if (changed.empty()) return;
  ++changes;
  for (const Object* o : changed)
    for (size_t i = 0; i < o->m_components.size(); ++i) refresh(*o->m_components[i]);
  // Routines stop only after all the hooks, and only where the object is still not live.
  for (const Object* o : changed)
    for (size_t i = 0; i < o->m_components.size() && !o->m_live; ++i) stopAll(*o->m_components[i]);
}

void World::refresh(Component& c) {
  // While onCreate runs, changes to the component's own state are left alone; the call that runs
  // it reads the outcome afterwards.
  if (c.m_asleep || c.m_creating || c.life()->over) return;
  if (c.m_object->m_live && !c.m_created) {
    c.m_created = c.m_creating = true;
    attempt(&c, "onCreate", [&] { c.onCreate(); });
    c.m_creating = false;
  }
  // Worked out after onCreate, which may have disabled or destroyed the component.
  const bool on = c.m_object->m_live && c.m_enabled && !c.life()->over;
  if (on == c.m_on) return;
  // Recorded before the hook, so that a refresh() from inside the hook finds the new state and
  // does not run it twice.
  setOn(c, on);
  if (on && !c.m_started) starting.push_back(&c);
  if (on)
    attempt(&c, "onEnable", [&] { c.onEnable(); });
  else
    attempt(&c, "onDisable", [&] { c.onDisable(); });
}

// Keeps `on` sorted by creation number. Call it only for a real change: switching off erases the
// entry at the found place, which must be this component.
void World::setOn(Component& c, bool isOn) {
  c.m_on = isOn;
  const auto at = std::ranges::lower_bound(on, c.m_order, {}, &Component::m_order);
  if (isOn)
    on.insert(at, &c);
  else
    on.erase(at);
}

void World::startPending() {
  // Taken out first: components switched on by an onStart wait for the next call.
  auto now = std::exchange(starting, {});
  std::stable_sort(now.begin(), now.end(),
                   [](const auto& a, const auto& b) { return a && b && a->m_order < b->m_order; });
  for (const Ref<Component>& c : now) {
    if (!c || !c->m_on || c->m_started) continue;  // switched off again: it comes back when it is switched on
    c->m_started = true;
    attempt(c.get(), "onStart", [&] { c->onStart(); });
  }
}

void World::kill(Component& c) {
  if (c.life()->over) return;
  stopAll(c);
  dropCalls(c);
  // onDestroy is owed only to a component whose onCreate has run.
  const bool ran = c.m_created;
  if (c.m_on) {
    setOn(c, false);
    attempt(&c, "onDisable", [&] { c.onDisable(); });
  }
  if (ran) attempt(&c, "onDestroy", [&] { c.onDestroy(); });
  stopAll(c);  // what the hooks have started
  dropCalls(c);
  links.erase(&c);
  c.end();
}

void World::kill(Object& top) {
  if (top.m_dying || top.life()->over) return;
  std::vector<Object*> all;
  const auto gather = [&](const auto& self, Object& o) -> void {
    // Marks the whole subtree before any hook runs, so that no hook can bring a part of it back to
    // life.
    if (o.life()->over) return;
    o.m_dying = true;
    o.m_live = false;
    all.push_back(&o);
    for (Object* child : o.m_children) self(self, *child);
  };
  gather(gather, top);
  for (const Object* o : all)
    for (size_t i = 0; i < o->m_components.size(); ++i) kill(*o->m_components[i]);
  for (Object* o : all) o->end();
  // Only the top leaves its parent's list and is queued; those below stay attached to it.
  unlink(top);
  dead.push_back(&top);
  ++changes;
}

void World::bury() {
  // The limit keeps hooks that destroy something new each time from holding the frame forever.
  for (int round = 0; round < 100; ++round) {  // what dies may destroy more
    std::vector<Ref<Object>> now;
    std::erase_if(dying, [&](const auto& d) {
      // The small allowance absorbs rounding in sums of game time.
      if (d.first > Clock::now() + 1e-6) return false;
      now.push_back(d.second);
      return true;
    });
    const auto parts = std::exchange(dyingComponents, {});
    if (now.empty() && parts.empty()) break;
    for (const auto& o : now)
      if (o) kill(*o);
    for (const auto& part : parts) {
      Component* c = part.get();
      if (!c) continue;
      kill(*c);
      // Its object may live on and must not keep a pointer to freed memory.
      std::erase(c->m_object->m_components, c);
      ++changes;
      dead.push_back(c);
    }
  }
  if (dead.empty()) return;
  // Has to come before the deletes, since it reads each component.
  std::erase_if(components, [](const Component* c) { return c->life()->over; });
  for (Thing* t : std::exchange(dead, {})) delete t;
}

void World::wake(uint64_t batch) {
  const auto found = batches.find(batch);
  if (found == batches.end()) return;
  // Moved out and erased first, as the hooks below may open batches and change the map.
  const BatchContent content = std::move(found->second);
  batches.erase(found);
  std::vector<Object*> changed;
  std::vector<Component*> fresh;
  // Everything is awake before the flags are worked out; otherwise a child could be judged by a
  // parent still asleep.
  for (const auto& o : content.objects)
    if (o) o->m_asleep = false;
  for (const auto& o : content.objects)
    if (o) collectLive(*o, !o->m_parent || o->m_parent->m_live, changed);
  for (const auto& c : content.components) {
    if (!c) continue;
    c->m_asleep = false;
    fresh.push_back(c.get());
  }
  // A component may come both from the batch and from a changed object. Sorting by creation number
  // puts such twins side by side for unique(), and runs the hooks in order of creation.
  for (const Object* o : changed) fresh.insert(fresh.end(), o->m_components.begin(), o->m_components.end());
  std::sort(fresh.begin(), fresh.end(), [](const auto* a, const auto* b) { return a->m_order < b->m_order; });
  fresh.erase(std::unique(fresh.begin(), fresh.end()), fresh.end());
  ++changes;
  for (Component* c : fresh) refresh(*c);
}

Batch::Batch() {
  World& w = World::it();
  // Inside an open batch this one keeps the id 0 and does nothing; what is made belongs to the
  // outer one.
  if (w.openBatch) return;
  m_id = w.openBatch = w.nextId++;
  w.batches[m_id];
}

Batch::~Batch() {
  // After rest() the batch is no longer the open one, so its things sleep on until wake() is
  // called.
  if (m_id && World::it().openBatch == m_id) wake();
}

void Batch::wake() {
  World& w = World::it();
  if (!m_id) return;
  // Closed before the hooks run, so that what they make comes to life directly.
  if (w.openBatch == m_id) w.openBatch = 0;
  // The id is given up, so a second wake() does nothing.
  w.wake(std::exchange(m_id, 0));
}

void Batch::rest() {
  if (m_id && World::it().openBatch == m_id) World::it().openBatch = 0;
}

std::vector<Object*> World::awakeTops() {
  std::vector<Object*> all = it().tops;
  std::erase_if(all, [](const Object* o) { return o->m_asleep; });
  return all;
}

// A new list, which the caller can walk while hooks add or destroy components.
std::vector<Component*> World::liveComponents() const {
  std::vector<Component*> all;
  for (Component* c : components)
    if (c->m_object->m_live && !c->m_asleep && !c->life()->over) all.push_back(c);
  return all;
}

void World::setScene(Object& o, int scene) {
  o.m_scene = scene;
  for (Object* child : o.m_children) setScene(*child, scene);
}

void World::clear() {
  while (!tops.empty()) kill(*tops.back());
  batches.clear();
  openBatch = 0;
  // What waited for its time is already dead; bury() then frees everything without waiting for a
  // frame's end.
  dying.clear();
  bury();
}

namespace world {

Object& make(std::string_view name, Ref<Object> parent) { return World::it().make(name, parent.get()); }

// `fresh` must come from new and belong to no object yet: bury() deletes it.
Component& add(Object& o, Component* fresh) {
  World::it().attach(o, fresh);
  return *fresh;
}

std::vector<Object*> tops() { return World::awakeTops(); }
// The list itself, not a copy as in tops(): it changes when children come or go.
const std::vector<Object*>& below(const Object& o) { return World::childrenOf(o); }
std::vector<Component*> components() { return World::it().liveComponents(); }
int sceneOf(const Object& o) { return World::sceneNumber(o); }
void setScene(Object& o, int scene) { World::setScene(o, scene); }
int64_t orderOf(const Object& o) { return World::order(o); }
uint64_t changes() { return World::it().changes; }
void clear() { World::it().clear(); }

}  // namespace world

}  // namespace eng
