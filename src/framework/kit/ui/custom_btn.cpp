/*
 * Turns touches into flags and raises the click from the update, so presses, repeats and ordinary
 * clicks share one path. The hotkey wrapper switches such a button together with its animation.
 */
#include "framework/kit/ui/custom_btn.h"

#include "framework/kit/anim/sprite_animation.h"

REGISTER_COMPONENT(kit::CustomBtn)
REGISTER_COMPONENT(kit::HotkeyBtn)
REGISTER_COMPONENT(kit::AutoDisableObject)

namespace kit {

void CustomBtn::SetEnable(bool beActive) {
  if (!beActive) letGo();
  interactable = touchable = beActive;
}

void CustomBtn::onUpdate() {
  // Held down, a button repeats first after 1.2 seconds and then every 0.08; the timer restarts at
  // each repeat.
  if (m_bePress && (m_pressBufTime += Clock::dt()) >= (m_bePressHold ? PRESS_CONTINUE_TIME : PRESS_HOLD_TIME)) {
    m_pressBufTime = 0;
    m_bePressHold = m_beTrigerClick = true;
  }
  // The flag is cleared before the call, so a press noted by the handler itself is kept for the
  // next update.
  if (std::exchange(m_beTrigerClick, false)) Button::onClick();
}

void CustomBtn::onDisable() {
  Button::onDisable();
  letGo();
}

void CustomBtn::onDown(const Pointer& pointer) {
  letGo();
  m_bePress = interactable && !beClickMode;
  m_beTrigerClick = m_bePress && !beSkipFirstPressDownTriger;
  Button::onDown(pointer);
}

void CustomBtn::onUp(const Pointer& pointer) {
  // Letting go clears the pending click, so a press that no update has seen yet is saved here and
  // put back.
  const bool unheard = m_bePress && m_beTrigerClick;  // pressed and lifted within one frame
  letGo();
  m_beTrigerClick = unheard;
  Button::onUp(pointer);
}

void CustomBtn::onExit(const Pointer& pointer) {
  // The pending click is left alone: a press already made still counts after the finger slides
  // off.
  m_bePress = m_bePressHold = false;
  Button::onExit(pointer);
}

void CustomBtn::letGo() {
  m_bePress = m_bePressHold = m_beTrigerClick = false;
  m_pressBufTime = 0;
}

void HotkeyBtn::Show(bool be) {
  m_container->setActive(be);
  animate(be);
}

void HotkeyBtn::SetBtnEnable(bool be) {
  m_btn->SetEnable(be);
  m_btn->object().setActive(be);
  animate(be);
}

void HotkeyBtn::animate(bool be) {
  if (!m_anim) return;
  if (const auto frames = m_anim->get<MonoSpriteAnimation>()) {
    if (!be) frames->Stop();
    // An animation already running is not restarted by showing it again.
    if (be && !frames->isPlaying()) frames->Play("auto_btn_anim");
  }
  m_anim->setActive(be);
}

void AutoDisableObject::onStart() {
  for (const auto& object : m_disableObjs)
    if (object) object->setActive(false);
}

}  // namespace kit
