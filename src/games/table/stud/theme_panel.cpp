#include "games/table/stud/theme_panel.h"

#include <algorithm>

#include "app/text/localization_system.h"
#include "framework/game/bars/react.h"

REGISTER_COMPONENT(stud::ThemeItemCtl)
REGISTER_COMPONENT(stud::ThemePanelCtl)
REGISTER_COMPONENT(stud::TableLimitCtl)
REGISTER_COMPONENT(stud::CheckShowByRule8)

namespace stud {

void ThemeItemCtl::show(const LobbyInfo& level, int32_t ratio, int64_t money) {
  m_buyIn->text = text::format("{0} - {1}", {level.m_iBringMin * ratio, level.m_iZezuRaruLimit * ratio});
  react(m_btn, money >= int64_t(level.m_iBringMin) * ratio);
}

void ThemePanelCtl::onStart() {
  for (size_t i = 0; i < m_themes.size(); ++i)
    m_themes[i]->m_btn->SetOnClick({this, [this, i] {
      if (beInputSelectedTheme) return;
      beInputSelectedTheme = true;
      app->selectedThemeIndex = i;
      sounds->Play("SD_S0_addMoney");
    }});
  app->entered.add({this, &ThemePanelCtl::layOut});
}

// Side by side, and smaller where a server has more levels than the usual three.
void ThemePanelCtl::layOut() {
  constexpr float kStep = 296, kWidth = 1110;
  const size_t levels = std::min(app->lobby.m_vLobbyList.size(), m_themes.size());
  const float size = std::min(kWidth / (kStep * float(levels)), 1.0f);
  for (size_t i = 0; i < levels; ++i) {
    m_themes[i]->object().setPos({(float(i) - float(levels - 1) / 2) * kStep * size, 0, 0});
    m_themes[i]->object().setScale({size, size, 1});
  }
}

bool ThemePanelCtl::isAffordable(const LobbyInfo& level) const {
  return app->link->money() >= int64_t(level.m_iBringMin) * app->lobby.m_iRatio;
}

bool ThemePanelCtl::IsMoneyNotEnoughForAllTheme() const {
  return std::ranges::none_of(app->lobby.m_vLobbyList, [this](auto& level) { return isAffordable(level); });
}

void ThemePanelCtl::onUpdate() {
  for (size_t i = 0; i < m_msgs.size(); ++i) m_msgs[i]->setActive(i + 1 == size_t(themeMsgId));
  const auto& levels = app->lobby.m_vLobbyList;
  for (size_t i = 0; i < m_themes.size(); ++i) {
    m_themes[i]->object().setActive(i < levels.size());
    if (i < levels.size()) m_themes[i]->show(levels[i], app->lobby.m_iRatio, app->link->money());
  }
}

void TableLimitCtl::onUpdate() {
  const bool beShow = beShowSrNum && app->table;
  m_sr->object().setActive(beShow);
  m_text->object().setActive(beShow);
  if (!beShow) return;
  const int32_t ratio = app->lobby.m_iRatio;
  m_sr->text = text::format(LocalizationSystem::GetLocalizedValue("id_round_no"), {app->table->m_sBroadNo});
  m_text->text = text::format(LocalizationSystem::GetLocalizedValue("id_stud_limit"),
                              {app->level().m_iBringMin * ratio, app->level().m_iZezuRaruLimit * ratio});
  m_value->text = text::number(app->stakes.limit * ratio);
}

void CheckShowByRule8::onUpdate() {
  const bool hasEights = app->lobby.m_cEnableNoEightCard == 0;
  for (const auto& one : show8) one->setActive(hasEights);
  for (const auto& one : notShow8) one->setActive(!hasEights);
}

}  // namespace stud
