#pragma once

#include <deque>

#include "games/slots/common/reels/slot_reel.h"
#include "games/slots/common/reels/symbol_ctrl.h"

// The reel that moves by fixed steps. Its object slides down and takes in a symbol at the top with each symbol's
// height: from the strip, or after Stop the result. Then it overshoots, returns a little too far, and settles. All
// distances are units for each step, and are the scene's to change.
class Slot_ReelCtrl : public SlotReel {
 public:
  ENUM(Status, int32_t, NONE, WAIT, SPIN, STOP, STOPPING, RETURN, BACK, END)

  // From the bottom up, a symbol's height apart: one below the window, the rows, one above it.
  std::vector<Ref<Slot_SymbolCtrl>> m_arrSymbolCtrl;
  float m_fSymbolHigh = 140;
  float m_fPerMovDis = 50, m_fPreSpeedMovDis = 15;      // while it spins; the same in a near win
  float m_fPerStopMovDis = 32, m_fStopOverY = 40;       // the overshoot: step and depth
  float m_fPerReturenMovDis = 12, m_fFilpOverY = 9;     // the return: step, and height above the rest
  float m_fPerFlipMovDis = 4;                           // the first step of settling; 0: it rests as soon as it is back
  float m_fStopOverY_Slow = 10, m_fFilpOverY_Slow = 3;  // a near win's depth, and its step there and back
  float m_fPerFlipMovDis_Slow = 5;
  slot::Strip m_vecReelChain;  // until the game gives one
  Column m_vecFirstShow;
  Callback<Column()> leadIn;  // asked at Stop: symbols that pass before the result
  Event<> advanced;           // a symbol has entered

  int rows() const override { return int(m_arrSymbolCtrl.size()) - 2; }
  Slot_SymbolCtrl& cell(int row) const override;
  std::vector<Ref<Slot_SymbolCtrl>> cells() const override { return m_arrSymbolCtrl; }
  bool isMoving() const override { return m_Status != NONE && m_Status != END; }
  Status status() const { return m_Status; }
  uint8_t symbolAt(int place) const { return m_vecNowShow.at(size_t(place)).symbol; }

  void SetReelChain(slot::Strip) override;
  void SetReelShowNow(const Column&) override;
  void Spin() override { m_Status = SPIN; }
  void Stop(Callback<void()> CB, Callback<void()> StoppingCB, const Column&) override;
  void Clear() override;
  void SpeedUp(bool is) override { m_bSpeed = is; }
  void _UpdateShow() override;

  FIELDS(m_arrSymbolCtrl, m_fSymbolHigh, m_fPerMovDis, m_fPreSpeedMovDis, m_fPerStopMovDis, m_fStopOverY,
         m_fPerReturenMovDis, m_fFilpOverY, m_fPerFlipMovDis, m_fStopOverY_Slow, m_fFilpOverY_Slow,
         m_fPerFlipMovDis_Slow, m_vecReelChain, m_vecFirstShow)

 protected:
  void onCreate() override;
  void onStart() override;
  void onFixed() override;

 private:
  struct Entry {
    uint8_t symbol = 0;
    int row = kOfStrip;
  };
  void _SpinReel();
  void _UpdateReel();
  void rest();
  void moveTo(float offset);
  void blur(float units);
  uint8_t ofStrip(int fromNext) const;

  Status m_Status = NONE;
  std::deque<Entry> m_vecNowShow, m_queResult;
  Callback<void()> m_CB, m_StoppingCB;
  float m_fRestY = 0, m_fOffset = 0, m_fSettleStep = 0;
  int m_iChainIndex = 0;  // of the symbol that enters next
  bool m_bSpeed = false, m_bShowResultOK = false, m_bHasFace = false;
};

// The same with the constants of the older games: slower, and faster in a near win; a deep overshoot, and no settling.
class Slot_PlainReel : public Slot_ReelCtrl {
 public:
  Slot_PlainReel();
};
