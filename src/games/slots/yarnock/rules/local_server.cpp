/*
 * Answers Yarnock's requests with prepared results and keeps the player's money itself. The
 * constructor ties each request to its handler, and the two public settings pick what a main or
 * bonus spin brings. A spin leaves its win in m_iOwed, and the settlement that follows moves it to
 * the balance, so a spin must be settled before the next win overwrites it. In the fever the
 * settlement also moves the counter that selects the next face.
 */
#include "games/slots/yarnock/rules/local_server.h"

#include "engine/core/number.h"

using enum YrnK_Protocol::Command;
using enum YrnK_Protocol::PlayerState;
using eng::Random;

namespace {

// Fever spins count from 0, so a fever has five. 10 is one past Bonus, the highest symbol, and so
// names none.
constexpr int32_t kLastFeverSpin = 4, kNobody = 10;

// Every index from 0 to 17 first gets a blank entry, and each win then replaces the one its index
// names. The list therefore keeps its full length and order whatever order the wins come in, and
// an index must be below kLineEntries.
std::vector<YrnK_LineInfo> linesWith(std::vector<YrnK_LineInfo> wins) {
  std::vector<YrnK_LineInfo> lines;
  for (int32_t i = 0; i < YrnK_Protocol::kLineEntries; ++i)
    lines.push_back({i, 0, std::vector<uint8_t>(slot::kReels, slot::kNoCell)});
  for (YrnK_LineInfo& win : wins) {
    // Fills a short win up to five places: {1, 4, 7} gets two kNoCell behind it.
    win.m_vecSymbolWin.resize(slot::kReels, slot::kNoCell);
    lines[size_t(win.m_iLineIndex)] = win;
  }
  return lines;
}

std::vector<int32_t> randomFace() {
  std::vector<int32_t> face(slot::kCells);
  for (int32_t& symbol : face) symbol = Random::global().range(0, YrnK_Protocol::Bonus + 1);
  return face;
}

}  // namespace

YrnK_GameSettings YrnK_LocalServer::setting() {
  // The rows follow the order of the record's fields. The attacks' odds are indexed by
  // BonusSymbol, so EARTHQUAKE pays 20; from level 5 on the level odds stay at 1000. The ring's
  // test reads these numbers.
  return {{{1000, 200, 50, 0},
           {400, 80, 20, 0},
           {200, 40, 15, 0},
           {160, 30, 10, 0},
           {100, 20, 7, 0},
           {60, 15, 5, 0},
           {40, 10, 3, 0},
           {20, 5, 2, 0}},
          {1, 3, 10, 20},
          {50, 100, 250, 500, 1000, 1000, 1000, 1000, 1000, 1000},
          {10000, 8000, 5000, 5000, 3000, 3000, 2000, 2000}};
}

YrnK_LocalServer::YrnK_LocalServer() {
  m_iLocalMoney = 300'000;
  on<>(YrnK_U2G_MAINGAME_SPIN_REQ, {this, &YrnK_LocalServer::spin});
  on<>(YrnK_U2G_MAINGAME_SETTLE_REQ, {this, &YrnK_LocalServer::settle});
  on<>(YrnK_U2G_FEVERGAME_SPIN_REQ, {this, &YrnK_LocalServer::feverSpin});
  on<>(YrnK_U2G_FEVERGAME_SETTLE_REQ, {this, &YrnK_LocalServer::feverSettle});
  on<>(YrnK_U2G_BONUSGAME_START_REQ, {this, &YrnK_LocalServer::bonusStart});
  on<>(YrnK_U2G_BONUSGAME_SPIN_REQ, {this, &YrnK_LocalServer::bonusSpin});
  on<>(YrnK_U2G_BONUSGAME_SETTLE_REQ, {this, &YrnK_LocalServer::bonusSettle});
}

void YrnK_LocalServer::join() {
  constexpr int kStrips = 15, kStripLength = 50;
  YrnK_ThemeInfo theme{.m_iMaxGate = 3'000'000, .m_vecLineBet = {2, 3, 4, 5, 6, 7, 8, 9, 10, 20, 30, 40, 50}};
  // The first values come to 1000, 6000, 11000 and 16000.
  for (int32_t i = 0; i < 4; ++i) theme.m_pjpLevel.push_back({1000 + 5000 * i, 50});
  YrnK_ReelInfo strips{std::vector<Slot_ReelData>(kStrips)};
  for (Slot_ReelData& strip : strips.m_vecMainGameReel)
    for (int i = 0; i < kStripLength; ++i)
      strip.m_vecReel.push_back(uint8_t(Random::global().range(0, YrnK_Protocol::Bonus + 1)));
  // The fever symbol is -1 because 0 would name Wild.
  reply(YrnK_G2U_JOIN_LOBBY_COMPLETE, 0, theme, setting(),
        YrnK_RecoverData{.m_vecMainReelFace = {3, 5, 4, 2, 1, 6, 7, 8, 7, 9, 5, 0, 1, 6, 3},
                         .m_iCurSelectLine = YrnK_Protocol::kLines,
                         .m_iFeverSymbol = -1},
        std::vector<int32_t>{100, 500, 2000, 5000}, strips, int32_t(0));
}

