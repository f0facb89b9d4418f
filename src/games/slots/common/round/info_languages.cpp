#include "games/slots/common/round/info_languages.h"

#include <algorithm>

REGISTER_COMPONENT(InfoLanguages)

void InfoLanguages::onCreate() {
  auto own = std::ranges::find(m_arrLangCntrInfo, LocalizationSystem::GetLanguage(), &LanguageCntrInfo::language);
  if (own == m_arrLangCntrInfo.end())
    own = std::ranges::find(m_arrLangCntrInfo, LocalizationSystem::English, &LanguageCntrInfo::language);
  for (const LanguageCntrInfo& set : m_arrLangCntrInfo)
    set.goCntr->setActive(own != m_arrLangCntrInfo.end() && set.goCntr == own->goCntr);
}
