#pragma once

#include "games/slots/common/column/msg_mgr.h"
#include "games/slots/common/round/slot_round.h"
#include "games/slots/common/rules/bets.h"
#include "games/slots/common/splash/rules/records.h"

// The round of the slots that splash: Pashwin and Wellibar. A spin is settled, shown, and followed by free games that
// run by themselves, or by the jackpot. A game says what its answers carry and how a win is shown.
class SplashRound : public SlotRound {
 public:
  Ref<SlidingMsgMgr> MsgMgr;  // what the player can do, or has won

  void requestFreeSpin() override;
  void requestFreeSettle() override;
  virtual Routine showSpin() = 0;  // what has been settled last; the bar then shows `play.m_iTotalWin`
  Routine jackpotGame() override;
  void clearShow() override;

  FIELDS_ON(SlotRound, MsgMgr)

 protected:
  explicit SplashRound(splash::Commands);
  void connect() override;
  void requestSpin() override;
  void requestSettle() override;
  void onRest() override;
  void onBannerLeft() override;
  void onSpin() override;
  Routine conclude() override;
  Routine showYouWin() override;  // the banner stays until the next spin, and the wins go on behind it
  void takeRoom(uint32_t firstCount, uint32_t resetCount, const splash::ThemeSetting&, const splash::JPSetting&,
                const std::vector<splash::MainSymbolOdds>&);
  static int32_t knownState(int32_t state);  // throws at any other
  int32_t spinWin() const { return step() == SHOW_FREE_GAME ? play.m_iFreeWin : play.m_iTotalWin; }
  float spinRate() const { return slot::winRate(spinWin(), play.m_iTotalBet); }
  void rollWin(int32_t sum, int32_t more, double secs);  // on the bar, with words; the credit rises by what is new

  bool m_ubHitFreeGame = false;  // the last spin has won free games

 private:
  Routine leaveWin();  // a moment longer, as the jackpot game begins
  void askFor(uint8_t answer, auto... content);
  const splash::Commands m_commands;
};
