/*
 * Runs the chosen reels through one shared coroutine, which Spin starts. SetResults and Stop may
 * come in either order, because the coroutine waits for both and for full run before it stops
 * anything. It then stops the reels in the order of the play list, and a request to stop them all
 * cuts that short at any moment. Reels outside the list are not touched by the run, though win
 * animations cover all four.
 */
#include "games/arcade/mobrel/reels/slot_mgt_ctl.h"

#include <algorithm>

#include "games/arcade/mobrel/table/sounds.h"

REGISTER_COMPONENT(mobrel::SlotMgtCtl)

namespace mobrel {

void SlotMgtCtl::onCreate() {
  for (size_t reel = 0; reel < kReels; ++reel) m_reels.at(reel)->SetReelBet(kStrips[reel]);
}

void SlotMgtCtl::SetReelBetIndex(const Symbols& index) {
  for (size_t reel = 0; reel < kReels; ++reel) m_reels[reel]->SetReelBetIndex(index.at(reel));
}

void SlotMgtCtl::SetFaces(const RollAck& roll) {
  for (size_t reel = 0; reel < kReels; ++reel) m_reels[reel]->SetFace(roll.m_sChanceInsideSym[reel].animal());
}

// --- the run

void SlotMgtCtl::Spin(std::vector<size_t> playReelIndex) {
  stopAll();
  m_playReelIndex = std::move(playReelIndex);
  // The results must be emptied before the run starts, as the coroutine takes a filled list for
  // the new answer.
  m_results.clear();
  m_beCallStop = m_beStopAll = false;
  m_bePlaying = true;
  for (const size_t reel : m_playReelIndex) m_reels[reel]->Spin();
  start(run());
}

void SlotMgtCtl::SetResults(const RollAck& roll) {
  // Takes in every reel, held ones too, so that the list can be indexed by reel number.
  for (const Str_ChanceInside& reel : roll.m_sChanceInsideSym) m_results.push_back(reel.symbol());
}

void SlotMgtCtl::Stop(bool beStopAll) {
  m_beCallStop = true;
  // Once all are to stop at once, a later call with false does not take that back.
  m_beStopAll |= beStopAll;
}

void SlotMgtCtl::Halt() {
  stopAll();
  for (const size_t reel : m_playReelIndex) m_reels[reel]->Halt();
  m_bePlaying = false;
}

void SlotMgtCtl::stopReel(size_t reel) { m_reels[reel]->Stop(m_results[reel]); }

Routine SlotMgtCtl::run() {
  const auto allAre = [this](bool (SlotCtl::*state)() const) {
    return std::ranges::all_of(m_playReelIndex, [=, this](size_t reel) { return (*m_reels[reel].*state)(); });
  };
  // Full run is waited for because a reel ignores Stop before it.
  co_await until({this, [=, this] { return m_beCallStop && !m_results.empty() && allAre(&SlotCtl::isAtFullRun); }});
  for (const size_t reel : m_playReelIndex) {
    if (m_beStopAll) break;
    sounds::play("SD_011");
    stopReel(reel);
    // Both waits also end when all are to stop, and the check at the head of the loop then leaves
    // it.
    co_await until({this, [this, reel] { return m_beStopAll || m_reels[reel]->isAtRest(); }});
    const double next = Clock::now() + nextReelStopGapTime;
    co_await until({this, [this, next] { return m_beStopAll || Clock::now() >= next; }});
  }
  if (m_beStopAll) {
    sounds::play("SD_011");
    for (const size_t reel : m_playReelIndex) stopReel(reel);  // those that have stopped take no notice
  }
  co_await until({this, [=] { return allAre(&SlotCtl::isAtRest); }});
  m_bePlaying = false;
}

// --- the wins

void SlotMgtCtl::PlaySymbolAnimation(const RollAck& roll) {
  for (size_t reel = 0; reel < kReels; ++reel) {
    if (!roll.m_sChanceWinInfo.takesPart(reel)) continue;
    m_reels[reel]->PlaySymbolAnima();
    const int animal = roll.m_sChanceInsideSym[reel].animal();
    // Two reels with the same animal both move, but only the first insert succeeds, so the sound
    // plays once until forgetSounds.
    if (m_heard.insert(animal).second) sounds::playSymbolWin(animal);
  }
}

void SlotMgtCtl::StopAnimation() {
  for (const auto& reel : m_reels) reel->StopAnimation();
}

Routine SlotMgtCtl::PlayJoker(RollAck roll) {
  std::vector<eng::Run> shows;
  for (size_t reel = 0; reel < kReels; ++reel)
    if (roll.m_sChanceInsideSym[reel].symbol() == SYMBOL_JOKER)
      shows.push_back(m_reels[reel]->start(
          m_reels[reel]->PlayJoker(roll.m_sChanceInsideSym[reel].animal(), m_heard.insert(SYMBOL_JOKER).second)));
  // All the shows have been started by now, so they run side by side and this ends with the last
  // of them.
  for (const eng::Run& show : shows) co_await show;
}

}  // namespace mobrel
