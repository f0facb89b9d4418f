/*
 * Makes a pool entry of each child of the shapes object, and adds stricter spawning and more
 * lenient returning to the engine's pool.
 */
#include "games/fish/common/stage/pool.h"

#include "games/fish/common/stage/event_system.h"
#include "games/fish/common/stage/game_data.h"

REGISTER_COMPONENT(fish::BD2Plus_Pool)
REGISTER_COMPONENT(fish::BD2Plus_EventSystem)
REGISTER_COMPONENT(fish::BD2Plus_GameData)

namespace fish {

void BD2Plus_Pool::onCreate() {
  constexpr int kMostOfAShape = 1000;
  for (const Ref<Object>& shape : m_Shapes->children()) entries.push_back({.shape = shape, .limit = kMostOfAShape});
  Pool::onCreate();
}

Object& BD2Plus_Pool::Spawn(std::string_view shape, Vec2 at) {
  const Ref<Object> spawned = spawn(shape, vec3(at));
  if (!spawned) throw Error(name + " has no " + std::string(shape));
  return *spawned;
}

void BD2Plus_Pool::Despawn(Ref<Object> spawned, float delay) {
  // A timer and the effect's own end may both ask for the return. This is tested when the call is
  // made, not when the delay is over.
  if (isSpawned(spawned)) despawn(spawned, delay);
}

void BD2Plus_Pool::Recycle(Object& spawned) {
  // The pool is looked for among the object's parents; outside of one, nothing happens.
  if (const auto pool = spawned.above<BD2Plus_Pool>()) pool->Despawn(spawned);
}

}  // namespace fish
