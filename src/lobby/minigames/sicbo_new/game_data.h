#pragma once

#include "lobby/minigames/launcher.h"
#include "lobby/minigames/sicbo_common/round.h"

// What the second mini sic bo's service has told this player, and whom it tells of it. It goes with the session.
class MGSicbo_New_GameData : public pX_Singleton<MGSicbo_New_GameData>, public sicbo::Round {
 public:
  void OnCommand(Va2::Common::Command&);
  void Send_Bet(int32_t Bet_Small, int32_t Bet_Big) const;
  bool isBetting() const { return m_iGameState == sicbo::GAMESET_STATE_BETTING; }

  static inline bool ShowNewIcon = false;
  int32_t TotalBet_Small = 0, TotalBet_Big = 0;  // as the service has confirmed them
  Event<> dgJoinLobbyComplete, dgBetting, dgUpdateBetInfo, dgBetAck, dgStopBetting, dgDrawing, dgResulting;
  Event<int32_t> refused;

 private:
  void shiftRecords();
};

class NewRaduDovev_Launcher : public PX_MiniGameLauncher {
 public:
  NewRaduDovev_Launcher();

 private:
  void onCommand(Command&) override;
  void loadTemplates(LobbyABLoader&, Callback<void(const Templates&)>) override;
  void onClosed() override { MGSicbo_New_GameData::Release(); }
};
