#pragma once

#include "games/slots/common/line_slots/line_slot_round.h"

class Jevrin7_FreeGame;
class PX_U_GameDownBar;

// Jevrin 7's main game: one row, on which every symbol but the grapes wins by itself, and shows so as its reel stops.
// It has the newer bars, and lights its bonus symbols in its own way.
class Jevrin7_MainGame : public LineSlotRound {
 public:
  Ref<Jevrin7_FreeGame> OwnFreeGame;
  Ref<PX_U_GameDownBar> SlotBar;
  std::vector<Ref<Object>> m_arrScatterAnim;  // by reel: the light and the frame of a bonus symbol that waits

  Jevrin7_MainGame();
  FIELDS_ON(LineSlotRound, OwnFreeGame, SlotBar, m_arrScatterAnim)

 protected:
  void onStart() override;
  void connect() override;
  slot::Face faceOf(const std::vector<uint8_t>& sent) const override { return sent; }
  int32_t lines() const override;
  void setUp() override;
  void onAutoSpin(bool isOn) override;
  void onSpin() override;
  Routine beforeStop() override;
  void playWinSound() override {}  // each symbol has had its own
  Routine afterWins() override;
  Routine afterYouWin() override;
  Routine freeGames(bool isRecovered) override;

 private:
  void SetScatterCB();
};

// On the label of a cell's win: it jumps out each time it appears.
class Jevrin7_WinNumAnim : public Component {
 protected:
  void onUpdate() override;

 private:
  bool m_bisPlayed = false;
};
