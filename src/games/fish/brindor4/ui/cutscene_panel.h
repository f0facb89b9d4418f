#pragma once

#include "games/fish/common/stage/sound_manager.h"

namespace Brindor4::UI {

// The curtain between two levels: water that rises over the sea, and on it the game's name, or the sign of the king
// that comes, which slides in and swings like a board.
class CutscenePanel : public Component {
 public:
  void Show(int32_t mapId);  // of the level that follows
  void Close();
  FIELDS(_ocean, _background, _logo, _warnings, _figures, m_Sound)

 protected:
  void onCreate() override { object().setActive(false); }
  void onUpdate() override;

 private:
  Ref<Object> ofTheKing(const std::vector<Ref<Object>>&) const;  // none, when no king comes
  void ShowBossWarning(Object&);

  Ref<Panel> _ocean;
  std::vector<Ref<Object>> _background;  // two, one above the other
  Ref<Image> _logo;
  std::vector<Ref<Object>> _warnings, _figures;  // by the kings' grounds; what crosses the water there
  Ref<fish::BD2Plus_SoundManager> m_Sound;
  int32_t m_mapId = 0;
};

}  // namespace Brindor4::UI
