#include "events.h"

namespace backend::brindor4 {

static std::vector<EventPlan>& plans() {
  static std::vector<EventPlan> all;
  return all;
}

const std::vector<EventPlan>& eventPlans() { return plans(); }

bool addEvent(EventPlan plan) {
  plans().push_back(std::move(plan));
  std::ranges::sort(plans(), {}, &EventPlan::type);
  return true;
}

}  // namespace backend::brindor4
