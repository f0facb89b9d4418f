#include "games/slots/gondrel/rules/local_server.h"

#include "games/slots/gondrel/rules/records.h"

using line_slots::ScriptedSpin;

static std::vector<Slot_LineInfo> gondrelLines(const ScriptedSpin& spin) {
  std::vector<Slot_LineInfo> all;
  for (const ScriptedSpin::Line& line : spin.lines)
    all.push_back(
        {line.symbol, line.positions, line.id, line.count, line_slots::scriptedOdds(line), line.extraOdds, line.win});
  return all;
}

Gondrel_LocalServer::Gondrel_LocalServer() : ScriptedServer(Gondrel_Protocol::Scatter, true) {}

void Gondrel_LocalServer::join() {
  const std::vector<uint8_t> face{12, 12, 0, 1, 2, 12, 12, 3, 4, 5, 6, 12, 7, 0, 1};
  sendJoin(Gondrel_GameSettings{line_slots::scriptedPayTable()},
           line_slots::RecoverData{0, 1, 134, 0, 0, 0, face, face});
}

const ScriptedSpin* Gondrel_LocalServer::mainSpin(int32_t cheatKey) const {
  constexpr uint8_t x = slot::kNoCell;
  const auto fourAces = [](int32_t win) {
    return ScriptedSpin{{0, 1, 2, 3, 4, 5, 5, 5, 5, 9, 10, 11, 12, 0, 1}, {{5, {5, 6, 7, 8, x}, 1, 4, win}}, win};
  };
  static const ScriptedSpin fourLines{.face = {11, 11, 1, 7, 6, 8, 1, 7, 4, 0, 2, 4, 1, 3, 3},
                                      .lines = {{11, {0, 1, x, x, x}, 3, 2, 10, 200},
                                                {1, {0, 6, 12, x, x}, 5, 3, 5, 100},
                                                {11, {0, 1, x, x, x}, 9, 2, 10, 200},
                                                {1, {0, 6, 2, x, x}, 15, 3, 5, 100}},
                                      .win = 35,
                                      .fixedLines = true,
                                      .fixedWin = true};
  static const ScriptedSpin scatters{
      {8, 0, 6, 5, 1, 2, 0, 5, 1, 9, 12, 12, 12, 10, 2}, {{12, {}, 0, 3, 75}}, 75, Gondrel_Protocol::kFreeSpins};
  static const std::vector<ScriptedSpin> byKey{fourLines, fourAces(150), fourAces(300), fourAces(450),
                                               scatters,  scatters,      scatters,      scatters};
  return size_t(cheatKey) < byKey.size() ? &byKey[size_t(cheatKey)] : nullptr;
}

ScriptedSpin Gondrel_LocalServer::freeSpin(int index, int32_t cheatKey) const {
  if (index == 0 && cheatKey == Gondrel_Protocol::kFreeAgainKey)
    return line_slots::scriptedRetrigger(Gondrel_Protocol::Scatter);
  static const std::vector<uint8_t> plain{0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 0, 1};
  static const std::vector<std::vector<uint8_t>> faces{plain,
                                                       {0, 1, 2, 3, 4, 5, 5, 5, 5, 9, 10, 11, 12, 0, 1},
                                                       {0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 7, 7, 7, 7, 7},
                                                       {6, 6, 6, 6, 11, 5, 5, 11, 5, 6, 7, 11, 12, 0, 1},
                                                       {0, 1, 8, 3, 4, 5, 8, 7, 2, 9, 8, 7, 11, 6, 12},
                                                       {9, 1, 2, 3, 9, 5, 9, 7, 8, 10, 7, 12, 9, 1, 0},
                                                       {0, 5, 5, 5, 4, 5, 2, 1, 12, 5, 1, 5, 5, 5, 9},
                                                       line_slots::kScriptedCrowd,
                                                       line_slots::kScriptedCrowd,
                                                       line_slots::kScriptedCrowd,
                                                       plain,
                                                       {0, 1, 2, 3, 4, 11, 11, 5, 5, 9, 10, 11, 12, 0, 1},
                                                       {0, 1, 2, 3, 4, 12, 5, 5, 12, 9, 10, 11, 6, 0, 1}};
  return line_slots::scriptedFreeSpin(index, size_t(index) < faces.size() ? faces[size_t(index)] : plain);
}

void Gondrel_LocalServer::sendMainSpin(int32_t counter, const Spin& spin) {
  reply(line_slots::MAIN_GAME_SPIN, 0, counter, 0, Gondrel_MainSpinAck{spin.win, spin.face, gondrelLines(spin)});
}

void Gondrel_LocalServer::sendFreeSpin(int32_t counter, const Spin& spin) {
  reply(line_slots::FREE_GAME_SPIN, 0, counter,
        Gondrel_FreeSpinAck{spin.runTimes, spin.totalTimes, spin.freeSpins, spin.win, spin.totalWin, spin.face,
                            gondrelLines(spin)});
}
