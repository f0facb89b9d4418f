#pragma once

#include "games/fish/common/rules/bullet_code.h"
#include "games/fish/common/sea/fish_system.h"

namespace fish {

// A template of the bullet pool. It finds the fish that it hits and reports them; what the server hears of that is the
// fort system's business.
class BulletBase : public Component {
 public:
  enum ENUM_BULLET_STATE { NONE, MOVE, EXPLOSION, RELEASE };
  struct Reports {
    Callback<void(BulletBase&)> recycle, error;
    Callback<void(BulletBase&, const std::vector<int16_t>& fishIds)> hit;
  };

  int32_t bet = 0;  // that the player has paid for it

  void Initialize(int32_t bulletCode, bool isLocal, Reports);
  void Move() { enter(MOVE); }
  void Explode() { enter(EXPLOSION); }
  int32_t BulletCode() const { return m_BulletCode; }
  int32_t BulletType() const { return BulletHelper::Decode(m_BulletCode).bullet; }
  bool isLocalPlayer() const { return m_isLocalPlayer; }
  Vec2 position() const { return vec2(object().pos()); }
  Vec2 heading() const { return vec2(object().up()); }

  FIELDS(m_FishSystem, m_MovesEachFrame)

 protected:
  void onFixed() override;
  void onUpdate() override;
  virtual void UpdateMove(float /*deltaTime*/) {}
  virtual void OnMove() {}
  virtual void OnExplosion() { enter(RELEASE); }
  virtual void OnRelease() { m_reports.recycle(*this); }
  void enter(ENUM_BULLET_STATE);
  const SeaStage& stage() const { return m_FishSystem->stage; }

  Ref<BD2Plus_FishSystem> m_FishSystem;
  Reports m_reports;

 private:
  ENUM_BULLET_STATE m_State = NONE;
  int32_t m_BulletCode = 0;
  bool m_isLocalPlayer = false;
  bool m_MovesEachFrame = false;  // else at each fixed step
};

// Flies straight on and bounces off the edges of the field, until a fish is just ahead. A net opens there.
class SimpleBullet : public BulletBase {
 public:
  FIELDS_ON(BulletBase, m_speed, m_rayDistance, m_ExplodesAtTheFish, m_AlwaysShowsHits, MAX_BOUND_TIMES)

 protected:
  void OnMove() override { m_boundTimes = 0; }
  void UpdateMove(float deltaTime) override;
  void OnExplosion() override;
  virtual void showHit(Vec2 point);

 private:
  bool Moving(float deltaTime);  // false: it has bounced too often

  float m_speed = 1000, m_rayDistance = 65;
  bool m_ExplodesAtTheFish = false;  // else where its ray ends
  bool m_AlwaysShowsHits = false;    // where the player wants few effects, too
  Vec2 m_hitPos;
  int32_t m_boundTimes = 0, MAX_BOUND_TIMES = 50;
};

class FlameBullet : public SimpleBullet {
 protected:
  void showHit(Vec2 point) override { stage().effects->CreateFlameEffect(point, object().angles().z); }
};

// Does not fly: the cannon's beam shows the shot, and it hits its fish at once.
class FocusedBullet : public BulletBase {
 public:
  Ref<FishBase> m_Focused;

 protected:
  void OnMove() override;
};

}  // namespace fish
