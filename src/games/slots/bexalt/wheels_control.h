#pragma once

#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/cells/cell_reel.h"

// Wheels of one cell. When all the others show the same symbol, the last one brakes slowly.
class Bexalt_WheelsControl : public CellSet {
 public:
  Ref<GameSoundMgr> SndMgr;
  FIELDS_ON(CellSet, SndMgr)

  void hush() { m_isHushed = true, SndMgr->StopSound(); }  // the player has pressed Stop
  void letSunsPass(bool);  // on the wheel in the middle; else frogs go by in their place

 protected:
  void onSpin() override { reel(last()).SpeedUp(m_isHushed = false); }
  void onStop(How) override;
  float onTurn(int wheel) override;
  void onLand(int wheel, How) override;
  int last() const { return m_vecStopOrder.empty() ? reels() - 1 : m_vecStopOrder.back(); }
  bool isNearWin() const;
  void landLoudly();

 private:
  void slowDown();
  slot::Strip m_withSuns;
  bool m_isHushed = false;  // this spin
};
