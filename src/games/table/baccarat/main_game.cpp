#include "games/table/baccarat/main_game.h"

#include "app/config/game_error_code.h"
#include "app/main/game_app.h"
#include "app/top/top_view_model.h"
#include "entry/loading/loading_bar.h"
#include "framework/game/core/ratio_ctrl.h"

REGISTER_COMPONENT(Baccarat_Main)

using namespace baccarat;

// --- into the room

void Baccarat_Main::onStart() {
  m_TopBar->SetHomeBtnClickedCB({client->link.get(), &GameLink::leaveForLobby});
  m_TopBar->SetInfoBtnClickedCB({m_InfoPageCtrl.get(), &Baccarat_InfoPageCtrl::onInfoClick});
  m_TopBar->ForceStart();
  m_TopBar->object().setActive(false);
  m_SlotBar->setActive(false);
  listen();
  client->open();
}

void Baccarat_Main::listen() {
  GameLink& link = *client->link;
  link.left.add({this, &Baccarat_Main::abandonRound});

  client->cbJoinRoom.add({this, &Baccarat_Main::_WaitJoinRoom});
  client->cbGameBetting.add({this, [this] {
                               m_bGameBetting = true;
                               m_bWaitNext = m_Stu != WAIT_BET_INIT;
                               if (!m_bWaitNext) joinRound();
                             }});
  client->cbRoundLost.add({this, &Baccarat_Main::beginAnew});
  client->cbGameStopBetting.add({this, [this] { m_bGameStopBetting = true; }});
  client->cbGameDrawing.add({this, [this] { m_bGameDrawing = true; }});
  client->cbGameResulting.add({this, [this] { m_bGameResulting = true; }});
  client->cbBetUpdate.add({this, [this] {
                             if (m_Stu <= BET_WAIT) m_PanelInfo->ShowOtherPlayerChip(true);
                           }});
  client->cbBetAck.add({this, &Baccarat_Main::onBetAck});
}

void Baccarat_Main::abandonRound() {
  stopAll();
  cancelInvokes();
  client->StopCD();
  m_CountDown->HideCountDown();
  m_BtnAndBetPanelBtn->lock();
  m_BtnAndBetPanelBtn->BetAllClear();
  m_bGameBetting = m_bWaitNext = m_bJumpToNextGame = false;
  m_Stu = WATI_JOIN_ROOM;
}

void Baccarat_Main::GameSettingHandler(const std::string& sGameName) {
  m_BtnAndBetPanelBtn->setUp(sGameName == "PX_RMBaccarat" ? 1 : 0);
  if (!client->link->isLocal())
    GameApp::SendLoadingGameSceneLog(Baccarat_Protocol::kGameID, Baccarat_Protocol::kGameName, "PX_Baccarat_01", false);
}

void Baccarat_Main::SetBetLimit(int32_t iBetMini, int32_t iBetMax) {
  m_BetLimit->text = text::format("Limits : {0} - {1}", {iBetMini, iBetMax});
}

void Baccarat_Main::_WaitJoinRoom() {
  const table::ThemeInfo& theme = data().m_ThemeInfo;
  m_TopBar->object().setActive(true);
  m_SlotBar->setActive(true);
  GameSettingHandler(LoadingBar::m_sGameName);
  audio->startAmbience();
  voices->PlayWelcomeVoice();
  pX_RatioCtrl::Instance().Ratio(theme.m_iMoneyRatio);
  SetBetLimit(theme.m_iMinTotalBet, theme.m_iMaxTotalBet);
  m_TopBar->SetMoneyNow(client->_getUsrMoney());
  m_PanelInfo->SetPanelOdds();
  m_InfoPageCtrl->SetBetLimit(theme);
  client->link->ready();
  beginAnew();
}

void Baccarat_Main::beginAnew() {
  abandonRound();
  _WaitForNextGame();
  start(playRounds());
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
            if (m_Stu == WAIT_BET_INIT) unfoldRoads(true);
          }},
         0.5);
  client->StartCD(client->DEF_DELAY_WAIT_NEXT, "Wait Next Game");
}

void Baccarat_Main::unfoldRoads(bool isOpen) {
  if (m_HisUIMgr->GetIsShowHistory() != isOpen) m_HisUIMgr->SetHistoryShow();
}

// --- a round

void Baccarat_Main::enter(State state) {
  m_Stu = state;
  log::write(log::Debug, "# " + std::string(enumName(state)));
}

Wait Baccarat_Main::waitFor(const bool& flag) {
  return until({this, [&flag] { return flag; }});
}

Routine Baccarat_Main::playRounds() {
  co_await frame();  // a betting that runs is told together with the room
  while (true) {
    enter(WAIT_BET_INIT);
    co_await until({this, &Baccarat_Main::_WaitBetInit});
    // Who has come back in the middle of a round may have won in it. Chips may lie on the table already.
    m_TopBar->SetMoneyNow(client->_getUsrMoney() - client->toCents(book().total()));
    enter(BET_WAIT);
    co_await WaitNextGameDisplayFinish();
    co_await inviteBets();
    co_await _BetWait();
    _BetExit();

    enter(Deal_Wait);
    co_await waitFor(m_bGameDrawing);
    client->StopCD();
    m_CountDown->HideCountDown();
    m_PanelInfo->EnableUpdateInfo(false);
    enter(Deal_4_Card);
    co_await dealCards();
    co_await drawing->playOut();
    client->Send_GameDrawingAck();
    client->StartCD(client->DEF_DELAY_WAIT_RESULTING, "Wait Result");

    enter(ShowResult);
    co_await waitFor(m_bGameResulting);
    client->roundIsOver();
    client->StopCD();
    co_await showResult();
    enter(SHOW_WIN);
    ShowWin();
    co_await payWin();
    enter(WAIT_MONEY_ROLLING);
    co_await ShowMoneyRoll();
    enter(CleanTable);
    co_await ModelActionCleanTable();
  }
}

