/*
 * Answers the client's messages for one player as a small state machine over m_phase. update opens
 * a round after a pause and closes the bets when the countdown ends; the final bet leads straight
 * into play, and the two finish messages lead through Settling to the next pause. Play and settle
 * messages carry a fresh stamp that the client must send back, so an answer to an earlier message
 * is dropped. Bets, odds and wins are reckoned in units, and only m_iLocalMoney is in money.
 */
#include "games/arcade/wobblin/rules/local_server.h"

#include <numeric>

#include "engine/core/number.h"
#include "games/arcade/wobblin/rules/history.h"

namespace wobblin {
namespace {

constexpr int32_t kMoneyRatio = 5;
constexpr float kFirstRound = 2.1f, kNextRound = 0.1f, kBetCountDownTime = 10, kUpdatePause = 5;

int anyBelow(int sides) { return eng::Random::global().range(0, sides); }

// Nine rounds, as many as HISTORY_LEN, so the strip is full from the start and the first round
// played already pushes one out.
HistoryList madeUpHistory() {
  HistoryList rounds;
  for (const auto& [hero, color, side] :
       {std::array{1, 3, 1}, {0, 3, 0}, {0, 1, 0}, {3, 1, 1}, {2, 3, 1}, {0, 1, 0}, {1, 3, 1}, {0, 3, 0}, {0, 1, 0}})
    rounds.push_back({hero, color, side, color, 1, 1, hero, 0});
  return rounds;
}

}  // namespace

Wobblin_LocalServer::Wobblin_LocalServer() : m_bets(kBets), m_historys(madeUpHistory()) {
  on<>(WOBBLIN_U2G_JOIN_ROOM_REQ, {this, &Wobblin_LocalServer::joinRoom});
  on<>(WOBBLIN_U2G_JOINED_ROOM_READY, {this, [this] {
    reply(WOBBLIN_G2U_WAIT_FOR_NEXT_TURN);
    // Only arms the timer; update counts it down and opens the round.
    m_pause = kFirstRound;
  }});
  on<Wobblin_CmdBetReq>(WOBBLIN_U2G_FINAL_BET_NOTIFY, {this, &Wobblin_LocalServer::takeFinalBet});
  on<int32_t>(WOBBLIN_U2G_ROOM_PLAY_FINISH, {this, &Wobblin_LocalServer::finishPlay});
  on<int32_t>(WOBBLIN_U2G_ROOM_SETTLE_FINISH, {this, &Wobblin_LocalServer::finishSettle});
  on<int32_t>(WOBBLIN_U2G_CHEATKEY_REQ, {this, [this](int32_t cheat) { m_cheatKey = cheat; }});
}

void Wobblin_LocalServer::join() {
  reply(WOBBLIN_G2U_JOIN_LOBBY_COMPLETE, int32_t(0),
        Wobblin_CmdJoinLobbyCompleted{.m_moneyRatio = kMoneyRatio,
                                      .m_maxBet = 9999,
                                      .m_minBet = 50,
                                      .m_maxDoubleBet = 9999,
                                      .m_minDoubleBet = 50,
                                      .m_maxCredit = 999999999,
                                      .m_seatID = 1,
                                      .m_seatsPerRoom = 8,
                                      .m_maxRooms = 10});
}

void Wobblin_LocalServer::joinRoom() {
  reply(WOBBLIN_G2U_JOIN_ROOM_ACK, int32_t(0), Wobblin_CmdJoinRoomAck{.m_seatPos = 1});
}

void Wobblin_LocalServer::update(float secs) {
  // A pause of zero or less means that the timer is off. It crosses zero once, so each arming
  // opens just one round.
  if (m_pause > 0 && (m_pause -= secs) <= 0) openRound();
  if (m_phase != Phase::Betting) return;
  m_localCountDownTime -= secs;
  m_nextUpdate -= secs;
  if (m_localCountDownTime <= 0) {
    // Ends the countdown and the updates, but takeFinalBet still accepts the bets in this phase,
    // as they may arrive after the stop message.
    m_phase = Phase::Closing;
    return reply(WOBBLIN_G2U_ROOM_BET_STOPED);
  }
  if (m_nextUpdate > 0) return;
  m_nextUpdate = kUpdatePause;
  reply(WOBBLIN_G2U_UPDATE_ROOM_BET_INFO, int32_t(0),
        Wobblin_CmdUpdateBetInfo{m_bets, int32_t(m_localCountDownTime * 1000), {}});
}

void Wobblin_LocalServer::openRound() {
  m_phase = Phase::Betting;
  m_bets.assign(kBets, 0);
  m_thisTurnOdds = drawOdds(anyBelow);
  m_localCountDownTime = kBetCountDownTime;
  m_nextUpdate = kUpdatePause;
  // True only for the first round, which carries a list with one entry; later rounds send an empty
  // one.
  const Wobblin_Recover recover{.m_runList = std::exchange(m_beNeedRecover, false) ? Numbers{3} : Numbers{}};
  reply(WOBBLIN_G2U_ROOM_STATUS_BET, int32_t(0),
        Wobblin_CmdRoomStateBet{++m_localStamp, m_historys, m_thisTurnOdds, int32_t(kBetCountDownTime * 1000),
                                anyBelow(9999), recover});
}

void Wobblin_LocalServer::takeFinalBet(const Wobblin_CmdBetReq& req) {
  if (m_phase != Phase::Betting && m_phase != Phase::Closing) return;
  m_bets = req.m_bets;
  // Fills a short list with zeros and cuts a long one, so that the loop over kBets in play can
  // index it.
  m_bets.resize(kBets);
  // Units become money here: 10 units at a ratio of 5 take 50.
  m_iLocalMoney -= std::accumulate(m_bets.begin(), m_bets.end(), 0) * kMoneyRatio;
  reply(WOBBLIN_G2U_FINAL_BET_NOTIFY_ACK, int32_t(0), Wobblin_CmdFinalBetAck{});
  play();
}

void Wobblin_LocalServer::play() {
  m_phase = Phase::Playing;
  // The cheat key is not used up, so it forces the same kind in every round until another message
  // changes it.
  m_playResult = drawPrize(
      m_cheatKey != Wobblin_Define::RESULT_ANIMAL1_NONE ? m_cheatKey : anyBelow(Wobblin_Define::RESULT_PLAY_RESULT_END),
      anyBelow);
  // Has to come before the sum below, which starts from the bonus.
  if (m_playResult.m_playResult == Wobblin_Define::RESULT_ANIMAL1_JP)
    m_playResult.m_bonus = bonusOf(std::accumulate(m_bets.begin(), m_bets.end(), int64_t(0)));
  int64_t win = m_playResult.m_bonus;
  // The only player counts as lucky each time, in line with drawPrize, which gives the luck to
  // every seat.
  for (int bet = 0; bet < kBets; ++bet) win += lampsPay(bet, m_bets[size_t(bet)], m_thisTurnOdds, m_playResult, true);
  // Stored in the result before it is sent, because finishPlay accepts only this stamp.
  m_playResult.m_stamp = ++m_localStamp;
  m_playResult.m_win = int32_t(win);
  m_iLocalMoney += m_playResult.m_win * kMoneyRatio;
  reply(WOBBLIN_G2U_ROOM_STATUS_PLAY, int32_t(0), m_playResult);
}

void Wobblin_LocalServer::finishPlay(int32_t stamp) {
  // A repeated finish fails on the phase, which has moved to Settling by then.
  if (m_phase != Phase::Playing || stamp != m_localStamp) return;
  m_phase = Phase::Settling;
  reply(WOBBLIN_G2U_ROOM_STATUS_SETTLE, int32_t(0), Wobblin_CmdRoomStateSettle{.m_stamp = ++m_localStamp});
}

void Wobblin_LocalServer::finishSettle(int32_t stamp) {
  if (m_phase != Phase::Settling || stamp != m_localStamp) return;
  m_phase = Phase::None;
  // The round joins the history only once it is settled, so the client first sees it in the next
  // round's bet message.
  m_historys.push_back(historyOf(m_playResult));
  if (m_historys.size() > PrizeHistory::HISTORY_LEN) m_historys.erase(m_historys.begin());
  m_pause = kNextRound;
}

}  // namespace wobblin
