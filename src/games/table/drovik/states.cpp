#include "games/table/drovik/states.h"

#include "app/config/common_string_table.h"
#include "app/engine/game_engine.h"

REGISTER_COMPONENT(Drovik_SoundMgr)
REGISTER_COMPONENT(Drovik_GlobalResource)
REGISTER_COMPONENT(Drovik_StateWait)
REGISTER_COMPONENT(Drovik_StateBetting)
REGISTER_COMPONENT(Drovik_StatePlay)
REGISTER_COMPONENT(Drovik_StateResult)

using Strings = plexaslib::CommonStringTable;

// --- music

void Drovik_SoundMgr::PlayBGM(bool isImmediatelyMaxLoud) {
  SndMgr->PlayBGM(BGM_NORMAL.at(BGMIndex++ % BGM_NORMAL.size()), isImmediatelyMaxLoud ? SndMgr->DEF_BGM_VOLUME : 0);
  _bGetBGMLouder = true;
  _iBGMSetCount = 0;
}

void Drovik_SoundMgr::onUpdate() {
  constexpr int kFramesAStep = 40;
  constexpr float kVolumeStep = 0.1f;
  if (!_bGetBGMLouder) return;
  if (_iBGMSetCount++ % kFramesAStep == 0) SndMgr->SetMusicVolume(SndMgr->GetMusicVolume() + kVolumeStep);
  _bGetBGMLouder = SndMgr->isBGMPlaying() && SndMgr->GetMusicVolume() < SndMgr->DEF_BGM_VOLUME;
}

// --- waiting

Routine Drovik_StateWait::run() {
  constexpr int32_t kUsualWait = 30;
  beginWaiting();
  GlobalResource->sounds->PlayBGM(true);
  waiting->WaitPanelRoot->setActive(true);
  waiting->startCD(kUsualWait);
  co_await until([this] { return round().m_bRecvBetting; });
  GlobalResource->topBar->_setDiceResult(table::entryOf(GlobalResource->join->data.m_vecDiceHistory, 0));
  SndMgr->StopSound();
  SndMgr->StopMusic();
  m_next = GAME_STATE_BETTING;
}

void Drovik_StateWait::clear() {
  waiting->clear();
  waiting->WaitPanelRoot->setActive(false);
}

// --- betting

void Drovik_StateBetting::onStart() {
  take(m_seat);
  m_seat.changed.add({this, [this] { GlobalResource->betBar->setStatus(m_seat.status()); }});
  m_seat.stepped.add({this, &Drovik_StateBetting::onStepped});
  m_seat.answered.add({this, &Drovik_StateBetting::onAnswer});
  board->m_cbOnBtnPressed.add({this, [this](int area) { m_seat.lay(area, GlobalResource->betBar->BetUnit()); }});
}

Routine Drovik_StateBetting::run() {
  constexpr Color kBand{0.16f, 0.3f, 0.1f, 1};
  const Drovik_GlobalResource& hub = *GlobalResource;
  const int32_t full = hub.join->data.m_ThemeSetting.m_iBetTime, left = round().m_iBetTime / 1000;
  beginBetting(m_seat, float(full));
  hub.sounds->PlayBGM(false);
  hub.topBar->setOddsInfo(true);
  hub.topBar->OpenHistoryInfo();
  hub.topBar->_initPlayInfo();
  hub.betBar->BetLimitRoot->setActive(true);
  hub.betResult->close();
  message->show(Strings::GetMsg(Strings::SYS_PLACE_YOUR_BETS), {}, kBand, 64, 1.5f);
  SndMgr->Play("_placeYourBet");
  clock->begin(left > 0 && left < full ? left : full, {this, &Drovik_StateBetting::onTimeOut});
  m_seat.open();

  co_await until([this] { return round().isClosed(); });
  SndMgr->Play("_noMoreBet");
  message->show(Strings::GetMsg(Strings::SYS_NO_MORE_BET), {}, {0.6f, 0.08f, 0.04f, 1}, 64, 1);
  hub.confirmPoint->clear();
  hub.topBar->CloseHistoryInfoWithoutBtn();
  m_seat.close();
  co_await until([this] { return round().isDrawn(); });
  m_next = GAME_STATE_PLAY;
}

void Drovik_StateBetting::clear() {
  m_seat.rest();
  clock->clear();
  message->CloseMessage(true);
  GlobalResource->confirmPoint->clear();
  GlobalResource->topBar->setOddsInfo(false);
  GlobalResource->topBar->CloseHistoryInfoWithoutBtn();
  GlobalResource->betBar->BetLimitRoot->setActive(false);
}

void Drovik_StateBetting::onStepped(Seat::Step step) {
  const int64_t total = book().total();
  if (step == Seat::Step::Confirm) return;
  GlobalResource->betBar->BetLimitRoot->setActive(total == 0);
  total > 0 && book().limits.isOverMinTotalBet(total) ? GlobalResource->confirmPoint->StartCD(2)
                                                      : GlobalResource->confirmPoint->clear();
}