// --- bets

bool Baccarat_Main::isWorthJoining(int32_t later) const {
  constexpr int32_t kLeastTime = 5000;
  return client->takesBets() && data().m_iBettingTime - later >= kLeastTime;
}

bool Baccarat_Main::_WaitBetInit() {
  if (std::exchange(m_bWaitNext, false)) isWorthJoining() ? joinRound() : sitOut();
  return std::exchange(m_bGameBetting, false);
}

void Baccarat_Main::joinRound() {
  client->followRound();
  m_bGameStopBetting = m_bGameDrawing = m_bGameResulting = false;
}

void Baccarat_Main::sitOut() {
  m_bJumpToNextGame = true;
  m_bGameBetting = false;
  m_ModelCtrl->SetModelAni(Model::Idle);
  m_BtnAndBetPanelBtn->lock();
  m_PanelInfo->EnableUpdateInfo(false);
  ConfirmFailedCB();
}

Routine Baccarat_Main::WaitNextGameDisplayFinish() {
  m_bCloseBet = false;
  m_bCanShowBetResult = true;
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
  client->StartCD(client->DEF_DELAY_WAIT_STOP_BETTING, "Wait STOP_BETTING");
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
  m_MessageCtrl->ShowMessageHint("Place Your Bets");
  return ModelActionPleaseBet();
}

Routine Baccarat_Main::ModelActionPleaseBet() {
  voices->PlayPlaceBetVoice();
  co_await m_ModelCtrl->perform(Model::PlaceBet);
  m_UI_Ctrl->BetBG_DarkBackControl();
}

Routine Baccarat_Main::_BetWait() {
  while (!m_CountDown->isTimeOut() && !m_bGameStopBetting) {
    if (!m_bCloseBet && (m_fChkBetStateTime -= Clock::dt()) < 0) {
      report(table::BET_REQ_TYPE_NORMAL);
      m_fChkBetStateTime = 1;
    }
    co_await frame();
  }
  client->StopCD();
  CloseBetCB();
  m_fChkBetStateTime = 1;
}

void Baccarat_Main::CloseBetCB() {
  constexpr float kFallTime = 2;
  if (std::exchange(m_bCloseBet, true)) return;
  m_BtnAndBetPanelBtn->lock();
  m_UI_Ctrl->BetBG_EulerAnglesChange(true, kFallTime);
  m_UI_Ctrl->BetBG_DarkBackControl();
  audio->play(Audio::PanelDown);
  m_BtnAndBetPanelBtn->RotateChips(kFallTime);
  if (m_bGameDrawing) {  // it has overtaken the final bet: what was reported last stands
    const bool hadBets = book().total() > 0;
    book().set(book().reported());
    if (hadBets && book().total() == 0) ConfirmFailedCB();
    m_TopBar->SetMoneyNow(client->_getUsrMoney());
    return betsClosed();
  }
  if (!book().limits.isOverMinTotalBet(book().total())) {
    TopViewModel::Tell(betting::limitText(plexaslib::GameErrorCode::BET_ERROR_MIN_BET, book().limits.m_iMinTotalBet));
    m_BtnAndBetPanelBtn->giveBack();
  }
  report(table::BET_REQ_TYPE_FINAL);
  betsClosed();
}

// An empty table is not told to a server that may hold bets from before a lost connection.
void Baccarat_Main::report(table::BET_REQ_TYPE type) {
  if (book().total() == 0 && book().reported().empty() && client->mayHoldBets()) return;
  if (type == table::BET_REQ_TYPE_NORMAL) book().report();
  client->Send_BetReq(book().as<int32_t>(), type);
}

void Baccarat_Main::_BetExit() {
  topButtons->set(Baccarat_TopButtons::Drawing, true);
  m_UI_Ctrl->ShowChipsAndButton(false);
  m_BetLimit->object().setActive(false);
  m_HisUIMgr->ShowTopUI(false);
  client->StartCD(client->DEF_DELAY_WAIT_DRAWING, "Wait To Draw", 0);
}

// The local server answers every report as if it were the last one, while chips are still being laid.
void Baccarat_Main::onBetAck(const Baccarat_Bet& bet, bool isAccepted) {
  const bool isLost = !isAccepted && book().total() > 0;
  if (m_bCloseBet) book().set({bet.m_vecBetAmount.begin(), bet.m_vecBetAmount.end()});
  if ((bet.m_iTotalBet >= 1 || isLost) && std::exchange(m_bCanShowBetResult, false)) {
    if (isAccepted) book().remember();
    isAccepted ? m_MessageCtrl->betResult->ShowBetResult(true) : ConfirmFailedCB();
  }
  m_TopBar->SetMoneyNow(client->_getUsrMoney());
}

void Baccarat_Main::ConfirmFailedCB() {
  m_MessageCtrl->betResult->ShowBetResult(false);
  m_BtnAndBetPanelBtn->giveBack();
}

// --- cards

Routine Baccarat_Main::dealCards() {
  m_MessageCtrl->ShowMessageHint("No More Bets");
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
