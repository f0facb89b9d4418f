#pragma once

#include "engine/engine.h"

namespace QEB_GAME_EX {

// A game's own lettering: a picture for each of `letters`, in their order.
class CVUI_ImageTextFont : public Component {
 public:
  Ref<Picture> GetCharFont(char letter) const {
    const size_t i = letters.find(letter);
    return i < m_SpriteAry.size() ? m_SpriteAry[i] : nullptr;
  }

  std::string letters;
  std::vector<Ref<Picture>> m_SpriteAry;
  FIELDS(letters, m_SpriteAry)
};

// A text in such a lettering, as a row or a column of images below its object. A letter that the font lacks is left
// out.
class CVUI_ImageText : public Component {
 public:
  ENUM(TextAxis, int32_t, Horizontal, Vertical)
  ENUM(TextAlignment, int32_t, Left, Middle, Right)

  const std::string& text() const { return m_sText; }
  void setText(std::string words) { m_sText = std::move(words), ShowText(); }
  void Clear() { setText(""); }
  void UpdateTextBeNewTintColor(Color tint) { m_TextTintColor = tint, ShowText(); }

  std::string m_sText;
  float m_fSpacing = 1, m_fFontScale = 1;
  TextAxis m_TextAxis = Horizontal;
  TextAlignment m_TextAlignment = Middle;
  Color m_TextTintColor;
  Ref<CVUI_ImageTextFont> m_Font;
  bool m_bUsedFixableWidth = false;  // all digits of a row are m_fFixableWidth wide
  float m_fFixableWidth = 0;
  FIELDS(m_sText, m_fSpacing, m_fFontScale, m_TextAxis, m_TextAlignment, m_TextTintColor, m_Font, m_bUsedFixableWidth,
         m_fFixableWidth)

 protected:
  void onStart() override { ShowText(); }

 private:
  void ShowText();
  std::vector<Ref<Image>> m_LetterPool;
};

}  // namespace QEB_GAME_EX
