#pragma once

#include "engine/engine.h"
#include "games/arcade/ravelock/rules/protocol.h"
#include "net/wire/command.h"

class GameLink;

namespace ravelock {

// The room's server, as the game sees it: what it has said of this round, and the player's bets on their way to it.
class RavelClient : public Component {
 public:
  Ref<GameLink> link;

  ThemeInfo mThemeInfo;
  uint32_t mRoomID = 0, mMachineID = 0;
  JoinRoomAck mRoom;
  GameBetting mRound;
  GameDrawing mDrawing;
  GameResult mResult;
  int32_t mTotalBet = 0;  // that the server has taken
  int32_t debugSharkKey = -1;

  Event<> joinedLobby, joinedRoom, dgFinalRollAck, dgGameBetting, dgGamePrepareDrawing, dgGameDrawing, dgGameResulting;
  Event<const BetState&> dgUpdateBet;

  void open();
  void Send_JoinRoomReq();
  void Send_RollReq(bool isFinalBet, int32_t totalBet, const Numbers& amounts);
  void Send_FinishEatingReq();
  FIELDS(link)

 private:
  void Recv_JoinRoomAck(Va2::Common::Command&);
  void Recv_RollAck(const RollAck&);
};

}  // namespace ravelock
