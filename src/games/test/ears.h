#pragma once

#include <map>
#include <set>

#include "engine/sound/voice.h"
#include "games/test/game_visit.h"

// With EARS=1 a visit is listened to, and what a player would complain of fails the test: half a minute of a round
// without music; a banner's sound that goes on after a touch has put it away; more than three equal clips that begin
// together; a slot's clip that is cut off at once each time; other volumes in the lobby afterwards. EARS=log also
// prints what begins and what is cut off.
class Ears {
 public:
  Ears(GameVisit&, std::string name);        // in the lobby
  ~Ears();                                   // there again
  void round(const std::string& deal = "");  // begins; "": none does
  void rest();                               // after a slot's round: touches its banner away
  void playOn(const GamePlayer&);            // a slot's deals again, as soon as one can spin, and then in turbo mode

 private:
  struct Clip {
    double heard = 0, length = 0;  // at most, and whole
    bool isCut = false;
  };
  void listen(const std::vector<eng::Voice>&);
  void tell(const std::string& complaint);

  GameVisit& m_visit;
  const std::string m_name, m_volumes;
  const char* const m_wish = std::getenv("EARS");
  std::string m_round;
  bool m_hurries = false, m_hasTunes = false;      // tunes: a line's own music, which stays until the next spin
  int64_t m_last = 0, m_before = 0;                // numbers of voices: the latest, and that before the round
  double m_quiet = 0;                              // seconds without music
  std::map<std::string, Clip> m_clips;             // of the round, without loops
  std::map<std::string, double> m_heard;           // seconds since the touch
  std::set<std::string> m_loops, m_usual, m_told;  // usual: heard at rest without a banner
};
