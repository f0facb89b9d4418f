#pragma once

#include "engine/engine.h"
#include "games/fish/common/rules/fish_kind.h"
#include "games/fish/common/stage/camera_manager.h"
#include "games/fish/common/stage/game_data.h"

namespace fish {

// The picture of the kind that a cannon is locked on, and what that pays; grey while there is none.
class FocusIcon : public Component {
 public:
  void SetFocusIcon(Kind);  // it throbs when it is shown already
  void clear();
  void SetIconEnable(bool isOn) { m_sptIcon->material = isOn ? Ref<Material>() : m_Grey; }
  Kind kind() const { return m_Kind; }

  FIELDS(m_sptIcon, m_focusOdds, m_Grey, m_arrFocusIcon, m_Kinds, m_Data, m_Camera, room)

 private:
  Ref<Image> m_sptIcon;
  Ref<Label> m_focusOdds;
  Ref<Material> m_Grey;
  std::vector<Ref<Picture>> m_arrFocusIcon;
  std::vector<int32_t> m_Kinds;  // whose each is
  Ref<BD2Plus_GameData> m_Data;
  Ref<BD2Plus_CameraManager> m_Camera;  // of the field; none: it stands on the canvas, which nobody sees upside down
  float room = 76;                      // for the picture
  Kind m_Kind = Kind::NONE;
};

}  // namespace fish
