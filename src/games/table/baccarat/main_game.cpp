#include "games/table/baccarat/main_game.h"

#include "app/config/game_error_code.h"
#include "app/main/game_app.h"
#include "app/text/localization_system.h"
#include "app/top/top_view_model.h"
#include "entry/visit.h"
#include "framework/game/core/ratio_ctrl.h"

REGISTER_COMPONENT(Baccarat_Main)

using namespace baccarat;

namespace {

constexpr float DEF_DELAY_WAIT_NEXT = 130, DEF_DELAY_WAIT_STOP_BETTING = 90, DEF_DELAY_WAIT_DRAWING = 60,
                DEF_DELAY_WAIT_RESULTING = 60;
constexpr int32_t kLeastTime = 5000;  // milliseconds of betting

}  // namespace

// --- into the room

void Baccarat_Main::onStart() {
  join->dgBetUpdate.add({this, [this] {
    if (join->m_iStu <= GAME_STATE_BETTING) m_PanelInfo->ShowOtherPlayerChip(true);
  }});
  m_BtnAndBetPanelBtn->seat.answered.add({this, [this](betting::BetSeat::Answer answer) {
    if (answer == betting::BetSeat::Answer::Taken) m_MessageCtrl->betResult->ShowBetResult(true);
    if (answer > betting::BetSeat::Answer::NoBet && m_BtnAndBetPanelBtn->seat.staked() > 0) ConfirmFailedCB();
  }});
  TimeOutChk->expired.add({join.get(), &Baccarat_Client::tellServer});
  RoundGame::onStart();
  TopBar->ForceStart();
  TopBar->object().setActive(false);
  m_SlotBar->setActive(false);
}

void Baccarat_Main::clear() {
  cancelInvokes();
  m_CountDown->HideCountDown();
  m_BtnAndBetPanelBtn->seat.rest();
  m_BtnAndBetPanelBtn->BetAllClear();
  m_bJumpToNextGame = false;
}

int64_t Baccarat_Main::moneyOf(int32_t win) const { return inCents(win); }

void Baccarat_Main::GameSettingHandler(const std::string& sGameName) {
  m_BtnAndBetPanelBtn->setUp(sGameName == "PX_RMBaccarat" ? 1 : 0);
  if (!join->link->isLocal())
    GameApp::SendLoadingGameSceneLog(Baccarat_Protocol::kGameID, Baccarat_Protocol::kGameName, "PX_Baccarat_01", false);
}

void Baccarat_Main::SetBetLimit(int32_t iBetMini, int32_t iBetMax) {
  m_BetLimit->text =
      text::format("{0} : {1:N0} - {2:N0}", {LocalizationSystem::GetLocalizedValue("id_limits"), iBetMini, iBetMax});
}

Routine Baccarat_Main::setUp() {
  const table::ThemeInfo& theme = data().m_ThemeInfo;
  TopBar->object().setActive(true);
  m_SlotBar->setActive(true);
  GameSettingHandler(Visit::gameName());
  audio->startAmbience();
  voices->PlayWelcomeVoice();
  pX_RatioCtrl::Instance().Ratio(theme.m_iMoneyRatio);
  SetBetLimit(theme.m_iMinTotalBet, theme.m_iMaxTotalBet);
  m_PanelInfo->SetPanelOdds();
  m_InfoPageCtrl->SetBetLimit(theme);
  co_return;
}

void Baccarat_Main::_WaitForNextGame() {
  audio->playBGMLocal(Audio::NextGame);
  m_ModelCtrl->SetModelAni(Model::Idle);
  topButtons->set(Baccarat_TopButtons::Drawing, false);
  winMoney->SetTargetNumberNow(0);
  waitDisplay->ShowWaitNextUI();
  m_UI_Ctrl->BetBG_EulerAnglesChange(true, 0.3f);
  m_UI_Ctrl->BetBG_DarkBackControl();
  m_UI_Ctrl->ShowChipsAndButton(false);
  m_PokerSeeMgr->CloseTotalPoker();
  m_PokerMoveCtrl->HideTablePoker();
  payout->clear();
  m_PanelInfo->EnableUpdateInfo(false);
  m_PanelInfo->InitBetInfo();
  m_BetLimit->object().setActive(false);
  m_HisUIMgr->ShowTopUI(true);
  m_HisUIMgr->SetHistoryData();
  m_HisUIMgr->SetTopDataAndRoundNo();
  invoke({this,
          [this] {
    if (join->m_iStu != GAME_STATE_WAIT) return;
    unfoldRoads(true);
    topButtons->set(Baccarat_TopButtons::RoadsOpen, false);  // nobody has asked for them: the way home stays open
  }},
         0.5);
}

