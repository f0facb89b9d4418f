#include "games/slots/game88/scene_parts.h"

#include <algorithm>

#include "platform_slots/award/award_controller.h"
#include "platform_slots/host/main_game_host.h"

REGISTER_COMPONENT(QEB_GAME_EX::G88_WheelEx)
REGISTER_COMPONENT(QEB_GAME_EX::G88_ExtraBetCtrl)
REGISTER_COMPONENT(QEB_GAME_EX::G88_DataManager)
REGISTER_COMPONENT(QEB_GAME_EX::G88_SceneCtrl)
REGISTER_COMPONENT(QEB_GAME_EX::G88_InfoExtra)
REGISTER_COMPONENT(QEB_GAME_EX::G88_LineLightBulb)

namespace QEB_GAME_EX {

void G88_DataManager::onCreate() {
  m_heard.add(gdk().Event_ClickChangeBet, [] {
    if (!gameHost().GetSpecialGameAgent()->CheckSpecialGameIsExecuting(0))
      gameHost().GetAwardController()->StopBingoEffect();
  });
}

void G88_SceneCtrl::FGTransBG(bool toFreeGame, const ReelGrid& mainGameReels) {
  for (const Ref<Object>& layer : m_MGgo) layer->setActive(!toFreeGame);
  for (const Ref<Object>& layer : m_FGgo) layer->setActive(toFreeGame);
  LookSwitch::FGTransBG(toFreeGame, mainGameReels);
}

void G88_InfoExtra::onCreate() {
  m_heard.add(MainGameHostEx::s_Event_AfterStartGameRequest, {this, &G88_InfoExtra::SetLanguage});
}

void G88_InfoExtra::SetLanguage() {
  const bool hasExtraBet = gameHost().ExtraBetData["Enable"].truth();
  auto own = std::ranges::find(m_arrLangCntrInfo, LocalizationSystem::GetLanguage(), &LanguageCntrInfo::language);
  if (own == m_arrLangCntrInfo.end()) own = m_arrLangCntrInfo.begin();
  for (const LanguageCntrInfo& entry : m_arrLangCntrInfo)
    for (const Ref<Object>& content : {entry.goCntr, entry.goExtraBetCntr})
      content->setActive(content == (hasExtraBet ? own->goExtraBetCntr : own->goCntr));
  m_Page->setSize({m_Page->size().x, hasExtraBet ? m_HeightWithExtraBet : m_Height});
}

void G88_LineLightBulb::light(Color color) {
  for (const Ref<Image>& bulb : m_lsLineLightBulb) bulb->color = color;
}

}  // namespace QEB_GAME_EX
