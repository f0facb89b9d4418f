#include "engine/draw/calm.h"

#include <bit>
#include <unordered_map>
#include <utility>

#include "engine/core/clock.h"
#include "engine/draw/renderer.h"
#include "engine/draw/window.h"

namespace eng::calm {
namespace {

struct Ornament {
  int64_t frame = 0;  // the last one in which it was that
  int ways = 0;
};
std::unordered_map<const Object*, Ornament> g_ornaments;
bool g_maySpare = false;  // else nothing here costs anything
bool g_isOrnament = false, g_wasSpared = false;
uint64_t g_seen = 0, g_before = 0;  // in the last picture of what is no ornament, and in the one before
int g_calm = 0;                     // pictures since something has happened

int waysOf(const Object& o) {
  const auto found = g_ornaments.find(&o);
  return found != g_ornaments.end() && found->second.frame == Clock::frame() ? found->second.ways : 0;
}

void see(Vec3 v) {
  for (const float part : {v.x, v.y, v.z}) g_seen = mixed(g_seen, std::bit_cast<uint32_t>(part));
}

}  // namespace

void adorn(const Object& o, Way way) {
  if (!g_maySpare) return;
  constexpr size_t kMost = 4000;
  if (g_ornaments.size() > kMost) g_ornaments.clear();
  g_ornaments[&o] = {Clock::frame(), way | waysOf(o)};
}

// An ornament may lie on something that moves.
void lookAt(const Widget& w) {
  g_isOrnament = g_maySpare && waysOf(w.object()) && !dynamic_cast<const Label*>(&w);
  if (!g_isOrnament) return;
  for (const Object* o = &w.object(); o; o = o->parent().get()) {
    const int ways = waysOf(*o);
    if (!(ways & Shifts)) see(o->pos());
    if (!(ways & Turns)) see(o->angles());
    if (!(ways & Grows)) see(o->scale());
  }
}

void see(uint64_t shape) {
  if (g_maySpare && !g_isOrnament) g_seen = mixed(g_seen, shape);
}

void wake() { g_calm = 0; }

bool sparesPicture() {
  constexpr int kCalm = 60;
  constexpr float kFast = 0.02f;  // a slower frame would leave too few
  g_maySpare = windowOpen() && Renderer::get().inMemory();
  if (!g_maySpare) return false;
  if (std::exchange(g_wasSpared, false)) return false;
  const uint64_t seen = std::exchange(g_seen, 0);
  g_calm = std::exchange(g_before, seen) == seen ? g_calm + 1 : 0;
  return g_wasSpared = g_calm > kCalm && Clock::realDt() < kFast;
}

}  // namespace eng::calm
