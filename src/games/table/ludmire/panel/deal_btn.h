#pragma once

#include "framework/kit/ui/custom_btn.h"

namespace ludmire {

// The deal button: a long press is another one than a click.
class CustomBtnAutoPlayPanel : public kit::CustomBtn {
 public:
  Event<> heldLong;
  FIELDS_ON(kit::CustomBtn, dealBtnPressHoldTime)

 protected:
  void onUpdate() override;
  void onDown(const Pointer&) override;
  void onUp(const Pointer&) override;
  void onClick() override;

 private:
  float dealBtnPressHoldTime = 0.9f;
  float m_pressed = -1;  // for so long; below 0: it isn't
  bool m_beTrigedAutoPanel = false;
};

}  // namespace ludmire
