/*
 * Answers the game's requests with spins written by hand, so that a key brings a known result.
 * mainSpin chooses a ScriptedSpin by key, freeSpin mostly by the place in the run; the send
 * functions pack a spin into the records that the client reads, with its lines turned into symbol
 * wins. Totals are written beside the wins and not worked out from them, so a change to one may
 * need a change to the other.
 */
#include "games/slots/jevrin7/rules/local_server.h"

#include "games/slots/jevrin7/rules/records.h"

using line_slots::ScriptedSpin;

namespace {

// Indexed by symbol, 0 to 14. The bonus symbol 15 has no entry, so at() in symbolWins throws if a
// win is listed for it.
const std::vector<uint32_t> kJevrinOdds{0, 10, 20, 30, 40, 50, 100, 150, 200, 300, 500, 750, 1000, 2000, 0};
constexpr int32_t kLastOnStrips = 11;

struct SymbolWin {
  uint8_t symbol;
  int32_t win;
};

// The total goes into the spin as given: extraOdds is noted on each line and multiplies nothing
// here.
ScriptedSpin spinOf(std::vector<uint8_t> face, std::vector<SymbolWin> wins, int32_t total, int32_t extraOdds) {
  ScriptedSpin spin{std::move(face), {}, total};
  for (const SymbolWin& each : wins)
    spin.lines.push_back({.symbol = each.symbol, .win = each.win, .extraOdds = extraOdds});
  return spin;
}

std::vector<Jevrin7_LineInfo> symbolWins(const ScriptedSpin& spin) {
  std::vector<Jevrin7_LineInfo> all;
  for (const ScriptedSpin::Line& line : spin.lines)
    all.push_back({line.symbol, kJevrinOdds.at(line.symbol), uint8_t(line.extraOdds), line.win});
  return all;
}

}  // namespace

Jevrin7_LocalServer::Jevrin7_LocalServer() : ScriptedServer(kLastOnStrips, false) {}

void Jevrin7_LocalServer::join() {
  const std::vector<uint8_t> face{11, 11, 0, 1, 2, 11, 11, 3, 4, 5, 6, 11, 7, 0, 1};
  // The 7, 10 and 15 are the free games that three, four and five bonus symbols win in mainSpin.
  sendJoin(Jevrin7_GameSettings{kJevrinOdds, {7, 10, 15}}, Jevrin7_RecoverData{0, 1, 0, 0, 0, face, face});
}

const ScriptedSpin* Jevrin7_LocalServer::mainSpin(int32_t cheatKey) const {
  const auto byBet = [](std::vector<uint8_t> face, std::vector<SymbolWin> wins, int32_t total) {
    ScriptedSpin spin = spinOf(std::move(face), std::move(wins), total, 1);
    spin.fixedLines = true;
    return spin;
  };
  const auto fixed = [&](std::vector<uint8_t> face, std::vector<SymbolWin> wins, int32_t total, int32_t freeSpins) {
    ScriptedSpin spin = byBet(std::move(face), std::move(wins), total);
    spin.fixedWin = true;
    spin.freeSpins = freeSpins;
    return spin;
  };
  static const ScriptedSpin threeBonus = fixed({15, 2, 15, 11, 15}, {{2, 50}, {11, 80}}, 130, 7);
  // The place in the list is the key, so an entry put in between would shift the keys after it.
  static const std::vector<ScriptedSpin> byKey{fixed({15, 15, 0, 0, 9}, {{9, 25}}, 25, 0),
                                               byBet({0, 3, 3, 3, 0}, {{3, 200}}, 300),
                                               byBet({0, 2, 2, 2, 0}, {{2, 300}}, 600),
                                               byBet({6, 0, 6, 0, 6}, {{6, 400}}, 900),
                                               byBet({7, 7, 0, 7, 7}, {{7, 500}}, 1500),
                                               threeBonus,
                                               fixed({15, 9, 15, 15, 15}, {{9, 70}}, 70, 10),
                                               fixed({15, 15, 15, 15, 15}, {}, 0, 15),
                                               threeBonus};
  // A negative key turns into a huge size_t and falls out of range too, so one comparison covers
  // both ends. The list is static, which keeps the returned pointer valid.
  return size_t(cheatKey) < byKey.size() ? &byKey[size_t(cheatKey)] : nullptr;
}

ScriptedSpin Jevrin7_LocalServer::freeSpin(int index, int32_t cheatKey) const {
  const auto tripled = [](std::vector<uint8_t> face, std::vector<SymbolWin> wins = {}, int32_t total = 0) {
    return spinOf(std::move(face), std::move(wins), total, Jevrin7_Protocol::kFreeFactor);
  };
  // Only the first free game can win more, and only with this key; its 10 come on top of the 7
  // from threeBonus.
  if (index == 0 && cheatKey == Jevrin7_Protocol::kFreeAgainKey) {
    ScriptedSpin again = tripled({0, 15, 15, 5, 15}, {{5, 5}}, 15);
    again.freeSpins = 10;
    return again;
  }
  // A win is given for one cell, before tripling: 0, 4, 4, 0, 4 at 30 makes 3 * 30 * 3 = 270, the
  // total beside it.
  static const std::vector<ScriptedSpin> script{tripled({0, 0, 0, 0, 0}),
                                                tripled({0, 7, 0, 0, 0}, {{7, 10}}, 30),
                                                tripled({6, 0, 0, 6, 0}, {{6, 10}}, 60),
                                                tripled({0, 4, 4, 0, 4}, {{4, 30}}, 270),
                                                tripled({0, 0, 2, 0, 8}, {{2, 5}, {8, 15}}, 60),
                                                tripled({3, 0, 11, 0, 3}, {{3, 10}, {11, 35}}, 165),
                                                tripled({5, 7, 7, 5, 0}, {{5, 20}, {7, 25}}, 270),
                                                tripled({6, 6, 6, 8, 8}, {{6, 20}, {8, 50}}, 480),
                                                tripled({9, 9, 9, 3, 0}, {{9, 60}}, 540),
                                                tripled({10, 10, 10, 0, 10}, {{10, 20}}, 240),
                                                tripled({2, 2, 2, 2, 2}, {{2, 20}}, 300),
                                                tripled({15, 0, 0, 15, 0}),
                                                tripled({0, 0, 0, 15, 15}),
                                                tripled({15, 0, 0, 0, 15})};
  // The list has 14 spins; from index 14 on, the first one, which wins nothing, is repeated.
  return script[size_t(index) < script.size() ? size_t(index) : 0];
}

void Jevrin7_LocalServer::sendMainSpin(int32_t counter, const Spin& spin) {
  // The free spins won go out as the total that the client keeps for its free games.
  reply(line_slots::MAIN_GAME_SPIN, 0, counter, 0,
        Jevrin7_MainSpinAck{spin.win, uint8_t(spin.freeSpins), spin.face, symbolWins(spin)});
}

void Jevrin7_LocalServer::sendFreeStart(int32_t counter, int32_t) {
  // The client reads a bare int32_t here, so the state is cast to that.
  reply(line_slots::FREE_GAME_START, 0, counter, int32_t(line_slots::GAME_STU_FREEGAME));
}

void Jevrin7_LocalServer::sendFreeSpin(int32_t counter, const Spin& spin) {
  reply(line_slots::FREE_GAME_SPIN, 0, counter,
        Jevrin7_FreeSpinAck{uint8_t(spin.runTimes), uint8_t(spin.totalTimes), uint8_t(spin.freeSpins), spin.win,
                            spin.totalWin, spin.face, symbolWins(spin)});
}
