#include "framework/game/client/command_head.h"

#include "net/wire/command.h"

CommandHead CommandHead::none(Va2::Common::Command&) { return {}; }

CommandHead CommandHead::withResult(Va2::Common::Command& reply) { return {.result = reply.ReadInt32()}; }

CommandHead CommandHead::withCounter(Va2::Common::Command& reply) {
  CommandHead head = withResult(reply);
  if (head.result == 0) head.counter = reply.ReadInt32();
  return head;
}

CommandHead CommandHead::withError(Va2::Common::Command& reply) {
  CommandHead head = withCounter(reply);
  if (head.result == 0) head.error = reply.ReadInt32();
  return head;
}

bool CheckCount::CheckRetryCnt(int32_t chkNum) {
  if (chkNum != now && !isAdopted) return false;
  int32_t next = chkNum + 1;
  if (period == -1)  // % has no answer for the smallest number
    next = 0;
  else if (period != 0)
    next %= period;
  now = next == 0 ? first : next;
  return true;
}
