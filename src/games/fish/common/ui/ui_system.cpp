#include "games/fish/common/ui/ui_system.h"

REGISTER_COMPONENT(fish::BD2Plus_UISystem)

namespace fish {

void BD2Plus_UISystem::onCreate() {
  m_Events->EVENT_CLICK_CHAGNE_BET_BTN.add({this, &BD2Plus_UISystem::ChangeLocalPlayerBet});
  m_Events->EVENT_PLAYER_READY.add({m_PlayerMenu.get(), &UIPlayerMenu::CloseTips});
  m_LocalUser->onCreditChanged.add({this, &BD2Plus_UISystem::OnUserCreditChanged});
}

void BD2Plus_UISystem::SetLocalPlayer() {
  UIPlayerInfo& panel = GetUIPlayer(m_LocalUser->ID);
  panel.object().name = "Own Seat";
  panel.SetBackground(m_Clips->Sprite("uiplayer", "local", Local));
  panel.ToggleWait(false);
  panel.ToggleBet(false);
  m_PlayerMenu->SetBetValue(m_LocalUser->Bet());
  m_PlayerMenu->Active(m_LocalUser->ID);
  m_GameMenu->Init();
}

void BD2Plus_UISystem::Cleanup() {
  for (const Ref<UIPlayerInfo>& panel : m_uiPlayerList) panel->Cleanup(m_Clips->Sprite("uiplayer", "local", Remote));
  m_GameMenu->Cleanup();
  m_FlameMenu->Toggle(false);
  timer().StopTimer();
  _homeLocks = 0;
}

void BD2Plus_UISystem::CleanupNotifications() {
  for (const Ref<UIPlayerInfo>& panel : m_uiPlayerList) panel->CleanupNotifications();
}

void BD2Plus_UISystem::seat(int32_t id, bool isTaken) {
  UIPlayerInfo& panel = GetUIPlayer(id);
  if (id != m_LocalUser->ID) {
    panel.ToggleBet(isTaken);
    panel.ToggleWait(!isTaken);
  }
  panel.CleanupNotifications();
  if (panel.isShow() != isTaken) panel.Show(isTaken);
}

void BD2Plus_UISystem::showPlayer(const PlayerInfo& player) {
  UIPlayerInfo& panel = GetUIPlayer(player.m_PlayerID);
  panel.SetUserName(player.m_UserName);
  panel.SetCredit(player.m_Credit);
  if (player.m_PlayerID != m_LocalUser->ID)
    panel.SetBet(player.m_Bet > 0 ? player.m_Bet : m_GameData->ThemeData.m_vecBetTable.at(0));
}

void BD2Plus_UISystem::Cmd_SyncPlayers(const std::vector<PlayerInfo>& list) {
  for (const PlayerInfo& player : list)
    if (player.m_PlayerID != m_LocalUser->ID) showPlayer(player);  // the own credit is the session's
}

void BD2Plus_UISystem::OnUserCreditChanged(int32_t newCredit, bool isPositive) {
  UIPlayerInfo& panel = GetUIPlayer(m_LocalUser->ID);
  if (isPositive) panel.CreditBeat();
  panel.SetCredit(newCredit);
}

void BD2Plus_UISystem::ChangeLocalPlayerBet(bool increased) {
  if (increased)
    m_LocalUser->IncreaseBet();
  else
    m_LocalUser->DecreaseBet();
  m_PlayerMenu->SetBetValue(m_LocalUser->Bet());
}

void BD2Plus_UISystem::ShowPassword(int32_t room, int32_t password) {
  for (const Ref<UIPlayerInfo>& panel : m_uiPlayerList)
    panel->SetPassword(text::number(room, "D2"), text::number(password, "D4"));
}

void BD2Plus_UISystem::ClosePassword() {
  for (const Ref<UIPlayerInfo>& panel : m_uiPlayerList) panel->ClosePassword();
}

void BD2Plus_UISystem::LockHomeBtn() {
  ++_homeLocks;
  m_GameMenu->ToggleHomeBtn(false);
}

void BD2Plus_UISystem::UnlockHomeBtn() {
  _homeLocks = std::max(_homeLocks - 1, 0);
  m_GameMenu->ToggleHomeBtn(_homeLocks == 0);
}

}  // namespace fish
