#pragma once

#include "games/fish/common/forts/staged_bonus_controller.h"
#include "games/fish/zanqui/forts/zanqui_feature.h"
#include "games/fish/zanqui/rules/weapons.h"

namespace BD2PlusZQ {

// The monkey king's staff strikes the middle of the field again and again. It locks nothing: the player fires on.
class BD2Plus_ZanquiBonusController : public StagedBonusController {
 public:
  BD2Plus_ZanquiBonusController();

  FIELDS_ON(StagedBonusController, m_Feature)

 protected:
  bool isCarriedBy(Kind kind) const override { return kind == FISH_KRAKEN_ZANQUI; }
  void create(Info&, const BlastResultInfo&) override;
  void nextStage(const Info&, const BlastResultInfo&) override;
  void lastStage(const Info&, const BlastResultInfo&) override;
  float timeOnShow() const override { return 4.5f; }

 private:
  Routine DelayAtk(int32_t bulletCode, float delayTime);

  Ref<ZanquiFeature> m_Feature;
};

}  // namespace BD2PlusZQ
