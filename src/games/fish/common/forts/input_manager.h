#pragma once

#include "games/fish/common/sea/fish_system.h"
#include "games/fish/common/stage/coordinates.h"

namespace fish {

// The surface below all buttons: where the player touches the field, and which fish they have touched last.
class BD2Plus_InputManager : public Touch {
 public:
  int32_t focusFishSID = -1;
  enumFishKind focusFishKind = enumFishKind::NONE;
  Event<int32_t /*sid*/, enumFishKind> onHitFish;

  bool isTouch() const { return m_touch && input::pointer().held; }
  Vec2 touchPosition() const { return m_touchPosition; }  // in the world
  bool isCovered() const;                                 // a window lies over the sea
  std::optional<Vec2> mousePosition() const;              // none on a device without a mouse
  void clearFocus();

  FIELDS_ON(Touch, m_Coordinates, m_FishSystem, m_FocusesSmallFish)

 protected:
  void onDown(const Pointer&) override;
  void onDrag(const Pointer&) override;
  void onUp(const Pointer&) override { m_touch = false; }
  bool caresForDrag(Vec2) const override { return true; }

  Ref<BD2Plus_Coordinates> m_Coordinates;
  Vec2 m_touchPosition;

 private:
  Ref<BD2Plus_FishSystem> m_FishSystem;
  bool m_FocusesSmallFish = false, m_touch = false;
};

}  // namespace fish
