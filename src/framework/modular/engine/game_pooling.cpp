#include "framework/modular/engine/game_pooling.h"

#include <limits>

#include "engine/core/world.h"
#include "framework/modular/game_logger.h"

namespace plexaMobile::Pooling {

PrefabPool::PrefabPool(std::string poolName, Ref<Object> shape, Ref<Object> parent, int initialCapacity)
    : name(std::move(poolName)), prefab(std::move(shape)) {
  if (!parent) parent = m_ownContainer = scene::create(name);
  Batch batch;  // the pool fills itself when it wakes
  m_pool = parent->add<Pool>();
  m_pool->name = name;
  m_pool->entries = {
      {prefab, initialCapacity, std::numeric_limits<int>::max(), std::numeric_limits<float>::infinity()}};
  batch.wake();
}

Object& PrefabPool::Spawn(Vec3 position, Quat rotation) {
  if (!prefab) throw NullRef("prefab is null.");
  const Ref<Object> instance = m_pool->spawn(prefab, m_pool->object().toLocal(position));
  if (!instance) throw NullRef("instance is null.");
  instance->setWorldTurn(rotation);
  return *instance;
}

void PrefabPool::Recycle(Ref<Object> instance) {
  if (!instance) return;
  if (!m_pool || !m_pool->isSpawned(instance)) return instance->destroy();
  m_pool->despawn(instance);
  if (!instance) return;
  instance->setWorldPos({});
  instance->setWorldTurn({});
  if (prefab) instance->setScale(prefab->scale());
}

void PrefabPool::Release() {
  if (prefab) prefab->destroyNow();
  if (m_pool) m_pool->destroy();
  if (m_ownContainer) m_ownContainer->destroy();
}

Ref<PrefabPool> PoolModule::CreatePrefabPool(const std::string& poolName, Ref<Object> prefab, Ref<Object> parent,
                                             int initialCapacity) {
  if (!prefab) throw NullRef("prefab cannot be null.");
  if (initialCapacity < 0) throw Error("capacity cannot be lower zero.");
  if (_prefabPools.contains(poolName)) return {};
  auto pool = std::make_unique<PrefabPool>(poolName, prefab, parent, initialCapacity);
  GameLogger::Log(poolName + " pool is created.", LogType::System);
  return *(_prefabPools[poolName] = std::move(pool));
}

Ref<PrefabPool> PoolModule::GetPrefabPool(const std::string& poolName) const {
  const auto found = _prefabPools.find(poolName);
  return found == _prefabPools.end() ? nullptr : found->second.get();
}

void PoolModule::RemovePrefabPool(Ref<PrefabPool> pool) {
  const std::string name = pool->name;
  pool->Release();
  _prefabPools.erase(name);
  GameLogger::Log(name + " pool is removed.", LogType::System);
}

void PoolModule::Release() {
  for (const auto& [name, pool] : std::exchange(_prefabPools, {})) pool->Release();
}

}  // namespace plexaMobile::Pooling
