#include "games/table/kordane/main_game.h"

#include "entry/loading/loading_bar.h"
#include "framework/game/client/game_link.h"
#include "framework/game/core/ratio_ctrl.h"

REGISTER_COMPONENT(Kordane_MainGame)

void Kordane_MainGame::onStart() {
  TopBar->SetAllBtnsDisable(true);
  TopBar->SetHomeBtnClickedCB({join->link.get(), &GameLink::leaveForLobby});
  TopBar->SetInfoBtnClickedCB({topButtons.get(), &Kordane_TopBarUIMgr::onInfoClick});
  chatWindow->chatInputDlg->m_clickItemCb = {this, [this](int32_t phrase) { join->Send_Chat(0, phrase); }};
  listen();
  join->open();
  if (!join->link->isLocal()) m_ModelCtrl->fetch();
}

void Kordane_MainGame::listen() {
  GameLink& link = *join->link;
  link.left.add({this, [this] { stop(KordaneProtocol::GAME_STATE_LEFT); }});

  join->dgJoinRoomAck.add({this, &Kordane_MainGame::onJoinRoom});
  join->dgRoundLost.add({this, [this] { breakOff(), start(playRounds()); }});
  join->dgChat.add({chatWindow.get(), &Kordane::ChatWindow::PushChat});
  join->dgBetting.add({this, [this] {
                         RankingWindow->UpdateRanking(data().m_LeaderBoardInfo);
                         if (m_state) m_state->onRecvBetting();
                       }});
  join->dgBetUpdate.add({this, [this] {
                           if (m_state) m_state->onRecvBetUpdate();
                         }});
  join->dgBetAck.add({this, [this](bool isTaken) { m_stateBetting->onRecvBetAck(isTaken); }});
}

void Kordane_MainGame::onJoinRoom() {
  m_stateBetting->m_txtRoundNo->text = text::number(data().m_uiRoundNo);
  history->SetHistoryData(data().m_vecHistory);
  RankingWindow->UpdateRanking(data().m_LeaderBoardInfo);
  start(SetModel());
}

Routine Kordane_MainGame::SetModel() {
  while (!m_ModelCtrl->isPatched()) LoadingBar::goesOn(), co_await frame();
  co_await m_ModelCtrl->FirstSetModel();

  const table::ThemeInfo& theme = data().m_ThemeSetting;
  pX_RatioCtrl::Instance().Ratio(theme.m_iMoneyRatio);
  TopBar->purse.end();
  TopBar->SetAllBtnsDisable(false);
  m_betBarMgr->setCoinUnitSent(theme.m_vec_iBetLevel);
  m_betBtnMgr->setUp(data(), m_betBarMgr->kinds());
  m_txtMinMaxTotalBet->text = text::format(
      "{0} Limits {1} - {2}", {runningGameID() == KordaneProtocol::kSpeedGameID ? "DragonTiger Speed" : "DragonTiger",
                               betting::shortAmount(book().limits.minOf(KordaneProtocol::BET_ID_DRAGON)),
                               betting::shortAmount(book().limits.maxOf(KordaneProtocol::BET_ID_TIGER))});
  topButtons->init(theme);
  m_stateBetting->connectSavedBets();
  m_ModelCtrl->showCardsLeft();
  start(playRounds());

  co_await endOfFrame();
  join->link->ready();
  if (!history->GetIsShowHistory()) history->SetHistoryShow();
  m_ModelCtrl->Welcome();
}

Routine Kordane_MainGame::playRounds() {
  const std::array<Ref<Kordane_State>, 4> states{m_stateWait, m_stateBetting, m_statePlay, m_stateResult};
  join->m_iStu = KordaneProtocol::GAME_STATE_WAIT;
  while (true) {
    log::write(log::Debug, "# " + std::string(enumName(join->m_iStu)));
    m_state = states.at(size_t(join->m_iStu - KordaneProtocol::GAME_STATE_WAIT));
    co_await m_state->run();
    join->m_iStu = m_state->m_next;
    leaveState();
  }
}

void Kordane_MainGame::leaveState() {
  TimeOutChk->Stop();
  if (const auto state = std::exchange(m_state, {})) state->stopAll(), state->clear();
}

void Kordane_MainGame::stop(KordaneProtocol::EM_GAME_STATE stu) {
  breakOff();
  join->reset(stu);
}

void Kordane_MainGame::breakOff() {
  stopAll();
  leaveState();
  TopBar->purse.end();
  m_ModelCtrl->rest();
  SndMgr->StopSound();
  SndMgr->StopMusic();
}
