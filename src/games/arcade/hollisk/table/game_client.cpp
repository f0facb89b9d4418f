#include "games/arcade/hollisk/table/game_client.h"

#include <numeric>

#include "app/top/top_view_model.h"
#include "framework/game/client/game_link.h"

REGISTER_COMPONENT(hollisk::GameClient)

namespace hollisk {

void GameClient::open() {
  link->rules.head = &CommandHead::withCounter;
  const auto refuses = [this](bool isBet) {
    return Callback<void(int32_t)>{this, [this, isBet](int32_t code) { errorHandler(code, isBet); }};
  };
  link->on<int32_t, int32_t, uint32_t, ThemeSetting, GameInfo>(
          G2U_JOIN_LOBBY_COMPLETE,
          {this, [this](int32_t firstCount, int32_t resetCount, uint32_t, const ThemeSetting& theme,
                        const GameInfo& table) { Recv_JoinLobbyComplete(firstCount, resetCount, theme, table); }})
      .head(&CommandHead::withResult)
      .refused(refuses(false));
  link->onAnswer<uint32_t, GameResult, HistoryRecord, int32_t>(
          G2U_BETTING_ACK,
          {this, [this](uint32_t, const GameResult& result, const HistoryRecord& history, int32_t win) {
    Recv_BettingAck(result, history, win);
  }}).refused(refuses(true));
  link->onAnswer<uint32_t, GameInfo>(G2U_RESULTING_ACK, {this, [this](uint32_t, const GameInfo& table) {
    table.check();
    m_NewGameInfo = table;
    cbResultAck();
  }}).refused(refuses(false));
  constexpr int32_t kGameId = 3843;
  link->open(kGameId, "PX_Hollisk");
}

// --- to the server

void GameClient::send_Betting_Req(bool isFast, bool isAuto) {
  m_iTotalBet = std::accumulate(m_BetList.begin(), m_BetList.end(), 0);
  link->request(U2G_BETTING_REQ, link->count.now, m_BetList, uint8_t(isFast), uint8_t(isAuto))
      .answeredBy({G2U_BETTING_ACK});
}

void GameClient::send_Result_Req(uint8_t wrongPlace) {
  link->request(U2G_RESULTING_REQ, link->count.now, wrongPlace).answeredBy({G2U_RESULTING_ACK});
}

void GameClient::Send_CheatReq(int32_t cheatItem) { link->send(U2G_CHEATKEY_REQ, cheatItem); }

// --- from the server

void GameClient::Recv_JoinLobbyComplete(int32_t firstCount, int32_t resetCount, const ThemeSetting& theme,
                                        const GameInfo& table) {
  table.check();
  if (theme.m_uwRatio <= 0 || theme.m_vecBetLevel.empty()) throw Error("a theme without ratio or bet levels");
  link->count.begin(firstCount, resetCount);
  m_themeSetting = theme;
  m_NewGameInfo = m_LastGameInfo = table;
  cbJoinLobbyComplete();
}

void GameClient::Recv_BettingAck(const GameResult& result, const HistoryRecord& history, int32_t totalWin) {
  result.check();
  m_GameResult = result;
  m_iTotalWin = totalWin;
  m_LastGameInfo = m_NewGameInfo;
  m_LastGameInfo.m_HistoryRecord = history;
  cbBettingAck();
}

void GameClient::errorHandler(int32_t errCode, bool isBet) {
  if (isBet) refusedBet();
  TopViewModel::Tell(bet_error::textOf(errCode),
                     {this, [this, isBet] { isBet ? refusalRead() : link->leaveForLobby(); }});
}

}  // namespace hollisk
