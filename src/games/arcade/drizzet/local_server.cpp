#include "games/arcade/drizzet/local_server.h"

#include "engine/engine.h"

namespace drizzet {

using enum DrizzetProtocol::Command;
using climb::fakeServer;

constexpr int32_t kWaitTime = 2, kBetTime = 30;

LocalServer::LocalServer(fakeServer& fake) : m_fake(fake) {
  const auto admit = [this](int32_t) {
    reply(DRIZZET_G2U_JOIN_ROOM_ACK, DzJoinRoomAck{0, 1, 1, kWaitTime, room_result::PLAYER_JOINROOM_SUCCESS},
          fakeServer::fakeHistoryData(), m_odds);
    begin(Phase::Waiting, kWaitTime);
  };
  on<int32_t>(DRIZZET_U2G_JOIN_ROOM_REQ, {this, admit});
  on<uint32_t, int32_t, DzBetInfo, int32_t>(DRIZZET_U2G_BET_REQ, {this, &LocalServer::onBet});
  on<uint32_t>(DRIZZET_U2G_GAME_DRAWING_ACK, {this, &LocalServer::onRaceSeen});
  on<uint32_t>(DRIZZET_U2G_GAME_RESULTING_ACK, {this, [this](uint32_t) { openBetting(); }});
}

void LocalServer::join() {
  reply(DRIZZET_G2U_JOIN_LOBBY_COMPLETE, int32_t(DrizzetProtocol::JOIN_LOBBY_SUCCESS),
        DzThemeInfo{kBetTime, m_fake.m_ThemeSetting});
}

void LocalServer::begin(Phase phase, float secs) { m_phase = phase, m_left = secs; }

void LocalServer::update(float secs) {
  constexpr float kForLateBets = 1;
  takeTestKeys();
  if (m_phase == Phase::None || m_phase == Phase::Racing || (m_left -= secs) > 0) return;
  if (m_phase == Phase::Waiting) return openBetting();
  if (m_phase == Phase::Betting) {
    reply(DRIZZET_G2U_GAME_STOP_BETTING, m_roundNo);
    return begin(Phase::Closed, kForLateBets);
  }
  m_phase = Phase::Racing;
  m_draw = m_fake.fakeGameResultData();
  reply(DRIZZET_G2U_GAME_DRAWING, m_roundNo, m_draw);
}

void LocalServer::openBetting() {
  m_odds = fakeServer::fakeBetData();
  m_bets.clear();
  reply(DRIZZET_G2U_GAME_BETTING, DzGameBetting{++m_roundNo, m_last, m_odds, kBetTime, 1});
  begin(Phase::Betting, kBetTime);
}

void LocalServer::onBet(uint32_t roundNo, int32_t total, const DzBetInfo& bets, int32_t state) {
  if (state != bet_result::Tables::BET_REQ_TYPE_FINAL) return;
  m_bets = bets.m_vecBetList;
  m_iLocalMoney -= total;
  reply(DRIZZET_G2U_BET_ACK, DzBetAck{roundNo, total, bets, climb::BET_RESULT_SUCCESS, state});
}

void LocalServer::onRaceSeen(uint32_t roundNo) {
  const int32_t win = m_draw.winOf(m_bets, m_odds);
  m_iLocalMoney += win;
  m_last = m_draw.history(roundNo, m_odds);
  reply(DRIZZET_G2U_GAME_RESULTING, DzGameResulting{roundNo, m_draw.m_iBonusOdds, win, {}});
}

void LocalServer::takeTestKeys() {
  for (const char key : std::string_view("iuytrewq")) {
    if (!eng::input::key({&key, 1})) continue;
    m_fake.m_bNoWin = key == 'u';
    m_fake.m_bShowEagle = key == 'y';
    m_fake.m_bShowBonus = key == 't' || key == 'w' || key == 'q';
    m_fake.m_bShowFree1 = key == 'r' || key == 'w';
    m_fake.m_bShowFreeBoth = key == 'e' || key == 'q';
  }
  if (m_phase != Phase::Betting || !m_fake.m_bCanUseCheatTime) return;
  for (const auto& [key, secs] : {std::pair{"a", 1}, {"s", 3}, {"d", 5}}) {
    if (!eng::input::key(key)) continue;
    m_left = float(secs);
    reply(DRIZZET_G2U_UPDATE_BET_STATE, m_roundNo, DzBetInfo{m_bets}, int32_t(secs));
  }
}

}  // namespace drizzet
