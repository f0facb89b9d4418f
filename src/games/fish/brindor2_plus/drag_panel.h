#pragma once

#include "games/fish/common/stage/coordinates.h"

namespace BD2Plus {

// Covers the screen while the player aims the torpedo: a sight follows the finger, and lifting it fires.
class PlayerDragPanel : public Touch {
 public:
  Callback<void()> onRelease;

  void TogglePanel(bool isOn);
  Vec2 torpedoPosition() const { return m_aim; }  // in the world; the middle, before any touch

  FIELDS_ON(Touch, _draggedPanel, draggedObject, torpedoTips, m_Coordinates)

 protected:
  void onDown(const Pointer&) override;
  void onDrag(const Pointer&) override;
  void onUp(const Pointer&) override;
  bool caresForDrag(Vec2) const override { return true; }

 private:
  Ref<Image> _draggedPanel;
  Ref<Object> draggedObject, torpedoTips;
  Ref<fish::BD2Plus_Coordinates> m_Coordinates;
  Vec2 m_aim;
};

}  // namespace BD2Plus
