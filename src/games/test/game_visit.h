#pragma once

#include "backend/control.h"
#include "games/test/game_player.h"

// The whole client against the backend, logged in and in the lobby, and what a player does from there with a game and
// its script. A step that does not come to its end throws, with what is on the screen in
// build/pictures/<game>_stuck.png.
class GameVisit {
 public:
  // The games' folders, or "all"; the features of the lobby that are on; and more options of the backend.
  explicit GameVisit(std::vector<std::string> hosted, std::vector<std::string> features = {},
                     std::vector<std::string> options = {});
  ~GameVisit();  // fails on a complaint of the backend

  backend::Control server;
  eng::Driver d{"app/Blank"};
  eng::Callback<void()> eachHalfSecond;  // of a round
  double frame = 0.05;                   // seconds: as long as a slow phone's

  void run(double seconds);
  void enter(const GamePlayer&);  // icon, download, room, until it rests
  void play(const std::string& deal);
  // Leaves a timed game, and is back so much later. If enough is left to bet, he must be able to play that very round.
  void comeBackAfter(double seconds);
  // Confirms chips, loses the line and is back in the same round: it takes nothing from him, and he reads what he wins.
  void comeBackToABet();
  // Clears his chips while nothing is heard over the close. What the server has taken is taken off once.
  void clearOnASilentLine();
  void comeToRest();                         // plays on whatever is under way
  void dropDuring(const std::string& deal);  // until it rests again
  // As a game is that has lost a message for good, or broken. Then the trouble is over, and it rests again.
  void seeOpenedAnew(double within);
  void sitOut();       // a timed round without the player, and one in which chips are laid and not confirmed
  void spoilAReply();  // of a round like the last one; until the game rests, entered anew if need be
  bool rests();
  std::string confirmMessage();  // the one on show; "" if there is none
  size_t leave();                // gives the objects that live in the lobby then
  void expectCredit() { expectCredit(m_player.credit, m_player.centsPerCredit); }
  void expectAmounts(const backend::Control::Books& before);  // at a slot, for the round that was played since then
  void picture(const std::string& name);                      // build/pictures/<game>_<name>.png

 private:
  void open();
  void beginRound(const std::string& deal);
  void letTheRoundPass();
  void playUntil(const std::string& what, eng::Callback<bool()> over, double limit);
  void waitFor(const std::string& what, eng::Callback<bool()> over, double limit);
  void expectCredit(const std::string& path, int centsPerCredit);
  void reachLobby();
  bool shows(int64_t amount);  // beside the credit
  [[noreturn]] void giveUp(const std::string& why);

  GamePlayer m_player;
  std::string m_doing;
  size_t m_roundBegins = 0;  // in the backend's journal
};
