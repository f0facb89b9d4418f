#include "games/arcade/common/climb/race/camera_ctrl.h"

#include <algorithm>
#include <cmath>

#include "games/arcade/common/climb/rules/motion_table.h"

REGISTER_COMPONENT(climb::CameraCtrl)

namespace climb {
namespace {
constexpr float kCameraOriY = -15, kHighestTarget = 9469;
constexpr double kOffsetRest = 0.1;
}  // namespace

void CameraCtrl::ParamInit() {
  m_iTargetOffsetValue = m_iTargetOffsetOriginValue;
  m_fTargetCurrentY = m_target = kCameraOriY;
  velocity = 0;
  m_bIsUpdateCameraPosition = true;
  m_Animator->stop();
  m_Animator->object().setScale({1, 1, 1});
  show(kCameraOriY);
}

void CameraCtrl::Camera_Y_UpDate(const TableReader& lanes) {
  if (!m_bIsUpdateCameraPosition) return;
  const float m_fMaxCurrentY = std::ranges::max(lanes.m_fCurrentY);
  if (m_fMaxCurrentY > 0 && std::abs(m_fMaxCurrentY - m_fTargetCurrentY) > m_fMaxTargetValue) {
    m_fTargetCurrentY = m_fMaxCurrentY;
    m_target = std::min(m_fTargetCurrentY - float(m_iTargetOffsetValue), kHighestTarget);
    if (Clock::now() >= m_offsetRestsUntil) UpdateOffset(lanes);
  }
  MoveCamera(m_target, smoothTime);
}

void CameraCtrl::UpdateOffset(const TableReader& lanes) {
  for (const int segment : lanes.m_iMoveIndexShowOnScreen)
    for (size_t gate = 0; gate < m_iOffsetIndexGate.size(); ++gate) {
      if (segment < m_iOffsetIndexGate[gate] || m_iTargetOffsetValue > m_iOffsetValueGate.at(gate)) continue;
      ++m_iTargetOffsetValue;
      m_offsetRestsUntil = Clock::now() + kOffsetRest;
      break;
    }
}

float CameraCtrl::aimAtLeader(const TableReader& lanes) {
  return m_target = std::ranges::max(lanes.m_fCurrentY) - float(m_iTargetOffsetValue);
}

void CameraCtrl::MoveCamera(float targetPosY, float secs) {
  show(smoothDamp(m_height, targetPosY, velocity, secs, Clock::dt()));
}

void CameraCtrl::show(float height) {
  m_height = height;
  for (const Layer& layer : m_vecLayer) layer.showFrom(height);
}

}  // namespace climb
