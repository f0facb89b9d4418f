#pragma once

#include "games/slots/common/cells/cell_reel.h"

// Fifteen cells that spin each by itself. In a fever those that show its symbol are held, and the others turn again,
// one after the other, until the strip has braked.
class FeverReels : public CellSet {
 public:
  slot::Strip m_vecStrip, m_vecFeverStrip;  // what turns by in a spin, and in a fever
  float m_fFeverStopTime = 0.83f;           // m_fReelStopTime there

  Event<int /*cell*/> locks;  // in a fever: it has brought the symbol

  void beginFever(uint8_t symbol, bool holds = true);  // the cells that show it now are held, or turn once more
  void endFever();
  bool isInFever() const { return m_iFeverSymbol != 0; }
  bool isHeld(int cell) const { return face().at(size_t(cell)) == m_iFeverSymbol; }
  Routine respin(slot::Face);

  FIELDS_ON(CellSet, m_vecStrip, m_vecFeverStrip, m_fFeverStopTime)

 protected:
  void onCreate() override;
  float onTurn(int cell) override;
  void onRest(int cell, How) override;
  virtual uint8_t ofStrip(uint8_t symbol, int /*cell*/) const { return symbol; }  // as that cell shows it

 private:
  void setStrips(const slot::Strip&);
  bool m_holds = true;
  uint8_t m_iFeverSymbol = 0;  // 0: there is none
};
