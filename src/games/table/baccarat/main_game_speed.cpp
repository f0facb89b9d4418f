#include "app/text/localization_system.h"
#include "games/table/baccarat/main_game.h"

REGISTER_COMPONENT(BaccaratSpeed_Main)

using baccarat::Audio;

void BaccaratSpeed_Main::GameSettingHandler(const std::string& sGameName) {
  const auto theme = std::ranges::find(m_ScenerySetting, sGameName, &ScenerySetting::gameName);
  for (size_t i = 0; theme != m_ScenerySetting.end() && i < scenery.size(); ++i)
    scenery[i]->picture = theme->pictures.at(i);
  m_BtnAndBetPanelBtn->setUp(1);
}

void BaccaratSpeed_Main::openBets() {
  m_MessageCtrl->PlaceBetMsgCtrl(true);
  m_BetLimit->object().setActive(true);
  Baccarat_Main::openBets();
}

void BaccaratSpeed_Main::sitOut() {
  Baccarat_Main::sitOut();
  m_MessageCtrl->PlaceBetMsgCtrl(false);
}

Routine BaccaratSpeed_Main::inviteBets() {
  m_dealing = start(dealAhead());
  co_return;
}

Routine BaccaratSpeed_Main::dealAhead() {
  constexpr int32_t kWorthInviting = 6000;
  co_await drawing->_Deal_4_Card();
  if (round().m_iBettingTime >= kWorthInviting) co_await ModelActionPleaseBet();
  m_MessageCtrl->PlaceBetMsgCtrl(false);
}

void BaccaratSpeed_Main::betsClosed() {
  m_MessageCtrl->ShowMessageHint(LocalizationSystem::GetLocalizedValue("id_round_no_more_bets"));
  audio->speak(Audio::StopBet);
}

Routine BaccaratSpeed_Main::dealCards() {
  co_await m_dealing;
  takeDrawing();
}

Routine BaccaratSpeed_Main::payWin() {
  co_await seconds(1.5);
  if (round().m_uiTotalWin > 0)
    co_await payout->GiveWinBets();
  else
    start(PrepareBetPanel());
}

Routine BaccaratSpeed_Main::prepareNextBets() {
  if (round().m_uiTotalWin > 0) start(PrepareBetPanel());
  co_return;
}
