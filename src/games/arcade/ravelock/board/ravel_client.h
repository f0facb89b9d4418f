#pragma once

#include "framework/game/round/round_link.h"
#include "games/arcade/ravelock/rules/protocol.h"

namespace ravelock {

// The room's server, as the game sees it. Of its words only the opening names the round; the others belong to the
// newest one.
class RavelClient : public betting::RoundLink {
 public:
  ThemeInfo mThemeInfo;
  uint32_t mRoomID = 0, mMachineID = 0;
  JoinRoomAck mRoom;
  GameBetting mRound;
  GameDrawing mDrawing;
  GameResult mResult;
  int32_t debugSharkKey = -1;

  Event<const BetState&> dgUpdateBet;

  int32_t secondsGone() const { return int32_t(Clock::now() - m_openedAt); }  // since the betting began
  void Send_Bet(BET_REQ_TYPE, const betting::BetBook&) override;
  void Send_DrawingAck() override;

 protected:
  void route() override;

 private:
  void Recv_JoinLobbyComplete(const ThemeInfo&);
  void Recv_JoinRoomAck(Va2::Common::Command&);
  void Recv_GameBetting(const GameBetting&);
  void Recv_GameDrawing(GameDrawing);
  void Recv_RollAck(const RollAck&);

  uint32_t m_newest = 0;
  double m_openedAt = 0;
};

}  // namespace ravelock
