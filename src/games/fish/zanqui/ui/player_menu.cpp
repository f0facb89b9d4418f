/*
 * Turns the bet buttons into laser triggers and back, and puts the poison countdown on the
 * player's side. SetLaserMode hands the buttons their pictures, and UIFlashButton swaps them by
 * counting frames.
 */
#include "games/fish/zanqui/ui/player_menu.h"

REGISTER_COMPONENT(BD2PlusZQ::UIFlashButton)
REGISTER_COMPONENT(BD2PlusZQ::UIPlayerMenu)

namespace BD2PlusZQ {

void UIFlashButton::SetSprites(Ref<Picture> sprite1, Ref<Picture> sprite2, bool flash) {
  _paused = !flash;
  object().get<Image>()->picture = _sprite1 = sprite1;
  _sprite2 = sprite2;
}

void UIFlashButton::onUpdate() {
  // With a speed of 10, frames 0 to 4 of each ten show the first picture and 5 to 9 the second.
  if (!_paused) object().get<Image>()->picture = ++m_frames % speed < speed / 2 ? _sprite1 : _sprite2;
}

void UIPlayerMenu::Active(int32_t seat) {
  constexpr Vec2 kCountdown{150, 180};
  m_PoisonTips->setAnchored({seat % 2 ? -kCountdown.x : kCountdown.x, kCountdown.y});
}

void UIPlayerMenu::SetLaserMode(Callback<void()> fire) {
  constexpr int kMore = 4, kFlash = 6;  // in the clip of the buttons
  const auto sprite = [this](int index) { return m_Clips->Sprite("menu", "buttons", index); };
  const bool isOn = bool(fire);
  for (int i = 0; const Ref<UIFlashButton>& button : m_BetButtons) {
    // Off, the two buttons get pictures 4 and 5 and hold still; on, both flash between 6 and 7.
    button->SetSprites(sprite(isOn ? kFlash : kMore + i++), sprite(kFlash + 1), isOn);
    button->object().get<Button>()->interactable = true;
  }
  m_LaserTips->setActive(isOn);
  m_Menu->onFire = {};
  if (!isOn) return;
  m_Menu->onFire = {this, [this, fire] {
    // All this comes before fire runs, so isLaserReady is false by then. The buttons stay dead
    // until SetLaserMode is called again.
    for (const Ref<UIFlashButton>& button : m_BetButtons) {
      button->Pause();
      button->object().get<Button>()->interactable = false;
    }
    m_LaserTips->setActive(false);
    fire();
  }};
}

}  // namespace BD2PlusZQ
