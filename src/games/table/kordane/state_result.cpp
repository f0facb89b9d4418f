#include "games/table/kordane/state_result.h"

#include "framework/game/chips/table_game_bar.h"

REGISTER_COMPONENT(Kordane_StateResult)

void Kordane_StateResult::onRecvBetting() {
  if (m_awaitsBetting) join->followRound();
}

Routine Kordane_StateResult::run() {
  m_awaitsBetting = false;
  m_cdHnd->clear();
  m_betBtnMgr->SetBetPanelDown(true);
  m_betBarMgr->setStatus(betting::BarStatus::SPIN);
  const float showTime = data().m_uiTotalWin < 1 ? DEF_SHOW_RESULT_TIME_NO_WIN : DEF_SHOW_RESULT_TIME_HAVE_WIN;
  TimeOutChk->StartCD(showTime + DEF_END_DELAY, -1, "ResultState");

  if (!data().m_DrawingInfo.empty()) {
    m_PokerSeeMgr->ShowPokerCheckUI(false);
    co_await SetModelWin();
    co_await _waitToShowResult(showTime);
  }
  TopBar->purse.end();
  join->Send_ResultAck();
  co_await m_ModelCtrl->finished();

  m_next = KordaneProtocol::GAME_STATE_WAIT;
  if (join->hasNewerRound()) {
    if (!join->takesBets() || data().m_iBettingTime / 1000 <= Kordane_GameData::DEF_CAN_BET_TIME) co_return;
  } else {
    if (data().m_bWaitNextRound) co_return;
    const uint32_t shown = data().m_uiRoundNo;
    m_awaitsBetting = true;
    co_await waitFor([&] { return data().m_uiRoundNo != shown; });
  }
  joinNewRound();
}

Routine Kordane_StateResult::SetModelWin() {
  using Model = Kordane_ModelCtrl;
  const int lead = data().card(KordaneProtocol::BET_ID_DRAGON).rank - data().card(KordaneProtocol::BET_ID_TIGER).rank;
  const bool hasWon = data().m_uiTotalWin > 0;
  const auto [gesture, secs] =
      lead == 0  ? std::pair{Model::Tie, 1.24}
      : lead > 0 ? hasWon ? std::pair{Model::DragonWin_PlayerWin, 0.53} : std::pair{Model::DragonWin, 1.15}
      : hasWon ? std::pair{Model::TigerWin_PlayerWin, 0.51}
                 : std::pair{Model::TigerWin, 1.13};
  m_betBtnMgr->ShowResult(data());
  m_ModelCtrl->SetModelAni(gesture);
  co_await seconds(secs);
  if (hasWon) _ShowResult();
  m_betBtnMgr->moveChips(hasWon);
}

void Kordane_StateResult::_ShowResult() {
  enum Size : size_t { You, Big, Mega, Super };
  const int32_t win = data().m_uiTotalWin;
  const int64_t net = int64_t(win) - data().m_iTotalBet;
  if (net > 0) {
    const Size size = net > 30000 ? Super : net > 10000 ? Mega : net > 3000 ? Big : You;
    winDisplay->ShowMoneyRoll(size, win, {.coins = size >= Mega, .flowers = size == Super});
    SndMgr->Play("_winCount");
    if (size >= Mega) SndMgr->Play("_sprayGold");
    if (size >= Big) SndMgr->Play(size == Super ? "_superWin" : size == Mega ? "_megaWin" : "_bigWin");
  } else {
    m_MessageHint->show("You Win " + text::number(win), {}, betting::RoundMessage::kPurple, 50, 1.5f);
  }
  m_betBarMgr->m_TableGameBarMgr->SetWinMoneyRollingTime(0.8);
  m_betBarMgr->m_TableGameBarMgr->SetWinMoney(win);
}

Routine Kordane_StateResult::_waitToShowResult(float showTime) {
  constexpr double kRollTime = 1.5;
  co_await seconds(showTime);
  SndMgr->SetMusicVolume(SndMgr->DEF_BGM_VOLUME);
  m_betBarMgr->setTotalBet(0);
  if (data().m_uiTotalWin < 1) co_return;
  co_await seconds(0.5);
  m_betBarMgr->m_TableGameBarMgr->SetWinMoneyRollingTime(kRollTime);
  m_betBarMgr->m_TableGameBarMgr->SetWinMoney(0);
  TopBar->SetMoneyRollingTime(kRollTime);
  TopBar->purse.count(data().m_uiTotalWin, Purse::Rolling);
  co_await seconds(kRollTime);
}
