#pragma once

#include "games/slots/common/must_hit/must_hit_jackpot.h"
#include "games/slots/common/round/slot_round.h"
#include "games/slots/zindle/rules/records.h"

class FaGoldFall;
class FaResultShowMgr;
class FaWinMgr;
class Zindle_FreeGame;
class Zindle_SameWords;
class Zindle_WheelMgr;

// Zindle's main game, and its side of the protocol, which has no counter. Gold falls once a spin is settled; then nine
// lines pay from both sides, or the whole window does. The free games use the same steps.
class Zindle_MainGame : public SlotRound {
 public:
  Ref<Zindle_WheelMgr> Reels;
  Ref<FaGoldFall> GoldFall;
  Ref<FaResultShowMgr> Results;
  Ref<FaWinMgr> Panels;
  Ref<Zindle_SameWords> SameWords;
  Ref<MustHitJackpot> MustHit;
  Ref<Zindle_FreeGame> FreeGame;

  Zindle_MainGame();
  const Zindle_Spin& spin() const { return m_spin; }  // the last one, main or free
  Routine showGoldFall(bool isFreeGame);
  Routine showWins() override;
  Routine showPanel();
  void requestFreeSpin() override;
  void requestFreeSettle() override;
  void clearShow() override;

  FIELDS_ON(SlotRound, Reels, GoldFall, Results, Panels, SameWords, MustHit, FreeGame)

 protected:
  void connect() override;
  std::string errorText(int32_t code) const override;
  void requestSpin() override;
  void requestSettle() override;
  void setUp() override;
  Routine conclude() override;
  Routine freeGames(bool isRecovered) override;
  Routine jackpotGame() override;

 private:
  void Recv_JoinLobbyComplete(const Zindle_JoinData&);
  void takeSpin(const Zindle_Spin&, bool isFree);
  Routine lastFlash();
  Routine mustHitJackpot();
  MustHitJackpot::Moment moment() const;
  void pay(int32_t win);

  Zindle_Spin m_spin;
  int32_t m_iMustHitJPWin = 0;
};
