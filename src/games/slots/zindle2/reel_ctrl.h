#pragma once

#include "games/slots/common/reels/slot_reel.h"
#include "games/slots/common/reels/symbol_ctrl.h"

// One of Zindle 2's fifteen cells, a reel of one row: a blurred band runs through it until its symbol drops in.
class ZDL2_ReelCtrl : public SlotReel {
 public:
  enum Status : uint8_t { NONE, SPINNING, STOPPING, END };

  Ref<Slot_SymbolCtrl> m_imgSymbol;
  Ref<Image> m_aniSpin;  // its window shows one symbol of the band
  Ref<Image> m_imgBright;
  Ref<Object> m_aniPreview;  // plays once whenever it is shown
  float m_fSpinSpeed = 2;    // bands a second

  bool m_bPreview = false;  // the next stop has one

  Status NowStatus() const { return m_Status; }
  void SetEndFace(uint8_t symbol);  // a stop that is under way ends with it
  void ShowBright(Ref<Picture>, float showTime);

  int rows() const override { return 1; }
  Slot_SymbolCtrl& cell(int) const override { return *m_imgSymbol; }
  std::vector<Ref<Slot_SymbolCtrl>> cells() const override { return {m_imgSymbol}; }
  bool isMoving() const override { return m_Status == SPINNING || m_Status == STOPPING; }
  void SetReelChain(slot::Strip) override {}
  void SetReelShowNow(const Column& column) override { SetEndFace(column.at(0)); }
  void Spin() override;
  void Stop(Callback<void()> CB, Callback<void()> StoppingCB, const Column&) override;
  void Clear() override;
  void SpeedUp(bool) override {}
  void _UpdateShow() override { dress(*m_imgSymbol, m_symbol, 0); }

  FIELDS(m_imgSymbol, m_aniSpin, m_imgBright, m_aniPreview, m_fSpinSpeed)

 protected:
  void onUpdate() override;

 private:
  void show(uint8_t symbol);
  void rest();

  Status m_Status = NONE;
  uint8_t m_symbol = 0;
  Callback<void()> m_CB;
};
