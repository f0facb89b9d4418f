#pragma once

#include "engine/core/json.h"
#include "engine/draw/picture.h"
#include "engine/engine.h"

std::string withLineEnds(std::string text);  // each \n that somebody wrote into it becomes a line's end

// The words of the screens in seven languages, and the language of now. The tables are read at the first question.
//
//   LocalizationSystem::GetLocalizedValue("id_mailbox_deadline")
//
// A label with a TextLocalizerUI beside it is filled by itself, and again when the language changes.
class LocalizationSystem {
 public:
  ENUM(Language, int32_t, ChineseTraditional, ChineseSimplified, English, Thailand, KHM, VN, MM)

  static void Init();
  static Language GetLanguage();
  static std::string GetLangStr();  // its code as it is stored: "en", "th", "khm", "vn", "mm", "zh-cht", "zh-chs"
  static std::string GetLocalizedValue(const std::string& key);  // the key itself when there is no text
  static std::string GetLocalizedValue(const std::string& key, Language);
  static bool HasKey(const std::string& key);
  static bool HasFontKey(const std::string& key);
  // None means the house font, which has the letters of all seven. What the table does not know takes "CommonFont".
  static Ref<Font> GetLocalizedFont(const std::string& key, Language);
  static std::string GetGameIconName(const std::string& key);  // of "id_name_" and the game's file; "" when unknown

  static void ChangeAllLocalization(Language);                       // stores it, and refreshes what is on the screen
  static void ChangeAllLocalizationByString(std::string_view code);  // but for the two Chinese ones, which do nothing

  static inline Event<> changed;        // the language is another one
  static inline Json gameIconNameJson;  // the lobby's loader sets it: {"id_name_56_Gravona": {"en": "Gravona"}}
  static inline bool isInit = false;
  static inline bool fontLoadDone = false;  // every font of the table is there

  // Loads a font that the table names. The lobby's loader sets it before Init; without it the house font is taken.
  using FontArrived = Callback<void(Ref<Font>)>;
  static inline Callback<void(const std::string& name, FontArrived)> loadFont;

 private:
  static void readFonts();
  static inline Language s_current = English;
};
