#include "games/slots/ombrisk/free_game.h"

#include <algorithm>

#include "games/slots/common/round/free_counter.h"
#include "games/slots/common/round/free_look.h"
#include "games/slots/ombrisk/can_message.h"
#include "games/slots/ombrisk/catch_wild.h"
#include "games/slots/ombrisk/deliver_wild.h"
#include "games/slots/ombrisk/main_game.h"
#include "games/slots/ombrisk/show_result.h"
#include "games/slots/ombrisk/wheel_mgr.h"

REGISTER_COMPONENT(Ombrisk_FreeGame)

constexpr float kDarkens = 0.2f;  // before the look changes

using enum Ombrisk_Protocol::PrizeType;

void Ombrisk_FreeGame::onStart() {
  freeGameAni->placed.add({this, [this] {
    sounds().Play("AddWild");
    SetWildNum(WildNum + 1);
    WildFrameFlash->setActive(false);
    WildFrameFlash->setActive(true);
    tween::killOn(m_LbWildNum->object());
    m_LbWildNum->object().setScale({1, 1, 1});
    tween::punch(m_LbWildNum->object(), {0.5f, 0.5f, 0}, 0.3f, 2, 0.3f);
  }});
  reset();
}

void Ombrisk_FreeGame::SetWildNum(int32_t count) {
  WildNum = count;
  m_LbWildNum->text = text::number(count);
  growth->fill = float(count) / float(std::max(m_freeGameTotalTimes * ombrisk::kWildReels, 1));
}

void Ombrisk_FreeGame::reset() {
  Catches->init();
  m_GoFreeGameTransitions->setActive(false);
  m_GoFreeGameExtraTimes->setActive(false);
  m_btnStart->setActive(false);
  m_GoFreeGameWildNum->setActive(false);
  Counter->reset();
  Look->reset();
  SetWildNum(0);
}

void Ombrisk_FreeGame::resumed(int32_t remaining, int32_t played) {
  m_freePlayedCount = played;
  m_freeGameTotalTimes = remaining + played;
}

// --- into them

void Ombrisk_FreeGame::showRecovered() {
  Look->show(true);
  SetWildNum(m_freePlayedCount * ombrisk::kWildReels);
  sounds().PlayBGM("BGM_FREE", sounds().DEF_BGM_VOLUME);
}

Routine Ombrisk_FreeGame::turnIn() {
  constexpr float kFadeTime = 0.5f;
  sounds().Play("FREE_WELECOM");
  Message->FreeGameRound(m_freeGameTotalTimes);
  m_GoFreeGameTransitions->setActive(true);
  co_await seconds(0.5 - kDarkens);
  Look->fade(1, kDarkens);
  co_await seconds(kDarkens);
  Look->show(true);
  Look->fade(0, kFadeTime);
  Round->clearShow();
  sounds().PlayOnce("FREE_GAME_CHANGE_SCREEN", 0.7f);
  Round->Bars->bottom().SetWinMoneyNow(data().m_iTotalWin);
  Round->_updUsrMoney();
  co_await seconds(1.3);
}

Routine Ombrisk_FreeGame::waitForStart() {
  Message->FreeGameRound(m_freeGameTotalTimes);
  Counter->ShowFreeTimes(m_freeGameTotalTimes, m_freePlayedCount);
  m_GoFreeGameWildNum->setActive(true);
  m_btnStart->setActive(m_GoFreeGameTransitions->activeSelf());
  return SlotFreeGame::waitForStart();
}

void Ombrisk_FreeGame::onStartClick(bool) {
  Message->Spin(false);
  sounds().StopSound(false);
  sounds().Play("START");
  m_GoFreeGameTransitions->setActive(false);
  m_GoFreeGameExtraTimes->setActive(false);
  m_btnStart->setActive(false);
}

// --- one of them

static uint8_t ordinarySymbol() {
  return uint8_t(Random::global().range(Ombrisk_Protocol::SYMBOL_PANDA, Ombrisk_Protocol::SYMBOL_J + 1));
}

Routine Ombrisk_FreeGame::beforeSpin() {
  Message->DisableFrame();
  sounds().PlayBGM("BGM_FREE", sounds().DEF_BGM_VOLUME);
  Counter->UpdateFreeTimes(++m_freePlayedCount, m_freeGameTotalTimes);
  co_return;
}

// The server deals while the cubs are at work.
Routine Ombrisk_FreeGame::turnReels() {
  co_await open();
  sounds().Play("FreeGameSpinStart");
  Reels->Spin();
  Reels->shake();
  co_await seconds(1.5);
}

Routine Ombrisk_FreeGame::stopReels() {
  const slot::Face face = data().m_vecReelMatrix;
  m_caught = ombrisk::wildsToCatch(face, data().m_vecLineInfo);
  co_await seconds(1.2);
  Reels->Stop(ombrisk::beforeTheCatch(face, m_caught, &ordinarySymbol));
}

