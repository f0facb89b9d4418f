#pragma once

#include <array>

namespace BD2 {

struct CheatItem {
  const char *deal, *words;
};

// What testers may ask the server for. On the wire an item is its place, from 1; it comes with the player's next hit.
constexpr std::array<CheatItem, 10> kCheatItems{{{"wind", "Whirlwind"},
                                                 {"chain", "Chain lightning"},
                                                 {"bomb", "Bomb"},
                                                 {"electric", "Electric cannon"},
                                                 {"drill", "Drill"},
                                                 {"flame", "Fire storm"},
                                                 {"dragon", "Dragon"},
                                                 {"boss", "Lantern king"},
                                                 {"big", "Whale"},
                                                 {"level", "Next stage"}}};

}  // namespace BD2
