#pragma once

#include "backend/rooms/answers.h"
#include "games/table/chinese_poker/rules/suggestions.h"
#include "points.h"

namespace backend::chinese_poker {

// Four chairs in one hall. Players gather, each who has paid the bring-in gets thirteen cards and lays them, the rows
// are compared, and the winners are paid. A hand once dealt is played to its end, whoever leaves. Nobody is sent other
// players' cards before all have laid theirs; guests choose by their own cards alone.
class Table : public Room {
 public:
  enum class Phase { Resting, Matching, Dealing, Sorting, Drawing, Result };
  struct Hand {
    uint32_t playerId = 0;
    std::string nickname;
    Purse* purse = nullptr;
    Cards cards;
    std::vector<Suggestion> suggestions;
    std::optional<Rows> laid;
    bool isLeft = false;  // the player has gone, and watches if he comes back
  };

  Table(Site, const ChinesePoker_ThemeInfo& hall);

  const ChinesePoker_ThemeInfo& hall() const { return m_hall; }
  Phase phase() const { return m_phase; }
  uint32_t roundNumber() const { return m_round; }
  int32_t millisecondsLeft() const { return int32_t(1000 * std::max(0.0, m_ends - now())); }
  ChinesePoker_Seats seating() const;
  const Hand* handOf(const Seat&) const;  // of who plays in this round

  void catchUp(Seat&);  // after its reply to who has just come
  P::EM_BET_RESULT_TYPE bet(Seat&, int32_t amount);
  void lay(Seat&, const ChinesePoker_PlayerHand&);
  void shown(Seat&);  // the drawing, or the result
  bool awaits(const Seat& seat) const { return m_shown.awaits(playerAt(seat).chair); }
  bool isDue(const Seat&) const;  // to play against others: he has been here for long enough
  void say(int chair, int32_t type, int32_t emoji, int32_t to);

 private:
  void woke() override;
  void entered(const Player&) override;  // a guest plays at once
  void left(const Player&) override;
  bool mayLeave(const Player& guest) override { return !m_hands.contains(guest.chair); }
  bool isBusy() const override { return !m_hands.empty() && m_phase != Phase::Matching; }

  void begin(Phase, double secs);
  void openMatching();
  void tellMatching(Seat&);
  void takePart(const Player&);
  void giveBack(const Hand&) const;
  void dropHands();
  void endMatching();
  void deal();
  void dealCards();
  Cards wishedCards(std::string_view wish);
  void stopSorting();
  void draw();
  void settle();
  void rest();
  Seat* seatOf(int chair) const;  // of who plays there, if that player is still here

  const ChinesePoker_ThemeInfo& m_hall;
  Phase m_phase = Phase::Resting;
  double m_ends = 0;
  int m_phases = 0;
  uint32_t m_round = 0;
  std::map<int, Hand> m_hands;           // by chair, from the bet to the payment
  std::map<uint32_t, int32_t> m_played;  // rounds of each human since he came
  bool m_hasStopped = false;
  ChinesePoker_DrawingInfo m_drawing;
  Answers<Rows> m_sorting{*this};
  Answers<bool> m_shown{*this};
};

}  // namespace backend::chinese_poker
