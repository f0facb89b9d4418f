#pragma once

#include <array>
#include <vector>

#include "games/table/stud/rules/records.h"

// Who has what in a hand. The server and the game both count with it, so that both know when betting has ended.
namespace stud {

struct Stakes {
  struct Seat {
    int32_t money = 0, payed = 0;  // brought to the table, and put into the pot
    bool folded = false;
    bool isFake = false;  // it holds less than the limit: all in, it does not end the others' betting
  };
  std::vector<Seat> seats;
  int32_t limit = 0;          // the most that a show-hand can commit: the money of the second richest still in the hand
  bool isShowHanded = false;  // nobody bets any more in this hand

  void begin(const std::vector<int32_t>& money);
  void act(int seat, PlayerActID, int32_t amount);

  int32_t room(int seat) const;  // what a show-hand would add
  bool isAllIn(int seat) const { return room(seat) <= 0; }
  int foldWinner() const;  // who is left when all others have folded, or -1
  int stillIn() const;
  // An amount that takes all that the seat can play for is a show-hand.
  ZEZURARU_ROLL_ACK answer(int seat, PlayerActID, int32_t amount) const;

 private:
  void updateLimit();
};

// The amounts of one bet or raise.
struct RaiseRange {
  int32_t low = 0, high = 0, unit = 1;
  int steps() const;  // 0: there is one amount only
  int32_t amountAt(float share) const;
};
RaiseRange raiseRange(const LobbyInfo&, const Stakes&, int seat, int32_t callBet);

// --- places on the screen: 0 is the player's, and the others follow round the table

using Places = std::array<int, kSeats>;  // the seat at each place, -1: nobody
Places placesFor(int people, int ownSeat, int seed);
int seedOf(const std::string& handNumber);  // which of the places stay free
std::vector<int> settleOrder(int people, int first);

}  // namespace stud
