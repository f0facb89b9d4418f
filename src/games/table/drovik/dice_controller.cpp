/*
 * Moves the stage with the dice to and fro and plays a throw as the server describes it.
 * StartRolling() shakes the cup and rolls the dice together, and ends with the roll.
 * DiceShowEndAnimation() cuts both short and shows the result at once.
 */
#include "games/table/drovik/dice_controller.h"

#include <cmath>

REGISTER_COMPONENT(GameDiceController)

void GameDiceController::rest(int diceNum) {
  dice->rest(0);
  dice->show(diceNum);
  MoveCameraOut();
}

void GameDiceController::moveCamera(Vec3 to, float size, float shade) {
  constexpr float DEF_SHOW_CAMERA_TIME = 0.7f;
  tween::killOn(stage);
  tween::killOn(DiceBG);
  tween::move(stage, to, DEF_SHOW_CAMERA_TIME).ease(Ease::InOutSine);
  tween::scale(stage, {size, size, size}, DEF_SHOW_CAMERA_TIME).ease(Ease::InOutSine);
  // The shade goes at once on the way back, though the stage still needs its 0.7 s.
  tween::fade(DiceBG, shade, shade > 0 ? DEF_SHOW_CAMERA_TIME : 0);
}

Routine GameDiceController::StartRolling(pX24_Drawing drawing) {
  constexpr double kSwapTime = 1.2;
  // Powers 1 to 3 become 0 to 2, and values outside go to the nearer end; `motions` needs three
  // entries.
  const int power = std::clamp(drawing.m_iRollPower - 1, 0, 2);
  const table::DiceThrow::Motion motion = motions.at(size_t(power));
  SndMgr->Play(std::array{"_dicePlay_normal", "_dicePlay_gentle", "_dicePlay_heavy"}[size_t(power)]);
  const auto shake = [this, power](float left) {
    // `left` falls from 1 to 0, so the swing starts at 6, 11 or 16 by power and dies out with the
    // cup exactly at its origin.
    const float way = float(6 + 5 * power) * left;
    cup->setPos({way * std::sin(left * 31), way * std::sin(left * 57), 0});
  };
  m_shock = tween::value(this, 1, 0, motion.secs * 0.7f, {this, shake}).ease(Ease::Linear);
  // Each power has its own block of kPaths paths: power 1 with path 3 is kPaths + 3.
  const Tween roll = dice->roll(uint32_t(power * DrovikProtocol::kPaths + drawing.m_iPathID), motion);
  co_await seconds(kSwapTime);
  // The faces change to the result while the dice are still in motion.
  dice->show(drawing.m_iDice);
  co_await roll;
}

void GameDiceController::DiceShowEndAnimation(int diceNum) {
  m_shock.finish();
  dice->finish();
  dice->show(diceNum);
}
