#pragma once

#include "games/fish/zanqui/forts/staged_bonus_controller.h"

namespace BD2PlusZQ {

// A bomb fish's bomb goes off at one station after the other.
class BD2Plus_BombBonusController : public StagedBonusController {
 public:
  BD2Plus_BombBonusController();

 protected:
  bool isCarriedBy(Kind kind) const override { return IsMarked(kind); }
  void create(Info&, const BlastResultInfo&) override;
  void nextStage(const Info&, const BlastResultInfo&) override;
  void lastStage(const Info&, const BlastResultInfo&) override;

 private:
  void arm(const Info&);
};

}  // namespace BD2PlusZQ
