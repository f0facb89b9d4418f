#pragma once

#include <cstdint>
#include <optional>

#include "entry/visit.h"

namespace fish {

// How the player was firing as the connection was lost, or the game opened anew: so they fire on once they are back.
struct KeptFire {
  int32_t bet = 0, cannon = 0;
  bool isAutomatic = false;

  void keep() const { kept() = {Visit::number(), *this}; }
  static std::optional<KeptFire> take() {  // once, and in the same visit
    const auto [visit, fire] = std::exchange(kept(), {});
    return visit == Visit::number() ? fire : std::nullopt;
  }

 private:
  static std::pair<int, std::optional<KeptFire>>& kept() {
    static std::pair<int, std::optional<KeptFire>> last;
    return last;
  }
};

}  // namespace fish
