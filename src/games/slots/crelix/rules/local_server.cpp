/*
 * Plays the server's part with fixed answers. The constructor binds requests to handlers, and
 * answer puts a success header with the counter before the content. The states that the settles
 * return lead the game from the main spin to fire, to wild, to the own wheel and back to the main
 * game. Two fields carry over between requests: the last total bet, and which of the two features
 * is next.
 */
#include "games/slots/crelix/rules/local_server.h"

namespace crelix {

using enum Crelix777_Protocol::Command;
using enum Crelix777_Protocol::GAME_STATE;
using enum Crelix777_Protocol::FEATURE_TYPE;

static Crelix777_OddsInfo demoOdds() {
  return {{512, 64, 8}, {343, 49, 7}, {216, 36, 6}, {125, 25, 5}, {64, 16, 4}, {27, 9, 3}, {8, 4, 2}};
}

// The face is sent from the bottom row up, so its top row is 5, 8, 9, 0, 6. Each reel holds one
// symbol of Feature or above, 7 to 11 from left to right.
static Crelix777_Data demoSpin(int32_t lineBet, int32_t win) {
  Crelix777_Data data{
      lineBet, lineBet * Crelix777_Protocol::kLines, win, {4, 5, 4, 5, 11, 7, 4, 5, 10, 0, 5, 8, 9, 0, 6}};
  // Odds are listed for five, four and three symbols, hence 5 - count: three bells take index 2,
  // odds 4, and four take index 1, odds 16.
  for (const auto& [line, count] : {std::pair{10, 3}, {26, 3}, {27, 4}, {32, 3}})
    data.m_vec_oMainGameLineData.push_back(
        {line, demoOdds().m_vec_iBellOdds[size_t(5 - count)], 0, Crelix777_Protocol::Bell, count});
  return data;
}

// Extra odds come before the score here but after it in the record, which is filled by position.
// An extra of 1 counts as none.
static Crelix777_FeatureData _newFeatureData(int32_t type, int32_t winType, int32_t extraOdds, int32_t winScore,
                                             std::vector<int32_t> face) {
  return {type, winType, 0, winScore, 1, extraOdds, std::move(face)};
}
static Crelix777_FeatureData demoFire() {
  return _newFeatureData(ENUM_FEATURE_TYPE_FIRE, 0, 1, 0, {0, 2, 0, 1, 0, 3, 0, 4, 0});
}
// The middle row is 2, 7, 1: 7 is the symbol that multiplierOf gives for this type, and 1 is
// kWheelSymbol.
static Crelix777_FeatureData demoWild(int32_t win) {
  return _newFeatureData(ENUM_FEATURE_TYPE_WILD, 6, 4, win, {0, 0, 0, 2, 7, 1, 0, 0, 0});
}

}  // namespace crelix

Crelix777_LocalServer::Crelix777_LocalServer() {
  using namespace crelix;
  m_iLocalMoney = 1000;
  on<int32_t>(REEL_INFO, {this, [this](int32_t) { sendReelInfo(); }});
  on<int32_t, int32_t>(MAIN_SPIN, {this, &Crelix777_LocalServer::spinMain});
  on<int32_t>(MAIN_SETTLE, {this, [this](int32_t n) { answer(MAIN_SETTLE, n, ENUM_GAME_STATE_FEATURE_FIRE); }});
  on<int32_t>(FEATURE_SPIN, {this, &Crelix777_LocalServer::spinFeature});
  on<int32_t>(FEATURE_SETTLE, {this, &Crelix777_LocalServer::settleFeature});
  // Win type 3 at place 3 agrees with the wheel that join sends: its segment 3 has type 3, and the
  // odds of that type are 5566.
  on<int32_t>(CRELIXJP_SPIN,
              {this, [this](int32_t n) { answer(CRELIXJP_SPIN, n, Crelix777_OwnJPData{3, 5566, 0, 3, 0}); }});
  on<int32_t>(CRELIXJP_SETTLE, {this, [this](int32_t n) { answer(CRELIXJP_SETTLE, n, ENUM_GAME_STATE_MAIN); }});
}

