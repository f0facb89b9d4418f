#pragma once

#include "framework/game/bars/bet_ladder.h"
#include "framework/game/downbar/game_down_bar_btns.h"

class PX_U_ExtraBetBtnCtrl;
class PX_U_ExtraBetPanelCtrl;
class PX_U_GameDownBarMsgMgr;
class PX_U_GameDownBarTypeSetting;
class PX_U_TM_NumberAnimation;

// The bottom bar of the newer games, from the template common/down_bar. The player chooses the bet, spins, holds Spin
// for a second to choose a number of automatic spins, and switches fast mode. A game begins with the bar's type, which
// decides what is in it, then listens, and tells the bar the bets, the money and the state of its reels:
//
//   bar.SetButtonType(PX_U_GameDownBar::Slot_OnlyTotalPlayInBetArea, money);   // forgets all listeners
//   PX_U_GameDownBarBtnMgr::Instance().SetGameDownBar(bar);                    // sets all buttons for a state at once
//   bar.AddSpinBtnClickedCB({this, &Game::onSpin});                // the total bet; while the reels run it means stop
//   bar.InitLineAndBase(25);
//   bar.SetBetLevel({1, 2, 5, 10});
//   bar.SetMoney(money);                                           // false: the next spin can't be paid
//   bar.SetSpinState(PX_U_GameDownBar::State_SpinFinish);          // and a running auto spin spins again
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
  enum SpinState : int32_t { State_SpinStart, State_SpinStopRightNow, State_SpinSettle, State_SpinFinish };
  enum ExtraBetCalculateMode : int32_t { ByBase, ByLineBet };
  static constexpr int32_t kEndless = -999;  // a number of automatic spins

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

  void InitLineAndBase(int32_t iLine = 1, int32_t iBase = 1);
  void SetBetLevel(std::vector<int32_t>);
  void SetBaseLevel(std::vector<int32_t>);
  void SetBetForce(int32_t iBet);  // shows this one, whatever the levels are
  void SetBaseForce(int32_t iBase);
  void SetCustomTotalBet(int32_t iBet) { SetPlayLabelAndTotalPlayLabel(iBet, true); }
  void SetPlayLabelAndTotalPlayLabel(int32_t iPlayNumber, bool customTotal = false);
  void SetBaseAndTotalPlayLabel(int32_t BaseNum);

  int32_t GetNowBet() const { return m_bets.level(); }
  int32_t GetNowBase() const { return m_bases.level(); }
  int GetNowBetIndex() const { return m_bets.now; }
  int GetPreBetIndex() const { return m_bets.before; }
  int GetNowBaseIndex() const { return m_bases.now; }
  int GetPreBaseIndex() const { return m_bases.before; }
  int32_t GetNowTotalBet() const { return GetNowTotalBetWithoutExtraBet() + GetNowTotalExtraBet(); }
  int32_t GetNowTotalBetWithoutExtraBet() const { return m_bets.level() * m_iLines * m_iBaseNow; }
  int32_t GetNowTotalExtraBet() const { return extraBet(m_bets.now, m_iExtraBet); }

  bool SetMoney(int32_t iMoney, bool bIgnoreCheckBtn = false);  // true: leaves the bet as it is, and locks the buttons
                                                                // when the money is short
  bool CheckMoneyEnoughBet() { return _CheckMoneyEnoughBet(false); }
  void SetSpinState(SpinState);
  void OnSpinBtnClicked();  // with the choice of automatic spins open it only closes that
  void OnSpinBtnHoldPressed();
  void OnSpinNumberBtnClicked(int32_t iSpinNumber);
  void OnAutoSpinBtnClicked();  // ends auto spin
  void SetAutoSpinBtnNumber(int32_t);

  void OnFastBtnClicked(bool isOn);
  void ForceStopFast();
  bool isFastMode() const { return OnFastMode; }
  void SetFastToggleDisable(bool b) { m_bFastToggleDisable = b; }

  void SetWinMoneyNow(int32_t);
  void SetWinMoney(int32_t);  // rolls there
  void AddWinMoneyNow(int32_t);
  void AddWinMoney(int32_t);
  void SetWinMoneyRollingTime(double secs);
  void SetWinMoneyRollingCB(Clicked);
  void SetFinishRollingCB(Clicked);

  void SetFreeTimeShow(bool b) { m_FreeGameBtn->setActive(b); }  // which free game of how many
  void SetFreeTime(int32_t NowTime, int32_t TotalTimes);
  void SetNowFreeTime(int32_t);
  void SetTotalFreeTime(int32_t);

  // The extra bet: what it costs for each base, or for each bet level. True: its panel will be shown, after the delay.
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

  int32_t m_iLines = 1;                    // with the base, how often the bet level counts in the total bet
  Callback<void()> m_actSpinClickedEvent;  // after each spin that the bar has issued
  Ref<PX_U_GameDownBarMsgMgr> MsgMgr;
  static inline bool m_bAutoSpinBtnClicked = false;  // raised by a game, it ends auto spin as the button does

  std::vector<Ref<PX_U_GameDownBarTypeSetting>> m_ListButtonTheme;  // by ButtonType
  Ref<Object> m_ButtonRootObj;
  Ref<PX_U_ExtraBetBtnCtrl> m_ExtraBetBtnCtrl_TotalPlay, m_ExtraBetBtnCtrl_GoldenPlay;
  FIELDS(m_ListButtonTheme, m_ButtonRootObj, MsgMgr, m_ExtraBetBtnCtrl_TotalPlay, m_ExtraBetBtnCtrl_GoldenPlay)
  METHODS(_OnExtraBetTurn, OnSpinBtnClicked)

 protected:
  void onCreate() override;
  void onUpdate() override;
  void onDisable() override;
  void onDestroy() override;

 private:
  bool begin(const Callback<void()>& showType, int32_t iMoney);
  void Init();
  void bindBetArea();
  void bindExtraBet();
  Ref<Object> part(std::string_view path) const { return m_ButtonRootObj->find(path); }
  Ref<Label> label(std::string_view path) const;
  void showTotalBet();

  void stepBets();
  void stepAutoSpin();
  void closePanel();
  BetLadder::Pays paysBet() const;
  BetLadder::Pays paysBase() const;
  void changedBet(BetLadder::Step, Btn by);
  void changedBase(BetLadder::Step, Btn by);
  bool _CheckMoneyEnoughBet(bool bIgnoreCheckBtn);
  int32_t extraBet(int betIndex, int32_t ofBase) const;
  int32_t extraBetOf(int index) const;
  Routine _CheckExtraBetPanelAuto();
  void countWin(int32_t) const;

  static inline Ref<PX_U_GameDownBar> m_Instance;
  Ref<Label> m_PlayLabel, m_BaseLabel, m_TotalPlayLabel, m_AutoSpinLabel, m_NowTimeLabel, m_TotalTimeLabel;
  Ref<Object> m_AutoSpinPanel, m_FreeGameBtn;
  Ref<Toggle> m_FastToggle;
  Ref<Panel> m_AutoHint;  // tells how to begin auto spin
  Ref<PX_U_TM_NumberAnimation> m_WinMoneyAnimation;
  Ref<PX_U_ExtraBetPanelCtrl> m_ExtraBetPanel;
  Callback<void(bool)> m_ExtraBetClickCB;
  Callback<void()> m_ExtraBetPanelClickCB;

  BetLadder m_bets, m_bases;
  BetHold m_minusHold, m_plusHold;
  std::vector<int32_t> m_vecExtraBet;
  int32_t m_iExtraBet = 0, m_iBaseNow = 1, m_iMoney = 0, m_iAutoSpinNumber = 0;
  ExtraBetCalculateMode m_ExtraBetCalculateMode = ByBase;
  SpinState m_SpinState = State_SpinFinish;
  bool m_bInitDone = false;  // a type is set
  bool m_bAutoSpinPanelOpened = false, m_bInAutoSpin = false, m_bWaitNextSpinFinish = false;
  bool OnFastMode = false, m_bFastToggleDisable = false;
  bool m_bExtraBetPanelAutoShow = true, m_bCanSendFirstSpinClickLog = false;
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

// One of the four choices of automatic spins.
class PX_U_GameDownBarSpinNumBtn : public Component {
 public:
  int32_t m_iSpinNumber = 0;
  void SetSpinNumberBtnClickedCB(Callback<void(int32_t)> cb) { m_SpinNumberBtnClickedCB = std::move(cb); }
  void OnClick() {
    if (m_SpinNumberBtnClickedCB) m_SpinNumberBtnClickedCB(m_iSpinNumber);
  }
  static std::string textOf(int32_t iSpinNumber);
  FIELDS(m_iSpinNumber)

 protected:
  void onStart() override;

 private:
  Callback<void(int32_t)> m_SpinNumberBtnClickedCB;
};
