#pragma once

#include "engine/engine.h"

namespace Vyrn {

// The platform kit's one lasting object, "VyrnObject". It is made when it is first needed, stays when scenes go, and
// carries the kit's components and routines.
struct VyrnObject {
  static constexpr std::string_view Name = "VyrnObject";

  static Object& gameobject();
  static bool AddGameObject(Object&);  // as a child, in its place in the world; false: there is a child of that name

  template <class T>
  static T& EnsureComponent() {
    if (const Ref<T> there = gameobject().get<T>()) return *there;
    return gameobject().add<T>();
  }
};

// A component of which there is one, on that object, made when it is first asked for:
//
//   class LogMonitor : public VyrnSingletonBehavior<LogMonitor> { ... };      LogMonitor::Inst().begin();
template <class T>
class VyrnSingletonBehavior : public Component {
 public:
  static T& Inst() {
    if (!s_inst) s_inst = VyrnObject::gameobject().add<T>();
    return *s_inst;
  }
  static bool EnsureExist() {  // whether there was one
    const bool exists = bool(s_inst);
    Inst();
    return exists;
  }

 private:
  static inline Ref<T> s_inst;
};

}  // namespace Vyrn

namespace VyrnForPlexa {  // what the application wraps of the kit lives on the same object
using Vyrn::VyrnObject;
using Vyrn::VyrnSingletonBehavior;
}  // namespace VyrnForPlexa
