#pragma once

#include <deque>

#include "games/slots/common/reels/slot_reel.h"
#include "games/slots/common/reels/symbol_ctrl.h"

// A reel of the small slots, on which symbols and blanks take turns: its result waits until it can follow what is on
// show. It moves by fixed steps; all distances are in the units of m_fSymbolHigh.
class Crelix777_FeatureReelCtrl : public SlotReel {
 public:
  enum Status : uint8_t { NONE, SPINNING, SHOW_RESULT_SYMBOL, STOPPING, RETURNING };

  std::vector<Ref<Slot_SymbolCtrl>> m_arrSymbolCtrl;  // five, from the bottom up
  float m_fSymbolHigh = 0.2f, m_fPerMovDis = 0.04f, m_fPreSpeedMovDis = 0.08f;
  float m_fPerStopMovDis = 0.03f, m_fPerReturenMovDis = 0.008f, m_fStopOverY = -0.05f;

  int rows() const override { return slot::kRows; }
  Slot_SymbolCtrl& cell(int row) const override { return *m_arrSymbolCtrl.at(size_t(rows() - row)); }
  std::vector<Ref<Slot_SymbolCtrl>> cells() const override { return m_arrSymbolCtrl; }
  bool isMoving() const override { return m_Status != NONE; }
  void SetReelChain(slot::Strip) override;
  void SetReelShowNow(const Column&) override;
  void Spin() override { m_Status = SPINNING; }
  void Stop(Callback<void()> CB, Callback<void()> StoppingCB, const Column&) override;
  void Clear() override;
  void SpeedUp(bool is) override { m_bSpeed = is; }
  void _UpdateShow() override;

  FIELDS(m_arrSymbolCtrl, m_fSymbolHigh, m_fPerMovDis, m_fPreSpeedMovDis, m_fPerStopMovDis, m_fPerReturenMovDis,
         m_fStopOverY)

 protected:
  void onFixed() override;

 private:
  void spinStep();
  void shift();
  void offset();
  uint8_t ofStrip(int fromNext) const;

  Status m_Status = NONE;
  slot::Strip m_vecReelChain{0, 1};
  std::deque<uint8_t> m_vecNowShow{0, 1, 2, 3, 4}, m_queResult;
  Callback<void()> m_CB, m_StoppingCB;
  size_t m_iChainIndex = 0, m_iWaited = 0;
  float m_fOffset = 0;
  bool m_bSpeed = false, m_bShowResultOK = false;
};
