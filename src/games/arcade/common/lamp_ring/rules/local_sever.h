#pragma once

#include "framework/game/core/local_server.h"
#include "games/arcade/common/lamp_ring/rules/records.h"

namespace lamp_ring {

// Plays a lamp ring's server while its scene runs without a session: rounds by a timetable, a made-up history, every
// bet taken and nothing paid. A game gives the timetable and the draw.
class LocalSever : public LocalServer {
 public:
  struct Timetable {  // seconds
    int32_t bettingTime = 0;
    float firstRound = 1;        // after the room was joined
    float stop = 0, draw = 0;    // after the opening
    float result = 1, next = 5;  // after each was acknowledged
    bool countsRounds = true;
  };

  void join() override;
  void update(float secs) override;

 protected:
  LocalSever(const Traits&, Timetable, Amounts odds = {40, 35, 28, 20, 17, 14, 11, 10, 8, 7, 6, 5, 8, 2, 2});
  virtual PrizeInfo draw() = 0;
  PrizeInfo normalPrize(int lamp) const;  // no fight, and the banker wins

 private:
  void after(float secs, eng::Callback<void()>);
  void joinRoom();
  void openRound();
  void sendDrawing();

  Traits m_traits;
  Timetable m_times;
  Amounts m_vecOddsList;
  History m_vecHistoryItem;
  uint32_t m_uiRoundNo = 1;
  double m_now = 0;
  std::multimap<double, eng::Callback<void()>> m_due;
};

}  // namespace lamp_ring
