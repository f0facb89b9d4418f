#pragma once

#include "games/slots/common/reels/result_show_mgr.h"

class Mini_U_SlotBar;
class PX_TopBar;
class SlotBars;

// Runs reels and win display without a game or a server: every spin ends on the test face of Slot_GameData, with its
// test wins. The scenes are in assets/reel_bench; there is one for each bar.
class ReelBench : public Component {
 public:
  Ref<PX_TopBar> TopBar;
  Ref<Slot_GameData> GameData;
  Ref<ReelSet> WheelMgr;
  Ref<Slot_ResultShowMgr> ResultShowMgr;
  FIELDS(TopBar, GameData, WheelMgr, ResultShowMgr)

 protected:
  enum State : uint8_t { WAIT, WAIT_SPIN_CLICK, DO_STOP };
  enum class Offer : uint8_t { Nothing, Spin, Stop };

  void onStart() override;
  virtual void connect() = 0;
  virtual void setUpBar(std::vector<int32_t> levels, int32_t money) = 0;
  virtual void finishSpin() = 0;
  virtual void offer(Offer) = 0;

  void onSpinClick() { m_isClicked = m_sStu != WAIT; }
  void onNegativeBtnClick();
  void _initShow();

  State m_sStu = WAIT;
  bool m_bAutoSpin = false;

 private:
  Routine run();
  Routine _DoStop();
  bool m_isClicked = false;
};

class Slot_MainTest : public ReelBench {
 public:
  Ref<SlotBars> BtnMgr;
  FIELDS_ON(ReelBench, BtnMgr)

 protected:
  void connect() override;
  void setUpBar(std::vector<int32_t> levels, int32_t money) override;
  void finishSpin() override;
  void offer(Offer) override;
};

class Mini_Slot_MainTest : public ReelBench {
 public:
  Ref<Mini_U_SlotBar> SlotBar;
  FIELDS_ON(ReelBench, SlotBar)

 protected:
  void connect() override;
  void setUpBar(std::vector<int32_t> levels, int32_t money) override;
  void finishSpin() override;
  void offer(Offer) override;
};
