#pragma once

#include <deque>

#include "games/slots/common/reels/slot_reel.h"
#include "games/slots/common/reels/symbol_ctrl.h"

// One of Gorrowin's reels: five places, of which the middle one is the result. Symbols and blanks take turns on its
// strip, and it keeps that up around every result. It moves by fixed steps; sped up, it stops without a bounce.
class GR_ReelCtrl : public SlotReel {
 public:
  enum Status : uint8_t { NONE, SPINNING, SHOW_RESULT_SYMBOL, STOPPING, RETURNING };

  std::vector<Ref<Slot_SymbolCtrl>> m_arrSymbolObj;  // from the bottom up
  Ref<Image> m_sptSymbolAdd;                         // makes the result glow; may be none
  float m_fPerMovDis = 23.25f, m_fPreSpeedMovDis = 47.5f;
  float m_fPerStopMovDis = 10, m_fPerReturenMovDis = 5, m_fStopOverY = 50;
  float m_fSymbolHigh = 95;

  int rows() const override { return 1; }
  Slot_SymbolCtrl& cell(int) const override { return *m_arrSymbolObj[kResult]; }
  std::vector<Ref<Slot_SymbolCtrl>> cells() const override { return m_arrSymbolObj; }
  bool isMoving() const override { return m_Status != NONE; }
  const std::deque<uint8_t>& shown() const { return m_vecNowShow; }

  void SetReelChain(slot::Strip) override;
  void SetReelShowNow(const Column&) override;
  void Spin() override { m_Status = SPINNING; }
  void Stop(Callback<void()> CB, Callback<void()> StoppingCB, const Column&) override;
  void repeatLastStop() { m_bRepeats = true; }  // its next Stop is a respin's: all five places as they were
  void Clear() override;
  void SpeedUp(bool is) override { m_bSpeed = is; }
  void _UpdateShow() override;
  void ShowWinEffect();

  FIELDS(sized(m_arrSymbolObj, 5), m_sptSymbolAdd, m_fPerMovDis, m_fPreSpeedMovDis, m_fPerStopMovDis,
         m_fPerReturenMovDis, m_fStopOverY, m_fSymbolHigh)

 protected:
  void onCreate() override;
  void onFixed() override;

 private:
  static constexpr size_t kResult = 2;
  void spinStep();
  uint8_t nextEntry();
  uint8_t ofStrip(int fromNext) const;
  void moveTo(float offset);
  void blur(float units);
  void rest();

  Status m_Status = NONE;
  slot::Strip m_vecReelChain{0};
  int m_iChainIndex = 0;  // of the symbol that enters next
  std::deque<uint8_t> m_vecNowShow = std::deque<uint8_t>(5), m_arrRespinShow = m_vecNowShow, m_queResult;
  Callback<void()> m_CB, m_StoppingCB;
  float m_fOffset = 0;
  int m_iAfterResult = 0;  // symbols of the strip that have followed it
  bool m_bSpeed = false, m_bRepeats = false, m_bRespin = false, m_bFirstGetResult = false, m_bShowResultOK = false;
};
