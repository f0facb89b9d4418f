/*
 * Answers the game's commands within the program, with fixed faces and wins. The cheat key decides
 * whether the next spin brings free games. From then on m_iLeft, set by spin() and lowered by
 * freeSpin(), and m_cLevel, set by the start request, shape the answers.
 */
#include "games/slots/torvane/rules/local_server.h"

using namespace torvane;
using enum uncounted::Protocol::Command;

constexpr int32_t kCheatFreeGame = 9, kMainWin = 1000;

static std::vector<Slot_ReelData> strips() {
  constexpr int kSymbols = SILVER + 1, kLength = 40;
  std::vector<Slot_ReelData> all(slot::kReels);
  // The step of 7 shifts by one after five places and by 3 from reel to reel, so the strips are
  // not alike: place 6 of the second reel is 42 + 1 + 3 = 46, modulo kSymbols.
  for (int reel = 0; reel < slot::kReels; ++reel)
    for (int i = 0; i < kLength; ++i)
      all[size_t(reel)].m_vecReel.push_back(uint8_t((i * 7 + i / 5 + reel * 3) % kSymbols));
  return all;
}

Torvane_LocalServer::Torvane_LocalServer() {
  m_iLocalMoney = 29'000;
  on<int32_t>(U2G_CHEAT_REQ, {this, [this](int32_t key) { m_iCheatKey = key; }});
  on<>(U2G_SPIN_REQ, {this, &Torvane_LocalServer::spin});
  on<>(U2G_SPIN_SETTLE_REQ, {this, [this] { reply(G2U_SPIN_SETTLE_ACK, 0, status()); }});
  on<int8_t>(U2G_FREEGAME_START_REQ, {this, [this](int8_t level) {
    m_cLevel = level;
    reply(G2U_FREEGAME_START_ACK, 0, int32_t(FreeGameing), m_iLeft);
  }});
  on<>(U2G_FREEGAME_SPIN_REQ, {this, &Torvane_LocalServer::freeSpin});
  on<>(U2G_FREEGAME_SETTLE_REQ, {this, [this] { reply(G2U_FREEGAME_SETTLE_ACK, 0, status()); }});
}

void Torvane_LocalServer::join() {
  reply(G2U_JOIN_LOBBY_COMPLETE, 0,
        ThemeSettings{.m_iMaxBet = 450,
                      .m_iMinLineBet = 1,
                      .m_iMaxLineBet = 30,
                      .m_iMaxGate = 30'000,
                      .m_vecLineBetRange = {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 15, 20, 25},
                      .m_pjpLevel = std::vector<pX_PJPLevel>(6, {100, 50})},
        GameSettings{{3, 10, 100, 200, 400},
                     {{5000, 500, 100, 5},
                      {1000, 150, 30, 3},
                      {500, 100, 20, 2},
                      {500, 100, 20, 2},
                      {250, 50, 15, 0},
                      {250, 50, 15, 0},
                      {150, 25, 10, 0},
                      {150, 25, 10, 0},
                      {100, 20, 5, 0},
                      {100, 20, 5, 0}}},
        RecoverData{.m_vecMainReelFace = std::vector<int32_t>(slot::kCells, TORVANE)},
        std::vector<int32_t>{1'000'000, 100'000, 10'000, 1'000}, ReelInfo{strips(), strips(), strips()}, 0);
}

void Torvane_LocalServer::spin() {
  const std::vector<int32_t> face{1, 2, 3, 4, 12, 6, 7, 2, 2, 0, 13, 1, 6, 11, 5};
  // The exchange uses the key up: 9 gives free games for one spin, and the next spin finds 0
  // unless a key is sent again.
  m_iLeft = std::exchange(m_iCheatKey, 0) == kCheatFreeGame ? kFreeTimes : 0;
  reply(G2U_SPIN_ACK, 0,
        SpinAck{.m_iNextStatus = status(),
                .m_iTotalWin = kMainWin,
                .m_iScatterNum = 3,
                .m_vecMainReelFace = face,
                .m_vecStrikeReelFace = {1, 2, 3, 4, 12, 6, 7, 2, 2, 0, 13, 1, 10, 10, 10},
                .m_vecWinLine = {{0, 100, {1, 1, 1, 1, 0}}, {3, 100, {1, 1, 1, 1, 0}}}});
}

void Torvane_LocalServer::freeSpin() {
  // Picks a row of the fourth reel that changes from spin to spin: 5 left gives entry 11, 4 gives
  // 10 and 3 gives 9.
  const int32_t space = 9 + m_iLeft % slot::kRows;
  std::vector<int32_t> face = m_cLevel == Athena
                                  ? std::vector<int32_t>{13, 13, 3, 4, 12, 6, 7, 2, 2, 13, 13, 13, 6, 1, 5}
                                  : std::vector<int32_t>{1, 2, 3, 12, 12, 12, 7, 2, 2, 0, 4, 1, 6, 11, 5};
  // The face has to carry the wild at the entry that m_iFree1WildSpace names.
  if (m_cLevel == Vines) face[size_t(space)] = VINES_WILD;
  FreeSpinAck ack{.m_iNextStatus = FreeGameing,
                  .m_iRemainingFreeTimes = m_iLeft,
                  .m_cFreeSelect = m_cLevel,
                  .m_iThisWin = 800,
                  .m_iFreeTotalWin = (kFreeTimes - m_iLeft + 1) * 800,
                  .m_iFree1WildSpace = space,
                  .m_vecFree2StopWild = {1, 1, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0},
                  .m_vecMainReelFace = face};
  // The first of five spins brings 800, or 1800 with the main win; the fifth 4000, or 5000.
  ack.m_iTotalWin = ack.m_iFreeTotalWin + kMainWin;
  // Eight lines of 100 make up the 800 in m_iThisWin.
  for (int32_t line = 0; line < 8; ++line) ack.m_vecWinLine.push_back({line, 100, {1, 1, 1, 1, 0}});
  // Lowered after the ack is filled, so the count sent includes this spin and the last one sends
  // 1, which isLastSpin() takes as the end.
  --m_iLeft;
  reply(G2U_FREEGAME_SPIN_ACK, 0, ack);
}
