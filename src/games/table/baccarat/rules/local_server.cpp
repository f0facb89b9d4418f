#include "games/table/baccarat/rules/local_server.h"

#include <numeric>

#include "engine/core/clock.h"
#include "engine/core/number.h"
#include "games/table/common/roads/roads.h"

using namespace baccarat;

namespace {

constexpr int32_t kCardsLeft = 416, kResetNum = 104;
const std::vector<int32_t> kLocalOdds{95, 100, 800, 1100, 1100, 500, 2500, 54, 150, 100};

void _showLog(std::string_view tag, bool isSent = true) {
  eng::log::write(eng::log::Warning, (isSent ? "◇ send " : "◆ recv ") + std::string(tag));
}

bool wins(int area, const Baccarat_LocalServer::Cards& cards) {
  const auto& [banker, player] = cards;
  switch (area) {
    case BetNum_Banker_Pair:
      return isPair(banker);
    case BetNum_Player_Pair:
      return isPair(player);
    case BetNum_Either_Pair:
      return isPair(banker) && isPair(player);
    case BetNum_Perfect_Pair:
      return isPerfectPair(banker) || isPerfectPair(player);
    default:
      return area == winnerOf(cards);
  }
}

}  // namespace

Baccarat_LocalServer::Baccarat_LocalServer() {
  m_iLocalMoney = 1000;
  on<>(table::JOIN_ROOM, {this, &Baccarat_LocalServer::_SendJoinRoomAck});
  on<Baccarat_Bet>(table::BET, {this, [this](const Baccarat_Bet& bet) {
    _showLog("BACCARAT_U2G_BET_REQ", false);
    m_bet = bet;
    _Send_BetAck();
  }});
}

void Baccarat_LocalServer::join() {
  constexpr int32_t kMost = 10'000'000;
  reply(table::JOIN_LOBBY_COMPLETE, int32_t(0),
        table::ThemeInfo{.m_iBetTime = m_iBetTime,
                         .m_iMoneyRatio = 1,
                         .m_iMaxGate = kMost,
                         .m_iMaxTotalBet = kMost,
                         .m_vecMinBet = std::vector<int32_t>(BetNum_Base, 0),
                         .m_vecMaxBet = std::vector<int32_t>(BetNum_Base, 50000),
                         .m_vec_iBetLevel = {50, 200, 500, 1000, 5000}},
        std::vector<table::RoomInfo>{{1, 1, 0}});
}

void Baccarat_LocalServer::update(float secs) {
  if (m_next && (m_wait -= secs) <= 0) (this->*m_next)();
}

void Baccarat_LocalServer::_SendJoinRoomAck() {
  _showLog("BACCARAT_U2G_JOIN_ROOM_REQ", false);
  RecdInfo = {};
  for (const int result :
       {BetNum_Tie, BetNum_Banker, BetNum_Tie, BetNum_Tie, BetNum_Banker, BetNum_Player, BetNum_Player, BetNum_Tie})
    RecdInfo.m_vecLastHis.push_back(table::RoadEntry{result}.packed());
  reply(table::JOIN_ROOM, Baccarat_JoinRoomAck{m_iRoundNo, 1, 10, room_result::PLAYER_JOINROOM_SUCCESS},
        Baccarat_RoomState{1, RecdInfo, kLocalOdds});
  after(1, &Baccarat_LocalServer::_Send_GameBetting);
}

void Baccarat_LocalServer::_Send_GameBetting() {
  constexpr size_t kLongestHistory = 30;
  RecdInfo.m_vecLastHis.push_back(m_sbResult);
  if (RecdInfo.m_vecLastHis.size() > kLongestHistory) RecdInfo = {};
  reply(table::GAME_BETTING, Baccarat_GameBetting{++m_iRoundNo, m_iBetTime * 1000, RecdInfo, kCardsLeft, kResetNum});
  _showLog("GAME_BETTING");
  m_bSendBetAck = false;
  m_bet = {0, 0, std::vector<int32_t>(BetNum_Base)};
  after(float(m_iBetTime + 2), &Baccarat_LocalServer::_Send_GameStopBetting);
}

void Baccarat_LocalServer::_Send_GameStopBetting() {
  reply(table::GAME_STOP_BETTING, m_iRoundNo);
  _showLog("GAME_STOP_BETTING");
  after(1, &Baccarat_LocalServer::_Send_GameDrawing);
}

void Baccarat_LocalServer::_Send_BetAck() {
  m_bet.m_uiRoundNo = m_iRoundNo;
  reply(table::BET, m_bet, int32_t(bet_result::Tables::BET_RESULT_SUCCESS), int32_t(table::BET_REQ_TYPE_FINAL));
  m_bSendBetAck = true;
  _showLog("BET_ACK");
}

void Baccarat_LocalServer::_Send_GameDrawing() {
  if (!m_bSendBetAck) _Send_BetAck();
  m_iLocalMoney -= m_bet.m_iTotalBet;
  m_cards = _SetResult([] { return eng::Random::global().range(1, 11); });
  m_sbResult = historyByte(m_cards);
  Baccarat_GameDrawing drawing{m_iRoundNo, {}, {m_cards.begin(), m_cards.end()}, 0, 0, kCardsLeft, kResetNum};
  for (int area = 0; area < BetNum_Base; ++area) drawing.m_vecResult.push_back(wins(area, m_cards));
  reply(table::GAME_DRAWING, drawing);
  _showLog("GAME_DRAWING");
  after(16, &Baccarat_LocalServer::_Send_GameResulting);
}

void Baccarat_LocalServer::_Send_GameResulting() {
  const std::vector<int32_t> won = _SetWinNum(m_cards, m_bet.m_vecBetAmount);
  const int32_t total = std::reduce(won.begin(), won.end());
  m_iLocalMoney += total;
  reply(table::GAME_RESULTING, m_iRoundNo, total, won);
  _showLog("GAME_RESULTING");
  after(12, &Baccarat_LocalServer::_Send_GameBetting);
}

// The banker looks at the player's new total, not at his third card, and draws against a natural, too.
Baccarat_LocalServer::Cards Baccarat_LocalServer::_SetResult(const eng::Callback<int()>& nextValue) {
  Cards cards;
  auto& [banker, player] = cards;
  const auto draw = [&](table::DrawingInfo& side) { deal(side, {0, nextValue() - 1}); };
  draw(player), draw(player), draw(banker), draw(banker);
  if (player.m_sbPointValue >= 6) {
    if (banker.m_sbPointValue <= 5) draw(banker);
  } else if (banker.m_sbPointValue < 8) {
    draw(player);
    if (bankerDraws(banker.m_sbPointValue, player.m_sbPointValue)) draw(banker);
  }
  for (table::DrawingInfo& side : cards)
    for (int8_t& suit : side.m_vecCardType) suit = int8_t(eng::Random::global().range(0, table::Card::kSuits));
  return cards;
}

std::vector<int32_t> Baccarat_LocalServer::_SetWinNum(const Cards& cards, const std::vector<int32_t>& stakes) {
  std::vector<int32_t> won;
  for (int area = 0; area < BetNum_Base; ++area) {
    const int64_t stake = wins(area, cards) ? table::entryOf(stakes, area) : 0;
    won.push_back(int32_t(stake * kLocalOdds[size_t(area)] / kLocalOdds[BetNum_Base]));
  }
  return won;
}
