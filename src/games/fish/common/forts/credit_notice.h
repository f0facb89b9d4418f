#pragma once

#include "games/fish/common/forts/fort_system.h"

namespace fish {

// Tells the player, beside their panel, for as long as their credit is too low for a shot of their cannon.
class CreditNotice : public Component {
 public:
  FIELDS(m_Frame, m_Words, m_FrameScale, m_FortSystem, m_UISystem)

 protected:
  void onCreate() override { toggle(false); }
  void onUpdate() override;

 private:
  void toggle(bool isOn);
  void place(Object&) const;

  Ref<Image> m_Frame;
  Ref<Label> m_Words;
  float m_FrameScale = 0.85f;
  Ref<BD2Plus_FortSystem> m_FortSystem;
  Ref<BD2Plus_UISystem> m_UISystem;
  bool m_isOn = false;
};

}  // namespace fish
