#include "engine/core/object.h"

#include <algorithm>

#include "engine/core/clock.h"
#include "engine/core/state.h"

namespace eng {

void Object::setActive(bool active) {
  if (m_self == active) return;
  m_self = active;
  World::it().relive(*this);
}

void Component::setEnabled(bool enabled) {
  if (m_enabled == enabled) return;
  m_enabled = enabled;
  if (m_object) World::it().refresh(*this);
}

void Object::attach(Component* c) { World::it().attach(*this, c); }

void Object::setParent(Ref<Object> parent, Keep::Kind keep) {
  Object* to = parent.get();
  for (const Object* o = to; o; o = o->m_parent)
    if (o == this) throw Error("an object cannot be put below itself: " + path());
  if (to == m_parent) return;
  const Vec3 place = worldPos(), size = worldScale();
  const Quat turn = worldTurn();
  World& w = World::it();
  w.unlink(*this);
  w.link(*this, to);
  if (keep == Keep::World) {
    const Vec3 s = to ? to->worldScale() : Vec3{1, 1, 1};
    const auto part = [](float a, float b) { return b == 0 ? 0 : a / b; };
    m_scale = {part(size.x, s.x), part(size.y, s.y), part(size.z, s.z)};
    setWorldTurn(turn);
    setWorldPos(place);
  }
  if (to) world::setScene(*this, to->m_scene);
  ++w.changes;
  w.relive(*this);
}

std::vector<Ref<Object>> Object::children() const { return {m_children.begin(), m_children.end()}; }

int Object::index() const {
  const auto& all = m_parent ? m_parent->m_children : World::it().tops;
  return int(std::find(all.begin(), all.end(), this) - all.begin());
}

void Object::setIndex(int to) {
  auto& all = m_parent ? m_parent->m_children : World::it().tops;
  all.erase(std::find(all.begin(), all.end(), this));
  const size_t at = to < 0 ? all.size() : std::min(size_t(to), all.size());
  all.insert(all.begin() + long(at), this);
  ++World::it().changes;
}

Ref<Object> Object::find(std::string_view path) const {
  const size_t slash = path.find('/');
  const std::string_view first = path.substr(0, slash);
  for (Object* child : m_children) {
    if (child->name != first) continue;
    if (slash == path.npos) return child;
    if (const Ref<Object> found = child->find(path.substr(slash + 1))) return found;
  }
  return {};
}

std::string Object::path() const { return m_parent ? m_parent->path() + "/" + name : name; }

std::vector<Component*> Object::componentsAbove() const {
  std::vector<Component*> all;
  for (const Object* o = this; o; o = o->m_parent)
    all.insert(all.end(), o->m_components.begin(), o->m_components.end());
  return all;
}

std::vector<Component*> Object::componentsBelow(bool inactiveToo) const {
  std::vector<Component*> all;
  const auto gather = [&](const auto& self, const Object& o) -> void {
    if (!inactiveToo && !o.m_live) return;
    all.insert(all.end(), o.m_components.begin(), o.m_components.end());
    for (const Object* child : o.m_children) self(self, *child);
  };
  gather(gather, *this);
  return all;
}

void Object::destroy(double delay) { World::it().dying.emplace_back(Clock::now() + delay, this); }
void Object::destroyNow() { World::it().kill(*this); }
void Component::destroy() { World::it().dyingComponents.push_back(this); }

void Object::send(std::string_view method) { send(method, Arg{}); }

void Object::send(std::string_view method, const Arg& arg) {
  const Ref<Object> self = this;
  for (size_t i = 0; self && i < m_components.size(); ++i) {
    Component* c = m_components[i];
    if (const auto call = methodOf(*c, method)) attempt(c, method, [&] { call(arg); });
  }
}

Object::~Object() {
  for (Component* c : m_components) delete c;
  for (Object* child : m_children) delete child;
}

}  // namespace eng
