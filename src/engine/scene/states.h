#pragma once

#include <string_view>

namespace eng::scene {

// A component whose element in a scene file may hold more than its fields: states, tracks and transitions.
struct HoldsStates {
  virtual void readStates(std::string_view xml, std::string_view folder) = 0;

 protected:
  ~HoldsStates() = default;
};

}  // namespace eng::scene
