#include "games/table/pellarine/main_game.h"

#include "app/text/localization_system.h"
#include "framework/game/core/ratio_ctrl.h"

REGISTER_COMPONENT(Pellarine_MainGame)

void Pellarine_MainGame::onStart() {
  // Rebet, undo, double, confirm, chips, clear. The table closes by the clock alone.
  const betting::BarLook rebet{1, 2, 0, 2, 1, 2}, unrebet{0, 2, 0, 2, 1, 2}, clear{2, 2, 1, 2, 1, 1},
      closed{-1, 2, -1, 2, 0, -1};
  m_betBarMgr->looks = {{{0, 2, 0, 2, 0, 2}, rebet, rebet, unrebet, unrebet, clear, clear, closed, closed}};
  m_betBarMgr->clear();
  join->dgBetting.add({this, &Pellarine_MainGame::showRoom});
  TableGame::onStart();
}

Routine Pellarine_MainGame::setUp() {
  using P = PellarineProtocol;
  const Pellarine_ThemeInfo& theme = join->data.m_ThemeSetting;
  pX_RatioCtrl::Instance().Ratio(theme.m_iMoneyRatio);
  m_betBarMgr->setCoinUnitSent(theme.m_vec_iBetLevel);
  board->setUp(betting::limitsOf(theme, P::kAreas, &P::limitClassOf), m_betBarMgr->kinds());
  book().rules.doubleNeedsMaxTotal = true;
  m_betBtnMgr->SetOdds();
  m_stateBetting->setUp();
  m_stateBetting->autoRebet->SetAutoRebet(false, false);
  m_txtMinMaxTotalBet->text = text::format("[b]Pellarine[/b] 魚蝦蟹 [b]{0} {1} - {2}[/b]",
                                           {LocalizationSystem::GetLocalizedValue("id_limits"),
                                            betting::shortAmount(book().limits.minOf(P::BET_ID_TRIPLE_ALL)),
                                            betting::shortAmount(book().limits.maxOf(P::BET_ID_HULU))});
  m_btnSocial->on = m_btnSocial->interactable = true;
  ShowSocialInfo();
  m_Avatar->PlayerIn();
  showRoom();
  co_return;
}

Ref<betting::RoundState> Pellarine_MainGame::stateOf(betting::RoundLink::EM_GAME_STATE stu) const {
  const Ref<betting::RoundState> states[] = {m_stateWait, m_stateBetting, m_statePlay, m_stateResult,
                                             m_stateChooseDice};
  return states[stu - GAME_STATE_WAIT];
}

void Pellarine_MainGame::showRoom() {
  RankingWindow->UpdateRanking(join->data.m_LeaderBoardInfo);
  m_Avatar->menu->UpdateMasterAvatarMenu();
  history->RefreshHisInfoData();
  history->HistoryUpdate();
}

void Pellarine_MainGame::onInfoClick() {
  const bool opens = !infoPages->isShown();
  SndMgr->Play(opens ? "_TopBarClickOpen" : "_InfoClickBack");
  opens ? infoPages->open(join->data) : infoPages->close();
}

void Pellarine_MainGame::onSocial() {
  SndMgr->Play(m_btnSocial->on ? "_SocialOn" : "_SocialOff");
  ShowSocialInfo();
}

void Pellarine_MainGame::ShowSocialInfo() {
  const float alpha = m_btnSocial->on ? 0.2f : 0;
  for (const auto& area : m_betBtnMgr->areas()) area->m_Others->alpha = alpha;
  for (const auto& seat : m_Avatar->m_PlayerAvatar) seat->m_FlyCoinRoot->alpha = alpha;
}
