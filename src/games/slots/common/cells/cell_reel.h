#pragma once

#include "games/slots/common/reels/reel_set.h"
#include "games/slots/common/reels/symbol_ctrl.h"

// One cell that is a reel of its own, from the template cells/cell. The symbols of its strip roll through it until it
// is told to stop; then its symbol drops in at once, or the strip brakes until the symbol lies in the cell.
class CellReel : public SlotReel {
 public:
  ENUM(Ending, uint8_t, Drop, Brake)

  Ref<Slot_SymbolCtrl> m_Symbol, m_Other;  // the other one fills the cell while the first is on its way
  float m_fSymbolHigh = 140;
  float m_fSpeed = 16;  // symbols a second
  Ending m_eEnding = Drop;
  float m_fDropY = -20;                                // where the symbol appears, from its place
  float m_fSettleTime = 0.12f;                         // from there to its place; 0: it is there at once
  float m_fBrakeTime = 0.4f, m_fSlowBrakeTime = 3;     // at least; the slow one in a near win
  float m_fOvershoot = 0.12f;                          // of a symbol, after the brake; below 1
  slot::Strip m_vecReelChain{0, 1, 2, 3, 4, 5, 6, 7};  // until the game gives one

  void SetEndFace(uint8_t symbol);  // at once; a stop that is under way ends with it

  int rows() const override { return 1; }
  Slot_SymbolCtrl& cell(int) const override { return *m_Symbol; }
  std::vector<Ref<Slot_SymbolCtrl>> cells() const override { return {m_Symbol, m_Other}; }
  bool isMoving() const override { return m_Status != END; }
  void SetReelChain(slot::Strip) override;
  void SetReelShowNow(const Column&) override;
  void Spin() override;
  void Stop(Callback<void()> CB, Callback<void()> StoppingCB, const Column&) override;
  void Clear() override;
  void SpeedUp(bool is) override { m_bSpeed = is; }  // half as fast again; and it brakes slowly
  void _UpdateShow() override;

  FIELDS(m_Symbol, m_Other, m_fSymbolHigh, m_fSpeed, m_eEnding, m_fDropY, m_fSettleTime, m_fBrakeTime, m_fSlowBrakeTime,
         m_fOvershoot, m_vecReelChain)

 protected:
  void onCreate() override;
  void onStart() override { _UpdateShow(); }
  void onUpdate() override;
  virtual void onRest() {}

 private:
  enum Status : uint8_t { END, SPINNING, BRAKING, SETTLING };

  void light();
  void blur(float units);
  void roll(float symbols);
  void arrive(float fromY, Ease::Kind);
  void moveTo(float y);
  void rest();
  uint8_t next();

  Status m_Status = END;
  uint8_t m_symbol = 0, m_other = 0, m_result = 0;
  size_t m_iChainIndex = 0;
  float m_fRolled = 0;                           // of the symbol that leaves, 0 to 1
  float m_fWay = 0, m_fSecs = 0, m_fBraked = 0;  // of the brake: its length in symbols and in time; time gone
  int m_iToCome = 0;                             // symbols that enter before it is at rest
  bool m_bSpeed = false;
  Callback<void()> m_CB, m_StoppingCB;
};

// A ReelSet of such cells. In the scene `m_iStopTogether="3"` lets them stop by columns, and m_vecStopOrder in any
// order, as a spiral.
class CellSet : public ReelSet {
 public:
  CellReel& cellReel(int cell) const { return dynamic_cast<CellReel&>(reel(cell)); }
  void endBy(CellReel::Ending);  // all of them, from now on
};
