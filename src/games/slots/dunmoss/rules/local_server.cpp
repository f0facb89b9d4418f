/*
 * Answers the game's requests with fixed results. join() sends the settings, the odds and a first
 * face; the constructor binds the handlers for spins, the start of the free games and both
 * settlements. A handler hands the request's counter back behind a result of 0. What a main spin
 * wins depends on m_nowStates alone, and free spins repeat one answer.
 */
#include "games/slots/dunmoss/rules/local_server.h"

namespace Dunmoss {

static const pX47_GameResult kTwoLines{650, 0, {2, 4, 2, 6, 2, 2, 2, 3, 2}, {{6, 2, 20}, {7, 2, 30}}, {}};

static FreeSpinAck freeSpin() {
  FreeSpinAck spin{.m_iState = PLAYER_GAME_TYPE_FREE_START, .m_iTotalWin = 500, .m_iFreeTotalWin = 2000};
  spin.m_iFreeThisWin = 500;
  spin.m_GameResult = kTwoLines;
  spin.m_vecFirstReelMartix = kTwoLines.m_vecReelMatrix;
  return spin;
}

JQ_LocalServer::JQ_LocalServer() {
  // The payload is read in wire order, and its last value is the counter. mainSpin() runs per
  // request, so a change of m_nowStates shows from the next spin on.
  on<int32_t, int32_t, int32_t>(Dunmoss_U2G_SPIN_REQ, {this, [this](int32_t, int32_t, int32_t counter) {
    reply(Dunmoss_G2U_SPIN_ACK, 0, counter, mainSpin());
  }});
  on<int8_t, int32_t>(Dunmoss_U2G_FREEGAME_SPIN_REQ, {this, [this](int8_t, int32_t counter) {
    reply(Dunmoss_G2U_FREEGAME_SPIN_ACK, 0, counter, freeSpin());
  }});
  on<int32_t>(Dunmoss_U2G_FREEGAME_START_REQ, {this, [this](int32_t counter) {
    reply(Dunmoss_G2U_FREEGAME_START_ACK, 0, counter, int32_t(PLAYER_GAME_TYPE_MAINGAME), int8_t(5));
  }});
  // An answer's number lies 100 below its request's: 212 is answered by 112, and 222 by 122.
  for (const Protocol request : {Dunmoss_U2G_SPIN_SETTLE_REQ, Dunmoss_U2G_FREEGAME_SETTLE_REQ})
    on<int32_t>(request, {this, [this, ack = Protocol(request - 100)](int32_t counter) {
      reply(ack, 0, counter, int32_t(PLAYER_GAME_TYPE_MAINGAME));
    }});
}

void JQ_LocalServer::join() {
  constexpr int32_t kNoLimit = 0;  // of the player's credit
  JoinLobbyAck ack{.m_iIniCommandCnt = 1, .m_iResetCommandCnt = 100};
  ack.m_themeSetting = {1,
                        kNoLimit,
                        1,
                        0,
                        100,
                        99999,
                        {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 15, 20, 25},
                        10,
                        std::vector<pX_PJPLevel>(6, {100, 50})};
  const std::vector<int32_t> odds{1000, 100, 10, 8, 5, 4, 3, 2, 1, 1, 1};
  const std::vector<int32_t> anywhere[] = {{5, 100, 500, 5000, 1000, 2000, 4000},
                                           {3, 30, 150, 1000, 2000, 4000, 8000},
                                           {2, 20, 100, 500, 1000, 2000, 4000},
                                           {0, 15, 50, 250, 500, 1000, 2000}};
  // The empty middle table is filled by the loop below, which has to follow, as this assignment
  // replaces the whole record.
  ack.m_gameSetting = {odds, {}, odds};
  // By symbol: BAR and DIAMON share row 2. WATERMELON takes row 3, where three of them pay 0 and
  // four pay 15 times the line bet.
  for (const int row : {0, 1, 2, 2, 3, 3}) ack.m_gameSetting.m_vecSymbolAnyPayOdds.push_back({anywhere[row]});
  ack.m_recoverData.m_vecReelMatrix = {1, 2, 3, 4, 5, 6, 7, 8, 0};
  ack.m_recoverData.m_cTotalFreeTimes = 5;
  ack.m_vecJPBroadcastValue = {1'000'000, 100'000, 10'000, 1000};
  reply(Dunmoss_G2U_JOIN_LOBBY_COMPLETE, 0, ack);
}

MainSpinAck JQ_LocalServer::mainSpin() const {
  MainSpinAck ack;
  const auto wins = [&ack](int32_t total, const pX47_GameResult& result) {
    ack.m_iTotalWin = total;
    ack.m_GameResult = result;
    // The total replaces the result's own win, so both agree: YOU_WIN takes kTwoLines with its
    // 650, but reports 250.
    ack.m_GameResult.m_iWin = total;
  };
  switch (m_nowStates) {
    case NO_WIN:
      wins(0, {0, 0, {8, 7, 6, 5, 4, 3, 2, 2, 8}, {}, {}});
      break;
    case NORMAL_WIN:
      wins(50, {50, 0, {0, 8, 1, 2, 3, 4, 5, 6, 7}, {{0, 0, 50}}, {}});
      break;
    case YOU_WIN:
      wins(250, kTwoLines);
      break;
    case BIG_WIN:
      wins(450, kTwoLines);
      break;
    case MEGA_WIN:
      wins(650, kTwoLines);
      break;
    case FEATURE_WIN:
      wins(650, kTwoLines);
      ack.m_cFeatureFlag = 1;
      ack.m_FeatureGameResult = {10, 0, {5, 4, 3, 2, 1, 8, 7, 5, 3}, {{4, 2, 20}, {3, 2, 30}}, {}};
      break;
    case FREE_GAME:
      wins(650, kTwoLines);
      // This changes the answer's copy, not kTwoLines, and has to come after wins(), which
      // replaces the whole face.
      ack.m_GameResult.m_vecReelMatrix[kCentre] = FREESPIN;
      break;
  }
  return ack;
}

}  // namespace Dunmoss
