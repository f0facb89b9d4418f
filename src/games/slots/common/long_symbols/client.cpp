#include "games/slots/common/long_symbols/client.h"

#include "games/slots/common/long_symbols/rules/local_server.h"
#include "games/slots/common/long_symbols/rules/protocol.h"

REGISTER_COMPONENT(LongClient)

namespace {

using ReelFaces = std::vector<long_symbols::ReelFace>;
using ReelStrips = std::vector<long_symbols::ReelData>;
constexpr int32_t kSymbols = long_symbols::SymbolNum::DEF_SYMBOL_MAX;

bowl::Next nextOf(int32_t status) {
  using enum long_symbols::PlayerState;
  switch (status) {
    case PLAYER_STATE_MAINGAME:
      return bowl::Next::MainGame;
    case PLAYER_STATE_FREEGAME_START:
      return bowl::Next::FreeGameWon;
    case PLAYER_STATE_FREEGAME:
      return bowl::Next::FreeGame;
    case PLAYER_STATE_GARVONA_JP:
      return bowl::Next::PickJackpot;
    case PLAYER_STATE_JPGAME:
      return bowl::Next::SharedJackpot;
    default:
      throw Error("there is no such state");
  }
}

// Cells that the server has left out are no symbols.
bowl::Face faceOf(const ReelFaces& reels, size_t rows = 3) {
  bowl::Face face;
  for (size_t cell = 0; cell < 5 * rows; ++cell) {
    const size_t reel = cell / rows, row = cell % rows;
    const bool isThere = reel < reels.size() && row < reels[reel].m_vecFaceData.size();
    face.push_back(isThere ? reels[reel].m_vecFaceData[row].m_iSymbol : -1);
  }
  return face;
}

bowl::Strips stripsOf(const ReelStrips& reels) {
  bowl::Strips strips;
  for (const long_symbols::ReelData& reel : reels) strips.push_back(reel.m_vecReelData);
  return strips;
}

}  // namespace

std::unique_ptr<LocalServer> LongClient::makeLocalServer() const {
  auto server = std::make_unique<long_symbols::LongLocalServer>();
  server->m_iLocalMoney = 50'000;
  server->m_bisFreeGame = m_bisFreeGame;
  server->m_bisJP = m_bisJP;
  server->m_iBinusWin = m_iBinusWin;
  if (!m_vecFirstPots.empty()) server->m_vecFirstPots = m_vecFirstPots;
  return server;
}

void LongClient::listen() {
  using enum long_symbols::GameToUser;
  using enum long_symbols::UserToGame;
  rules.head = isLocal() ? &CommandHead::withResult : &CommandHead::withCounter;
  count.isAdopted = true;
  jackpot.connect(*this,
                  {GV_U2G_JPGAME_START_REQ, GV_U2G_JPGAME_SPIN_REQ, GV_U2G_JPGAME_SETTLE_REQ, GV_G2U_JPGAME_START_ACK,
                   GV_G2U_JPGAME_SPIN_ACK, GV_G2U_JPGAME_SETTLE_ACK, GV_G2U_BROADCAST_JP_ACK});
  listenToJoin();
  listenToSpins();
  for (const uint8_t type : {GV_G2U_MAINGAME_SETTLE_ACK, GV_G2U_FREEGAME_SETTLE_ACK, GV_G2U_GRAVONA_JPGAME_SETTLE_ACK})
    onAnswer<int32_t>(type, [this](int32_t status) {
      play.next = nextOf(status);
      pick.goesOn = play.next == bowl::Next::PickJackpot;
    });
  onAnswer<int32_t>(GV_G2U_FREEGAME_START_ACK, [this](int32_t spins) { play.m_iFreeTotalTimes = spins; });
  onAnswer<int32_t, int32_t, int32_t, int32_t, std::array<int32_t, kEggContents>, int32_t>(
      GV_G2U_GRAVONA_JPGAME_SPIN_ACK,
      [this](int32_t /*egg*/, int32_t content, int32_t win, int32_t bonus, const auto& left, int32_t level) {
    checkRange(content, GRAND_NUM, INGOT_NUM);
    pick = {content, win, bonus, level, left};
  });
  on<std::vector<int32_t>>(GV_G2U_BROADCAST_GRAVONA_JP_ACK, [this](const std::vector<int32_t>& pots) {
    potsChanged(pots);
  }).head(&CommandHead::none);
}

