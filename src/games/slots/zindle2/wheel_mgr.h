#pragma once

#include "games/slots/common/cells/cell_reel.h"

class GameSoundMgr;
class ZDL2_ReelCtrl;

// Zindle 2's window as fifteen reels of one row, which stop cell by cell, and more slowly after a second scatter.
// The features change single cells; face() is always what they have made of the window so far.
class ZDL2_WheellMgr : public CellSet {
 public:
  Ref<GameSoundMgr> SndMgr;
  float m_fListenTime = 0.6f;

  void ShowChgSyb(int cell, uint8_t symbol);  // one that still spins has stopped with that
  void ShowBrightChgSyb(int cell, uint8_t symbol, bool isPurpleChg = false);  // a purple change spares gold
  void ShowMaskAll() { _SymbolAllSetDark(true); }
  Vec3 placeOf(int cell, const Object& in) const { return in.toLocal(reel(cell).object().worldPos()); }

  FIELDS_ON(CellSet, SndMgr, m_fListenTime)

 protected:
  void onStop(How) override;
  float onTurn(int cell) override;

 private:
  ZDL2_ReelCtrl& control(int cell) const;
  bool announceScatter(int cell);  // false: it is too late for three of them
  void stopTwoScatterSound();

  int m_iScatters = 0;
  int32_t m_iTwoScatterChannel = -1;
  bool m_isListening = false;
};
