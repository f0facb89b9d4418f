#pragma once

#include "games/table/pellarine/join.h"

// For testers: asks the server for the faces of the next throw, for a split die, or for a round in which all win.
class Pellarine_CheatPanel : public Component {
 public:
  Ref<Pellarine_Join> join;
  Ref<Object> CheatKeyEntry, CheatKeyPanel;
  std::vector<Ref<Image>> dice;
  std::vector<Ref<Picture>> HisDiceSprite;
  Ref<Toggle> AllWin;

  void onCheatClick() { CheatKeyPanel->setActive(!CheatKeyPanel->activeSelf()); }
  void setDice(int die);
  void onSendCheatKey();
  FIELDS(join, CheatKeyEntry, CheatKeyPanel, sized(dice, 4), sized(HisDiceSprite, 7), AllWin)
  METHODS(onCheatClick, setDice, onSendCheatKey)

 protected:
  void onCreate() override;

 private:
  std::vector<int> m_CheatDice{1, 1, 1, 0};  // the fourth may be blank
};
