#pragma once

#include "games/slots/common/reels/slot_reel.h"
#include "games/slots/common/reels/symbol_ctrl.h"
#include "games/slots/sorvil/reel_motion.h"

namespace Sorvil {

// A reel that gains speed for as long as it turns, and springs back when it lands.
class ReelCtl : public SlotReel {
 public:
  std::vector<Ref<Slot_SymbolCtrl>> m_symbol;  // from the bottom up: one below the window, the rows, one above it
  float m_blockHeight = 140;                   // from symbol to symbol
  float maxDeltaSafeTime = 0.03f;              // of a frame: it never moves by a whole symbol at once
  ReelTuning m_tuning;

  int rows() const override { return int(m_symbol.size()) - 2; }
  Slot_SymbolCtrl& cell(int row) const override { return *m_symbol.at(size_t(rows() - row)); }
  std::vector<Ref<Slot_SymbolCtrl>> cells() const override { return m_symbol; }
  bool isMoving() const override { return !m_moveScript.beEnd(); }

  void SetReelChain(slot::Strip) override;
  void SetReelShowNow(const Column&) override;
  void Spin() override;
  void Stop(Callback<void()> CB, Callback<void()> StoppingCB, const Column&) override;
  void Clear() override;
  void SpeedUp(bool) override;
  void _UpdateShow() override;

  FIELDS(m_symbol, m_blockHeight, maxDeltaSafeTime, m_tuning)

 protected:
  void onCreate() override;
  void onUpdate() override;

 private:
  void move(int64_t by);
  void blur(float units);

  Ring m_ring;
  ReelMoveScript m_moveScript;
  int64_t m_ringBeginCursor = 0;
  slot::Strip m_resultSymbolID;  // from the top; none until it is told to stop
  Callback<void()> m_stoped, m_landed;
  float m_restY = 0;
};

}  // namespace Sorvil