void YrnK_LocalServer::spin() {
  // Nothing has no case below and keeps these defaults: a random face, blank lines and a total of
  // 0, whatever the face happens to show.
  YrnK_SpinAck ack{.m_vecFirstReelFace = randomFace(), .m_vecLineInfo = linesWith({})};
  switch (m_iMainSpinType) {
    case FourLines:
      ack.m_iTotalWin = 2000;
      ack.m_vecFirstReelFace = {5, 4, 7, 5, 4, 0, 5, 4, 7, 4, 2, 1, 4, 2, 1};
      // The total is the sum of these four wins of 500. Cells 2, 5 and 8 hold 7, 0 and 7, so the
      // wild completes that line; entry 14 is read from the right.
      ack.m_vecLineInfo =
          linesWith({{0, 500, {1, 4, 7}}, {1, 500, {0, 3, 6}}, {2, 500, {2, 5, 8}}, {14, 500, {7, 9, 12}}});
      break;
    case Fever:
    case FeverAllSame:
      // Kept for feverSpin, so that a new choice of m_iMainSpinType during the fever does not
      // change how it ends.
      m_bHaveFeverAllSame = m_iMainSpinType == FeverAllSame;
      ack.m_iNextStatus = PLAYER_STATE_FEVERGAME;
      // Symbol 4 stands in cells 0, 2, 12 and 14 alone and no cell is wild, which is what
      // standsInCorners asks of a fever's first face.
      ack.m_vecFirstReelFace = {4, 1, 4, 3, 5, 6, 6, 2, 1, 5, 6, 3, 4, 2, 4};
      break;
    case BonusGame:
      ack.m_iNextStatus = PLAYER_STATE_BONUSGAME;
      ack.m_vecFirstReelFace = {9, 9, 2, 4, 9, 6, 9, 9, 1, 7, 8, 3, 2, 4, 6};
      ack.m_iCurBonusLevel = ack.m_iRemainingBonusTimes = 1;
  }
  // Both faces go out alike: this server joins no wilds into a bar.
  ack.m_vecMainReelFace = ack.m_vecFirstReelFace;
  m_iOwed = ack.m_iTotalWin;
  reply(YrnK_G2U_MAINGAME_SPIN_ACK, 0, ack);
}

void YrnK_LocalServer::settle() {
  // The exchange empties m_iOwed as it reads it, so a second settlement adds 0.
  m_iLocalMoney += std::exchange(m_iOwed, 0);
  const bool isFever = m_iMainSpinType == Fever || m_iMainSpinType == FeverAllSame;
  // The state is taken from the setting, not from the answer already sent, so the setting must
  // stay the same from a spin to its settlement.
  reply(YrnK_G2U_MAINGAME_SETTLE_ACK, 0,
        isFever                        ? PLAYER_STATE_FEVERGAME
        : m_iMainSpinType == BonusGame ? PLAYER_STATE_BONUSGAME
                                       : PLAYER_STATE_MAINGAME);
}

