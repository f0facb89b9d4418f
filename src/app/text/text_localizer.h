#pragma once

#include <optional>

#include "engine/draw/widget.h"
#include "engine/engine.h"

// Fills the label beside it with the text of a key, in the player's language:
//   <Label/><TextLocalizerUI localizedString="id_mailbox_deadline"/>
// With the key of a font the label takes that font, too; else it keeps its own, as it keeps its text without a key.
// A label that says anything but that text, or its English words at the beginning, keeps what was written there.
// Wrapped words that need more room than the label's first ones become smaller.
// A text with places, as "{0} free games", is told its figures; until then the label shows the scene's example.
class TextLocalizerUI : public Component {
 public:
  void SetText();
  void tell(std::vector<int64_t> figures);  // a place without one becomes a dash
  std::string localizedString, localizedFont;
  FIELDS(localizedString, localizedFont)

 protected:
  void onCreate() override;
  void onStart() override;

 private:
  void fit(Label&) const;
  std::string words() const;
  std::string m_first, m_told;  // the label's own text; what it was given
  std::optional<std::vector<int64_t>> m_figures;
  float m_size = 0;
};

// For a picture of words. In any language but English the label beside it stands in its place, with the text of a key:
//   <Image picture="word_choose"/><Label font="common/word_red" fontSize="46"/>
//   <PictureLocalizerUI localizedString="id_choose"/>
// A * in the key stands for the picture's name, where that changes. Words that are several pictures have an object of
// their own, as large as all of them, which names them: pictures="../Letter *".
// A sign keeps its picture, and has its word in every language on an object below it:
//   <Image picture="side_tie"/><object name="Word"><Label/><PictureLocalizerUI localizedString="id_word_*"/></object>
class PictureLocalizerUI : public Component {
 public:
  std::string localizedString;
  std::vector<Ref<Image>> pictures;
  FIELDS(localizedString, pictures)

 protected:
  void onCreate() override;
  void onLate() override;

 private:
  Ref<Picture> m_told;
  float m_size = 0;
};

// A text's font alone.
class TextFontUI : public Component {
 public:
  void SetText();
  std::string localizedFont;
  FIELDS(localizedFont)

 protected:
  void onStart() override;
};
