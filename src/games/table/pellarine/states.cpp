#include "games/table/pellarine/states.h"

REGISTER_COMPONENT(Pellarine_StateWait)
REGISTER_COMPONENT(Pellarine_StateChooseDice)
REGISTER_COMPONENT(Pellarine_StatePlay)
REGISTER_COMPONENT(Pellarine_StateResult)

Routine Pellarine_StateWait::run() {
  SndMgr->FadeInMusic("BGM_WATTING", 0.5f);
  beginWaiting();
  WaitToBeSeated->startCD();
  co_await until([this] { return round().m_bRecvBetting; });
  WaitToBeSeated->stopCD();
  m_next = GAME_STATE_BETTING;
}

// --- the choice

Routine Pellarine_StateChooseDice::run() {
  constexpr int32_t kClosingSeconds = 2;
  const Pellarine_DiceChoose& choice = join->data.choice;
  TimeOutChk->StartCD(float(choice.m_iDiceChooseTime) / 1000, betting::TimeOutChk::DEF_DELAY_BET_WAIT_ADD,
                      "ChooseDiceState");
  m_bConfirm = false;
  join->cbDiceTimeUpd.set({this, &Pellarine_StateChooseDice::onRecv_UPDATE_CHOOSE_DICE_STATE});
  if (isByPlayer()) m_Avatar->ShowPlayerRoll(choice.m_iDiceChooseSeatId);
  start(BetBarBtnIn());

  for (; !join->data.m_bRecvStopChooseDice; co_await frame()) {
    if (!m_cdHnd->isCDing() || m_bConfirm) continue;
    if (m_cdHnd->remaining() <= kClosingSeconds) {
      _send_FINAL_CHOOSE_REQ();
    } else if ((m_fChkChooseDiceStateTime -= Clock::dt()) < 0) {
      join->Send_Dice_Choose(table::BET_REQ_TYPE_NORMAL, m_ModelCtrl->m_NowDice);
      m_fChkChooseDiceStateTime = 1;
    }
  }
  m_cdHnd->stopCD();
  m_DiceMessage->CloseMessage(!isChooser());
  m_Avatar->ClosePlayerRoll();
  co_await until([this] { return round().isDrawn(); });
  m_next = GAME_STATE_PLAY;
}

void Pellarine_StateChooseDice::clear() {
  join->cbDiceTimeUpd.clear();
  m_cdHnd->clear();
  m_cdHnd->m_blSound = true;
  m_ModelCtrl->DiceChoosePanelOut();
  m_DiceMessage->CloseMessage(false);
  m_Avatar->ClosePlayerRoll();
}

Routine Pellarine_StateChooseDice::BetBarBtnIn() {
  m_ModelCtrl->BringDiceIn(join->data.choice.m_iDefaultDice);
  if (!isByPlayer()) co_return;
  co_await until([this] { return m_ModelCtrl->GetIsAniFinish(); });
  if (isChooser()) {
    m_ModelCtrl->DiceChoosePanelIn();
    tell("2", {}, betting::RoundMessage::kPurple, 1, 0.5f, 2.5f);
  } else {
    tell("4", {}, betting::RoundMessage::kPurple, 1, 1);
  }
  m_cdHnd->m_blSound = false;
  m_cdHnd->startCD(join->data.choice.m_iDiceChooseTime / 1000,
                   {this, &Pellarine_StateChooseDice::_send_FINAL_CHOOSE_REQ});
  co_await seconds(3);
  SndMgr->FadeOut(20);
}

void Pellarine_StateChooseDice::_send_FINAL_CHOOSE_REQ() {
  if (std::exchange(m_bConfirm, true)) return;
  m_ModelCtrl->DiceChoosePanelOut();
  join->Send_Dice_Choose(table::BET_REQ_TYPE_FINAL, m_ModelCtrl->m_NowDice);
  if (isChooser()) tell("3", {1, 0.922f, 0.016f, 1}, {1, 0, 0, 1}, 0.8f, 0.5f);
}

void Pellarine_StateChooseDice::onRecv_UPDATE_CHOOSE_DICE_STATE() {
  m_cdHnd->updCDTime(join->data.choice.m_iDiceChooseTime / 1000.0);
  if (isByPlayer() && !isChooser()) m_ModelCtrl->UpdateDiceChoose(join->data.m_UpdateDiceChoose);
}

void Pellarine_StateChooseDice::tell(std::string_view key, Color letters, Color band, float alpha, float fadeIn,
                                     float stay) {
  m_DiceMessage->alpha = alpha;
  m_DiceMessage->fadeInTime = fadeIn;
  m_DiceMessage->show(table::wordOf(*m_LangTxt, "SysMsg", key), letters, band, m_DiceMessage->label->fontSize, stay);
}

// --- the throw and its result

Routine Pellarine_StatePlay::run() {
  fadeMusicTo(round().m_uiRoundNo % 2 ? "BGM_LISTEN_2" : "BGM_LISTEN_1", 0.5f, 0.5f);
  TimeOutChk->StartCD(150, betting::TimeOutChk::DEF_DELAY_SPIN_WAIT_ADD, "SpinState");
  co_await frame();
  SndMgr->SetMusicVolume(0.5f);
  m_ModelCtrl->Throw();
  co_await frame();
  join->Send_DrawingAck();
  autoRebet->offerAgain(book(), money());
  co_await until([this] { return round().isPaid() && !m_ModelCtrl->history->isShowing(); });
  m_next = GAME_STATE_SETTLE;
}

Routine Pellarine_StateResult::show() {
  m_ModelCtrl->Shrink();
  _ShowResult();
  m_betBtnMgr->moveCoins();
  co_return;
}
