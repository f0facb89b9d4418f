/*
 * Small helpers for slot scenes: they shorten scores, work out curve points, show objects from a
 * fresh state and report errors. They keep no state of their own; spawnAt builds on showAnew, and
 * errors leave through the SlotGDK.
 */
#include "platform_slots/core/slot_base_func.h"

#include <cmath>

#include "engine/draw/camera.h"
#include "engine/motion/animator.h"
#include "engine/scene/scene.h"
#include "platform_slots/core/slot_gdk.h"

namespace QEB_GAME_EX {

void SlotBaseFunc::SetBaseCameraClearType() {
  if (const auto cameras = Camera::all(); !cameras.empty()) cameras.front()->clear = {0, 0, 0, 1};
}

// Digits are cut, never rounded up: 12,399 gives 123 tenths, so 12.3 and "K", while 12,000 gives
// 120 and drops the decimals. Each unit starts at ten of itself, so 9,999 stays in full.
std::string SlotBaseFunc::ScoreAbbr(double score, int decimals, bool checkBillions) {
  const auto in = [&](double unit, const char* suffix) {
    const double tenths = std::floor(score / (unit / 10));
    return text::number(tenths / 10, "N" + std::to_string(std::fmod(tenths, 10) > 0 ? decimals : 0)) + suffix;
  };
  if (score >= 1e10 && checkBillions) return in(1e9, "B");
  if (score >= 1e7) return in(1e6, "M");
  return score >= 1e4 ? in(1e3, "K") : text::number(int32_t(score), "N0");
}

Vec3 SlotBaseFunc::SquareBezier(float t, Vec3 p0, Vec3 p1, Vec3 p2) {
  return p0 * ((1 - t) * (1 - t)) + p1 * (2 * (1 - t) * t) + p2 * (t * t);
}

// Hiding comes first so that an object already visible is enabled again too, and showing comes
// last so that it appears with its animators reset.
void SlotBaseFunc::showAnew(Object& shown) {
  shown.setActive(false);
  for (const Ref<Animator>& animator :
       shown.below<Animator>()) {  // with another controller it begins at its first state
    const Ref<Controller> own = std::exchange(animator->controller, nullptr);
    animator->step(0);
    animator->controller = own;
  }
  shown.setActive(true);
}

Ref<Object> SlotBaseFunc::spawnAt(Pool& pool, Ref<Object> shape, Ref<Object> parent, Vec3 worldPos) {
  const Ref<Object> spawned = pool.spawn(shape, (parent ? *parent : pool.object()).toLocal(worldPos), parent);
  spawned->setWorldPos(worldPos);
  if (spawned->first<Animator>()) showAnew(*spawned);
  return spawned;
}

// Types are hundreds and codes single digits, so the sum keeps both readable: InitError with
// StartGame is "201".
void ErrorCode::SendErrorCodeEvent(Type type, Code code, std::string_view why) {
  log::write(log::Warning, why);
  SlotGDK::Instance().Error(std::to_string(int(type) + int(code)));
}

}  // namespace QEB_GAME_EX
