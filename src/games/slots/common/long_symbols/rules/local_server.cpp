/*
 * Plays the server's part on the local machine: handlers registered by request type answer with a
 * scripted or random outcome. A spin request only reports its result; the settle request after it
 * tells the client which state comes next. The free game runs on m_iFreeSpinTimes against
 * m_iFreeSpinsInAll, which startFree resets and scripted spins extend. The egg game runs on
 * m_iPick and m_vecJpCount, which startJackpot must set before the first pick.
 */
#include "games/slots/common/long_symbols/rules/local_server.h"

#include "engine/core/number.h"
#include "games/slots/common/long_symbols/rules/local_script.h"
#include "games/slots/common/long_symbols/rules/protocol.h"
#include "games/slots/common/long_symbols/rules/records.h"

namespace long_symbols {
namespace {

constexpr int32_t kFreeSpinWin = 2000, kBonusWin = 200;
constexpr int32_t kEggReported = 5;  // whatever the player has picked

// Both ends count: range leaves out its upper bound, hence the + 1.
int32_t among(int32_t from, int32_t to) { return eng::Random::global().range(from, to + 1); }

ReelFace reelOf(std::initializer_list<int32_t> symbols) {
  ReelFace reel;
  for (const int32_t s : symbols) reel.m_vecFaceData.push_back({s});
  return reel;
}

std::vector<ReelFace> randomFace(int32_t from, int32_t to) {
  std::vector<ReelFace> face;
  for (int reel = 0; reel < 5; ++reel) face.push_back(reelOf({among(from, to), among(from, to), among(from, to)}));
  return face;
}

// Five groups with equal chances, so an ordinary symbol comes in one cell of five and the ace to
// eight share that fifth.
int32_t freeSymbol() {
  switch (among(0, 4)) {
    case 0:
      return among(SymbolNum::DEF_SYMBOL_ACE, SymbolNum::DEF_SYMBOL_EIGHT);
    case 1:
      return SymbolNum::DEF_SYMBOL_GOLD_HORSE;
    case 2:
      return SymbolNum::DEF_SYMBOL_SPECIAL_EIGHT;
    case 3:
      return SymbolNum::DEF_SYMBOL_WILD;
    default:
      return SymbolNum::DEF_SYMBOL_SCATTER;
  }
}

// Turns the three rows of the window into the five cells of the grown column, empty ones included,
// as the client gets them next to the plain face.
ReelFace grown(const ReelFace& reel, const Pieces& pieces) {
  const auto& rows = reel.m_vecFaceData;
  ReelFace column;
  for (const int32_t s : growthOf(rows[0].m_iSymbol, rows[1].m_iSymbol, rows[2].m_iSymbol, pieces).column)
    column.m_vecFaceData.push_back({s});
  return column;
}

// The blanks only part the reels: "00010 01110" gives ten marks.
std::vector<int32_t> marksIn(std::string_view digits) {
  std::vector<int32_t> marks;
  for (const char c : digits)
    if (c != ' ') marks.push_back(c - '0');
  return marks;
}

ThemeInfo theme() {
  return {.m_iRatio = 1,
          .m_iMaxBet = 6400,
          .m_iMinBaseBet = 48,
          .m_iMaxBaseBet = 128,
          .m_iMinLineBet = 1,
          .m_iMaxLineBet = 50,
          .m_iMinGate = 0,
          .m_iMaxGate = 10'000'000,
          .m_vecBaseBetRange = {48, 68, 88, 108, 128},
          .m_vecLineBetRange = {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 15, 20, 30, 40, 50},
          .m_pjpLevel = {{50, 100}, {50, 100}}};
}

GameSettings settingsOfGame() {
  return {.m_vecFreeGameTimes = {12, 10, 8, 6, 4},
          .m_vecMainSymbolOdds = {{5, 10, 50},
                                  {150, 180, 300},
                                  {35, 88, 180},
                                  {20, 45, 125},
                                  {15, 25, 100},
                                  {10, 15, 88},
                                  {10, 15, 30},
                                  {10, 15, 30},
                                  {10, 15, 30},
                                  {10, 15, 30},
                                  {5, 10, 15},
                                  {5, 10, 15},
                                  {5, 10, 15},
                                  {5, 10, 15},
                                  {2, 3, 8}},
          .m_iFeatureWildOdds = 3};
}

}  // namespace

LongLocalServer::LongLocalServer() {
  on<>(GV_U2G_MAINGAME_SPIN_REQ, {this, &LongLocalServer::spin});
  on<>(GV_U2G_MAINGAME_SETTLE_REQ, {this, &LongLocalServer::settle});
  on<int32_t, int32_t>(GV_U2G_FREEGAME_START_REQ, {this, &LongLocalServer::startFree});
  on<>(GV_U2G_FREEGAME_SPIN_REQ, {this, &LongLocalServer::spinFree});
  on<>(GV_U2G_FREEGAME_SETTLE_REQ, {this, &LongLocalServer::settleFree});
  on<>(GV_U2G_JPGAME_GRAVONA_SPIN_REQ, {this, &LongLocalServer::pickEgg});
  on<>(GV_U2G_JPGAME_GRAVONA_SETTLE_REQ, {this, &LongLocalServer::settleEgg});
}

void LongLocalServer::join() {
  JoinLocalServer();
  // The strips follow the join reply, which brings the settings and the player's state.
  _send_ReelInfomationAck();  // unasked
  _send_FreeReelInfomationAck();
}

void LongLocalServer::update(float secs) {
  constexpr float every = 5;
  // Time adds up over the frames until 5 seconds are reached. The count then starts from 0, so
  // what went beyond the 5 is dropped.
  if ((m_fSinceBroadcast += secs) < every) return;
  m_fSinceBroadcast = 0;
  _send_GVJPBrocast();
}

void LongLocalServer::JoinLocalServer() {
  RecoverData player;
  player.m_iCurBaseBet = player.m_iCurTotalBet = 68;
  player.m_iCurLineBet = 1;
  player.m_vecMainReelFace = randomFace(0, 9);
  player.m_vecEnableFreeGame = {0, 0, 0, 1, 0};
  player.m_iFreeSelectIndex = 1;

  reply(GV_G2U_JOIN_LOBBY_COMPLETE, 0, theme(), settingsOfGame(), player,
        JPInfomation{0, {20000, 10000, 5000, 3000}, m_vecFirstPots});
}

void LongLocalServer::sendStrips(uint8_t type, std::vector<int8_t> strip) {
  // All five reels get the same strip.
  const std::vector<ReelData> reels(5, {std::move(strip)});
  reply(type, 0, reels, reels, reels, reels, reels);  // one for each mode; the main game reads the first only
}

void LongLocalServer::_send_ReelInfomationAck() {
  sendStrips(GV_G2U_REEL_INFO_ACK, {5, 9, 15, 0, 3, 1, 17, 2, 4, 8, 6, 7});
}

void LongLocalServer::_send_FreeReelInfomationAck() {
  sendStrips(GV_G2U_FREE_REEL_INFO_ACK, {0, 13, 9, 14, 12, 32, 32, 19, 18, 17, 32, 32, 15, 11, 10});
}

void LongLocalServer::_send_GVJPBrocast() {
  reply(GV_G2U_BROADCAST_GRAVONA_JP_ACK, std::vector<int32_t>{20000, 10000, 5000, 3000});
}

// The face is drawn at random first, and fixed cells are then put over it, so the outcome that the
// flags ask for is certain. The bet plays no part in it.
void LongLocalServer::spin() {
  std::vector<ReelFace> face;
  const auto put = [&face](size_t reel, size_t row, int32_t symbol) {
    face[reel].m_vecFaceData[row].m_iSymbol = symbol;
  };
  if (m_bisFreeGame) {
    face = randomFace(4, 15);
    // Three scatters on the first three reels, to go with the free game that settle announces
    // next.
    put(0, 2, SymbolNum::DEF_SYMBOL_SCATTER);
    put(1, 1, SymbolNum::DEF_SYMBOL_SCATTER);
    put(2, 2, SymbolNum::DEF_SYMBOL_SCATTER);
  } else {
    face = randomFace(0, 9);
    put(1, 0, SymbolNum::DEF_SYMBOL_WILD);
    put(2, 1, SymbolNum::DEF_SYMBOL_SCATTER);
    put(4, 1, SymbolNum::DEF_SYMBOL_WILD);
    put(2, 2, SymbolNum::DEF_SYMBOL_FEATURE_WILD);
  }
  // The 15 zeros are the marks of five reels with three rows: no cell is shown as winning.
  reply(GV_G2U_MAINGAME_SPIN_ACK, 0, m_iTotalWin, 0, face, std::vector<int32_t>(15), m_iBowlLv);
}

void LongLocalServer::settle() {
  // The free game goes before the jackpot when both flags are set.
  const PlayerState next = m_bisFreeGame ? PLAYER_STATE_FREEGAME_START
                           : m_bisJP     ? PLAYER_STATE_GARVONA_JP
                                         : PLAYER_STATE_MAINGAME;
  // Before the reply, so that the counts are fresh when the first pick comes.
  if (next == PLAYER_STATE_GARVONA_JP) startJackpot();
  reply(GV_G2U_MAINGAME_SETTLE_ACK, 0, int32_t(next));
}

// Only the second number, the mode, is used. With m_iFreeSpinTimes back at 0 the script begins
// again from its first spin.
void LongLocalServer::startFree(int32_t, int32_t mode) {
  m_iMode = mode;
  m_iFreeSpinTimes = m_iFreeAccumulateWin = 0;
  m_iFreeSpinsInAll = m_iFreeTotalTimes;
  m_bJackpotDue = false;
  reply(GV_G2U_FREEGAME_START_ACK, 0, m_iFreeSpinsInAll);
}

void LongLocalServer::spinFree() {
  const Pieces pieces = piecesOf(m_iMode);
  // Read before the count goes up, so the first free spin takes script 0.
  const ScriptedSpin& script = scriptedSpin(size_t(m_iFreeSpinTimes));
  std::vector<ReelFace> face(5), columns;
  for (ReelFace& reel : face) reel = reelOf({freeSymbol(), freeSymbol(), freeSymbol()});
  // A negative symbol stands for a piece of the current mode: kPiece1 gives index -1 - (-1) = 0,
  // and kPiece3 gives -1 - (-3) = 2. This has to precede the growing below, which looks for these
  // pieces.
  for (const auto& [reel, row, symbol] : script.cells)
    face[size_t(reel)].m_vecFaceData[size_t(row)].m_iSymbol = symbol < 0 ? pieces[size_t(kPiece1 - symbol)] : symbol;
  for (const ReelFace& reel : face) columns.push_back(grown(reel, pieces));

  ++m_iFreeSpinTimes;
  // Added at once, so that this reply already carries the new total and settleFree counts the
  // extra spins. Spins 1 and 2 of the script add 6 each, 12 in all.
  m_iFreeSpinsInAll += script.moreSpins;
  m_iFreeAccumulateWin += kFreeSpinWin;
  m_bJackpotDue = script.jackpot;

  constexpr int8_t grows = 1;  // some reel does in every scripted spin
  reply(GV_G2U_FREEGAME_SPIN_ACK, 0, kFreeSpinWin, 0, face, columns, grows, marksIn(script.wins), m_iFreeSpinsInAll,
        m_iFreeSpinTimes, script.moreSpins, m_iFreeAccumulateWin, m_iBowlLv);
}

void LongLocalServer::settleFree() {
  PlayerState next = m_iFreeSpinTimes < m_iFreeSpinsInAll ? PLAYER_STATE_FREEGAME : PLAYER_STATE_MAINGAME;
  // The exchange clears the flag, so one scripted jackpot leads to one egg game. It goes before
  // the free spins still left, to which settleEgg returns.
  if (std::exchange(m_bJackpotDue, false)) {
    next = PLAYER_STATE_GARVONA_JP;
    startJackpot();
  }
  reply(GV_G2U_FREEGAME_SETTLE_ACK, 0, int32_t(next));
}

// The counts are indexed by an egg's content and go down with each pick.
void LongLocalServer::startJackpot() {
  m_iPick = 0;
  m_vecJpCount = {9, 6, 3, 3, 3};
}

void LongLocalServer::pickEgg() {
  const ScriptedPick& pick = scriptedPick(m_iPick++, m_bisBonus);
  --m_vecJpCount[size_t(pick.content)];
  // The type of the win stays 0 until the pick that wins, which ends the game. With the bonus on,
  // its amount is sent with every pick, not just with the third ingot.
  reply(GV_G2U_GRAVONA_JPGAME_SPIN_ACK, 0, kEggReported, int32_t(pick.content), pick.win,
        m_bisBonus ? kBonusWin : m_iBinusWin, m_vecJpCount, int32_t(pick.win ? pick.content : 0));
}

void LongLocalServer::settleEgg() {
  PlayerState next = PLAYER_STATE_GARVONA_JP;
  // pickEgg has already moved m_iPick on, so the pick being settled is the one before. Only a
  // winning pick leaves the egg game: with 4 of 20 free spins played it goes back to them, with 20
  // of 20 to the main game.
  if (scriptedPick(m_iPick - 1, m_bisBonus).win)
    next = m_iFreeSpinTimes < m_iFreeSpinsInAll ? PLAYER_STATE_FREEGAME : PLAYER_STATE_MAINGAME;
  reply(GV_G2U_GRAVONA_JPGAME_SETTLE_ACK, 0, int32_t(next));
}

}  // namespace long_symbols
