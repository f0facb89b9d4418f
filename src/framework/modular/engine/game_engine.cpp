/*
 * Carries a game through its life: the modules are made and initialised first, then the game is
 * launched, and each frame ticks the modules before it. The way down begins with the game, while
 * singletons and modules still stand. A filled _modules marks an engine that was set up, and
 * without it neither start nor end does anything.
 */
#include "framework/modular/engine/game_engine.h"

#include "engine/core/world.h"
#include "engine/service/device.h"
#include "framework/modular/anime/game_anime.h"
#include "framework/modular/core/singleton.h"
#include "framework/modular/engine/game_input.h"
#include "framework/modular/engine/game_message.h"
#include "framework/modular/engine/game_pooling.h"
#include "framework/modular/engine/game_ui.h"
#include "framework/modular/game_logger.h"
#include "framework/modular/resource/game_resource.h"

namespace plexaMobile {

void GameEngine::Log(std::string_view message) {
  GameLogger::Log("GameEngine: " + std::string(message), LogType::System);
}

void GameEngine::onCreate() {
  // Checked before anything is changed, so a second engine leaves the clock, the globals and the
  // first one's facades as they are.
  if (_instance) throw Error("There should never be more than 1 GameEngine instance.");
  _instance = this;
  Log("Pre Init");
  Log("Init Quendar");
  m_frameRateBefore = std::exchange(Clock::targetFps, Globals::targetFrameRate);
  // Comes before the modules, since the input module picks its driver by Globals::isEditor.
  InitEngine();
  InitModules();
}

void GameEngine::InitEngine() {
  Log("Init Engine");
  const Device::Platform platform = device().platform;
  if (platform == Device::Editor) Globals::Platform = Platform::Windows;
  if (platform == Device::Ios) Globals::Platform = Platform::iOS;
  if (platform == Device::Android) Globals::Platform = Platform::Android;
  Globals::isEditor = platform == Device::Editor;
  Globals::isMobile = platform == Device::Ios || platform == Device::Android;
  Time::deltaTime = Clock::dt();
  Time::fixedTime = 0.033333335f;
  Time::startupTime = float(Clock::real());
}

template <class T>
T& GameEngine::RegisterModule() {
  Log("Register " + dottedName(typeid(T)));
  // The vector owns the module, but the reference stays good when it grows, as only the pointers
  // move.
  return static_cast<T&>(*_modules.emplace_back(std::make_unique<T>()));
}

void GameEngine::InitModules() {
  Log("Init Modules");
  SingletonManager::Init();
  GameResource::module = RegisterModule<Resource::ResourceModule>();
  GameInput::module = RegisterModule<Input::InputModule>();
  GameMessage::module = RegisterModule<Message::MessageModule>();
  GamePooling::module = RegisterModule<Pooling::PoolModule>();
  GameAnime::module = RegisterModule<Anime::AnimeModule>();
  GameUI::module = RegisterModule<UI::UIModule>();
  // A loop of its own, so that the facades are set before the first Init runs.
  for (const auto& module : _modules) module->Init();
}

void GameEngine::onStart() {
  if (_modules.empty()) return;
  Log("Init");
  m_game = LaunchGame();
  if (!m_game) throw Error("Failed to launch game");
  plexaMobile::Game& game = *m_game;
  Log("Launch " + shortName(typeid(game)));
  // m_game is set already, so after a failed Init the game still gets its Exit() in onDestroy.
  if (const int32_t status = game.Init()) throw Error("Failed to Init GameEngine: " + std::to_string(status));
}

void GameEngine::onUpdate() {
  Time::deltaTime = Clock::dt();
  // Goes by index because a tick may destroy the engine: onDestroy empties _modules, the loop then
  // ends, and m_game is null.
  for (size_t i = 0; i < _modules.size(); ++i) _modules[i]->Tick();
  if (m_game && m_game->IsRunning()) m_game->Tick();
}

void GameEngine::onFixed() {
  if (m_game && m_game->IsRunning()) m_game->FixedTick();
}

void GameEngine::onDestroy() {
  if (_modules.empty()) return;
  Log("Exit");
  if (m_game) attempt(m_game.get(), "Exit", [this] { m_game->Exit(); });
  SingletonManager::Release();
  for (const auto& module : _modules) attempt(module.get(), "Release", [&] { module->Release(); });

  // Any of them may be what is destroying the engine: they are none from now on, and are freed in the next frame.
  const auto retire = [](Thing* thing) {
    // There is no game if the engine ends before its start.
    if (!thing) return;
    thing->end();
    post([thing] { delete thing; });
  };
  retire(m_game.release());
  for (auto& module : std::exchange(_modules, {})) retire(module.release());
  Clock::targetFps = m_frameRateBefore;
  _instance = nullptr;
}

}  // namespace plexaMobile
