#pragma once

#include "games/arcade/common/animal_ring/table/main_game.h"
#include "games/arcade/quorrel/count_down_hnd.h"
#include "games/arcade/quorrel/join.h"

// Quorrel's rounds in a room, by the server's clock: wait, betting, play, result.
class Quorrel3D_MainGame : public animal_ring::MainGame {
 public:
  Ref<QR3D_CountDownHnd> m_cdHnd;
  Ref<Object> WaitPanelRoot;
  Ref<Label> m_txtRoundNo;
  FIELDS_ON(animal_ring::MainGame, m_cdHnd, WaitPanelRoot, m_txtRoundNo)

 protected:
  void onStart() override;
  Routine playRounds() override;
  void clear() override;

 private:
  Quorrel3D_Join& room() const { return static_cast<Quorrel3D_Join&>(*join); }
  Routine waitForBetting();
  Routine takeBets();
  Routine play();
  Routine settle();
  void showRoundNo();
  void onBetUpdate();
};
