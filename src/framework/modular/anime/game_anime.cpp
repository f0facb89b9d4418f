/*
 * Passes ticks and the final release on to the registered animators, which may join or leave
 * during a pass.
 */
#include "framework/modular/anime/game_anime.h"

#include <algorithm>

#include "engine/core/world.h"
#include "framework/modular/game_logger.h"

namespace plexaMobile {
namespace Anime {

void AnimeModule::UnRegister(IAnimator& ani) {
  // Set to null and not erased, so that a pass under way keeps its indexes.
  if (const auto found = std::ranges::find(_vecAni, &ani); found != _vecAni.end()) *found = nullptr;
}

void AnimeModule::each(Callback<void(IAnimator&)> call) {
  // The count is taken beforehand, so newcomers wait; the min covers a list that a nested call has
  // shortened.
  for (size_t i = 0, count = _vecAni.size(); i < std::min(count, _vecAni.size()); ++i)
    if (IAnimator* ani = _vecAni[i]) call(*ani);
  std::erase(_vecAni, nullptr);
}

void AnimeModule::Tick() {
  each([](IAnimator& ani) { ani.Tick(); });
}

void AnimeModule::Release() {
  each([this](IAnimator& ani) { attempt(this, "Release", [&] { ani.Release(); }); });
  _vecAni.clear();
}

}  // namespace Anime

void GameAnime::Join(Anime::IAnimator& ani, Anime::IAnimator::UpdateType& type, const Object& on) {
  if (type != Anime::IAnimator::ModuleUpdate) return;
  if (module) return RegisterAnim(ani);
  type = Anime::IAnimator::QuendarUpdate;
  GameLogger::Log(on.name + ":_UpdateType is Module, but Module is null!!", LogType::Error);
}

}  // namespace plexaMobile
