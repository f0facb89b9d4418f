#include "games/slots/common/round/info_languages.h"

#include <algorithm>

REGISTER_COMPONENT(InfoLanguages)

void InfoLanguages::onCreate() {
  LocalizationSystem::Language own = LocalizationSystem::GetLanguage();
  if (!std::ranges::count(m_arrLangCntrInfo, own, &LanguageCntrInfo::language)) own = LocalizationSystem::English;
  for (const LanguageCntrInfo& set : m_arrLangCntrInfo) set.goCntr->setActive(false);
  for (const LanguageCntrInfo& set : m_arrLangCntrInfo)
    if (set.language == own) set.goCntr->setActive(true);
}
