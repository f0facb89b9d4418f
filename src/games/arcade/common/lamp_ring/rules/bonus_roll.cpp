/*
 * Derives the next rolling number from the last one and the bonus's count of digits.
 */
#include "games/arcade/common/lamp_ring/rules/bonus_roll.h"

#include <string>

namespace lamp_ring {

std::optional<int64_t> respelled(int64_t number, int64_t bonus) {
  const std::string twice = std::to_string(number) + std::to_string(number);
  const size_t digits = std::to_string(bonus).size();
  // A bonus of one digit has to be ruled out before digits - 2 is used, as the unsigned difference
  // would wrap round.
  if (number <= 0 || digits < 2 || digits - 2 > twice.size()) return {};
  // The number's first digit also ends the result: 83 with a bonus of 42500 gives 838 and then 8,
  // so 8388.
  return std::stoll(twice.substr(0, digits - 2) + twice[0]);
}

int64_t nextBonusRoll(int64_t shown, int64_t bonus) {
  const float r = float(shown);
  const auto scaled = int64_t(r > 20000 ? r * 0.8f + r * 0.01f : r > 1000 ? r * 1.2f - r * 0.01f : r * 12 - r * 0.1f);
  return respelled(scaled, bonus).value_or(scaled);
}

}  // namespace lamp_ring
