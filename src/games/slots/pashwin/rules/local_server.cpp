#include "games/slots/pashwin/rules/local_server.h"

#include "engine/core/number.h"

using splash::kRequest, splash::ERR_NUM_NULL;

constexpr int32_t kWin = 500;
constexpr splash::Commands kCommands = PW_Protocol::kCommands;

PW_LocalServer::PW_LocalServer() {
  m_iLocalMoney = 123'456'789;
  on<int32_t, int32_t>(kCommands.spin + kRequest, {this, [this](int32_t counter, int32_t lineBet) {
    m_iLocalMoney += kWin - lineBet * PW_Protocol::kLines;
    reply(kCommands.spin, int32_t(ERR_NUM_NULL), counter,
          PW_SpinAck{.m_uiTotalWin = kWin, .m_vecMainReelFace = LocalResult()});
  }});
  on<int32_t>(kCommands.spin + 1 + kRequest, {this, [this](int32_t counter) {
    reply(kCommands.spin + 1, int32_t(ERR_NUM_NULL), counter, int32_t(splash::PLAYER_STATE_MAIN));
  }});
}

// The scatter never falls on the first and the last three cells.
std::vector<uint8_t> PW_LocalServer::LocalResult() {
  constexpr size_t kOuter = 3, kCells = slot::kCells;
  std::vector<uint8_t> face;
  for (size_t cell = 0; cell < kCells; ++cell) {
    const bool isOuter = cell < kOuter || cell >= kCells - kOuter;
    face.push_back(uint8_t(eng::Random::global().range(0, isOuter ? PW_Protocol::Scatter : PW_Protocol::Scatter + 1)));
  }
  return face;
}

void PW_LocalServer::join() {
  std::vector<Slot_ReelData> strips(slot::kReels);
  for (Slot_ReelData& strip : strips)
    for (int run = 0; run < 2; ++run)
      for (const uint8_t symbol : LocalResult()) strip.m_vecReel.push_back(symbol);
  const std::vector<int32_t> levels{1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 20, 30, 40, 50};
  reply(kCommands.join, int32_t(ERR_NUM_NULL), 1, 100,
        splash::ThemeSetting{.m_iMaxLineBet = levels.back(), .m_iMinLineBet = levels.front(), .m_vecBetLevel = levels},
        std::vector<splash::MainSymbolOdds>(PW_Protocol::Wild), splash::MainSymbolOdds{},
        PW_RecoverData{.m_vecInitReelFace = LocalResult()}, strips,
        splash::JPSetting{0, std::vector<pX_PJPLevel>(2), {}});
}
