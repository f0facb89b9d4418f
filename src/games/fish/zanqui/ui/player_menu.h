#pragma once

#include "games/fish/common/stage/animation_database.h"
#include "games/fish/common/ui/player_menu.h"
#include "games/fish/zanqui/rules/weapons.h"

namespace BD2PlusZQ {

// Shows two pictures by turns on the button beside it, or just the first.
class UIFlashButton : public Component {
 public:
  void SetSprites(Ref<Picture> sprite1, Ref<Picture> sprite2, bool flash);
  void Pause() { SetSprites(_sprite1, _sprite2, false); }

  FIELDS(speed)

 protected:
  void onUpdate() override;

 private:
  int32_t speed = 10;  // frames for both
  Ref<Picture> _sprite1, _sprite2;
  int m_frames = 0;
  bool _paused = true;
};

// What the block at the player's cannon has in this game besides the common one, beside which it stands: the machine
// gun's sign, bet buttons that fire the laser, and the poison fish's seconds.
class UIPlayerMenu : public Component {
 public:
  void Active(int32_t seat);
  void ToggleDoubleBetTips(bool isOn) { imgDoubleBet->setActive(isOn); }
  void SetLaserMode(Callback<void()> fire);  // none: off
  bool isLaserReady() const { return m_LaserTips->activeSelf(); }
  void ToggleCountdownTimer(bool isOn) { m_PoisonTips->setActive(isOn); }
  void SetCountdownTime(int32_t seconds) { txtCountdown->text = std::to_string(std::max(seconds, 0)); }

  FIELDS(m_BetButtons, imgDoubleBet, m_LaserTips, m_PoisonTips, txtCountdown, m_Menu, m_Clips)

 private:
  std::array<Ref<UIFlashButton>, 2> m_BetButtons;  // more, less
  Ref<Object> imgDoubleBet, m_LaserTips, m_PoisonTips;
  Ref<Label> txtCountdown;
  Ref<fish::UIPlayerMenu> m_Menu;
  Ref<BD2Plus_AnimationDatabase> m_Clips;
};

}  // namespace BD2PlusZQ
