#pragma once

#include "engine/engine.h"
#include "games/arcade/hollisk/rules/protocol.h"
#include "games/arcade/hollisk/rules/records.h"

class GameLink;

namespace hollisk {

// The server of the races, as the game sees it: its last answers, and the bets that go to it.
class GameClient : public Component {
 public:
  Ref<GameLink> link;

  ThemeSetting m_themeSetting;
  GameInfo m_NewGameInfo;   // of the race to bet on
  GameInfo m_LastGameInfo;  // of the race that runs or ran last, with that one in its history
  GameResult m_GameResult;
  int32_t m_iTotalWin = 0, m_iTotalBet = 0;
  Numbers m_BetList = Numbers(size_t(kPairs));  // that lie on the table

  Event<> cbJoinLobbyComplete, cbBettingAck, cbResultAck;
  Event<> refusedBet, refusalRead;  // the second once the player has read why

  void open();
  void send_Betting_Req(bool isFast, bool isAuto);
  void send_Result_Req(uint8_t wrongPlace);
  void Send_CheatReq(int32_t cheatItem);
  bool rains() const { return m_LastGameInfo.rainsFor(m_GameResult); }
  FIELDS(link)

 private:
  void Recv_JoinLobbyComplete(int32_t firstCount, int32_t resetCount, const ThemeSetting&, const GameInfo&);
  void Recv_BettingAck(const GameResult&, const HistoryRecord&, int32_t totalWin);
  void errorHandler(int32_t errCode, bool isBet);
};

}  // namespace hollisk
