#pragma once

#include "backend/fish/table.h"

namespace backend::zanqui {

// What a fish of these odds brings its catcher; none for most.
std::unique_ptr<fish::Bonus> bonusCarriedBy(const fish::Fish&, int32_t odds, fish::FishTable&, fish::Gunner&);

// The item's one shot. It costs a bet like any other, and takes fish for up to `worth` credits, whatever that bet is.
// `refused` is told instead when its player can't pay the bet.
std::unique_ptr<fish::Bonus> laserFor(int64_t worth, fish::FishTable&, fish::Gunner&, std::function<void()> refused);

}  // namespace backend::zanqui
