#pragma once

#include "engine/engine.h"

namespace hollisk {

// The horse that parades over the betting screen until bets are laid.
class LeaderHorseCtrl : public Component {
 public:
  Ref<Object> m_RootObj;
  Vec2 m_MoveUnit{100, 0};  // a second's way

  void Init();
  void GoOut();  // to the right, and away
  void Hide();
  FIELDS(m_RootObj, m_MoveUnit)

 protected:
  void onUpdate() override;

 private:
  void face(bool right);
  bool m_bGOWalk = false, m_bGoRight = true, m_bGoOut = false;
  float m_iRightLimit = 600;
};

}  // namespace hollisk
