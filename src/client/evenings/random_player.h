#pragma once

#include <deque>
#include <map>
#include <random>

#include "backend/control.h"
#include "engine/test/driver.h"
#include "engine/ui/touch.h"
#include "games/test/game_player.h"
#include "troubles.h"

// Plays the whole client without a plan, but with a seed: taps what can be touched and what can't, drags, types, goes
// back, at random moments; in a game it mostly plays rounds, by the game's script. It notices what a player would,
// unless a trouble explains it: nothing answers, a game doesn't come to rest, one that he has not left is gone, the
// credit on show stays wrong, the client ends itself, or needs more memory with each visit to a game. The first fault
// ends the evening, and its report names the latest deeds.
class RandomPlayer {
 public:
  RandomPlayer(eng::Driver&, backend::Control&, uint32_t seed, Troubles::Kind);
  ~RandomPlayer();

  void play(double howLong);
  void playInPeace();  // until the player has got back to a game

  bool isOver() const;  // by a fault, or because the client has ended
  int rounds() const { return m_rounds; }
  double secs() const { return eng::Clock::real() - m_began - m_troubles.aside; }
  static size_t bytesInUse();
  double secsInGames() const { return m_secsInGames; }

 private:
  struct Aim {
    std::string path;
    eng::Vec2 pixels;
  };
  int upTo(int n) { return int(m_chance() % uint32_t(n)); }  // 0 to n - 1
  eng::Vec2 anywhere();
  static std::vector<Aim> aims();  // what the player could tap now, with an effect

  const GamePlayer* script() const;  // of the game that is on the screen with no message above it, if any

  void playRounds(double end);
  void closeWindows();
  void leaveGame(const GamePlayer&);
  void enterAGame();
  void act();
  void tapSomething();
  void logIn();
  void wait();
  std::string ask(const std::string& command);  // of the backend; "" when there is no such link or game now

  void look();
  void comesTo(const std::string& scene);
  void compareCredit(double passed);
  void weigh();
  void tell(const std::string& deed);
  void complain(const std::string& fault);
  void hear(eng::log::Level, std::string_view line);

  void press(eng::Vec2 from, eng::Vec2 to, int frames);
  void release(int finger, eng::Vec2 at);
  void tap(const std::string& path);

  eng::Driver& m_driver;
  backend::Control& m_server;
  std::mt19937 m_chance;
  Troubles m_troubles;
  const double m_began = eng::Clock::real();
  const std::vector<GamePlayer> m_scripts = gamePlayers();
  std::map<std::string, int> m_tapped;  // how often: the player is curious
  std::deque<std::string> m_deeds;
  std::string m_scene, m_game;  // the game that the player is in; "" in the lobby
  std::string m_message;        // the last one in this scene

  double m_looked = 0, m_secsInGames = 0, m_wayOn = 0, m_patience;
  double m_wantedOut = -1000;  // when the player last touched a way out of the game
  double m_busy = 0;           // seconds of playing rounds in which the game has not come to rest
  int64_t m_money = 0;         // as the server has it
  double m_moved = 0;          // when it last changed
  double m_wrong = 0;          // seconds at rest with a wrong credit on show, since it was last right
  int m_rounds = 0;
  std::string m_bets;             // the backend's sum of them, at the last look
  std::vector<size_t> m_weights;  // after each visit to a game
};
