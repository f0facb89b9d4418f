#pragma once

#include "engine/engine.h"

namespace QEB_GAME_EX {

// The language of the slots' pictures and texts. Components read it when they are enabled or started.
struct MultLang {
  ENUM(LangType, int32_t, en, zh_Hant, ja, es, zh_Hans, th, id, vn, Max)
  static void SetNowLang(std::string_view name) {  // an unknown one is English
    int64_t found = en;
    const bool isKnown = valueIn(enumNames(en), text::replaced(std::string(name), "-", "_"), found) && found < Max;
    m_Type = isKnown ? LangType(found) : en;
  }
  static LangType NowLangType() { return m_Type; }

 private:
  static inline LangType m_Type = en;
};

}  // namespace QEB_GAME_EX
