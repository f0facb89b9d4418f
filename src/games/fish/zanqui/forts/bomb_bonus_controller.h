#pragma once

#include "games/fish/common/forts/hopping_bomb.h"
#include "games/fish/zanqui/rules/weapons.h"

namespace BD2PlusZQ {

// The bomb that a marked fish carries. Its first result says what that fish was worth.
class BD2Plus_BombBonusController : public HoppingBombController {
 public:
  BD2Plus_BombBonusController();

 protected:
  bool isCarriedBy(Kind kind) const override { return IsMarked(kind); }
  void create(Info&, const BlastResultInfo&) override;
};

}  // namespace BD2PlusZQ
