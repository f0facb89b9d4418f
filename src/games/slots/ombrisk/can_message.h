#pragma once

#include "engine/engine.h"

// The strip below Ombrisk's reels that tells the player what goes on, and slides away behind the bottom bar.
class Ombrisk_CanMessageView : public Component {
 public:
  Ref<Object> m_TfCanMessageFrame;
  Ref<Label> m_LbCanMessage;

  void NoWin() { show("Press Spin To Start"); }
  void Spin(bool isAutoSpin);
  void ResultWin(int32_t score) { show(text::format("You won a total of {0}", {score})); }
  void ResultEachLine(int32_t LineWin, int32_t LineNo) {
    show(text::format("You won {0} on line {1}", {LineWin, LineNo}));
  }
  void ResultNormalWinHigher(int32_t score) { show(text::format("Congratulation ! You won {0}", {score})); }
  void FreeGameRound(int32_t rounds) { show(text::format("Free Game {0} Round", {rounds})); }
  void DisableFrame();  // but for "Good Luck!"
  void waitForSpin();   // after a while it tells how to begin
  void stopWaiting();

  FIELDS(m_TfCanMessageFrame, m_LbCanMessage)

 private:
  void show(const std::string& message);
  void DelayToClose();
  void slide(float y);
  float m_y = 0;  // where it is, or is going
};
