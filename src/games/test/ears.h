#pragma once

#include <map>
#include <set>

#include "engine/sound/voice.h"
#include "games/test/game_visit.h"

// Listens to a visit, and fails for what a player would complain of: half a minute of a round without music; a banner's
// sound that goes on after a touch has put it away; a slot's clip that is cut off at once each time; other volumes in
// the lobby afterwards. With EARS=1 (`make ears`) a slot's deals are also played early and in turbo mode, and EARS=log
// prints what begins and what is cut off.
class Ears {
 public:
  Ears(GameVisit&, const GamePlayer&);       // in the lobby
  ~Ears();                                   // there again
  void round(const std::string& deal = "");  // begins; "": none does
  void rest();                               // after a slot's round: touches its banner away
  void playOn();                             // a slot's deals again, as soon as one can spin, and then in turbo mode

 private:
  struct Clip {
    double heard = 0, length = 0;  // at most, and whole
    bool isCut = false;
  };
  void listen(const std::vector<eng::Voice>&);
  void tell(const std::string& complaint);

  GameVisit& m_visit;
  const GamePlayer& m_player;
  const std::string m_volumes;
  const std::string_view m_wish = std::getenv("EARS") ? std::getenv("EARS") : "";
  std::string m_round;
  bool m_hurries = false, m_hasTunes = false;      // tunes: a line's own music, which stays until the next spin
  int64_t m_last = 0, m_before = 0;                // numbers of voices: the latest, and that before the round
  double m_quiet = 0;                              // seconds without music
  std::map<std::string, Clip> m_clips;             // of the round, without loops
  std::map<std::string, double> m_heard;           // seconds since the touch
  std::set<std::string> m_loops, m_usual, m_told;  // usual: heard at rest without a banner
};
