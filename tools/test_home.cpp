// Part of every test program: each test runs as on a new device, without screen and sound and with an empty folder for
// what the client keeps, and never touches the player's own.
#include <unistd.h>

#include <cstdlib>
#include <filesystem>
#include <string>

namespace {

const pid_t g_self = getpid();
const std::string g_home =
    (std::filesystem::temp_directory_path() / ("client-test-" + std::to_string(g_self))).string();

void clean() {
  std::error_code ignored;
  if (getpid() == g_self) std::filesystem::remove_all(g_home, ignored);
}

[[maybe_unused]] const bool g_ready = [] {
  clean();
  setenv("CLIENT_HOME", g_home.c_str(), 1);
  setenv("LANG", "en_US.UTF-8", 1);
  setenv("CLIENT_QUIET", "1", 0);
  unsetenv("LC_ALL");
  for (const char* driver : {"SDL_VIDEODRIVER", "SDL_AUDIODRIVER"}) setenv(driver, "dummy", 1);
  return std::atexit(clean) == 0;
}();

}  // namespace

#if __has_feature(thread_sanitizer)
// Libraries that were built without it: the film decoder's threads agree in ways that it can't see, and the HTTP
// library's look-up of names may outlive the program.
extern "C" const char* __tsan_default_suppressions() {
  return "race:libavcodec.so\nrace:libavutil.so\nthread:libcurl.so\n";
}
#endif
