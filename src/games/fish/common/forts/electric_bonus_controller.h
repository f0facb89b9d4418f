#pragma once

#include "games/fish/common/forts/bonus_controller.h"

namespace fish {

// The electric jellyfish's bonus: one blast names the fish around it, and one result settles the whole chain.
class BD2Plus_ElectricBonusController : public FishBonusController {
 public:
  BD2Plus_ElectricBonusController()
      : FishBonusController({{"electric", "electric ctrl - crate a local electric: {0}/{1}",
                              "electric ctrl - crate a remote electric: {0}/{1}", "Electric Ctrl - cleanup"},
                             3000,
                             Fort::LOCK_ELECTRIC,
                             Sfx::SFX_BONUS_ELECTRIC_TITLE}) {}

 protected:
  bool isCarriedBy(enumFishKind kind) const override { return kind == enumFishKind::FISH_BONUS_ELECTRO_JELLYFISH; }
  void create(Info&, const BlastResultInfo&) override;
  void update(Info, const BlastResultInfo&) override;
  void close(const Info&) override;
};

}  // namespace fish
