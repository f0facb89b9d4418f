#include "games/slots/ombrisk/rules/local_server.h"

#include <algorithm>

#include "engine/core/number.h"

using Protocol = Ombrisk_Protocol;
using enum Ombrisk_Protocol::Command;
using enum Ombrisk_Protocol::Symbol;

namespace {

constexpr int32_t kScatterWin = 200, kJackpotMode = 9, kPicks = 3, kInJackpot = Protocol::RECOVER_JP;
constexpr int kReels = slot::kReels;

int32_t between(int32_t from, int32_t end) { return eng::Random::global().range(from, end); }

const PX31_GameSetting& odds() {
  static const PX31_GameSetting table{{0, 10, 40, 200, 1000}, {0, 4, 40, 150, 500}, {0, 4, 40, 150, 500},
                                      {0, 0, 20, 100, 400},   {0, 0, 20, 100, 400}, {0, 0, 20, 50, 400},
                                      {0, 0, 20, 50, 400},    {0, 0, 10, 30, 200},  {0, 0, 10, 30, 200},
                                      {0, 0, 10, 20, 200},    {0, 0, 10, 20, 200},  {0, 0, 4, 0, 0}};
  return table;
}

int32_t oddsOf(uint8_t symbol, int32_t length) {
  const PX31_GameSetting& o = odds();
  const PX31_Odds* const bySymbol[] = {&o.m_odds1Line, &o.m_odds2Line,  &o.m_odds3Line, &o.m_odds4Line,
                                       &o.m_odds5Line, &o.m_odds6Line,  &o.m_odds7Line, &o.m_odds8Line,
                                       &o.m_odds9Line, &o.m_odds10Line, &o.m_odds11Line};
  return symbol >= SYMBOL_PANDA && symbol <= SYMBOL_9 ? (*bySymbol[symbol - 1])[size_t(length - 1)] : 0;
}

bool winsFreeGames(const std::vector<uint8_t>& face) { return std::ranges::count(face, SYMBOL_SCATER) >= 3; }

int32_t sumOf(const std::vector<PX31_LineInfo>& lines) {
  int32_t sum = 0;
  for (const PX31_LineInfo& line : lines) sum += line.m_lineWin;
  return sum;
}

}  // namespace

Ombrisk_LocalSever::Ombrisk_LocalSever() {
  m_iLocalMoney = 30'000;
  on<PX31_MainSpinReq>(MAIN_SPIN, {this, &Ombrisk_LocalSever::spin});
  on<>(MAIN_SETTLE, {this, [this] { reply(MAIN_SETTLE, 0); }});
  on<>(FREE_SPIN, {this, &Ombrisk_LocalSever::freeSpin});
  on<>(FREE_SETTLE, {this, [this] { reply(FREE_SETTLE); }});
  on<>(JPGAME_START, {this, &Ombrisk_LocalSever::startJackpot});
  on<int32_t>(JPGAME_SPIN, {this, [this](int32_t) { pick(); }});
  on<>(JPGAME_SETTLE, {this, [this] { reply(JPGAME_SETTLE, 0, m_iLastJPTimes > 0 ? kInJackpot : 0); }});
  on<int32_t>(DEBUG_CHEAT, {this, [this](int32_t key) { cheatKey = key; }});
}

