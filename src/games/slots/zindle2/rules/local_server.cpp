#include "games/slots/zindle2/rules/local_server.h"

#include "engine/core/number.h"
#include "games/slots/zindle2/rules/features.h"

namespace zindle2 {

struct Script {
  struct Line {
    size_t entry;
    uint8_t symbols, symbol;
    int32_t win;
  };
  slot::Face face;
  std::vector<Line> lines{};
  int32_t allSameWin = 0;
};

static ZDL2_Spin _newMainSpinAck(const Script& script) {
  constexpr size_t kEntries = 2 * ZDL2_Protocol::kLines;
  ZDL2_Spin spin{
      .State = 1, .vecMainFace = script.face, .vecLastMainFace = script.face, .TotalAllSameWin = script.allSameWin};
  spin.vecLineWin.resize(kEntries);
  spin.vecLineWinNum.resize(kEntries);
  spin.vecLineWinSymbol.resize(kEntries, ZDL2_Protocol::kNoSymbol);
  for (const Script::Line& line : script.lines) {
    spin.TotalLineWin += spin.vecLineWin[line.entry] = line.win;
    spin.vecLineWinNum[line.entry] = line.symbols;
    spin.vecLineWinSymbol[line.entry] = line.symbol;
  }
  spin.TotalWin = spin.TotalLineWin != 0 ? spin.TotalLineWin : spin.TotalAllSameWin;
  return spin;
}

static std::vector<ZDL2_Spin> _initMainSpinAckData() {
  const Script scripts[] = {
      {{8, 8, 8, 7, 4, 8, 8, 5, 5, 7, 10, 8, 8, 9, 4}},
      {{6, 7, 5, 7, 8, 3, 8, 5, 2, 9, 5, 7, 6, 4, 7}},
      {{4, 3, 4, 8, 8, 7, 4, 4, 2, 2, 5, 5, 4, 4, 6}},
      {{4, 6, 3, 6, 6, 8, 8, 2, 8, 9, 9, 6, 3, 6, 6}},
      {{6, 7, 9, 6, 4, 7, 7, 9, 4, 2, 6, 2, 9, 6, 7}},
      {{2, 8, 7, 6, 7, 8, 2, 7, 2, 9, 4, 8, 5, 3, 5}},
      {{7, 6, 8, 6, 8, 6, 7, 3, 8, 9, 6, 6, 2, 7, 3}},
      {{4, 3, 9, 4, 9, 9, 6, 7, 4, 9, 2, 3, 8, 8, 7}},
      {{2, 5, 9, 8, 6, 6, 7, 9, 7, 4, 2, 9, 2, 7, 6}},
      {{6, 3, 6, 9, 8, 9, 2, 6, 6, 8, 9, 9, 6, 7, 6}},
      {{9, 9, 6, 6, 9, 4, 8, 2, 7, 8, 6, 6, 9, 6, 7}},
      {{6, 6, 8, 4, 8, 4, 5, 6, 7, 6, 9, 3, 9, 9, 9}},
      {{3, 8, 4, 8, 6, 5, 6, 6, 7, 5, 6, 8, 6, 1, 5}, {{9, 4, 6, 20}}},
      {{7, 9, 8, 3, 8, 5, 5, 9, 6, 2, 6, 7, 6, 7, 3}, {{12, 3, 6, 5}}},
      {{9, 8, 6, 2, 8, 8, 6, 3, 6, 8, 8, 6, 8, 6, 6}, {{11, 3, 6, 10}, {17, 3, 6, 2}}},
      {{8, 7, 7, 7, 5, 7, 6, 7, 9, 7, 7, 4, 8, 8, 6}, {{6, 4, 7, 10}}},
      {{9, 6, 7, 6, 7, 2, 6, 6, 7, 6, 4, 7, 2, 3, 9}, {{7, 4, 6, 3}}},
      {{1, 2, 5, 7, 6, 4, 9, 6, 6, 7, 8, 7, 8, 9, 8}, {{3, 3, 6, 5}}},
      {{7, 5, 4, 9, 8, 7, 6, 5, 6, 6, 8, 9, 6, 1, 7}, {{10, 3, 6, 20}, {16, 3, 6, 5}}},
      {{7, 4, 9, 6, 9, 6, 1, 9, 7, 6, 8, 2, 8, 8, 5}, {{4, 3, 9, 2}}},
      {{1, 7, 3, 7, 2, 9, 5, 9, 2, 7, 7, 1, 2, 2, 6}, {{3, 3, 2, 15}, {17, 3, 2, 4}}},
      {{7, 7, 2, 9, 7, 7, 4, 1, 9, 8, 5, 9, 8, 6, 7}, {{0, 3, 7, 40}, {15, 3, 8, 2}}},
      {{6, 3, 9, 8, 9, 9, 6, 5, 3, 5, 6, 6, 1, 6, 1}, {{15, 3, 5, 10}, {13, 3, 6, 3}}},
      {{6, 4, 6, 8, 1, 3, 8, 1, 7, 9, 6, 1, 1, 4, 9}, {{0, 3, 4, 100}, {14, 3, 9, 20}, {15, 3, 9, 3}}},
      {{7, 5, 8, 9, 8, 5, 1, 6, 2, 1, 8, 5, 2, 9, 7}, {{4, 4, 8, 100}, {16, 4, 9, 25}, {10, 3, 2, 4}}},
      {{2, 1, 2, 1, 2, 2, 2, 1, 2, 2, 1, 2, 2, 2, 1}, {}, 22500}};
  std::vector<ZDL2_Spin> all;
  for (const Script& script : scripts) all.push_back(_newMainSpinAck(script));
  const std::vector<uint16_t> odds{0, 0, 60, 0, 0, 0, 60, 0, 40, 5, 200, 0, 5, 5, 200, 0, 200, 0};
  all.push_back({1,
                 {6, 8, 7, 2, 9, 9, 8, 11, 8, 8, 11, 9, 0, 0, 0},
                 {6, 8, 7, 2, 9, 1, 0, 0, 0, 0, 0, 0, 0, 0, 0},
                 {0, 0, 0, 0, 0, 0, 0, SILVER_LD, 0, 0, SILVER_R, 0, 0, 0, 0},
                 odds,
                 {odds.begin(), odds.end()},
                 {0, 0, 5, 0, 0, 0, 5, 0, 5, 4, 4, 0, 4, 4, 4, 0, 4, 0},
                 {11, 11, 7, 11, 11, 11, 7, 11, 8, 9, 2, 0, 9, 9, 2, 0, 2, 0},
                 775,
                 0,
                 775,
                 0});
  return all;
}

}  // namespace zindle2