void Drovik_StateBetting::onTimeOut() {
  GlobalResource->topBar->setOddsInfo(false);
  m_seat.close();
}

void Drovik_StateBetting::onAnswer(Seat::Answer answer) {
  betting::BetResultBanner& banner = *GlobalResource->betResult;
  GlobalResource->confirmPoint->clear();
  banner.close();
  if (answer == Seat::Answer::Taken) banner.ShowBetResult(true);
  if (answer <= Seat::Answer::NoBet) return;
  if (answer == Seat::Answer::MayBeSentAgain && clock->isCDing() && !round().isClosed()) {
    banner.ShowBetResult(false, 2);
    return m_seat.open();
  }
  if (m_seat.staked() > 0) banner.ShowBetResult(false);
  round().m_bFinalBetErr = true;
}

// --- the throw

Routine Drovik_StatePlay::run() {
  const Drovik_GlobalResource& hub = *GlobalResource;
  TimeOutChk->StartCD(600, betting::TimeOutChk::DEF_DELAY_SPIN_WAIT_ADD, "SpinState");
  hub.topBar->_showPlayInfo();
  round().m_bFinalBetErr ? hub.betResult->ShowBetResult(false) : hub.betResult->close();
  TopBar->SetInfoBtnDisable(true);
  hub.topBar->infoPages->show(false);
  SndMgr->Play("_diceShow_" + text::number(Random::global().range(1, 4)));
  SndMgr->SetMusicVolume(0.5f);
  hub._diceController->MoveCameraIn();
  start(roll());
  co_await until([this] { return round().isPaid(); });
  hub._diceController->DiceShowEndAnimation(hub.join->data.drawing.m_iDice);
  m_next = GAME_STATE_SETTLE;
}

Routine Drovik_StatePlay::roll() {
  const pX24_Drawing drawing = GlobalResource->join->data.drawing;
  co_await seconds(1.5);
  if (drawing.m_iDice == -1) {
    log::write(log::Warning, "**************Web Failded*************");
    if (const auto engine = GameEngine::Instance()) engine->ExitGame();
    co_return;
  }
  GlobalResource->topBar->_showDiceRandom();
  SndMgr->SetMusicVolume(0.3f);
  co_await GlobalResource->_diceController->StartRolling(drawing);
  GlobalResource->topBar->_setDiceResult(drawing.m_iDice);
  SndMgr->delaySetVolume(1, SndMgr->DEF_BGM_VOLUME);
  co_await seconds(table::PlayDiceResultSound(*SndMgr, drawing.m_iDice));
  if (!round().isPaid()) join->Send_DrawingAck();
}

// --- the result

Routine Drovik_StateResult::show() {
  const Drovik_GlobalResource& hub = *GlobalResource;
  const int dice = hub.join->data.drawing.m_iDice;
  hub.betResult->close();
  SndMgr->StopSound();
  hub.topBar->_setDiceResult(dice);
  TopBar->SetInfoBtnDisable(false);
  hub._diceController->MoveCameraOut();
  hub.table->ShowResult(dice, round().m_uiTotalWin);
  if (round().m_uiTotalWin > 0) start(ShowBigWin(round().m_uiTotalWin));
  co_return;
}

Routine Drovik_StateResult::taken() {
  GlobalResource->topBar->_closePlayInfo();
  co_return;
}

Routine Drovik_StateResult::ShowBigWin(int32_t win) {
  constexpr int32_t m_iYouWinTarget = 10000, m_iBigWinTarget = 50000;
  const size_t tier = win >= m_iBigWinTarget ? 2 : win >= m_iYouWinTarget ? 1 : 0;
  co_await seconds(1.5);
  SndMgr->SetMusicVolume(0);
  SndMgr->Play(tier == 0 ? "_youWin" : "_bigAndMegaWin");
  m_TableGameBarMgr->SetWinMoneyRollingTime(winDisplay->rollTime);
  m_TableGameBarMgr->SetWinMoney(win);
  winDisplay->ShowMoneyRoll(tier, win, {.flowers = tier == 2},
                            {this, [this] { SndMgr->SetMusicVolume(SndMgr->DEF_BGM_VOLUME); }});
  if (tier == 1) playBigWinMoney();
}

void Drovik_StateResult::playBigWinMoney() {
  constexpr double kDelays[] = {0.1, 0.5, 0.7, 0.3, 0.4, 0.6, 0.2};
  for (size_t coin = 0; coin < std::size(kDelays); ++coin)
    start(_waitPlayBigWinMoney(kDelays[coin], _bigWinMoney[coin]));
}

Routine Drovik_StateResult::_waitPlayBigWinMoney(double delay, Ref<Object> moneyObj) {
  co_await seconds(delay);
  moneyObj->setActive(true);
}

void Drovik_StateResult::clear() {
  winDisplay->hide();
  for (const Ref<Object>& coin : _bigWinMoney) coin->setActive(false);
  SndMgr->StopSound();
  SndMgr->StopMusic();
}
