#pragma once

#include "games/table/common/dice/dice_throw.h"
#include "games/table/zephlo/rules/protocol.h"

// The dish with the dice and the cup over them. It is shaken before the bets, and comes forward to be opened.
class Zephlo_GameDiceController : public Component {
 public:
  struct Shot {  // where it stands, and how large
    Vec3 at;
    float size = 1;
    FIELDS(at, size)
  };
  Ref<table::DiceThrow> dice;
  Ref<Object> stage, dish;
  Ref<Image> cup, DiceBG;
  Shot far, near;
  Event<> m_cbDicePlayFinish;  // two seconds after the dice were posed

  void rest(int diceNum);  // open, and in its place
  void ResetDiceCup();
  void Shake();  // once
  void StartRolling(const Zephlo_DrawingInfo&);
  void open(bool isSlowly);
  void MoveCameraIn();
  void MoveCameraOut();
  void moveCamera(Shot, float secs, Ease::Kind = Ease::InOutSine);
  FIELDS(dice, stage, dish, cup, DiceBG, far, near)
};
