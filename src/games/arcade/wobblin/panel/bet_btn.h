#pragma once

#include "framework/kit/ui/custom_btn.h"

namespace wobblin {

// One field of the bet panel: its odds, and the player's money on it. It goes on clicking while it is held.
class Wobblin_ViewItemBetBtn : public kit::CustomBtn {
 public:
  void showOdds(int32_t odds) { m_oddNum->text = text::number(odds); }
  void showBet(int64_t money);
  void lightUp();  // it was pressed
  void flash(bool be) { m_focus->setActive(be); }
  FIELDS_ON(CustomBtn, m_oddNum, m_betNum, m_stake, m_icon, m_lightUpIcon, m_focus, m_brightBg, m_darkBg)

 protected:
  void onUpdate() override;

 private:
  Ref<Label> m_oddNum, m_betNum;
  Ref<Object> m_stake, m_icon, m_lightUpIcon, m_focus;  // focus moves by itself
  Ref<Picture> m_brightBg, m_darkBg;
  float m_pressCancelCountDown = 0;
  bool m_hasBet = false;
};

}  // namespace wobblin
