#pragma once

#include "app/text/localization_system.h"
#include "engine/engine.h"

// For rules that are there in several languages. Of these sets of its information pages it leaves the player's own,
// or else the English one. A language may have several.
class InfoLanguages : public Component {
 public:
  struct LanguageCntrInfo {
    LocalizationSystem::Language language = LocalizationSystem::English;
    Ref<Object> goCntr;
    FIELDS(language, goCntr)
  };
  std::vector<LanguageCntrInfo> m_arrLangCntrInfo;
  FIELDS(m_arrLangCntrInfo)

 protected:
  void onCreate() override;
};
