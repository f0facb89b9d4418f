/*
 * Reads a level's type and script from its name, and derives from the type the boss, scene, music
 * and hero show.
 */
#include "games/fish/zanqui/rules/level.h"

#include "engine/core/text.h"

namespace BD2PlusZQ {

// BgmID copies SceneID, which works because SceneID is declared first and so is initialized first.
Level::Level(const MainScriptInfo& info) : SceneID(info.m_MainScriptSceneID), BgmID(SceneID) {
  constexpr struct {
    const char* type;
    Kind boss;
    int32_t scene, music;
  } kBosses[] = {{"B01", FISH_KRAKEN_DRAGONTURTLE, 5, 3},
                 {"B02", FISH_KRAKEN_MONSTERFISH, 4, 4},
                 {"B03", Kind::FISH_KRAKEN_LASERJELLYFISH, 3, 5}};
  const std::vector<std::string> parts = eng::text::split(info.m_MainScriptName, "_");
  if (parts.size() < 2) throw eng::Error("failed to load script - " + info.m_MainScriptName);
  ScriptType = parts[0];
  script = parts[1];
  // A boss overrides the scene that came with the script: B03 sets scene 3 and music 5.
  for (const auto& known : kBosses)
    if (ScriptType == known.type) boss = known.boss, SceneID = known.scene, BgmID = known.music;
}

std::optional<HeroShow> HeroShowOf(std::string_view scriptType) {
  constexpr const char* kTypes[] = {"S01", "S02", "S03", "SW01", "SW02", "SW03"};
  // One index gives both answers: SW02 is 4, so the hero is 4 % 3 = 1 and the show is late.
  for (int i = 0; i < 6; ++i)
    if (scriptType == kTypes[i]) return HeroShow{i % 3, i >= 3};
  return {};
}

}  // namespace BD2PlusZQ
