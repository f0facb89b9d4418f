/*
 * Turns touches on the field into a world position and a fish in focus. A press does what a drag
 * does, then looks for fish under the finger; the focus stays until another accepted fish replaces
 * it or clearFocus is called.
 */
#include "games/fish/common/forts/input_manager.h"

#include "engine/draw/camera.h"
#include "engine/service/device.h"
#include "engine/ui/input_source.h"

REGISTER_COMPONENT(fish::BD2Plus_InputManager)

namespace fish {

void BD2Plus_InputManager::clearFocus() {
  focusFishSID = -1;
  focusFishKind = enumFishKind::NONE;
}

std::optional<Vec2> BD2Plus_InputManager::mousePosition() const {
  if (device().platform == Device::Android || device().platform == Device::Ios) return {};
  return m_Coordinates->screenToWorld(input::pointer().pos);
}

// Tests three points on the diagonal, at 30, 50 and 70 percent. One that still reaches this
// surface is enough, so a small button over the middle does not count as a cover. Without a camera
// it counts as covered.
bool BD2Plus_InputManager::isCovered() const {
  const Ref<Camera> camera = input::cameraOf(object());
  if (!camera) return true;
  const auto corners = object().corners();
  const auto isOpen = [&](float share) {
    return input::touchAt(camera->toPixels(corners[0] + (corners[2] - corners[0]) * share)).get() == this;
  };
  return !isOpen(0.3f) && !isOpen(0.5f) && !isOpen(0.7f);
}

void BD2Plus_InputManager::onDrag(const Pointer& pointer) {
  m_touch = true;
  m_touchPosition = m_Coordinates->screenToWorld(pointer.pos);
}

void BD2Plus_InputManager::onDown(const Pointer& pointer) {
  onDrag(pointer);
  std::vector<FishHit> hits = m_FishSystem->Cast(m_touchPosition, 0, {});
  // Ranks ascend and each accepted hit overwrites the focus, so the highest rank wins, and among
  // equals the one cast last. onHitFish still fires for each accepted fish on the way.
  std::ranges::stable_sort(hits, {}, [](const FishHit& hit) { return hit.fish->rank(); });  // the last one stays
  for (const FishHit& hit : hits) {
    const FishIdentifier& fish = *hit.fish->identifier();
    if (fish.rank == Rank::Small && !m_FocusesSmallFish) continue;
    focusFishSID = fish.SID;
    focusFishKind = fish.fishKind;
    onHitFish(focusFishSID, focusFishKind);
  }
}

}  // namespace fish
