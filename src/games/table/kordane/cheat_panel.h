#pragma once

#include "engine/engine.h"

class Kordane_Join;

// For testers: asks the server for the next round's result. A release hides it.
class Kordane_CheatPanel : public Component {
 public:
  Ref<Kordane_Join> join;
  Ref<Object> CheatKeyEntry, CheatKeyPanel;
  Ref<Toggle> DragonWin, TigerWin, Tie, SuitedTie;  // the first that is on counts
  Ref<TextField> inputNum, inputPos;

  void onCheatClick() { CheatKeyPanel->setActive(!CheatKeyPanel->activeSelf()); }
  void onSendCheatKey();
  void onResetCheatNum() { inputNum->text = "000"; }
  void onResetCheatPos() { inputPos->text = "-1"; }
  FIELDS(join, CheatKeyEntry, CheatKeyPanel, DragonWin, TigerWin, Tie, SuitedTie, inputNum, inputPos)
  METHODS(onCheatClick, onSendCheatKey, onResetCheatNum, onResetCheatPos)

 protected:
  void onCreate() override;
};
