/*
 * Keeps who sits on which chair, guests being the players without a Seat, and ties each human's
 * Seat to the room: enter() sets seat.room and seat.leavesRoom, leave() clears them. The first
 * human makes m_awake, which after() and every() hand to the house with their work; when no human
 * is left and isBusy() is false it is reset, and the timers end with it. While awake, the room
 * lets guests come and go. Whoever leaves, human or guest, passes through unseat(), so that left()
 * hears of it.
 */
#include "room.h"

#include <algorithm>

namespace backend {

// Twice as many guests as may sit, so that seatGuest() finds a free one. The list never changes
// its size, as players point at the purses in it. Ids in room 2 begin at 902001.
Room::Room(Site site, Seating seating) : m_site(std::move(site)), m_seating(seating), m_guests(2 * seating.guests) {
  constexpr uint32_t firstGuestId = 900000;
  uint32_t id = firstGuestId + 1000 * m_site.number;
  for (Guest& guest : m_guests) {
    guest.account.id = ++id;
    guest.account.isGuest = true;
    guest.purse.emplace(house(), guest.account, theme().limits, m_site.game.themeId(m_site.theme), m_site.game.kind);
  }
}

void Room::furnish() {
  // One chair stays free for a human. With four chairs and three guests, two or three sit down.
  const int most = std::min(m_seating.guests, chairs() - 1);
  for (int count = between(chance(), (most + 1) / 2, most); count > 0; --count) seatGuest();
  furnished();
}

std::vector<Seat*> Room::seats() const {
  std::vector<Seat*> seats;
  for (auto& [chair, player] : m_players) {
    if (player.seat) seats.push_back(player.seat);
  }
  return seats;
}

const Room::Player& Room::playerAt(const Seat& seat) const {
  for (auto& [chair, player] : m_players) {
    if (player.seat == &seat) return player;
  }
  throw std::invalid_argument("this player is not in the room");
}

int Room::freeChair(int wished) const {
  if (wished >= 0 && wished < chairs() && !m_players.contains(wished)) return wished;
  int chair = 0;
  while (m_players.contains(chair)) ++chair;
  return chair;
}

Room::Entry Room::enter(Seat& seat, int shownPassword, int wishedChair) {
  if (seat.room) return Entry::SeatedAlready;
  if (password != noPassword && shownPassword != password) return Entry::WrongPassword;
  if (int(m_players.size()) == chairs()) {
    const auto givesWay =
        std::ranges::find_if(m_players, [this](auto& taken) { return !taken.second.seat && mayLeave(taken.second); });
    if (givesWay == m_players.end()) return Entry::Full;
    unseat(givesWay->first);
  }
  const int chair = freeChair(wishedChair);
  const Player& player = m_players[chair] = {seat.playerId(), seat.nickname(), chair, &seat.purse(), &seat};
  seat.room = this;
  seat.leavesRoom = [this, &seat] { leave(seat); };
  if (!m_awake) {
    // Before every() and woke(), since timers that are set there hang on it.
    m_awake = std::make_shared<int>();
    every(9, [this] { moveGuests(); });
    woke();
  }
  entered(player);
  return Entry::Entered;
}

void Room::leave(Seat& seat) {
  if (seat.room != this) return;
  seat.room = nullptr;
  seat.leavesRoom = {};
  unseat(playerAt(seat).chair);
  if (!humans()) password = noPassword;
  restIfEmpty();
}

// extract() takes the player off the map first, yet keeps the entry alive while left() reads it.
void Room::unseat(int chair) { left(m_players.extract(chair).mapped()); }

void Room::restIfEmpty() {
  if (!humans() && !isBusy()) m_awake.reset();
}

const Room::Player& Room::seatGuest() {
  const auto sits = [this](const Guest& guest) {
    return std::ranges::any_of(m_players, [&](auto& taken) { return taken.second.id == guest.account.id; });
  };
  while (sits(m_guests[m_nextGuest % m_guests.size()])) ++m_nextGuest;
  Guest& guest = m_guests[m_nextGuest++ % m_guests.size()];
  const Limits& limits = theme().limits;
  // A minBet of 20 counts as 100 here, so the guest brings 10,000 to 200,000 above minGate; a
  // maxGate cuts that to the middle between the gates.
  int64_t credit = limits.minGate + std::max<int64_t>(limits.minBet, 100) * between(chance(), 100, 2000);
  if (limits.maxGate > 0) credit = std::min(credit, (limits.minGate + limits.maxGate) / 2);
  guest.account.money = credit * limits.ratio;
  guest.account.nickname = madeUpName(chance());
  const int chair = freeChair(roll(chance(), chairs()));
  return m_players[chair] = {guest.account.id, guest.account.nickname, chair, &*guest.purse, nullptr};
}

// Now and then one comes or goes. Half of them always stay, unless they have lost their money.
void Room::moveGuests() {
  std::vector<int> mayGo;
  for (auto& [chair, player] : m_players) {
    if (!player.seat && mayLeave(player)) mayGo.push_back(chair);
  }
  const int present = int(m_players.size()) - humans(), least = (m_seating.guests + 1) / 2;
  // A guest who can't pay the least bet goes first, even if too few remain; a later call fills the
  // chair again.
  const auto broke = std::ranges::find_if(mayGo, [this](int chair) {
    return m_players[chair].purse->check(std::max<int64_t>(1, theme().limits.minBet)) != Refusal::None;
  });
  if (broke != mayGo.end()) return unseat(*broke);
  const int whim = roll(chance(), 3);
  if (whim == 0 && present > least && !mayGo.empty()) {
    unseat(oneOf(chance(), mayGo));
  } else if ((whim == 1 || present < least) && present < m_seating.guests && int(m_players.size()) < chairs()) {
    entered(seatGuest());
  }
}

void Room::after(double secs, std::function<void()> work) { house().loop.after(secs, m_awake, std::move(work)); }

void Room::every(double secs, std::function<void()> work) { house().every(secs, m_awake, std::move(work)); }

}  // namespace backend
