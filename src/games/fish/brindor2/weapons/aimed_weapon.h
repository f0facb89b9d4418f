#pragma once

#include "games/fish/brindor2/weapons/drill.h"
#include "games/fish/brindor2/weapons/special_weapon.h"

namespace BD2 {

// A cannon that the fort gets for one shot. Its player turns it by touch, and fires it by button within 20 seconds.
class AimedWeapon : public SpecialWeapon {
 public:
  FIELDS_ON(SpecialWeapon, m_PlayerMenu, m_btnsShoot)

 protected:
  AimedWeapon(const char* name, uint32_t fortBit, Cue title, Cue ready)
      : SpecialWeapon(name, fortBit, title), m_humming(ready) {}

  void begin(Info&) override;
  void goOn(const Info&, const std::vector<FishBase*>&) override {}
  void lastStage(const Info&, const BlastResultInfo&) override;
  bool isStaleAfter(int32_t bulletType) const override { return bulletType <= TARGETED; }
  void close(const Info& info) override { putBack(info.playerID); }
  virtual void shoot(BD2_FortCtrl&, int32_t code) = 0;  // the player's own

 private:
  void setShootBtns(const Callback<void()>& fire);  // none: they are dead
  void swapButtons(bool isArmed);
  void onShootBtn();
  void putBack(int32_t player);

  Ref<UIPlayerMenu> m_PlayerMenu;
  Ref<Object> m_btnsShoot;  // in the place of those that change bet and cannon
  const Cue m_humming;
  SoundLoop m_hum;  // until it is fired
  Tween m_lastSecond;
};

// Strikes all in a wide lane before the cannon.
class BD2_ElecCtrl : public AimedWeapon {
 public:
  BD2_ElecCtrl();

 protected:
  bool isCarriedBy(Kind kind) const override { return TypeOf(kind) == laser_crab_25; }
  void showShot(Info&, const pX06_BulletInfo&) override;
  void shoot(BD2_FortCtrl&, int32_t code) override;

 private:
  void showBeam(const BD2_FortCtrl&);
  Routine strike(Vec2 muzzle, Vec2 heading, int32_t code);
};

// Bounces from wall to wall. What the drill has met on each stretch is told to the server, and what its explosion
// takes.
class BD2_DrillCtrl : public AimedWeapon {
 public:
  BD2_DrillCtrl();
  bool Takes(int32_t bulletType) const override { return isDrill(bulletType); }
  void UpdateState(const BlastResultInfo&) override;

 protected:
  bool isCarriedBy(Kind kind) const override { return TypeOf(kind) == drill_crab_26; }
  void shoot(BD2_FortCtrl&, int32_t code) override;
  void showShot(Info&, const pX06_BulletInfo&) override;
  void lastStage(const Info&, const BlastResultInfo&) override;
  void close(const Info&) override;

 private:
  void onWall(const DrillWalls::Hit&);
  void send(BulletTypeID phase, Vec2 from, Vec2 way, int32_t walls) const;
  Info* own() { return find(codeOf(forts().localUser().ID, 0)); }
};

}  // namespace BD2