void Ombrisk_LocalSever::join() {
  PX31_JoinLobbyComplete ack{.m_themeInfo = {.m_betLevel = {1, 2, 3, 4, 5, 6, 7, 8, 9, 10},
                                             .m_maxGate = 3'000'000,
                                             .m_pjpLevel = {{10, 100}, {10, 100}}},
                             .m_gameSetting = odds(),
                             .m_recoverData = {.m_curSelectLines = Protocol::kLines, .m_curLineBet = 1}};
  for (int cell = 0; cell < Protocol::kWindow.cells(); ++cell)
    ack.m_recoverData.m_mainReelFace.push_back(uint8_t(between(SYMBOL_PANDA, SYMBOL_SCATER)));
  for (slot::Strip* strip : {&ack.m_reelBet1, &ack.m_reelBet2, &ack.m_reelBet3, &ack.m_reelBet4, &ack.m_reelBet5})
    for (int32_t left = between(30, 50); left > 0; --left)
      strip->push_back(uint8_t(between(SYMBOL_PANDA, SYMBOL_SCATER + 1)));
  constexpr int32_t kGrowth[][2] = {{1000, 10'001}, {10'000, 50'001}, {50'000, 100'001}, {100'000, 500'001}};
  for (size_t i = 0; i < values.size(); ++i) values[i] += between(kGrowth[i][0], kGrowth[i][1]);
  ack.m_curJPBoardValues = {values.begin(), values.end()};
  reply(JOIN_LOBBY_COMPLETE, ack, kJackpotMode);
}

void Ombrisk_LocalSever::update(float secs) {
  constexpr float kBroadcastTime = 30;
  if ((m_sinceBroadcast += secs) < kBroadcastTime) return;
  m_sinceBroadcast = 0;
  for (int32_t& value : values) value += between(100, 501);
  reply(BROADCAST_JP, std::vector<int32_t>(values.begin(), values.end()));
}

// At most one scatter on each of the first three reels, none on the others, and no wild on the first.
std::vector<uint8_t> Ombrisk_LocalSever::drawFace(int32_t cheat) {
  constexpr int kScatterReels = 3;
  const bool isForced = cheatKey == cheat;
  if (isForced) cheatKey = Protocol::CHEAT_NONE;
  std::vector<uint8_t> face(size_t(Protocol::kWindow.cells()));
  for (int reel = 0; reel < kReels; ++reel) {
    bool hasScatter = reel >= kScatterReels;
    for (size_t cell = size_t(reel); cell < face.size(); cell += kReels) {
      do face[cell] = uint8_t(between(SYMBOL_PANDA, SYMBOL_SCATER + 1));
      while ((face[cell] == SYMBOL_SCATER && hasScatter) || (face[cell] == SYMBOL_WILD && reel == 0));
      if (isForced && !hasScatter) face[cell] = SYMBOL_SCATER;
      hasScatter |= face[cell] == SYMBOL_SCATER;
    }
  }
  return face;
}

std::vector<PX31_LineInfo> Ombrisk_LocalSever::checkLine(const std::vector<uint8_t>& face, int32_t totalBet) {
  std::vector<PX31_LineInfo> lines;
  for (int line = 0; line < Protocol::kLines; ++line) {
    const auto symbolOn = [&](int reel) {
      return face.at(size_t((Protocol::kLineRows[line][reel] - '0') * kReels + reel));
    };
    const uint8_t first = symbolOn(0);
    int32_t length = 1;
    while (first != SYMBOL_SCATER && length < kReels && (symbolOn(length) == first || symbolOn(length) == SYMBOL_WILD))
      ++length;
    const int32_t fewest = first <= SYMBOL_DRUM ? 2 : 3;
    if (length < fewest) continue;
    lines.push_back({uint8_t(line + 1), totalBet / Protocol::kPaidLines * oddsOf(first, length), uint8_t(length)});
  }
  return lines;
}

void Ombrisk_LocalSever::spin(const PX31_MainSpinReq& request) {
  m_iTotalBet = request.m_selectLine * request.m_lineBet;
  m_iLocalMoney -= m_iTotalBet;
  PX31_MainSpinAck ack{.m_mainReelFace = drawFace(Protocol::CHEAT_MAIN_HIT_FREE)};
  ack.m_lineInfo = checkLine(ack.m_mainReelFace, m_iTotalBet);
  ack.m_totalWin = sumOf(ack.m_lineInfo);
  ack.m_prizeType = ack.m_lineInfo.empty() ? Protocol::PRIZE_NOWIN : Protocol::PRIZE_WIN;
  if (cheatKey == Protocol::CHEAT_JP_LOCAL) {
    cheatKey = Protocol::CHEAT_NONE;
    ack.m_prizeType = Protocol::PRIZE_JP;
  } else if (winsFreeGames(ack.m_mainReelFace)) {
    ack.m_prizeType = Protocol::PRIZE_FREE_GAME;
    ack.m_freeGameTimes = totalFreeGameCount = leftCount = Protocol::kFreeTimes;
    ack.m_scattorWin = kScatterWin;
    ack.m_totalWin += kScatterWin;
    freeGameTotalWin = 0;
  }
  m_iLocalMoney += ack.m_totalWin;
  reply(MAIN_SPIN, ack);
}

void Ombrisk_LocalSever::freeSpin() {
  --leftCount;
  PX31_FreeSpinAck ack{.m_freeReelFace = drawFace(Protocol::CHEAT_FREE_HIT_FREE)};
  ack.m_lineInfo = checkLine(ack.m_freeReelFace, m_iTotalBet);
  ack.m_prizeType = ack.m_lineInfo.empty() ? Protocol::PRIZE_NOWIN : Protocol::PRIZE_WIN;
  if (winsFreeGames(ack.m_freeReelFace)) {
    ack.m_prizeType = Protocol::PRIZE_FREE_GAME;
    ack.m_scattorWin = kScatterWin;
    if (totalFreeGameCount == Protocol::kFreeTimes) {
      ack.m_extraFreeTimes = Protocol::kMoreTimes;
      totalFreeGameCount += Protocol::kMoreTimes;
      leftCount += Protocol::kMoreTimes;
    }
  } else if (leftCount == 0 && cheatKey == Protocol::CHEAT_JP_LOCAL) {
    cheatKey = Protocol::CHEAT_NONE;
    ack.m_prizeType = Protocol::PRIZE_JP;
  }
  ack.m_thisTurnWin = sumOf(ack.m_lineInfo);
  ack.m_remainderFreeCounts = leftCount;
  ack.m_totalWin = freeGameTotalWin += ack.m_thisTurnWin;
  m_iLocalMoney += ack.m_thisTurnWin;
  reply(FREE_SPIN, ack);
}

void Ombrisk_LocalSever::startJackpot() {
  m_iTotalJPScore = m_iCurrentJPGame = 0;
  m_iLastJPTimes = kPicks;
  m_iFinalJPScore = between(500, 2501);
  reply(JPGAME_START, 0, kInJackpot, m_iLastJPTimes, m_iFinalJPScore,
        std::vector<int32_t>(values.begin(), values.end()), (m_iFinalJPScore - 501) / 500);
}

void Ombrisk_LocalSever::pick() {
  constexpr size_t kPlaces = 9;
  const int32_t left = m_iLastJPTimes--, points = between(100, 651);
  m_iTotalJPScore += points;
  const int32_t prize = std::clamp((m_iTotalJPScore - 1001) / 500, 0, 3);
  const int32_t value = values[size_t(prize)] / (m_iTotalJPScore <= 1000 ? 2 : 1);
  if (m_iLastJPTimes == 0) m_iLocalMoney += value;
  reply(JPGAME_SPIN, 0, kInJackpot, left, points, m_iTotalJPScore, ++m_iCurrentJPGame, std::vector<int32_t>(kPlaces),
        prize, value, std::vector<int32_t>(values.begin(), values.end()));
}
