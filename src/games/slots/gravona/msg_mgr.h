#pragma once

#include "engine/engine.h"

// The message bar: a frame that slides up with a text, and down again.
class GV_MsgMgr : public Component {
 public:
  ENUM(MsgNum, int32_t, CLICK_SPIN, GOOD_LUCK, YOU_WIN, BIG_WIN, CLICK_START)
  Ref<Object> m_rtMsgFrame;
  Ref<Image> m_imgMsgFrame;
  Ref<Label> m_textMsgLabel;

  MsgNum eNowMsg = CLICK_SPIN;
  bool m_bNowMsgUp = false;

  void ShowMsg(int32_t iMsgNum);
  void SetMsg(int32_t iMsgNum);
  void UpMsg();
  void HideMsg();
  void AutoHideMsg(float fShowTime);
  void SetFrameColor(bool bIsFree, bool bNow);

  FIELDS(m_rtMsgFrame, m_imgMsgFrame, m_textMsgLabel)
};
