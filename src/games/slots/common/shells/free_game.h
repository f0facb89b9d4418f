#pragma once

#include "framework/game/downbar/game_down_bar.h"
#include "games/slots/common/round/free_look.h"
#include "games/slots/common/round/slot_free_game.h"
#include "games/slots/common/shells/pick.h"
#include "games/slots/common/shells/round.h"

// The free games that the shells have set: so many spins, and a multiplier for all of them. They begin by themselves;
// only a player who comes back presses Start.
class ShellFreeGame : public SlotFreeGame {
 public:
  Ref<ShellRound> OwnRound;
  Ref<ShellPick> Pick;
  Ref<FreeLook> Look;
  Ref<PX_U_GameDownBar> SlotBar;
  Ref<Label> m_txtFreeTimes, m_textMultiplier;
  float m_fFreeWheelStopTime = 0.4f;  // from a spin's answer to the first stop
  float m_fPause = 1;                 // after a spin that has won nothing

  ShellFreeGame() { rules = {.waitsForStart = false, .bar = SlotBars::SHOW_FREE_TIME, .bannerWait = 0}; }
  void reset() override;
  void resume(const shells::RecoverData&);
  void take(const shells::FreeSpinAck&);
  void win(int32_t baseSpins) { m_iBaseSpins = baseSpins; }
  int32_t remaining() const { return m_iRemaining; }

  FIELDS_ON(SlotFreeGame, OwnRound, Pick, Look, SlotBar, m_txtFreeTimes, m_textMultiplier, m_fFreeWheelStopTime,
            m_fPause)

 protected:
  virtual Routine transit() = 0;               // from the reels to the shells, which it lays
  virtual void leaveShells() = 0;              // from the shells to the reels
  virtual Routine announce(int32_t more) = 0;  // a spin has won more of them; it calls countUp
  void layShells();
  Routine countUp(int32_t more);

  Routine turnIn() override;
  void showRecovered() override { dress(); }
  void onStartClick(bool isRecovered) override {
    if (isRecovered) sounds().Play("SE_START");
  }
  Routine enter() override { co_await seconds(1); }
  Routine beforeSpin() override;
  Routine stopReels() override;
  Routine showWin() override;
  Routine addTimes() override;
  Routine turnOut() override;

 private:
  void dress();
  void showTimes(int32_t left, int32_t total);

  int32_t m_iBaseSpins = 0, m_iMultiplier = shells::kFirstMultiplier;
  int32_t m_iRemaining = 0, m_iTotal = 0, m_iExtra = 0;  // as the last answer has them
  int32_t m_iShown = 0, m_iTotalShown = 0;
  bool m_bResumesPick = false;
};
