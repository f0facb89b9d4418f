#include "games/arcade/common/animal_ring/stage/stage_control.h"

REGISTER_COMPONENT(animal_ring::StageBackGround)
REGISTER_COMPONENT(animal_ring::AnimalStageControl)

namespace animal_ring {

void StageBackGround::ClearNewTurn() {
  replay(*Background_Outside_GB);
  Background_Outside_G->object().setActive(false);
  StreamerGRY->setActive(true);
  StreamerGRY_Glow->color = {};
  StreamerGRY_Glow->setEnabled(true);
}

void StageBackGround::StopBetting() {
  Background_Outside_GB->play("Background_Outside_GOut");
  StreamerGRY->setActive(false);
  StreamerGRY_Glow->setEnabled(false);
}

void StageBackGround::RotateStop(int color) {
  StreamerGRY_Glow->setEnabled(true);
  if (!isColor(color)) return;
  m_wash->tint = StreamerGRY_Glow->color = hueOf(color);
  replay(*Background_Outside_G);
}

void AnimalStageControl::onStart() {
  constexpr int kPointerSpeed = 9;
  MainCameraPos = MainCamera->object().pos();
  MainCameraRot = MainCamera->object().angles();
  AnimalRotateTool.SetInitial(animCurve, RatateObjControl::Forward, AnimalTurnSpeed, CurveAnimalSlowTime);
  PointRotateTool.SetInitial(pointCurve, RatateObjControl::Reversion, kPointerSpeed, CurvePointSlowTime);
  for (int i = 0; i < AnimalMaxNum; ++i) {
    AnimAnimalHost& host = *AnimalModelWithAnim[size_t(i)];
    showFigure(*host._oriAnimal, numbered(m_vecFigure, animalOf(i)), isGold(i));
    host.object().setPos(turnBy({0, float(-i * kSlotAngle), 0}) * Vec3{0, 0, m_fRingRadius});
    LightDish[size_t(i)]->object().setPos(turnBy({0, float(i * kSlotAngle), 0}) * Vec3{0, 0, m_fDishRadius});
  }
  ClearNewTurn();
}

void AnimalStageControl::onFixed() {
  if ((_fixedUpdateCounter += Clock::fixedDt) < RatateObjControl::fFixedDeltaTime) return;
  _fixedUpdateCounter -= RatateObjControl::fFixedDeltaTime;
  AnimalRotateTool.RunRotateObject(float(target.animalAngle()));
  PointRotateTool.RunRotateObject(float(target.pointAngle()));
}

// Between two steps both are shown part of the way.
void AnimalStageControl::onUpdate() {
  const float share = _fixedUpdateCounter / RatateObjControl::fFixedDeltaTime;
  AbutmentRoot->setAngles({0, AnimalRotateTool.GetAllRotateAngle() + AnimalRotateTool.nextStep() * share, 0});
  Pointer->setAngles({0, -PointRotateTool.GetAllRotateAngle() - PointRotateTool.nextStep() * share, 0});
}

void AnimalStageControl::ClearNewTurn() {
  AllAnimalAnimOff();
  for (const Ref<Image>& lamp : LightDish) lamp->setEnabled(false);
  m_ShowAnimalInDisapperEffect->setActive(false);
  _ShowAnimalInEffect->setActive(false);
  Jianguang_Glow->object().setActive(false);
  CloseDanceAnimal();
}

void AnimalStageControl::ChangeAnimalLight_Dark(Colors colors) {
  m_colors = std::move(colors);
  for (int dish = 0; dish < AnimalMaxNum; ++dish)
    invoke({this, [this, dish] { SetLightButtonColor(dish, false); }}, float(dish) * DelayOpenDarkLightTime);
}

void AnimalStageControl::SetLightButtonColor(int dish, bool isLit) {
  constexpr float kLitSize = 1.45f;
  Image& lamp = *LightDish[size_t(onRing(dish))];
  showPicture(lamp, numbered(isLit ? m_vecBright : m_vecDark, colorOf(dish)));
  lamp.object().setScale(lamp_ring::evenly(isLit ? kLitSize : 1));
}

void AnimalStageControl::AllAnimalAnimPhaseOne() {
  constexpr float kStagger = 0.5f;
  for (const auto& host : AnimalModelWithAnim)
    host->ReadyRotateState(kStagger * float(Random::global().range(1, AnimalMaxNum)));
}

void AnimalStageControl::AllAnimalAnimOff() {
  cancelInvokes();
  for (const auto& host : AnimalModelWithAnim) host->AllClose();
}

Routine AnimalStageControl::comeToRest(int color, bool blinks) {
  constexpr double kBlink = 0.2;
  while (PointRotateTool.isPlay()) co_await frame();
  SndMgr->PlayWinColorVoice(color);
  for (const double since = Clock::now(); isTurning(); co_await frame())
    SetLightButtonColor(target.dish, !blinks || int((Clock::now() - since) / kBlink) % 2 == 0);
  SetLightButtonColor(target.dish, true);
}

void AnimalStageControl::ReadyShowResult(int color) {
  for (int model = 0; model < AnimalMaxNum; ++model)
    AnimalModelWithAnim[size_t(model)]->JustStopState(model == target.winner() ? color : COLOR_ERROR);
}

void AnimalStageControl::MoveWinAnimalIn(int animal, bool isBonus) {
  const Ref<AnimAnimalHost> winner = AnimalModelWithAnim[size_t(target.winner())];
  const auto vanish = [this, winner] {
    SndMgr->Play("_animalDisappear");
    m_ShowAnimalInDisapperEffect->setWorldPos(winner->m_body->worldPos());
    flash(*m_ShowAnimalInDisapperEffect);
  };
  invoke({this, [this, winner] { winner->stepOut(winner->object().pos() * -m_fStepOut); }}, fWinAnimalShowCcale);
  invoke({this, vanish}, fWinAnimalInEffectTime);
  invoke({winner.get(), &AnimAnimalHost::WinDisappear}, fWinAnimalDisappear);
  invoke({this, [this] { flash(*_ShowAnimalInEffect); }}, fWinAnimalShowEffectAni);
  invoke({this, [this] { replay(*MainCamera, "camera_3D"); }}, fWinAnimalCameraInTime);
  invoke({this, [this, animal, isBonus] { showDancer(animal, isBonus); }}, fWinAnimalShowDanceAni);
}

void AnimalStageControl::showDancer(int animal, bool isGold) {
  StageBase->setActive(true);
  m_base->color = hueOf(colorOf(target.dish));
  showFigure(*m_dancer, numbered(m_vecFigure, animal), isGold);
  SndMgr->StopMusic();
  SndMgr->PlayWinAnimalSolo(animal);
}

void AnimalStageControl::CameraOutControl() {
  MainCamera->stop();
  MainCamera->object().setPos(MainCameraPos);
  MainCamera->object().setAngles(MainCameraRot);
}

// Each jumps once by itself, and then on with the others until the last has landed.
Routine AnimalStageControl::finishAnimalJump(std::vector<int> models, bool saysNames) {
  for (const int model : models) {
    const Ref<AnimAnimalHost> host = AnimalModelWithAnim[size_t(model)];
    host->JustStopState(colorOf(target.facing(model)));
    if (saysNames) SndMgr->PlayWinAnimalVoice(animalOf(model));
    SndMgr->PlayWinAnimalBark(animalOf(model));
    SetLightButtonColor(target.facing(model), true);
    co_await acted(host->_oriAnimal, "Jump");
    host->_oriAnimal->play(0, "Jump", true);
  }
  ReadyShowResult(COLOR_ERROR);
}

}  // namespace animal_ring
