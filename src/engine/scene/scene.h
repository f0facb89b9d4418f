#pragma once

#include "engine/core/fields.h"
#include "engine/core/object.h"

namespace eng {

struct SceneLoad {  // loaded: all is there and nothing runs yet; done: active, onStart has run
  float progress() const;
  bool loaded() const, done() const;
  void activate();
  operator Wait() const;
  uint64_t id = 0;
};
namespace scene {
void load(std::string_view name);  // at the end of the frame; all but kept objects go; statics stay
SceneLoad add(std::string_view name,
              bool atOnce = true);  // beside the running one; false: rests at loaded() until activate()
void unload(std::string_view name);
std::string current();
inline Event<std::string> changed;
void keep(Object&);
Object& create(std::string_view name, Ref<Object> parent = {});
Object& use(std::string_view shared, Ref<Object> parent = {});  // "common/top_bar"
Ref<Object> find(std::string_view path);
Ref<Object> tagged(std::string_view tag);  // "TopBar/Btn (1)": active only, begins at any depth, oldest first
std::vector<Component*> components();
template <class T>
std::vector<Ref<T>> all() {  // active ones in creation order, their onCreate run or not
  std::vector<Ref<T>> v;
  for (Component* c : components())
    if (T* t = dynamic_cast<T*>(c)) v.push_back(t);
  return v;
}
template <class T>
Ref<T> one() {
  const auto v = all<T>();
  return v.empty() ? Ref<T>() : v[0];
}
}  // namespace scene
struct PoolEntry {
  Ref<Object> shape;
  int preload = 0, limit = 500;
  float keepSecs = 10;
  FIELDS(shape, preload, limit, keepSecs)
};
struct Pool : Component {
  std::string name;
  std::vector<PoolEntry> entries;
  static Ref<Pool> named(std::string_view);
  Object& spawn(Ref<Object> shape, Vec3 pos = {}, Ref<Object> parent = {});
  Object& spawn(std::string_view shape, Vec3 pos = {}, Ref<Object> parent = {});
  void despawn(Ref<Object>, double delay = 0);
  void despawnAll();
  bool isSpawned(Ref<Object>) const;  // a late despawn spares an object that lives anew
  FIELDS(name, entries)
};

}  // namespace eng
