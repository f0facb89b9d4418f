#pragma once

#include "engine/motion/animator.h"
#include "games/slots/harrowind/main_game_stage.h"

namespace Harrowind {

// The fever: cells with its symbol are held, in fire and with a number; the others spin again as long as that brings
// more of them. Then the lines pay, or the whole board does.
class FeverGameStage : public Component {
 public:
  Ref<MainGameStage> Main;
  Ref<Object> m_src;                      // fire and numbers
  Ref<Animator> m_feverEnter;             // the banner: "Show" and "Hide"
  std::vector<Ref<Object>> m_feverFrame;  // by cell
  std::vector<Ref<Animator>> m_feverNum;  // "Pop", which goes on to "Pulse", and "Leave"; with a Label

  Routine play(bool isRecovered);
  void take(const CMD_FeverSpinAck&);
  void hide();
  FIELDS(Main, m_src, m_feverEnter, m_feverFrame, m_feverNum)

 private:
  Routine enter();
  Routine spin();
  Routine conclude();
  Routine leaveNumbers();
  void hold(int32_t cell);
  void showNumber(int32_t cell, int32_t number, std::string_view state);
  void onCellAtRest(int32_t cell);
  bool isFull() const { return m_holdVec.size() == Define::kCells; }
  GameSoundMgr& sounds() const { return *Main->SndMgr; }

  std::vector<int32_t> m_holdVec;  // the cells that are held, in their order
  int m_symbol = 0;
  CMD_FeverSpinAck m_cmdFeverSpinAck;
};

}  // namespace Harrowind
