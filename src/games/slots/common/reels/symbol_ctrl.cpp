#include "games/slots/common/reels/symbol_ctrl.h"

#include <algorithm>

REGISTER_COMPONENT(Slot_SymbolCtrl)

Image& Slot_SymbolCtrl::image() const { return *object().get<Image>(); }

void Slot_SymbolCtrl::Show(Ref<Picture> picture) {
  image().picture = picture;
  if (picture) image().nativeSize();
  Show();
}

void Slot_SymbolCtrl::Show() { image().setEnabled(bool(image().picture)); }
void Slot_SymbolCtrl::Hide() { image().setEnabled(false); }

void Slot_SymbolCtrl::SetDark_img(bool bisDark) {
  if (m_bisSymbolDark)
    image().color = bisDark ? m_clrSymbol : Color{};
  else if (const Ref<Object> overlay = object().find("Dark"))
    overlay->setActive(bisDark);
}

void Slot_SymbolCtrl::setBlur(float units) {
  constexpr float kSharp = 15, kSmeared = 50;  // a slow reel is there to be read
  image().blur = std::clamp((units - kSharp) / (kSmeared - kSharp), 0.0f, 1.0f);
}
