#pragma once

#include "games/fish/brindor2/rules/game_define.h"
#include "games/fish/common/forts/fort_system.h"

namespace BD2 {

// One seat's guns. Its button goes round the three that are paid for.
class BD2_FortCtrl : public fish::Fort {
 protected:
  std::vector<std::unique_ptr<fish::CannonBase>> makeCannons() override;
  int32_t nextCannon() const override { return (ActiveCannon() + 1) % (TARGETED + 1); }
  void OnShootSuccess(int32_t cannon) override;
};

class BD2_FortCtrlMgr : public fish::BD2Plus_FortSystem {
 public:
  const fish::Weapons& weapons() const override;

 protected:
  std::string_view shapeOf(int32_t bulletType, bool isLocal) const override;
};

}  // namespace BD2
