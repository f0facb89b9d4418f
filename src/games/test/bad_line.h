#pragma once

#include <map>

#include "games/test/game_visit.h"

// A game on a phone's network. Each trial is a round in which the line is silent for a while and then brings everything
// at once, or is slow, or a message comes late, or is lost twice in a row, or money comes in. After it the player must
// still sit in the game, with the server's credit on show, and the next round can be played. A trial that fails is
// told, and the next one begins anew. With BAD_LINE=1 all results are printed, with BAD_LINE=all each silence is tried
// with each message, and TRIAL="a part of its name" tries only that.
class BadLine {
 public:
  BadLine(GameVisit&, const GamePlayer&);  // plays each deal once, to know its messages

  void trySilence();          // with and after each kind of the server's messages, in each deal
  void tryDeadConnections();  // while new ones are fine, as on a phone that goes from Wi-Fi to mobile data
  void trySlowness();
  void tryLateAndLostMessages();
  void tryNewMoney();
  void tryLessMoney();

 private:
  struct Message {
    std::string key;
    int nth;  // of its key, in the round
  };
  struct Round {
    double lasts = 0;  // seconds
    int64_t bet = 0;
    std::vector<Message> messages;
  };
  enum class When { With, After };  // with: a fault that befalls the message itself; after: any command
  struct Trouble {
    std::string deal;  // none: the player sits out
    Message message;
    When when;
    std::string what;
    int seconds = 0;
  };
  void tryOut(const std::string& trouble, eng::Callback<void()> round);
  void tryOut(const Trouble&);
  void playWith(const Trouble&);
  double longestRound(const std::string& deal);
  void putAside(double seconds);
  void playUntil(const std::string& what, eng::Callback<bool()> over, double limit);
  void live();  // for half a second: plays on, and reads what there is to read
  void comeBack();

  GameVisit& m_visit;
  eng::Driver& d = m_visit.d;
  backend::Control& m_server = m_visit.server;
  const GamePlayer m_player;
  std::map<std::string, Round> m_rounds;  // by deal, as they are on a good line
  std::string m_read;                     // the messages that the player has read in this trial
};
