#pragma once

#include <deque>
#include <map>
#include <random>

#include "backend/control.h"
#include "engine/test/driver.h"
#include "engine/ui/touch.h"
#include "games/test/game_player.h"

// Plays the whole client without a plan, but with a seed: taps what can be touched and what can't, drags, types, goes
// back, at random moments; in a game it mostly plays rounds, by the game's script. With a Trouble the network or the
// device misbehaves as randomly. Every few frames it makes sure that there is a way on, and after a pause that the
// credit on show is the server's. The first fault ends it, and its report names the latest deeds.
class RandomPlayer {
 public:
  enum Trouble { Nothing, Network, Device };
  RandomPlayer(eng::Driver&, backend::Control&, uint32_t seed, Trouble);
  ~RandomPlayer();

  void play(double howLong);
  void heal();  // ends the troubles until the player has got back to a game

  static bool isOver();  // by a fault, or because the client has ended
  int rounds() const { return m_rounds; }
  double secs() const { return eng::Clock::real() - m_aside; }  // but for those in which the client was put aside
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

  const GamePlayer* script() const;  // of the game that is on the screen with nothing above it, if any

  void playRounds(double end);
  void enterAGame();
  void act();
  void tapSomething();
  void logIn();
  void makeTrouble();
  void repair();
  void troubleTheNetwork();
  void troubleTheDevice();
  void wait();
  std::string ask(const std::string& command);  // of the backend; "" when there is no such link or game now

  void look();
  void compareCredit();
  void weigh();
  void tell(const std::string& deed);
  void complain(const std::string& fault);
  void hear(eng::log::Level, std::string_view line);

  void press(eng::Vec2 from, eng::Vec2 to, int frames);
  void tap(const std::string& path);

  eng::Driver& m_driver;
  backend::Control& m_server;
  std::mt19937 m_chance;
  Trouble m_trouble;
  std::map<std::string, int> m_tapped;  // how often: the player is curious
  std::deque<std::string> m_deeds;
  std::string m_scene;
  double m_wayOn = 0, m_patience, m_heals = 0;
  const std::vector<GamePlayer> m_scripts = gamePlayers();
  double m_aside = 0, m_looked = 0, m_secsInGames = 0;
  int m_evenings = 0, m_rounds = 0;
  std::string m_bets;                 // the backend's sum of them, at the last look
  size_t m_objects = 0, m_bytes = 0;  // after the first evenings
};
