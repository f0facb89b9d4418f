#pragma once

#include <deque>

#include "platform_slots/client/slot_game_config.h"

namespace VyrnSlotGame {

// The slot's errors, one at a time: each is raised every five seconds until it is accepted, and one that waits
// follows at the end of those.
class ErrorHandler : public Thing {
 public:
  void Trigger(ErrorCode, ErrorDetail);
  void SetProcessError(bool isAccepted) { IsProcessError = isAccepted; }
  void Clear();
  ~ErrorHandler() override { Clear(); }

  Event<ErrorCode, const ErrorDetail&> OnErrorTrigger;

 private:
  struct ErrorInfo {
    ErrorCode code;
    ErrorDetail Data;
  };
  Routine raiseAll();

  std::deque<ErrorInfo> errorQueue;  // not raised yet
  bool IsProcessError = true;        // none waits to be accepted
  Run m_raising;
};

}  // namespace VyrnSlotGame
