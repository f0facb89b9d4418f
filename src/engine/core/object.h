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
class Object final : public Thing {
 public:
  std::string name, tag;
  int layer = 0;  // layer 0 to 31: for cameras and queries
  bool active() const;
  bool activeSelf() const;
  void setActive(bool);  // active(): itself and all its parents
  Ref<Object> parent() const;
  void setParent(Ref<Object> parent, Keep::Kind);  // none: the top of the scene
  std::vector<Ref<Object>> children() const;
  int index() const;
  void setIndex(int);  // the last child is on top; -1: to the end
  Ref<Object> find(std::string_view path) const;
  std::string path() const;  // "Clear&ReBet/Clear": below itself, inactive ones too
  Vec3 pos() const;
  void setPos(Vec3);
  Vec3 worldPos() const;
  void setWorldPos(Vec3);
  Vec3 scale() const;
  void setScale(Vec3);
  Vec3 worldScale() const;
  Vec3 angles() const;
  void setAngles(Vec3);
  Vec3 worldAngles() const;  // degrees, counter-clockwise, read back in [0, 360)
  Quat turn() const;
  void setTurn(Quat);
  Quat worldTurn() const;
  void setWorldTurn(Quat);
  Vec3 toWorld(Vec3 local) const;
  Vec3 toLocal(Vec3 world) const;
  Vec3 up() const;
  Vec3 right() const;
  bool hasRect() const;
  Vec2 size() const;
  void setSize(Vec2);
  Vec2 pivot() const;
  void setPivot(Vec2);  // a widget, size or anchor brings a rectangle
  Vec2 anchorMin() const;
  Vec2 anchorMax() const;
  void setAnchors(Vec2 min, Vec2 max);
  Vec2 anchored() const;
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
  Ref<T> above() const {
    return pick<T>(componentsAbove());
  }  // its own, else the nearest parent's
  template <class T>
  Ref<T> first() const {
    return pick<T>(componentsBelow(true));
  }  // its own, else the first below
  template <class T>
  std::vector<Ref<T>> below(bool inactiveToo = true) const {  // its own and all below, in tree order
    std::vector<Ref<T>> all;
    for (Component* c : componentsBelow(inactiveToo))
      if (T* t = dynamic_cast<T*>(c)) all.push_back(t);
    return all;
  }
  std::vector<Component*> components() const, componentsAbove() const, componentsBelow(bool inactiveToo) const;
  Object& clone(Ref<Object> parent);
  void destroy(double delay = 0);
  void destroyNow();
  void send(std::string_view method);
  void send(std::string_view method, const Arg&);  // to its components that list it in METHODS
 private:
  template <class T>
  static Ref<T> pick(const std::vector<Component*>& all) {
    for (Component* c : all)
      if (T* t = dynamic_cast<T*>(c)) return t;
    return {};
  }
  void attach(Component*);
};
class Component : public Thing {
 public:
  Object& object() const { return *m_object; }
  bool enabled() const;
  void setEnabled(bool);
  Run start(Routine);
  void stopAll();  // the component that starts a routine decides when it stops
  void invoke(Callback<void()>, double delay, double every = 0);  // invoke({this, &Board::hideHint}, 10)
  void cancelInvoke(const Callback<void()>&);
  void cancelInvokes();
  bool isInvoking(const Callback<void()>&) const;

 protected:
  virtual void onCreate() {}
  virtual void onEnable() {}
  virtual void onStart() {}
  virtual void onFixed() {}
  virtual void onUpdate() {}
  virtual void onLate() {}
  virtual void onDisable() {}
  virtual void onDestroy() {}

 private:
  friend class Object;
  friend class Loop;
  Object* m_object = nullptr;
};

}  // namespace eng
