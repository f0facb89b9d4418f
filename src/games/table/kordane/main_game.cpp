#include "games/table/kordane/main_game.h"

#include "app/text/localization_system.h"
#include "entry/loading/loading_bar.h"
#include "framework/game/core/ratio_ctrl.h"

REGISTER_COMPONENT(Kordane_MainGame)

void Kordane_MainGame::onStart() {
  const auto showHistory = [this] { history->SetHistoryData(join->data.m_vecHistory); };
  chatWindow->chatInputDlg->m_clickItemCb = {this, [this](int32_t phrase) { join->Send_Chat(0, phrase); }};
  join->dgChat.add({chatWindow.get(), &Kordane::ChatWindow::PushChat});
  join->dgRanking.add({this, [this] { RankingWindow->UpdateRanking(join->data.m_LeaderBoardInfo); }});
  join->dgJoinRoomAck.add({this, showHistory});
  join->dgBetting.add({this, showHistory});
  join->dgBetting.add({waitLabel.get(), &betting::WaitLabel::stopCD});
  TableGame::onStart();
  if (!join->link->isLocal()) m_ModelCtrl->fetch();
}

Routine Kordane_MainGame::setUp() {
  join->dgRanking();
  while (!m_ModelCtrl->isPatched()) LoadingBar::goesOn(), co_await frame();
  co_await m_ModelCtrl->FirstSetModel();

  const table::ThemeInfo& theme = join->data.m_ThemeSetting;
  pX_RatioCtrl::Instance().Ratio(theme.m_iMoneyRatio);
  m_betBarMgr->setCoinUnitSent(theme.m_vec_iBetLevel);
  m_betBarMgr->worth = theme.m_iMoneyRatio;
  m_betBtnMgr->setUp(m_betBarMgr->kinds());
  m_txtMinMaxTotalBet->text = text::format(
      "{0} {1} {2} - {3}",
      {Kordane_Join::runningGameID() == KordaneProtocol::kSpeedGameID ? "DragonTiger Speed" : "DragonTiger",
       LocalizationSystem::GetLocalizedValue("id_limits"),
       betting::shortAmount(book().limits.minOf(KordaneProtocol::BET_ID_DRAGON)),
       betting::shortAmount(book().limits.maxOf(KordaneProtocol::BET_ID_TIGER))});
  topButtons->init(theme);
  m_stateBetting->setUp();
  m_ModelCtrl->showCardsLeft();
  start(welcome());
}

Routine Kordane_MainGame::welcome() {
  co_await endOfFrame();
  if (!history->GetIsShowHistory()) history->SetHistoryShow();
  m_ModelCtrl->Welcome();
}

Ref<betting::RoundState> Kordane_MainGame::stateOf(betting::RoundLink::EM_GAME_STATE stu) const {
  const Ref<betting::RoundState> states[] = {m_stateWait, m_stateBetting, m_statePlay, m_stateResult};
  return states[stu - GAME_STATE_WAIT];
}

void Kordane_MainGame::clear() {
  m_ModelCtrl->rest();
  TableGame::clear();
}
