#pragma once

#include "games/fish/common/forts/bonus_controller.h"

namespace fish {

// A bonus of several attacks, each with a code of its own. Each result adds to the win on the banner, and says whether
// another attack follows.
class StagedBonusController : public FishBonusController {
 protected:
  using FishBonusController::FishBonusController;

  // After a result. When the bonus goes on, `info` has the next code already.
  virtual void nextStage(const Info&, const BlastResultInfo&) = 0;
  virtual void lastStage(const Info&, const BlastResultInfo&) = 0;
  virtual int32_t nextCode(const Info& info) const { return info.code + 1; }
  virtual float beforeTheWin() const { return 0; }  // from the last result until the banner tells it
  virtual float timeOnShow() const { return 3; }    // of the last win

  void update(Info, const BlastResultInfo&) final;
  void close(const Info&) override;
  int32_t stageOf(int32_t code) const { return BulletHelper::Decode(code).serial - m_manner.INIT_BONUS_ID; }
};

}  // namespace fish
