#pragma once

#include "engine/core/fields.h"
#include "engine/core/object.h"

namespace eng {

// A scene on its way. Its objects are made and filled a few at a time, so that the running scene stays smooth.
struct SceneLoad {
  float progress() const;  // rests at 0.9 until it is activated
  bool loaded() const;     // all is there and nothing runs yet
  bool done() const;       // active, and onStart has run; also when it was given up for a scene::load()
  void activate();
  operator Wait() const;  // until it is done
  uint64_t id = 0;
};

// Scenes are files: assets/<folder>/<Scene>.xml. A name is the file's, as "Lobby", or with its folder where two folders
// have one of that name, as "gravona/Main". What they look like is told in engine/scene/README.md. Top objects that
// code makes go with the scene that became active last.
namespace scene {
void load(std::string_view name);                          // before the next frame; all but kept objects go
SceneLoad add(std::string_view name, bool atOnce = true);  // beside the running one; false: rests until activate()
void unload(std::string_view name);                        // before the next frame
std::string current();                                     // that load() has opened, as it was called there
inline Event<std::string> changed;                         // load() has opened another one; onStart has not run yet
void keep(Object&);                                        // it stays when scenes go, at the top of the tree

Object& create(std::string_view name, Ref<Object> parent = {});
Object& use(std::string_view shared, Ref<Object> parent = {});  // a template from assets/: "common/top_bar"

// Active ones only. A path begins at any depth, with "/" at the top: "TopBar/Btn (1)". The oldest fitting one counts.
Ref<Object> find(std::string_view path);
Ref<Object> tagged(std::string_view tag);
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
  float keepSecs = 10;  // spare ones beyond `preload` go one by one, this long after they came back
  FIELDS(shape, preload, limit, keepSecs)
};

// Objects that come and go often: a spawned one is a clone of its shape, or one that was given back. Both run onEnable;
// onCreate and onStart only run for new ones. A spare one is inactive.
struct Pool : Component {
  std::string name;
  std::vector<PoolEntry> entries;
  static Ref<Pool> named(std::string_view);

  // At the place `pos` below `parent`, or below the pool's own object, with the shape's turn and scale. A shape that is
  // in no entry gets one. None, with a log line, at the limit and for a name that no shape has.
  Ref<Object> spawn(Ref<Object> shape, Vec3 pos = {}, Ref<Object> parent = {});
  Ref<Object> spawn(std::string_view shape, Vec3 pos = {}, Ref<Object> parent = {});
  void despawn(Ref<Object>, double delay = 0);  // a late one spares an object that lives anew by then
  void despawnAll();
  bool isSpawned(Ref<Object>) const;
  FIELDS(name, entries)

 protected:
  void onCreate() override;
  void onDestroy() override;

 private:
  struct Item {
    Ref<Object> object;
    size_t entry = 0;
    int life = 0;  // how often it was spawned
    bool out = false;
  };
  size_t entryOf(const Ref<Object>& shape);
  void makeSpare(size_t entry);
  int spares(size_t entry) const;
  void cull(size_t entry);
  std::vector<Item> m_items;
};

}  // namespace eng
