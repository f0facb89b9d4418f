#pragma once

#include "engine/engine.h"

class Murrelin_MainGame;

// Buttons below the testers' panel, for the results that they want most often.
class FeverCheatBtnHnd : public Component {
 public:
  Ref<Murrelin_MainGame> Round;
  void onCheatFever() { send(7); }
  void onCheatFeverAllSameWin() { send(101); }
  void onCheatBonus() { send(15); }
  void onCheatOdds() { send(22); }

  FIELDS(Round)
  METHODS(onCheatFever, onCheatFeverAllSameWin, onCheatBonus, onCheatOdds)

 private:
  void send(int32_t key);  // not before the game has joined
};
