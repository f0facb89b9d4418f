#pragma once

#include "engine/engine.h"
#include "engine/motion/animator.h"

// The god of wealth beside the wheel. One animator moves his body and arms, another his head; their states are named
// like the enumerators.
class JP_GodCtrl : public Component {
 public:
  struct GodAction {
    ENUM(Kind, int32_t, None = -1, ComeIn, Get, Wash, Throw, Wait, Up, Down, ShowLoop, Yahoo, Out)
  };
  struct GodPosture {
    ENUM(Kind, int32_t, None = -1, Up_To_Sid = 1, Front, Side, Front_Finger, Up)
  };
  enum GodShow : int32_t { Wait_Ack, Start_Spin, Stop_Spin, Show_Award };

  void PlayGodShow(GodShow, bool special);
  void Clear();

  Ref<Animator> m_animAction, m_animPosture, m_animSpStopEfft;
  Ref<Object> m_goSpSpinBg;
  FIELDS(m_animAction, m_animPosture, m_animSpStopEfft, m_goSpSpinBg)

 private:
  void PlayAction(GodAction::Kind, GodAction::Kind queued = GodAction::None);
  void PlayPosture(GodPosture::Kind, GodPosture::Kind queued = GodPosture::None);
  void play(Animator&, std::string_view state, std::string_view queued);
};
