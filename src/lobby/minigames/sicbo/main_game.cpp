/*
 * Carries the round from the service's state to the screen. SetupGame() connects the events and
 * must run before commands are delivered. After that onUpdate() polls m_iGameState, and enter()
 * sets up console, timers and dice once for each new phase. Bets go from the console through
 * sendBetReq() to the service, and come back by recvBetAck() or onRefused(). The lobby button at
 * the top opens the window while one exists.
 */
#include "lobby/minigames/sicbo/main_game.h"

#include "app/config/common_string_table.h"
#include "lobby/minigames/sicbo/game_data.h"
#include "lobby/minigames/sicbo/pages.h"
#include "lobby/web/call_webview.h"

REGISTER_COMPONENT(MiniGame::RaduDovev)
REGISTER_COMPONENT(MG_LobbyBtnDrag)
REGISTER_COMPONENT(MGSicbo_Main)

static constexpr uint32_t kNoCreditText = 71020, kRefusedText = 71021;

void MiniGame::RaduDovev::ShowMainUI() {
  reveal(true);
  m_Sounds->playByName("clickChat");
  MainUI->setPos({});
}

void MiniGame::RaduDovev::CloseMainUI() {
  m_Sounds->playByName("clickWindowX");
  reveal(false);
  for (const Ref<Object>& page : m_vec_goMGSicboUI) page->setActive(false);
}

void MiniGame::RaduDovev::loadHistory() { CallWebview::Instance().GameHistoryWebview(CallWebview::MGSicbo); }

void MG_LobbyBtnDrag::onUpdate() {
  // Polled each frame, since the window may appear or go at any time. onClick() relies on it when
  // it uses current unchecked.
  touchable = bool(MiniGame::RaduDovev::current);
  object().get<Image>()->setEnabled(touchable);
}

void MG_LobbyBtnDrag::onDown(const Pointer& finger) {
  MG_EventTriggerDrag::onDown(finger);
  m_bDragged = false;
}

void MG_LobbyBtnDrag::onDragBegin(const Pointer& finger) {
  MG_EventTriggerDrag::onDragBegin(finger);
  m_bDragged = true;
}

void MG_LobbyBtnDrag::onClick() {
  MG_EventTriggerDrag::onClick();
  // A click can also be reported at the end of a drag. The flag is cleared when the finger goes
  // down and set when a drag begins, so moving the button does not open the window.
  if (!m_bDragged) MiniGame::RaduDovev::current->ShowMainUI();
}

void MGSicbo_Main::SetupGame() {
  MGSicbo_GameData& data = MGSicbo_GameData::Instance();
  MiniGame::keepAwake();
  data.dgBetAck.set({this, &MGSicbo_Main::recvBetAck});
  data.dgUpdateBetInfo.set({this, &MGSicbo_Main::updateBetInfo});
  data.refused.set({this, &MGSicbo_Main::onRefused});
  ChatMsgMgr& chat = *object().first<ChatMsgMgr>();
  chat.newSystemMsg("Welcome!!");
  data.chatBegins.set({&chat, &ChatMsgMgr::clearMsg});
  data.said.set({&chat, &ChatMsgMgr::newPlayerMsg});
  data.ranked.set({object().first<MGSicbo_RankCtrl>().get(), &MGSicbo_RankCtrl::updateRank});
  m_betConsoleCtrl->dgSendBetReq = {this, &MGSicbo_Main::sendBetReq};
  m_TimerBetEnd->dgTimeUp.set([] {
    int32_t& state = MGSicbo_GameData::Instance().m_iGameState;
    // Shuts betting on the local clock without waiting for the service. The test keeps a later
    // phase, already told, from being set back.
    if (state == sicbo::GAMESET_STATE_BETTING) state = sicbo::GAMESET_STATE_STOP_BETTING;
  });
  object().get<MGSicbo_StrTableMgr>()->setText();
  showRecord();
  m_betInfoMgr->updateSelfBetInfo();
  updateBetInfo();
  m_winMgr->showDraw(false);
  m_window->JoinGameComplete();
  m_window->SetNew(MGSicbo_GameData::m_ShowNewIcon);
}

void MGSicbo_Main::onUpdate() {
  const State state = m_state.step();
  // A phase stored at the end of one frame is entered in the next. Coming straight from INIT means
  // that the player joined in the middle of that phase.
  if (m_state.isFirstFrame()) enter(state, m_state.before() == INIT);
  if (const int32_t told = MGSicbo_GameData::Instance().m_iGameState; told >= BET && told <= RESULT)
    m_state = State(told);
}

