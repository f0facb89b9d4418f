#pragma once

#include <optional>

#include "framework/game/core/local_server.h"
#include "lobby/minigames/launcher.h"
#include "lobby/minigames/poker/protocol.h"
#include "net/transport/patience.h"

namespace MGPoker {

// The line to the mini poker's service: what it has told, whom that is passed on to, and the spin or settle request
// that is sent again until its counter comes back. It goes with the session.
class MGPoker_GameData : public pX_Singleton<MGPoker_GameData>, public JoinComplete, public MainSpinAck {
 public:
  using Command = Va2::Common::Command;
  void OnCommand(Command&);

  void Send_MainSpinReq(int32_t bet);
  void Send_MainSettleReq();
  void Send_WinnerListReq() const;
  void Send_CheatKeyReq(int32_t key) const;
  void resend();                                             // once a frame
  bool isWaiting() const { return m_sendData.has_value(); }  // false, too, once it has given up
  void Reset() { m_sendData.reset(); }

  int64_t money() const;  // the session's, or the local server's
  int32_t jackpotAt(int32_t betLevel, int32_t pool) const;

  static inline bool m_ShowNewIcon = false;
  Ref<LocalServer> localServer;  // takes the service's place
  int32_t m_iCommandCnt = 0, m_iJPReal = 0;
  std::vector<MGPoker_WinnerInfo> m_vecWinnerList;
  Event<> cbJoinLobbyComplete, cbGameClose, cbMainSpinAck, cbMainSettleAck, cbJPBroadcast, cbBigPrizeAck;
  Event<> implausible;  // a spin's win was more than its bet can bring

 private:
  void sendCommand(const Command&) const;
  void request(Command);
  void Recv_JoinLobbyComplete(Command&);
  void Recv_MainSpinAck(Command&);
  void Recv_MainSettleAck(Command&);
  bool CheckRetryCnt(int32_t counter);

  std::optional<Command> m_sendData;
  int32_t m_iTotalBet = 0;
  Patience m_patience;
};

}  // namespace MGPoker

// The window's classes stand with the reels that they use, in games/slots/common/minipoker.
class MGPoker_Launcher : public PX_MiniGameLauncher {
 public:
  MGPoker_Launcher();

 private:
  void onCommand(Command&) override;
  void loadTemplates(LobbyABLoader&, Callback<void(const Templates&)>) override;
  void onClosed() override { MGPoker::MGPoker_GameData::Release(); }
};
