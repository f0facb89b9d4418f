/*
 * Answers the client's requests from fixed boards and scripts. The cheat key picks the board of a
 * main spin and, through triggers, whether settling it leads to the free game selection. Starting
 * a free game sets its type and length, each spin then advances one counter, and the settlement
 * that finds the counter at the total puts everything back for the main game. The key, the red sum
 * and the line bet thus carry over from the main spin into the free game.
 */
#include "games/slots/common/remblo/rules/local_server.h"

#include <map>

#include "engine/core/number.h"
#include "games/slots/common/remblo/rules/scatters.h"
#include "games/slots/common/rules/line_slot_server.h"

namespace remblo {
namespace {

// These are the keys themselves, not counts: 5 and 6 are the two keys that lead to a free game.
constexpr int32_t kSixScatters = 5, kFullBoard = 6;  // cheat keys
// Indexed by FreeType: 8 spins for NormalFree, 6 for StepByStep before any are added.
const std::vector<int32_t> kLocalFreeTimes{8, 6};
const std::vector<uint8_t> kFiveScatters{12, 12, 0, 1, 2, 12, 12, 3, 4, 5, 6, 12, 7, 0, 1};
const Values kFiveValues{0, 8, 18, 38, 68, 88, 0, 0, 0, 0, 0, 0, 0, 0, 0};
const Values kTriggerValues{38, 8, 18, 18, 8, 88, 0, 0, 0, 0, 0, 68, 8, 38, 0};

// Indexed by symbol, 0 to 12, so the order of the rows matters. Each row goes from five reels down
// to two.
std::vector<line_slots::SymbolOdds> localPayTable() {
  const line_slots::SymbolOdds letter{{10, 8, 5, 0}}, plain{{20, 10, 5, 0}};
  return {letter,
          letter,
          letter,
          plain,
          plain,
          plain,
          plain,
          {{50, 15, 10, 0}},
          {{100, 20, 10, 0}},
          {{150, 25, 15, 0}},
          {{200, 50, 15, 0}},
          {{500, 100, 50, 0}},
          {{0, 0, 0, 0}}};
}

LineInfo _newLineInfo(uint8_t symbol, int32_t reels) {
  // Symbol 7 on four reels takes entry 5 - 4 = 1 of its row, which is 15. The same number serves
  // as odds and as line win.
  const int32_t odds = entryOf(localPayTable().at(symbol).m_vecOdds, slot::kReels - reels);
  return {symbol, 0, reels, odds, odds};
}

Values valuesAt(const std::map<int, int32_t>& byCell) {
  // Has an entry for each cell even when byCell is empty. That differs from an empty list, which
  // CombineReel treats in its own way.
  Values values(slot::kCells);
  for (const auto& [cell, value] : byCell) values[size_t(cell)] = value;
  return values;
}

// Keys 0, 7 and 8 offer three boards to draw from, the other known keys one, and an unknown key
// none. The total win of a board is written out, not added up from its lines, so a changed line
// does not change it.
std::vector<MainSpinAck> boardsOf(int32_t key) {
  const auto line = &_newLineInfo;
  const Values none = valuesAt({});
  switch (key) {
    case 0:
    case 7:
    case 8:
      return {{60, 0, none, {0, 0, 0, 0, 0, 1, 2, 3, 4, 5, 6, 7, 0, 1, 2}, {line(0, 5)}},
              {500, 0, none, {2, 2, 2, 2, 2, 7, 7, 7, 7, 0, 1, 3, 4, 5, 6}, {line(2, 5), line(7, 4)}},
              {0, 0, kFiveValues, kFiveScatters, {}}};
    case 1:
      return {{1280, 0, valuesAt({{11, 8}}), {7, 7, 7, 0, 1, 3, 3, 3, 3, 2, 4, 5, 6, 11, 7}, {line(7, 3), line(3, 4)}}};
    case 2:
      return {{2560, 0, none, {11, 11, 11, 11, 11, 9, 9, 9, 9, 0, 0, 1, 2, 3, 4}, {line(11, 5), line(9, 4)}}};
    case 3:
      return {{3840,
               0,
               none,
               {11, 11, 11, 11, 11, 10, 10, 10, 10, 0, 9, 9, 9, 1, 1},
               {line(11, 5), line(10, 4), line(9, 3)}}};
    case 4:
      return {
          {6400, 0, none, {11, 11, 11, 11, 11, 10, 10, 10, 10, 10, 11, 11, 10, 10, 11}, {line(11, 5), line(10, 5)}}};
    case kSixScatters:
      return {{0, 0, kTriggerValues, {12, 12, 0, 12, 2, 12, 12, 3, 4, 12, 12, 12, 7, 0, 12}, {line(12, 5)}}};
    case kFullBoard:
      return {{0,
               100'000,
               {8, 8, 8, 18, 18, 18, 38, 38, 38, 68, 68, 68, 88, 88, 88},
               std::vector(slot::kCells, Scatter_Red),
               {line(12, 5)}}};
    case 9:
      return {{0, 0, valuesAt({{10, 8}}), {0, 1, 2, 3, 4, 5, 6, 7, 12, 5, 0, 1, 2, 3, 4}, {}}};
  }
  return {};
}

}  // namespace

ScriptedServer::ScriptedServer(const Traits& game) : m_hasExtraBet(game.hasExtraBet) {
  m_iLocalMoney = 10000;
  on<int32_t>(REEL_INFO, {this, &ScriptedServer::onReelInfo});
  on<int32_t, int32_t, int32_t>(MAINGAME_SPIN, {this, &ScriptedServer::onMainSpin});
  on<int32_t>(MAINGAME_SETTLE, {this, &ScriptedServer::onMainSettle});
  on<int32_t, int32_t>(FREEGAME_START, {this, &ScriptedServer::onFreeStart});
  on<int32_t, int32_t>(FREEGAME_SPIN, {this, &ScriptedServer::onFreeSpin});
  on<int32_t>(FREEGAME_SETTLE, {this, &ScriptedServer::onFreeSettle});
  on<int32_t>(CHEAT, {this, [this](int32_t key) { m_iCheatKey = key; }});
}

void ScriptedServer::join() {
  const JoinAck ack{1,
                    line_slots::kScriptedPeriod,
                    {0,
                     10'000'000,
                     1,
                     48,
                     128,
                     1,
                     500,
                     {kBases.begin(), kBases.end()},
                     line_slots::scriptedTheme().m_vec_iLineBetLevel},
                    {localPayTable(), {8, 48, 68, 88, 128, 888}, kLocalFreeTimes, {0, 25, 50, 75, 100}, 6888},
                    {GAME_STU_MAINGAME, 128, 1},
                    {.m_iTotalBet = 134,
                     .m_Scatters = {kFiveValues, valuesAt({}), valuesAt({})},
                     .m_vec_ucMainReelMatix = kFiveScatters,
                     .m_vec_ucReelMatix = kFiveScatters},
                    line_slots::scriptedJackpot(12)};
  // Gives m_MainSpinAck a board at once, so that a later key without one has something to fall
  // back on.
  _initMainSpinAckData();
  // The extra bet changes the wire layout, so the type of the record has to be chosen here.
  // JoinAckEx takes over ack with m_Extra at its defaults, which leaves the extra bet disabled.
  // This answer carries no count, unlike the others.
  m_hasExtraBet ? reply(JOIN_LOBBY_COMPLETE, 0, JoinAckEx{ack}) : reply(JOIN_LOBBY_COMPLETE, 0, ack);
}

void ScriptedServer::onReelInfo(int32_t count) {
  const auto strips = [](int32_t first, int32_t last) {
    std::vector<Slot_ReelData> all;
    // The assignment yields the strip inside the new element, so the inner loop fills it in place.
    // The strips grow by two symbols a reel: 30, 32, 34 and so on. The upper end of range is
    // exclusive, hence last + 1.
    for (size_t reel = 0; reel < slot::kReels; ++reel)
      for (uint8_t& symbol : all.emplace_back().m_vecReel = slot::Strip(30 + 2 * reel))
        symbol = uint8_t(eng::Random::global().range(first, last + 1));
    return all;
  };
  const ReelInfo info{strips(0, 12), strips(3, 11), strips(3, 11), {}};
  m_hasExtraBet ? reply(REEL_INFO, 0, count, ReelInfoEx{info}) : reply(REEL_INFO, 0, count, info);
}

// A key without a board leaves the last one.
void ScriptedServer::_initMainSpinAckData() {
  const std::vector<MainSpinAck> boards = boardsOf(m_iCheatKey);
  if (!boards.empty()) m_MainSpinAck = boards[size_t(eng::Random::global().range(0, int32_t(boards.size())))];
  // 292 is the sum of kTriggerValues: 38 + 8 + 18 + 18 + 8 + 88 + 68 + 8 + 38.
  if (triggers()) m_iRedScatterScore = m_iCheatKey == kFullBoard ? 1320 : 292;
}

bool ScriptedServer::triggers() const { return m_iCheatKey == kSixScatters || m_iCheatKey == kFullBoard; }

void ScriptedServer::onMainSpin(int32_t count, int32_t, int32_t lineBet) {
  m_iLineBet = lineBet;
  m_iLocalWin = 0;
  _initMainSpinAckData();
  reply(MAINGAME_SPIN, 0, count, ErrorCode::ERROR_NONE, m_MainSpinAck);
}

void ScriptedServer::onMainSettle(int32_t count) {
  // An ordinary key is good for one spin. A trigger key has to outlast it, since the answer below
  // reads it again; onFreeSettle drops it.
  if (!triggers()) m_iCheatKey = 0;
  reply(MAINGAME_SETTLE, 0, count, triggers() ? GAME_STU_FREEGAME_SELECT : GAME_STU_MAINGAME);
}

void ScriptedServer::onFreeStart(int32_t count, int32_t type) {
  m_iFreeSelect = type;
  m_iFreeTotalTimes = entryOf(kLocalFreeTimes, type);
  reply(FREEGAME_START, 0, count, m_iFreeTotalTimes, m_iRedScatterScore, GAME_STU_FREEGAME);
}

void ScriptedServer::onFreeSpin(int32_t count, int32_t index) {
  // Spins count from 1 and must come in order; a repeated or skipped one gets no answer, nor does
  // one before onFreeStart, while the type is still NoFreeType.
  if (index != m_iFreeSpinAckTime + 1 || (m_iFreeSelect != NormalFree && m_iFreeSelect != StepByStep)) return;
  FreeSpinAck ack = m_iFreeSelect == NormalFree ? normalSpin() : stepSpin();
  // Raised only after the ack is built, so the scripts count from 0 while the client reads from 1.
  ack.m_iFreeCurrentRunTimes = ++m_iFreeSpinAckTime;
  m_iFreeTotalTimes += ack.m_iFreeHitAgainTimes;
  // Assigned, not added, because the ack's total already covers the earlier spins.
  m_iLocalWin = ack.m_iTotalWin;
  reply(FREEGAME_SPIN, 0, count, ack);
}

// Each spin shows the same board and repeats the pool prize of the main spin: 100'000 after
// kFullBoard, 0 after kSixScatters.
FreeSpinAck ScriptedServer::normalSpin() const {
  return {.m_iFreeTotalTimes = m_iFreeTotalTimes,
          .m_iTotalWin = m_MainSpinAck.m_iRembloJPWin,
          .m_Scatters = {valuesAt({}), valuesAt({}), valuesAt({})},
          .m_vecReelMatrix = {10, 7, 8, 10, 7, 9, 7, 10, 8, 11, 8, 11, 7, 11, 9}};
}

FreeSpinAck ScriptedServer::stepSpin() const {
  static const std::vector<uint8_t> faces[] = {
      {4, 4, 6, 3, 5, 7, 3, 13, 5, 7, 6, 4, 3, 6, 4},   {6, 7, 5, 4, 3, 3, 5, 4, 6, 7, 3, 7, 6, 5, 6},
      {5, 4, 3, 4, 13, 4, 5, 7, 3, 5, 4, 7, 14, 14, 6}, {5, 3, 7, 5, 4, 6, 6, 7, 5, 4, 3, 7, 4, 6, 3},
      {1, 3, 5, 7, 6, 7, 5, 7, 16, 5, 4, 5, 7, 6, 3},   {4, 3, 15, 4, 5, 7, 5, 6, 4, 7, 3, 4, 7, 6, 5},
      {7, 3, 6, 5, 14, 5, 7, 7, 3, 6, 4, 5, 7, 13, 5},  {4, 6, 7, 5, 3, 4, 7, 5, 14, 6, 7, 5, 4, 6, 3}};
  constexpr int32_t kLast = 7;
  const int32_t t = m_iFreeSpinAckTime, V = m_iRedScatterScore;
  // Keeps t inside faces, which has eight entries. The total of 7592 is 26 * 292, what the last
  // scripted spin pays at a line bet of 1 after kSixScatters.
  if (t > kLast)
    return {0,
            6,
            0,
            0,
            0,
            7592,
            0,
            {kTriggerValues, valuesAt({}), valuesAt({})},
            {4, 5, 3, 7, 6, 5, 4, 6, 6, 3, 5, 4, 3, 7, 5}};

  // A value appears at its spin, counted from 0, and stays for the rest of the game.
  const auto from = [t](int32_t spin, int32_t value) { return t >= spin ? value : 0; };
  // The fifth and sixth spins add one each, so 6 becomes 8 and t reaches kLast. With V = 292 the
  // final values add up to 26 * V: red V, green 3 * V, golden 3 * V + 6 * V + 13 * V. Each golden
  // one equals the sum of what was there before it, as in V + V + V = 3 * V.
  const int32_t again = t == 4 || t == 5, odds = from(kLast, 26 * V);
  return {.m_iFreeTotalTimes = m_iFreeTotalTimes + again,
          .m_iFreeHitAgainTimes = again,
          .m_iFreeWin = odds * m_iLineBet,
          .m_iRembloJPWin = from(kLast, 50'000),
          .m_iTotalWin = odds * m_iLineBet,
          .m_iFreeScatterOdds = odds,
          .m_Scatters = {kTriggerValues, valuesAt({{7, V}, {14, from(2, V)}, {8, from(5, V)}}),
                         valuesAt({{6, from(2, 3 * V)}, {9, from(2, 6 * V)}, {10, from(kLast, 13 * V)}})},
          .m_vecReelMatrix = faces[t]};
}

void ScriptedServer::onFreeSettle(int32_t count) {
  // Compared with the extended total, so the added spins must be played as well. Clearing the type
  // afterwards keeps further spins unanswered until the next start.
  const bool isOver = m_iFreeSpinAckTime == m_iFreeTotalTimes;
  reply(FREEGAME_SETTLE, 0, count, isOver ? GAME_STU_MAINGAME : GAME_STU_FREEGAME);
  if (!isOver) return;
  m_iCheatKey = m_iRedScatterScore = m_iFreeTotalTimes = m_iFreeSpinAckTime = 0;
  m_iFreeSelect = NoFreeType;
}

}  // namespace remblo
