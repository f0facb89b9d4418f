/*
 * Chooses the animation and music for a change of ground. Odd map ids are kings' levels, which
 * show a sign and start their music three seconds later; even ones switch music at once and let
 * the last king leave.
 */
#include "games/fish/brindor3/ui/warning_panel.h"

#include "games/fish/common/stage/king_sounds.h"

REGISTER_COMPONENT(Brindor3::UI::WarningPanel)

namespace Brindor3::UI {

constexpr int kLeaving = 1;  // the animator's layer for the king of the last ground

void WarningPanel::ChangeMap(const fish::LevelInfo& next) {
  constexpr float kKingsMusic = 3, kFade = 1;
  // Two ids share one ground: 6 and 7 both give 3. The exchange stores the new ground and yields
  // the one being left.
  const int32_t mapId = next.m_MainScriptSceneID, leaving = std::exchange(_preMapType, mapId / 2);
  // A king's music still pending would otherwise start over the next ground's.
  cancelInvokes();
  animator().play("none", 0, kLeaving);
  if (mapId % 2) {
    if (const auto king = size_t(next.m_BossLevelID); king < _warningSprites.size()) {
      _imgWarning->picture = _warningSprites[king];
      _imgWarning->nativeSize();
      animator().play("boss");
    }
    return invoke({this, [this, mapId] { m_Maps->playMusicOf(mapId); }}, kKingsMusic);
  }
  m_Sound->PlaySFX(fish::SoundData::SE_SCENE_SWITCH);
  m_Maps->playMusicOf(mapId, kFade);
  animator().play("level");
  animator().play("king_" + std::to_string(leaving), 0, kLeaving);
}

void WarningPanel::Cleanup() {
  cancelInvokes();
  animator().play("away");
  animator().play("none", 0, kLeaving);
}

}  // namespace Brindor3::UI
