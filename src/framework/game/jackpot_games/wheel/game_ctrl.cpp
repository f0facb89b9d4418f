/*
 * Runs a wheel game as a coroutine, from the turn-in to the take, and registers it for its two
 * modes. Init() ties it to a bar and to the reply handlers; JpGameStart() then starts play(),
 * which awaits its steps in turn and reads the prize from JP_GameData. Acks and button presses
 * only set flags that the steps wait for. m_sStu names the current step: join() uses it to
 * recognise a running game, Clear() to withdraw the right button callback, and IsJpGameFinish() to
 * report the end.
 */
#include "framework/game/jackpot_games/wheel/game_ctrl.h"

#include "framework/game/bars/slot_bar.h"
#include "framework/game/core/cmd_sender.h"
#include "framework/game/downbar/game_down_bar.h"
#include "framework/game/jackpot/jp_board_mgr.h"
#include "framework/game/jackpot_games/wheel/god_ctrl.h"
#include "framework/game/jackpot_games/wheel/local_server.h"
#include "framework/game/jackpot_games/wheel/sound_mgr.h"
#include "framework/game/jackpot_games/wheel/turn_circle_ctrl.h"
#include "framework/game/jackpot_games/wheel/turn_mgr.h"
#include "framework/game/jackpot_games/wheel/wheel_ctrl.h"
#include "framework/game/jackpot_games/wheel/win_mgr.h"

REGISTER_COMPONENT(JP_GameCtrl)

namespace {

constexpr int32_t kWheelMode = 11, kMegaWheelMode = 12;

void takeNumbers(const pX_JpCtrlMgr::Protocol& numbers) {
  JP_Join::Instance().U2G_JPGAME_SPIN_REQ = numbers.SpinReq;
  JP_Join::Instance().U2G_JPGAME_SETTLE_REQ = numbers.SettleReq;
  // Touching the local server's Instance() creates it, so with a real session the function leaves
  // before that.
  if (!pX_cmdSender::Instance().isLocalMode()) return;
  JP_LocalServer& server = JP_LocalServer::Instance();
  server.G2U_JPGAME_SPIN_ACK = numbers.SpinAck;
  server.G2U_JPGAME_SETTLE_ACK = numbers.SettleAck;
  server.G2U_BROADCAST_JP_ACK = numbers.BroadcastAck;
}

// The constant exists for its initialiser, which registers both modes during static
// initialisation, before any slot can ask for one.
[[maybe_unused]] const bool kWheelIsKnown = [] {
  using Va2::Common::Command;
  // The lambdas look their singletons up at each call. JP_Join is released with the controller, so
  // a pointer kept here would dangle.
  for (const int32_t mode : {kWheelMode, kMegaWheelMode})
    pX_JpCtrlMgr::add(mode, {.controller = [] { return Ref<pX_JpCtrlBase>(JP_GameCtrl::Instance()); },
                             .setProtocol = &takeNumbers,
                             .spin = [](Command& c) { JP_Join::Instance().Recv_JpSpinAck(c); },
                             .settle = [](Command& c) { JP_Join::Instance().Recv_JpSettleAck(c); },
                             .broadcast = [](Command& c) { JP_Join::Instance().Recv_BroadcastJpAck(c); }});
  return true;
}();

}  // namespace

Ref<JP_GameCtrl> JP_GameCtrl::Instance() {
  // An existing controller is returned whatever the mode is now; the mode only matters when one
  // has to be made.
  if (m_Instance) return m_Instance;
  const int32_t mode = pX_JpCtrlMgr::Instance().JpMode();
  if (mode == kWheelMode || mode == kMegaWheelMode)
    m_Instance = place(mode == kMegaWheelMode ? "jackpots/PX_MegaJP" : "jackpots/PX_JP").first<JP_GameCtrl>();
  return m_Instance;
}

void JP_GameCtrl::onCreate() {
  // Also covers a controller that came into being without Instance(); the first one stays.
  if (!m_Instance) m_Instance = this;
  showMain(false);
}

