#pragma once

#include <optional>
#include <string>

#include "games/fish/zanqui/rules/weapons.h"

namespace BD2PlusZQ {

// What a level's name says. It has the form "B01_script": the type chooses the show, the rest is the script's file.
struct Level {
  explicit Level(const MainScriptInfo&);

  std::string ScriptType, script;
  int32_t SceneID, BgmID;
  Kind boss = Kind::NONE;

  bool isDark() const { return boss == Kind::FISH_KRAKEN_LASERJELLYFISH; }
};

struct HeroShow {
  int hero;     // 0 the dragon, 1 the warrior, 2 the princess
  bool isLate;  // at the level's end, on an emptied field; else at its beginning

  Kind kind() const { return Kind(int32_t(FISH_GOLDEN_HERO_DRAGON) + hero); }
};
std::optional<HeroShow> HeroShowOf(std::string_view scriptType);

}  // namespace BD2PlusZQ
