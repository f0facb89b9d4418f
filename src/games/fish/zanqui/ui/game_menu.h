#pragma once

#include "games/fish/zanqui/stage/game_data.h"
#include "games/fish/zanqui/ui/focused_panel.h"

namespace BD2PlusZQ {

// What this game's menu has besides the shooters' common one, beside which it stands: the lock-on button, the switch
// for fewer effects, and the sign that the credit is too low for a shot.
class UIGameMenu : public Component {
 public:
  void Init(bool isOnTheRight);  // at a table
  void ToggleNotEnough(bool show);
  void ToggleLockBtn();
  void ShowLock(bool isOn);  // without a sound
  void SetFullEffects(bool isOn);
  void OnLockBtnClick();
  void OnGraphicsBtnClick() { SetFullEffects(m_GameData->IsLowQuality()); }

  FIELDS(btnLock, m_GraphicsIcon, m_OnThePlayersSide, m_imgNotEnoughFrame, m_txtNotEnough, m_fNotEnoughScale,
         focusedPanel, m_FortSystem, m_GameData)
  METHODS(OnLockBtnClick, OnGraphicsBtnClick)

 private:
  void showQuality();
  const SeaStage& stage() const { return m_FortSystem->fishes().stage; }

  Ref<Image> btnLock, m_GraphicsIcon, m_imgNotEnoughFrame;
  std::vector<Ref<Object>> m_OnThePlayersSide;
  Ref<Label> m_txtNotEnough;
  float m_fNotEnoughScale = 0.85f;
  Ref<FocusedPanel> focusedPanel;
  Ref<fishing::BD2Plus_FortSystem> m_FortSystem;
  Ref<BD2Plus_GameData> m_GameData;
  bool isLock = false;
};

// Binds the toggle beside it to the same choice as the menu's switch for fewer effects.
class UIToggleFX : public Component {
 public:
  FIELDS(m_GameMenu, m_GameData)

 protected:
  void onCreate() override { toggle().changed.add({m_GameMenu.get(), &UIGameMenu::SetFullEffects}); }
  void onEnable() override { toggle().on = !m_GameData->IsLowQuality(); }

 private:
  Toggle& toggle() const { return *object().get<Toggle>(); }
  Ref<UIGameMenu> m_GameMenu;
  Ref<BD2Plus_GameData> m_GameData;
};

}  // namespace BD2PlusZQ
