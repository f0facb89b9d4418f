#pragma once

#include "engine/motion/animator.h"
#include "games/fish/common/maps/map_system.h"
#include "games/fish/common/rules/level_records.h"

namespace Brindor3::UI {

// Shows what comes when the ground changes, and changes the music. Before a plain level the game's title covers the
// water, while the king of the last ground leaves through it; before a king's level its sign swings in.
class WarningPanel : public Component {
 public:
  void InitMap(int32_t mapId) { _preMapType = mapId / 2; }
  void ChangeMap(const fish::LevelInfo& next);
  void Cleanup();
  FIELDS(_imgWarning, _warningSprites, m_Maps, m_Sound)

 private:
  Animator& animator() const { return *object().get<Animator>(); }

  Ref<Image> _imgWarning;
  std::vector<Ref<Picture>> _warningSprites;  // by king
  Ref<fish::MapSystem> m_Maps;
  Ref<fish::BD2Plus_SoundManager> m_Sound;
  int32_t _preMapType = 0;
};

}  // namespace Brindor3::UI
