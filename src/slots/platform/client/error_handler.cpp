/*
 * Logs errors and raises them from a queue. Trigger() starts the routine only when its error is
 * alone there; later errors are picked up by the routine that runs already.
 */
#include "slots/platform/client/error_handler.h"

#include "vyrn/base/vyrn_utility.h"

namespace VyrnSlotGame {

void ErrorHandler::Trigger(ErrorCode code, ErrorDetail detail) {
  const bool isTheNetworks = code != ErrorCode::GameModule_Error && code != ErrorCode::SlotAPI_Error;
  log::write(isTheNetworks ? log::Warning : log::Failure,
             text::format("VyrnSlotGame發生錯誤: {0} , {1} {2}", {enumName(code), detail.CmdName, detail.text}));
  errorQueue.emplace_back(code, std::move(detail));
  if (errorQueue.size() == 1) m_raising = Vyrn::VyrnUtility::StartAsync(raiseAll());
}

// The error that is being raised stays first in the queue. A listener may clear the queue.
Routine ErrorHandler::raiseAll() {
  // The handler may end during a wait, so this reference is asked before any member is used.
  const Ref<ErrorHandler> self = this;
  while (self && !errorQueue.empty()) {
    const auto [code, detail] = errorQueue.front();
    // Reset before the event, so that a listener can accept within it.
    m_isAccepted = false;
    OnErrorTrigger(code, detail);
    co_await seconds(5);
    if (self && m_isAccepted && !errorQueue.empty()) errorQueue.pop_front();
  }
}

void ErrorHandler::Clear() {
  m_isAccepted = true;
  errorQueue.clear();
  m_raising.stop();
}

}  // namespace VyrnSlotGame
