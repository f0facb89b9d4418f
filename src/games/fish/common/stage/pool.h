#pragma once

#include "engine/engine.h"
#include "engine/scene/scene.h"

namespace fish {

// A pool whose templates are the children of one inactive object, each known by its name.
class BD2Plus_Pool : public Pool {
 public:
  Object& Spawn(std::string_view shape, Vec2 at = {});  // throws when there is none to be had
  template <class T>
  T& Spawn(std::string_view shape, Vec2 at = {}) {
    return *Spawn(shape, at).get<T>();
  }
  void Despawn(Ref<Object>, float delay = 0);  // what is not out of this pool is left alone
  static void Recycle(Object&);                // into the pool that it stands in

  FIELDS_ON(Pool, m_Shapes)

 protected:
  void onCreate() override;

 private:
  Ref<Object> m_Shapes;
};

}  // namespace fish