void Baccarat_Main::unfoldRoads(bool isOpen) {
  if (m_HisUIMgr->GetIsShowHistory() != isOpen) m_HisUIMgr->SetHistoryShow();
}

// --- a round

Routine Baccarat_Main::playRounds() {
  _WaitForNextGame();
  while (true) {
    enter(GAME_STATE_WAIT);
    TimeOutChk->StartCD(DEF_DELAY_WAIT_NEXT, 0, "Wait Next Game");
    co_await until({this, &Baccarat_Main::_WaitBetInit});
    enter(GAME_STATE_BETTING);
    co_await WaitNextGameDisplayFinish();
    co_await inviteBets();
    co_await _BetWait();
    _BetExit();
    co_await until([this] { return round().isDrawn(); });

    enter(GAME_STATE_PLAY);
    m_CountDown->HideCountDown();
    m_PanelInfo->EnableUpdateInfo(false);
    co_await dealCards();
    co_await drawing->playOut();
    join->Send_DrawingAck();
    TimeOutChk->StartCD(DEF_DELAY_WAIT_RESULTING, 0, "Wait Result");
    co_await until([this] { return round().isPaid(); });

    enter(GAME_STATE_SETTLE);
    co_await showResult();
    ShowWin();
    co_await payWin();
    co_await ShowMoneyRoll();
    co_await ModelActionCleanTable();
  }
}

// --- bets

bool Baccarat_Main::isWorthJoining(int32_t later) const {
  return join->takesBets() && join->parkedTime() - later >= kLeastTime;
}

bool Baccarat_Main::_WaitBetInit() {
  if (join->hasParkedRound()) isWorthJoining() ? join->NewRound() : sitOut();
  if (round().m_bRecvBetting && round().m_iBettingTime < kLeastTime) sitOut();  // who has just come in
  return round().m_bRecvBetting;
}

void Baccarat_Main::sitOut() {
  if (round().isDrawn()) join->Send_DrawingAck();  // nobody waits for who has slept through the bets
  join->watchRound();
  m_bJumpToNextGame = true;
  m_ModelCtrl->SetModelAni(Model::Idle);
  m_PanelInfo->EnableUpdateInfo(false);
  m_BtnAndBetPanelBtn->seat.rest();
  if (book().total() > 0 || m_BtnAndBetPanelBtn->m_togAutoRebet->on)
    ConfirmFailedCB();
  else
    waitDisplay->ShowWaitNextUI();
}

Routine Baccarat_Main::WaitNextGameDisplayFinish() {
  unfoldRoads(false);  // or the top bar would be locked all through the first round
  co_await waitDisplay->close();

  audio->playBGMLocal(m_ModelCtrl->m_ModelType == Model::Taiwan ? Audio::BettingTaiwan : Audio::BettingForeign);
  m_MessageCtrl->betResult->closeFailure();
  m_PokerMoveCtrl->showShoe(data().m_iRemainPoker, data().m_iResetNum);
  m_PokerMoveCtrl->HideTablePoker();
  m_PanelInfo->EnableUpdateInfo(true);
  m_PanelInfo->ShowOtherPlayerChip(true);
  m_PanelInfo->InitBetInfo();
  const bool wasDown = !m_UI_Ctrl->isBoardUp();
  if (wasDown) raiseBoard(0.3f);
  if (std::exchange(m_bJumpToNextGame, false) || wasDown) openBets();
  m_HisUIMgr->SetHistoryData();
  m_HisUIMgr->SetTopDataAndRoundNo();
  TimeOutChk->StartCD(DEF_DELAY_WAIT_STOP_BETTING, 0, "Wait STOP_BETTING");
  m_CountDown->ShowAndStartCountDown({this, &Baccarat_Main::CloseBetCB});
  m_BetLimit->object().setActive(true);
}

