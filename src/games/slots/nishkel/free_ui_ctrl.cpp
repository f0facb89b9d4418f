/*
 * Moves a stone door in and out, either with two tablets to choose from or as a plain curtain.
 * Both ways in go through turnIn and both ways out through TurnOutWithType, so they share one
 * panel, one animator and the same sounds. The tablets' buttons are enabled at the end of
 * StartFreeSelect and disabled as the door starts to leave.
 */
#include "games/slots/common/remblo/free_ui_ctrl.h"

#include "engine/motion/animator.h"
#include "engine/motion/players.h"
#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/downbar/game_down_bar.h"
#include "framework/game/downbar/game_down_bar_msg_mgr.h"
#include "framework/game/sound/game_sound_mgr.h"

// Nishkel's choice is written on a stone door, which also closes, without it, over every other change of look. With the
// extra bet a purple scatter throws more spins onto both tablets.
class NK_FreeUICtrl : public RembloFreeUICtrl {
 public:
  Ref<PX_U_GameDownBar> SlotBar;
  Ref<Panel> m_cgSelectGame;
  Ref<Animator> m_aniCtrlSelectUI;
  Ref<Object> m_goSelectObj;
  Ref<Image> m_imgStepByStepScatter;
  Ref<Object> m_tfExtraIcon, m_tfExtraIconStartPos;
  std::vector<Ref<Particles>> m_psAddFly, m_psAddCircle;  // by FreeType

  void Init() override {
    RembloFreeUICtrl::Init();
    stopAll();
    // The fade is killed before alpha is set, or it would go on writing its own values over the 0.
    tween::killOn(m_cgSelectGame);
    m_cgSelectGame->alpha = 0;
    m_cgSelectGame->object().setActive(false);
    tween::killOn(m_tfExtraIcon);
    m_tfExtraIcon->setScale({0, 0, 1});
  }

  void SetFreeUI(remblo::FreeType type) override {
    RembloFreeUICtrl::SetFreeUI(type);
    m_imgStepByStepScatter->picture = WheelMgr->GetSymbolSprite(RembloWheelMgr::Red);
  }

  Routine StartFreeSelect(slot::Face face, remblo::Values red, std::vector<int32_t> extraTimes) override {
    turnIn(true);
    for (const Ref<Button>& tablet : m_btnSelect) tablet->object().get<Animator>()->play("Appear");
    co_await seconds(1.5);
    SndMgr->PlayBGM("BGM_FREE_SELECT");
    setMiniWheel(face, red);
    // Both branches hold the buttons back: without extra spins by a plain pause, with them until
    // the new numbers are on the tablets.
    if (extraTimes.empty())
      co_await seconds(2);
    else
      co_await ShowExtraAddSpinTimes(extraTimes);
    SetSelectBtn(true);
  }

  void TurnOutWithType(remblo::FreeType type) override {
    SetSelectBtn(false);
    clearMiniWheel();
    SndMgr->Play("SE_DOOR_TURN");
    SndMgr->DelayPlay("SE_DOOR_OUT", 1);
    // Started, not awaited: the caller goes on at once while the door is still leaving.
    start(turnOut(type == remblo::NormalFree ? "SelectGame_End" : "SelectGame_End(StepByStep)"));
  }

  void closeCurtain(bool) override { turnIn(false); }
  void openCurtain(bool isWayBack) override { TurnOutWithType(isWayBack ? remblo::StepByStep : remblo::NormalFree); }

  void showAddMoney(int32_t win) override {
    // Zero takes the message away, which is how the end of a prize's rolling clears it.
    win > 0 ? SlotBar->MsgMgr->ShowWinMsg("+" + text::number(inCents(win))) : SlotBar->MsgMgr->CloseMsg();
  }

  FIELDS_ON(RembloFreeUICtrl, SlotBar, m_cgSelectGame, m_aniCtrlSelectUI, m_goSelectObj, m_imgStepByStepScatter,
            m_tfExtraIcon, m_tfExtraIconStartPos, m_psAddFly, m_psAddCircle)

 protected:
  // The FreeType is also the tablet's place in m_btnSelect: the chosen one plays Active, the other
  // Unable.
  void onChosen(remblo::FreeType type) override {
    for (int each = 0; const Ref<Button>& tablet : m_btnSelect)
      tablet->object().get<Animator>()->play(each++ == type ? "Active" : "Unable");
  }

 private:
  void turnIn(bool hasChoice) {
    // A turnOut still under way would end by switching the panel off, so it is stopped before the
    // door comes in again.
    stopAll();
    m_cgSelectGame->object().setActive(true);
    m_goSelectObj->setActive(hasChoice);
    tween::killOn(m_cgSelectGame);
    tween::fade(m_cgSelectGame, 1, 0.5f);
    m_aniCtrlSelectUI->play("SelectGame_Start");
    SndMgr->Play("SE_DOOR_IN");
    SndMgr->DelayPlay("SE_DOOR_TURN", 0.75f);
  }

  // The clip's name is taken by value because the routine outlives the call that starts it; a
  // reference to the caller's temporary string would dangle after the first wait.
  Routine turnOut(std::string clip) {
    m_aniCtrlSelectUI->play(clip);
    co_await seconds(m_aniCtrlSelectUI->lengthOf(clip));
    co_await tween::fade(m_cgSelectGame, 0, 0.2f);
    m_cgSelectGame->object().setActive(false);
  }

  Routine ShowExtraAddSpinTimes(std::vector<int32_t> toValue) {
    constexpr float kJumpHeight = 50, kJumpTime = 0.8f;
    m_tfExtraIcon->setPos(m_tfExtraIconStartPos->pos());
    tween::scale(m_tfExtraIcon, {1, 1, 1}, 0.3f);
    // The growing above is not awaited and takes the same 0.3 seconds, so the icon arrives at its
    // parent's origin just as it reaches full size.
    co_await tween::move(m_tfExtraIcon, {}, 0.3f);
    co_await tween::scale(m_tfExtraIcon, {1.1f, 1.1f, 1}, 0.2f).loops(2, true);

    SndMgr->Play("SE_ADD_SPIN_PARTICLE");
    tween::scale(m_tfExtraIcon, {0, 0, 1}, 0.2f);
    for (size_t type = 0; type < m_psAddFly.size(); ++type) {
      Object& comet = m_psAddFly[type]->object();
      comet.setPos(m_tfExtraIcon->pos());
      m_psAddFly[type]->play();
      // The tween works in the space of the comet's parent, hence the conversion of the circle's
      // world position. m_psAddCircle needs an entry for each comet, or at() throws.
      tween::jump(&comet, comet.parent()->toLocal(m_psAddCircle.at(type)->object().worldPos()), kJumpHeight, 1,
                  kJumpTime);
    }
    // The jumps are not awaited, so this wait is what lets the circles burst as the comets land.
    // The numbers change 0.2 seconds later.
    co_await seconds(kJumpTime);
    for (const Ref<Particles>& circle : m_psAddCircle) circle->play();
    co_await seconds(0.2);
    SetSelectFreeTimes(toValue);
    for (const Ref<Label>& times : m_arrTxtSpinsTime) {
      times->object().setScale({2, 2, 1});
      tween::scale(&times->object(), {1, 1, 1}, 0.4f);
    }
  }
};
REGISTER_COMPONENT(NK_FreeUICtrl)
