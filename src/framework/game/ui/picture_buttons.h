#pragma once

#include "engine/engine.h"

// A button that is its pictures: each state has one, and a colour where that is wanted. One is pressed at most, and the
// others don't react meanwhile.
class pX_UButton_Image : public Component {
 public:
  Ref<Picture> spNormal, spHover, spPressed, spDisabled;  // none: stays as it is
  bool bUseColor = false;
  Color clrNormal, clrHover, clrPressed, clrDisabled;
  Callback<void(Object&)> onClick, onDown, onUp, onEnter, onExit;

  static Ref<Object> GetSelectButtonObject();  // the pressed one
  void SetButtonDisable(bool bDisable);
  bool GetButtonDisable() const { return bIsDisabled; }
  FIELDS(spNormal, spHover, spPressed, spDisabled, bUseColor, clrNormal, clrHover, clrPressed, clrDisabled)

 protected:
  void onCreate() override;
  void onEnable() override { show(spNormal, clrNormal); }
  void onDisable() override;

 private:
  void show(const Ref<Picture>&, const Color&);
  void tell(const Callback<void(Object&)>&);
  void entered();
  void left();
  void pressed();
  void released();
  void clicked();

  static inline Ref<pX_UButton_Image> ButtonSelect;
  Ref<Image> btnSptImage;
  Ref<Touch> m_touch;
  bool bIsDisabled = false;
};

// A button whose word is a picture of its own, with another one while it is pressed.
class pX_ImageWordBtn : public Button {
 public:
  Ref<Image> m_imgWord;
  Ref<Picture> m_sptBtnNor, m_sptBtnPressed;
  void Init();  // a hidden one begins to take touches, but is not seen
  FIELDS_ON(Button, m_imgWord, m_sptBtnNor, m_sptBtnPressed)

 protected:
  void onDown(const Pointer&) override;
  void onUp(const Pointer&) override;
};

// A button that shrinks while it is pressed, and bounces back.
class PX_ButtonScale : public Button {
 protected:
  void onDown(const Pointer&) override;
  void onUp(const Pointer&) override;

 private:
  Vec3 m_LastScale;  // as it was before the first press
  Tween m_BtnTweener;
};
