// Plays a game by its script and prints a row of what it costs, for tools/games. Times are this thread's own, so that a
// busy machine changes them little; drawing is done in memory, as without a graphics card.
#include <gtest/gtest.h>
#include <sys/resource.h>

#include <chrono>
#include <filesystem>
#include <numeric>
#include <thread>

#include "engine/assets/loader.h"
#include "engine/draw/painter.h"
#include "engine/draw/pixels.h"
#include "engine/draw/window.h"
#include "engine/engine.h"
#include "engine/service/device.h"
#include "games/test/game_visit.h"

namespace {

constexpr double kMegabyte = 1 << 20;
constexpr int kWidth = 1280, kHeight = 720;
constexpr std::chrono::milliseconds kFrame{20};

double threadMs() {
  timespec t;
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &t);
  return double(t.tv_sec) * 1e3 + double(t.tv_nsec) / 1e6;
}

// The client's share of each frame from now on: the backend's turn is left out.
class FrameTimes {
 public:
  explicit FrameTimes(Driver& d) : m_driver(d), m_backend(d.afterFrame) {
    m_began = {this, [this] {
      m_since = threadMs();
      m_frameEnds = std::chrono::steady_clock::now() + kFrame;
    }};
    d.afterFrame = [this] {
      all.push_back(threadMs() - m_since);
      m_backend();
      // Simulated time must not outrun the thread that reads pictures: while it has work, frames take real time.
      if (windowOpen() && Pixels::areComing()) std::this_thread::sleep_until(m_frameEnds);
    };
  }
  ~FrameTimes() {
    m_began = {};
    m_driver.afterFrame = m_backend;
  }
  double dearest() const { return std::ranges::max(all); }
  double busiestSecond() const {  // its mean
    constexpr long kFrames = 50;
    double most = 0;
    for (auto from = all.begin(); all.end() - from >= kFrames; from += kFrames / 5)
      most = std::max(most, std::accumulate(from, from + kFrames, 0.0) / kFrames);
    return most;
  }
  std::vector<double> all;

 private:
  static inline Callback<void()> m_began;
  static inline const bool kIsInLoop = (Loop::add(Loop::Arrivals, [] { m_began ? m_began() : void(); }), true);
  Driver& m_driver;
  Callback<void()> m_backend;
  double m_since = threadMs();
  std::chrono::steady_clock::time_point m_frameEnds;
};

double drawMs() {
  const bool isUpright = device().screen.y > device().screen.x;
  const int width = isUpright ? kHeight : kWidth, height = isUpright ? kWidth : kHeight;
  Renderer& out = Renderer::get();
  Texture* screen = out.make(width, height, true);
  out.begin(screen);
  const double since = threadMs();
  drawScreen(width, height);
  out.end();  // only now all is drawn
  const double ms = threadMs() - since;
  out.destroy(screen);
  return ms;
}

double filesMb(const std::string& folder) {
  double bytes = 0;
  for (const auto& file : std::filesystem::recursive_directory_iterator(assets::root() + "/" + folder))
    if (file.is_regular_file()) bytes += double(file.file_size());
  return bytes / kMegabyte;
}

double picturesMb(const std::string& folder) {
  double bytes = 0;
  for (const Ref<Picture>& p : Bundle::folder(folder)->all<Picture>())
    if (p->pixels) bytes += 4.0 * p->pixels->width() * p->pixels->height();
  return bytes / kMegabyte;
}

double residentMb() {
  rusage usage;
  getrusage(RUSAGE_SELF, &usage);
  return double(usage.ru_maxrss) / 1024;
}

TEST(Budget, OfTheGame) {
  const GamePlayer player = gamePlayers().at(0);
  GameVisit visit({player.folder});
  openWindow("budget", {kWidth, kHeight});
  visit.d.run(0.5);  // the lobby's pictures come first
  double entering = 0, update = 0;
  {
    const FrameTimes frames(visit.d);
    visit.enter(player);
    entering = frames.dearest();
  }
  closeWindow();

  std::vector<double> draws;
  visit.eachHalfSecond = [&draws] {
    drawMs();  // what is new is decoded
    draws.push_back(drawMs());
  };
  const FrameTimes frames(visit.d);
  for (const std::string& deal : player.deals) visit.play(deal);
  update = frames.busiestSecond();
  std::ranges::sort(draws);

  const double resident = residentMb();
  std::printf("row\t%s\t%.1f\t%.0f\t%.0f\t%.2f\t%.1f\t%.0f\t%s\n", player.folder.c_str(), filesMb(player.folder),
              picturesMb(player.folder), resident, update, draws.at(draws.size() * 9 / 10), entering,
              player.standIns.empty() ? "" : "stand-ins");
}

}  // namespace