void Crelix777_LocalServer::join() {
  using namespace crelix;
  const Crelix777_ThemeSetting theme{1,
                                     0,
                                     1'000'000,
                                     {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 20},
                                     {0, 0, 0, 0, 0, 0, 0, 50, 60, 70, 100},
                                     11,
                                     {{0, 0}, {0, 0}}};
  const Crelix777_FeatureOddsInfo features{{10, 8, 5, 4, 3, 2, 1},
                                           {30, 15, 10, 7, 5, 5, 4, 3, 2, 1},
                                           {75, 15, 12, 10, 7, 5, 3, 2, 1},
                                           {150, 15, 10, 7, 5, 4, 3, 2, 1},
                                           {180, 10, 8, 6, 5, 3, 2, 1, 1}};
  const Crelix777_OwnJPOddsInfo wheel{{9567, 7777, 6666, 5566, 831, 99}, {0, 5, 4, 3, 2, 4, 1, 4, 2, 3, 4, 5}};
  const Crelix777_Recover round{
      ENUM_GAME_STATE_MAIN,
      demoSpin(10, 25000),
      {demoFire(), _newFeatureData(ENUM_FEATURE_TYPE_RUBY, 4, 1, 1000, {0, 5, 0, 4, 0, 5, 0, 5, 0}),
       _newFeatureData(ENUM_FEATURE_TYPE_DOUBLE, 2, 4, 9600, {0, 0, 0, 6, 6, 4, 0, 0, 0}),
       _newFeatureData(ENUM_FEATURE_TYPE_TRIPLE, 0, 1, 30000, {0, 0, 0, 6, 6, 6, 0, 0, 0}), demoWild(1600)}};
  reply(JOIN_LOBBY_COMPLETE, Crelix777_Protocol::ENUM_PACKAGE_RESULT_SUCCESS,
        Crelix777_JoinData{1, 10000, theme, demoOdds(), features, wheel, round, 777, {5566, 183, 69, 0}});
}

void Crelix777_LocalServer::sendReelInfo() {
  const std::vector<int32_t> strip{0, 1, 2, 3, 4, 5, 6, 7};
  const Crelix777_FeatureReelInfo small{
      0, {0, 1, 0, 2, 0, 3, 0, 4, 0, 5}, {0, 5, 0, 4, 0, 3, 0, 2, 0, 1}, {0, 2, 0, 4, 0, 1, 0, 3, 0, 5}};
  answer(crelix::REEL_INFO, 1, Crelix777_ReelInfo{strip, strip, strip, strip, strip},
         std::vector(Crelix777_Protocol::kFeatures, small));
}

void Crelix777_LocalServer::spinMain(int32_t counter, int32_t lineBet) {
  // Kept for the wild feature, which wins eight times the total: a line bet of 2 makes 100 in all,
  // and a win of 800.
  m_intBet = lineBet * Crelix777_Protocol::kLines;
  answer(crelix::MAIN_SPIN, counter, Crelix777_Protocol::ENUM_CHARGE_RESULT_SUCCESS, crelix::demoSpin(2, 2500));
}

void Crelix777_LocalServer::spinFeature(int32_t counter) {
  answer(crelix::FEATURE_SPIN, counter, m_iFeatureAckCtr == 0 ? crelix::demoFire() : crelix::demoWild(m_intBet * 8));
}

void Crelix777_LocalServer::settleFeature(int32_t counter) {
  using namespace crelix;
  answer(FEATURE_SETTLE, counter, m_iFeatureAckCtr == 0 ? ENUM_GAME_STATE_FEATURE_WILD : ENUM_GAME_STATE_CRELIXJP);
  // Flipped only after the answer, which depends on the feature just settled. Spins leave it
  // alone, so a repeated spin gets the same feature.
  m_iFeatureAckCtr = 1 - m_iFeatureAckCtr;
}
