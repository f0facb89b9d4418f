#pragma once

#include "engine/core/callback.h"

namespace Va2::User {

// What the player owns, as the servers know it: the one place that knows which word about it is the newest. The session
// tells of each change in its order, so its last word counts. The platform answers questions on a line of its own: its
// answer counts unless something was heard since the question. Then nobody can say which of the two is newer, and it is
// asked anew.
//
// Whoever shows credit takes it from here, and lays only what he alone knows over it: his bets that still run, and wins
// that are not counted yet. Who loses an answer that may have moved money says so with doubt().
class Credit {
 public:
  using Moment = uint32_t;  // another one after each word

  int64_t now() const { return m_money; }
  void told(int64_t money);  // by the session
  void doubt();              // the platform is asked until the credit is certain
  bool isInDoubt() const { return m_isInDoubt; }
  Moment moment() const { return m_moment; }     // of a question to the platform whose answer tells the balance
  void answered(Moment asked, int64_t balance);  // and that answer

  eng::Callback<void(Moment)> ask;               // sends the platform a question
  eng::Callback<void(int64_t money)> corrected;  // by an answer
  void update();                                 // once a frame

  int64_t added = 0;  // in all, from elsewhere than the game that is played: a round counts its own money

 private:
  int64_t m_money = 0;
  Moment m_moment = 0, m_doubted = 0;
  bool m_isInDoubt = false;
  double m_nextQuestion = 0;
};

}  // namespace Va2::User
