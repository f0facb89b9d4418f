#include "games/slots/common/shells/rules/local_server.h"

using namespace shells;

constexpr int32_t kScriptedFreeSpins = 5;
static const slot::Face kWinBoard{Nine, M3, Ten, J, Q, K, A, M5, M5, M5, M5, M5, M5, M5, M5};

ShellLocalServer::ShellLocalServer() {
  m_iLocalMoney = 400;  // below the maximum that it names
  on<int32_t, int32_t>(MAIN_SPIN, {this, &ShellLocalServer::spin});
  on<int32_t>(MAIN_SETTLE, {this, [this](int32_t counter) { reply(MAIN_SETTLE, 0, counter, GameState); }});
  on<int32_t>(FREE_SPIN, {this, &ShellLocalServer::spinFree});
  on<int32_t>(FREE_SETTLE, {this, [this](int32_t counter) { reply(FREE_SETTLE, 0, counter, int32_t(MAINGAME)); }});
}

void ShellLocalServer::join() {
  JoinData data{.m_themeSetting = {.m_iRatio = 1,
                                   .m_iMaxLineBet = 100,
                                   .m_iMaxBalance = 450,
                                   .m_iMinBalance = 1,
                                   .m_vecBetLevel = {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 15, 20, 25},
                                   .m_pjpLevel = {6, {100, 50}}},
                .m_iIniCommandCnt = 1,
                .m_gameSetting = {{{{5, 100, 500, 5000, 1000, 2000, 4000}},
                                   {{3, 30, 150, 1000, 2000, 4000, 8000}},
                                   {{2, 20, 100, 500, 1000, 2000, 4000}},
                                   {{2, 20, 100, 500, 1000, 2000, 4000}},
                                   {{0, 15, 50, 250, 500, 1000, 2000}},
                                   {{0, 15, 50, 250, 500, 1000, 2000}}}},
                .m_recoverData = {.m_cTotalFreeTimes = 5,
                                  .m_vecReelFace = {Nine, Ten, J, Q, K, A, M5, M4, M3, M2, M1, Wild, Nine, Ten, J}},
                .m_vecJPBroadcastValue = {1'000'000, 100'000, 10'000, 1'000}};
  reply(JOIN_LOBBY_COMPLETE, 0, data);
}

void ShellLocalServer::spin(int32_t, int32_t counter) {
  MainSpinAck ack{.m_iState = GameState, .m_vecReelFace = slot::Face(slot::kCells, Nine)};
  if (m_nowStates != States::NO_WIN) {
    ack.m_iTotalWin = m_nowStates == States::NORMAL_WIN ? 50 : 100;
    ack.m_vecReelFace = kWinBoard;
    ack.m_vecWinLineInfo = {{0, 50, {1, 4, 7}}};
  }
  if (m_nowStates == States::FREE_GAME) m_iNowSpinTimes = 0;
  reply(MAIN_SPIN, 0, counter, ack);
}

// The last one says that none are left, so that the free games end.
void ShellLocalServer::spinFree(int32_t counter) {
  const bool goesOn = ++m_iNowSpinTimes < kScriptedFreeSpins;
  reply(FREE_SPIN, 0, counter,
        FreeSpinAck{.m_iState = GameState,
                    .m_iFreeThisWin = 100,
                    .m_iTotalWin = 100 * m_iNowSpinTimes,
                    .m_cTotalFreeTimes = kScriptedFreeSpins,
                    .m_cRemainingFreeTimes = goesOn ? 10 : 0,
                    .m_vecReelFace = kWinBoard});
}
