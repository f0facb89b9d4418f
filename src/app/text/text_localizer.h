#pragma once

#include "engine/draw/widget.h"
#include "engine/engine.h"

// Fills the label beside it with the text of a key, in the player's language:
//   <Label/><TextLocalizerUI localizedString="id_mailbox_deadline"/>
// With the key of a font the label takes that font, too; else it keeps its own, as it keeps its text without a key.
class TextLocalizerUI : public Component {
 public:
  void SetText();
  std::string localizedString, localizedFont;
  FIELDS(localizedString, localizedFont)

 protected:
  void onCreate() override { SetText(); }  // what has just been opened is seen before its onStart
  void onStart() override;
  void onDestroy() override;
};

// The same for the font alone.
class TextFontUI : public Component {
 public:
  void SetText();
  std::string localizedFont;
  FIELDS(localizedFont)

 protected:
  void onStart() override;
  void onDestroy() override;
};
