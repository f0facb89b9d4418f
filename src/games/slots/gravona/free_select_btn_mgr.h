#pragma once

#include "engine/engine.h"
#include "engine/motion/animator.h"
#include "framework/game/ui/image_animation.h"

class GV_FreeSelectBtnCtrl;

// The screen behind the doors on which the player picks the free game's mode.
class GV_FreeSelectBtnMgr : public Component {
 public:
  struct SelectBtnInfo {
    Ref<GV_FreeSelectBtnCtrl> BtnCtrl;
    FIELDS(BtnCtrl)
  };
  Ref<Object> m_goFreeSelectCanvas, m_goFreeSelectCntr;
  std::vector<SelectBtnInfo> m_arrSelectBtnInfo;  // monkey, horse, tiger, phoenix, dragon
  Ref<pX_UImageAnimation> m_aniTurnDoor, m_aniCloseDoor, m_aniTurnDoorParticle;
  Ref<Animator> m_aniTopWord;

  int32_t m_iSelectID = 0;  // 0: no mode is marked

  void FadeOut(Callback<void()> CB);  // opens the door
  void ShowBtnList();
  void CloseDoor();

  FIELDS(m_goFreeSelectCanvas, m_goFreeSelectCntr, sized(m_arrSelectBtnInfo, 5), m_aniTurnDoor, m_aniCloseDoor,
         m_aniTurnDoorParticle, m_aniTopWord)
};
