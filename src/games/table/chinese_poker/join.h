#pragma once

#include "engine/engine.h"
#include "framework/game/client/game_link.h"
#include "framework/game/round/round_guard.h"
#include "games/table/chinese_poker/rules/protocol.h"
#include "games/table/chinese_poker/rules/rows.h"

// Hall, room, round and players, as the server has told them.
struct ChinesePoker_GameData {
  int32_t m_iRecoverState = 0;  // 1: the player's last hand is still being played
  std::vector<ChinesePoker_ThemeInfo> m_ThemeList;
  std::optional<ChinesePoker_ThemeInfo> m_ThemeSetting;  // the hall that was chosen
  uint32_t m_uiRoundNo = 0;
  int32_t m_iMatchTime = 0, m_iSeatID = 0;
  ChinesePoker_Seats m_PlayerInfo{ChinesePokerProtocol::kSeats};
  int32_t m_iNeedReMatch = 0;  // 1: after this round the player goes to another table of the same hall

  // --- of the round
  bool m_bRecvStopMatching = false, m_bRecvStopSortCard = false, m_bRecvResulting = false;
  std::optional<ChinesePoker_Deal> deal;  // the player's own cards
  chinese_poker::Rows m_vecHandCard;      // as they lie at the server
  std::optional<bool> sortCardAck;        // whether the player's arrangement was taken
  int32_t m_iSortingTime = 0;
  std::vector<int8_t> m_iSortingState;
  std::optional<ChinesePoker_DrawingInfo> m_DrawingInfo;
  int32_t m_iTotalWin = 0;
  std::vector<ChinesePoker_PlayerWin> m_PlayerWin;

  bool isSeated(int seat) const { return !m_PlayerInfo[size_t(seat)].m_strPlayerName.empty(); }
  bool isCompared(int seat) const {  // who has come during the round has a name and no hand
    return isSeated(seat) && !m_DrawingInfo->m_vecAllPlayerHandCard[size_t(seat)].m_vecBackHand.empty();
  }
  int placeOf(int seat) const {
    return (seat - m_iSeatID + ChinesePokerProtocol::kSeats) % ChinesePokerProtocol::kSeats;
  }
  int32_t bringIn() const { return m_ThemeSetting ? m_ThemeSetting->m_iBringInMoney : 0; }
  bool isIn(ChinesePokerProtocol::EM_HALL_TYPE hall) const {
    return m_ThemeSetting && m_ThemeSetting->m_iHallType == hall;
  }
};

// The game's commands both ways. What is news is stored, and told to whoever listens.
class ChinesePoker_Join : public Component, public betting::RoundGuard {
 public:
  using P = ChinesePokerProtocol;
  ENUM(EM_GAME_STATE, int32_t, GAME_STATE_LEFT = -1, GAME_STATE_PREPARE, GAME_STATE_RECOVER, GAME_STATE_CHOOSE_HALL,
       GAME_STATE_WAIT, GAME_STATE_START_GAME, GAME_STATE_PLAY, GAME_STATE_RESULT)

  Ref<GameLink> link;
  ChinesePoker_GameData data;
  EM_GAME_STATE m_iStu = GAME_STATE_LEFT;
  std::optional<EM_GAME_STATE> m_iStuAtLeaveRoom;  // when the player asked to leave; none: he has not

  Event<> dgJoinLobbyComplete, dgOnRecoverWait, dgShowHallList, dgJoinRoomAck, dgLeaveRoom;
  Event<> dgMatching, dgJoinHalfway, dgDealFailed;
  Event<> dgPlayerIn;                            // who sits where
  Event<> dgPlayerUpdate;                        // a phase has ended for the other players
  Event<int32_t> cbMatchTimeUpd, cbSortTimeUpd;  // milliseconds that are left
  Event<bool> dgBetAck;                          // false: the bet came too late for this round
  Event<> dgRoundLost;                           // it never gets its end
  Event<const std::vector<ChinesePoker_ChatInfo>&> dgChat;
  Event<> dgFailed;  // a message is on the screen, after which the table is left

  void open();
  void reset(EM_GAME_STATE);  // as before the first command
  void takeParkedMatching();  // one that came while the last result was still on show

  void Send_Recover() { link->request(P::RECOVER); }
  void Send_HallList() { link->request(P::HALL_LIST); }
  void Send_Join_Room(int32_t hall);
  void Send_Leave_Room();
  void Send_Bet(int32_t bringIn) { link->send(P::BET, data.m_uiRoundNo, bringIn); }
  void Send_SortingCard(const ChinesePoker_PlayerHand& hand, P::SORT_TYPE by) {
    link->send(P::SORTING_CARD, data.m_uiRoundNo, hand, int32_t(by));
  }
  void Send_DrawingAck() { link->send(P::GAME_DRAWING, data.m_uiRoundNo); }
  void Send_ResultAck() { link->send(P::GAME_RESULTING, data.m_uiRoundNo); }
  void Send_CheatKey(int32_t item) { link->send(P::CHEAT, item); }
  void Send_Chat(int32_t type, int32_t emoji, int32_t to) { link->send(P::CHAT, type, emoji, to); }
  FIELDS(link)

 private:
  using Command = GameLink::Command;
  Standing standing() const override {
    return {data.m_uiRoundNo, enumName(m_iStu), m_iStu >= GAME_STATE_WAIT && m_iStu <= GAME_STATE_PLAY};
  }
  void report(const std::string& trouble) override { log::write(log::Warning, trouble); }
  void breakOff() override { dgRoundLost(); }
  bool isOnShow(uint32_t round) const;  // or no round is
  void forgetTable();
  void seat(ChinesePoker_Seats);
  void tellFailure(std::string_view message);  // after it the table is left

  void Recv_JoinLobbyComplete(int32_t result);
  void Recv_RecoverAck(Command&);
  void Recv_HallListAck(const std::vector<ChinesePoker_ThemeInfo>&);
  void Recv_JoinRoomAck(Command&);
  void Recv_GameMatching(const uint32_t& round, const int32_t& time, const ChinesePoker_Seats&);
  void Recv_SortingCard(Command&);
  void Recv_BetAck(Command&);
  void Recv_Drawing(const uint32_t& round, const ChinesePoker_DrawingInfo&, const ChinesePoker_Seats&);

  bool m_isJoining = false;
  Callback<void()> m_parked;
};
