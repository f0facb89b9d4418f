#pragma once

#include "framework/game/downbar/game_down_bar.h"
#include "framework/game/purse/purse.h"

class Lobby_TopBar;
class PX_MustHitJPController;
class PX_SlotBar;
class PX_TopBar;
class SharedJackpot;
class pX_JpBoardMgr;
struct SlotRoom;

// A slot's two bars as its round sees them, whichever generation they are of: OlderSlotBars or NewerSlotBars stands in
// the scene. It sets all buttons for a step of the game at once, and tells of the clicks.
class SlotBars : public Component {
 public:
  using Status = SpinBar::Status;
  using enum SpinBar::Status;

  Event<> home, info;
  Event<> spin;  // while the reels run it means stop
  Event<bool> autoSpin;
  Event<> betChanged, baseChanged;
  Event<> startClicked, takeClicked;
  Event<bool> betsLocked;  // with each state: for more bet buttons than the bar's

  virtual void connect(int32_t money) = 0;  // once, when the bars stand
  virtual void takeBack() {}                // the buttons that a jackpot game has used
  virtual SpinBar& bottom() const = 0;      // bet, win, money
  void SetBtnState(Status, bool isAutoSpin = false);
  void withdrawSpin() { bottom().SetSpinBtnDisable(m_status != WAIT_TO_STOP); }  // but not while it means stop
  virtual bool isTurboMode() const = 0;
  virtual void hideTurboPanel(bool) {}  // of the older bar in turbo mode: some games do for their free games
  virtual void joinJackpot(SharedJackpot&, const SlotRoom&) = 0;
  virtual Ref<PX_MustHitJPController> mustHitPanel() = 0;  // from now on it may be shown

  // The top bar's.
  virtual void showPools(bool) = 0;  // of the shared jackpot
  virtual void SetAllBtnsDisable(bool) = 0;
  virtual Purse& purse() const = 0;
  void stake(int32_t credits, Purse::Way = Purse::AtOnce);  // the purse's, in the credits in which servers count
  void count(int64_t credits, Purse::Way = Purse::AtOnce);
  virtual void SetMoneyRollingTime(double secs) = 0;

  Routine clicked(Status, Event<> SlotBars::* button);  // offers a button, and ends with its click
  Routine waitForStart();
  Routine waitForTake();
  Routine waitOrSkip(double secs);

 private:
  Status m_status = DISABLE;
};

// common/top_bar and common/slot_bar; a game with a jackpot that must hit adds common/must_hit_jackpot.
class OlderSlotBars : public SlotBars {
 public:
  Ref<PX_TopBar> TopBar;
  Ref<PX_SlotBar> SlotBar;

  void connect(int32_t money) override;
  void takeBack() override { connect(0); }
  SpinBar& bottom() const override;
  bool isTurboMode() const override;
  void hideTurboPanel(bool) override;
  void joinJackpot(SharedJackpot&, const SlotRoom&) override;
  Ref<PX_MustHitJPController> mustHitPanel() override;
  void showPools(bool) override;
  void SetAllBtnsDisable(bool) override;
  Purse& purse() const override;
  void SetMoneyRollingTime(double secs) override;

  FIELDS(TopBar, SlotBar)

 private:
  Ref<pX_JpBoardMgr> m_JpBoard;
};

// "lobbyuiprefab/Topbar 3_1" and common/down_bar.
class NewerSlotBars : public SlotBars {
 public:
  Ref<Lobby_TopBar> TopBar;
  Ref<PX_U_GameDownBar> SlotBar;
  PX_U_GameDownBar::ButtonType m_eType = PX_U_GameDownBar::Slot_OnlyTotalPlayInBetArea;
  int32_t m_iLines = 1, m_iBase = 1;

  void connect(int32_t money) override;
  SpinBar& bottom() const override { return *SlotBar; }
  bool isTurboMode() const override { return SlotBar->isFastMode(); }
  void joinJackpot(SharedJackpot&, const SlotRoom&) override;
  Ref<PX_MustHitJPController> mustHitPanel() override;
  void showPools(bool) override;
  void SetAllBtnsDisable(bool) override;
  Purse& purse() const override;
  void SetMoneyRollingTime(double secs) override;

  FIELDS(TopBar, SlotBar, m_eType, m_iLines, m_iBase)

 protected:
  void onCreate() override;
  void onDestroy() override;
};
