#include "games/slots/common/remblo/free_ui_ctrl.h"

#include "engine/motion/animator.h"
#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/sound/game_sound_mgr.h"

// Remblatto's choice is a scroll that unrolls before curtains: step by step on the left, the normal free game on the
// right. A second pair of curtains hides the other changes of look.
class RBLT_FreeUICtrl : public RembloFreeUICtrl {
 public:
  Ref<Animator> m_FG_Curtain, m_MG_Curtain, m_Scroll;
  Ref<Panel> m_SelectUI;
  Ref<Object> m_goRembloJPBoard;
  Ref<Label> m_txtAddMoney;
  Ref<Object> m_goRecoverGroup;
  Ref<Label> m_txtCurTimes;
  std::vector<Ref<Object>> m_arrPromtType;  // by FreeType

  void Init() override {
    RembloFreeUICtrl::Init();
    tween::killOn(m_SelectUI);
    m_SelectUI->object().setActive(false);
    m_MG_Curtain->play("Away");
  }

  void SetFreeUI(remblo::FreeType type) override {
    RembloFreeUICtrl::SetFreeUI(type);
    m_goRembloJPBoard->setPos({0, type == remblo::NormalFree ? 200.f : 210.f, 0});
  }

  Routine StartFreeSelect(slot::Face face, remblo::Values red, std::vector<int32_t>) override {
    m_SelectUI->object().setActive(true);
    m_SelectUI->alpha = 1;
    m_Scroll->play("01_Appear");
    m_FG_Curtain->play("01_Appear");
    SndMgr->Play("SE_TURN_IN");
    co_await seconds(1.5);
    setMiniWheel(face, red);
    SetSelectBtn(true);
    SndMgr->PlayBGM("BGM_FREE_SELECT");
    co_await seconds(2);
  }

  void TurnOutWithType(remblo::FreeType) override {
    SetSelectBtn(false);
    clearMiniWheel();
    SndMgr->Play("SE_TURN_OUT");
    m_Scroll->play("Exit");
    m_FG_Curtain->play("03_Exit");
    tween::fade(m_SelectUI, 0, 1).ease(Ease::InCubic).onDone({this, [this] { m_SelectUI->object().setActive(false); }});
  }

  void closeCurtain(bool isWayBack) override {
    m_MG_Curtain->play("01_Close");
    SndMgr->Play(isWayBack ? "SE_TURN_MAIN_GAME" : "SE_CURAIN_ClOSE");
  }

  void openCurtain(bool isWayBack) override {
    m_MG_Curtain->play("02_Open");
    if (!isWayBack) SndMgr->Play("SE_CURAIN_OPEN");
  }

  void OpenRecoverFreePromt(remblo::FreeType type, int32_t played) override {
    m_goRecoverGroup->setActive(true);
    m_txtCurTimes->text = text::number(played);
    for (int each = 0; const Ref<Object>& words : m_arrPromtType) words->setActive(each++ == type);
  }
  void HideRecoverFreePromt() override { m_goRecoverGroup->setActive(false); }

  void showAddMoney(int32_t win) override {
    m_txtAddMoney->text = "+" + text::number(inCents(win));
    m_txtAddMoney->object().parent()->setActive(win > 0);
  }

  FIELDS_ON(RembloFreeUICtrl, m_FG_Curtain, m_MG_Curtain, m_Scroll, m_SelectUI, m_goRembloJPBoard, m_txtAddMoney,
            m_goRecoverGroup, m_txtCurTimes, m_arrPromtType)

 protected:
  void onChosen(remblo::FreeType type) override {
    m_Scroll->play(type == remblo::StepByStep ? "03_Select_L" : "03_Select_R");
  }
};
REGISTER_COMPONENT(RBLT_FreeUICtrl)
