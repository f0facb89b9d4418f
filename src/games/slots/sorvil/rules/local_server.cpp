/*
 * Answers the game's commands from a local draw. join starts the command count, and each accepted
 * spin or settle moves it on before the reply goes out. A spin draws a face, expands and evaluates
 * it, and keeps the win in m_totalWin; a main spin also takes the bet. The settle that follows
 * pays the win and tells whether a free or a main game comes next. It has to come before the next
 * spin, which writes over that win.
 */
#include "games/slots/sorvil/rules/local_server.h"

#include "engine/core/clock.h"
#include "engine/core/number.h"
#include "engine/core/text.h"

namespace Sorvil {

constexpr int32_t FREE_PLUS_COUNTER = 2, RESET_CNT = 50;

CmdLocalServer::CmdLocalServer() {
  m_iLocalMoney = 10035;
  on<int32_t, int32_t>(SORVIL_U2G_MAINGAME_SPIN_REQ, {this, &CmdLocalServer::onMainSpin});
  on<int32_t>(SORVIL_U2G_MAINGAME_SETTLE_REQ,
              {this, [this](int32_t count) { settle(SORVIL_G2U_MAINGAME_SETTLE_ACK, count); }});
  on<int32_t>(SORVIL_U2G_FREEGAME_SPIN_REQ, {this, &CmdLocalServer::onFreeSpin});
  on<int32_t>(SORVIL_U2G_FREEGAME_SETTLE_REQ,
              {this, [this](int32_t count) { settle(SORVIL_G2U_FREEGAME_SETTLE_ACK, count); }});
  on<int32_t>(SORVIL_U2G_CHEATKEY_REQ, {this, [this](int32_t key) {
    m_cheatKey = key;
    reply(SORVIL_G2U_CHEATKEY_ACK);
  }});
}

void CmdLocalServer::_CmdCntNext() {
  // From 9 the first call gives 11 and expects 12, the next gives 13 and expects 14; after 49
  // comes 1, with 2 expected.
  m_currentCnt = (m_currentCnt + 2) % RESET_CNT;
  m_predictCnt = (m_currentCnt + 1) % RESET_CNT;
}

bool CmdLocalServer::_verifyCmdCnt(int32_t count) {
  if (count % RESET_CNT != m_predictCnt) {
    eng::log::write(eng::log::Failure,
                    eng::text::format("verifyCmdCnt failed. recv:{0}, preffer:{1}", {count % RESET_CNT, m_predictCnt}));
    return false;
  }
  _CmdCntNext();
  return true;
}

void CmdLocalServer::join() {
  _CmdCntNext();
  Cmd_JoinLobbyCompleted ack{
      .m_iIniCommandCnt = m_currentCnt,
      .m_iResetCommandCnt = RESET_CNT,
      .m_stThemeSettings = {1, 99999999, 0, 50, 1, {1, 2, 3, 4, 5, 10, 15, 20, 25, 30, 35, 40, 45, 50}},
      .m_stGameSettings = gameSetting()};
  ack.m_stRecoverData.m_vecBeforeReeltMatrix = {0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 0, 1, 2};
  ack.m_stRecoverData.m_vecAfterReeltMatrix.assign(slot::kCells, SYMBOL_MAX);
  ack.m_stRecoverData.m_vecLineLocation.assign(slot::kCells, 0);
  ack.m_stRecoverData.m_iMainGameBet = 50;
  for (const slot::Strip& strip : REEL_FACE_TABLE()) ack.m_vecMainReel.push_back({strip});
  reply(SORVIL_G2U_JOIN_LOBBY_COMPLETE, 0, ack);
}

CmdLocalServer::Drawn CmdLocalServer::draw(bool isFree) {
  Drawn drawn;
  for (const slot::Strip& strip : REEL_FACE_TABLE()) {
    const int length = int(strip.size()), stop = eng::Random::global().range(0, length);
    // The window wraps round the strip's end: of 30 symbols, stop 29 shows 29, 0 and 1.
    for (int row = 0; row < slot::kRows; ++row) drawn.face.before.push_back(strip[size_t((stop + row) % length)]);
  }
  drawn.face.after = expanded(drawn.face.before, isFree);
  drawn.result = evaluate(drawn.face, m_lineBet);
  return drawn;
}

// What the pending key asks for, as far as chance has it.
CmdLocalServer::Drawn CmdLocalServer::wished(bool isFree) {
  constexpr int kMostTries = 10000;
  // The key serves one spin, even where it does not fit the game or cannot be met.
  const int32_t key = std::exchange(m_cheatKey, DEF_NO_CHEATKEY);
  const bool isOfMainGame = key == DEF_CHEATKEY_0_5x || key == DEF_CHEATKEY_5_10x;
  Drawn drawn = draw(isFree);
  if (isFree && isOfMainGame) return drawn;
  // Checks up to 10,000 draws; the one returned after that is not checked. isMet has to hold for
  // DEF_NO_CHEATKEY, or a spin without a key would run to the limit.
  for (int tries = 1; !isMet(key, drawn.face, drawn.result, m_lineBet); drawn = draw(isFree))
    if (++tries > kMostTries) {
      eng::log::write(eng::log::Warning, "[WARNING] cheatKey retry too limit. cheat failed!");
      return draw(isFree);
    }
  // Only the total is replaced; the lines and the scatter win stay those of the drawn face. A line
  // bet of 2 gives 150 for DEF_CHEATKEY_0_5x and 400 for DEF_CHEATKEY_5_10x.
  if (!isFree && (isOfMainGame || (key >= DEF_CHEATKEY_10 && key <= DEF_CHEATKEY_30)))
    drawn.result.totalWin = m_lineBet * (key == DEF_CHEATKEY_0_5x    ? 75
                                         : key == DEF_CHEATKEY_5_10x ? 200
                                                                     : 250 * key + TOTAL_LINES);
  return drawn;
}

void CmdLocalServer::onMainSpin(const int32_t& count, const int32_t& bet) {
  if (!_verifyCmdCnt(count)) return;
  // Set before the draw, which is evaluated with it; the free spins that follow use the same bet.
  m_lineBet = bet;
  const auto [face, result] = wished(false);
  m_iLocalMoney -= bet * TOTAL_LINES;
  m_totalWin = result.totalWin;
  m_freeGameSpincounts = 0;
  m_freeGameTotalCounts = result.scatterNum > 2 ? FREE_PLUS_COUNTER : 0;
  reply(SORVIL_G2U_MAINGAME_SPIN_ACK, 0, m_currentCnt,
        Cmd_MainGameSpinAck{result.totalWin, slot::inServerOrder(face.before), slot::inServerOrder(face.after),
                            result.scatterNum > 2, m_freeGameTotalCounts, result.scatterOdds, result.scatterNum,
                            uint32_t(result.scatterWin), result.lines});
}

void CmdLocalServer::onFreeSpin(const int32_t& count) {
  // Refused before the count is checked, so the count does not move.
  if (m_freeGameTotalCounts < 1) return eng::log::write(eng::log::Failure, "free game counter error");
  if (!_verifyCmdCnt(count)) return;
  const auto [face, result] = wished(true);
  // A retrigger in the first of 2 free games makes it 4 in all, with 1 played.
  if (result.scatterNum > 2) m_freeGameTotalCounts += FREE_PLUS_COUNTER;
  ++m_freeGameSpincounts;
  m_totalWin = result.totalWin;
  reply(SORVIL_G2U_FREEGAME_SPIN_ACK, 0, m_currentCnt,
        Cmd_FreeGameSpinAck{m_freeGameTotalCounts, m_freeGameSpincounts, result.totalWin,
                            slot::inServerOrder(face.before), slot::inServerOrder(face.after), result.scatterOdds,
                            result.scatterNum, uint32_t(result.scatterWin), result.lines});
}

void CmdLocalServer::settle(Sorvil::Command answer, int32_t count) {
  if (!_verifyCmdCnt(count)) return;
  // Emptied as it is paid, so a second settle adds nothing.
  m_iLocalMoney += std::exchange(m_totalWin, 0);
  // With 2 free games granted, 0 or 1 played answers with the free state, 2 with the main one.
  reply(answer, 0, m_currentCnt,
        int32_t(m_freeGameSpincounts < m_freeGameTotalCounts ? ENUM_STATE_FREE : ENUM_STATE_MAIN));
}

}  // namespace Sorvil
