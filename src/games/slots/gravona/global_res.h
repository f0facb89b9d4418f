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
class GV_SpriteStorage;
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
  Ref<GV_SpriteStorage> m_SpStorage;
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

  void setSlotBtnStu(BtnState state, bool isAutoSpin);

 protected:
  void onCreate() override { s_instance = this; }
  void onDestroy() override { s_instance = {}; }

 private:
  static inline Ref<GV_GlobalRes> s_instance;
};
