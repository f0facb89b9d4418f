#pragma once

#include "backend/core/seat.h"
#include "draw.h"

namespace backend::lamp_ring {

inline constexpr size_t kHistory = 12;

struct Round {  // what the clients are told of one
  uint32_t number = 0;
  Amounts odds;
  ::lamp_ring::History history;
  int32_t seed = 0;
  int8_t tune = 0;

  void next(Chance&);
  void archive(const PrizeInfo&);
  ::lamp_ring::GameBetting opening() const { return {number, history, odds, seed}; }
  Frame drawing(const ::lamp_ring::Traits&, const PrizeInfo&) const;
  Frame room(int roomNumber, int chair) const;
};

// One player's commands at a lamp ring, whether it runs by a clock or waits for him.
class RingHost : public GameHost {
 public:
  RingHost(Seat& seat, const ::lamp_ring::Traits& traits) : GameHost(seat), m_traits(traits) {}
  void command(Message&) override;

 protected:
  virtual void enter() = 0;
  virtual void bet(uint32_t round, const Amounts&) = 0;
  virtual void acknowledged(::lamp_ring::U2G, uint32_t round) = 0;

  void greet(int32_t betTime);
  void answerBet(uint32_t round, ::lamp_ring::Protocol::EM_BET_RESULT_TYPE, const Amounts& held);
  static Frame betRequest(uint32_t round, const Amounts&);

  const ::lamp_ring::Traits m_traits;
};

// Its entry in the list of games.
Game gameOf(const ::lamp_ring::Traits&, std::string title, MakesHost);

}  // namespace backend::lamp_ring
