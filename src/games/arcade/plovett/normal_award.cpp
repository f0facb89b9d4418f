/*
 * Shows an ordinary win in two places. In the middle, the gate opens on a tinted car; on the dial,
 * a copy of the winning lamp turns and grows while its odds slide in and the small lights sweep
 * and blink. The gate is shared with the special prizes, so SetToBegin() must undo whatever either
 * kind of award has done to it.
 */
#include "games/arcade/plovett/normal_award.h"

#include "games/arcade/common/lamp_ring/panel/showing.h"

REGISTER_COMPONENT(Pvt_Gate)
REGISTER_COMPONENT(Pvt_AwardNorShowEffect)
REGISTER_COMPONENT(Pvt_AwardNorHnd)

void Pvt_Gate::SetToBegin() {
  tween::killOn(m_goHalves);
  m_goHalves->setAngles({});
  m_goHalves->setScale(lamp_ring::evenly(1));
  m_goHalves->setActive(true);
  // Opening drains the fill to 0, so it is stopped and filled again here.
  for (const Ref<Image>& part : {m_GateUp, m_GateDown, m_GateGlow}) tween::killOn(part), part->fill = 1;
  m_GateGlow->color.a = 0;
  // Takes off the bright material that a special prize may have put on.
  setMaterial({});
}

void Pvt_Gate::turn() {
  SndMgr->Play("MOR_SE_TURN_GATE");
  // A full circle, so the halves end in the pose they started from.
  tween::turn(m_goHalves, {0, 0, -360}, kTurnTime).ease(Ease::InOutCubic);
}

void Pvt_Gate::open() {
  SndMgr->Play("MOR_SE_OPEN_GATE");
  for (const Ref<Image>& half : {m_GateUp, m_GateDown}) tween::fill(half, 0, kOpenTime).ease(Ease::InQuad);
  m_GateGlow->color.a = 1;
  m_GateGlow->object().setScale({0, 0.1f, 1});
  tween::scale(m_GateGlow->object(), lamp_ring::evenly(1), kOpenTime);
  // Starts 0.25 s into the opening and lasts 0.5 s, so the glow outlives the moving halves by 0.25
  // s.
  lamp_ring::fadeTo(m_GateGlow, 0, kOpenTime).delay(kOpenTime / 2);
}

// --- the car

Color Pvt_AwardNorShowEffect::colourOf(int colorIndex) {
  constexpr Color colorList[] = {{1, 1, 1}, {1, 0, 0}, {0, 1, 0}, {1, 0.92f, 0.016f}};
  // The cast turns a negative index into a huge one, so -1 and 4 both fall back to white, while 1
  // gives red.
  return colorList[size_t(colorIndex) < std::size(colorList) ? colorIndex : 0];
}

void Pvt_AwardNorShowEffect::ShowAward(int carIndex, int colorIndex) {
  constexpr float kFar = 0.45f, kComeTime = 0.5f;
  gate->SndMgr->PlayBGM(gate->SndMgr->sound("BGM_NORMAL_AWARD_RESULT"));
  lamp_ring::showPicture(*m_CarTexture, lamp_ring::numbered(m_CarChangeTextureList, carIndex));
  lamp_ring::showPicture(*m_CarNotChange, lamp_ring::numbered(m_CarNoChangeTextureList, carIndex));
  // Only this picture is tinted; m_CarNotChange keeps its own colours.
  m_CarTexture->color = colourOf(colorIndex);
  m_goCar->setActive(true);
  // The car waits 0.35 s, until the halves are well on their way.
  lamp_ring::grow(m_CarTexture->object(), kFar, 1, kComeTime).ease(Ease::OutBack).delay(0.7f * Pvt_Gate::kOpenTime);
  gate->open();
}

// --- the lamp

Routine Pvt_AwardNorHnd::showResult(lamp_ring::PrizeItem item) {
  constexpr int kRounds = 2, kSweeps = 3, kBlinks = 4;
  constexpr double kCircleLightBack = 3;
  turnCopy(item);
  ring->lampAt(item.m_cPrizePosition).showMiniLight(false);
  ring->m_goCircleLightNormal->setActive(false);
  for (int round = 0; round < kRounds; ++round) {
    m_goCircleLightAward->setActive(true);
    for (int i = 0; i < kSweeps; ++i) co_await sweep();
    m_goCircleLightAward->setActive(false);
    for (int i = 0; i < kBlinks; ++i) co_await blink();
  }
  // Runs 3 s after this routine has ended, so the caller gets control back before the circle light
  // returns.
  invoke({this, [this] { ring->showCircleLight(false); }}, kCircleLightBack);
}

void Pvt_AwardNorHnd::turnCopy(const lamp_ring::PrizeItem& item) {
  constexpr float kTurnTime = 0.6f, kOddsY = -90;
  const Pvt_LightHnd& lamp = ring->lampAt(item.m_cPrizePosition);
  Object& copy = m_AwardBg->object();
  m_go->setActive(true);
  m_AwardBg->picture = lamp.m_sptBg->picture;
  m_AwardLogo->picture = lamp.m_sptPeople->picture;
  // A world position puts the copy right over the lamp, whatever their parents are.
  copy.setWorldPos(lamp.object().worldPos());
  copy.setAngles({});
  lamp_ring::grow(copy, 1, 1.2f, kTurnTime);
  tween::turn(copy, {0, 720, 0}, kTurnTime).onDone({this, [this] { m_effectLight->setActive(true); }});
  m_txtOdds->text = "x" + text::number(item.m_iOdds);
  m_txtOdds->color.a = 0;
  m_txtOdds->object().setPos({-300, kOddsY});
  tween::move(m_txtOdds->object(), {0, kOddsY}, kTurnTime);
  lamp_ring::fadeTo(m_txtOdds, 1, kTurnTime);
}

// Two waves, two lamps wide, run both ways from opposite lamps until they meet.
Routine Pvt_AwardNorHnd::sweep() {
  constexpr int kWay = 6, kWide = 2;
  // The extra kWide steps only put lamps out. At step 3 distance 1 goes dark and distance 3
  // lights, so 2 and 3 are lit; steps 7 and 8 clear the last two.
  for (int step = 0; step <= kWay + kWide; ++step) {
    co_await seconds(0.04);
    if (step >= kWide) showMiniLights(step - kWide, false);
    if (step <= kWay) showMiniLights(step, true);
  }
  co_await seconds(0.15);
}

void Pvt_AwardNorHnd::showMiniLights(int distance, bool isOn) {
  // On a dial of 24, distance 6 takes both waves to lamps 14 and 2. Position 26 is wrapped by
  // lampAt().
  for (const int source : {8, 20})
    for (const int way : {-1, 1}) ring->lampAt(source + way * distance).showMiniLight(isOn);
}

Routine Pvt_AwardNorHnd::blink() {
  for (int half = 0; half < 2; ++half) {
    // On in the first half and off in the second, so each blink ends dark.
    for (const Ref<Pvt_LightHnd>& lamp : ring->m_vecLightHnd) lamp->showMiniLight(half == 0);
    co_await seconds(0.1);
  }
}

void Pvt_AwardNorHnd::clear() {
  for (const Ref<Object>& shown : {m_go, m_effectLight, m_goCircleLightAward}) shown->setActive(false);
}
