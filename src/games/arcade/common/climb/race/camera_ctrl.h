#pragma once

#include "engine/engine.h"
#include "engine/motion/clips.h"

namespace climb {

class TableReader;

// Something that the view passes as it rises: at its own speed when `share` is 1, slower the farther away it is.
struct Layer {
  Ref<Object> object;
  float share = 1;

  void showFrom(float height) const { object->setPos({object->pos().x, -height * share}); }
  FIELDS(object, share)
};

// The view of the race. It follows the leader from below, from ever farther as the race goes on.
class CameraCtrl : public Component {
 public:
  std::vector<Layer> m_vecLayer;
  Ref<Clips> m_Animator;  // "Plus" and "Minus"
  float smoothTime = 0.01f, m_fMaxTargetValue = 1;
  int32_t m_iTargetOffsetOriginValue = 0;
  std::vector<int32_t> m_iOffsetValueGate{10, 25, 40, 60, 80, 100, 130}, m_iOffsetIndexGate{5, 10, 15, 20, 25, 30, 35};

  bool m_bIsUpdateCameraPosition = false;  // it follows

  void ParamInit();
  void Camera_Y_UpDate(const TableReader&);  // each tick
  void MoveCamera(float targetPosY, float secs);
  float aimAtLeader(const TableReader&);  // gives that height
  void CamSizePlus() { m_Animator->play("Plus"); }
  void CamSizeMinus() { m_Animator->play("Minus"); }
  float height() const { return m_height; }
  FIELDS(m_vecLayer, m_Animator, smoothTime, m_fMaxTargetValue, m_iTargetOffsetOriginValue, m_iOffsetValueGate,
         m_iOffsetIndexGate)

 private:
  void UpdateOffset(const TableReader&);
  void show(float height);

  float m_height = 0, m_target = 0, velocity = 0;
  float m_fTargetCurrentY = 0;  // the leader's height, when the target was last placed
  int32_t m_iTargetOffsetValue = 0;
  double m_offsetRestsUntil = 0;
};

}  // namespace climb
