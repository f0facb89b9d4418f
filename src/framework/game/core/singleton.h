#pragma once

#include "engine/core/world.h"
#include "engine/engine.h"
#include "engine/scene/scene.h"

// The one object of its class, made when it is first asked for: game data, join handlers, local servers.
//
//   class GV_GameData : public pX_Singleton<GV_GameData> { ... };      GV_GameData::Instance().m_iBet
//
// OnInit runs once for each object, before anybody else gets it.
template <class T>
class pX_Singleton : public Thing {
 public:
  static T& Instance() {
    if (!s_instance) {
      T* made = new T;
      made->OnInit();
      s_instance = made;
    }
    return *s_instance;
  }
  static void Release() {  // the next Instance() is a new one; the old one's memory lasts to the end of the frame
    if (T* old = std::exchange(s_instance, nullptr)) {
      old->end();
      post([old] { delete old; });
    }
  }
  static void DestroyInstance() {
    if (s_instance) s_instance->OnRelease();
    Release();
  }

 protected:
  pX_Singleton() = default;
  virtual void OnInit() {}
  virtual void OnRelease() {}

 private:
  static inline T* s_instance = nullptr;
};

// The component that `known` holds, else the first active one of its class, else one on a new object of that name.
template <class T>
T& pX_TheOne(Ref<T>& known, std::string_view name) {
  if (known) return *known;
  const auto found = scene::all<T>();
  if (!found.empty()) known = found[0];
  if (found.size() > 1)
    log::write(log::Failure, "[Singleton] There should never be more than 1 singleton: " + typeName(typeid(T)));
  if (!known) known = scene::create(name).template add<T>();
  return *known;
}

// The one component of its class in the scene: game controllers, launchers of lobby features. Without one in the scene,
// an object with one is made. Derived classes that take onCreate or onDestroy call the base's, too.
template <class T>
class pX_SingletonMono : public Component {
 public:
  static T& Instance() { return pX_TheOne(s_instance, "[Singleton] " + typeName(typeid(T))); }
  static bool Exists() { return bool(s_instance); }

 protected:
  void onCreate() override {
    if (!s_instance) s_instance = static_cast<T*>(this);
  }
  void onDestroy() override { s_instance = nullptr; }  // whichever of them goes: the next Instance() looks anew

 private:
  static inline Ref<T> s_instance;
};
