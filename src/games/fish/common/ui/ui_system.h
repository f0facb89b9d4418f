#pragma once

#include "games/fish/common/net/local_user.h"
#include "games/fish/common/ui/flame_menu.h"
#include "games/fish/common/ui/game_menu.h"
#include "games/fish/common/ui/player_info.h"
#include "games/fish/common/ui/player_menu.h"
#include "games/fish/common/ui/room_match.h"

namespace fish {

// The one way to a shooter's screens. It knows which panel shows which seat, so that the player is always in the lower
// row, and keeps the home button locked while anything of theirs is under way.
class BD2Plus_UISystem : public Component {
 public:
  virtual void SetLocalPlayer();
  virtual void Cleanup();  // on leaving a room

  int32_t ownSeat() const { return m_LocalUser->ID; }
  void awaitWin(int32_t player, bool is) {  // that a banner shows
    if (player == ownSeat()) m_LocalUser->awaitWin(is);
  }
  int32_t GetMappingID(int32_t id) const { return m_LocalUser->ID > 1 ? (id + 2) % MAX_PLAYERS : id; }
  UIPlayerInfo& GetUIPlayer(int32_t id) const { return *m_uiPlayerList.at(size_t(GetMappingID(id))); }
  void ActiveUIPlayer(int32_t id) { seat(id, true); }
  void InactiveUIPlayer(int32_t id) { seat(id, false); }
  virtual void showPlayer(const PlayerInfo&);
  void Cmd_SyncPlayers(const std::vector<PlayerInfo>&);
  void ShowPassword(int32_t room, int32_t password);
  void ClosePassword();
  void CleanupNotifications();

  virtual void LockHomeBtn();
  void UnlockHomeBtn();
  void ToggleGameMenu(bool isOn) { m_GameMenu->object().setActive(isOn); }
  void SetInfoOdds() { m_InfoOdds->SetInfoOdds(m_GameData->ThemeData); }
  void SetNetworkIcon(ENUM_NETWORK_STATUS status) { m_GameMenu->SetNetowrkIcon(status); }
  void ActivePlayerBtns(bool isActive) { m_PlayerMenu->ActiveBtns(isActive); }
  UIPlayerTimer& timer() const { return m_PlayerMenu->timer(); }
  FlameMenu& GetFlameMenu() const { return *m_FlameMenu; }
  RoomMatch& roomMatch() const { return *m_RoomMatch; }

  FIELDS(m_uiPlayerList, m_GameMenu, m_InfoOdds, m_PlayerMenu, m_FlameMenu, m_RoomMatch, m_LocalUser, m_GameData,
         m_Events, m_Clips)

 protected:
  void onCreate() override;
  void ChangeLocalPlayerBet(bool increased);
  void OnUserCreditChanged(int32_t newCredit, bool isPositive);

  Ref<BD2Plus_LocalUser> m_LocalUser;
  Ref<UIPlayerMenu> m_PlayerMenu;
  int32_t _homeLocks = 0;

 private:
  enum Background { Local, Remote };  // in the clip of the panels
  void seat(int32_t id, bool isTaken);

  std::array<Ref<UIPlayerInfo>, MAX_PLAYERS> m_uiPlayerList;
  Ref<UIGameMenu> m_GameMenu;
  Ref<UIInfoOdds> m_InfoOdds;
  Ref<FlameMenu> m_FlameMenu;
  Ref<RoomMatch> m_RoomMatch;
  Ref<BD2Plus_GameData> m_GameData;
  Ref<BD2Plus_EventSystem> m_Events;
  Ref<BD2Plus_AnimationDatabase> m_Clips;
};

}  // namespace fish
