#include "games/table/zephlo/dice_controller.h"

#include <cmath>

#include "app/engine/game_engine.h"

REGISTER_COMPONENT(Zephlo_GameDiceController)

void Zephlo_GameDiceController::rest(int diceNum) {
  constexpr uint32_t kFirstPose = 17;
  cancelInvokes();
  dice->rest(kFirstPose);
  dice->show(diceNum ? diceNum : 111);
  ResetDiceCup();
  MoveCameraOut();
  moveCamera(far, 0);
  cup->color.a = 0;
}

void Zephlo_GameDiceController::ResetDiceCup() {
  tween::killOn(cup);
  tween::killOn(cup->object());
  cup->color.a = 1;
  cup->object().setPos({});
  cup->object().setAngles({});
}

void Zephlo_GameDiceController::Shake() {
  const auto jolt = [this](float t) {
    const float swing = std::sin(t * 720 * kRadians), rise = std::sin(t * 180 * kRadians);
    dish->setPos({0, 50 * rise + 30 * swing * rise, 0});
    dish->setAngles({0, 0, 9 * swing});
  };
  tween::value(this, 0, 1, 0.45f, {this, jolt}).ease(Ease::Linear);
}

void Zephlo_GameDiceController::StartRolling(const Zephlo_DrawingInfo& drawing) {
  if (drawing.m_iDice == -1) {
    log::write(log::Warning, "The server could not draw the dice");
    if (const auto engine = GameEngine::Instance()) engine->ExitGame();
    return;
  }
  dice->rest(drawing.m_uiPathID);
  dice->show(drawing.m_iDice);
  invoke({this, [this] { m_cbDicePlayFinish(); }}, 2);
}

void Zephlo_GameDiceController::open(bool isSlowly) {
  Object& lid = cup->object();
  Sequence lift;
  if (isSlowly) {
    for (const float tilt : {7.f, -11.f})
      lift.then(tween::turn(lid, {0, 0, tilt}, 0.35f))
          .with(tween::move(lid, {0, 4 * std::abs(tilt), 0}, 0.35f))
          .wait(0.15f);
  }
  lift.then(tween::move(lid, {90, 330, 0}, 0.6f).ease(Ease::InQuad))
      .with(tween::turn(lid, {0, 0, -24}, 0.6f))
      .with(tween::fade(cup, 0, 0.6f).ease(Ease::InQuint));
}

void Zephlo_GameDiceController::moveCamera(Shot shot, float secs, Ease::Kind kind) {
  tween::killOn(stage);
  tween::move(stage, shot.at, secs).ease(kind);
  tween::scale(stage, {shot.size, shot.size, shot.size}, secs).ease(kind);
}

void Zephlo_GameDiceController::MoveCameraIn() {
  constexpr float DEF_SHOW_CAMERA_TIME = 0.7f;
  moveCamera(near, DEF_SHOW_CAMERA_TIME, Ease::InQuint);
  tween::fade(DiceBG, 0.6f, DEF_SHOW_CAMERA_TIME);
}

void Zephlo_GameDiceController::MoveCameraOut() {
  moveCamera(far, 1, Ease::OutQuint);
  tween::killOn(DiceBG);
  DiceBG->color.a = 0;
}
