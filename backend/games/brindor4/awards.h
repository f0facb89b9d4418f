#pragma once

#include "backend/fish/king_bonus.h"
#include "table.h"

namespace backend::brindor4 {

// What a fish brings its catcher; none for most, and for two kings of three.
std::unique_ptr<fish::Bonus> awardCarriedBy(const fish::Fish&, Table&, fish::Gunner&);

class OwnWheel : public fish::WheelBonus {
 public:
  OwnWheel(Table& table, fish::Gunner& gunner, int32_t crab);

 protected:
  void tell(const fish::WheelOutcome&) override;

 private:
  Table& m_own;
};

}  // namespace backend::brindor4
