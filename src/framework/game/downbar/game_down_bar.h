#pragma once

#include "framework/game/downbar/game_down_bar_btns.h"

class PX_U_ExtraBetBtnCtrl;
class PX_U_ExtraBetPanelCtrl;
class PX_U_GameDownBarMsgMgr;
class PX_U_GameDownBarTypeSetting;

// The bottom bar of the newer games, from the template common/down_bar. What it does stands in SpinBar, how a game
// listens to it in GameDownBarBtns. Beside the bet it may have a base, which multiplies it, an extra bet and fast mode.
// A game begins with the bar's type, which decides what is in it:
//
//   bar.SetButtonType(PX_U_GameDownBar::Slot_OnlyTotalPlayInBetArea, money);   // forgets all listeners
//   PX_U_GameDownBarBtnMgr::Instance().SetGameDownBar(bar);                    // sets all buttons for a state at once
//   bar.AddSpinBtnClickedCB({this, &Game::onSpin});            // the total bet; while the reels run it means stop
//   bar.InitLineAndBase(25);
class PX_U_GameDownBar : public GameDownBarBtns {
 public:
  ENUM(ButtonType, int32_t, Empty, Slot_OnlyTotalPlayInBetArea, Slot_WithBase_Play_TotalPlayInBetArea, Arcade_Mobrel,
       Arcade_Skellum, Arcade_Quorrel, Arcade_Ludmire, Casino, Customize)
  enum class MainSection : int32_t {
    None,
    Spin,
    Start,
    Stop_Auto,
    Stop,
    Confirm,
    Deal,
    Odds,
    Take,
    Skip,
    ShowFreeGameTime
  };
  enum class BetSection : int32_t { None, TotalPlay, GoldenPlay, Chip, Coin };
  struct Sections {  // of a bar that is put together by the game
    BetSection betBtn = BetSection::TotalPlay;
    bool half = false, wUp = false, clearRebet = false, undo = false, doubles = false;
    bool showTotalBet = false, maxPlay = false, extra = false, showWin = true, fast = true;
    MainSection mainBtn = MainSection::Spin;
  };

  static Ref<PX_U_GameDownBar> Instance() { return m_Instance; }
  static void Release() { m_Instance = {}; }
  bool SetButtonType(ButtonType, int32_t iMoney = 0);
  bool SetButtonType(const Sections&, int32_t iMoney = 0);

  void SetBtnState(Status, bool isAutoSpin = false) override;
  void InitLineAndBase(int32_t iLine = 1, int32_t iBase = 1);
  void SetBetLevel(std::vector<int32_t>) override;
  void SetBaseLevel(std::vector<int32_t>);
  void SetBaseForce(int32_t iBase);  // shows this base, whatever the levels are
  void SetCustomTotalBet(int32_t iBet) { SetPlayLabelAndTotalPlayLabel(iBet, true); }
  void SetPlayLabelAndTotalPlayLabel(int32_t iPlayNumber, bool customTotal = false);
  void SetBaseAndTotalPlayLabel(int32_t BaseNum);
  bool CheckMoneyEnoughBet() { return _CheckMoneyEnoughBet(); }

  int32_t GetNowBet() const { return m_bets.level(); }
  int32_t GetNowBase() const { return m_bases.level(); }
  int GetNowBetIndex() const { return m_bets.now; }
  int GetPreBetIndex() const { return m_bets.before; }
  int GetNowBaseIndex() const { return m_bases.now; }
  int GetPreBaseIndex() const { return m_bases.before; }
  int32_t GetNowTotalBetWithoutExtraBet() const { return m_bets.level() * m_iLines * m_iBaseNow; }
  int32_t GetNowTotalExtraBet() const { return extraBet(m_bets.now, m_iExtraBet); }

  void OnFastBtnClicked(bool isOn);
  void ForceStopFast();
  bool isFastMode() const { return m_isFast; }
  void SetFastToggleDisable(bool b) { m_bFastToggleDisable = b; }

  void SetFreeTimeShow(bool b) { m_FreeGameBtn->setActive(b); }  // which free game of how many
  void SetFreeTime(int32_t NowTime, int32_t TotalTimes);
  void SetNowFreeTime(int32_t);
  void SetTotalFreeTime(int32_t);

