#pragma once

#include "engine/engine.h"

// The message bar: a frame that slides up with a text, and down again. White in the main game, red in the free game.
class GV_MsgMgr : public Component {
 public:
  ENUM(MsgNum, int32_t, CLICK_SPIN, GOOD_LUCK, YOU_WIN, BIG_WIN, CLICK_START)
  Ref<Object> m_rtMsgFrame;
  Ref<Image> m_imgMsgFrame;
  Ref<Label> m_textMsgLabel;

  MsgNum eNowMsg = CLICK_SPIN;
  bool m_bNowMsgUp = false;  // or on its way up

  void ShowMsg(int32_t iMsgNum);
  void SetMsg(int32_t iMsgNum);
  void UpMsg();
  void HideMsg();
  void AutoHideMsg(float fShowTime);
  void SetFrameColor(bool bIsFree, bool bNow);

  FIELDS(m_rtMsgFrame, m_imgMsgFrame, m_textMsgLabel)

 protected:
  void onStart() override;

 private:
  Routine _waitHideMsg(float fShowTime);
  std::array<std::string, 5> m_texts{"Click SPIN to start loc", "Good Luck loc", "Loc You won a total of ",
                                     "Congratulation! You won %Num ! loc", "Click START to start loc"};
};