void LongClient::listenToJoin() {
  using namespace long_symbols;
  Route& join = isLocal()
                    ? on<ThemeInfo, GameSettings, RecoverData, JPInfomation>(
                          GV_G2U_JOIN_LOBBY_COMPLETE, {this, &LongClient::Recv_JoinLobbyComplete})
                    : on<int32_t, int32_t, ThemeInfo, GameSettings, RecoverData, JPInfomation>(
                          GV_G2U_JOIN_LOBBY_COMPLETE, [this](int32_t first, int32_t period, const auto&... records) {
    count.begin(first, period);
    Recv_JoinLobbyComplete(records...);
  });
  join.head(&CommandHead::withResult);
  on<ReelStrips>(GV_G2U_REEL_INFO_ACK, [this](const ReelStrips& reels) {
    checkStrips(stripsOf(reels));
    room.mainStrips = stripsOf(reels);
    if (!std::exchange(m_bReelInfoAck, true)) stripsArrived();
  });
  on<std::array<ReelStrips, kModes>>(GV_G2U_FREE_REEL_INFO_ACK, [this](const auto& dragonFirst) {
    for (const ReelStrips& reels : dragonFirst) checkStrips(stripsOf(reels));
    std::transform(dragonFirst.rbegin(), dragonFirst.rend(), m_vecFreeGameReel.begin(), &stripsOf);
    room.freeStrips = m_vecFreeGameReel[0];
    if (!std::exchange(m_bFreeReelInfoAck, true)) stripsArrived();
  });
}

void LongClient::Recv_JoinLobbyComplete(const long_symbols::ThemeInfo& theme,
                                        const long_symbols::GameSettings& settings,
                                        const long_symbols::RecoverData& before,
                                        const long_symbols::JPInfomation& jackpots) {
  using namespace long_symbols;
  bowl::Room joined{.m_iRatio = theme.m_iRatio,
                    .m_iMinGate = theme.m_iMinGate,
                    .m_iMaxGate = theme.m_iMaxGate,
                    .m_vecBaseBetRange = theme.m_vecBaseBetRange,
                    .m_vecLineBetRange = theme.m_vecLineBetRange,
                    .pots = jackpots.m_vecGravonaJPBoardValues,
                    .m_iJPMode = jackpots.m_iJPMode,
                    .m_pjpLevel = theme.m_pjpLevel,
                    .m_vecJPBoardValues = jackpots.m_vecJPBoardValues};
  for (const GameOdds& odds : settings.m_vecMainSymbolOdds)
    joined.odds.push_back({odds.m_iOdds5Symbol, odds.m_iOdds4Symbol, odds.m_iOdds3Symbol});
  checkBets(joined);
  if (settings.m_vecFreeGameTimes.size() < kModes) throw Error("a free game has no number of spins");

  room = std::move(joined);
  const bool isInFree = before.m_iStatus == PLAYER_STATE_FREEGAME || before.m_iStatus == PLAYER_STATE_FREEGAME_START;
  recovery = {isInFree ? nextOf(before.m_iStatus) : bowl::Next::MainGame,
              lastFace(faceOf(before.m_vecMainReelFace), kSymbols),
              before.m_iCurBaseBet,
              before.m_iCurLineBet,
              before.m_iCurTotalBet,
              before.m_iFreeRunTimes,
              before.m_iFreeTotalTimes,
              before.m_iFreeAccumulateWin,
              before.m_iGravonaLevel};
  play = {.spin = {.m_iTotalWin = before.m_iMainTotalWin}, .m_iBowlLv = before.m_iGravonaLevel};
  m_vecFreeGameTimes = settings.m_vecFreeGameTimes;
  m_iFreeSelectIndex = size_t(before.m_iFreeSelectIndex) < kModes ? before.m_iFreeSelectIndex : 0;
  m_bReelInfoAck = m_bFreeReelInfoAck = false;
  request(GV_U2G_REEL_INFO_REQ, count.now);
  request(GV_U2G_FREE_REEL_INFO_REQ, count.now);
}

