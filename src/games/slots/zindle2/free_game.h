#pragma once

#include "games/slots/common/round/slot_free_game.h"

class FaFreeUIMgr;
class ZDL2_MainGame;

// Zindle 2's free games. Their spins are the main game's, but that gold bats fill whole reels while the others spin,
// and that a single gold fa is enough to fall.
class ZDL2_FreeGame : public SlotFreeGame {
 public:
  Ref<ZDL2_MainGame> MainGame;
  Ref<FaFreeUIMgr> FreeUIMgr;

  ZDL2_FreeGame();
  void reset() override;

  FIELDS_ON(SlotFreeGame, MainGame, FreeUIMgr)

 protected:
  Routine turnIn() override;
  void showRecovered() override;
  Routine waitForStart() override;
  void showCount() override;
  Routine stopReels() override;
  Routine beforeSettle() override;
  Routine showResult() override;
  Routine addTimes() override;
  bool goesOn() const override;
  Routine showTotal() override;
  Routine turnOut() override;

 private:
  Routine showScatter();
  void dress();
};