  // The extra bet: what it costs for each base, or for each bet level. True: its panel will be shown, after the delay.
  enum ExtraBetCalculateMode : int32_t { ByBase, ByLineBet };
  void SetExtraBetCalculateMode(ExtraBetCalculateMode mode) { m_ExtraBetCalculateMode = mode; }
  bool SetExtraBetValue(std::vector<int32_t>, bool recoveryOn, bool isMainGame, float delayToShowPanel = 0);
  void SetExtraBetTurnCB(Callback<void(bool)> cb) { m_ExtraBetClickCB = std::move(cb); }
  void SetExtraBetPanelCloseCB(Clicked cb) { m_ExtraBetPanelClickCB = std::move(cb); }
  void SetExtraGameCB(Clicked initCB, Callback<void(Callback<void()>)> extraGameActiveCB);
  void SetExtraBetBtnEnabled(bool);
  void ShowExtraBetPanel();
  void _OnExtraBetTurn(bool isOn);
  bool isExtraBetOn() const;
  Ref<PX_U_ExtraBetBtnCtrl> GetExtraBetBtnCtrl() const;

  Ref<PX_U_GameDownBarMsgMgr> MsgMgr;
  std::vector<Ref<PX_U_GameDownBarTypeSetting>> m_ListButtonTheme;  // by ButtonType
  Ref<Object> m_ButtonRootObj;
  Ref<PX_U_ExtraBetBtnCtrl> m_ExtraBetBtnCtrl_TotalPlay, m_ExtraBetBtnCtrl_GoldenPlay;
  FIELDS(m_ListButtonTheme, m_ButtonRootObj, MsgMgr, m_ExtraBetBtnCtrl_TotalPlay, m_ExtraBetBtnCtrl_GoldenPlay)
  METHODS(_OnExtraBetTurn, OnSpinBtnClicked)

 protected:
  void onCreate() override;
  void onUpdate() override;
  bool hasStopBtn() const override { return true; }
  int32_t totalBet(int level) const override;
  void showBet(int32_t level) override { SetPlayLabelAndTotalPlayLabel(level); }
  void clicked(Btn) override;

 private:
  bool begin(const Callback<void()>& showType, int32_t iMoney);
  void Init();
  void bindBetArea();
  void bindExtraBet();
  Ref<Object> part(std::string_view path) const { return m_ButtonRootObj->find(path); }
  Ref<Label> label(std::string_view path) const;
  void showTotalBet() { SetCustomTotalBet(GetNowTotalBet()); }
  void changeBase(Btn by);
  int32_t extraBet(int betIndex, int32_t ofBase) const;
  int32_t extraBetOf(int index) const;
  Routine _CheckExtraBetPanelAuto();

  static inline Ref<PX_U_GameDownBar> m_Instance;
  Ref<Label> m_PlayLabel, m_BaseLabel, m_TotalPlayLabel, m_NowTimeLabel, m_TotalTimeLabel;
  Ref<Object> m_FreeGameBtn;
  Ref<Toggle> m_FastToggle;
  Ref<PX_U_ExtraBetPanelCtrl> m_ExtraBetPanel;
  Callback<void(bool)> m_ExtraBetClickCB;
  Clicked m_ExtraBetPanelClickCB;

  BetLadder m_bases;
  std::vector<int32_t> m_vecExtraBet;
  int32_t m_iExtraBet = 0, m_iBaseNow = 1;
  ExtraBetCalculateMode m_ExtraBetCalculateMode = ByBase;
  bool m_bInitDone = false;  // a type is set
  bool m_bFastToggleDisable = false, m_bExtraBetPanelAutoShow = true, m_bCanSendFirstSpinClickLog = false;
};

// What is in a bar of one type.
class PX_U_GameDownBarTypeSetting : public Component {
 public:
  ENUM(Status, int32_t, USE, NOT_USE)
  struct BtnInfo {
    std::string name;
    Ref<Object> Obj;
    Status Status = NOT_USE;
    bool InitShowItem = false;
    FIELDS(name, Obj, Status, InitShowItem)
  };
  std::vector<BtnInfo> ItemList;
  void SetTheme() const;  // shows what is used and shown at first, and hides the others
  FIELDS(ItemList)
};

class PX_U_GameDownBarSpinNumBtn : public SpinNumBtn {};
