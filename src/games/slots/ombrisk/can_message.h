#pragma once

#include "engine/engine.h"
#include "framework/game/core/ratio_ctrl.h"

// The strip below Ombrisk's reels that tells the player what goes on, and slides away behind the bottom bar.
class Ombrisk_CanMessageView : public Component {
 public:
  Ref<Object> m_TfCanMessageFrame;
  Ref<Label> m_LbCanMessage;

  void NoWin() { show("id_strip_press_spin"); }
  void Spin(bool isAutoSpin);
  void ResultWin(int32_t score) { show("id_strip_total", inCents(score)); }
  void ResultEachLine(int32_t LineWin, int32_t LineNo) { show("id_strip_line", inCents(LineWin), LineNo); }
  void ResultNormalWinHigher(int32_t score) { show("id_ombrisk_higher", inCents(score)); }
  void FreeGameRound(int32_t rounds) { show("id_ombrisk_free", rounds); }
  void DisableFrame();  // but for "Good Luck!"
  void waitForSpin();   // after a while it tells how to begin
  void stopWaiting();

  FIELDS(m_TfCanMessageFrame, m_LbCanMessage)

 private:
  void show(const std::string& id, int32_t number = 0, int32_t line = 0);
  void DelayToClose();
  void slide(float y);
  float m_y = 0;  // where it is, or is going
  bool m_isWish = false;
};
