/*
 * Hands out clones of shapes and takes them back for a later spawn. m_items holds the ones that
 * are out and the spares together, each with the index of its entry, and its order matters:
 * spawn() takes the first spare of an entry, and whatever goes out or comes back moves to the end.
 * Spares beyond an entry's preload are destroyed one at a time by cull(), which despawn() calls
 * after a delay.
 */
#include <algorithm>
#include <cmath>

#include "engine/core/clock.h"
#include "engine/core/registry.h"
#include "engine/core/world.h"
#include "engine/scene/scene.h"

REGISTER_COMPONENT(eng::Pool)

namespace eng {

Ref<Pool> Pool::named(std::string_view name) {
  for (const Ref<Pool>& p : scene::all<Pool>())
    if (p->name == name) return p;
  return {};
}

void Pool::onCreate() {
  for (size_t i = 0; i < entries.size(); ++i)
    for (int n = 0; n < entries[i].preload; ++n) makeSpare(i);
}

void Pool::onDestroy() {  // those that were spawned elsewhere, too
  for (const Item& item : m_items)
    if (item.object) item.object->destroy();
}

void Pool::makeSpare(size_t entry) {
  Batch batch;
  // The clone is switched off before the batch wakes, so it is already inactive at that point.
  Object& o = entries[entry].shape->clone(object());
  o.setActive(false);
  batch.wake();
  m_items.push_back({o, entry});
}

// Items store this index, so entries may be appended while the pool is in use but not removed or
// reordered. A new entry has the defaults of PoolEntry.
size_t Pool::entryOf(const Ref<Object>& shape) {
  for (size_t i = 0; i < entries.size(); ++i)
    if (entries[i].shape == shape) return i;
  entries.push_back({shape});
  return entries.size() - 1;
}

Ref<Object> Pool::spawn(std::string_view shape, Vec3 pos, Ref<Object> parent) {
  for (const PoolEntry& e : entries)
    if (e.shape && e.shape->name == shape) return spawn(e.shape, pos, parent);
  log::write(log::Warning, "pool " + name + " has no shape " + std::string(shape));
  return {};
}

Ref<Object> Pool::spawn(Ref<Object> shape, Vec3 pos, Ref<Object> parent) {
  const Object& model = *shape;
  const size_t entry = entryOf(shape);
  // Without this, destroyed ones would still count towards the limit below.
  std::erase_if(m_items, [](const Item& i) { return !i.object; });  // destroyed by others
  const auto of = [&](const Item& i) { return i.entry == entry; };
  auto item = std::find_if(m_items.begin(), m_items.end(), [&](const Item& i) { return of(i) && !i.out; });
  if (item == m_items.end()) {
    // No spare is left here, so the count is of those that are out: with a limit of 2 and two out,
    // the third spawn gets nothing.
    if (std::count_if(m_items.begin(), m_items.end(), of) >= entries[entry].limit) {
      log::write(log::Warning, "pool " + name + " is at its limit of " + model.name);
      return {};
    }
    makeSpare(entry);
    item = m_items.end() - 1;
  }
  item->out = true;
  ++item->life;
  const Ref<Object> o = item->object;  // its hooks may spawn more
  // From here on `item` points at another element, or at this one only if it was last, so the rest
  // works on `o`.
  std::rotate(item, item + 1, m_items.end());
  o->setParent(parent ? parent : Ref<Object>(object()), Keep::Local);
  o->setIndex(-1);
  o->setScale(model.scale());
  o->setTurn(model.turn());
  o->setPos(pos);
  // Comes last, so that onEnable finds the object in its place, with its turn and scale set.
  o->setActive(true);
  return o;
}

void Pool::despawn(Ref<Object> o, double delay) {
  const auto item = std::find_if(m_items.begin(), m_items.end(), [&](const Item& i) { return i.object == o && i.out; });
  if (!o || item == m_items.end())
    return log::write(log::Warning, "pool " + name + " has not spawned " + (o ? o->path() : "what it is given"));
  if (delay > 0) {
    // The life at the time of the call is kept: if the object comes back and is spawned again, its
    // life goes from 1 to 2 and the late call passes it over. The loop returns at once because
    // despawn() reorders m_items.
    invoke({this,
            [this, o, life = item->life] {
      for (const Item& i : m_items)
        if (i.object == o && i.out && i.life == life) return despawn(o);
    }},
           delay);
    return;
  }
  item->out = false;
  // Read before the rotation, after which `item` may stand for another one.
  const size_t entry = item->entry;
  std::rotate(item, item + 1, m_items.end());  // the one that came back longest ago goes out next
  o->setActive(false);
  if (o && o->parent() != Ref<Object>(object())) o->setParent(object(), Keep::Local);
  // An infinite keepSecs means that spares are never culled.
  if (std::isinf(entries[entry].keepSecs)) return;
  if (spares(entry) > entries[entry].preload) invoke({this, [this, entry] { cull(entry); }}, entries[entry].keepSecs);
}

void Pool::despawnAll() {
  // A copy, since despawn() reorders m_items. Hooks may give back others meanwhile, so isSpawned()
  // is asked for each.
  const auto now = m_items;
  for (const Item& i : now)
    if (isSpawned(i.object)) despawn(i.object);
}

int Pool::spares(size_t entry) const {
  return int(std::count_if(m_items.begin(), m_items.end(),
                           [&](const Item& i) { return i.entry == entry && !i.out && i.object; }));
}

void Pool::cull(size_t entry) {
  // Counted anew, as spares may have gone out since the call was planned. With a preload of 0 or
  // more, passing this also means that the search below finds one.
  if (spares(entry) <= entries[entry].preload) return;
  const auto item = std::find_if(m_items.begin(), m_items.end(),
                                 [&](const Item& i) { return i.entry == entry && !i.out && i.object; });
  item->object->destroy();
  m_items.erase(item);
}

bool Pool::isSpawned(Ref<Object> o) const {
  return o && std::any_of(m_items.begin(), m_items.end(), [&](const Item& i) { return i.object == o && i.out; });
}

}  // namespace eng
