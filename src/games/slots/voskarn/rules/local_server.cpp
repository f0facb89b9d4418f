#include "games/slots/voskarn/rules/local_server.h"

#include "engine/core/number.h"
#include "games/slots/voskarn/rules/wins.h"

namespace voskarn {

using enum Vkrn_Protocol::Command;
using enum Vkrn_Protocol::GameState;

static pX51_LineInfo _newLineInfo(uint8_t symbol, int32_t reach) {
  const pX51_GameOdds all = usualOdds().m_vecMainSymbolOdds.at(symbol);
  const int32_t odds = reach == 5 ? all.m_iOdds5Symbol : reach == 4 ? all.m_iOdds4Symbol : all.m_iOdds3Symbol;
  return {symbol, reach, odds, odds};
}

// A wild that multiplies, the money bags, and nothing.
static std::vector<Vkrn_FreeSpinAck> scriptedFreeSpins() {
  return {{.m_iTotalWin = 175,
           .m_iWildOdds = 5,
           .m_vecReelMatrix = {8, 1, 3, 0, 11, 2, 8, 4, 5, 0, 7, 9, 10, 2, 5},
           .m_vecLineInfo = {_newLineInfo(Vkrn_Protocol::Fish, 3)}},
          {.m_iTotalWin = 125,
           .m_iFeatureWin = 125,
           .m_iFeatureOdds = 5,
           .m_vecReelMatrix = {6, 1, 3, 0, 9, 2, 8, 4, 5, 0, 7, 9, 10, 6, 5}},
          {.m_vecReelMatrix = {7, 1, 3, 0, 9, 2, 8, 4, 5, 0, 7, 9, 10, 2, 5}}};
}

}  // namespace voskarn

Vkrn_LocalServer::Vkrn_LocalServer() {
  using namespace voskarn;
  m_iLocalMoney = 1000;
  on<int32_t, int32_t>(U2G_MAINGAME_SPIN_REQ, {this, &Vkrn_LocalServer::_send_MainGameSpinAck});
  on<int32_t>(U2G_MAINGAME_SETTLE_REQ, {this, [this](int32_t n) { reply(G2U_MAINGAME_SETTLE_ACK, 0, n, m_iState); }});
  on<int32_t>(U2G_FREEGAME_START_REQ, {this, &Vkrn_LocalServer::_send_FreeGameStartAck});
  on<int32_t>(U2G_FREEGAME_SPIN_REQ, {this, &Vkrn_LocalServer::_send_FreeGameSpinAck});
  on<int32_t>(U2G_FREEGAME_SETTLE_REQ, {this, [this](int32_t n) { reply(G2U_FREEGAME_SETTLE_ACK, 0, n, m_iState); }});
}

void Vkrn_LocalServer::join() {
  constexpr size_t kStripLength = 10;
  const slot::Face face{10, 9, 9, 9, 7, 7, 9, 8, 5, 8, 6, 5, 0, 7, 5};
  pX51_ReelInfo reels{{slot::kReels, {slot::Strip(kStripLength)}}};
  for (pX51_ReelData& strip : reels.m_vecMainGameReel)
    for (uint8_t& symbol : strip.m_vecReel)
      symbol = uint8_t(eng::Random::global().range(0, Vkrn_Protocol::Scatter + 1));
  const pX51_ThemeSetting theme{
      1, 10'000'000, 0, 500, 1, {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 20, 30, 40, 50}, {{0, 0}, {0, 0}}, {1, 2, 3, 4}};
  reply(Vkrn_Protocol::G2U_JOIN_LOBBY_COMPLETE, 0,
        Vkrn_JoinData{theme, 1, 10000, {0, face, face, 1}, voskarn::usualOdds(), reels, 11});
}

void Vkrn_LocalServer::_send_MainGameSpinAck(int32_t counter, int32_t) {
  using namespace voskarn;
  m_iState = GAME_STU_FREESTART;
  m_iLocalWin = 0;
  reply(G2U_MAINGAME_SPIN_ACK, 0, counter,
        Vkrn_MainSpinAck{m_iState,
                         25,
                         {1, 12, 3, 0, 12, 3, 3, 1, 12, 0, 6, 5, 12, 3, 5},
                         {_newLineInfo(Vkrn_Protocol::Q, 3), _newLineInfo(Vkrn_Protocol::Scatter, 3)}});
}

void Vkrn_LocalServer::_send_FreeGameStartAck(int32_t counter) {
  using namespace voskarn;
  m_iState = GAME_STU_FREEGAME;
  m_iFreePlayed = 0;
  reply(G2U_FREEGAME_START_ACK, 0, counter, m_iState, int32_t(scriptedFreeSpins().size()));
}

void Vkrn_LocalServer::_send_FreeGameSpinAck(int32_t counter) {
  using namespace voskarn;
  const std::vector<Vkrn_FreeSpinAck> script = scriptedFreeSpins();
  Vkrn_FreeSpinAck spin = script[m_iFreePlayed++ % script.size()];
  spin.m_iState = m_iState = m_iFreePlayed < script.size() ? GAME_STU_FREEGAME : GAME_STU_MAINGAME;
  spin.m_iFreeGameTotalCnt = int32_t(script.size());
  spin.m_iFreeGameRunCnt = int32_t(m_iFreePlayed);
  m_iLocalWin += spin.m_iTotalWin;
  reply(G2U_FREEGAME_SPIN_ACK, 0, counter, spin);
}
