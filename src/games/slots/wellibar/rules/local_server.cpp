/*
 * Plays the server's part for a game without a session. join sends the opening data, a spin gets a
 * face by chance, and the request after it is told that the main game goes on, so free games never
 * start here.
 */
#include "games/slots/wellibar/rules/local_server.h"

#include "engine/core/number.h"

using splash::kRequest, splash::ERR_NUM_NULL;

// kLevel multiplies the line bet and also goes out with join, so both sides reckon with the same
// stake.
constexpr int32_t kWin = 500, kLevel = 25;
constexpr splash::Commands kCommands = WL_Protocol::kCommands;

static std::vector<uint8_t> LocalResult() {  // without scatters
  std::vector<uint8_t> face;
  // The upper end is left out, so no gun turns up.
  for (int cell = 0; cell < WL_Protocol::kWindow.cells(); ++cell)
    face.push_back(uint8_t(eng::Random::global().range(WL_Protocol::Ten, WL_Protocol::WaterGun)));
  return face;
}

WL_LocalServer::WL_LocalServer() {
  m_iLocalMoney = 123'456'789;
  on<int32_t, int32_t>(kCommands.spin + kRequest, {this, [this](int32_t counter, int32_t lineBet) {
    // A line bet of 2 costs 50 and brings 500; above 20 a spin loses money.
    m_iLocalMoney += kWin - lineBet * kLevel;
    reply(kCommands.spin, int32_t(ERR_NUM_NULL), counter,
          WL_SpinAck{.m_uiTotalWin = kWin, .m_vecMainReelFace = LocalResult(), .m_MainGameInfo = {.m_iMainWin = kWin}});
  }});
  on<int32_t>(kCommands.spin + 1 + kRequest, {this, [this](int32_t counter) {
    reply(kCommands.spin + 1, int32_t(ERR_NUM_NULL), counter, int32_t(splash::PLAYER_STATE_MAIN));
  }});
}

void WL_LocalServer::join() {
  std::vector<Slot_ReelData> strips(slot::kReels);
  for (Slot_ReelData& strip : strips) strip.m_vecReel = LocalResult();
  const std::vector<int32_t> levels{1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 20, 30, 40, 50};
  reply(kCommands.join, int32_t(ERR_NUM_NULL), 1, 100,
        splash::ThemeSetting{.m_iMaxLineBet = levels.back(), .m_iMinLineBet = levels.front(), .m_vecBetLevel = levels},
        kLevel, std::vector<splash::MainSymbolOdds>(WL_Protocol::WaterGun),
        WL_RecoverData{.m_vecInitReelFace = LocalResult()}, strips, strips,
        splash::JPSetting{0, std::vector<pX_PJPLevel>(2), {}});
}
