#pragma once

#include "games/fish/common/forts/fort_system.h"
#include "games/fish/zanqui/rules/weapons.h"

namespace BD2PlusZQ {

// One kind of fish to lock on. It is grey while none of them is on the screen.
class FocusedItem : public Touch {
 public:
  int32_t kind = -1;

  void setGrey(bool isGrey) { imgSymbol->material = isGrey ? m_Grey : Ref<Material>(); }
  Ref<Picture> GetSprite() const { return imgSymbol->picture; }
  void Move(Vec2 position, bool isOut);

  FIELDS_ON(Touch, kind, imgSymbol, m_Grey, _isEnabled)

 private:
  Ref<Image> imgSymbol;
  Ref<Material> m_Grey;
  bool _isEnabled = true;  // false: it keeps its place in the ring, unseen
};

// An aim that shows while the lock-on cannon is chosen. Touched, it fans out the kinds of fish that the cannon can be
// told to look for.
class FocusedPanel : public Component {
 public:
  void Init();  // a level begins
  void TogglePanel(bool isOn);
  void OnAimClicked() { ToggleFishList(!_listIsOpened); }
  void OnItemPressed(int32_t index);

  FIELDS(_items, imgSymbol, bg1Transform, bg2Transform, radius, m_FortSystem)
  METHODS(OnAimClicked, OnItemPressed)

 protected:
  void onUpdate() override;

 private:
  void ToggleFishList(bool isOpen);
  void UpdateFishStatus();
  void SetSymbol(Ref<Picture>);
  void dropTarget();

  std::vector<Ref<FocusedItem>> _items;
  Ref<Image> imgSymbol;
  Ref<Object> bg1Transform, bg2Transform;
  float radius = 125;
  Ref<fish::BD2Plus_FortSystem> m_FortSystem;
  int32_t _curIndx = -1;
  int m_frames = 0;
  bool _listIsOpened = false;
};

}  // namespace BD2PlusZQ
