#include "games/table/kordane/top_bar_ui_mgr.h"

#include "app/sound/sound_manager.h"

REGISTER_COMPONENT(Kordane_TopBarUIMgr)

void Kordane_TopBarUIMgr::init(const table::ThemeInfo& theme) {
  autoRebet->SetAutoRebet(false, false);
  m_btnSocial->on = m_btnSocial->interactable = true;
  for (int area = 0; area < KordaneProtocol::kAreas; ++area) {
    minBets[size_t(area)]->text = text::number(table::entryOf(theme.m_vecMinBet, area), "N0");
    maxBets[size_t(area)]->text = text::number(table::entryOf(theme.m_vecMaxBet, area), "N0");
  }
  totalBets[0]->text = text::number(theme.m_iMinTotalBet, "N0");
  totalBets[1]->text = text::number(theme.m_iMaxTotalBet, "N0");
}

void Kordane_TopBarUIMgr::onInfoClick() {
  plexaslib::SoundManager::Instance().PlaySound(infoPages->isShown() ? _InfoClickBack : _TopBarClickOpen);
  infoPages->show(!infoPages->isShown());
}
