#include "troubles.h"

#include <sys/resource.h>

#include <algorithm>
#include <array>
#include <csignal>
#include <filesystem>

#include "app/text/localization_system.h"
#include "engine/core/clock.h"
#include "engine/core/text.h"
#include "engine/service/device.h"
#include "engine/service/store.h"

using eng::Clock;

namespace {

// Nothing more can be written to any file.
void fillTheDisk(bool full) {
  std::signal(SIGXFSZ, SIG_IGN);
  rlimit size{};
  getrlimit(RLIMIT_FSIZE, &size);
  size.rlim_cur = full ? 0 : size.rlim_max;
  setrlimit(RLIMIT_FSIZE, &size);
}

}  // namespace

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
    m_server.tell("reset");
    fillTheDisk(false);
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
      "fault http>* -1 body <html>Welcome to the hotel</html>|fault http>* 2 cut 30|fault http>* 2 damage|"
      "fault game>* 1 cut 2|fault game>* 3 patch|fault game>* 3 patch|fault game>* 3 patch|silence 8|silence 20|"
      "silence 35|silence 60|strand 30|strand 1000|delay 3|money +5000|close base|close http|close login|close l1",
      "|");
  std::string trouble = troubles[size_t(upTo(int(troubles.size())))];
  if (trouble.ends_with("patch")) {
    static constexpr const char* bytes[] = {"00", "01", "10", "7f", "80", "ff", "ffffffff", "ffffff7f"};
    trouble += eng::text::format(" {0}:{1}", {upTo(upTo(4) ? 12 : 80), bytes[upTo(int(std::size(bytes)))]});
  }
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
  const int what = upTo(6);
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
    constexpr int64_t kDay = 86400000;
    const int64_t days = std::array{1, 1, 400, 20000}[size_t(upTo(4))];
    Clock::simulate(std::max<int64_t>(0, Clock::unixMs() + (upTo(2) ? kDay : -kDay) * days), 60 * (upTo(24) - 11));
  } else if (what == 3) {
    tell("the disk is full");
    fillTheDisk(true);
    m_ends = Clock::real() + upTo(200);
  } else if (what == 4) {
    tell("the system ends the client");
    endTheClient = true;
  } else {
    tell("another language is chosen");
    LocalizationSystem::ChangeAllLocalization(LocalizationSystem::Language(upTo(7)));
  }
}

void Troubles::damageAFile() {
  std::vector<std::string> all;
  for (const auto& entry : std::filesystem::recursive_directory_iterator(eng::files::folder()))
    if (entry.is_regular_file()) all.push_back(entry.path());
  if (all.empty()) return;
  std::ranges::sort(all);
  const std::string& file = all[size_t(upTo(int(all.size())))];
  std::string bytes = eng::files::read(file);
  if (bytes.empty()) return;
  const size_t at = size_t(upTo(int(bytes.size())));
  if (upTo(2))
    bytes.resize(at);
  else
    bytes[at] = char(upTo(256));
  eng::files::write(file, bytes);
}
