#include "games/slots/common/rules/line_slot_server.h"

#include "engine/core/number.h"

namespace line_slots {

ScriptedServer::ScriptedServer(int32_t lastSymbol, bool carriesMainWin)
    : m_iLastSymbol(lastSymbol), m_bCarriesMainWin(carriesMainWin) {
  m_iLocalMoney = 10000;
  on<int32_t>(REEL_INFO,
              {this, [this](int32_t counter) { reply(REEL_INFO, 0, counter, randomStrips(m_iLastSymbol)); }});
  on<int32_t, int32_t>(MAIN_GAME_SPIN, {this, &ScriptedServer::onMainSpin});
  on<int32_t>(MAIN_GAME_SETTLE, {this, &ScriptedServer::onMainSettle});
  on<int32_t>(FREE_GAME_START, {this, [this](int32_t counter) { sendFreeStart(counter, m_iFreeTotalTimes); }});
  on<int32_t>(FREE_GAME_SPIN, {this, &ScriptedServer::onFreeSpin});
  on<int32_t>(FREE_GAME_SETTLE, {this, &ScriptedServer::onFreeSettle});
  on<int32_t>(CHEAT, {this, [this](int32_t key) { m_iCheatKey = key; }});
}

ThemeSettings scriptedTheme() { return {0, 10'000'000, 1, 1, 500, {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 20, 30, 40, 50}}; }

JPSetting scriptedJackpot(int32_t mode) { return {mode, {{100, 100}, {50, 50}}, {50, 200, 500, 1000}}; }

std::vector<SymbolOdds> scriptedPayTable() {
  return {{{10000, 2500, 250, 10}}, {{750, 125, 25, 2}}, {{750, 125, 25, 2}}, {{500, 100, 20, 0}}, {{250, 75, 15, 0}},
          {{250, 75, 15, 0}},       {{150, 40, 10, 0}},  {{150, 40, 10, 0}},  {{125, 30, 5, 0}},   {{100, 25, 5, 0}},
          {{100, 25, 5, 0}},        {{100, 25, 5, 2}},   {{2, 5, 20, 500}}};
}

ScriptedSpin scriptedFreeSpin(int index, std::vector<uint8_t> face) {
  constexpr uint8_t x = slot::kNoCell;
  static const std::vector<std::vector<ScriptedSpin::Line>> wins{
      {},
      {{5, {5, 6, 7, 8, x}, 1, 4, 120}},
      {{7, {10, 11, 12, 13, 14}, 2, 5, 750}},
      {{5, {5, 6, 7, 8, x}, 1, 4, 240}, {6, {0, 1, 2, 3, 4}, 3, 5, 900}},
      {{8, {10, 6, 2, x, x}, 4, 3, 45}},
      {{9, {0, 6, 12, x, x}, 5, 4, 375}},
      {{5, {5, 11, 12, 13, 9}, 6, 5, 450}, {5, {5, 1, 2, 3, 9}, 7, 5, 450}},
      {{5, {10, 11, 7, 3, 4}, 8, 5, 450}, {5, {0, 1, 7, 13, 14}, 9, 5, 450}},
      {{5, {5, 11, 7, x, x}, 10, 3, 30}, {5, {5, 2, 7, x, x}, 11, 3, 30}, {5, {10, 6, 7, x, x}, 12, 3, 30}},
      {{5, {0, 6, 7, x, x}, 13, 3, 30}, {5, {10, 6, 12, x, x}, 14, 3, 30}, {5, {0, 6, 2, x, x}, 15, 3, 30}},
      {},
      {{11, {}, 0, 2, 10}},
      {{12, {}, 0, 2, 30}}};
  ScriptedSpin spin{std::move(face)};
  if (size_t(index) < wins.size()) spin.lines = wins[size_t(index)];
  for (const ScriptedSpin::Line& line : spin.lines) spin.win += line.win;
  return spin;
}

ScriptedSpin scriptedRetrigger(uint8_t s) {
  return {{3, s, 8, 9, s, 6, 2, s, 2, 8, s, 9, 0, s, 2}, {{12, {}, 0, 5, 225}}, 225, 15};
}

int32_t scriptedOdds(const ScriptedSpin::Line& line) {
  return scriptedPayTable().at(line.symbol).m_vecOdds.at(line.count >= 3 ? size_t(5 - line.count) : 3);
}

Slot_ReelInfo randomStrips(int32_t lastSymbol) {
  constexpr int32_t kFirstFreeSymbol = 3;
  eng::Random& chance = eng::Random::global();
  Slot_ReelInfo strips;
  for (int reel = 0; reel < slot::kReels; ++reel) {
    slot::Strip main, free;
    for (int i = 0; i < 30 + 2 * reel; ++i) {
      main.push_back(uint8_t(chance.range(0, lastSymbol + 1)));
      free.push_back(uint8_t(chance.range(kFirstFreeSymbol, lastSymbol + 1)));
    }
    strips.m_vec_stMainReel.push_back({main});
    strips.m_vec_stFreeReel.push_back({free});
  }
  return strips;
}

Slot_ReelInfo evenStrips(int length, int32_t lastSymbol) {
  Slot_ReelInfo strips{std::vector<Slot_ReelData>(slot::kReels), std::vector<Slot_ReelData>(slot::kReels)};
  for (size_t reel = 0; reel < slot::kReels; ++reel)
    for (int i = 0; i < length; ++i)
      for (auto* set : {&strips.m_vec_stMainReel, &strips.m_vec_stFreeReel})
        (*set)[reel].m_vecReel.push_back(uint8_t(eng::Random::global().range(0, lastSymbol + 1)));
  return strips;
}

ScriptedServer::Spin ScriptedServer::priced(const ScriptedSpin& scripted) const {
  Spin spin{scripted};
  if (!spin.fixedWin) spin.win *= bet;
  if (!spin.fixedLines)
    for (ScriptedSpin::Line& line : spin.lines) line.win *= bet;
  return spin;
}

void ScriptedServer::prepareMainSpin() {
  const ScriptedSpin* scripted = mainSpin(m_iCheatKey);
  if (!scripted) return;
  m_mainSpin = priced(*scripted);
  m_iState = scripted->freeSpins > 0 ? GAME_STU_FREE_START : GAME_STU_MAINGAME;
  if (scripted->freeSpins == 0) return;
  m_iFreeTotalTimes = scripted->freeSpins;
  m_iMainWin = m_bCarriesMainWin ? m_mainSpin.win : 0;
}

void ScriptedServer::onMainSpin(int32_t counter, int32_t lineBet) {
  bet = lineBet;
  m_iLocalWin = 0;
  prepareMainSpin();
  sendMainSpin(counter, m_mainSpin);
}

void ScriptedServer::onMainSettle(int32_t counter) {
  reply(MAIN_GAME_SETTLE, 0, counter, m_iState);
  if (m_iState == GAME_STU_MAINGAME) m_iCheatKey = 0;
}

// Each is made ready one request before it is sent.
void ScriptedServer::onFreeSpin(int32_t counter) {
  if (m_iFreeIndex == 0) {
    m_nextFreeSpin = priced(freeSpin(-1, m_iCheatKey));
    m_nextFreeSpin.totalTimes = m_iFreeTotalTimes;
    m_nextFreeSpin.totalWin = m_iFreeWin = m_iMainWin + m_nextFreeSpin.win;
  }
  Spin spin = std::exchange(m_nextFreeSpin, priced(freeSpin(m_iFreeIndex, m_iCheatKey)));
  m_nextFreeSpin.totalTimes = m_iFreeTotalTimes += m_nextFreeSpin.freeSpins;
  m_nextFreeSpin.totalWin = m_iFreeWin += m_nextFreeSpin.win;
  spin.runTimes = ++m_iFreeIndex;
  m_iLocalWin = spin.totalWin;
  sendFreeSpin(counter, spin);
}

void ScriptedServer::onFreeSettle(int32_t counter) {
  m_iState = m_iFreeIndex >= m_iFreeTotalTimes ? GAME_STU_MAINGAME : GAME_STU_FREEGAME;
  reply(FREE_GAME_SETTLE, 0, counter, m_iState);
  if (m_iState == GAME_STU_MAINGAME) m_iFreeIndex = m_iFreeTotalTimes = m_iCheatKey = 0;
}

}  // namespace line_slots
