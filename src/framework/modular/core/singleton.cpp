/*
 * Keeps the list of registered singletons behind one lock and, when the engine ends, destroys
 * those that are still in it.
 */
#include "framework/modular/core/singleton.h"

#include <algorithm>

#include "engine/core/world.h"
#include "framework/modular/game_logger.h"

namespace plexaMobile {
namespace {

struct KnownSingletons {
  std::recursive_mutex lock;
  std::vector<ISingleton*> all;
};
// Made at first use and never freed, so the lock and the list are still there for a singleton that
// unregisters late in the program's end.
KnownSingletons& knownSingletons() {
  static auto* known = new KnownSingletons;
  return *known;
}

}  // namespace

void SingletonManager::Init() {
  const std::lock_guard guard(knownSingletons().lock);
  knownSingletons().all.clear();
}

void SingletonManager::Register(ISingleton& singleton) {
  const std::lock_guard guard(knownSingletons().lock);
  if (!std::ranges::count(knownSingletons().all, &singleton)) knownSingletons().all.push_back(&singleton);
}

void SingletonManager::Unregister(ISingleton& singleton) {
  const std::lock_guard guard(knownSingletons().lock);
  std::erase(knownSingletons().all, &singleton);
}

// One may destroy another on its way, so each is looked for again when its turn comes.
void SingletonManager::Release() {
  // Gives a copy and lets go of the lock, so that DestroyInstance runs without it and can change
  // the list during the loop.
  const auto now = [] {
    const std::lock_guard guard(knownSingletons().lock);
    return knownSingletons().all;
  };
  for (ISingleton* s : now())
    if (std::ranges::count(now(), s)) attempt(nullptr, "DestroyInstance", [s] { s->DestroyInstance(); });
  Init();
}

void SingletonManager::logCreation(const std::type_info& type) {
  GameLogger::Log("[Singleton] " + dottedName(type) + " is created.", LogType::System);
}

}  // namespace plexaMobile
