#pragma once

#include "engine/engine.h"
#include "games/arcade/common/climb/rules/fake_server.h"
#include "games/arcade/common/climb/rules/single_protocol.h"

class CheatKeys;
class GameLink;

namespace climb {

class BetPanelRecord;

// The server of a race for one player, as its flow sees it: what was sent last, and which answers are in.
class SingleLink : public Component {
 public:
  Ref<GameLink> link;
  Ref<BetPanelRecord> record;
  Ref<CheatKeys> m_CheatKey;
  fakeServer m_fakeServer;

  ThemeInfo m_ThemeSetting;
  std::vector<GameHistory> m_vecGameHistory;  // at the join
  Numbers m_vecOddsTable;                     // of the next round to be played
  uint32_t m_uiRoundNoForChk = 0;
  Draw draw;
  SettleAck settlement;
  bool m_bJoinLobbyComplete = false, m_bDrawAck = false, m_bSettleAck = false;
  bool m_bChargeFailed = false;  // the player has read that the bet was refused

  void open(int32_t id, std::string name);
  void beginRound();
  void Send_BetReq();  // the record's bets
  void Send_SettleReq();
  FIELDS(link, record, m_CheatKey, m_fakeServer)

 private:
  void Recv_JoinLobbyComplete(const JoinLobbyComplete&);
  void Recv_DrawAck(uint32_t roundNo, const Draw&);
  void Recv_ChargeFailed(int32_t m_iErrorID);
  void Recv_SettleAck(const SettleAck&);

  uint32_t m_uiRoundNo = 0;  // of the next round to be played
  bool m_awaitsDraw = false, m_awaitsSettle = false;
};

}  // namespace climb
