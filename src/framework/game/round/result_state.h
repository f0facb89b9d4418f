#pragma once

#include "framework/game/round/round_game.h"

namespace betting {

// Shows a round's result for its time, rolls the win into the credit, acknowledges it, and goes on to the next round:
// to one that has begun meanwhile only if enough of its betting is left. Who has only watched waits again.
class ResultState : public TableState {
 public:
  float DEF_SHOW_RESULT_TIME_HAVE_WIN = 5, DEF_SHOW_RESULT_TIME_NO_WIN = 2, DEF_END_DELAY = 4;
  int32_t leastToJoin = 0;  // milliseconds

  Routine run() override;
  FIELDS_ON(TableState, DEF_SHOW_RESULT_TIME_HAVE_WIN, DEF_SHOW_RESULT_TIME_NO_WIN, leastToJoin)

 protected:
  virtual Routine show() = 0;             // the time begins when it has ended
  virtual void shown() {}                 // and is over
  virtual Routine taken() { co_return; }  // the credit is final
};

}  // namespace betting
