#include "games/arcade/wobblin/game_app.h"

#include "framework/game/purse/won_away.h"
#include "games/arcade/wobblin/bet_state.h"
#include "games/arcade/wobblin/play_state.h"
#include "games/arcade/wobblin/rules/local_server.h"
#include "games/arcade/wobblin/settle_state.h"
#include "games/arcade/wobblin/wait_state.h"

REGISTER_COMPONENT(wobblin::Wobblin_GameApp)

namespace wobblin {

using D = Wobblin_Define;

void Wobblin_GameApp::onStart() {
  constexpr int32_t kGameId = 3103;
  constexpr int kFrameRate = 30;
  m_originalFrameRate = std::exchange(Clock::targetFps, kFrameRate);
  m_cheatPanel->chosen.set({this, [this](int32_t key) {
    if (key >= D::RESULT_ANIMAL1_NONE) link->send(WOBBLIN_U2G_CHEATKEY_REQ, key);
  }});
  const auto logged = [](std::string_view what) {
    return Callback<void(int32_t)>(
        [what](int32_t result) { log::write(log::Warning, text::format("{0}: result {1}", {what, result})); });
  };
  link->on<Wobblin_CmdJoinLobbyCompleted>(WOBBLIN_G2U_JOIN_LOBBY_COMPLETE,
                                          {this, [this](const Wobblin_CmdJoinLobbyCompleted& table) {
    m_cmdJoinLobbyCompleted = table;
    m_beJoinedLobby = true;
  }});
  link->on<Wobblin_CmdJoinRoomAck>(WOBBLIN_G2U_JOIN_ROOM_ACK, {this, [this](const Wobblin_CmdJoinRoomAck& room) {
    if (room.m_joinedResult != D::JOIN_ROOM_RESULT_SUCCESS)
      return link->leaveWith(GameLink::errorText(room.m_joinedResult));
    m_cmdJoinedRoomAck = room;
    m_beJoinedRoom = true;
  }});
  link->on<>(WOBBLIN_G2U_WAIT_FOR_NEXT_TURN, {this, [this] { m_beWaitForNextTurn = true; }}).head(&CommandHead::none);
  link->on<Wobblin_CmdRoomStateBet>(WOBBLIN_G2U_ROOM_STATUS_BET, {this, &Wobblin_GameApp::recvBet});
  link->on<Wobblin_CmdUpdateBetInfo>(WOBBLIN_G2U_UPDATE_ROOM_BET_INFO,
                                     {this, [this](const Wobblin_CmdUpdateBetInfo& info) {
    if (info.m_countDown >= 0 && !arrived.beStoped) countDown(info.m_countDown);
  }});
  link->on<>(WOBBLIN_G2U_ROOM_BET_STOPED, {this, [this] { arrived.beStoped = true; }}).head(&CommandHead::none);
  link->on<Wobblin_CmdFinalBetAck>(WOBBLIN_G2U_FINAL_BET_NOTIFY_ACK, {this, [this](const Wobblin_CmdFinalBetAck& ack) {
    finalBetResult(ack.m_finalBetResult);
  }}).refused(logged("recv final bet error"));
  link->on<Wobblin_CmdRoomStatePlay>(WOBBLIN_G2U_ROOM_STATUS_PLAY, {this, &Wobblin_GameApp::recvPlay})
      .refused(logged("recv room state play error"));
  link->on<Wobblin_CmdRoomStateSettle>(WOBBLIN_G2U_ROOM_STATUS_SETTLE, {this, &Wobblin_GameApp::recvSettle})
      .refused(logged("recv room state settle error"));
  link->on<D::KICK_OUT>(WOBBLIN_G2U_ROOM_KICKEDOUT, {this, [](const D::KICK_OUT& reason) {
    log::write(log::Warning, "recv room kicked out! reason: " + std::string(enumName(reason)));
  }});
  link->on<>(WOBBLIN_G2U_SAY_HELLO_TIMEOUT, {this, [] {
    log::write(log::Warning, "recv say hello time out!");
  }}).head(&CommandHead::none);
  link->open(kGameId, "PX_Wobblin", std::make_unique<Wobblin_LocalServer>());
  start(keepAlive());
  start(run());
}

Routine Wobblin_GameApp::keepAlive() {
  constexpr double kPause = 30;
  while (true) {
    co_await realSeconds(kPause);
    link->send(WOBBLIN_U2G_SAY_HELLO_ACK);
  }
}

Routine Wobblin_GameApp::expect(Callback<bool()> ready, std::string what) {
  m_watch->StartCD(0, 0, what);
  co_await until(std::move(ready));
  m_watch->Stop();
}

// --- the game

Routine Wobblin_GameApp::login() {
  co_await expect({this, [this] { return m_beJoinedLobby; }}, "join lobby");
  link->request(WOBBLIN_U2G_JOIN_ROOM_REQ, Wobblin_CmdJoinRoomReq{0, D::SEAT_WUKON, true}).resent();
  co_await until({this, [this] { return m_beJoinedRoom; }});
  link->send(WOBBLIN_U2G_JOINED_ROOM_READY);
  co_await expect({this, [this] { return m_beWaitForNextTurn || arrived.bet; }}, "wait for next turn");
}

Routine Wobblin_GameApp::run() {
  co_await login();
  co_await m_stateWaitNextTurn->run();
  while (true) {
    m_cmdStateBet = *std::exchange(arrived.bet, {});
    co_await m_stateBet->run();
    if (arrived.bet) continue;  // its result has never come
    m_cmdStatePlay = *arrived.play;
    applyRates();
    co_await m_statePlay->run();
    co_await m_stateSettle->run();
  }
}

// --- the server's word

void Wobblin_GameApp::recvBet(Wobblin_CmdRoomStateBet bet) {
  if (bet.m_oddsList.size() != kBets) throw Error("there are odds for " + text::number(bet.m_oddsList.size()));
  m_stamp = bet.m_stamp;
  history.take(std::exchange(bet.m_playHistory, {}));
  countDown(bet.m_betCountDown);
  arrived = {.bet = std::move(bet), .beSettled = false};
}

void Wobblin_GameApp::recvPlay(const Wobblin_CmdRoomStatePlay& play) {
  if (!play.canBeShown()) throw Error("there is no lamp to stop on");
  m_stamp = play.m_stamp;
  if (arrived.beSettled) {  // a round that the player sits out
    m_winAway = play.m_win;
    return sendFinish(WOBBLIN_U2G_ROOM_PLAY_FINISH);
  }
  arrived.play = play;
  arrived.play->m_luckSeatPos = seatOf(play.m_luckSeatPos);
}

void Wobblin_GameApp::recvSettle(const Wobblin_CmdRoomStateSettle& settle) {
  m_stamp = settle.m_stamp;
  if (!arrived.play) sendFinish(WOBBLIN_U2G_ROOM_SETTLE_FINISH);
  WonAway::tell(inMoney(std::exchange(m_winAway, 0)));
  arrived.beSettled = true;
}

void Wobblin_GameApp::applyRates() {
  const Wobblin_CmdRoomStatePlay& play = m_cmdStatePlay;
  m_winOdds = m_cmdStateBet.m_oddsList;
  const auto odds = [this, &play](size_t place) -> int32_t& { return m_winOdds[size_t(betAt(play.m_runList[place]))]; };
  if (play.m_playResult == D::RESULT_ANIMAL1_CANNON && play.m_awardRate >= 2) odds(0) *= play.m_awardRate;
  if (play.m_playResult == D::RESULT_ANIMAL1_LUCKYNO && play.m_luckRate >= 2 && play.m_runList.size() > 1 &&
      play.isLuckySeat(m_cmdJoinedRoomAck.m_seatPos))
    odds(1) *= play.m_luckRate;
}

void Wobblin_GameApp::sendFinalBet(Numbers units) {
  link->request(WOBBLIN_U2G_FINAL_BET_NOTIFY, Wobblin_CmdBetReq{m_stamp, std::move(units)})
      .answeredBy({WOBBLIN_G2U_ROOM_STATUS_PLAY});
}

}  // namespace wobblin
