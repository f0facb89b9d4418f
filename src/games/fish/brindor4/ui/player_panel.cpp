/*
 * Extends the shared seat display with name colours, a check of the bets and a pop on credit
 * gains. Credits arrive by two ways, the local user's own change event and showPlayer(), and both
 * end in showCredit(), which remembers the last amount for each seat. The same amount told twice
 * therefore pops only once.
 */
#include "games/fish/brindor4/net/network_manager.h"
#include "games/fish/brindor4/ui/bet_level_menu.h"
#include "games/fish/common/ui/ui_system.h"

namespace Brindor4::UI {

// The four seats: whose is whose shows in the colour of the name, and a credit that grows jumps.
class PlayerPanel : public BD2Plus_UISystem {
 public:
  void SetLocalPlayer() override;
  void showPlayer(const PlayerInfo&) override;
  void LockHomeBtn() override {}  // the server pays what is left of an award to a player who goes

  FIELDS_ON(BD2Plus_UISystem, m_Network, m_BetLevelMenu)

 protected:
  void onCreate() override;

 private:
  void showCredit(int32_t id, int32_t credit);

  Ref<Network::NetworkManager> m_Network;
  Ref<UIBetLevelMenu> m_BetLevelMenu;
  std::array<int32_t, MAX_PLAYERS> m_iScore{-1, -1, -1, -1};  // below 1: what follows is no gain
};

void PlayerPanel::onCreate() {
  BD2Plus_UISystem::onCreate();
  m_LocalUser->onCreditChanged.add({this, [this](int32_t credit, bool) { showCredit(ownSeat(), credit); }});
}

void PlayerPanel::SetLocalPlayer() {
  constexpr Color kOwn{1, 235 / 255.f, 4 / 255.f}, kOthers{0, 1, 0.8f};
  BD2Plus_UISystem::SetLocalPlayer();
  for (int32_t id = 0; id < MAX_PLAYERS; ++id)
    GetUIPlayer(id).object().find("uiPlayerInfo/userName")->get<Label>()->color = id == ownSeat() ? kOwn : kOthers;
  // Rebuilds the bet list together with the seats, from the table as it is now.
  m_BetLevelMenu->SetBetLevel();
}

void PlayerPanel::showPlayer(const PlayerInfo& player) {
  // Works on a copy, as the bet may be corrected before the base class shows it.
  PlayerInfo shown = player;
  const std::vector<int32_t>& bets = m_LocalUser->BetTable();
  // A bet of 0 and an empty table pass unchecked. With bets of 10, 20 and 50, an 80 is shown as
  // 50, and a 30 as 10.
  if (shown.m_Bet > 0 && !bets.empty() && !std::ranges::count(bets, shown.m_Bet)) {
    m_Network->Send_Error_Msg("playerBet is illegal: " + std::to_string(shown.m_Bet));
    shown.m_Bet = shown.m_Bet > bets.back() ? bets.back() : bets.front();
  }
  BD2Plus_UISystem::showPlayer(shown);
  GetUIPlayer(shown.m_PlayerID).object().find("bet/txtBet")->get<Label>()->color =
      !bets.empty() && shown.m_Bet == bets.back() ? kMostBet : Color();
  showCredit(shown.m_PlayerID, shown.m_Credit);
}

void PlayerPanel::showCredit(int32_t id, int32_t credit) {
  constexpr float kPops = 1.2f, kPopping = 0.3f;
  // Stores the amount before any return, so a loss also sets the new mark: 500, 300, 400 pops at
  // the 400.
  const int32_t before = std::exchange(m_iScore.at(size_t(id)), credit);
  if (before <= 0 || credit <= before) return;
  Object& text = *GetUIPlayer(id).object().find("uiPlayerInfo/credit/txtCredit");
  tween::killOn(text);
  text.setScale(Uniform(kPops));
  tween::scale(text, Uniform(1), kPopping);
}

}  // namespace Brindor4::UI

REGISTER_COMPONENT(Brindor4::UI::PlayerPanel)
