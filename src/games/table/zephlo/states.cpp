#include "games/table/zephlo/states.h"

REGISTER_COMPONENT(Zephlo_GlobalResource)
REGISTER_COMPONENT(Zephlo_StateWait)
REGISTER_COMPONENT(Zephlo_StateBetting)
REGISTER_COMPONENT(Zephlo_StatePlay)
REGISTER_COMPONENT(Zephlo_StateResult)

// --- waiting

Routine Zephlo_StateWait::run() {
  constexpr int32_t kLeastToJoin = 6000;
  const Zephlo_GlobalResource& hub = *GlobalResource;
  betting::RoundData& now = round();
  beginWaiting();
  SndMgr->FadeInMusic("BGM_WAITING", 0.5f);
  hub.topBar->setOddsInfo(true);
  waiting->startCD();
  co_await until([&] { return now.m_bRecvBetting || now.m_iBetTime >= kLeastToJoin || now.isClosed(); });

  m_next = now.isPaid() ? GAME_STATE_SETTLE : now.isDrawn() ? GAME_STATE_PLAY : GAME_STATE_BETTING;
  if (m_next == GAME_STATE_SETTLE) {
    hub.topBar->_setDiceResult(hub.join->data.m_DrawingInfo.m_iDice, true);
    hub._diceController->rest(hub.join->data.m_DrawingInfo.m_iDice);
    if (const auto dealer = hub.ThemeCtrl->dealer()) dealer->DealerShowResult();
  } else if (m_next == GAME_STATE_PLAY) {
    hub.PreLight();
    fadeMusicTo("BGM_LISTEN", 1, 1);
  } else if (!now.isClosed()) {
    if (!now.m_bRecvBetting) join->NewRound();
    hub.topBar->_setDiceResult(table::entryOf(hub.join->data.m_vecDiceHistory, 0), false);
  }
}

// --- betting

void Zephlo_StateBetting::onStart() {
  ChipBetting::onStart();
  m_seat.stepped.add({this, &Zephlo_StateBetting::onStepped});
  m_seat.closed.add({this, &Zephlo_StateBetting::onClosed});
}

Routine Zephlo_StateBetting::run() {
  const Zephlo_GlobalResource& hub = *GlobalResource;
  m_next = GAME_STATE_PLAY;
  if (round().isClosed()) {
    TimeOutChk->StartCD(0, -1, "BetState", 0);
    hub.PreLight();
    fadeMusicTo("BGM_LISTEN", 1, 1);
  } else {
    begin();
  }
  for (; !round().isClosed(); co_await frame()) {
    if (isClosing()) {
      hub.PreLight();
      m_seat.close();
    } else {
      m_seat.reportIfDue();
    }
  }
  m_seat.close();
  m_cdHnd->stopCD();
  message->CloseMessage(false);
  co_await until([this] { return round().isDrawn(); });
}

void Zephlo_StateBetting::begin() {
  const Zephlo_GlobalResource& hub = *GlobalResource;
  beginBetting(m_seat, float(hub.join->data.m_ThemeSetting.m_iBetTime) / 1000);
  m_cdHnd->clear();
  fadeMusicTo("BGM_BETTING", 3, 3);
  waiting->stopCD();
  hub.topBar->setOddsInfo(true);
  hub.topBar->_closePlayInfo();
  hub.lucky->clear();
  betResult->closeFailure();
  m_seat.open();
  if (m_seat.isOpen()) message->ShowBetMessage();  // a bet may stand from before a lost connection
  invoke({this, [this] { m_seat.isOpen() ? message->CloseMessage(false) : void(); }}, 2);

  m_btnAuto->interactable = book().canRebet(money());
  m_btnAuto->on &= m_btnAuto->interactable;
  if (m_btnAuto->on) m_seat.act(Seat::Step::Rebet);
  if (const auto dealer = hub.ThemeCtrl->dealer()) return dealer->DealerShake();
  start(ShakeAndPlaceYourBetsVoice());
}

Routine Zephlo_StateBetting::ShakeAndPlaceYourBetsVoice() {
  GlobalResource->_diceController->ResetDiceCup();
  for (const double pause : {0.4999367, 0.7998987, 0.9332151}) {
    co_await seconds(pause);
    GlobalResource->_diceController->Shake();
    SndMgr->Play("_diceShake" + text::number(Random::global().range(1, 6)));
  }
  co_await seconds(0.4999367);
  SndMgr->Play("_placeYourBet");
  StartCount();
}

void Zephlo_StateBetting::StartCount() {
  m_cdHnd->startCD(round().m_iBettingTime / 1000, {this, [this] { m_seat.close(); }});
}

void Zephlo_StateBetting::onRecvBetUpdate() {
  m_cdHnd->updCDTime(round().m_iBettingTime / 1000);
  for (size_t id = 0; id < GlobalResource->areas(); ++id)
    GlobalResource->area(id).UpdateOtherPlayerCoin(
        table::entryOf(GlobalResource->join->data.m_vecPlayerBetAmount, int(id)));
}

int64_t Zephlo_StateBetting::amountFor(int area) const {
  const betting::BetLimits& limits = book().limits;
  if (m_betBarMgr->chosenLevel() != betting::BetBar::kMax) return m_betBarMgr->amountFor(book(), area, money());
  const int64_t room = limits.maxOf(area) - book().bet(area);
  return limits.m_iMaxTotalBet > book().total() ? std::min(room, limits.m_iMaxTotalBet - book().total()) : room;
}

