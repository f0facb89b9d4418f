#pragma once

#include <cstdint>
#include <optional>

// The numbers that roll before a bonus is shown. They follow from the round's seed, so that all clients show the same.
namespace lamp_ring {

// The number's digits, repeated and cut to one less than the bonus has. None: they don't reach that far.
std::optional<int64_t> respelled(int64_t number, int64_t bonus);

int64_t nextBonusRoll(int64_t shown, int64_t bonus);

}  // namespace lamp_ring
