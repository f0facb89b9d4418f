#include "engine/draw/calm.h"

#include <bit>
#include <initializer_list>
#include <string>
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
int g_calm = 0;                     // pictures since something has moved
int g_still = 0, g_changes = 0;     // since something has changed, and how often it had, with little time between

int waysOf(const Object& o) {
  const auto found = g_ornaments.find(&o);
  return found != g_ornaments.end() && found->second.frame == Clock::frame() ? found->second.ways : 0;
}

void see(uint64_t value) { g_seen = mixed(g_seen, value); }
void seeAll(std::initializer_list<float> values) {
  for (const float v : values) see(uint64_t(std::bit_cast<uint32_t>(v)));
}
void see(Vec3 v) { seeAll({v.x, v.y, v.z}); }
void see(const Color& c) { seeAll({c.r, c.g, c.b, c.a}); }

}  // namespace

void adorn(const Object& o, Way way) {
  if (!g_maySpare) return;
  constexpr size_t kMost = 4000;
  if (g_ornaments.size() > kMost) g_ornaments.clear();
  g_ornaments[&o] = {Clock::frame(), way | waysOf(o)};
}

// An ornament may lie on something that moves, and show something else: both is seen.
void lookAt(const Widget& w) {
  g_isOrnament = false;
  if (!g_maySpare) return;
  const int own = waysOf(w.object());
  int all = own;
  for (const Object* o = w.object().parent().get(); o; o = o->parent().get()) all |= waysOf(*o);
  const auto* image = dynamic_cast<const Image*>(&w);
  const auto* label = dynamic_cast<const Label*>(&w);
  g_isOrnament = own || (all && (image || label));
  if (!g_isOrnament) return;
  for (const Object* o = &w.object(); o; o = o->parent().get()) {
    const int ways = waysOf(*o);
    if (!(ways & Shifts)) see(o->pos());
    if (!(ways & Turns)) see(o->angles());
    if (!(ways & Grows)) see(o->scale());
  }
  const Vec2 size = w.object().size();
  seeAll({size.x, size.y});
  if (label) see(std::hash<std::string>()(label->text));
  if (own & Looks) return;
  see(w.color);
  see(w.tint);
  if (!image) return;
  see(std::bit_cast<uintptr_t>(image->picture.get()));
  seeAll({image->fill, image->blur, image->window.x, image->window.y});
}

void seeShape(uint64_t hash) {
  if (g_maySpare && !g_isOrnament) see(hash);
}

void wake() { g_calm = 0; }

bool sparesPicture() {
  constexpr int kCalm = 60, kLittle = 4;  // pictures
  constexpr int kMotion = 3;              // changes; two countdowns may change one after the other
  constexpr float kFast = 0.02f;          // a slower frame would leave too few
  g_maySpare = windowOpen() && Renderer::get().inMemory();
  if (!g_maySpare) return false;
  if (std::exchange(g_wasSpared, false)) return false;
  const uint64_t seen = std::exchange(g_seen, 0);
  ++g_calm;
  ++g_still;
  if (std::exchange(g_before, seen) != seen) {
    g_changes = g_still <= kLittle ? g_changes + 1 : 1;
    g_still = 0;
    if (g_changes >= kMotion) g_calm = 0;
  }
  return g_wasSpared = g_calm > kCalm && g_still > kLittle && Clock::realDt() < kFast;
}

}  // namespace eng::calm
