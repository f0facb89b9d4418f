#pragma once

#include "games/slots/common/trucks/show_result.h"

// Fernwick leaves the other cells light, and shows no scatters by themselves.
class FRW_ShowResult : public Truck_ShowResult {
 protected:
  std::vector<int32_t> loopSteps() const override;
  void dimOthers() override {}
};
