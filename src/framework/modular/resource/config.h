#pragma once

#include "framework/modular/core/singleton.h"
#include "framework/modular/game_logger.h"
#include "framework/modular/resource/game_resource.h"

namespace plexaMobile {

// Settings that a game loads once from a bundle and reads everywhere: derive, FIELDS, REGISTER_COMPONENT. They outlive
// the unloading of their bundle, and end with the GameEngine.
template <class T>
class Config : public DataAsset, public ISingleton {
 public:
  static T& Get() {
    if (!_instance) throw NullRef("You should be load config first. Using Load(bundleName, assetName) to load it.");
    return *_instance;
  }
  static void Load(const std::string& bundleName, const std::string& assetName) {
    if (_instance) return GameLogger::Log(assetName + " config has been loaded.", LogType::Warning);
    _instance = GameResource::LoadAsset<T>(bundleName, assetName);
    if (!_instance) throw NullRef(text::format("Failed to load config: {0}, {1}", {bundleName, assetName}));
    SingletonManager::Register(*_instance);
  }
  void DestroyInstance() override {  // its bundle frees it with what else nobody holds
    if (_instance.get() == this) _instance = nullptr;
    SingletonManager::Unregister(*this);
  }
  ~Config() override { SingletonManager::Unregister(*this); }

 private:
  static inline Ref<T> _instance;
};

}  // namespace plexaMobile
