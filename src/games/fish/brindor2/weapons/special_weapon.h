#pragma once

#include "games/fish/brindor2/forts/fort_system.h"
#include "games/fish/brindor2/net/network.h"
#include "games/fish/brindor2/rules/own_sounds.h"
#include "games/fish/brindor2/sea/all_fish_mgr.h"
#include "games/fish/brindor2/sea/special_fish.h"
#include "games/fish/brindor2/ui/award_bet.h"
#include "games/fish/common/forts/staged_bonus_controller.h"

namespace BD2 {

// A weapon that a catch brings. All its attacks go by one code: on the wire their bullets' numbers tell them apart.
class SpecialWeapon : public StagedBonusController {
 public:
  void Begin(const BlastResultInfo&, FishBase* killed) override;

 protected:
  SpecialWeapon(const char* name, uint32_t fortBit, Cue title);

  void onStart() override;
  virtual void begin(Info&) = 0;
  virtual void showShot(Info&, const pX06_BulletInfo&) {}  // that the server has told of
  virtual void goOn(const Info&, const std::vector<FishBase*>& caught) = 0;
  void create(Info&, const BlastResultInfo&) final;
  void nextStage(const Info&, const BlastResultInfo&) final;
  void lastStage(const Info&, const BlastResultInfo&) override;  // a sound for the size of the win
  int32_t nextCode(const Info& info) const override { return info.code; }
  virtual bool locksUntilPaid() const { return false; }  // the cannon; else only the home button waits for the win
  // Who fires so has no such weapon any more: its last result was lost.
  virtual bool isStaleAfter(int32_t bulletType) const { return isSpecial(bulletType) || bulletType == FIRE; }
  void close(const Info&) override {}  // the server knows by itself when a level ends
  void attack(int32_t code, std::vector<int16_t> fishes);
  void awaitResult(int32_t code);
  std::vector<FishBase*> caughtBy(const BlastResultInfo&) const;
  // Of the player's own. `number`: bombs that were thrown before it, or walls that a drill may still hit.
  void sendShot(int32_t code, Vec2 from, Vec2 aim, int32_t number) const;
  BD2_FortCtrl& fort(int32_t player) const { return dynamic_cast<BD2_FortCtrl&>(forts().GetFort(player)); }

 private:
  void takeShot(const pX06_BulletInfo&);
  void closeStale(const std::vector<BulletInfo>&);

  std::array<int, MAX_PLAYERS> m_staleShots{};  // in a row, by seat
};

// Blows all other fish of that kind to the fort of who has caught the one that carries the whirlwind.
class BD2_WindCtrl : public SpecialWeapon {
 public:
  BD2_WindCtrl();

 protected:
  bool isCarriedBy(Kind kind) const override { return kKinds[kind] == Rank::Small; }
  void begin(Info&) override;
  void goOn(const Info&, const std::vector<FishBase*>&) override {}
  void lastStage(const Info&, const BlastResultInfo&) override;
  float beforeTheWin() const override { return DEF_WIND_TO_PLAYER_DIE_TIME; }
  float timeOnShow() const override { return 5; }

 private:
  static constexpr float DEF_WIND_TO_PLAYER_DIE_TIME = 6;

  void blow(FishBase&, int32_t player);
};

// Throws the bomb crab from point to point for as long as the server says.
class BD2_BombCtrl : public SpecialWeapon {
 public:
  BD2_BombCtrl();

 protected:
  bool isCarriedBy(Kind kind) const override { return TypeOf(kind) == super_bomb_crab_24; }
  void begin(Info& info) override { throwIt(info); }
  void showShot(Info&, const pX06_BulletInfo&) override;
  void goOn(const Info&, const std::vector<FishBase*>&) override;
  void lastStage(const Info&, const BlastResultInfo&) override;
  void close(const Info& info) override { tick(info, false); }
  void report(const Info&, int32_t betType) const override;  // the crab's own has been told with its hit

 private:
  static BD2_fishBombHnd& crabOf(const Info& info) { return dynamic_cast<BD2_fishBombHnd&>(*info.fish); }
  void throwIt(const Info&);
  void tick(const Info&, bool isOn);  // the player's own

  SoundLoop m_ticking;
  Tween m_ticksAgain;
};

}  // namespace BD2
