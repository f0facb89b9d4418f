/*
 * Holds the movement that the roaming fish and some bosses share: placing at the plan's start,
 * swimming straight ahead, and bouncing off the edges. A fish's rotation is its heading, so
 * whoever turns it also steers it.
 */
#include "games/fish/zanqui/sea/roaming.h"

namespace BD2PlusZQ {

void putAtTheStart(Object& fish, const FishPlan& plan) {
  fish.setPos(vec3(plan.law() ? plan.law()->StartPoint : plan.line()->PtArray.front()));
  Face(fish, plan.law() ? plan.law()->Direction : Vec2{});
}

std::optional<Vec2> Ricochet(Object& fish, float step, float lookAhead, BD2Plus_CameraManager& camera,
                             float cameraForce) {
  Vec2 d = HeadingOf(fish);
  // The point ahead is tested, so the nose turns back and not the middle of the body. In a corner
  // x turns first and y is left for a later call.
  const Vec2 ahead = vec2(fish.pos()) + d * lookAhead;
  if (std::abs(ahead.x) > kField.half.x) {
    d.x = -d.x;
    camera.ForceCamera({d.x < 0 ? -1.f : 1.f, 0}, cameraForce);
  } else if (std::abs(ahead.y) > kField.half.y) {
    d.y = -d.y;
    camera.ForceCamera({0, d.y < 0 ? -1.f : 1.f}, cameraForce);
  }
  fish.setPos(fish.pos() + vec3(d * step));
  // The fish itself has not been turned. The caller must Face the returned heading, or the next
  // call starts from the old one again.
  return kField.IsInsideScreen(ahead) ? std::optional<Vec2>() : d;
}

void KillAnotherFish(const FishBase& newcomer, const fish::BD2Plus_FishSystem& system) {
  for (FishBase* fish : system.GetFishInScene(newcomer.Info().Kind))
    if (fish != &newcomer) fish->Release();
}

void RoamingFish::OnSpawned() {
  BonusFishBase::OnSpawned();
  putAtTheStart(*m_Transform, m_Plan);
}

void RoamingFish::UpdateMoving(float) {
  if (m_FishSystem.clock().m_TimePaused) return;
  m_Transform->setPos(vec3(position() + HeadingOf(*m_Transform) * (MOVE_SPD * Clock::dt())));
  if (isFarOut(position())) enter(State::DEAD);
}

void RoamingFish::ToGetting() {
  constexpr int TOP_2_LAYER_ORDER = TOP_LAYER_ORDER + 1;
  FishBase::ToGetting();
  sprite().SetOrder(TOP_2_LAYER_ORDER);
  // Takes off all stacked looks, ice among them, before the bonus begins.
  ApplyEffect(Effect::DEFAULT);
}

}  // namespace BD2PlusZQ
