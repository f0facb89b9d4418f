#pragma once

#include "engine/motion/animator.h"
#include "framework/game/sound/game_sound_mgr.h"
#include "games/table/quibb9/rules/protocol.h"

namespace Quibb9 {

// The third card, large: the one above it slides aside, by itself or drawn by the player's finger.
class Q9_CheckCallPokeCtrl : public Component {
 public:
  Ref<GameSoundMgr> sounds;
  std::vector<Ref<Image>> m_PointImg;  // the three cards
  Ref<Object> m_CheckBtnObj, m_SelfCheckTick;
  Ref<Object> m_CallPoke;  // the card above
  Ref<Animator> m_CheckCallAnim;
  Event<> finished;
  Event<bool> covers;  // the whole screen

  void ShowCheckCall(const Cards&);
  void OnSelfCheckBtnClick();
  void OnRelease();
  bool isShown() const { return m_CheckCallAnim->object().activeSelf(); }
  FIELDS(sounds, sized(m_PointImg, 3), m_CheckBtnObj, m_SelfCheckTick, m_CallPoke, m_CheckCallAnim)
  METHODS(OnSelfCheckBtnClick, OnRelease)

 protected:
  void onCreate() override;

 private:
  void ActiveCheckAnim(bool active);
  void OnDragTrigger(const Pointer&);
  void beginSound() { sounds->playOn(1, "CheckCallStart", 0, true); }
  void endSound();
  void showThird();
  Routine AutoCheckCallCor();
  Routine SelfCheckCallBegin();
  Routine SelfCheckCallEnd();

  Cards m_pokerDataList;
  bool m_bIsSelfCheck = false, m_bSelfCheckStart = true;
};

}  // namespace Quibb9
