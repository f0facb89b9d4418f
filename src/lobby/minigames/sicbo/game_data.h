#pragma once

#include "lobby/minigames/launcher.h"
#include "lobby/minigames/sicbo_common/round.h"

// What the first mini sic bo's service has told this player, and whom it tells of it. It goes with the session.
class MGSicbo_GameData : public pX_Singleton<MGSicbo_GameData>, public sicbo::Round {
 public:
  void OnCommand(Va2::Common::Command&);  // any but the join complete
  void Send_Bet(int32_t Bet, sicbo::BetType) const;
  static void Send_Msg(const std::string& message);

  static inline bool m_ShowNewIcon = false;
  bool GameReady = false, m_bSqueezing = true;
  int32_t m_iTotalBet = 0;  // as the service has confirmed them
  sicbo::BetType m_iBetType = sicbo::NONE;
  std::vector<int32_t> m_vec_iMyBet;
  sicbo::Ranking ranking;
  int64_t m_longPlayerWinScore = 0;

  Event<> dgBetAck, dgUpdateBetInfo, chatBegins, ranked;
  Event<int32_t> refused;
  Event<const sicbo::chatBroadcast&> said;

 private:
  void Recv_BetAck(Va2::Common::Command&);
};

// Holds the service's commands back until the window stands.
class MGSicbo_Launcher : public PX_MiniGameLauncher {
 public:
  MGSicbo_Launcher();

 private:
  void onCommand(Command&) override;
  void loadTemplates(LobbyABLoader&, Callback<void(const Templates&)>) override;
  void onBuilt() override;
  void onClosed() override;
  std::vector<Command> m_held;
};
