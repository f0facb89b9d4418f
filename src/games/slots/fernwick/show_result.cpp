#include "games/slots/fernwick/show_result.h"

REGISTER_COMPONENT(FRW_ShowResult)

std::vector<int32_t> FRW_ShowResult::loopSteps() const {
  std::vector<int32_t> steps = allSteps();
  std::erase(steps, kScatters);
  if (steps.size() == 1) steps.clear();
  return steps;
}
