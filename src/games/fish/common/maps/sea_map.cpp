#include "games/fish/common/maps/sea_map.h"

#include <cmath>

#include "framework/game/ui/shake_effect.h"
#include "games/fish/common/rules/arena_turn.h"

REGISTER_COMPONENT(fish::Map0)
REGISTER_COMPONENT(fish::Map1)
REGISTER_COMPONENT(fish::Map2)
REGISTER_COMPONENT(fish::Map3)

namespace fish {

// --- the turning arena

constexpr float PRE_TURN_TIME = 10, ROT_DURING = 2, PRE_ADD = -90, ROT_PREPARE_FROM = 180;

void Map0::stopTweens() {
  tween::killOn(this);
  tween::killOn(m_bossMap);
  tween::killOn(m_prepareMap);
}

void Map0::MapInitialize() {
  SeaMap::MapInitialize();
  stopTweens();
  m_bossMap->object().setActive(false);
  m_prepareMap->color = {};
  m_prepareMap->object().setActive(true);
  m_state = PREPARE;
}

void Map0::MapRelease() {
  stopTweens();
  SeaMap::MapRelease();
}

void Map0::MapTransform(bool immediately) {
  stopTweens();
  m_state = immediately ? SHOW : PREPARE_TO_SHOW;
  if (!immediately) return;
  m_bossMap->color = {};
  m_bossMap->object().setActive(true);
  m_prepareMap->object().setActive(false);
}

void Map0::turnTo(float degrees) { m_tfMapRotateRoot->setAngles({0, 0, m_rotation = degrees}); }

void Map0::MapUpdate(float, float gameTime) {
  constexpr float ROT_PREPARE_DURING = 540, ROT_PREPARE_TO = -180;
  if (m_state == PREPARE)
    turnTo(ROT_PREPARE_FROM + (ROT_PREPARE_TO - ROT_PREPARE_FROM) / ROT_PREPARE_DURING * gameTime);
  else if (m_state == SHOW)
    turnTo(ArenaTurn(gameTime));
  else if (!tween::runningOn(this))
    align(gameTime);
}

// To where the boss's form stands when this turn has ended.
void Map0::align(float gameTime) {
  const float then = gameTime + ROT_DURING, phase = std::fmod(then, PRE_TURN_TIME);
  const float quarters = std::fmod(std::floor(then / PRE_TURN_TIME), 4.f);
  float aligned = ROT_PREPARE_FROM + PRE_ADD * quarters;
  while (aligned > m_rotation) aligned -= 360;
  if (aligned == m_rotation) return revealBoss();
  tween::value(this, m_rotation, aligned, ROT_DURING + (phase < ROT_DURING ? phase : 0), {this, &Map0::turnTo})
      .onDone({this, &Map0::revealBoss});
}

void Map0::revealBoss() {
  m_state = SHOW;
  m_bossMap->color.a = 0;
  m_bossMap->object().setActive(true);
  tween::fade(m_bossMap, 1, 2);
  tween::fade(m_prepareMap, 0, 2.1f).onDone({this, [this] { m_prepareMap->object().setActive(false); }});
}

// --- the breathing middle

constexpr float CENTER_UP_MAX = 1, CENTER_UP_MIN = 0.98f, CENTER_DOWN_MAX = 0.65f, CENTER_DOWN_MIN = 0.6f,
                CENTER_MOVE_TIME = 2;

void Map1::MapInitialize() {
  SeaMap::MapInitialize();
  m_timer.reset();
}

void Map1::MapTransform(bool) { m_timer = CENTER_MOVE_TIME; }

void Map1::MapUpdate(float deltaTime, float gameTime) {
  constexpr float FREQUENCY = 0.5f;
  const float breath = std::sin(FREQUENCY * gameTime) * 0.5f + 0.5f;
  const float down = lerp(CENTER_DOWN_MAX, CENTER_DOWN_MIN, breath);
  float scale = lerp(CENTER_UP_MAX, CENTER_UP_MIN, breath);
  if (m_timer) {
    m_timer = std::max(0.f, *m_timer - deltaTime);
    scale = lerp(down, CENTER_UP_MAX, *m_timer / CENTER_MOVE_TIME);
  }
  center->setScale({scale, scale, 1});
}

// --- the one that scrolls by

void Map2::MapInitialize() {
  SeaMap::MapInitialize();
  m_isScrolling = false;
  m_tfScrollCntr->setPos({});
  m_arrTfScroll.at(0)->setScale({1, 1, 1});
  m_arrTfScroll.at(1)->setScale({-1, 1, 1});
  m_arrTfScroll[1]->setActive(false);
  m_mask->object().setActive(false);
}

void Map2::MapRelease() {
  tween::killOn(m_mask);
  SeaMap::MapRelease();
}

void Map2::MapTransform(bool immediately) {
  tween::killOn(m_mask);
  m_mask->color.a = immediately ? m_dark : 0;
  if (!immediately) tween::fade(m_mask, m_dark, 2).ease(Ease::Linear);
  m_goMaskCntr->setPos(vec3(DEF_MASK_POSITION));
  m_mask->object().setActive(true);
  m_arrTfScroll[1]->setActive(true);
  m_isScrolling = true;
}

void Map2::MapUpdate(float, float gameTime) {
  constexpr float PRE_BG_SCROLL_TIME = 50, kWidth = 1280;
  if (!m_isScrolling) return;
  const bool isOdd = int(gameTime / PRE_BG_SCROLL_TIME) % 2 != 0;
  m_arrTfScroll[0]->setScale({isOdd ? -1.f : 1, 1, 1});
  m_arrTfScroll[1]->setScale({isOdd ? 1.f : -1, 1, 1});
  m_tfScrollCntr->setPos({-kWidth / PRE_BG_SCROLL_TIME * std::fmod(gameTime, PRE_BG_SCROLL_TIME), 0});
}

void Map2::onLate() { m_mask->holes = {{vec2(m_goMaskCntr->worldPos()), lightRadius}}; }

// --- the two halves

constexpr Vec3 DEF_CRYSTAL_LEFT{-556, 0}, DEF_CRYSTAL_RIGHT{580, 0};

void Map3::stopMoving() {
  tween::killOn(m_sptBkMask);
  tween::killOn(m_tfPosL);
  tween::killOn(m_tfPosR);
  pX_ShakeEffectEx::Instance().stopShake(m_tfShakeCntr);
}

void Map3::MapInitialize() {
  SeaMap::MapInitialize();
  stopMoving();
  m_tfPosL->setPos({});
  m_tfPosR->setPos({});
  m_sptBkMask->color.a = 1;
  m_sptBkMask->setEnabled(true);
  m_goBossRoot->setActive(false);
}

void Map3::MapRelease() {
  stopMoving();
  SeaMap::MapRelease();
}

void Map3::MapTransform(bool immediately) {
  constexpr float kOpens = 5, SHAKE_OFFSET = 2;
  constexpr int kForEver = -1, kFramesForAStep = 3;
  stopMoving();
  m_goBossRoot->setActive(true);
  if (immediately) {
    m_tfPosL->setPos(DEF_CRYSTAL_LEFT);
    m_tfPosR->setPos(DEF_CRYSTAL_RIGHT);
    return m_sptBkMask->setEnabled(false);
  }
  tween::fade(m_sptBkMask, 0, kOpens).ease(Ease::Linear).onDone({this, [this] { m_sptBkMask->setEnabled(false); }});
  pX_ShakeEffectEx& shaker = pX_ShakeEffectEx::Instance();
  shaker.doShake(m_tfShakeCntr, kForEver, SHAKE_OFFSET, 1, kFramesForAStep);
  tween::move(m_tfPosL, DEF_CRYSTAL_LEFT, kOpens).ease(Ease::Linear);
  tween::move(m_tfPosR, DEF_CRYSTAL_RIGHT, kOpens).ease(Ease::Linear).onDone({this, [this] {
    pX_ShakeEffectEx::Instance().stopShake(m_tfShakeCntr);
  }});
  onOpen();
}

}  // namespace fish