ZDL2_LocalServer::ZDL2_LocalServer() : m_vecMainSpinAck(zindle2::_initMainSpinAckData()) {
  using enum ZDL2_Protocol::Command;
  m_iLocalMoney = 1000;
  on<uint16_t, int32_t>(ZD2_U2G_MAINGAME_SPIN_REQ, {this, &ZDL2_LocalServer::_send_MainGameSpinAck});
  on<int32_t>(ZD2_U2G_MAINGAME_SETTLE_REQ,
              {this, [this](int32_t counter) { reply(ZD2_G2U_MAINGAME_SETTLE_ACK, counter); }});
}

void ZDL2_LocalServer::join() {
  const slot::Face face{10, 9, 9, 9, 7, 7, 9, 8, 5, 8, 6, 5, 0, 7, 5};
  const pX48_ThemeInfo theme{
      1, {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 20, 30, 40, 50, 60, 70, 80, 90, 100, 150, 200, 250, 300}, 10'000'000, 0};
  reply(ZDL2_Protocol::ZD2_G2U_JOIN_LOBBY_COMPLETE, int16_t(0),
        ZDL2_JoinData{0, face, face, 9, 0, 0, 0, theme, {}, {{}, {}}, {1, 2, 3, 4}, 1, 1000, 0});
}

void ZDL2_LocalServer::_send_MainGameSpinAck(uint16_t, int32_t counter) {
  const ZDL2_Spin& spin = m_vecMainSpinAck.at(size_t(eng::Random::global().range(0, int32_t(m_vecMainSpinAck.size()))));
  m_iLocalWin = spin.TotalWin;
  reply(ZDL2_Protocol::ZD2_G2U_MAINGAME_SPIN_ACK, pX48_CommandResult{0, counter}, spin, uint8_t(0));
}
