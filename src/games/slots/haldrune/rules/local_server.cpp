/*
 * Plays Haldrune's server inside the program with prepared spins. The cheat key picks a main spin,
 * while a free spin goes by its index in the series. Both are ScriptedSpin records, which the send
 * methods turn into Haldrune's own messages. In the faces 10 is the wild and 11 the scatter, as in
 * HDR_Protocol.
 */
#include "games/slots/haldrune/rules/local_server.h"

#include "games/slots/haldrune/rules/records.h"

using line_slots::ScriptedSpin;

// The odds are worked out by scriptedOdds; the other values are taken over as they are.
static std::vector<HDR_LineInfo> haldruneLines(const ScriptedSpin& spin) {
  std::vector<HDR_LineInfo> all;
  for (const ScriptedSpin::Line& line : spin.lines)
    all.push_back({line.symbol, line.positions, line.id, line.count, line_slots::scriptedOdds(line), line.win});
  return all;
}

HDR_LocalServer::HDR_LocalServer() : ScriptedServer(HDR_Protocol::Scatter, false) {}

void HDR_LocalServer::join() {
  const std::vector<uint8_t> face{11, 11, 0, 1, 2, 11, 11, 3, 4, 5, 6, 11, 7, 0, 1};
  sendJoin(HDR_GameSettings{line_slots::scriptedPayTable(), {8, 12, 15}},
           line_slots::RecoverData{0, 1, 134, 0, 0, 0, face, face});
}

const ScriptedSpin* HDR_LocalServer::mainSpin(int32_t cheatKey) const {
  // Faces are written row by row, five cells each. Positions 5 to 8 are the first four cells of
  // the middle row, all Coin, and 255 fills the place of the fifth. The symbol beside goes to cell
  // 11, right under the second coin.
  const auto fourCoins = [](uint8_t beside, int32_t lineWin, int32_t win) {
    return ScriptedSpin{
        {0, 1, 2, 3, 4, 5, 5, 5, 5, 9, 8, beside, 11, 0, 1}, {{5, {5, 6, 7, 8, 255}, 1, 4, lineWin}}, win};
  };
  static const ScriptedSpin nothing{{0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 1, 5, 0, 1}};
  // The scatters lie at 1, 10 and 12. All three scatter keys get this spin; Scatter_X5 differs
  // only later, in free spin 0.
  static const ScriptedSpin scatters{.face = {8, 11, 6, 5, 1, 2, 0, 5, 1, 9, 11, 10, 11, 8, 2}, .freeSpins = 8};
  static const ScriptedSpin small{.face = {0, 1, 2, 3, 4, 10, 10, 5, 5, 9, 8, 10, 11, 0, 1},
                                  .lines = {{11, {}, 0, 2, 5}},
                                  .win = 5,
                                  .fixedLines = true,
                                  .fixedWin = true};
  // The order must follow CheatKey. Keys 1 to 4 win 150, 300, 450 and 750, keys 5 to 7 bring free
  // games, key 8 wins 5, and keys 0 and 9 win nothing.
  static const std::vector<ScriptedSpin> byKey{nothing,
                                               fourCoins(0, 150, 150),
                                               fourCoins(10, 300, 300),
                                               fourCoins(10, 450, 450),
                                               fourCoins(10, 450, 750),
                                               scatters,
                                               scatters,
                                               scatters,
                                               small,
                                               nothing};
  // The pointer leads into a static table, so it stays valid after the return. A negative key is
  // huge as size_t and gives null too.
  return size_t(cheatKey) < byKey.size() ? &byKey[size_t(cheatKey)] : nullptr;
}

ScriptedSpin HDR_LocalServer::freeSpin(int index, int32_t cheatKey) const {
  static const std::vector<uint8_t> plain{0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 8, 10, 11, 0, 1};
  static const std::vector<std::vector<uint8_t>> faces{plain,
                                                       {0, 10, 2, 3, 4, 5, 10, 5, 5, 9, 8, 10, 11, 0, 1},
                                                       {0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 7, 7, 7, 7, 7},
                                                       {6, 6, 6, 6, 10, 5, 5, 10, 5, 6, 7, 10, 11, 0, 1},
                                                       {0, 1, 8, 3, 4, 5, 8, 7, 2, 9, 8, 7, 10, 6, 11},
                                                       {9, 1, 2, 3, 9, 5, 9, 7, 8, 8, 7, 11, 9, 1, 0},
                                                       {0, 5, 5, 5, 4, 5, 2, 1, 11, 5, 1, 5, 5, 5, 9},
                                                       line_slots::kScriptedCrowd,
                                                       line_slots::kScriptedCrowd,
                                                       line_slots::kScriptedCrowd,
                                                       plain,
                                                       {0, 1, 2, 3, 4, 10, 10, 5, 5, 9, 8, 10, 11, 0, 1},
                                                       {0, 1, 2, 3, 4, 11, 5, 5, 11, 9, 8, 10, 6, 0, 1},
                                                       plain,
                                                       plain};
  // One reel for each of the 15 faces above. Only the length of faces is checked, so both tables
  // must grow together. Reel 0 is not used, as it has no toad.
  static constexpr int wildReels[] = {1, 2, 3, 1, 1, 2, 2, 3, 3, 1, 3, 2, 1, 2, 3};
  const bool isScripted = size_t(index) < faces.size();
  // With Scatter_X5 the first free spin wins further games. Otherwise the index picks the face,
  // and from index 15 on it is the plain one with reel 1 wild.
  ScriptedSpin spin = index == 0 && cheatKey == HDR_Protocol::Scatter_X5
                          ? line_slots::scriptedRetrigger(HDR_Protocol::Scatter)
                          : line_slots::scriptedFreeSpin(index, isScripted ? faces[size_t(index)] : plain);
  spin.wildReel = isScripted ? wildReels[index] : 1;
  return spin;
}

void HDR_LocalServer::sendMainSpin(int32_t counter, const Spin& spin) {
  reply(line_slots::MAIN_GAME_SPIN, 0, counter, 0, HDR_MainSpinAck{spin.win, spin.face, haldruneLines(spin)});
}

void HDR_LocalServer::sendFreeSpin(int32_t counter, const Spin& spin) {
  // One flag for each reel: wildReel 2 sets index 2 and leaves the others 0.
  std::vector<uint8_t> hitWild(slot::kReels);
  hitWild.at(size_t(spin.wildReel)) = 1;
  // The values go in by position. The counts and wins are all numbers, so two that change places
  // would still compile.
  reply(line_slots::FREE_GAME_SPIN, 0, counter,
        HDR_FreeSpinAck{spin.runTimes, spin.totalTimes, hitWild, spin.win, spin.totalWin, spin.face,
                        haldruneLines(spin)});
}
