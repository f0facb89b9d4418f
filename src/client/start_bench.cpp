/*
 * Times a fresh process of the client until it logs its first picture, and reports its peak
 * memory. The benchmark forks a child that runs the client and reads the child's stderr through a
 * pipe until the awaited words come. The owning object kills and reaps the child when it is
 * destroyed.
 */
#include <benchmark/benchmark.h>
#include <sys/wait.h>
#include <unistd.h>

#include <chrono>
#include <csignal>
#include <filesystem>
#include <fstream>
#include <memory>
#include <string>

namespace {

// The whole client as a player starts it, from the call to its first picture, on a new device and without its servers.
// SDL_VIDEODRIVER=offscreen draws with OpenGL; without it, in memory.
class StartedClient {
 public:
  explicit StartedClient(const std::string& home) {
    int log[2];
    if (pipe(log)) return;
    m_id = fork();
    if (m_id == 0) {
      setenv("CLIENT_HOME", home.c_str(), 1);
      // The 0 keeps a driver that the caller has already set, while CLIENT_HOME above is replaced.
      setenv("SDL_VIDEODRIVER", "dummy", 0);
      setenv("SDL_AUDIODRIVER", "dummy", 0);
      dup2(log[1], 2);
      const std::string program = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "client";
      execl(program.c_str(), "client", nullptr);
      _exit(1);
    }
    // With the parent's own write end still open, fgets would wait forever after the child has
    // died instead of seeing the end.
    close(log[1]);
    m_log = fdopen(log[0], "r");
  }
  ~StartedClient() {
    // A failed fork leaves -1 here, and kill(-1) would signal every process it may.
    if (m_id > 0) kill(m_id, SIGKILL);
    if (m_id > 0) waitpid(m_id, nullptr, 0);
    if (m_log) fclose(m_log);
  }
  bool says(const char* words) {
    char line[1000];
    while (m_log && fgets(line, sizeof line, m_log))
      if (std::string_view(line).find(words) != std::string_view::npos) return true;
    return false;
  }
  double megabytes() const {
    std::ifstream in("/proc/" + std::to_string(m_id) + "/status");
    // The kernel gives the peak in kB: 204800 becomes 200.
    for (std::string line; std::getline(in, line);)
      if (line.starts_with("VmHWM:")) return std::stod(line.substr(6)) / 1024;
    return 0;
  }

 private:
  pid_t m_id = 0;
  FILE* m_log = nullptr;
};

void startToTheFirstPicture(benchmark::State& state) {
  const std::string home = std::filesystem::temp_directory_path() / ("client-bench-" + std::to_string(getpid()));
  for (auto _ : state) {
    const auto client = std::make_unique<StartedClient>(home);
    if (!client->says("The first picture")) state.SkipWithError("the client shows nothing");
    state.PauseTiming();
    state.counters["megabytes"] = client->megabytes();
    state.ResumeTiming();
  }
  std::filesystem::remove_all(home);
}
BENCHMARK(startToTheFirstPicture)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(1);

}  // namespace