void LongClient::stripsArrived() {
  if (m_bReelInfoAck && m_bFreeReelInfoAck && !room.m_vecLineBetRange.empty()) joinComplete();
}

void LongClient::listenToSpins() {
  using enum long_symbols::GameToUser;
  using Marks = std::vector<int32_t>;
  // The bets and the credit say nothing that the session does not.
  onAnswer<std::array<int32_t, 5>>(GV_G2U_CHARGE_FAILED, [this](const auto& failed) {
    play.spin = {.m_bChargeFailed = true, .m_iReason = failed[0]};
  });
  onAnswer<int32_t, int32_t, ReelFaces, Marks, int32_t>(
      GV_G2U_MAINGAME_SPIN_ACK,
      [this](int32_t win, int32_t scatterWin, const ReelFaces& face, const Marks& marks, int32_t level) {
    checkFace(faceOf(face), kSymbols);
    play.spin = {false, faceOf(face), win, scatterWin, marks};
    play.m_iBowlLv = level;
  });
  onAnswer<int32_t, int32_t, ReelFaces, ReelFaces, int8_t, Marks, int32_t, int32_t, int32_t, int32_t, int32_t>(
      GV_G2U_FREEGAME_SPIN_ACK,
      [this](int32_t win, int32_t scatterWin, const ReelFaces& face, const ReelFaces& grown, int8_t hasGrown,
             const Marks& marks, int32_t total, int32_t played, int32_t added, int32_t freeWin, int32_t level) {
    checkFace(faceOf(face), kSymbols);
    play = {play.next, {false, faceOf(face), win, scatterWin, marks, faceOf(grown, 5), hasGrown > 0},
            level,     played,
            total,     added,
            freeWin};
  });
}

void LongClient::send_Spin_Req(int32_t iBaseBet, int32_t iLineBet) {
  ask({long_symbols::GV_G2U_MAINGAME_SPIN_ACK, long_symbols::GV_G2U_CHARGE_FAILED},
      long_symbols::GV_U2G_MAINGAME_SPIN_REQ, count.now, iBaseBet, iLineBet);
}

void LongClient::send_SpinSettle_Req() {
  ask({long_symbols::GV_G2U_MAINGAME_SETTLE_ACK}, long_symbols::GV_U2G_MAINGAME_SETTLE_REQ, count.now);
}

void LongClient::Send_FreeStartReq(int32_t iFreeSelectIndex) {
  ask({long_symbols::GV_G2U_FREEGAME_START_ACK}, long_symbols::GV_U2G_FREEGAME_START_REQ, count.now, iFreeSelectIndex);
}

void LongClient::Send_FreeSpinReq() {
  ask({long_symbols::GV_G2U_FREEGAME_SPIN_ACK, long_symbols::GV_G2U_CHARGE_FAILED},
      long_symbols::GV_U2G_FREEGAME_SPIN_REQ, count.now);
}

void LongClient::Send_FreeSettleReq() {
  ask({long_symbols::GV_G2U_FREEGAME_SETTLE_ACK}, long_symbols::GV_U2G_FREEGAME_SETTLE_REQ, count.now);
}

void LongClient::Send_JpSpinReq(int32_t egg) {
  ask({long_symbols::GV_G2U_GRAVONA_JPGAME_SPIN_ACK}, long_symbols::GV_U2G_JPGAME_GRAVONA_SPIN_REQ, count.now, egg);
}

void LongClient::Send_JpSettleReq() {
  ask({long_symbols::GV_G2U_GRAVONA_JPGAME_SETTLE_ACK}, long_symbols::GV_U2G_JPGAME_GRAVONA_SETTLE_REQ, count.now);
}
