#pragma once

#include "games/fish/common/forts/staged_bonus_controller.h"
#include "games/fish/zanqui/rules/weapons.h"

namespace BD2PlusZQ {

// The drill fish goes its own way, as often as its first result says. The player's own reports each stretch.
class BD2Plus_DrillBonusController : public StagedBonusController {
 public:
  BD2Plus_DrillBonusController();

  bool Takes(int32_t bulletType) const override { return IsDrill(bulletType); }

 protected:
  bool isCarriedBy(Kind kind) const override { return kind == FISH_BONUS_DRILL_FISH; }
  void create(Info&, const BlastResultInfo&) override;
  void nextStage(const Info&, const BlastResultInfo& blast) override { logStep("update state", blast.m_BulletCode); }
  void lastStage(const Info& info, const BlastResultInfo&) override { logStep("finish the drill", info.code); }
  int32_t nextCode(const Info&) const override;

 private:
  void onAttack(int32_t attacksBefore, const std::vector<int16_t>& fishes, bool isLast);

  std::array<int32_t, MAX_PLAYERS> m_times{};  // of each seat's drill
};

}  // namespace BD2PlusZQ
