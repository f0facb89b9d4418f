#pragma once

#include <mutex>

#include "engine/engine.h"
#include "engine/scene/scene.h"

namespace VyrnGame {

// The one object of its class, made when it is first asked for, by whichever thread.
template <class T>
class ISingleton : public Thing {
 public:
  static T& Instance() {
    const std::lock_guard guard(s_locker);
    if (!s_instance) s_instance = new T;
    return *s_instance;
  }
  static void Release() {  // the next Instance() is a new one; the old one's memory lasts to the end of the frame
    if (T* old = std::exchange(s_instance, nullptr)) {
      old->end();
      post([old] { delete old; });
    }
  }

 private:
  static inline T* s_instance = nullptr;
  static inline std::recursive_mutex s_locker;
};

// The one component of its class that the scene's author has placed. A second one destroys its whole object.
template <class T>
class ISingletonMono : public Component {
 public:
  static Ref<T> Instance() {
    if (!s_instance) s_instance = scene::one<T>();
    if (!s_instance) log::write(log::Failure, "該物件尚未建立，無法獲得實體");
    return s_instance;
  }

 protected:
  virtual void onAwake() {}  // not for one that Instance() has found before it was created

  void onCreate() final {
    T* self = static_cast<T*>(this);
    if (!s_instance) {
      s_instance = self;
      onAwake();
    } else if (s_instance.get() != self) {
      object().destroy();
    }
  }

 private:
  static inline Ref<T> s_instance;
};

}  // namespace VyrnGame
