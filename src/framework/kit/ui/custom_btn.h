#pragma once

#include "engine/engine.h"

namespace kit {

// A button that raises `click` in its update, once at most. Out of click mode it fires when it is pressed, and again
// and again while it is held.
class CustomBtn : public Button {
 public:
  static constexpr float PRESS_HOLD_TIME = 1.2f, PRESS_CONTINUE_TIME = 0.08f;

  void SetOnClick(Callback<void()> cb) { click.set(std::move(cb)); }
  void SetEnable(bool beActive);  // a disabled one lets touches through
  bool beEnable() const { return interactable; }
  bool bePress() const { return m_bePress; }
  bool bePressHold() const { return m_bePress && m_bePressHold; }  // the click under way is a repeated one

  bool beClickMode = true, beSkipFirstPressDownTriger = false;
  FIELDS_ON(Button, beClickMode, beSkipFirstPressDownTriger)

 protected:
  void onUpdate() override;
  void onDisable() override;
  void onDown(const Pointer&) override;
  void onUp(const Pointer&) override;
  void onExit(const Pointer&) override;  // a finger that is elsewhere holds nothing
  void onClick() override { m_beTrigerClick |= beClickMode; }

 private:
  void letGo();
  float m_pressBufTime = 0;
  bool m_bePress = false, m_bePressHold = false, m_beTrigerClick = false;
};

// A button with a caption, and something that draws the eye while it can be used: a frame animation, or any object
// that moves by itself.
class HotkeyBtn : public Component {
 public:
  void Show(bool be);
  void SetBtnEnable(bool be);  // a disabled one is hidden, and its caption stays
  void SetLabel(std::string s) { m_text->text = std::move(s); }
  void SetClickCb(Callback<void()> cb) { m_btn->SetOnClick(std::move(cb)); }
  FIELDS(m_container, m_btn, m_text, m_anim)

 private:
  void animate(bool be);
  Ref<Object> m_container, m_anim;
  Ref<CustomBtn> m_btn;
  Ref<Label> m_text;
};

// Hides objects that have to be active while the scene is made.
class AutoDisableObject : public Component {
 public:
  FIELDS(m_disableObjs)

 protected:
  void onStart() override;

 private:
  std::vector<Ref<Object>> m_disableObjs;
};

}  // namespace kit