void Baccarat_Main::raiseBoard(float secs) {
  topButtons->set(Baccarat_TopButtons::Drawing, false);
  m_HisUIMgr->ShowTopUI(true);
  m_UI_Ctrl->BetBG_EulerAnglesChange(false, secs);
  audio->play(Audio::PanelUp);
}

void Baccarat_Main::openBets() {
  m_UI_Ctrl->BetBGColorChnage(true);
  m_UI_Ctrl->ShowChipsAndButton(true);
  m_BtnAndBetPanelBtn->BetAllClear();
  m_BtnAndBetPanelBtn->InitChipsAngle();
  m_BtnAndBetPanelBtn->open();
}

Routine Baccarat_Main::inviteBets() {
  m_MessageCtrl->ShowMessageHint(LocalizationSystem::GetLocalizedValue("id_round_place_bets"));
  return ModelActionPleaseBet();
}

Routine Baccarat_Main::ModelActionPleaseBet() {
  voices->PlayPlaceBetVoice();
  co_await m_ModelCtrl->perform(Model::PlaceBet);
  m_UI_Ctrl->BetBG_DarkBackControl();
}

Routine Baccarat_Main::_BetWait() {
  for (; !m_CountDown->isTimeOut() && !round().isClosed(); co_await frame())
    if (!m_BtnAndBetPanelBtn->seat.isClosed()) m_BtnAndBetPanelBtn->seat.reportIfDue();
  TimeOutChk->Stop();
  CloseBetCB();
}

void Baccarat_Main::CloseBetCB() {
  constexpr float kFallTime = 2;
  betting::BetSeat& seat = m_BtnAndBetPanelBtn->seat;
  if (!m_UI_Ctrl->isBoardUp()) return;
  m_UI_Ctrl->BetBG_EulerAnglesChange(true, kFallTime);
  m_UI_Ctrl->BetBG_DarkBackControl();
  audio->play(Audio::PanelDown);
  m_BtnAndBetPanelBtn->RotateChips(kFallTime);
  if (!book().limits.isOverMinTotalBet(book().total())) {
    TopViewModel::Tell(betting::limitText(plexaslib::GameErrorCode::BET_ERROR_MIN_BET, book().limits.m_iMinTotalBet));
    m_BtnAndBetPanelBtn->giveBack();
  }
  seat.close();
  betsClosed();
}

void Baccarat_Main::_BetExit() {
  topButtons->set(Baccarat_TopButtons::Drawing, true);
  m_UI_Ctrl->ShowChipsAndButton(false);
  m_BetLimit->object().setActive(false);
  m_HisUIMgr->ShowTopUI(false);
  // The clock ends after 20 seconds, and in some houses the others still bet then.
  const float others = round().isClosed() ? 0 : float(std::max(round().m_iBetTime, 0)) / 1000;
  TimeOutChk->StartCD(others + DEF_DELAY_WAIT_DRAWING, 0, "Wait To Draw", others);
}

void Baccarat_Main::ConfirmFailedCB() {
  m_MessageCtrl->betResult->ShowBetResult(false);
  m_BtnAndBetPanelBtn->giveBack();
  TopBar->purse.end();
}

// --- cards

Routine Baccarat_Main::dealCards() {
  m_MessageCtrl->ShowMessageHint(LocalizationSystem::GetLocalizedValue("id_round_no_more_bets"));
  audio->speak(Audio::StopBet);
  co_await m_ModelCtrl->perform(Model::StopBet);
  m_PokerMoveCtrl->m_bCheatType = m_PokerMoveCtrl->cardsLeft() == data().m_iRemainPoker;
  takeDrawing();
  co_await drawing->_Deal_4_Card();
}

void Baccarat_Main::takeDrawing() {
  audio->playBGMLocal(m_ModelCtrl->m_ModelType == Model::Taiwan ? Audio::OpenCardTaiwan : Audio::OpenCardForeign);
  if (book().total() > 0) m_InfoPageCtrl->show(false);
  m_PokerMoveCtrl->setCards(data().m_vecDrawingInfo);
}
