#pragma once

#include "games/fish/zanqui/stage/game_data.h"
#include "games/fish/zanqui/ui/focused_panel.h"

namespace BD2PlusZQ {

// What this game's menu has besides the shooters' common one, beside which it stands: the lock-on button.
class UIGameMenu : public Component {
 public:
  void Init(bool isOnTheRight);  // at a table
  void ToggleLockBtn();
  void ShowLock(bool isOn);  // without a sound
  void OnLockBtnClick();

  FIELDS(btnLock, m_OnThePlayersSide, focusedPanel, m_FortSystem)
  METHODS(OnLockBtnClick)

 private:
  const SeaStage& stage() const { return m_FortSystem->fishes().stage; }

  Ref<Image> btnLock;
  std::vector<Ref<Object>> m_OnThePlayersSide;
  Ref<FocusedPanel> focusedPanel;
  Ref<fish::BD2Plus_FortSystem> m_FortSystem;
  bool isLock = false;
};

// Binds the toggle beside it to the same choice as the menu's switch for fewer effects.
class UIToggleFX : public Component {
 public:
  FIELDS(m_Switch, m_GameData)

 protected:
  void onCreate() override { toggle().changed.add({m_Switch.get(), &QualitySwitch::setFullEffects}); }
  void onEnable() override { toggle().on = !m_GameData->isLowQuality(); }

 private:
  Toggle& toggle() const { return *object().get<Toggle>(); }
  Ref<QualitySwitch> m_Switch;
  Ref<BD2Plus_GameData> m_GameData;
};

}  // namespace BD2PlusZQ
