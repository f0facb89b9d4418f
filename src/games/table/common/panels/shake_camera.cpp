/*
 * Swings a camera's position, angles and height around the values it had when the component was
 * enabled, and lets a second component run several such cameras as one. Every swing is computed
 * from those starting values, so nothing adds up from frame to frame and a share of 0 restores
 * them. Settings must be in place before enabling, because the rounded cycle count is taken over
 * only then.
 */
#include "games/table/common/panels/shake_camera.h"

#include <cmath>

REGISTER_COMPONENT(table::ShakeCamera)
REGISTER_COMPONENT(table::ShakeCameraControl)

namespace table {

void ShakeCamera::onEnable() {
  currentTime = 0;
  curCycle = 0;
  startPosition = object().pos();
  startAngles = object().angles();
  startSize = object().get<eng::Camera>()->height / 2;
  if (shake.fCycleCount > 0) shake.cycleCount = int32_t(std::nearbyint(shake.fCycleCount));
}

void ShakeCamera::onUpdate() {
  if (curCycle >= shake.cycleCount) return setEnabled(!shake.autoDisable);
  // A long frame may pass several cycles, and the remainder carries into the next. After the last
  // cycle the camera is put back at once; the following update decides about disabling.
  for (currentTime += shake.unscaleTime ? Clock::realDt() : Clock::dt(); currentTime >= shake.cycleTime;
       currentTime -= shake.cycleTime)
    if (++curCycle >= shake.cycleCount) return swing(0);
  // With six cycles the strength is 1 in the first, 5/6 in the second and 1/6 in the last.
  const float strength = shake.fixShake ? 1 : float(shake.cycleCount - curCycle) / float(shake.cycleCount);
  // 360 degrees swing to both sides within a cycle; 180 give only the positive half of the sine,
  // out and back.
  swing(strength * std::sin(currentTime / shake.cycleTime * (shake.bothDir ? 360 : 180) * kRadians));
}

void ShakeCamera::swing(float share) {
  object().setPos(startPosition + shake.positionShake * share);
  object().setAngles(startAngles + shake.angleShake * share);
  if (const auto camera = object().get<eng::Camera>(); camera && shake.orthographicSize != startSize)
    camera->height = 2 * (startSize + shake.orthographicSize * share);
}

void ShakeCameraControl::SetMode(int32_t modeID) {
  // at() throws for an unknown mode, or for one with fewer entries than there are cameras.
  for (size_t i = 0; i < Camera.size(); ++i) Camera[i]->shake = Mode.at(size_t(modeID)).Camera_Data.at(i);
}

void ShakeCameraControl::onEnable() {
  for (const auto& camera : Camera) camera->setEnabled(true);
}

void ShakeCameraControl::onUpdate() {
  // A camera whose autoDisable is false stays enabled and so keeps this component running too.
  if (std::ranges::none_of(Camera, [](const auto& camera) { return camera->enabled(); })) setEnabled(false);
}

}  // namespace table
