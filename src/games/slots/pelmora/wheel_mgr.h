#pragma once

#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/cells/cell_reel.h"

// Pelmora's fifteen cells. While one turns, tea whirls over it. They stop one by one, and the last five wait when two
// fever symbols lie in the middle row.
class Pelmora_WheelMgr : public CellSet {
 public:
  Ref<GameSoundMgr> SndMgr;
  std::vector<Ref<Object>> FakeSpin;        // by cell: the whirl
  std::vector<Ref<Object>> FeverHoldFrame;  // while the last cells wait, and when they have
  bool isFever = false;                     // nothing waits there

  Event<> holds;             // the last cells begin to wait
  void stopWild(int entry);  // at once

  FIELDS_ON(CellSet, SndMgr, sized(FakeSpin, slot::kCells), sized(FeverHoldFrame, 2))

 protected:
  void onSpin() override;
  void onStop(How) override;
  float onTurn(int cell) override;
  void onLand(int cell, How) override;
  void onClear() override;

 private:
  bool isLast(int cell, int end) const;  // that turns before the end: those that a cat has hit stand already
  void showFrame(int frame);             // -1: none
  Routine FeverHoldAni();
  size_t m_iFeverSymbol = 0;  // heard in this spin
  Run m_hold;
};
