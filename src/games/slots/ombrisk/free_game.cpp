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

using enum Ombrisk_Protocol::Command;
using enum Ombrisk_Protocol::PrizeType;

void Ombrisk_FreeGame::onStart() {
  freeGameAni->placed.add({this, [this] {
                             SndMgr->Play("AddWild");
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
  m_GoFreeGameWildNum->setActive(false);
  Counter->reset();
  Look->reset();
  SetWildNum(0);
}

void Ombrisk_FreeGame::resumed(int32_t remaining, int32_t played) {
  m_freePlayedCount = played;
  m_freeGameTotalTimes = remaining + played;
}

Routine Ombrisk_FreeGame::play(bool isRecovered) {
  if (isRecovered) {
    Look->show(true);
    SetWildNum(m_freePlayedCount * ombrisk::kWildReels);
    SndMgr->PlayBGM("BGM_FREE", SndMgr->DEF_BGM_VOLUME);
  } else {
    co_await announce();
  }
  Message->FreeGameRound(m_freeGameTotalTimes);
  Counter->ShowFreeTimes(m_freeGameTotalTimes, m_freePlayedCount);
  m_GoFreeGameWildNum->setActive(true);
  co_await waitForStart();
  while (!isLast()) {
    co_await spin();
    if (Round->play.m_iState != PRIZE_JP || isLast()) continue;
    co_await seconds(Round->times() >= 10 ? 5 : Round->play.m_iTotalWin > 0 ? 2 : 0);
    co_await Round->jackpotGame();
  }
  co_await end();
}

Routine Ombrisk_FreeGame::announce() {
  constexpr float kFadeTime = 0.5f;
  SndMgr->Play("FREE_WELECOM");
  m_GoFreeGameTransitions->setActive(true);
  co_await seconds(0.5);
  Look->show(true);
  Look->dim(1);
  Look->fade(0, kFadeTime);
  Round->clearShow();
  SndMgr->PlayOnce("FREE_GAME_CHANGE_SCREEN", 0.7f);
  Bars->bottom().SetWinMoneyNow(Round->play.m_iTotalWin);
  Round->_updUsrMoney();
  co_await seconds(1.3);
}

Routine Ombrisk_FreeGame::waitForStart() {
  const Ref<SlotBars> bars = Bars;
  co_await bars->clicked(SlotBars::WAIT_TO_START, &SlotBars::startClicked);
  bars->SetBtnState(SlotBars::SPIN_UNENABLE);
  Message->Spin(false);
  SndMgr->StopSound(false);
  SndMgr->Play("START");
  m_GoFreeGameTransitions->setActive(false);
  m_GoFreeGameExtraTimes->setActive(false);
}

// --- one of them

static uint8_t ordinarySymbol() {
  return uint8_t(Random::global().range(Ombrisk_Protocol::SYMBOL_PANDA, Ombrisk_Protocol::SYMBOL_J + 1));
}

Routine Ombrisk_FreeGame::spin() {
  Round->clearShow();
  Message->DisableFrame();
  SndMgr->PlayBGM("BGM_FREE", SndMgr->DEF_BGM_VOLUME);
  Round->request(FREE_SPIN);
  Counter->UpdateFreeTimes(++m_freePlayedCount, m_freeGameTotalTimes);
  co_await open();
  SndMgr->Play("FreeGameSpinStart");
  Reels->Spin();
  Reels->shake();
  co_await seconds(1.5);
  co_await Round->answer();
  const slot::Face face = Round->play.m_vecReelMatrix;
  const std::vector<int> wilds = ombrisk::wildsToCatch(face, Round->play.m_vecLineInfo);
  co_await seconds(1.2);
  Reels->Stop(ombrisk::beforeTheCatch(face, wilds, &ordinarySymbol));
  co_await Reels->atRest();
  Round->request(FREE_SETTLE);
  co_await Round->answer();
  if (!wilds.empty()) co_await Catches->play(face, wilds);

  if (m_freeSpinAck.m_prizeType == PRIZE_FREE_GAME || m_freeSpinAck.m_scattorWin > 0)
    co_return co_await showScatterWin();
  const bool hasWon = m_freeSpinAck.m_thisTurnWin > 0;
  if (hasWon) co_await showWin();
  co_await seconds(!hasWon ? 0.5 : isLast() ? 2 : 1);
  const int32_t times = Round->times();
  if (Round->isAutoSpin() && !isLast() && times >= 5 && times < 10) co_await seconds(3);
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
  co_await Round->showLines(true);
  const int32_t times = Round->times();
  const double rollTime = times < 1 ? 0.3 : times < 5 ? 0.6 : times < 10 ? 0.9 : times < 20 ? 1.2 : 1.5;
  Bars->bottom().SetWinMoneyRollingTime(rollTime);
  Bars->bottom().AddWinMoney(m_freeSpinAck.m_thisTurnWin);
  SndMgr->playOn(kRollChannel, "FREEGAME_BINGO_LINE", 0.5f, true);
  Message->ResultWin(m_freeSpinAck.m_thisTurnWin);
  co_await seconds(rollTime);
  SndMgr->StopSoundByOrder(kRollChannel);
  SndMgr->Play("FREEGAME_BINGO_LINE_END");
  co_await seconds(0.2);
}

// Three scatters here bring more spins the first time, and money each time.
Routine Ombrisk_FreeGame::showScatterWin() {
  Round->m_ShowResultMgr->ShowScatterBingoEff(Reels->face());
  const bool hasMore = m_freeGameTotalTimes == Ombrisk_Protocol::kFreeTimes;
  if (hasMore) m_freeGameTotalTimes += m_freeSpinAck.m_extraFreeTimes;
  co_await seconds(1);
  if (hasMore) {
    m_GoFreeGameExtraTimes->setActive(true);
    SndMgr->DelayPlay("FREEGAME_INFO", 0.6f);  // when the board has come
  }
  co_await seconds(0.5);
  Bars->bottom().AddWinMoneyNow(m_freeSpinAck.m_scattorWin + m_freeSpinAck.m_thisTurnWin);
  Round->_updUsrMoney();
  if (hasMore) {
    Message->FreeGameRound(m_freeGameTotalTimes);
    Counter->UpdateFreeTimes(m_freePlayedCount, m_freeGameTotalTimes);
  }
  if (isLast())
    co_await seconds(1);
  else
    co_await waitForStart();
}

// --- and back

Routine Ombrisk_FreeGame::end() {
  constexpr float kFadeTime = 0.5f;
  const int32_t total = Round->play.m_iTotalWin;
  if (total > 0) {
    co_await Round->ShowWinReward(total, std::max(Round->WinMgr->tierOf(float(Round->times())), 0));
    co_await Bars->clicked(SlotBars::WAIT_TO_TAKE, &SlotBars::takeClicked);
    SndMgr->Play("SE_TAKE");
  }
  SndMgr->StopMusic();
  Bars->SetBtnState(SlotBars::DISABLE);
  Round->clearShow();
  Message->DisableFrame();
  Message->waitForSpin();
  reset();
  Look->dim(1);
  Look->fade(0, kFadeTime);
}
