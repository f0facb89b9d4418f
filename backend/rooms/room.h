#pragma once

#include <deque>
#include <map>

#include "backend/core/seat.h"

namespace backend {

// A table that players share: chairs, what is sent to all, timers of its own, and computer players (guests) who come
// and go. It belongs to the house and outlives its players; it rests, timers and all, while no human is in it. A player
// leaves it with the game, in whatever way.
class Room {
 public:
  struct Site {
    House& house;
    Game game;
    size_t theme;
    int number;  // from 1
  };
  struct Seating {
    int chairs = 8;
    int guests = 4;  // at most; one who may leave gives way to a human who finds no chair
  };
  struct Player {
    uint32_t id;
    std::string nickname;
    int chair;
    Purse* purse;
    Seat* seat;  // none: a guest
  };
  enum class Entry { Entered, Full, WrongPassword, SeatedAlready };
  static constexpr int noPassword = -1;

  Room(Site, Seating);
  Room(const Room&) = delete;
  virtual ~Room() = default;
  void furnish();  // once, when it is made

  Entry enter(Seat&, int password = noPassword, int wishedChair = -1);
  void leave(Seat&);

  int number() const { return m_site.number; }
  int chairs() const { return m_seating.chairs; }
  int humans() const { return int(seats().size()); }
  const std::map<int, Player>& players() const { return m_players; }  // by chair
  const Player& playerAt(const Seat&) const;
  std::vector<Seat*> seats() const;
  const Game& game() const { return m_site.game; }
  const Theme& theme() const { return m_site.game.themes[m_site.theme]; }
  House& house() const { return m_site.house; }
  Chance& chance() const { return house().chance; }
  double now() const { return house().now(); }

  template <class... A>
  void broadcast(uint8_t type, const A&... fields) const {
    const Frame frame = frameOf(type, fields...);
    for (Seat* seat : seats()) seat->send(frame);
  }
  void after(double secs, std::function<void()>);  // both are forgotten when the room comes to rest
  void every(double secs, std::function<void()>);

  int password = noPassword;  // a game sets it for who is in the room; it goes with the last of them

 protected:
  virtual void furnished() {}  // the first guests sit; entered() was not called for them
  virtual void woke() {}       // the first human has a chair; before entered(), and before the host's reply
  virtual void entered(const Player&) {}
  virtual void left(const Player&) {}                              // no longer among players()
  virtual bool mayLeave(const Player& /*guest*/) { return true; }  // on a whim, or for a human
  virtual bool isBusy() const { return false; }  // it does not rest yet: call restIfEmpty() when that is over
  void restIfEmpty();
  void unseat(int chair);

 private:
  struct Guest {
    Account account;
    std::optional<Purse> purse;
  };
  int freeChair(int wished) const;
  const Player& seatGuest();
  void moveGuests();

  Site m_site;
  Seating m_seating;
  std::map<int, Player> m_players;
  std::deque<Guest> m_guests;  // they take turns, so that one who has gone is not back at once
  size_t m_nextGuest = 0;
  std::shared_ptr<int> m_awake;
};

// The rooms of a seat's theme, made as R(Site) when they are first asked for.
template <class R>
std::vector<R*> roomsOf(Seat& seat, int count = 1) {
  auto& made = seat.shared<std::vector<std::unique_ptr<R>>>();
  while (int(made.size()) < count) {
    made.push_back(std::make_unique<R>(Room::Site{seat.house(), seat.game(), seat.themeIndex(), int(made.size()) + 1}));
    made.back()->furnish();
  }
  std::vector<R*> rooms;
  for (auto& room : made) rooms.push_back(room.get());
  return rooms;
}

// Seats a player who has no wish in the first room that is open to all, and fits; a new one is made when all are full.
template <class R>
R& enterAny(Seat& seat, const std::function<bool(const R&)>& fits = {}) {
  if (seat.room) return static_cast<R&>(*seat.room);
  for (int i = 0;; ++i) {
    R& room = *roomsOf<R>(seat, i + 1)[i];
    if ((!fits || fits(room)) && room.enter(seat) == Room::Entry::Entered) return room;
  }
}

}  // namespace backend
