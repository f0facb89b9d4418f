#pragma once

#include <algorithm>
#include <utility>

#include "seat.h"

namespace backend {

// A player for tests of a host, without sockets: it sends what it is told to and keeps what comes. Time moves with
// `house.loop.advance`.
class Visitor {
 public:
  Visitor(House& house, const Game& game, std::string_view name = "demo", int64_t money = 1000)
      : account(house.accounts.add(name, "", money)), m_house(house), m_game(game) {
    house.loop.advance(house.loop.isDriven() ? house.now() : 0);
    join();
  }
  void join() {  // again, as after a lost link
    seat.reset();
    const auto keep = [this](Frame frame) { arrived.push_back(std::move(frame)); };
    seat = std::make_unique<Seat>(m_house, account, m_game, 0, Seat::Line{keep});
    seat->open();
  }

  template <class... A>
  void send(uint8_t type, const A&... fields) {
    seat->receive(frameOf(type, fields...));
  }
  bool has(uint8_t type) const { return std::ranges::count(arrived, type, &Frame::type) > 0; }
  Message take(uint8_t type) {  // the first of its type, and all before it; throws when none came
    const auto found = std::ranges::find(arrived, type, &Frame::type);
    if (found == arrived.end()) throw std::runtime_error("no reply " + std::to_string(type));
    Message message(*found);
    arrived.erase(arrived.begin(), found + 1);
    return message;
  }
  template <class... A>
  Message ask(uint8_t type, const A&... fields) {  // the reply of the same number
    arrived.clear();
    send(type, fields...);
    return take(type);
  }

  Account& account;
  std::vector<Frame> arrived;
  std::unique_ptr<Seat> seat;

 private:
  House& m_house;
  const Game m_game;
};

}  // namespace backend
