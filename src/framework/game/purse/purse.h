#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/callback.h"

class PX_NumberRoll;

// The player's credit in a game: the server's, and laid over it only what the game alone knows. The top bar owns it and
// shows it in each frame. A game works no credit out and sets none, it says what happens:
//
//   purse.stake(chip);   // laid down, and the server has not heard of it; below 0: taken back
//   purse.begin();       // before the bet is sent: from now on the server charges it, and pays
//   purse.resume();      // a round that a lost line has broken off goes on, with the credit as the player has left it
//   purse.hold(total);   // the server has taken so much for this round, whatever was laid or cleared meanwhile
//   purse.count(win);    // the player sees it. A win that the server has paid is held back until then
//   purse.end();         // the round is over, however it went
//
// Between rounds all that the server says shows at once, less the chips that lie. In a round money from elsewhere does,
// and what it charges beyond the stakes. So a game that says nothing shows the server's credit, and whatever it has
// said wrongly ends with the round.
class Purse {
 public:
  Purse() { s_all.push_back(this); }
  Purse(const Purse&) = delete;
  ~Purse() { std::erase(s_all, this); }
  enum Way : uint8_t { AtOnce, Rolling };  // to the new number

  void stake(int64_t more, Way = AtOnce);
  void begin();
  void resume();
  void bringIn(int64_t money);  // to a table: that round begins, and what isn't lost in it comes back
  void hold(int64_t stake);
  void refuse();   // the bet doesn't count; another may come in this round
  void charged();  // the server has told what became of the whole stake, perhaps in one word with a win
  void count(int64_t win, Way = AtOnce);
  void countAll();              // that was paid so far; the round goes on
  int64_t end();                // gives what the round has paid and the game hasn't counted
  void withhold(int64_t more);  // from elsewhere, until the player has read of it; below 0: he has, and it rolls in

  int64_t shown();  // or where the number rolls to
  int64_t left();   // to stake: with all that is the player's and not on show yet

  // In each frame, by whoever has it on the screen: this also tells what the player has won while his line was away.
  int64_t show(int64_t unit = 1);  // in coins that are worth so much
  void show(PX_NumberRoll&);
  static bool isAnyInRound();

  static inline eng::Callback<int64_t()> local;  // the credit where a game runs without a session; its link tells it

 private:
  void hear();

  static inline std::vector<const Purse*> s_all;

  int64_t m_told = 0, m_added = 0;  // the server's credit, and how much has ever come from elsewhere
  int64_t m_staked = 0;             // and not charged yet
  int64_t m_charged = 0;            // since the last round
  int64_t m_won = 0;                // counted and not paid yet; below 0: paid and not counted yet
  int64_t m_unread = 0;
  int64_t m_rolls = 0;
  double m_counted = 0;  // when
  bool m_isInRound = false, m_isBroughtIn = false;
};