void MGSicbo_Main::enter(State state, bool isNewJoin) {
  const MGSicbo_GameData& data = MGSicbo_GameData::Instance();
  if (state == BET) return startBetting(isNewJoin);
  // Done for every phase but BET, so betting ends even if STOP was never seen.
  m_betConsoleCtrl->endnBet();
  m_TimerBetEnd->setTime(0);
  if (state == STOP) {
    m_betInfoMgr->updateTotalBetInfo();
  } else if (isNewJoin) {
    // Someone who joins during the draw or result sees the dice at rest instead of a roll begun
    // late. The remaining time is in milliseconds here, while the times used below are in seconds.
    m_drawMgr->m_diceCtrl->stopDice(data.m_newRecord);
    m_TimerNextRound->setTime(float(data.m_iNextRoundTime) / 1000);
  } else if (state == DRAW) {
    m_gameMsgMgr->fadeOut();
    m_drawMgr->drawStart(data.m_iDrowTime);
    // Without a bet the countdown covers both phases at once: a draw of 10 and a result of 5
    // seconds give 15. With a bet it starts at the result.
    if (data.m_iTotalBet == 0) m_TimerNextRound->setTime(float(data.m_iDrowTime) + float(data.m_iResultTime));
  } else {
    m_winMgr->showWinStart();
    m_TimerNextRound->setTime(float(data.m_iResultTime));
  }
}

void MGSicbo_Main::startBetting(bool isNewJoin) {
  constexpr size_t kMostRecords = 300;  // more than any road shows
  MGSicbo_GameData& data = MGSicbo_GameData::Instance();
  // The last draw joins the records only now, so the roads do not give it away during the squeeze.
  // The exchange also empties m_newRecord, which keeps it from being entered twice and lets
  // showDraw() hide the titles.
  if (data.m_newRecord) data.m_vec_Record.push_back(std::exchange(data.m_newRecord, {}));
  if (data.m_vec_Record.size() > kMostRecords) data.m_vec_Record.erase(data.m_vec_Record.begin());
  showRecord();
  m_drawMgr->clear();
  // Reset before updateSelfBetInfo(), which is there to show the new round's state.
  data.m_iTotalBet = 0;
  data.m_iBetType = sicbo::NONE;
  m_betInfoMgr->updateSelfBetInfo();
  m_betConsoleCtrl->startBet(sicbo::NONE);
  m_winMgr->showDraw(false);
  m_winMgr->showWinEnd();
  m_TimerNextRound->setTime(0);
  // A player who joins late gets what is left, in whole seconds: 7900 ms become 7. Otherwise the
  // full betting time applies.
  const int32_t secs = isNewJoin ? data.m_iLeftTime / 1000 : data.m_iBetTime;
  m_TimerBetEnd->setTime(float(secs));
  m_window->setIconTime(int32_t(secs * int64_t(1000)));
}

void MGSicbo_Main::sendBetReq(int32_t bet, sicbo::BetType side) {
  if (bet >= MiniGame::money()) return m_gameMsgMgr->showMsg(plexaslib::CommonStringTable::GetMsg(kNoCreditText));
  // Closed before the request goes out, so no second bet can be made while this one is unanswered.
  m_betConsoleCtrl->endnBet();
  MGSicbo_GameData::Instance().Send_Bet(bet, side);
  m_window->awaitBetAck();
  MiniGame::logUse(MiniGame::Usage::OLDRADUDOVEV_BET);
}

void MGSicbo_Main::recvBetAck() {
  m_window->stopAwaiting();
  m_betInfoMgr->updateSelfBetInfo();
  // An answer may arrive after betting has ended, and the console must then stay shut. Otherwise
  // it opens again, locked on the side already bet on.
  if (m_state == BET) m_betConsoleCtrl->startBet(MGSicbo_GameData::Instance().m_iBetType);
}

void MGSicbo_Main::onRefused(int32_t result) {
  m_window->stopAwaiting();
  const bool isForCredit = result == sicbo::NoCredit || result == sicbo::NoCreditAtBase;
  // The waiting has ended by now in any case. Results outside Invalid to BothSides get no message,
  // unless they are about credit.
  if (!isForCredit && (result > sicbo::BothSides || result < sicbo::Invalid)) return;
  m_gameMsgMgr->showMsg(text::format(
      "{0}: {1}", {result, plexaslib::CommonStringTable::GetMsg(isForCredit ? kNoCreditText : kRefusedText)}));
}

void MGSicbo_Main::updateBetInfo() {
  m_betInfoMgr->updateTotalBetInfo();
  // Totals are refreshed in any phase, but the clocks only while bets are open, or a late update
  // would start the icon's time again.
  if (m_state != BET) return;
  m_TimerBetEnd->updateBetTime(MGSicbo_GameData::Instance().m_iLeftTime);
  m_window->setIconTime(MGSicbo_GameData::Instance().m_iLeftTime);
}

void MGSicbo_Main::showRecord() {
  const sicbo::Records& all = MGSicbo_GameData::Instance().m_vec_Record;
  for (const Ref<sicbo::Road>& road : object().below<sicbo::Road>()) road->showRecord(all);
  m_BeadCount->text = text::format("{0}  :  {1}", {m_Beads->big, m_Beads->small});
  m_Ring->setActive(!all.empty());
}
