/*
 * Answers the game's commands from scripts, so that it can be played without a server. load sets a
 * script and the status it leads to. spin walks round the first three steps and shows their main
 * faces, while freeSpin finds its step by the spin's number and shows the free face. freeSettle
 * goes back to a main script once the free spins are used up.
 */
#include "games/slots/kestrane/rules/local_server.h"

namespace Kestrane {
namespace {

using Script = std::vector<Ksn_LocalServer::Step>;
constexpr int32_t kFreeTimes = 12;
constexpr size_t kMainCycle = 3;

std::vector<uint8_t> canned(int number) {  // from 1; S is the scatter, T the ten
  static constexpr std::string_view faces[] = {
      "T24T96T54T98T36", "124196154198136", "100100100100100", "1241561541S813T", "000000000000000", "S2S5S69S41S8S36",
      "100010010010100", "234296254298236", "134796254198236", "1932456S1679672", "SS32S56S16S1SSS", "TT94T05T13T1TTT",
      "110010010010111", "111411511S11SS1", "TTT4TT5TT3TT98T", "111011011011001", "T132356S3673632", "001010001001010",
      "SS32S56S1679672", "1S32T56S1679672", "ST32T5611679672", "111411511311981", "S632S56S16S9SSS", "100010010010111"};
  slot::Face face;
  // A sign's place in the string is its symbol: T gives 10 and S gives 11, the values of Ten and
  // Scatter. Masks stand in the same table as 0 and 1.
  for (const char sign : faces[number - 1]) face.push_back(uint8_t(std::string_view("0123456789TS").find(sign)));
  return slot::inServerOrder(face);
}

Script freeScript(bool retriggers) {
  constexpr Ksn_LocalServer::Step none{10, 10, 5}, near{19, 20, 5}, other{21, 21, 5};
  constexpr Ksn_LocalServer::Step small{17, 17, 18, 10}, large{14, 15, 16, 10000}, last{14, 22, 16, 10000};
  // Twelve steps for twelve free spins, so the large win of the last step falls on the last spin.
  if (!retriggers) return {{11, 12, 13}, large, small, none, near, other, none, none, none, none, none, last};
  // The second step adds twelve spins to the first twelve, and the script has 24 steps to match.
  Script script{{11, 10, 13}, {23, 23, 24, 0, kFreeTimes}, small, none, near, other, none};
  for (int i = 0; i < 3; ++i) script.insert(script.end(), {large, small, none, near});
  script.insert(script.end(), {none, none, none, none, last});
  return script;
}

}  // namespace

Ksn_LocalServer::Ksn_LocalServer() : m_listLocalData{{1, 2, 3, 10}, {2, 2, 3, 10000}, {4, 4, 5}} {
  m_iLocalMoney = 100;
  on<int32_t>(REEL_INFO, {this, [this](int32_t count) {
    const std::vector strips(slot::kReels, std::vector<int8_t>{6, 1, 9, 4, 11, 7, 2, 10, 5, 0, 8, 3});
    reply(REEL_INFO, 0, count, Ksn_ReelInfo{strips, strips});
  }});
  on<int32_t, int32_t>(MAINGAME_SPIN, {this, &Ksn_LocalServer::spin});
  on<int32_t>(MAINGAME_SETTLE, {this, [this](int32_t count) { reply(MAINGAME_SETTLE, 0, count, m_iNextStatus); }});
  on<int32_t>(FREEGAME_START, {this, [this](int32_t count) {
    // Clears the counts, else the spins and wins of the last free game would be carried on.
    m_free = {.m_iFreeTotalTimes = kFreeTimes};
    reply(FREEGAME_START, 0, count, kFreeTimes, std::max(FreeRate, 1), int32_t(PLAYER_STATE_FREEGAME_SPIN));
  }});
  on<int32_t, int32_t>(FREEGAME_SPIN, {this, &Ksn_LocalServer::freeSpin});
  on<int32_t>(FREEGAME_SETTLE, {this, &Ksn_LocalServer::freeSettle});
}

void Ksn_LocalServer::join() {
  reply(JOIN_LOBBY_COMPLETE, 0, 0,
        Ksn_JoinAck{.m_ThemeInfo = {.m_vecLineBetRange = {1, 2}},
                    .m_GameSettings = {std::vector(Scatter + 1, std::vector{100, 30, 10}), kFreeTimes},
                    .m_RecoverData = {.m_vecMainReelFace = canned(9), .m_vec_ucReelMatix = canned(9)}});
}

void Ksn_LocalServer::load(std::vector<Step> script, bool isFree) {
  m_listLocalData = std::move(script);
  m_iNextStatus = isFree ? PLAYER_STATE_FREEGAME_START : PLAYER_STATE_MAINGAME;
  frequency = 0;
}

void Ksn_LocalServer::MainGameStatus() { load({{2, 2, 3, 10}, {2, 2, 3, 10000}, {8, 2, 3, 10000}}, false); }
void Ksn_LocalServer::MainGameNoWinStatus() { load({{2, 2, 5}, {2, 2, 5}, {8, 2, 5}}, false); }
void Ksn_LocalServer::FreeGameStatus() { load(freeScript(false), true); }
void Ksn_LocalServer::FreeToFreeGameStatus() { load(freeScript(true), true); }
// Changes the step in the script itself, so the win comes again every third main spin until load
// replaces the script.
void Ksn_LocalServer::SetWinRate() { m_listLocalData[frequency].money = 100'000'000; }

void Ksn_LocalServer::spin(int32_t count, int32_t) {
  const Step& step = m_listLocalData[frequency];
  reply(MAINGAME_SPIN, 0, count, m_iNextStatus, step.money, Ksn_Hand{canned(step.main), {}, canned(step.mask)});
  // Needs a script of at least three steps, which those above have; the step goes 0, 1, 2 and back
  // to 0.
  frequency = (frequency + 1) % kMainCycle;
}

void Ksn_LocalServer::freeSpin(int32_t count, int32_t number) {
  const Step& step = m_listLocalData[size_t(number - 1) % m_listLocalData.size()];
  m_iNextStatus = PLAYER_STATE_FREEGAME_SPIN;
  // The right side still reads the old totals: at spin 2 of the retriggering script 12 + 12 makes
  // 24. With FreeRate 0 the multiplier is the spin's number.
  m_free = {number,     m_free.m_iFreeTotalTimes + step.added,    step.added,
            step.money, m_free.m_iFreeAccumulateWin + step.money, FreeRate > 0 ? FreeRate : number};
  reply(FREEGAME_SPIN, 0, count, m_free, Ksn_Hand{canned(step.free), {}, canned(step.mask)});
}

void Ksn_LocalServer::freeSettle(int32_t count) {
  // Comes before the reply, because loading the main script also sets the status sent; with spins
  // left the reply still says free spin.
  if (m_free.m_iFreeCurrentRunTimes >= m_free.m_iFreeTotalTimes) MainGameStatus();
  reply(FREEGAME_SETTLE, 0, count, m_iNextStatus);
}

}  // namespace Kestrane
