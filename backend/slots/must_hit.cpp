#include "must_hit.h"

#include <utility>

namespace backend {

MustHit::MustHit(Seat& seat, Protocol protocol)
    : m_seat(seat), m_protocol(protocol), m_pool(MustHitPool::of(seat.house(), seat.themeId())) {
  seat.every(5, [this] {
    if (!isHit()) sendNews();  // the panel would give the hit away before the reels do
  });
}

void MustHit::announce() {
  const std::vector<int32_t> fires(std::begin(MustHitPool::fires), std::end(MustHitPool::fires));
  const std::vector<int32_t> rollingMs{5000, 5000, 4000};
  constexpr int32_t running = 1;
  m_seat.reply(m_protocol.setting, true, running, MustHitPool::first, MustHitPool::full, MustHitPool::leastBet, fires,
               rollingMs, fires);
  sendNews();
}

void MustHit::sendNews() {
  m_seat.reply(m_protocol.value, m_pool.value());
  const std::string winners = m_pool.winnerList();
  if (std::exchange(m_toldWinners, winners) != winners) m_seat.reply(m_protocol.winners, Narrow{winners});
}

bool MustHit::feed(int64_t bet) { return bet >= MustHitPool::leastBet && m_pool.feed(bet); }

void MustHit::hit() { m_win = m_pool.take(m_seat.nickname()); }

void MustHit::collect() {
  if (!isHit()) return;
  m_seat.purse().owe(std::exchange(m_win, 0));
  m_seat.purse().settle();
  sendNews();
}

}  // namespace backend
