#pragma once

#include "engine/engine.h"

// One place of a reel: the Image beside it shows a symbol, and can be hidden, darkened and blurred.
class Slot_SymbolCtrl : public Component {
 public:
  bool m_bisSymbolDark = true;  // darkened by a tint; else by its child "Dark", if it has one
  Color m_clrSymbol{0.5f, 0.5f, 0.5f, 1};

  void Show(Ref<Picture>);  // at the picture's own size; none: the place is empty
  void Show();
  void Hide();
  void SetDark_img(bool bisDark);
  void setBlur(float units);  // by how far its reel moves in a step
  Image& image() const;

  FIELDS(m_bisSymbolDark, m_clrSymbol)
};
