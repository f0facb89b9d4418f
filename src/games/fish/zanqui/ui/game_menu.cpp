#include "games/fish/zanqui/ui/game_menu.h"

#include "app/config/common_string_table.h"
#include "games/fish/zanqui/stage/sounds.h"

REGISTER_COMPONENT(BD2PlusZQ::UIGameMenu)
REGISTER_COMPONENT(BD2PlusZQ::UIToggleFX)

namespace BD2PlusZQ {

void UIGameMenu::Init(bool isOnTheRight) {
  for (const Ref<Object>& part : m_OnThePlayersSide) {
    const Vec2 at = part->anchored();
    part->setAnchored({isOnTheRight ? std::abs(at.x) : -std::abs(at.x), at.y});
  }
  showQuality();
}

void UIGameMenu::ToggleNotEnough(bool show) {
  using plexaslib::CommonStringTable;
  Object &frame = m_imgNotEnoughFrame->object(), &words = m_txtNotEnough->object();
  tween::killOn(frame);
  tween::killOn(words);
  m_imgNotEnoughFrame->setEnabled(show);
  m_txtNotEnough->text = show ? CommonStringTable::GetMsg(CommonStringTable::ZQ_MONEY_NOT_ENOUGH) : "";
  if (!show) return;
  frame.setScale(Uniform(m_fNotEnoughScale));
  words.setScale(Uniform(1));
  tween::scale(frame, Uniform(1), 0.3f).ease(Ease::Linear).loops(-1, true);
  tween::scale(words, Uniform(1.1f), 1).ease(Ease::Linear).loops(-1, true);
}

void UIGameMenu::OnLockBtnClick() {
  fishing::Fort& fort = m_FortSystem->GetLocalFort();
  if (fort.LockStatus() != 0 || fort.ActiveCannon() > CANNON_TARGETED) return;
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

void UIGameMenu::SetFullEffects(bool isOn) {
  BD2Plus_GameData::DEVICE_QUALITY = isOn ? ENUM_DEVICE_QUALITY::DEFAULT : ENUM_DEVICE_QUALITY::LOWER;
  showQuality();
}

void UIGameMenu::showQuality() {
  constexpr int kFull = 8, kFew = 9;  // in the clip of the buttons
  m_GraphicsIcon->picture = stage().clips->Sprite("menu", "buttons", m_GameData->IsLowQuality() ? kFew : kFull);
}

}  // namespace BD2PlusZQ
