#include "app/download/pool_object_manager.h"

#include <algorithm>

namespace KVL {

PoolObjectManager& PoolObjectManager::Instance() {
  static auto& manager = *new PoolObjectManager;
  return manager;
}

void PoolObjectManager::AddPooledObject(int32_t typeID, Ref<Object> objectKind, int32_t cacheSize) {
  const auto [kind, isNew] = m_PooledObjectDict.try_emplace(typeID);
  const auto warn = [](const std::string& text) { log::write(log::Warning, text + "! METHOD: AddPooledObject"); };
  if (!isNew) return warn("WARNING: TypeID = " + std::to_string(typeID) + " already existed");
  if (!objectKind) return warn("WARNING: ObjectKind == null");
  if (cacheSize < 1) return warn("WARNING: Size <= 0");
  for (int32_t i = 0; i < cacheSize; ++i) {
    Object& copy = objectKind->clone({});
    copy.setActive(false);
    kind->second.push_back(copy);
  }
}

void PoolObjectManager::RemovePooledObject(int32_t typeID) {
  if (sleeping(typeID)) m_PooledObjectDict.erase(typeID);
}

std::vector<Ref<Object>>* PoolObjectManager::sleeping(int32_t typeID) {
  const auto found = m_PooledObjectDict.find(typeID);
  if (found != m_PooledObjectDict.end()) return &found->second;
  log::write(log::Warning, "WARNING: TypeID = " + std::to_string(typeID) + " not found!");
  return nullptr;
}

Ref<Object> PoolObjectManager::SpawnObject(int32_t typeID) {
  auto* const all = sleeping(typeID);
  if (!all) return {};
  std::erase_if(*all, [](const Ref<Object>& o) { return !o; });  // those that went with their scene
  if (all->empty()) {
    log::write(log::Warning, "WARNING: Count <= 0! METHOD: SpawnObject");
    return {};
  }
  const Ref<Object> copy = all->back();
  all->pop_back();
  copy->setActive(true);
  return copy;
}

void PoolObjectManager::CacheObject(int32_t typeID, Object& object) {
  auto* const all = sleeping(typeID);
  if (!all || std::find(all->begin(), all->end(), Ref<Object>(object)) != all->end()) return;
  object.setActive(false);
  all->push_back(object);
}

}  // namespace KVL
