#pragma once

#include "games/fish/common/forts/bonus_controller.h"

namespace BD2Plus {

// A frozen fish stops the sea, for everybody at the table, and takes all fish of its kind with it. The result that has
// killed it says already what that pays.
class BD2Plus_FrozenBonusController : public fish::FishBonusController {
 public:
  BD2Plus_FrozenBonusController()
      : FishBonusController({{"frozen", "frozen ctrl - create a local frozen bonus: kind={2}",
                              "frozen ctrl - create a sync frozen bonus: kind={2}", "Frozen Ctrl - cleanup"},
                             0,
                             0,
                             fish::Sfx::SFX_BONUS_FROZEN_TITLE}) {}
  using FishBonusController::Cleanup;
  void Cleanup() override;

 protected:
  bool isCarriedBy(fish::Kind kind) const override { return fish::IsMarked(kind); }
  void create(Info&, const fish::BlastResultInfo&) override;
  void update(Info, const fish::BlastResultInfo&) override;
  void close(const Info&) override;

 private:
  Routine KillFishes(std::vector<Ref<fish::FishBase>> fishes, bool isLocal);
  Run m_shattering;
};

}  // namespace BD2Plus