Routine Ombrisk_FreeGame::showResult() {
  if (!m_caught.empty()) co_await Catches->play(data().m_vecReelMatrix, m_caught);
  if (m_freeSpinAck.m_prizeType == PRIZE_FREE_GAME || m_freeSpinAck.m_scattorWin > 0)
    co_return co_await showScatterWin();
  const bool hasWon = m_freeSpinAck.m_thisTurnWin > 0;
  if (hasWon) co_await showWin();
  co_await seconds(!hasWon ? 0.5 : goesOn() ? 1 : 2);
  const int32_t times = MainGame->times();
  if (MainGame->isAutoSpin() && goesOn() && times >= 5 && times < 10) co_await seconds(3);
}

// Before a jackpot the win is seen for a while.
Routine Ombrisk_FreeGame::addTimes() {
  if (data().m_iState == PRIZE_JP && goesOn())
    co_await seconds(MainGame->times() >= 10 ? 5 : data().m_iTotalWin > 0 ? 2 : 0);
}

Routine Ombrisk_FreeGame::open() {
  co_await freeGameAni->windBack(ombrisk::openingFace(Reels->face(), ombrisk::stripsOf(m_freePlayedCount - 1), WildNum),
                                 ombrisk::stripsOf(m_freePlayedCount - 1));
  co_await freeGameAni->addWilds();
  std::vector<Slot_ReelData> strips;
  for (slot::Strip& strip : ombrisk::stripsOf(m_freePlayedCount)) strips.push_back({std::move(strip)});
  Reels->SetReelChain(strips);
}

Routine Ombrisk_FreeGame::showWin() {
  constexpr int kRollChannel = 0;
  co_await MainGame->showLines(true);
  const int32_t times = MainGame->times();
  const double rollTime = times < 1 ? 0.3 : times < 5 ? 0.6 : times < 10 ? 0.9 : times < 20 ? 1.2 : 1.5;
  Round->Bars->bottom().SetWinMoneyRollingTime(rollTime);
  Round->Bars->bottom().AddWinMoney(m_freeSpinAck.m_thisTurnWin);
  sounds().playOn(kRollChannel, "FREEGAME_BINGO_LINE", 0.5f, true);
  Message->ResultWin(m_freeSpinAck.m_thisTurnWin);
  co_await seconds(rollTime);
  sounds().StopSoundByOrder(kRollChannel);
  sounds().Play("FREEGAME_BINGO_LINE_END");
  co_await seconds(0.2);
}

// Three scatters here bring more spins the first time, and money each time.
Routine Ombrisk_FreeGame::showScatterWin() {
  MainGame->m_ShowResultMgr->ShowScatterBingoEff(Reels->face());
  const bool hasMore = m_freeGameTotalTimes == Ombrisk_Protocol::kFreeTimes;
  if (hasMore) m_freeGameTotalTimes += m_freeSpinAck.m_extraFreeTimes;
  co_await seconds(1);
  if (hasMore) {
    m_GoFreeGameExtraTimes->setActive(true);
    sounds().DelayPlay("FREEGAME_INFO", 0.6f);  // when the board has come
  }
  co_await seconds(0.5);
  Round->Bars->bottom().AddWinMoneyNow(m_freeSpinAck.m_scattorWin + m_freeSpinAck.m_thisTurnWin);
  Round->_updUsrMoney();
  if (hasMore) {
    Message->FreeGameRound(m_freeGameTotalTimes);
    Counter->UpdateFreeTimes(m_freePlayedCount, m_freeGameTotalTimes);
  }
  if (!goesOn()) co_return co_await seconds(1);
  m_btnStart->setActive(hasMore);
  co_await SlotFreeGame::waitForStart();
  Round->Bars->SetBtnState(rules.bar);
  onStartClick(true);
}

// --- and out

Routine Ombrisk_FreeGame::showTotal() {
  const int32_t total = data().m_iTotalWin;
  if (total > 0) co_await MainGame->ShowWinReward(total, std::max(Round->WinMgr->tierOf(float(MainGame->times())), 0));
}

Routine Ombrisk_FreeGame::waitForTake() {
  if (data().m_iTotalWin < 1) co_return;
  co_await Round->Bars->waitForTake();
  sounds().Play("SE_TAKE");  // the total stays on the bar
}

Routine Ombrisk_FreeGame::turnOut() {
  constexpr float kFadeTime = 0.5f;
  sounds().StopMusic();
  Round->Bars->SetBtnState(SlotBars::DISABLE);
  Round->clearShow();
  Message->DisableFrame();
  Message->waitForSpin();
  Look->fade(1, kDarkens);
  co_await seconds(kDarkens);
  reset();
  Look->dim(1);
  Look->fade(0, kFadeTime);
}
