#pragma once

#include <map>

#include "engine/engine.h"

namespace KVL {

// Copies of templates, made beforehand and lent out by the number of their kind. A kind never grows. For pools that do,
// and belong to a scene, there is the engine's Pool.
class PoolObjectManager {
 public:
  static PoolObjectManager& Instance();

  void AddPooledObject(int32_t typeID, Ref<Object> objectKind, int32_t cacheSize);
  void RemovePooledObject(int32_t typeID);    // its copies stay where they are
  Ref<Object> SpawnObject(int32_t typeID);    // the one that came back last; none when all are out
  void CacheObject(int32_t typeID, Object&);  // takes it back, hidden

 private:
  std::vector<Ref<Object>>* sleeping(int32_t typeID);
  std::map<int32_t, std::vector<Ref<Object>>> m_PooledObjectDict;
};

}  // namespace KVL