void JP_GameCtrl::onDestroy() {
  // The handlers in JP_Join are bound to this controller, and the stored prize belongs to its
  // games, so both go with it.
  JP_Join::Release();
  JP_GameData::Release();
}

void JP_GameCtrl::Init(Ref<PX_SlotBar> bar, const std::vector<pX_PJPLevel>& levels,
                       const std::vector<int32_t>& values) {
  m_SlotBar = bar;
  join(bar, levels, values);
}

void JP_GameCtrl::Init(Ref<PX_U_GameDownBar> bar, const std::vector<pX_PJPLevel>& levels,
                       const std::vector<int32_t>& values) {
  m_GameDownBar = bar;
  join(bar, levels, values);
}

void JP_GameCtrl::join(Ref<SpinBar> bar, const std::vector<pX_PJPLevel>& levels, const std::vector<int32_t>& values) {
  if (m_sStu != NONE && m_sStu != EXIT) {
    // The routine and its delayed calls are stopped first, so that no step goes on with parts that
    // are being cleared.
    stopAll();
    cancelInvokes();
    // Has to come before enter(NONE): Clear() looks at m_sStu to see whether Start or Take still
    // has a callback to withdraw.
    Clear();
    TurnMgr->Clear();
    SndMgr->StopSound();
    giveBarBack();
    enter(NONE);
  }
  setUpBoard(bar, levels, values);
  JP_Join::Instance().cbJpSpinAck = {this, [this] { m_bRecvSpinAck = true; }};
  JP_Join::Instance().cbJpSettleAck = {this, [this] { m_bRecvSettleAck = true; }};
  followBroadcasts();
}

void JP_GameCtrl::followBroadcasts() {
  // Set apart from the other handlers because settle() removes it for a pool win and the end of
  // the game puts it back.
  JP_Join::Instance().cbBroadcastJpAck = {
      this, [this] { JpBoardMgr->SetJpValues(JP_GameData::Instance().m_vecJPValue, false); }};
}

void JP_GameCtrl::JpGameStart() {
  if (!m_bar) return log::write(log::Failure, "Please call Init first!!");
  clearCountdown();
  m_bar->SetWinMoneyNow(0);
  // A press left over from the last game would otherwise skip the countdown or the take.
  m_bStartOK = m_bTakePressed = false;
  stopAll();
  start(play());
}

void JP_GameCtrl::enter(State state) {
  m_sStu = state;
  jackpot::trace("### " + std::string(enumName(state)));
}

Routine JP_GameCtrl::play() {
  const JP_GameData& data = JP_GameData::Instance();
  enter(WAIT_TURN_AND_SPIN_ACK);
  // The request goes out while the wheel is still turning in. Awaiting `draw` after turnIn() means
  // that play() goes on when the slower of the two is done.
  const Run draw = start(ask([] { JP_Join::Instance().Send_JpSpinReq(); }, &m_bRecvSpinAck));
  co_await frame();  // the slot has set its buttons for the last time
  co_await turnIn();
  co_await draw;
  // Only types 2 and 3 can get the special show, in 3 of 10 cases: range(0, 10) gives 0 to 9, and
  // 0, 1 and 2 count. It must follow the ack, which supplies the type.
  m_bJP1JP2 = (data.m_iFinalWinJPType == 2 || data.m_iFinalWinJPType == 3) && Random::global().range(0, 10) < 3;

  enter(PREPARE_TO_SPIN);
  SndMgr->StopSoundByName(SndMgr->SE_TURN_WAIT->name);
  SndMgr->Play(SndMgr->SE_TURN_FACE);
  TurnMgr->ShowTapStartTip();
  // The wheel is filled in the fade's callback, and only after `draw`, since the reel comes with
  // the spin ack.
  co_await TurnCircleCtrl->ShowFadeOut(
      {this, [this, &data] { WheelCtrl->SetWheelContent(data.m_iFinalWinJPType, data.m_vecJPReel); }});
  co_await seconds(1);

  co_await waitForStart();
  co_await spin();
  co_await settle();
  co_await showWin();
  co_await waitForTake();

  enter(TURN_OUT);
  // Broadcasts are followed again and the parts reset within the turn-out's callback. As the state
  // is TURN_OUT by then, Clear() leaves the button callbacks alone; waitForTake() has already
  // withdrawn its own.
  co_await TurnMgr->JpTurnOut({this, [this] {
    followBroadcasts();
    Clear();
  }});
  // Comes last, because whoever waits on IsJpGameFinish() takes the bar over from here.
  enter(EXIT);
}

