#pragma once

#include "platform_slots/core/slot_audio_manager.h"
#include "platform_slots/core/slot_gdk.h"

namespace QEB_GAME_EX {

class NumberAnimation;

// The board at the end of a special game, one for each size of win. It counts the total up, and goes after its time or,
// once the number stands, at the speed-up button.
class SG_EndGameWinBoardBase : public Component {
 public:
  struct SGEndWinBoardObj {
    WinType m_WinType = WinType::NoWin;
    Ref<Object> m_RootObj;
    Ref<NumberAnimation> m_WinAnim;
    std::string m_sMusicName;
    float m_fWinAnimDuration = 2, m_fStayTime = 5;
    FIELDS(m_WinType, m_RootObj, m_WinAnim, m_sMusicName, m_fWinAnimDuration, m_fStayTime)
  };
  static inline Event<> s_FinishEvent;

  virtual void ShowSGEndWinBoard(double total);
  virtual WinType GetWinType(double total) const;
  void Hide();
  void OnWinNumRollingFinish() { m_isRollingFinish = true; }

  std::vector<SGEndWinBoardObj> m_SGEndWinBoardObjs;
  FIELDS(m_SGEndWinBoardObjs)
  METHODS(ShowSGEndWinBoard, Hide, OnWinNumRollingFinish)

 private:
  const SGEndWinBoardObj* m_EndWinBoard = nullptr;
  audio::Source m_EndGameBgm;
  bool m_isRollingFinish = false;
  Tween m_DelayCallHide, m_rollEnd;
  Subscriptions m_heard;
};

}  // namespace QEB_GAME_EX
