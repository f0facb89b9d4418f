#pragma once

#include <memory>
#include <mutex>

#include "engine/scene/scene.h"
#include "framework/modular/core/module.h"

namespace plexaMobile {

struct ISingleton {
  virtual ~ISingleton() = default;
  virtual void DestroyInstance() = 0;
};

// Knows the library's singletons, so that the GameEngine can destroy them all at its end.
struct SingletonManager {
  static void Init();
  static void Register(ISingleton&);
  static void Unregister(ISingleton&);
  static void Release();
  static void logCreation(const std::type_info&);
};

// The one object of its class, made when it is first asked for, by any thread.
template <class T>
class Singleton : public Thing, public ISingleton {
 public:
  static T& Instance() {
    const std::lock_guard guard(_lock);
    if (!_instance) create();
    return *_instance;
  }
  void DestroyInstance() override {  // its memory lasts to the end of the frame
    const std::lock_guard guard(_lock);
    if (_instance != this) return;
    OnRelease();
    _instance = nullptr;
    SingletonManager::Unregister(*this);
    end();
    post([this] { delete this; });
  }

 protected:
  virtual void OnInit() = 0;  // may not ask for its own Instance()
  virtual void OnRelease() = 0;

 private:
  static void create() {
    if (_creating) throw Error(dottedName(typeid(T)) + " is asked for while it is being created");
    struct Creating {
      Creating() { _creating = true; }
      ~Creating() { _creating = false; }
    } creating;
    std::unique_ptr<Singleton> made(new T);
    made->OnInit();
    SingletonManager::Register(*made);
    _instance = static_cast<T*>(made.release());
    SingletonManager::logCreation(typeid(T));
  }

  static inline std::recursive_mutex _lock;
  static inline T* _instance = nullptr;
  static inline bool _creating = false;
};

// The one component of its class: the scene's, else one on a new object. Unless it says otherwise it outlives its
// scene. Derived classes that take onCreate, onStart or onDestroy call the base's, too.
template <class T>
class SingletonMono : public Component, public ISingleton {
 public:
  static T& Instance() {
    if (_instance) return *_instance;
    const auto found = scene::all<T>();
    if (!found.empty()) _instance = found[0];
    if (found.size() > 1) throw Error("There should never be more than 1 instance.");
    if (found.empty()) {
      _instance = scene::create("[Singleton] " + shortName(typeid(T))).template add<T>();
      SingletonManager::logCreation(typeid(T));
    }
    return *_instance;
  }
  void DestroyInstance() override { object().destroy(); }
  virtual bool isPresistent() const { return true; }

 protected:
  virtual void OnInit() = 0;  // before its first frame
  virtual void OnRelease() = 0;

  void onCreate() override {
    if (isPresistent()) scene::keep(object());
  }
  void onStart() override {
    OnInit();
    SingletonManager::Register(*this);
  }
  void onDestroy() override {
    SingletonManager::Unregister(*this);
    OnRelease();
    _instance = nullptr;
  }

 private:
  static inline Ref<T> _instance;
};

}  // namespace plexaMobile
