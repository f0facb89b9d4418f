#pragma once

#include "engine/engine.h"
#include "engine/motion/animator.h"

// Which symbols the base level makes golden: small beside the reels, and large on a board that comes up over them
// while the player changes the level. Each tier has an animator with the states "Dark", "Light" and "Dim".
class RembloActiveMgr : public Component {
 public:
  std::vector<Ref<Animator>> m_arrActiveAnimtor, m_arrActiveAnimtorS;  // by tier: large, small
  Ref<Object> m_rtActiveObjRoot, m_goWheelDark;
  std::string m_sTurnOff = "Dim";
  bool m_bUnknownIsDark = false;  // a level beyond the tiers; else it changes nothing

  void SetActiveAndTopJp(int level);
  void ShowActiveBar();
  void HideActiveBar();

  FIELDS(m_arrActiveAnimtor, m_arrActiveAnimtorS, m_rtActiveObjRoot, m_goWheelDark, m_sTurnOff, m_bUnknownIsDark)

 protected:
  void onCreate() override { m_ActiveObjStartPosition = m_rtActiveObjRoot->pos(); }

 private:
  void slide(float up, float secs);
  Vec3 m_ActiveObjStartPosition;
  int m_level = 0;
};
