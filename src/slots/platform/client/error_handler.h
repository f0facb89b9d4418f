#pragma once

#include <deque>

#include "slots/platform/client/slot_game_config.h"

namespace VyrnSlotGame {

// The slot's errors, one at a time: each is raised every five seconds until it is accepted, and the next follows at the
// end of those.
class ErrorHandler : public Thing {
 public:
  void Trigger(ErrorCode, ErrorDetail);
  void SetProcessError(bool isAccepted) { m_isAccepted = isAccepted; }
  void Clear();
  ~ErrorHandler() override { Clear(); }

  Event<ErrorCode, const ErrorDetail&> OnErrorTrigger;

 private:
  Routine raiseAll();

  std::deque<std::pair<ErrorCode, ErrorDetail>> errorQueue;
  bool m_isAccepted = true;
  Run m_raising;
};

}  // namespace VyrnSlotGame
