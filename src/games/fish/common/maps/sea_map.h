#pragma once

#include <optional>

#include "engine/engine.h"
#include "engine/ui/veil.h"

namespace fish {

// A ground that moves below the fish, and has another form for the time of a boss. What moves goes by the level's
// clock, so that all seats see it alike. The game's map system shows one at a time.
class SeaMap : public Component {
 public:
  virtual void MapInitialize() { object().setActive(true); }  // shown, in its plain form
  virtual void MapRelease() { object().setActive(false); }
  virtual void MapTransform(bool immediately) = 0;  // into the boss's form
  virtual void MapUpdate(float /*deltaTime*/, float /*gameTime*/) {}
};

// An arena that turns: slowly at first, for a boss a quarter every ten seconds.
class Map0 : public SeaMap {
 public:
  void MapInitialize() override;
  void MapRelease() override;
  void MapTransform(bool immediately) override;
  void MapUpdate(float deltaTime, float gameTime) override;
  float RotationZ() const { return m_rotation; }

  FIELDS(m_tfMapRotateRoot, m_bossMap, m_prepareMap)

 private:
  enum ENUM_MAP_STATE { PREPARE, PREPARE_TO_SHOW, SHOW };

  void stopTweens();
  void align(float gameTime);
  void revealBoss();
  void turnTo(float degrees);

  Ref<Object> m_tfMapRotateRoot;
  Ref<Image> m_bossMap, m_prepareMap;
  ENUM_MAP_STATE m_state = PREPARE;
  float m_rotation = 0;
};

// Its middle breathes, and shrinks for a boss.
class Map1 : public SeaMap {
 public:
  void MapInitialize() override;
  void MapTransform(bool immediately) override;
  void MapUpdate(float deltaTime, float gameTime) override;

  FIELDS(center)

 private:
  Ref<Object> center;
  std::optional<float> m_timer;  // of the shrinking; none: it has not begun
};

// For a boss it scrolls by, in a darkness with one light.
class Map2 : public SeaMap {
 public:
  static constexpr Vec2 DEF_MASK_POSITION{1500, -1000};

  void MapInitialize() override;
  void MapRelease() override;
  void MapTransform(bool immediately) override;
  void MapUpdate(float deltaTime, float gameTime) override;

  Object& maskCenter() const { return *m_goMaskCntr; }  // where the light is

  FIELDS(m_tfScrollCntr, m_arrTfScroll, m_goMaskCntr, m_mask, m_dark, lightRadius)

 protected:
  void onLate() override;

 private:
  Ref<Object> m_tfScrollCntr, m_goMaskCntr;
  std::vector<Ref<Object>> m_arrTfScroll;  // two
  Ref<Veil> m_mask;
  float m_dark = 0.86f, lightRadius = 330;
  bool m_isScrolling = false;
};

// Two halves that a boss pushes apart.
class Map3 : public SeaMap {
 public:
  void MapInitialize() override;
  void MapRelease() override;
  void MapTransform(bool immediately) override;

  Event<> onOpen;  // they begin to part

  FIELDS(m_goBossRoot, m_tfShakeCntr, m_sptBkMask, m_tfPosL, m_tfPosR)

 private:
  void stopMoving();

  Ref<Object> m_goBossRoot, m_tfShakeCntr, m_tfPosL, m_tfPosR;
  Ref<Image> m_sptBkMask;
};

}  // namespace fish
