#pragma once

#include "games/table/common/dice/round_game.h"
#include "games/table/common/panels/win_display.h"

namespace table {

// Shows a round's result for its time, rolls the win into the credit, acknowledges it, and goes on to the next round:
// to one that has begun meanwhile only if enough of its betting is left.
class ResultState : public RoundState {
 public:
  float DEF_SHOW_RESULT_TIME_HAVE_WIN = 5, DEF_SHOW_RESULT_TIME_NO_WIN = 2, DEF_END_DELAY = 4;
  int32_t leastToJoin = 0;  // milliseconds

  Routine run() override;
  void clear() override { join->awaitsBetting = false; }
  FIELDS_ON(RoundState, DEF_SHOW_RESULT_TIME_HAVE_WIN, DEF_SHOW_RESULT_TIME_NO_WIN, leastToJoin)

 protected:
  virtual void show() = 0;
  virtual void shown() {}  // its time is over
  virtual void taken() {}  // the credit is final
};

// The same where the size of the show follows from what was won beyond the stake.
class TieredResult : public ResultState {
 public:
  enum Size : size_t { You, Big, Mega, Super };
  Ref<WinDisplay> winDisplay;
  Ref<betting::RoundMessage> m_MessageHint;
  Color hintColor, hintBand = betting::RoundMessage::kPurple;
  FIELDS_ON(ResultState, winDisplay, m_MessageHint, hintColor, hintBand)

 protected:
  Size _ShowResult();
  void shown() override;
};

}  // namespace table
