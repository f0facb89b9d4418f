#pragma once

#include "framework/game/client/game_link.h"
#include "games/table/quibb9/rules/protocol.h"

namespace Quibb9 {

struct CallStateData {
  int32_t m_iNowCall = -1;  // the seat that decides; -1: none
  float m_fLeftTime = 0;
  std::map<int32_t, PlayerCallInfo> m_PlayerCallInfoDic;  // by seat
};

// What the server has said last.
struct Q9_GameData {
  ThemeSetting m_ThemeSetting;
  std::vector<PlayerInfo> m_PlayerInfoList;
  CallStateData m_CallStateData;
  std::map<int32_t, PlayerDrawInfo> m_PlayerDrawInfoDic;  // by seat
  Hand m_BankerInfo;
  int32_t m_iMySeatId = -1;
  uint32_t m_uiRoundNo = 0;
  float m_fLeftBetTime = 0;
  int32_t m_iBetAmt = 0;                          // 0: no stake in this round
  int32_t m_iPlayerCnt = 0, m_iPlayerWinCnt = 0;  // of the last settlement: who had a stake, who has won
  int32_t m_iBetChipIdGap = 0;                    // where the theme's first stake stands on the ladder
  std::vector<int32_t> m_iChipLevelList{5, 10, 50, 100, 500, 1000, 5000, 10000, 50000, 100000};

  const PlayerCallInfo* GetOwnPokeCallInfo() const;
  const PlayerInfo* playerAt(int32_t seat) const;
  bool haveAllWon() const { return m_iPlayerWinCnt >= Q9_Protocol::kSeats - 1 && m_iPlayerWinCnt >= m_iPlayerCnt; }
};

// The table's commands, on the GameLink beside it.
class Q9_GameClient : public Component {
 public:
  Q9_GameData data;
  Event<> s_cbJoinLobbyComplete, s_cbJoinRoom, s_cbPlayerUpdate, s_cbBetUpdate, s_cbBetting, s_cbStopBetting,
      s_cbCallUpdate, s_cbDrawing, s_cbBetAck;
  Event<int32_t /*seat*/> s_cbChangeSeat;
  Event<int32_t /*result*/> betRefused, changeSeatRefused;

  void SendJoinRoomReq();
  void SendBetReq(int32_t bet);
  void SendCallReq(Q9_Protocol::ActType);
  void SendFaceReq(int32_t face) { m_link->send(Q9_Protocol::PLAYER_UPDATE, face + 1); }
  void SendChangeSeatReq(int32_t seat) { m_link->send(Q9_Protocol::CHANGE_SEAT, data.m_uiRoundNo, seat); }
  void SendGameDrawingAck();
  void SendCheatReq(const std::vector<int8_t>&);
  GameLink& link() const { return *m_link; }
  const PlayerInfo* oldStake() const;  // of this round, also from before a lost connection; none: nothing was staked

 protected:
  void onCreate() override;

 private:
  void listen();
  void onJoinLobby(const ThemeSetting&);
  void onJoinRoom(uint32_t round, int32_t, int32_t, int32_t, int32_t seat, const std::vector<PlayerInfo>&);
  void onStopBetting(uint32_t round, int32_t leftTime, int32_t awaited, const Hand& banker,
                     const std::vector<PlayerInfo>&, const std::vector<PlayerCallInfo>&);
  void onBetAck(int32_t amount, int32_t result);
  void onDrawing(const std::vector<PlayerDrawInfo>&);
  void takePlayers(std::vector<PlayerInfo>);
  void takeCalls(int32_t leftTime, int32_t awaited, const std::vector<PlayerCallInfo>&);
  bool isRepeated(Q9_Protocol::Command);  // the last request was of that kind, too
  Ref<GameLink> m_link;
  bool m_bIsBetFree = false;  // the last bet was refused

  struct Staked {  // last, and by whom
    int visit = 0;
    uint32_t round = 0;
    int32_t seat = 0;
    std::string name;
  };
  static Staked s_staked;
};

}  // namespace Quibb9
