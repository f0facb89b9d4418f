#include "app/main/application_states.h"

#include "app/main/engine_money.h"
#include "engine/scene/scene.h"

static void logPhase(std::string_view name) {
  log::write(log::Info, text::format("{0}: {1:0.00}", {name, Clock::real()}));
}

void LoginGameState::OnInit() {
  scene::load("Prepare");
  logPhase("Prepare");
}
bool LoginGameState::OnWaitLocalReady() {
  constexpr float kSplashScreenTime = 0.5f;
  m_SplashTimeStamp += Clock::dt();
  return m_SplashTimeStamp <= kSplashScreenTime;
}
void LoginGameState::OnRunEnter() { logPhase("Login"); }

void PlayGameState::OnInit() { logPhase("Play"); }

void ExitGameState::OnRunEnter() {
  if (const auto engine = scene::one<EngineMoney>()) engine->Close();
}
