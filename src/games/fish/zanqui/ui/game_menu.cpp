/*
 * Runs the lock-on button, which swaps the fast cannon for the targeted one. ShowLock sets flag,
 * picture and panel together; a click adds the sound, ends auto shooting and changes the cannon.
 */
#include "games/fish/zanqui/ui/game_menu.h"

#include "games/fish/zanqui/stage/sounds.h"

REGISTER_COMPONENT(BD2PlusZQ::UIGameMenu)
REGISTER_COMPONENT(BD2PlusZQ::UIToggleFX)

namespace BD2PlusZQ {

void UIGameMenu::Init(bool isOnTheRight) {
  for (const Ref<Object>& part : m_OnThePlayersSide) {
    const Vec2 at = part->anchored();
    // Taking the absolute value first makes this repeatable: 300 becomes -300 on the left and 300
    // again on the right.
    part->setAnchored({isOnTheRight ? std::abs(at.x) : -std::abs(at.x), at.y});
  }
}

void UIGameMenu::OnLockBtnClick() {
  fish::Fort& fort = m_FortSystem->GetLocalFort();
  if (fort.LockStatus() != 0 || fort.ActiveCannon() > CANNON_TARGETED) return;
  // Flips isLock first, as the next line picks the cannon by its new value.
  ToggleLockBtn();
  fort.ChangeCannon(isLock ? CANNON_TARGETED : CANNON_FAST);
}

void UIGameMenu::ToggleLockBtn() {
  ShowLock(!isLock);
  m_FortSystem->events().EVENT_TOGGLE_AUTO_SHOOT(false);
  stage().sound->PlaySFX(OwnSfx::SFX_TARGET_CLICK);
}

void UIGameMenu::ShowLock(bool isOn) {
  isLock = isOn;
  btnLock->picture = stage().clips->Sprite("btnLock", isOn ? "lockOn" : "lockOff");
  focusedPanel->TogglePanel(isOn);
}

}  // namespace BD2PlusZQ
