#pragma once

#include "framework/kit/data/records.h"
#include "framework/kit/runtime/game_log.h"
#include "games/arcade/common/caldrith_machine/data/edition.h"
#include "games/arcade/common/caldrith_machine/rules/bet_rules.h"
#include "games/arcade/common/caldrith_machine/rules/round_cmd_buf.h"

class GameLink;

namespace caldrith_machine {

// What the panel's buttons ask for. The betting takes each wish at its own point of the frame.
struct Clicks {
  std::optional<int> chip, slot;
  bool rebet = false, clearAll = false, doubleAll = false;
};

// All that is forgotten when a room is left.
struct VisitData {
  RoundCmdBuf roundCmdBuf;
  Cmd_RoomListAck cmdRoomList;
  std::optional<Cmd_JoinRoomAck> cmdJoinRoomAck;
  std::optional<Cmd_RollAck> cmdRollAck;  // until the betting takes it
  Cmd_UpdateBetState cmdUpdateBetState;
  Cmd_GameDrawing cmdGameDrawing;
  bool beRecvRoomList = false, beRecvLeaveRoomAck = false;

  uint32_t roundNo = 0, playedRound = 0;  // the newest that was taken; that the table shows
  float gameBettingCountDown = 0;
  Bets odds{}, bet{}, lastSafeBet{}, preTurnBets{};
  Bets otherViewBet{};  // of the whole table, as far as its chips have landed
  std::vector<Str_HistoryItem> historyPrize;
  int64_t totalWin = 0;
  uint32_t totalPlayers = 0;
  int runIndex = 0;  // where the light rests

  Clicks clicks;
  int m_chipFocusIndex = 1;
  bool m_beEnableAutoRebet = false, m_beHasPrebetValue = false, m_beLockedBetPanel = false;
  bool beForceHideExpandBtn = false, beForceDisableHomeBtn = false, m_beLeaveMainGameTriger = false;
  int playerIconId = PLAYER_RANDOM_FIRST;
  bool beTrigerNotifyChangePlayerIcon = false;
};

// The state of the game, which the stages write and the screens show; and its records' way to the server and back.
class GameData : public Component, public VisitData {
 public:
  const Edition* edition = nullptr;
  std::optional<Cmd_JoinedLobbyCompleted> cmdJoinedLobbyCmp;

  void ResetData() { static_cast<VisitData&>(*this) = {}; }
  const Str_ThemeSetting& theme() const { return cmdJoinedLobbyCmp.value().mThemeSetting; }
  bool beDirectJoinRoom() const { return cmdJoinedLobbyCmp.value().m_cMachMode != MATCH_MODE_ROOM_LIST; }
  RoundCmd& round() { return *roundCmdBuf.GetRoundCmd(roundNo); }  // while one is played
  bool beOvertaken() { return roundCmdBuf.GetNewRound(roundNo); }  // what it still lacks will not come
  // Who comes into a round that runs may have been in it before, with bets that only the server knows.
  bool mayHoldBets() const { return cmdJoinRoomAck->m_roundNo == roundNo; }
  Payout payout() const { return {cmdGameDrawing, odds, bet, cmdJoinedLobbyCmp.value().m_iOddsDenominator}; }
  bool takesBets() const { return edition->takesLastSecond || gameBettingCountDown > 1; }

  int64_t userMoney() const;
  int64_t referenceBetedMoney() const;  // what the bets leave of it
  std::string moneyText(int64_t betUnits) const { return text::number(betUnits * theme().ratio()); }
  std::string oddsText(int64_t odds) const;

  template <class Record>  // throws at one that can't be used
  Record read(Va2::Common::Command& command, std::string_view name, std::string_view more = {}) const {
    const auto record = edition->server.wire.read<Record>(command);
    kit::GameLog::Log(text::format("[Recv Cmd] {0}, data:{1}{2}", {name, dump(record), more}));
    return record;
  }
  template <class Record>
  void SendCommand(Caldrith_Protocol type, const Record& record) {
    send(edition->server.wire.write(type, record), dump(record));
  }
  void SendCommand(Caldrith_Protocol type) { send(Va2::Common::Command(type), "(null)"); }

  FIELDS(m_link)

 private:
  template <class Record>
  static std::string dump(Record record) {
    if constexpr (requires { record.m_iPassword; }) record.m_iPassword = 0;  // logs may be uploaded
    return kit::TraceLog::toStr(record);
  }
  void send(const Va2::Common::Command&, std::string_view dump);
  Ref<GameLink> m_link;
};

}  // namespace caldrith_machine
