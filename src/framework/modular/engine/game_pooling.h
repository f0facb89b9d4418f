#pragma once

#include <map>
#include <memory>

#include "engine/scene/scene.h"
#include "framework/modular/core/module.h"

namespace plexaMobile {
namespace Pooling {

// The clones of one template, in a Pool on their container. The one that came back longest ago goes out next.
class PrefabPool : public Thing {
 public:
  const std::string name;
  const Ref<Object> prefab;

  PrefabPool(std::string poolName, Ref<Object> shape, Ref<Object> parent, int initialCapacity);
  Object& Spawn(Vec3 position = {}, Quat rotation = {});  // in the world
  void Recycle(Ref<Object> instance);                     // one that is not out from here is destroyed
  void RecycleAll() { m_pool->despawnAll(); }
  void Release();  // destroys all clones, and the template

 private:
  Ref<Pool> m_pool;
  Ref<Object> m_ownContainer;  // where none was given
};

class PoolModule : public Module {
 public:
  Ref<PrefabPool> CreatePrefabPool(const std::string& poolName, Ref<Object> prefab, Ref<Object> parent,
                                   int initialCapacity);
  Ref<PrefabPool> GetPrefabPool(const std::string& poolName) const;
  void RemovePrefabPool(Ref<PrefabPool>);
  void Release() override;

 private:
  std::map<std::string, std::unique_ptr<PrefabPool>> _prefabPools;
};

}  // namespace Pooling

struct GamePooling {
  static inline Ref<Pooling::PoolModule> module;

  // None: the name is taken.
  static Ref<Pooling::PrefabPool> CreatePrefabPool(const std::string& poolName, Ref<Object> prefab, Ref<Object> parent,
                                                   int initialCapacity) {
    return module->CreatePrefabPool(poolName, prefab, parent, initialCapacity);
  }
  static Ref<Pooling::PrefabPool> GetPrefabPool(const std::string& poolName) { return module->GetPrefabPool(poolName); }
  static void RemovePrefabPool(Ref<Pooling::PrefabPool> pool) {
    if (pool) module->RemovePrefabPool(pool);
  }
};

}  // namespace plexaMobile