Routine JP_GameCtrl::turnIn() {
  m_bar->SetPositiveNegativeBtnsDisable(true);
  m_bar->SetTakeBtnActive(false);
  m_bar->SetSpinBtnActive(false);
  m_bar->SetAutoSpinBtnActive(false);
  m_bar->SetStartBtnActive(true);
  // Start is visible but dead until waitForStart() enables it, so the wheel can't be started
  // before the prize is known.
  m_bar->SetStartBtnDisable(true);
  SndMgr->Play(SndMgr->SE_GOD_TURN);
  invoke({this, [this] { SndMgr->FadeInBGM(SndMgr->BGM_NORMAL, 3); }}, 3);
  co_await TurnMgr->JpTurnIn({this, [this] {
    showMain(true);
    GodCtrl->PlayGodShow(JP_GodCtrl::Wait_Ack, false);
    TurnCircleCtrl->ShowWheelScreen();
  }});
  TurnCircleCtrl->ShowWait();
  SndMgr->Play(SndMgr->SE_TURN_WAIT, 0, true);
  co_await seconds(2);
}

Routine JP_GameCtrl::waitForStart() {
  enter(WAIT_START_CLICK);
  m_bar->SetTakeBtnActive(false);
  m_bar->SetStartBtnActive(true);
  m_bar->SetStartBtnDisable(false);
  offerStart(true);
  // Shows 10 down to 0 with a second for each, 11 rounds in all, so an untouched Start gives way
  // after about 11 seconds.
  for (int32_t left = DEF_CD_TIME; left >= 0 && !m_bStartOK; --left) {
    _UpdCDShow(left);
    // Wakes at a press as well as at the full second, so the player needn't wait for the next
    // number.
    co_await until([this, next = Clock::now() + 1] { return m_bStartOK || Clock::now() >= next; });
  }
  clearCountdown();
  offerStart(false);
  m_bar->SetStartBtnActive(false);
  m_bar->SetTakeBtnActive(true);
  // Take replaces Start on the bar but stays disabled while the wheel turns.
  offerTake(false);
  TurnMgr->HideTapStartTip();
}

Routine JP_GameCtrl::spin() {
  enter(SPIN);
  if (m_bJP1JP2) invoke({this, [this] { SndMgr->Play(SndMgr->SE_GOD_MAGIC); }}, 1);
  GodCtrl->PlayGodShow(JP_GodCtrl::Start_Spin, m_bJP1JP2);
  SndMgr->Play(SndMgr->SE_WHEEL_START);
  SndMgr->PlayBGM(SndMgr->BGM_START);
  WheelCtrl->StartSpin();
  // The wheel turns freely for this long, with the longer time leaving room for the special show.
  // Stop() only begins the halt, hence the wait for isFinish below.
  co_await seconds(m_bJP1JP2 ? 10 : 5);
  WheelCtrl->Stop();
  GodCtrl->PlayGodShow(JP_GodCtrl::Stop_Spin, m_bJP1JP2);
  co_await until({WheelCtrl.get(), &JP_WheelCtrl::isFinish});
}

Routine JP_GameCtrl::settle() {
  enter(SETTLE);
  // The amount is asked for only once the wheel stands; showWin() relies on this ack for
  // m_iFinalJPWin.
  co_await ask([] { JP_Join::Instance().Send_JpSettleReq(); }, &m_bRecvSettleAck);
  const JP_GameData& data = JP_GameData::Instance();
  // Types from kPools up are plain scores on the wheel and have no pool on the board to mark as
  // won.
  if (data.m_iFinalWinJPType >= jackpot::kPools) co_return;
  JP_Join::Instance().cbBroadcastJpAck = {};  // the pool that was won shows the win until the game is over
  JpBoardMgr->SetJpWinValue(data.m_iFinalWinJPType, data.m_iFinalJPWin);
}

