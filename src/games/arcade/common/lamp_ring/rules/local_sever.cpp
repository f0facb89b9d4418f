/*
 * Answers the client as a server would, with timers that update() moves on. Joining the room leads
 * to the first round, and each opening queues the stop and the draw. The client's acknowledgement
 * of the draw brings the result, and that of the result the next opening, so a round waits until
 * the client has answered. The history is made up once and sent unchanged with each opening.
 */
#include "games/arcade/common/lamp_ring/rules/local_sever.h"

#include "engine/core/number.h"

namespace lamp_ring {
namespace {

constexpr int32_t kPastRounds = 10, kGrounds = 3, kTunes = 6, kSeeds = 65536, kLocalBonus = 42500;

int8_t anyOf(int32_t from, int32_t end) { return int8_t(eng::Random::global().range(from, end)); }
int32_t anySeed() { return eng::Random::global().range(0, kSeeds); }

HistoryItem madeUpRound() {
  HistoryItem round{anyOf(0, MAIN_PRIZE_BONUS + 1), anyOf(1, kFigures + 1),
                    anyOf(1, kColours + 1),         anyOf(0, kLamps),
                    std::vector<int8_t>(kLamps),    anyOf(0, 3)};
  round.m_vecHitLight[size_t(round.m_cPosition)] = 1;
  return round;
}

}  // namespace

LocalSever::LocalSever(const Traits& traits, Timetable times, Amounts odds)
    : m_traits(traits), m_times(times), m_vecOddsList(std::move(odds)) {
  std::generate_n(std::back_inserter(m_vecHistoryItem), kPastRounds, madeUpRound);
  on<>(U2G_JOIN_ROOM_REQ, {this, &LocalSever::joinRoom});
  on<uint32_t, Bet>(U2G_BET_REQ, {this, [this](uint32_t, const Bet& bet) {
    reply(G2U_BET_ACK, m_uiRoundNo, Protocol::BET_RESULT_SUCCESS, bet);
  }});
  on<>(U2G_GAME_DRAWING_ACK,
       {this, [this] { after(m_times.result, [this] { reply(G2U_GAME_RESULTING, m_uiRoundNo, Wins{}); }); }});
  on<>(U2G_GAME_RESULTING_ACK, {this, [this] { after(m_times.next, {this, &LocalSever::openRound}); }});
}

void LocalSever::join() {
  reply(G2U_JOIN_LOBBY_COMPLETE, int32_t(0), ThemeInfo{m_times.bettingTime, 0, 300000, 0, 0, 1, 300, 1, 1000, 10, 5});
}

void LocalSever::joinRoom() {
  reply(G2U_JOIN_ROOM_ACK, Protocol::PLAYER_JOINROOM_SUCCESS,
        RoomInfo{m_uiRoundNo, 1, 1, anyOf(0, kGrounds), anyOf(0, kTunes), m_vecHistoryItem, m_vecOddsList});
  after(m_times.firstRound, {this, &LocalSever::openRound});
}

void LocalSever::openRound() {
  // Adds 1 or 0. The number starts at 1, so the first round opened is 2 when rounds are counted.
  m_uiRoundNo += m_times.countsRounds;
  const GameBetting round{m_uiRoundNo, m_vecHistoryItem, m_vecOddsList, anySeed()};
  m_traits.tellsTime ? reply(G2U_GAME_BETTING, TimedBetting{round, m_times.bettingTime})
                     : reply(G2U_GAME_BETTING, round);
  // Both times run from the opening. When they are equal the stop still goes first, because it is
  // queued first.
  after(m_times.stop, [this] { reply(G2U_GAME_STOP_BETTING, m_uiRoundNo); });
  after(m_times.draw, {this, &LocalSever::sendDrawing});
}

void LocalSever::sendDrawing() {
  const Drawing<PrizeInfo> drawing{m_uiRoundNo, draw(), anySeed(), anyOf(0, kGrounds), anyOf(0, kTunes)};
  m_traits.hasDoors ? reply(G2U_GAME_DRAWING, drawing.as<DoorPrizeInfo>()) : reply(G2U_GAME_DRAWING, drawing);
}

PrizeInfo LocalSever::normalPrize(int lamp) const {
  // Two unlike enemies mean no fight. Lamp 17 takes the odds of field 5, since 17 % 12 = 5.
  return {.m_iBonusValue = kLocalBonus,
          .m_vecEnemySlot = {ENEMY_DRAGON, ENEMY_SPIDER},
          .m_vecPrizeItemList = {PrizeItem::at(lamp, m_vecOddsList[size_t(lamp % kMainFields)])},
          .m_cBaccaratPrize = SYMBOL_BACCARAT_BANKER,
          .m_cBaccaratOdds = int8_t(m_vecOddsList[BET_ID_BACCARAT_BANKER])};
}

void LocalSever::after(float secs, eng::Callback<void()> call) {
  // With nothing to wait for, the call runs at once, before after() returns.
  if (secs <= 0) return call();
  m_due.emplace(m_now + secs, std::move(call));
}

// A due call is taken out of the map before it runs, since it may queue others. What it queues is
// due later than m_now, so the loop comes to an end.
void LocalSever::update(float secs) {
  m_now += secs;
  while (!m_due.empty() && m_due.begin()->first <= m_now) m_due.extract(m_due.begin()).mapped()();
}

}  // namespace lamp_ring
