/*
 * Lets the player choose the kind of fish that the lock-on cannon looks for. Touching the aim fans
 * the items out into a ring, and pressing one writes its kind into the local fort's input. The
 * frame update turns the aim, pulses it while the ring is open and greys the items.
 */
#include "games/fish/zanqui/ui/focused_panel.h"

REGISTER_COMPONENT(BD2PlusZQ::FocusedItem)
REGISTER_COMPONENT(BD2PlusZQ::FocusedPanel)

namespace BD2PlusZQ {

constexpr float kClosedAim = 0.85f;

void FocusedItem::Move(Vec2 position, bool isOut) {
  if (!_isEnabled) return;
  // A second touch may come while the last move still runs, and both would pull at the same item.
  tween::killOn(object());
  touchable = isOut;
  tween::move(object(), vec3(position), 0.5f);
  tween::scale(object(), Uniform(isOut), 0.25f).ease(isOut ? Ease::OutQuad : Ease::InQuad);
}

void FocusedPanel::Init() {
  _curIndx = -1;
  for (const Ref<FocusedItem>& item : _items) item->setGrey(true);
  SetSymbol({});
  dropTarget();
}

void FocusedPanel::TogglePanel(bool isOn) {
  if (isOn) Init();
  object().setActive(isOn);
}

void FocusedPanel::SetSymbol(Ref<Picture> symbol) {
  imgSymbol->picture = symbol;
  imgSymbol->setEnabled(bool(symbol));
}

void FocusedPanel::dropTarget() {
  fish::Fort& fort = m_FortSystem->GetLocalFort();
  fort.input().focusFishSID = -1;
  fort.Reset();
}

void FocusedPanel::ToggleFishList(bool isOpen) {
  _listIsOpened = isOpen;
  // With five items the angles are 144, 72, 0, -72 and -144 degrees. Closed, the radius is 0 and
  // they meet at the centre.
  for (size_t i = 0; i < _items.size(); ++i)
    _items[i]->Move(RotateXY({isOpen ? radius : 0, 0}, (2 - float(i)) * 360 / float(_items.size())), isOpen);
  bg2Transform->setScale(Uniform(kClosedAim));
  if (isOpen) m_FortSystem->events().EVENT_TOGGLE_AUTO_SHOOT(false);
}

void FocusedPanel::OnItemPressed(int32_t index) {
  // Pressing the kind already chosen keeps the fish in aim; a different one lets go of it first.
  if (std::exchange(_curIndx, index) != index) dropTarget();
  const FocusedItem& item = *_items.at(size_t(index));
  SetSymbol(item.GetSprite());
  m_FortSystem->GetLocalFort().input().focusFishKind = Kind(item.kind);
}

void FocusedPanel::UpdateFishStatus() {
  for (const Ref<FocusedItem>& item : _items)
    item->setGrey(m_FortSystem->fishes().GetFishInScene(Kind(item->kind)).empty());
}

void FocusedPanel::onUpdate() {
  constexpr int UPDATE_ITERVAL = 10;
  constexpr double speed = 5;
  if (++m_frames % UPDATE_ITERVAL == 0) UpdateFishStatus();
  bg1Transform->setAngles(bg1Transform->angles() + Vec3{0, 0, 1});
  if (_listIsOpened)
    bg2Transform->setScale(Uniform(lerp(1, kClosedAim, float(std::sin(speed * Clock::real()) + 1) / 2)));
}

}  // namespace BD2PlusZQ
