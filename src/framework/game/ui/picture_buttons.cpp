#include "framework/game/ui/picture_buttons.h"

REGISTER_COMPONENT(pX_UButton_Image)
REGISTER_COMPONENT(pX_ImageWordBtn)
REGISTER_COMPONENT(PX_ButtonScale)

Ref<Object> pX_UButton_Image::GetSelectButtonObject() {
  return ButtonSelect ? Ref<Object>(ButtonSelect->object()) : nullptr;
}

void pX_UButton_Image::onCreate() {
  btnSptImage = object().get<Image>();
  if (!btnSptImage) return;
  m_touch = object().get<Touch>();
  if (!m_touch) m_touch = object().add<Touch>();
  m_touch->enter.add({this, &pX_UButton_Image::entered});
  m_touch->exit.add({this, &pX_UButton_Image::left});
  m_touch->down.add({this, &pX_UButton_Image::pressed});
  m_touch->up.add({this, &pX_UButton_Image::released});
  m_touch->click.add({this, &pX_UButton_Image::clicked});
}

void pX_UButton_Image::onDisable() {
  if (ButtonSelect.get() == this) ButtonSelect = {};
  show(spDisabled, clrDisabled);
}

void pX_UButton_Image::show(const Ref<Picture>& picture, const Color& color) {
  if (!btnSptImage) return;
  if (picture) btnSptImage->picture = picture;
  if (bUseColor) btnSptImage->color = color;
}
void pX_UButton_Image::tell(const Callback<void(Object&)>& handler) {
  if (handler) handler(object());
}

void pX_UButton_Image::entered() {
  if (ButtonSelect.get() == this) return show(spPressed, clrPressed);
  if (ButtonSelect) return;
  show(spHover, clrHover);
  tell(onEnter);
}
void pX_UButton_Image::left() {
  if (enabled()) show(spNormal, clrNormal);
  tell(onExit);
}
void pX_UButton_Image::pressed() {
  if (ButtonSelect) return;
  ButtonSelect = this;
  show(spPressed, clrPressed);
  tell(onDown);
}
void pX_UButton_Image::released() {
  if (ButtonSelect.get() != this) return;
  ButtonSelect = {};
  tell(onUp);
}
void pX_UButton_Image::clicked() {
  tell(onClick);
  if (enabled()) entered();
}

void pX_UButton_Image::SetButtonDisable(bool bDisable) {
  bIsDisabled = bDisable;
  if (m_touch) m_touch->touchable = !bDisable;
  setEnabled(!bDisable);
}

void pX_ImageWordBtn::Init() {
  if (object().activeSelf()) return;
  object().setActive(true);
  object().get<Image>()->setEnabled(false);
  m_imgWord->setEnabled(false);
}
void pX_ImageWordBtn::onDown(const Pointer& p) {
  Button::onDown(p);
  m_imgWord->picture = m_sptBtnPressed;
}
void pX_ImageWordBtn::onUp(const Pointer& p) {
  Button::onUp(p);
  m_imgWord->picture = m_sptBtnNor;
}

void PX_ButtonScale::onDown(const Pointer& p) {
  Button::onDown(p);
  if (!interactable) return;
  if (m_LastScale == Vec3{}) m_LastScale = object().scale();
  m_BtnTweener.kill();
  m_BtnTweener = tween::scale(object(), object().scale() * 0.8f, 0.1f).ease(Ease::Linear);
}

// Also when it was locked meanwhile: it must not stay small.
void PX_ButtonScale::onUp(const Pointer& p) {
  Button::onUp(p);
  if (m_LastScale == Vec3{}) return;
  m_BtnTweener.kill();
  m_BtnTweener = tween::scale(object(), m_LastScale * 1.2f, 0.1f).ease(Ease::OutQuad).onDone({this, [this] {
    m_BtnTweener = tween::scale(object(), m_LastScale, 0.15f).ease(Ease::OutQuad);
  }});
}
