#pragma once

#include <deque>

#include "engine/engine.h"
#include "net/records/announcement.h"

// The banner at the lobby's left edge for each Grand of the mega jackpot that somebody wins.
class JpJumpUpCtrl : public Component {
 public:
  void AddJpJumpInfo(const JackpotWin&);  // other wins are dropped

  Ref<Object> m_rtJpJumpRoot, m_rtJpJump;  // placed by the screen's shape; slides
  Ref<Image> m_rawimgGamePic, m_imgJpLevel;
  Ref<Label> m_txtWinner, m_txtWinNum;
  std::vector<Ref<Picture>> m_vecJpLevelSP_Mega;
  FIELDS(m_rtJpJumpRoot, m_rtJpJump, m_rawimgGamePic, m_imgJpLevel, m_txtWinner, m_txtWinNum,
         sized(m_vecJpLevelSP_Mega, 4))

 protected:
  void onCreate() override;

 private:
  Routine showAll();
  std::deque<JackpotWin> m_vecJpJumpInfo;
  Run m_showing;
};