void YrnK_LocalServer::feverSpin() {
  // A cell that shows 4 keeps it in all later faces, so the symbol spreads from spin to spin; in
  // the last only cells 5 and 13 lack it.
  static const std::vector<int32_t> faces[] = {{4, 4, 4, 4, 6, 2, 1, 1, 4, 3, 8, 4, 4, 5, 4},
                                               {4, 4, 4, 4, 8, 3, 2, 4, 4, 4, 4, 4, 4, 7, 4},
                                               {4, 4, 4, 4, 6, 8, 4, 4, 4, 4, 4, 4, 4, 3, 4},
                                               {4, 4, 4, 4, 4, 7, 4, 4, 4, 4, 4, 4, 4, 1, 4},
                                               {4, 4, 4, 4, 4, 5, 4, 4, 4, 4, 4, 4, 4, 3, 4}};
  // Counts 0 to 3 bring no win. The counter moves in feverSettle, so asking again without settling
  // gives the same face.
  if (m_iFeverSpinTimes < kLastFeverSpin)
    return reply(YrnK_G2U_FEVERGAME_SPIN_ACK, 0,
                 YrnK_FeverSpinAck{PLAYER_STATE_FEVERGAME, 0, faces[m_iFeverSpinTimes], linesWith({}), kNobody});
  const int32_t total = m_bHaveFeverAllSame ? 50'000 : 11'000;
  m_iOwed = total;
  // Here a full face of 4 and the symbol's number stand for the win, and the list of lines stays
  // empty.
  if (m_bHaveFeverAllSame)
    return reply(YrnK_G2U_FEVERGAME_SPIN_ACK, 0,
                 YrnK_FeverSpinAck{PLAYER_STATE_MAINGAME, total, std::vector<int32_t>(slot::kCells, 4), {}, 4});
  // None of these wins names cell 5 or 13, the two without a 4.
  const std::vector<YrnK_LineInfo> wins{
      {0, 1000, {1, 4, 7, 10}},     {7, 1000, {1, 3, 6, 9}},       {1, 2000, {0, 3, 6, 9, 12}},
      {10, 2000, {0, 3, 6, 9, 12}}, {3, 2000, {0, 4, 8, 10, 12}},  {12, 2000, {0, 4, 8, 10, 12}},
      {4, 2000, {2, 4, 6, 10, 14}}, {13, 2000, {2, 4, 6, 10, 14}}, {5, 2000, {0, 3, 7, 9, 12}},
      {14, 2000, {0, 3, 7, 9, 12}}, {11, 500, {8, 11, 14}},        {15, 500, {7, 11, 14}}};
  reply(YrnK_G2U_FEVERGAME_SPIN_ACK, 0,
        YrnK_FeverSpinAck{PLAYER_STATE_MAINGAME, total, faces[kLastFeverSpin], linesWith(wins), kNobody});
}

void YrnK_LocalServer::feverSettle() {
  m_iLocalMoney += std::exchange(m_iOwed, 0);
  // Must be worked out before the counter changes, as the answer below needs it too. After count 4
  // the counter returns to 0, where the next fever begins.
  const bool isLast = m_iFeverSpinTimes == kLastFeverSpin;
  m_iFeverSpinTimes = isLast ? 0 : m_iFeverSpinTimes + 1;
  reply(YrnK_G2U_FEVERGAME_SETTLE_ACK, 0, isLast ? PLAYER_STATE_MAINGAME : PLAYER_STATE_FEVERGAME);
}

void YrnK_LocalServer::bonusStart() {
  // Level and total outlive a bonus game, so each start has to reset them.
  m_iBonusCurLevel = 1;
  m_iBonusTotalWin = 0;
  reply(YrnK_G2U_BONUSGAME_START_ACK, 0, PLAYER_STATE_BONUSGAME, m_iBonusCurLevel, 1);
}

void YrnK_LocalServer::bonusSpin() {
  constexpr int32_t kWin = 500, kTopLevel = 10;
  const auto symbol = yarnock::BonusSymbol(m_iBonusSpinState);
  const bool isOver = symbol == yarnock::BonusSymbol::EXIT;
  // The level rises before the answer is built, which thus carries the new one; at 10 it stays.
  if (symbol == yarnock::BonusSymbol::ULTRA_SKILL) m_iBonusCurLevel = std::min(m_iBonusCurLevel + 1, kTopLevel);
  m_iBonusTotalWin += kWin;
  // Only this spin's win is owed, since every bonus spin is settled by itself. After two spins the
  // total sent is 1000, but each settlement adds 500.
  m_iOwed = kWin;
  reply(YrnK_G2U_BONUSGAME_SPIN_ACK, 0,
        YrnK_BonusSpinAck{isOver ? PLAYER_STATE_MAINGAME : PLAYER_STATE_BONUSGAME, m_iBonusSpinState, kWin,
                          m_iBonusCurLevel, !isOver, m_iBonusTotalWin});
}

void YrnK_LocalServer::bonusSettle() {
  m_iLocalMoney += std::exchange(m_iOwed, 0);
  // Reads the same setting as bonusSpin, so that must not change in between either.
  const bool isOver = yarnock::BonusSymbol(m_iBonusSpinState) == yarnock::BonusSymbol::EXIT;
  reply(YrnK_G2U_BONUSGAME_SETTLE_ACK, 0, isOver ? PLAYER_STATE_MAINGAME : PLAYER_STATE_BONUSGAME);
}
