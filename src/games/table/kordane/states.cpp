#include "games/table/kordane/states.h"

#include "app/text/localization_system.h"

REGISTER_COMPONENT(Kordane_StateWait)
REGISTER_COMPONENT(Kordane_StatePlay)
REGISTER_COMPONENT(Kordane_StateResult)

Routine Kordane_StateWait::run() {
  const betting::RoundData& now = round();
  SndMgr->FadeInMusic("BGM_WAITING", 0.5f);
  beginWaiting();
  waitLabel->startCD();
  co_await until([&now] { return now.m_bRecvBetting || now.isClosed(); });

  if (now.isPaid() && join->data.m_DrawingInfo.empty()) {  // there are no cards to look at
    TopBar->purse.end();
    join->dgWonUnseen(now.m_uiTotalWin);
    join->Send_ResultAck();
    m_next = GAME_STATE_WAIT;
    co_return;
  }
  m_next = now.isDrawn() ? GAME_STATE_PLAY : GAME_STATE_BETTING;
  if (m_next != GAME_STATE_PLAY) co_return;
  fadeMusicTo("BGM_LISTEN", 1, 1);
  m_ModelCtrl->SetModelAni(Kordane_ModelCtrl::OnlyDeal);
}

// --- the drawing

void Kordane_StatePlay::onStart() {
  m_PokerSeeMgr->touched.add({this, [this] { message->CloseMessage(true); }});
}

Routine Kordane_StatePlay::run() {
  m_next = GAME_STATE_SETTLE;
  m_betBtnMgr->SetBetPanelDown(true);
  m_betBtnMgr->ClearOtherPlayerCoin();
  TimeOutChk->StartCD(150, betting::TimeOutChk::DEF_DELAY_SPIN_WAIT_ADD, "SpinState");
  for (const int side : {0, 1}) m_PokerSeeMgr->setCard(side, join->data.card(side));

  const int32_t game = Kordane_Join::runningGameID();
  if (game == KordaneProtocol::kSpeedGameID || game == KordaneProtocol::kBaccaratSpeedID) {
    m_PokerSeeMgr->ShowPokerCheckUI(true);
  } else if (waitLabel->WaitPanelRoot->object().activeSelf()) {
    co_await m_ModelCtrl->finished();
    m_PokerSeeMgr->ShowPokerCheckUI(true);
  } else {
    co_await squeeze();
  }

  SndMgr->SetMusicVolume(0.5f);
  if (m_ModelCtrl->m_bModelSettleOK)
    m_ModelCtrl->SetModelAni(Kordane_ModelCtrl::OpenAll);
  else
    co_await OpenAllWithNoModel();
  co_await m_ModelCtrl->finished();
  join->Send_DrawingAck();
  autoRebet->offerAgain(book(), money());
  co_await until([this] { return round().isPaid(); });
}

Routine Kordane_StatePlay::squeeze() {
  const float secs = m_PokerSeeMgr->m_fWaitSqueezeAdd;
  m_PokerSeeMgr->ShowPokerCheckUI(true, true);
  message->show(LocalizationSystem::GetLocalizedValue("id_round_squeeze"), {}, betting::RoundMessage::kPurple, 50, 3);
  SndMgr->Play("_SqueezingCardsPlease");
  m_cdHnd->startCD(int32_t(secs));
  m_cdHnd->object().setScale({1, 1, 1});
  if (secs >= 5) start(BoringDealer());
  co_await seconds(secs);
  SndMgr->Play("_SqueezingCardsEnd");
  message->show(LocalizationSystem::GetLocalizedValue("id_round_squeeze_ends"), {}, betting::RoundMessage::kPurple, 50,
                2);
  co_await seconds(3.1);
}

Routine Kordane_StatePlay::BoringDealer() {
  co_await seconds(2);
  m_ModelCtrl->SetModelAni(Kordane_ModelCtrl::ModelActType(Kordane_ModelCtrl::Smile + Random::global().range(0, 3)));
}

Routine Kordane_StatePlay::OpenAllWithNoModel() {
  co_await seconds(1.75);
  m_ModelCtrl->openCard(KordaneProtocol::BET_ID_DRAGON);
  co_await seconds(0.41);
  m_ModelCtrl->showPoint(KordaneProtocol::BET_ID_DRAGON);
  co_await seconds(2.17);
  m_ModelCtrl->openCard(KordaneProtocol::BET_ID_TIGER);
  co_await seconds(0.45);
  m_ModelCtrl->showPoint(KordaneProtocol::BET_ID_TIGER);
  co_await seconds(0.65);
}

// --- the result

Routine Kordane_StateResult::show() {
  using Model = Kordane_ModelCtrl;
  const bool hasWon = round().m_uiTotalWin > 0;
  m_cdHnd->clear();
  m_betBtnMgr->SetBetPanelDown(true);
  const int lead =
      join->data.card(KordaneProtocol::BET_ID_DRAGON).rank - join->data.card(KordaneProtocol::BET_ID_TIGER).rank;
  const auto [gesture, secs] =
      lead == 0  ? std::pair{Model::Tie, 1.24}
      : lead > 0 ? hasWon ? std::pair{Model::DragonWin_PlayerWin, 0.53} : std::pair{Model::DragonWin, 1.15}
      : hasWon ? std::pair{Model::TigerWin_PlayerWin, 0.51}
                 : std::pair{Model::TigerWin, 1.13};
  m_PokerSeeMgr->ShowPokerCheckUI(false);
  m_betBtnMgr->ShowResult();
  m_ModelCtrl->SetModelAni(gesture);
  co_await seconds(secs);
  _ShowResult();
  m_betBtnMgr->moveChips(hasWon);
}
