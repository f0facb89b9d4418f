#include "games/slots/yarnock2/rules/local_server.h"

#include "games/slots/common/rules/line_slot_server.h"

namespace YK2 {

using enum YK2_Protocol::Command;
using enum YK2_Protocol::SymbolID;

YK2_GameSetting YK2_LocalServer::setting() {
  const YK2_SymbolOdds low{{100, 30, 10, 0}}, middle{{150, 50, 15, 0}}, high{{200, 75, 20, 0}}, foe{{1000, 150, 30, 5}};
  return {{low,
           low,
           middle,
           middle,
           high,
           high,
           {{750, 100, 30, 5}},
           foe,
           foe,
           {{1500, 300, 50, 10}},
           {{2500, 500, 100, 25}},
           {{0, 0, 250, 50}}},
          {{{20, 40, 70, 135, 260, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0}},
           {{30, 60, 100, 170, 320, 600, 1000, 2000, 3000, 6000, 9000, 20000, 25000, 30000, 0}},
           {{40, 70, 125, 180, 380, 675, 1200, 2200, 3700, 6500, 9500, 22000, 35000, 60000, 0}},
           {{55, 100, 170, 300, 525, 900, 1600, 3000, 5000, 8500, 12000, 25000, 50000, 65000, 100000}}}};
}

static YK2_LineInfo cannedWin(uint8_t symbol, int32_t count) {
  const int32_t odds = YK2_LocalServer::setting().m_vecMainSymbolOdds[symbol].m_vecOdds[size_t(5 - count)];
  return {symbol, count, odds, odds};
}

FreeSpinAck YK2_LocalServer::freeSpin(int32_t index) {
  const auto w = cannedWin;
  // clang-format off
  static const std::vector<FreeSpinAck> table{
    {0, 270, {3, 7, 1, 11, 4, 2, 11, 3, 11, 4, 5, 11, 9, 10, 7}, {w(CowEvil, 3), w(Scatter, 2)},
     {1, {0, 2, 0, 1}, {1, 3, 1, 2}, {0, 3, 1, 2}, {20, 0, 0, 0}}},
    {1, 20, {5, 0, 4, 1, 1, 2, 9, 11, 2, 5, 6, 4, 0, 11, 10}, {},
     {1, {1, 0, 0, 1}, {1, 3, 1, 3}, {0, 3, 1, 3}, {20, 0, 0, 0}}},
    {2, 0, {2, 6, 7, 4, 4, 2, 5, 1, 3, 6, 0, 3, 1, 8, 1}, {}, {}},
    {3, 70, {5, 2, 10, 4, 6, 8, 3, 1, 3, 5, 3, 8, 3, 1, 0}, {w(Prinecess, 2), w(Q, 4)},
     {1, {1, 0, 2, 0}, {1, 3, 3, 3}, {0, 3, 3, 3}, {20, 0, 0, 0}}},
    {4, 195, {4, 8, 0, 0, 2, 0, 0, 3, 11, 9, 7, 5, 10, 11, 0}, {w(Nazha, 2), w(Nine, 5)},
     {1, {0, 1, 1, 1}, {0, 4, 4, 4}, {0, 0, 4, 4}, {0, 170, 0, 0}}},
    {5, 50, {5, 5, 7, 4, 1, 10, 0, 0, 4, 9, 1, 6, 3, 10, 5}, {},
     {2, {1, 1, 0, 1}, {1, 1, 4, 5}, {0, 0, 4, 5}, {20, 30, 0, 0}}},
    {6, 20, {5, 1, 4, 2, 2, 5, 8, 8, 10, 3, 9, 2, 3, 1, 6}, {},
     {1, {1, 0, 2, 1}, {1, 0, 6, 6}, {0, 0, 6, 6}, {20, 0, 0, 0}}},
    {7, 20, {7, 5, 5, 6, 4, 4, 7, 10, 0, 3, 4, 1, 3, 3, 0}, {w(Nazha, 2)},
     {1, {1, 2, 0, 0}, {1, 2, 6, 6}, {0, 2, 6, 6}, {20, 0, 0, 0}}},
    {8, 100, {2, 3, 1, 4, 3, 1, 5, 4, 1, 10, 10, 4, 5, 6, 2}, {},
     {2, {1, 0, 0, 0}, {1, 2, 6, 6}, {0, 0, 6, 6}, {20, 60, 0, 0}}},
    {9, 0, {2, 2, 2, 2, 2, 6, 3, 3, 8, 4, 3, 7, 10, 4, 9}, {w(J, 5), w(Q, 3)},
     {1, {1, 1, 1, 1}, {1, 1, 7, 7}, {1, 1, 7, 7}, {0, 0, 0, 0}}}};
  // clang-format on
  return table.at(size_t(index));
}

YK2_LocalServer::YK2_LocalServer() {
  m_iLocalMoney = 1000;
  const auto spin = [this](int32_t counter) {
    m_iLocalWin = 0;
    const std::vector<uint8_t> face{3, 3, 3, 11, 8, 6, 11, 2, 11, 8, 9, 11, 9, 7, 1};
    reply(YARNOCK2_G2U_MAINGAME_SPIN_ACK, 0, counter,
          MainSpinAck{215, face, 1, {cannedWin(Q, 3), cannedWin(Scatter, 3)}});
  };
  const auto settle = [this](int32_t counter) { reply(YARNOCK2_G2U_MAINGAME_SETTLE_ACK, 0, counter, m_iState); };
  const auto free = [this](int32_t counter) {
    const FreeSpinAck spin = freeSpin(m_iFreeSpinAckTime);
    m_iLocalWin += spin.m_iTotalWin;
    reply(YARNOCK2_G2U_FREEGAME_SPIN_ACK, 0, counter, spin);
  };
  on<int32_t>(YARNOCK2_U2G_MAINGAME_SPIN_REQ, {this, spin});
  on<int32_t>(YARNOCK2_U2G_MAINGAME_SETTLE_REQ, {this, settle});
  on<int32_t>(YARNOCK2_U2G_FREEGAME_SPIN_REQ, {this, free});
  on<int32_t>(YARNOCK2_U2G_FREEGAME_SETTLE_REQ, {this, &YK2_LocalServer::onFreeSettle});
}

void YK2_LocalServer::join() {
  constexpr int kStripLength = 10;
  const std::vector<uint8_t> face{3, 5, 6, 9, 8, 6, 3, 2, 4, 0, 8, 6, 3, 7, 8};
  YK2_JPSetting jackpot = line_slots::scriptedJackpot(12);
  jackpot.m_vecJPBroadcastValue = {1, 2, 3, 4};
  m_iState = YK2_Protocol::GAME_STU_FREEGAME;
  reply(YARNOCK2_G2U_JOIN_LOBBY_COMPLETE, 0, 1, line_slots::kScriptedPeriod,
        YK2_ThemeSettings{1, 10'000'000, 0, 500, 1, line_slots::scriptedTheme().m_vec_iLineBetLevel}, setting(),
        YK2_RecoverData{0, face, face, 3, 0, 0, {0, 0, 0, 0}}, line_slots::evenStrips(kStripLength, Scatter), jackpot);
}

void YK2_LocalServer::onFreeSettle(int32_t counter) {
  constexpr int32_t kFreeSpins = 10;
  m_iFreeSpinAckTime = (m_iFreeSpinAckTime + 1) % kFreeSpins;
  if (m_iFreeSpinAckTime == 0) m_iState = YK2_Protocol::GAME_STU_MAINGAME;
  reply(YARNOCK2_G2U_FREEGAME_SETTLE_ACK, 0, counter, m_iState);
}

}  // namespace YK2
