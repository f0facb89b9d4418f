#include <sys/time.h>

#include <algorithm>
#include <array>
#include <chrono>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <ctime>
#include <mutex>
#include <thread>

#include "engine/core/clock.h"
#include "engine/core/state.h"

namespace eng {

namespace {

constexpr double kLongestFrame = 0.1;  // game time never jumps further: what a hiccup took is dropped
constexpr int kMostSteps = 5;

struct Time {
  float dt = 0, realDt = 0;
  double now = 0, real = 0, owed = 0;  // owed: game time that no fixed step has covered yet
  int64_t frame = 0;
  bool inFixed = false, simulated = false;
  int64_t simulatedMs = 0;
  double simulatedFrom = 0;
  int minutesEast = 0;
} g_time;

struct Posted {
  std::mutex lock;
  std::vector<Callback<void()>> calls;
  static Posted& it() {
    static auto* const posted = new Posted;  // never destroyed: threads may still post when the program ends
    return *posted;
  }
};

std::array<std::vector<Callback<void()>>, Loop::Draw + 1>& steps() {
  static std::array<std::vector<Callback<void()>>, Loop::Draw + 1> all;
  return all;
}

void run(Loop::Step step) {
  for (size_t i = 0; i < steps()[step].size(); ++i) {
    const Callback<void()> call = steps()[step][i];
    attempt(nullptr, "frame", [&] { call(); });
  }
}

const std::thread::id g_mainThread = std::this_thread::get_id();

}  // namespace

float Clock::dt() { return g_time.inFixed ? fixedDt : g_time.dt; }
float Clock::realDt() { return g_time.realDt; }
double Clock::now() { return g_time.now; }
double Clock::real() { return g_time.real; }
int64_t Clock::steadyTicks() { return std::llround(g_time.real * 1e7); }
int64_t Clock::frame() { return g_time.frame; }

int64_t Clock::unixMs() {
  if (g_time.simulated) return g_time.simulatedMs + std::llround((g_time.real - g_time.simulatedFrom) * 1000);
  return std::chrono::duration_cast<std::chrono::milliseconds>(std::chrono::system_clock::now().time_since_epoch())
      .count();
}

Date Clock::local(int64_t unixMs) {
  time_t secs = time_t(std::floor(double(unixMs) / 1000));
  tm t{};
  if (g_time.simulated) {
    secs += g_time.minutesEast * 60;
    gmtime_r(&secs, &t);
  } else {
    localtime_r(&secs, &t);
  }
  return {t.tm_year + 1900, t.tm_mon + 1, t.tm_mday, t.tm_hour, t.tm_min, t.tm_sec, t.tm_wday};
}

int64_t Clock::ticks() {
  const int64_t ms = unixMs();
  int64_t east = g_time.minutesEast * 60;
  if (!g_time.simulated) {
    const time_t secs = ms / 1000;
    tm t{};
    localtime_r(&secs, &t);
    east = t.tm_gmtoff;
  }
  return (ms + east * 1000 + 62135596800000) * 10000;  // from the year 1 to 1970
}

void Clock::simulate(int64_t unixMs, int minutesEastOfUtc) {
  g_time.simulated = true;
  g_time.simulatedMs = unixMs;
  g_time.simulatedFrom = g_time.real;
  g_time.minutesEast = minutesEastOfUtc;
}

void Loop::add(Step step, Callback<void()> call) { steps()[step].push_back(std::move(call)); }

void post(Callback<void()> call) {
  const std::lock_guard guard(Posted::it().lock);
  Posted::it().calls.push_back(std::move(call));
}

void Loop::frame(double realSecs) {
  World& w = World::it();
  Time& t = g_time;
  ++t.frame;
  t.realDt = float(realSecs);
  t.real += realSecs;
  const double dt = std::min(realSecs, kLongestFrame) * Clock::scale;
  t.dt = float(dt);
  t.now += dt;

  std::vector<Callback<void()>> arrived;
  {
    const std::lock_guard guard(Posted::it().lock);
    arrived.swap(Posted::it().calls);
  }
  for (const auto& call : arrived) attempt(nullptr, "arrival", [&] { call(); });
  run(Arrivals);
  run(Input);

  // A hook may switch others: those behind it have their turn in the same round, but for those that it has made.
  const auto each = [&w](std::string_view hook, void (Component::*method)()) {
    const int64_t firstNew = w.nextOrder;
    for (size_t i = 0; i < w.on.size() && w.on[i]->m_order < firstNew;) {
      Component* const c = w.on[i];
      if (c->m_started) attempt(c, hook, [&] { (c->*method)(); });
      if (i < w.on.size() && w.on[i] == c)
        ++i;
      else
        i = size_t(std::ranges::upper_bound(w.on, c->m_order, {}, &Component::m_order) - w.on.begin());
    }
  };

  w.startPending();
  t.owed = std::min(t.owed + dt, kMostSteps * double(Clock::fixedDt) + 1e-6);
  for (; t.owed >= Clock::fixedDt - 1e-6; t.owed -= Clock::fixedDt) {
    ++w.fixedSteps;
    t.inFixed = true;
    each("onFixed", &Component::onFixed);
    run(Fixed);
    w.runRoutines(World::AtFixed);
    t.inFixed = false;
  }
  w.startPending();
  each("onUpdate", &Component::onUpdate);
  run(Tweens);
  w.runRoutines(World::AtUpdate);
  w.runCalls();
  run(Players);
  each("onLate", &Component::onLate);
  run(Layout);
  run(Draw);
  w.runRoutines(World::AtEnd);
  w.bury();
}

void logError(const Thing* owner, std::string_view what, std::string_view message) {
  std::string line;
  if (owner) line = typeName(typeid(*owner)) + ", ";
  line += what;
  const auto* component = dynamic_cast<const Component*>(owner);
  if (component) line += " (" + component->object().path() + ")";
  log::write(log::Failure, line + ": " + std::string(message));
  if (component) world::broken(*component);
}

namespace log {

void write(Level level, std::string_view line) {
  static std::mutex lock;
  static const Level least = std::getenv("CLIENT_DEBUG") ? Debug : std::getenv("CLIENT_QUIET") ? Warning : Info;
  if (level >= least) {
    const std::lock_guard guard(lock);
    std::fprintf(stderr, "%c %9.2f  %.*s\n", "DIWE"[level], Clock::real(), int(line.size()), line.data());
  }
  if (std::this_thread::get_id() == g_mainThread)
    written(level, line);
  else
    post([level, text = std::string(line)] { written(level, text); });
}

}  // namespace log

}  // namespace eng
