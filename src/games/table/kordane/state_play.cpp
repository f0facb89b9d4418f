#include "games/table/kordane/state_play.h"

REGISTER_COMPONENT(Kordane_StatePlay)

void Kordane_StatePlay::onStart() {
  m_PokerSeeMgr->touched.add({this, [this] { message->CloseMessage(true); }});
}

Routine Kordane_StatePlay::run() {
  m_next = KordaneProtocol::GAME_STATE_SETTLE;
  topButtons->CloseAllTopBtn();
  m_betBtnMgr->SetBetPanelDown(true);
  m_betBtnMgr->ClearOtherPlayerCoin();
  m_betBarMgr->setStatus(betting::BarStatus::SPIN);
  TimeOutChk->StartCD(150, betting::TimeOutChk::DEF_DELAY_SPIN_WAIT_ADD, "SpinState");
  for (const int side : {0, 1}) m_PokerSeeMgr->setCard(side, data().card(side));

  const int32_t game = runningGameID();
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

  const int64_t bet = book().total();
  if (bet > 0 && bet <= money() && book().limits.gate(money()) == betting::Refusal::None)
    topButtons->autoRebet->OpenAutoBtn();
  co_await waitFor([this] { return data().m_bRecvResulting; });
}

Routine Kordane_StatePlay::squeeze() {
  const float secs = m_PokerSeeMgr->m_fWaitSqueezeAdd;
  m_PokerSeeMgr->ShowPokerCheckUI(true, true);
  message->show("Squeezing Cards Please", {}, betting::RoundMessage::kPurple, 50, 3);
  SndMgr->Play("_SqueezingCardsPlease");
  m_cdHnd->startCD(int32_t(secs));
  m_cdHnd->object().setScale({1, 1, 1});
  if (secs >= 5) start(BoringDealer());
  co_await seconds(secs);
  SndMgr->Play("_SqueezingCardsEnd");
  message->show("Squeezing Cards End", {}, betting::RoundMessage::kPurple, 50, 2);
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
