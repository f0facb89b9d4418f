#pragma once

#include <random>

#include "backend/control.h"
#include "engine/core/callback.h"

// What goes wrong around the player of an evening: his network or his device misbehaves at random moments, for up to a
// minute, and then leaves him in peace for a while.
class Troubles {
 public:
  enum Kind { Nothing, Network, Device };
  Troubles(Kind, backend::Control&, uint32_t seed);

  void mayCome();
  void end();            // and there is a minute of peace at least
  void damageAFile();    // of those that the client keeps, between two of its runs
  bool explain() const;  // that the player is led out of a game, or reads an old credit

  eng::Callback<void(const std::string&)> tell;  // what happens
  double aside = 0;                              // seconds for which the client was put aside
  bool endTheClient = false;                     // the system has taken its memory

 private:
  int upTo(int n) { return int(m_chance() % uint32_t(n)); }  // 0 to n - 1
  void troubleTheNetwork();
  void troubleTheDevice();

  const Kind m_kind;
  backend::Control& m_server;
  std::mt19937 m_chance;
  double m_ends = 0;  // 0: there is none
  double m_calmUntil = 0;
  double m_felt = -1000;  // when the last one ended
};
