#include "games/slots/common/seat/slot_bars.h"

#include <memory>

#include "app/main/game_app.h"
#include "engine/scene/scene.h"
#include "framework/game/bars/slot_bar.h"
#include "framework/game/bars/top_bar.h"
#include "framework/game/core/cmd_sender.h"
#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/downbar/game_down_bar_btn_mgr.h"
#include "framework/game/jackpot/jp_board_mgr.h"
#include "framework/game/jackpot/must_hit_jp_controller.h"
#include "framework/game/jackpot_games/shared_jackpot.h"
#include "games/slots/common/rules/slot_play.h"
#include "lobby/bars/lobby_top_bar.h"

REGISTER_COMPONENT(OlderSlotBars)
REGISTER_COMPONENT(NewerSlotBars)

Routine SlotBars::clicked(Status status, Event<> SlotBars::* button) {
  const auto was = std::make_shared<bool>(false);
  (this->*button).set([was] { *was = true; });
  SetBtnState(status);
  co_await until([was] { return *was; });
  (this->*button).clear();
}

Routine SlotBars::waitForStart() {
  co_await clicked(WAIT_TO_START, &SlotBars::startClicked);
  SetBtnState(START_UNENABLE);
}

Routine SlotBars::waitForTake() {
  co_await clicked(WAIT_TO_TAKE, &SlotBars::takeClicked);
  SetBtnState(TAKE_UNENABLE);
}

Routine SlotBars::waitOrSkip(double secs) {
  const auto was = std::make_shared<bool>(false);
  bottom().skips().set([was] { *was = true; });
  SetBtnState(SKIP, bottom().showsAutoSpinBtn());  // auto spin can be ended meanwhile
  co_await until([was, end = Clock::now() + secs] { return *was || Clock::now() >= end; });
}

void SlotBars::SetBtnState(Status state, bool isAutoSpin) {
  m_status = state;
  bottom().SetBtnState(state, isAutoSpin);
  betsLocked(state != WAIT_TO_SPIN || isAutoSpin);
}

void SlotBars::stake(int32_t credits, Purse::Way way) { purse().stake(inCents(credits), way); }
void SlotBars::count(int64_t credits, Purse::Way way) { purse().count(inCents(credits), way); }

void OlderSlotBars::connect(int32_t) {
  TopBar->SetHomeBtnClickedCB({this, [this] { home(); }});
  TopBar->SetInfoBtnClickedCB({this, [this] { info(); }});
  SlotBar->SetSpinBtnClickedCB({this, [this] { spin(); }});
  SlotBar->SetChangeAutoSpinStateCB({this, [this](bool isOn) { autoSpin(isOn); }});
  SlotBar->SetPositiveBtnClickedCB({this, [this] { betChanged(); }});
  SlotBar->SetNegativeBtnClickedCB({this, [this] { betChanged(); }});
  SlotBar->SetStartBtnClickedCB({this, [this] { startClicked(); }});
  SlotBar->SetTakeBtnClickedCB({this, [this] { takeClicked(); }});
}

void OlderSlotBars::joinJackpot(SharedJackpot& jackpot, const SlotRoom& room) {
  jackpot.join(room.m_iJPMode, SlotBar, room.m_pjpLevel, room.m_vecJPBroadcastValue);
  m_JpBoard = jackpot.JpCtrl->JpBoardMgr;
}

Ref<PX_MustHitJPController> OlderSlotBars::mustHitPanel() { return scene::one<PX_MustHitJPController>(); }
void OlderSlotBars::showPools(bool is) {
  if (m_JpBoard) is ? m_JpBoard->ShowTopBarBoard() : m_JpBoard->HideTopBarBoard();
}

SpinBar& OlderSlotBars::bottom() const { return *SlotBar; }
bool OlderSlotBars::isTurboMode() const { return SlotBar->isTurboMode(); }
void OlderSlotBars::hideTurboPanel(bool is) {
  if (isTurboMode()) SlotBar->object().find("TurboPanel")->setActive(!is);
}
void OlderSlotBars::SetAllBtnsDisable(bool is) { TopBar->SetAllBtnsDisable(is); }
Purse& OlderSlotBars::purse() const { return TopBar->purse; }
void OlderSlotBars::SetMoneyRollingTime(double secs) { TopBar->SetMoneyRollingTime(secs); }

void NewerSlotBars::connect(int32_t money) {
  TopBar->SetHomeBtnClickedCB({this, [this] { home(); }});
  TopBar->SetInfoBtnClickedCB({this, [this] { info(); }});
  PX_U_GameDownBar& bar = *SlotBar;
  bar.SetButtonType(m_eType, money);
  bar.InitLineAndBase(m_iLines, m_iBase);
  bar.AddSpinBtnClickedCB({this, [this] { spin(); }});
  bar.AddChangeAutoSpinStateCB({this, [this](bool isOn) { autoSpin(isOn); }});
  bar.AddPositiveBtnClickedCB({this, [this] { betChanged(); }});
  bar.AddNegativeBtnClickedCB({this, [this] { betChanged(); }});
  bar.AddBasePositiveBtnClickedCB({this, [this] { baseChanged(); }});
  bar.AddBaseNegativeBtnClickedCB({this, [this] { baseChanged(); }});
  bar.AddStartBtnClickedCB({this, [this] { startClicked(); }});
  bar.AddTakeBtnClickedCB({this, [this] { takeClicked(); }});
  PX_U_GameDownBarBtnMgr::Instance().SetGameDownBar(SlotBar);
}

// Without the application nobody has told the top bar that it serves a game.
void NewerSlotBars::onCreate() {
  if (pX_cmdSender::Instance().isLocalMode()) GameApp::enterGame();
}

void NewerSlotBars::onDestroy() { PX_U_GameDownBarBtnMgr::Release(); }

void NewerSlotBars::joinJackpot(SharedJackpot& jackpot, const SlotRoom& room) {
  jackpot.join(room.m_iJPMode, SlotBar, room.m_pjpLevel, room.m_vecJPBroadcastValue);
  TopBar->SetJpCtrl(jackpot.JpCtrl);
}

Ref<PX_MustHitJPController> NewerSlotBars::mustHitPanel() { return TopBar->StartUpMustHitJP(); }
void NewerSlotBars::showPools(bool is) { TopBar->SetLinkingJPVisable(is); }
void NewerSlotBars::SetAllBtnsDisable(bool is) { TopBar->SetAllBtnsDisable(is); }
Purse& NewerSlotBars::purse() const { return TopBar->purse; }
void NewerSlotBars::SetMoneyRollingTime(double secs) { TopBar->SetMoneyRollingTime(secs); }
