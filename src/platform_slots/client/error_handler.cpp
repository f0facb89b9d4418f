#include "platform_slots/client/error_handler.h"

#include "vyrn/base/vyrn_utility.h"

namespace VyrnSlotGame {

// The player is told of a lost or spoilt reply, which is no fault of the program's.
void ErrorHandler::Trigger(ErrorCode code, ErrorDetail detail) {
  const bool isOfAReply = code >= ErrorCode::Network_SendCmdFail && code != ErrorCode::SlotAPI_Error;
  log::write(isOfAReply ? log::Warning : log::Failure,
             text::format("VyrnSlotGame發生錯誤: {0} , {1} {2}", {enumName(code), detail.CmdName, detail.text}));
  errorQueue.push_back({code, std::move(detail)});
  if (!IsProcessError) return;
  m_raising.stop();
  IsProcessError = false;
  m_raising = Vyrn::VyrnUtility::StartAsync(raiseAll());
}

// It waits for the end of the frame, so that no listener runs inside the step that has failed. One may clear the queue.
Routine ErrorHandler::raiseAll() {
  const Ref<ErrorHandler> self = this;
  co_await endOfFrame();
  while (self && !errorQueue.empty()) {
    const ErrorInfo error = errorQueue.front();
    errorQueue.pop_front();
    for (IsProcessError = false; self && !IsProcessError;) {
      OnErrorTrigger(error.code, error.Data);
      co_await seconds(5);
    }
  }
}

void ErrorHandler::Clear() {
  IsProcessError = true;
  errorQueue.clear();
  m_raising.stop();
}

}  // namespace VyrnSlotGame
