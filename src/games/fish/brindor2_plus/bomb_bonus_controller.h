#pragma once

#include "games/fish/common/forts/staged_bonus_controller.h"

namespace BD2Plus {

// One explosion of the bomb crab: it names the fish in range at once, and stays until its frames have played.
class Bomb : public fish::BulletBase {
 public:
  FIELDS_ON(BulletBase, m_AtackRange, m_SpriteAnim)

 protected:
  void OnMove() override;
  void OnExplosion() override {}

 private:
  float m_AtackRange = 350;
  Ref<fish::BD2Plus_SpriteAnimation> m_SpriteAnim;
};

// The bomb crab goes off at one station after the other. Each explosion has the next code, and the server's result says
// whether another follows.
class BD2Plus_BombBonusController : public fish::StagedBonusController {
 public:
  BD2Plus_BombBonusController()
      : StagedBonusController({{"bomb", "bomb ctrl - create a local bomb: {0}", "bomb ctrl - create a remote bomb: {0}",
                                "Bomb Ctrl - cleanup"},
                               2000,
                               fish::Fort::LOCK_BOMB,
                               fish::Sfx::SFX_BONUS_BOMB_TITLE}) {}

 protected:
  bool isCarriedBy(fish::Kind kind) const override { return kind == fish::Kind::FISH_BONUS_BOMB_CRAB; }
  void create(Info&, const fish::BlastResultInfo&) override;
  void nextStage(const Info&, const fish::BlastResultInfo&) override;
  void lastStage(const Info&, const fish::BlastResultInfo&) override;
  void close(const Info&) override;

 private:
  void BombFishMove(const Info&);
  void BombAttack(int32_t code);
  void explode(const Info&, int32_t code);
};

}  // namespace BD2Plus
