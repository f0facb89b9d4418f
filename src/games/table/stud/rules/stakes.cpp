/*
 * Keeps the count of a hand's money and works out amounts, seating and order from it. begin sets
 * the seats up, and act then records each move; a fold also moves the limit, as the folded seat's
 * money no longer counts. The other functions only read, so they can be asked at any time between
 * moves.
 */
#include "games/table/stud/rules/stakes.h"

#include <algorithm>
#include <cmath>

namespace stud {

void Stakes::begin(const std::vector<int32_t>& money) {
  *this = {};
  for (const int32_t one : money) seats.push_back({.money = one});
  updateLimit();
}

// Folded seats count as 0. The second largest sum is the limit, or the largest if the second is 0.
// isFake is renewed for each seat, so it can turn false when the limit drops.
void Stakes::updateLimit() {
  std::vector<int32_t> rich;
  for (const Seat& seat : seats) rich.push_back(seat.folded ? 0 : seat.money);
  std::ranges::sort(rich, std::greater());
  limit = rich.size() > 1 && rich[1] > 0 ? rich[1] : rich.empty() ? 0 : rich[0];
  for (Seat& seat : seats) seat.isFake = seat.money < limit;
}

void Stakes::act(int number, PlayerActID act, int32_t amount) {
  Seat& seat = seats.at(size_t(number));
  if (act == PLAYER_ACT_FOLD) {
    seat.folded = true;
    updateLimit();
    // A lower limit can turn an earlier all-in from fake to full, and the betting then ends
    // without another show-hand.
    isShowHanded |= std::ranges::any_of(
        seats, [](const Seat& one) { return !one.folded && !one.isFake && one.payed >= one.money; });
  }
  if (act == PLAYER_ACT_ZEZURARU) isShowHanded |= !seat.isFake;
  seat.payed += amount;
}

// Can fall below 0 when a fold lowers the limit under what the seat has already paid, which is why
// isAllIn tests for 0 or less.
int32_t Stakes::room(int number) const {
  const Seat& seat = seats.at(size_t(number));
  return std::min(limit, seat.money) - seat.payed;
}

int Stakes::stillIn() const {
  return int(std::ranges::count_if(seats, [](const Seat& seat) { return !seat.folded; }));
}

int Stakes::foldWinner() const {
  return stillIn() == 1 ? int(std::ranges::find(seats, false, &Seat::folded) - seats.begin()) : -1;
}

ZEZURARU_ROLL_ACK Stakes::answer(int seat, PlayerActID act, int32_t amount) const {
  if (act != PLAYER_ACT_FOLD && amount >= room(seat)) return {PLAYER_ACT_ZEZURARU, room(seat)};
  return {act, amount};
}

int RaiseRange::steps() const { return high > low ? int(std::ceil(double(high - low - 1 + unit) / unit)) : 0; }

int32_t RaiseRange::amountAt(float share) const {
  // The small subtraction keeps float error from adding one: 900 * 0.1f is slightly over 90 and
  // would otherwise round up to 91.
  const auto amount = int32_t(std::ceil(double(high - low) * double(share) - 1e-4)) + low;
  // Amounts below high are rounded down to whole units, but high is given as it is, so a full
  // share reaches 450 even with a unit of 100.
  return amount < high ? amount / unit * unit : high;
}

RaiseRange raiseRange(const LobbyInfo& level, const Stakes& stakes, int seat, int32_t callBet) {
  const int32_t rest = stakes.room(seat);
  // A raise comes on top of the call, so the call is taken off first. The unit is at least 1
  // because it is divided by.
  return {std::min(level.m_iLowLimit, rest), std::min(level.m_iMaxLimit, rest - callBet),
          std::max(level.m_iBetUnit, 1)};
}

// Layouts list seats counted from the player's own, and the seed picks which places stay empty.
// For three people, own seat 1 and seed 1, {0, 1, 2, -1} becomes {1, 2, 0, -1}.
Places placesFor(int people, int ownSeat, int seed) {
  static const std::array<std::vector<Places>, kSeats + 1> kLayouts{{{{-1, -1, -1, -1}},
                                                                     {{-1, -1, -1, -1}},
                                                                     {{0, -1, 1, -1}, {0, 1, -1, -1}, {0, -1, -1, 1}},
                                                                     {{0, 1, -1, 2}, {0, 1, 2, -1}, {0, -1, 1, 2}},
                                                                     {{0, 1, 2, 3}}}};
  const auto& layouts = kLayouts.at(size_t(people));
  Places places = layouts[size_t(std::max(seed, 0)) % layouts.size()];
  for (int& seat : places)
    if (seat >= 0) seat = (seat + ownSeat) % people;
  return places;
}

int seedOf(const std::string& handNumber) {
  int sum = 0;
  for (const char digit : handNumber) {
    if (digit < '0' || digit > '9') return 0;
    sum += digit - '0';
  }
  return sum % 10;
}

std::vector<int> settleOrder(int people, int first) {
  std::vector<int> order;
  // A first that is no seat, such as kNobody, gives plain seat order.
  for (int i = 0; i < people; ++i) order.push_back(first < people ? (first + i) % people : i);
  return order;
}

}  // namespace stud
