#include "troubles.h"

#include <array>

#include "app/text/localization_system.h"
#include "engine/core/clock.h"
#include "engine/core/text.h"
#include "engine/service/device.h"

using eng::Clock;

Troubles::Troubles(Kind kind, backend::Control& server, uint32_t seed)
    : m_kind(kind), m_server(server), m_chance(seed) {}

bool Troubles::explain() const {
  constexpr double kAfterEffects = 90;  // a message that was lost at the end is missed later
  return m_ends > 0 || Clock::real() < m_felt + kAfterEffects;
}

void Troubles::mayCome() {
  if (m_ends > 0 && Clock::real() > m_ends) end();
  if (m_kind == Nothing || Clock::real() < m_calmUntil || upTo(12)) return;
  m_kind == Network ? troubleTheNetwork() : troubleTheDevice();
}

void Troubles::end() {
  if (m_ends > 0) {
    tell("all is well again");
    for (const char* line : {"clear", "set Version 4.140.163", "set ServerState 1", "set GroupName",
                             "set GroupAllowed 1", "set WrongBundleCrc 0"})
      m_server.tell(line);
    m_felt = Clock::real();
  }
  m_ends = 0;
  m_calmUntil = Clock::real() + 60 + upTo(240);
}

void Troubles::troubleTheNetwork() {
  static const auto troubles = eng::text::split(
      "script kick|script shutdown|script drop|script drop|script drop|silence 150|script refuse-first-login 5|"
      "script refuse-first-login 33|script refuse-login 3|script refuse-base 9|script refuse-transfer 04|"
      "script no-transfer|script transfer-times-out|script transfer-breaks-off|script no-player|script update|"
      "script maintenance|script no-platform-login|script platform-fails|script platform-is-empty|"
      "script platform-babbles|script no-themes|script refuse-join 30|script join-again|script odd-place|"
      "script drop-at-join|script drop-in-round 10|script game-gone|script game-left|script expel 40|"
      "script damage-once Gravona|script damage-always Gravona|script wrong-bundle|script half-a-list Gravona|"
      "script no-bundle Gravona|script slow-bundle Gravona|script bytes|script burst|script long-frame|"
      "script endless-frame|fault base>* -1 delay 3|fault http>* -1 delay 8|fault http>* -1 status 500|"
      "fault http>* -1 drop|fault http>* 3 close|fault base+ -1 drop|fault login+ 2 drop|fault l1+ 3 drop|"
      "fault game>* 1 drop|fault game>* 1 close|fault game>* 3 delay 12|fault game>* 1 delay 4|"
      "silence 8|silence 20|silence 35|silence 60|delay 3|money +5000|close base|close http|close login|"
      "close l1",
      "|");
  const std::string& trouble = troubles[size_t(upTo(int(troubles.size())))];
  tell(trouble);
  if (m_ends == 0) m_ends = Clock::real() + upTo(60);
  try {
    m_server.tell(trouble);
  } catch (const std::exception&) {  // there is no such link or game now
  }
}

void Troubles::troubleTheDevice() {
  static constexpr eng::Vec2 sizes[] = {{1280, 720}, {1600, 720}, {960, 540}, {1680, 720}, {320, 180}, {2560, 1440}};
  constexpr double kWithoutReconnecting = 20;  // seconds
  const int what = upTo(4);
  const double secs = std::array{0.5, 5.0, 40.0, 400.0, 4000.0}[size_t(upTo(5))];
  if (what == 0) {
    tell("the client is put aside for " + std::to_string(int(secs)) + " s");
    eng::host::paused(true);
    m_server.time(Clock::real() + secs);
    eng::Loop::frame(secs);
    eng::host::paused(false);
    aside += secs;
    if (secs > kWithoutReconnecting) m_felt = Clock::real();
  } else if (what == 1) {
    tell("the screen is turned");
    eng::device().screen = sizes[upTo(int(std::size(sizes)))];
    eng::device().safeArea = {0, 0, eng::device().screen.x, eng::device().screen.y};
  } else if (what == 2) {
    tell("the clock is set");
    Clock::simulate(Clock::unixMs() + (upTo(2) ? 86400000 : -86400000), 60 * (upTo(24) - 11));
  } else {
    tell("another language is chosen");
    LocalizationSystem::ChangeAllLocalization(LocalizationSystem::Language(upTo(7)));
  }
}