void Zephlo_StateBetting::onPress(int area) {
  message->CloseMessage(true);
  const auto placed = m_seat.lay(area, amountFor(area));
  if (placed.isCut || placed.isRaised) board->showLimit(area, placed.isCut);
}

// A table that was cleared ends the automatic rebet.
void Zephlo_StateBetting::onStepped(Seat::Step step) {
  if (book().total() == 0 && step > Seat::Step::ChipsBack) m_btnAuto->on = false;
  m_btnAuto->interactable = book().total() > 0 || book().canRebet(money());
}

void Zephlo_StateBetting::onAutoRebet() {
  SndMgr->Play("_undo");
  if (m_btnAuto->on && book().total() == 0 && book().canRebet(money())) m_seat.act(Seat::Step::Rebet);
}

void Zephlo_StateBetting::onClosed() {
  message->ShowStopBetMessage();
  if (const auto dealer = GlobalResource->ThemeCtrl->dealer()) {
    StartCount();  // a shake that is cut short would not
    return dealer->DealerStopBet();
  }
  SndMgr->Play("_noMoreBet");
  fadeMusicTo("BGM_LISTEN", 3, 1);
}

void Zephlo_StateBetting::onAnswer(Seat::Answer answer) {
  if (answer == Seat::Answer::Taken) {
    betResult->ShowBetResult(true);
    TopBar->SetInfoBtnDisable(true);
    GlobalResource->topBar->infoPages->show(false);
    GlobalResource->topBar->setOddsInfo(false);
  } else if (answer == Seat::Answer::MayBeSentAgain && m_cdHnd->isCDing()) {
    betResult->ShowBetResult(false, 2);
    message->CloseMessage(true);
    m_seat.open();
  } else if (m_seat.staked() > 0) {
    betResult->ShowBetResult(false);
  }
}

// --- the throw

Routine Zephlo_StatePlay::run() {
  const Zephlo_GlobalResource& hub = *GlobalResource;
  TimeOutChk->StartCD(150, betting::TimeOutChk::DEF_DELAY_SPIN_WAIT_ADD, "SpinState");
  m_isShown = false;
  for (size_t id = 0; id < hub.areas(); ++id) hub.area(id).UpdateOtherPlayerCoin(0);
  hub._diceController->ResetDiceCup();
  hub._diceController->m_cbDicePlayFinish.set({this, &Zephlo_StatePlay::onDicePlayFinish});
  if (hub.ThemeCtrl->hasLighting()) co_await hub.lucky->LightingRun(hub.join->data.m_DrawingInfo.luckyAreas());
  SndMgr->SetMusicVolume(0.5f);
  start(roll());
  const auto dealer = hub.ThemeCtrl->dealer();
  co_await until([this, dealer] { return round().isPaid() && !(dealer && dealer->isShowing()); });
  m_next = GAME_STATE_SETTLE;
}

Routine Zephlo_StatePlay::roll() {
  const Zephlo_GlobalResource& hub = *GlobalResource;
  co_await seconds(1.5);
  m_isShown = bool(hub.ThemeCtrl->dealer());
  if (m_isShown) co_return hub.ThemeCtrl->dealer()->DealerShowResult();
  hub._diceController->MoveCameraIn();
  hub._diceController->StartRolling(hub.join->data.m_DrawingInfo);
  SndMgr->SetMusicVolume(0.3f);
  hub.topBar->_showDiceRandom();
  SndMgr->Play("_diceShow");
  SndMgr->Play("_TheDiceAre");
}

void Zephlo_StatePlay::onDicePlayFinish() {
  const Zephlo_GlobalResource& hub = *GlobalResource;
  join->Send_DrawingAck();
  if (hub.ThemeCtrl->dealer()) return;
  m_isShown = true;
  hub._diceController->open(hub.join->data.m_DrawingInfo.m_uiDiceOpenType != 0);
  hub.topBar->_showDiceResult(false);
}

void Zephlo_StatePlay::finish() {
  if (m_isShown) return;
  const Zephlo_GlobalResource& hub = *GlobalResource;
  const int32_t dice = hub.join->data.m_DrawingInfo.m_iDice;
  stopAll();
  hub._diceController->rest(dice);
  hub.topBar->_setDiceResult(dice, true);
  if (const auto dealer = hub.ThemeCtrl->dealer()) dealer->bringBoardBack();
}

// --- the result

Routine Zephlo_StateResult::show() {
  const Zephlo_GlobalResource& hub = *GlobalResource;
  const Zephlo_DrawingInfo& drawing = hub.join->data.m_DrawingInfo;
  const std::vector<size_t> lucky = hub.ThemeCtrl->hasLighting() ? drawing.luckyAreas() : std::vector<size_t>();
  if (!hub.ThemeCtrl->dealer()) hub._diceController->MoveCameraOut();
  if (hub.topBar->isSpinning()) hub.topBar->_setDiceResult(drawing.m_iDice, true);
  for (const size_t id : lucky) hub.area(id).Lighting(false);
  hub.table->ShowResult(drawing.m_iDice, round().m_uiTotalWin);

  const Size size = _ShowResult();
  const bool isLucky = size >= Big && std::ranges::any_of(lucky, [&](size_t id) {
    return hub.area(id).m_bWin && hub.area(id).m_iBet > 0;
  });
  if (size >= Big) SndMgr->SetMusicVolume(0.3f);
  m_LuckyFirework->setActive(isLucky);
  if (isLucky) SndMgr->Play(std::array{"_FireworkSmall", "_FireworkNormal", "_FireworkBig"}[size - Big]);
  co_return;
}
