#pragma once

#include "games/slots/common/round/slot_round.h"
#include "games/slots/common/trucks/show_result.h"

namespace trucks {

CommandHead resultHead(GameLink::Command&);  // in two bytes

}  // namespace trucks

// The main game of the slots with trucks: nine lines that pay from both ends, where a single symbol may be a win. The
// player may spin again while a large win is still being shown; automatic spin waits for the end of its music.
//
// A game adds the routes for the join and for the spin, which end with takeJoin and takeSpin, and opens the link.
class Truck_MainGame : public SlotRound {
 public:
  Ref<Truck_ShowResult> Results;
  void clearShow() override;

  FIELDS_ON(SlotRound, Results)

 protected:
  Truck_MainGame();
  static constexpr int32_t kWinVoice = 5, kScoreSound = 6;  // channels

  void connect() override;
  std::string errorText(int32_t code) const override;
  void onRefused(int32_t code, uint8_t type) override;
  void takeJoin(const trucks::SeatInfo&, const trucks::LastSpin&, const trucks::ThemeInfo&, const trucks::JackpotInfo&);
  void takeSpin(uint8_t state, const std::vector<uint8_t>& face, const trucks::SpinWins&);

  // The message line.
  virtual void say(Truck_ShowResult::Text, int32_t win, int32_t line) = 0;
  virtual void askForSpin(float secs) = 0;  // after so long
  virtual void hush() = 0;

  virtual Routine wildSound();      // the voices after a win with a wild
  virtual Routine ShowWinEft();     // of a large win, in its own time
  virtual Routine lookAtWin() = 0;  // until the next spin may begin
  virtual Routine delayToJP();      // until the jackpot game does
  virtual const char* music() const { return "BGM_MAIN"; }
  virtual void payWin();
  void rollCredit();
  int32_t winOdds() const;  // whole times the bet
  float winMusicTime() const;
  float winRollTime() const { return winOdds() >= Truck_ShowResult::kBigWinFrom ? 2 : 0.2f; }

  void requestSpin() override;
  void requestSettle() override;
  void setUp() override;
  void onRest() override;
  void onBannerLeft() override;
  void onSpin() override;
  Routine conclude() override;
  Routine jackpotGame() override;

 private:
  void showWin();
  void endLoops();
  Routine JP_Win_to_Zero();

  trucks::SpinWins m_wins;
  int32_t m_iNoWin3Times = 0;  // spins in a row without a win
  Run m_winEft, m_wildSound;
};
