#pragma once

#include "engine/engine.h"

// The message bar, from the template column/message_bar: a frame that slides up with a text, and down again. White in
// the main game, red in the free game.
class SlidingMsgMgr : public Component {
 public:
  ENUM(MsgNum, int32_t, CLICK_SPIN, GOOD_LUCK, YOU_WIN, BIG_WIN, CLICK_START, LINE_WIN)
  Ref<Image> m_imgMsgFrame;
  Ref<Label> m_textMsgLabel;
  Vec3 m_v3FrameShowPos{0, 0, 0}, m_v3FrameHidePos{0, -45, 0};
  float m_fShowMsgTime = 0.5f, m_fHideMsgTime = 0.5f;
  std::vector<std::string> m_vecText;  // the game's own, in the order of MsgNum; "": the usual one

  Callback<void(float height)> m_cbOnMsgMov;  // while it slides
  MsgNum eNowMsg = CLICK_SPIN;
  bool m_bNowMsgUp = false;  // or on its way up

  void ShowMsg(MsgNum, int32_t win = 0, int32_t line = 0);
  void HideMsg();
  void AutoHideMsg(float fShowTime) { invoke({this, &SlidingMsgMgr::HideMsg}, fShowTime); }
  void askForSpinIn(float secs);  // CLICK_SPIN counts as its message from now on
  void stopAsking() { cancelInvoke({this, &SlidingMsgMgr::WaitShowClickMsg}); }
  void SetFrameColor(bool bIsFree, bool bNow);

  FIELDS(m_imgMsgFrame, m_textMsgLabel, m_v3FrameShowPos, m_v3FrameHidePos, m_fShowMsgTime, m_fHideMsgTime, m_vecText)

 protected:
  void onStart() override;

 private:
  void WaitShowClickMsg() { ShowMsg(CLICK_SPIN); }
  void slideTo(Vec3, float secs);
  std::array<std::string, 6> m_texts{"Click SPIN to start loc",  "Good Luck loc",
                                     "Loc You won a total of ",  "Congratulation! You won %Num ! loc",
                                     "Click START to start loc", "You won %Num on line %Line loc"};
};
