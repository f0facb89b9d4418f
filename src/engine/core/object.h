#pragma once

#include <string_view>

#include "engine/core/geometry.h"
#include "engine/core/routine.h"

namespace eng {

struct Arg;
class Component;
namespace Keep {
enum Kind : uint8_t { Local, World };
}

// One thing in the scene's tree: a name, a place, children, and the components that make it do something. Objects are
// made by scene files, clones and scene::create; they live until they are destroyed.
class Object final : public Thing {
 public:
  std::string name, tag;
  int layer = 0;  // 0 to 31: for cameras and queries

  bool activeSelf() const { return m_self; }
  bool active() const { return m_live; }  // itself and all its parents
  void setActive(bool);                   // runs the hooks of all below before it returns

  Ref<Object> parent() const { return m_parent; }
  void setParent(Ref<Object> parent, Keep::Kind);  // none: the top of the scene
  std::vector<Ref<Object>> children() const;
  int index() const;
  void setIndex(int);                             // the last child is on top; -1: to the end
  Ref<Object> find(std::string_view path) const;  // "Clear&ReBet/Clear": below itself, inactive ones too
  std::string path() const;

  Vec3 pos() const;
  void setPos(Vec3);
  Vec3 worldPos() const;
  void setWorldPos(Vec3);
  Vec3 scale() const { return m_scale; }
  void setScale(Vec3 s) { m_scale = s; }
  Vec3 worldScale() const;
  Vec3 angles() const { return m_angles; }  // degrees, counter-clockwise, read back in [0, 360)
  void setAngles(Vec3);
  Vec3 worldAngles() const;
  Quat turn() const { return m_turn; }
  void setTurn(Quat);
  Quat worldTurn() const;
  void setWorldTurn(Quat);
  Vec3 toWorld(Vec3 local) const;
  Vec3 toLocal(Vec3 world) const;
  Vec3 up() const { return worldTurn() * Vec3{0, 1, 0}; }
  Vec3 right() const { return worldTurn() * Vec3{1, 0, 0}; }

  // A widget, a size or an anchor brings a rectangle. Anchors are places in the parent's rectangle, 0 to 1. Where the
  // two differ the rectangle stretches with its parent: `grow` is what it is larger than the stretch, size() the whole.
  bool hasRect() const { return m_rect; }
  Vec2 size() const;
  void setSize(Vec2);
  Vec2 grow() const { return m_grow; }
  void setGrow(Vec2);
  Vec2 pivot() const { return m_pivot; }
  void setPivot(Vec2);
  Vec2 anchorMin() const { return m_min; }
  Vec2 anchorMax() const { return m_max; }
  void setAnchors(Vec2 min, Vec2 max);
  Vec2 anchored() const { return vec2(m_pos); }  // from the anchors to the pivot
  void setAnchored(Vec2);
  std::array<Vec3, 4> corners() const;  // in the world: lower left, upper left, upper right, lower right

  template <class T>
  T& add() {
    T* c = new T;
    attach(c);
    return *c;
  }
  template <class T>
  Ref<T> get() const {
    return pick<T>(components());
  }
  template <class T>
  Ref<T> above() const {  // its own, else the nearest parent's
    return pick<T>(componentsAbove());
  }
  template <class T>
  Ref<T> first() const {  // its own, else the first below
    return pick<T>(componentsBelow(true));
  }
  template <class T>
  std::vector<Ref<T>> below(bool inactiveToo = true) const {  // its own and all below, in tree order
    std::vector<Ref<T>> all;
    for (Component* c : componentsBelow(inactiveToo))
      if (T* t = dynamic_cast<T*>(c)) all.push_back(t);
    return all;
  }
  const std::vector<Component*>& components() const { return m_components; }
  std::vector<Component*> componentsAbove() const;
  std::vector<Component*> componentsBelow(bool inactiveToo) const;

  Object& clone(Ref<Object> parent);  // usable in the next statement; keeps the template's local place
  void destroy(double delay = 0);     // at the end of the frame
  void destroyNow();                  // gone when it returns; its memory stays to the end of the frame
  void send(std::string_view method);
  void send(std::string_view method, const Arg&);  // to its components that list it in METHODS

  ~Object() override;

 private:
  friend struct World;
  template <class T>
  static Ref<T> pick(const std::vector<Component*>& all) {
    for (Component* c : all)
      if (T* t = dynamic_cast<T*>(c)) return t;
    return {};
  }
  Object() = default;
  void attach(Component*);
  Vec2 anchorPlace() const;  // where `anchored` counts from, in the parent's units

  Object* m_parent = nullptr;
  std::vector<Object*> m_children;
  std::vector<Component*> m_components;
  Vec3 m_pos, m_scale{1, 1, 1}, m_angles;
  Quat m_turn;
  Vec2 m_grow{100, 100}, m_pivot{0.5f, 0.5f}, m_min{0.5f, 0.5f}, m_max{0.5f, 0.5f};
  bool m_rect = false, m_self = true, m_live = false, m_asleep = false, m_dying = false;
  int m_scene = 0;
  int64_t m_order = 0;
};

// What makes an object do something: derive, list what the scene fills in FIELDS, and take the hooks that are needed.
// The engine calls them and catches what they throw.
class Component : public Thing {
 public:
  Object& object() const { return *m_object; }
  bool enabled() const { return m_enabled; }
  void setEnabled(bool);
  void destroy();  // this component only, at the end of the frame

  Run start(Routine);  // runs its body at once to the first wait; none can start on an inactive object
  void stopAll();      // the component that starts a routine decides when it stops
  void invoke(Callback<void()>, double delay, double every = 0);  // invoke({this, &Board::hideHint}, 10)
  void cancelInvoke(const Callback<void()>&);
  void cancelInvokes();
  bool isInvoking(const Callback<void()>&) const;

  virtual bool needsRect() const { return false; }  // its object gets a rectangle

 protected:
  virtual void onCreate() {}   // once, when its object is first active; the scene's values are in the fields
  virtual void onEnable() {}   // each time it becomes enabled on an active object
  virtual void onStart() {}    // once, before its first frame, after onCreate of all that was made with it
  virtual void onFixed() {}    // every 0.02 s of game time
  virtual void onUpdate() {}   // every frame
  virtual void onLate() {}     // every frame, after all updates, routines and animations
  virtual void onDisable() {}  // the reverse of onEnable
  virtual void onDestroy() {}  // once, if onCreate ran

 private:
  friend class Object;
  friend class Loop;
  friend struct World;
  Object* m_object = nullptr;
  int64_t m_order = 0;
  int m_routines = 0, m_calls = 0;
  bool m_enabled = true, m_asleep = false, m_creating = false, m_created = false, m_on = false, m_started = false;
};

}  // namespace eng
