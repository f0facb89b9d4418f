#pragma once

#include <optional>

#include "engine/motion/animator.h"
#include "platform_slots/core/slot_audio_manager.h"
#include "platform_slots/pages/popup_tips.h"

namespace QEB_GAME_EX {

// The tip that invites to the extra bet while that is off, unless the player has said never again. In a game that
// begins inside a special game it waits for the end of that round.
class ExtraBetTipWindowCtrl : public GamePopupTipBase {
 public:
  void Init() override;
  void Show() override;
  virtual void OnClickTipUnshow();
  virtual void OnClickOK();

  // For the window's animations.
  void AnimCallHideComplete() { Hide(); }
  void PlayAudioWithStepAppear() { audio::once("extra_item_appear"); }
  void PlayAudioWithClickButton() { audio::once("extra_board_clicksample"); }
  void PlayAudioWithLoop() { m_LoopAudio = audio::loop("extra_board_around"); }
  void PlayAudioWithClose() { StopAudioWithLoop(), audio::once("extra_board_close"); }
  void StopAudioWithLoop() { audio::stop(m_LoopAudio); }

  std::string m_SaveName = "_tip_unshow", m_MainAnimHideTrigger = "Hide";
  Ref<Animator> m_MainAnimator;
  Ref<Image> m_TipToogleOn;  // the check mark
  FIELDS(m_SaveName, m_MainAnimHideTrigger, m_MainAnimator, m_TipToogleOn)
  METHODS(OnClickTipUnshow, OnClickOK, AnimCallHideComplete, PlayAudioWithStepAppear, PlayAudioWithClickButton,
          PlayAudioWithLoop, PlayAudioWithClose, StopAudioWithLoop)

 protected:
  void onEnable() override { m_TipToogleOn->color.a = 0; }
  bool CheckConditional() override;

 private:
  void OnMechineHostRoundEnd();
  bool m_IsTipUnshow = false, m_IsRecovery = false;
  std::optional<Vec3> m_place;  // from where it flies to the button
  audio::Source m_LoopAudio;
  Subscriptions m_heard;
};

// A banner that plays once; its animation calls AnimCallEnd.
class ExtraBetHeaderCtrl : public Component {
 public:
  void Show(Callback<void()> ended);
  void AnimCallEnd();
  void Hide() { object().setActive(false); }
  METHODS(AnimCallEnd, Hide)

 private:
  Callback<void()> Event_End;
};

// A game's own pictures and words for the platform's offer of the extra bet, which looks for it in the scene. What is
// none stays as the offer has it.
class CustomExtraBetCtrlBase : public Component {
 public:
  Ref<Picture> m_imgExtraBetBg, m_imgXBtn;
  std::vector<Ref<Picture>> m_imgContent;  // up to six: three pairs
  std::string m_txtExplanatorytext;
  FIELDS(m_imgExtraBetBg, m_imgXBtn, m_imgContent, m_txtExplanatorytext)
};

}  // namespace QEB_GAME_EX
