#pragma once

#include "backend/rooms/answers.h"
#include "hands.h"

namespace backend::quibb9 {

using P = Q9_Protocol;

inline const std::vector<int32_t> levels{50, 100, 500, 1000, 5000};
inline constexpr int kFee = 5;  // of 100 that are won

// Five seats against a banker. Who has a stake gets two cards, and says in turn whether he takes a third. A hand is
// told to nobody but its owner until all is decided; only a natural lies open at once. A round is played to its end,
// whoever leaves.
class Table : public Room {
 public:
  enum class Phase { Resting, Betting, Dealing, Calling, Showing };
  struct Stake {
    uint32_t playerId = 0;
    std::string nickname;
    Purse* purse = nullptr;
    int32_t amount = 0;
    Cards cards;  // three are set aside; the last is drawn by who calls
    P::ActType act = P::None;
    int32_t won = 0;

    Hand hand() const { return handOf({cards.begin(), cards.begin() + (act == P::Call ? 3 : 2)}); }
  };

  explicit Table(Site site) : Room(std::move(site), {.chairs = P::kSeats, .guests = 4}) {}

  Phase phase() const { return m_phase; }
  uint32_t roundNumber() const { return m_round; }
  std::vector<PlayerInfo> seating() const;
  const Stake* stakeOf(const Seat&) const;
  bool awaitsCall(const Seat&) const;
  bool awaitsShown(const Seat& seat) const { return m_shown.awaits(playerAt(seat).chair); }

  P::Code bet(const Player&, int32_t charged);
  bool call(const Seat&, P::ActType);
  void shown(const Seat&);
  bool changeSeat(Seat&, int32_t chair);
  void comeBack(Seat&);  // to his stake, if he has left one: a guest who has sat down there meanwhile makes room
  void greet(int chair, uint8_t face);
  void catchUp(Seat&) const;  // who has just come, also back to his stake

 private:
  void woke() override;
  void entered(const Player&) override;
  void left(const Player&) override;
  bool mayLeave(const Player& guest) override;
  bool isBusy() const override { return m_isMoving || !m_stakes.empty(); }

  void begin(Phase, double secs);
  int32_t millisecondsLeft() const { return int32_t(1000 * std::max(0.0, m_ends - now())); }
  void openBetting();
  void closeBetting();
  void dealCards();
  void askNext();
  void draw();
  void rest();
  std::vector<PlayerCallInfo> callInfosFor(const Seat*) const;  // none: all is open
  Hand bankerFor(bool isOpen) const;
  void tellCalls(int awaited) const;
  bool isMine(const Seat& seat, int chair) const;

  Phase m_phase = Phase::Resting;
  double m_ends = 0;
  uint32_t m_round = 0;
  std::map<int, Stake> m_stakes;  // by chair
  Cards m_bankerCards;
  Hand m_banker;
  std::vector<PlayerDrawInfo> m_draws;  // while they are shown
  std::map<int, uint8_t> m_faces;       // since they were told last
  bool m_isMoving = false;
  std::optional<P::ActType> m_firstCall;  // of who speaks first, while the cards are dealt
  Answers<P::ActType> m_calls{*this};
  Answers<bool> m_shown{*this};
};

}  // namespace backend::quibb9