Routine JP_GameCtrl::showWin() {
  enter(SHOW_YOU_WIN);
  const JP_GameData& data = JP_GameData::Instance();
  GodCtrl->PlayGodShow(JP_GodCtrl::Show_Award, m_bJP1JP2);
  // Adds to a display that JpGameStart() has set to 0, so it shows this game's win alone.
  m_bar->AddWinMoney(data.m_iFinalJPWin);
  SndMgr->FadeOutBGM(1);
  co_await WinMgr->ShowWin(data.m_iFinalWinJPType, data.m_iFinalJPWin);
}

Routine JP_GameCtrl::waitForTake() {
  enter(WAIT_TAKE_PRESS);
  offerTake(true);
  while (!m_bTakePressed) co_await frame();
  // The win leaves the bar's win display before showCredit() brings the credit up to date.
  m_bar->SetWinMoneyNow(0);
  offerTake(false);
  showCredit();
}

void JP_GameCtrl::_UpdCDShow(int32_t secondsLeft) {
  m_txtCDTimeNum->text = text::number(secondsLeft);
  SndMgr->Play(SndMgr->SE_TIME_CD);
  // Each number drops in from three times its size while fading from clear to opaque, both in 0.3
  // s.
  m_txtCDTimeNum->object().setScale({3, 3, 3});
  tween::scale(m_txtCDTimeNum->object(), {1, 1, 1}, 0.3f).ease(Ease::OutCubic);
  m_txtCDTimeNum->color.a = 0;
  tween::fade(m_txtCDTimeNum, 1, 0.3f);
}

void JP_GameCtrl::clearCountdown() {
  m_txtCDTimeNum->text.clear();
  // The fade runs on the label and the scaling on its object, so each needs its own kill.
  tween::killOn(m_txtCDTimeNum);
  tween::killOn(m_txtCDTimeNum->object());
}

// The slot bar holds one callback, which null removes. The down bar adds and removes them, so both
// calls get a callback made from the same object and method.
void JP_GameCtrl::offerStart(bool is) {
  const Callback<void()> pressed{this, &JP_GameCtrl::onStartPressed};
  if (m_SlotBar) m_SlotBar->SetStartBtnClickedCB(is ? pressed : nullptr);
  if (m_GameDownBar)
    is ? m_GameDownBar->AddStartBtnClickedCB(pressed) : m_GameDownBar->RemoveStartBtnClickedCB(pressed);
}

// Enables the button and sets its callback together, so that Take never looks ready without
// reacting, or the other way round.
void JP_GameCtrl::offerTake(bool is) {
  const Callback<void()> pressed{this, &JP_GameCtrl::onTakePressed};
  m_bar->SetTakeBtnDisable(!is);
  if (m_SlotBar) {
    m_SlotBar->SetTakeBtnClickedCB(is ? pressed : nullptr);
    m_SlotBar->SetTakeLightActive(is);
  }
  if (m_GameDownBar) is ? m_GameDownBar->AddTakeBtnClickedCB(pressed) : m_GameDownBar->RemoveTakeBtnClickedCB(pressed);
}

void JP_GameCtrl::showMain(bool is) {
  for (const Ref<Object>& part : m_arrMainCntr) part->setActive(is);
}

void JP_GameCtrl::Clear() {
  clearCountdown();
  JpBoardMgr->clear();
  WheelCtrl->Clear();
  GodCtrl->Clear();
  TurnCircleCtrl->Clear();
  WinMgr->Clear();
  showMain(false);
  // Only these two states have a button callback in place. The state must therefore still be the
  // one in which the game was broken off.
  if (m_sStu == WAIT_START_CLICK) offerStart(false);
  if (m_sStu == WAIT_TAKE_PRESS) offerTake(false);
}
