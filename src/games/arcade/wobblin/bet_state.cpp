#include "games/arcade/wobblin/bet_state.h"

#include "app/config/game_error_code.h"
#include "app/text/localization_system.h"
#include "app/top/top_view_model.h"

REGISTER_COMPONENT(wobblin::Wobblin_BetState)

namespace wobblin {

void Wobblin_BetState::onStart() {
  app->countDown.add({m_countDownCtl.get(), &CountDownCtl::setTime});
  app->finalBetResult.add({this, &Wobblin_BetState::onFinalBetResult});
  m_betBtnPanelCtl->pulled.add({this, [this](bool isUp) { m_roomNum->object().setActive(isUp); }});
  close();
}

Routine Wobblin_BetState::run() {
  constexpr int kFirstTune = 2, kTunes = 5;
  constexpr float kAfterVoice = 0.8f, kBeforeJump = 0.5f;
  open();
  audio->changeMusic(text::format("bg0{0}", {kFirstTune + Random::global().range(0, kTunes)}));
  audio->Play("voice_please_bet");
  co_await m_betBtnPanelCtl->FadeIn();
  m_roomNum->object().setActive(true);
  const eng::Run shift = start(m_historyCtl->MoveNew(app->history));
  m_betBtnPanelCtl->setEnable(true);

  co_await app->expect({this, [this] { return app->arrived.beStoped || hasMovedOn(); }}, "bet");
  m_betBtnPanelCtl->setEnable(false);
  m_pxBtnBarCtl->closeBets();
  if (!hasMovedOn()) {
    m_beAwaitsAck = true;
    app->sendFinalBet(m_pxBtnBarCtl->units());
  } else if (m_pxBtnBarCtl->book.total() > 0) {  // the server takes none any more
    m_betSuccessTipCtl->ShowBetResult(false);
    m_pxBtnBarCtl->giveBack();
  }
  co_await shift;
  audio->Play("voice_stop_bet");
  co_await seconds(kAfterVoice);
  m_roomNum->object().setActive(false);
  co_await m_betBtnPanelCtl->FadeOut();
  close();
  m_betBtnPanelCtl->TrigerShow();
  co_await seconds(kBeforeJump);
  co_await startRun();
  co_await app->expect({this, &Wobblin_BetState::hasMovedOn}, "play");
}

void Wobblin_BetState::open() {
  m_runCtl->Reset();
  m_betSuccessTipCtl->close();  // a late answer has opened it again
  m_monkeyReadyCtl->Wait();
  scrollBg->DefaultSpeed();
  m_bonusNumCtl->setMoneyRatio(app->m_cmdJoinLobbyCompleted.m_moneyRatio);
  m_bonusNumCtl->setForceRandomCounts(0);
  m_bonusNumCtl->setLock(false);
  m_roomNum->text = text::format(LocalizationSystem::GetLocalizedValue("id_wobblin_room"),
                                 {app->m_cmdJoinedRoomAck.m_roomID, app->m_cmdJoinedRoomAck.m_seatPos});
  m_pxBtnBarCtl->openBets();
  m_pxBtnBarCtl->setWin(0);
  m_betBtnPanelCtl->TrigerEnd();
  m_betBtnPanelCtl->Reset();
  m_betBtnPanelCtl->showOdds(app->m_cmdStateBet.m_oddsList);
  m_historyCtl->Reset(app->history);
  m_blackMaskBet->setActive(true);
  m_countDownCtl->show(true);
}

void Wobblin_BetState::close() {
  m_countDownCtl->show(false);
  m_historyCtl->FadeOut();
  m_blackMaskBet->setActive(false);
  m_roomNum->object().setActive(false);
}

Routine Wobblin_BetState::startRun() {
  constexpr float kMusicFade = 0.5f;
  audio->FadeOut(kMusicFade);
  audio->Play("voice_sprint_start");
  co_await m_monkeyReadyCtl->Jump();
  m_betSuccessTipCtl->close();
  m_bonusNumCtl->setLock(true);
  m_doubleObj->setAutoMove(true);
  scrollBg->SpeedUp();
  audio->Play("e08");
  const eng::Run dash = start(m_monkeyReadyCtl->Dash());
  co_await m_runCtl->Play();
  co_await dash;
}

void Wobblin_BetState::onFinalBetResult(int32_t result) {
  using plexaslib::GameErrorCode;
  using D = Wobblin_Define;
  if (!std::exchange(m_beAwaitsAck, false)) return;
  const bool hasBets = m_pxBtnBarCtl->book.total() > 0;
  if (hasBets) m_betSuccessTipCtl->ShowBetResult(result == D::FINAL_BET_RESULT_BET_SUCCESS);
  if (result == D::FINAL_BET_RESULT_BET_SUCCESS) return void(audio->Play("01Coin"));
  log::write(log::Warning, "final bet error: " + text::number(result));
  m_pxBtnBarCtl->giveBack();
  const bool isTooLate = result == D::FINAL_BET_RESULT_STAMP_ERROR || result == D::FINAL_BET_RESULT_ROOM_STATUS_NOT_FIT;
  if (isTooLate) return;  // as the banner says
  const bool isTooMuch =
      result == D::FINAL_BET_RESULT_BET_OVER_UPPERBOUND || result == D::FINAL_BET_RESULT_BPTBET_OVER_UPPERBOUND;
  TopViewModel::Tell(GameErrorCode::GetMsg(result == D::FINAL_BET_RESULT_MONEY_NOT_ENOUGH
                                               ? GameErrorCode::ERRORID_COIN_NOT_ENOUGH
                                           : isTooMuch ? GameErrorCode::BET_ERROR_MAX_BET
                                                       : GameErrorCode::SERVER_RESPONSE_ERROR));
}

}  // namespace wobblin
