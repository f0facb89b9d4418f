#pragma once

#include "backend/rooms/answers.h"
#include "games/table/fendlow/rules/protocol.h"

namespace backend::fendlow {

using namespace Fendlow;

inline constexpr int kHeads = 8, kEmojis = 8;
inline const std::vector<int32_t> stakes{100, 300, 500, 1000, 3000}, lengths{1, 3};  // the second: best of so many

struct Career {  // of one player, as long as the house stands
  Functional settings = Functional(FunctionalMax);
  std::array<int, kPunches> thrown{};
  int matches = 0, won = 0;

  PlayerInfo info(const std::string& name) const;
};

// Two chairs, between which a match is fought for one stake. Whoever waits alone fights a guest. A match goes on to its
// end when a player's line drops, and takes the player back. Nobody hears of a fist before both are known; guests throw
// theirs without knowing it.
class Ring : public Room {
 public:
  explicit Ring(Site site) : Room(std::move(site), {.chairs = 2, .guests = 1}) {}

  bool suits(int32_t stake, int32_t length) const;  // a free one, or one in which somebody waits for the same
  void prepare(int32_t stake, int32_t length) { m_stake = stake, m_length = length; }
  bool isFightOf(uint32_t playerId) const { return chairOf(playerId) >= 0; }
  int chairOf(uint32_t playerId) const;  // in the match; -1: none
  bool isFighting() const { return m_fights; }
  int32_t stake() const { return m_stake; }
  uint32_t serialNumber() const { return m_serial; }
  RoomStatus statusFor(int chair) const;

  void punch(const Seat&, Punch);
  void shown(const Seat&);
  void wantsMore(const Seat&, bool);
  void say(int chair, uint8_t emoji) const;
  bool awaitsPunch(const Seat& seat) const { return m_punches.awaits(playerAt(seat).chair); }
  bool awaitsShown(const Seat& seat) const { return m_shown.awaits(playerAt(seat).chair); }
  bool awaitsAnswer(const Seat& seat) const { return m_again.awaits(playerAt(seat).chair); }

  Career& careerOf(uint32_t playerId) const;

 private:
  struct Fighter {
    uint32_t id = 0;
    std::string name;
    Purse* purse = nullptr;
    Punch punch = RandomPunch;  // this round's, or the last one's
    bool hasPunched = false, hasWonRound = false;
    int32_t roundsWon = 0, totalWin = 0;
    uint8_t wantsMore = 2;  // 0 or 1 once it is said
  };

  void woke() override;
  void entered(const Player&) override { m_waitsSince = now(); }
  void left(const Player&) override;
  bool mayLeave(const Player& guest) override { return !isFightOf(guest.id); }
  bool isBusy() const override { return m_fights; }

  void matchUp();
  bool takeStakes();
  void beginMatch(double entrance);
  void openRound(double pause);
  void decide();
  void endMatch();
  void askForMore();
  void part();
  void tell() const;
  void begin(State, double secs);
  void whenShown(void (Ring::*next)());
  Punch presetOf(int chair) const;
  int roundsNeeded() const { return m_length / 2 + 1; }

  int32_t m_stake = 0, m_length = 1;
  bool m_fights = false;
  State m_state = WaitPunch;
  double m_ends = 0, m_waitsSince = 0;
  int32_t m_round = 0;
  uint32_t m_serial = 0;
  std::array<Fighter, 2> m_fighters;
  std::string m_wish;  // what a tester has asked for in this match
  int m_wisher = 0;
  Answers<Punch> m_punches{*this};
  Answers<bool> m_shown{*this}, m_again{*this};
};

}  // namespace backend::fendlow
