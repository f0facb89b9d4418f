#pragma once

#include "backend/fish/table.h"
#include "games/fish/brindor2/rules/path_line.h"

namespace backend::brindor2 {

BD2::eFishKind featureOf(const fish::Fish&);
// The weapon that a fish carries; none for most. What it takes is bounded by its budget.
std::unique_ptr<fish::Bonus> bonusCarriedBy(const fish::Fish&, fish::FishTable&, fish::Gunner&);

}  // namespace backend::brindor2
