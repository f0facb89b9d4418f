#pragma once

#include "engine/engine.h"
#include "engine/motion/animator.h"
#include "framework/game/ui/image_animation.h"

class GV_FreeSelectBtnCtrl;

// The screen behind the doors on which the player picks the free game's mode. The bet's gold-symbol level decides how
// many modes are open. The choice counts once its effect has played: then m_iSelectID is marked.
class GV_FreeSelectBtnMgr : public Component {
 public:
  struct SelectBtnInfo {
    Ref<GV_FreeSelectBtnCtrl> BtnCtrl;
    FIELDS(BtnCtrl)
  };
  Ref<Object> m_goFreeSelectCntr;
  std::vector<SelectBtnInfo> m_arrSelectBtnInfo;  // monkey, horse, tiger, phoenix, dragon
  Ref<pX_UImageAnimation> m_aniTurnDoor, m_aniCloseDoor, m_aniTurnDoorParticle;
  Ref<Animator> m_aniTopWord;

  int32_t m_iSelectID = 0;  // 0: no mode is marked

  void FadeOut(Callback<void()> CB);  // opens the door
  void ShowBtnList();
  void CloseDoor();

  FIELDS(m_goFreeSelectCntr, sized(m_arrSelectBtnInfo, 5), m_aniTurnDoor, m_aniCloseDoor, m_aniTurnDoorParticle,
         m_aniTopWord)

 protected:
  void onCreate() override;

 private:
  void _OnBtnSelect(GV_FreeSelectBtnCtrl&);
  void showHeading(bool);
  void fadeClosedDoor();
  Routine _DelayToAppear();
  int32_t m_iStatus = 0;  // the last mode that is open
};
