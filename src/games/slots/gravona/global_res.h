#pragma once

#include "engine/engine.h"

class GV_ActiveMgr;
class GV_AudioMgr;
class GV_FreeEft;
class GV_FreeGame;
class GV_FreeSelectBtnMgr;
class GV_GravonaMgr;
class GV_JpBoardMgr;
class GV_JpCountDown;
class GV_JpEft;
class GV_JpGame;
class GV_JpShowWin;
class GV_MsgMgr;
class GV_ShowResult;
class GV_ShowWin;
class GV_SlotBarCover;
class GV_WheelChange;
class GV_WheelMgr;
class GV_WildObjMgr;
class PX_MoreMsg;
class PX_SlotBar;
class PX_TopBar;

// Through it every component of the slot reaches every other one. It also sets the bars' buttons for each phase of play
// and shows the information page.
class GV_GlobalRes : public Component {
 public:
  static Ref<GV_GlobalRes> Instance() { return s_instance; }

  ENUM(BtnState, int32_t, DISABLE, WAIT_TO_SPIN, WAIT_TO_STOP, WAIT_TO_START, START, WAIT_TO_TAKE, TAKE,
       DISABLE_SPIN_FOR_ACTIVE_BAR)

  Ref<PX_TopBar> m_TopBar;
  Ref<PX_SlotBar> m_SlotBar;
  Ref<PX_MoreMsg> m_MoreMsg;
  Ref<GV_SlotBarCover> m_SlotBarCover;
  Ref<GV_AudioMgr> m_AudioMgr;
  Ref<GV_WheelMgr> m_WheelMgr;
  Ref<GV_ShowResult> m_ShowResult;
  Ref<GV_ShowWin> m_ShowWin;
  Ref<GV_WildObjMgr> m_WildObjMgr;
  Ref<GV_ActiveMgr> m_ActiveMgr;
  Ref<GV_GravonaMgr> m_GravonaMgr;
  Ref<GV_FreeGame> m_FreeGame;
  Ref<GV_FreeSelectBtnMgr> m_FreeSelectBtnMgr;
  Ref<GV_FreeEft> m_FreeEft;
  Ref<GV_MsgMgr> m_MsgMgr;
  Ref<GV_WheelChange> m_WheelChange;
  Ref<GV_JpGame> m_JpGame;
  Ref<GV_JpEft> m_JpEft;
  Ref<GV_JpShowWin> m_jpShowWin;
  Ref<GV_JpBoardMgr> m_jpBoardMgr;
  Ref<GV_JpCountDown> m_jpCountDown;

  // The information page.
  Ref<Object> m_goInfoRoot;
  Ref<MoveTween> m_twpInfo;  // slides it in
  Ref<Object> m_goActiveBar, m_goSlotBarCover;
  std::vector<Ref<Label>> m_vecOddsText;  // by GV_Protocol::OddsNum, then the special eight: 5, 4 and 3 of a kind each
  std::vector<Ref<Label>> m_vecBaseText;  // the base bets by gold-symbol level
  std::vector<Ref<Label>> m_vecJpLevel;   // of the shared jackpot: two bets, two percentages
  Ref<Object> m_goJPInfo;                 // about the shared jackpot

  void setSlotBtnStu(BtnState state);
  void GiveBarsBack();  // after a message that has ended the play: auto spin is over, too
  void SetInfoOddsAndBaseRange();
  void ShowInfo();  // closes it when it is open
  void HideInfo();
  bool IsInfoShown() const { return m_goInfoRoot->activeSelf(); }

  FIELDS(m_TopBar, m_SlotBar, m_MoreMsg, m_SlotBarCover, m_AudioMgr, m_WheelMgr, m_ShowResult, m_ShowWin, m_WildObjMgr,
         m_ActiveMgr, m_GravonaMgr, m_FreeGame, m_FreeSelectBtnMgr, m_FreeEft, m_MsgMgr, m_WheelChange, m_JpGame,
         m_JpEft, m_jpShowWin, m_jpBoardMgr, m_jpCountDown, m_goInfoRoot, m_twpInfo, m_goActiveBar, m_goSlotBarCover,
         sized(m_vecOddsText, 48), sized(m_vecBaseText, 5), sized(m_vecJpLevel, 4), m_goJPInfo)

 protected:
  void onCreate() override;
  void onDestroy() override;

 private:
  static inline Ref<GV_GlobalRes> s_instance;
  bool bGoldPND = true, bPND = true, bSpinD = true, bSpinA = true, bStartD = true, bStartA = false, bAutoA = false;
};
