#pragma once

#include "engine/engine.h"

// One handler for each thing that a finger does on an object; each gets the object.
class PointerListener : public Component {
 public:
  using VoidDelegate = Callback<void(Object&)>;
  VoidDelegate onClick, onDown, onEnter, onExit, onUp;

 protected:
  void listen(Touch&);
  virtual bool hears() const { return true; }

 private:
  void tell(VoidDelegate PointerListener::* handler);
};

// On a button, and while that can be used:
//
//   pX_UButtonListener::Get(egg)->onClick = {this, &GV_JPEgg::EggClickMethod};
class pX_UButtonListener : public PointerListener {
 public:
  static Ref<pX_UButtonListener> Get(Ref<Object> go);  // none, and a line in the log, where there is no button

 private:
  bool hears() const override { return btn && btn->interactable; }
  Ref<Button> btn;
};

// On a text field, whether it can be written in or not.
class pX_UInputFieldListener : public PointerListener {
 public:
  static Ref<pX_UInputFieldListener> Get(Ref<Object> go);

 private:
  Ref<TextField> inputField;
};

// For scenes: raised when a drag begins on the object, and at each of its movements.
class pX_UButtonBeginDrag : public Component {
 public:
  Event<> onBeginDrage;
  FIELDS(onBeginDrage)

 protected:
  void onCreate() override;
};
class pX_UButtonDrag : public Component {
 public:
  Event<> onDrage;
  FIELDS(onDrage)

 protected:
  void onCreate() override;
};

// Beside a label with links: a touched one opens in the system's browser.
class Href_Text : public Component {
 public:
  void OnHrefClick(const std::string& url);

 protected:
  void onEnable() override { object().get<Label>()->link.add({this, &Href_Text::OnHrefClick}); }
  void onDisable() override {
    if (const Ref<Label> label = object().get<Label>()) label->link.remove({this, &Href_Text::OnHrefClick});
  }
};
