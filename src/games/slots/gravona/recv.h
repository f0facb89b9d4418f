#pragma once

#include "engine/engine.h"

namespace Va2::Common {
class Command;
}

// Reads the server's replies into GV_GameData and tells who waits for them. Callbacks are set while a component is
// enabled; a reply with an error, or with a counter that is not due, calls none.
class GV_Recv {
 public:
  static GV_Recv& Instance();

  Callback<void()> cbReelInfoAck, cbFreeReelInfoAck;
  Callback<void()> cbSpinAck, cbSpinSettleAck, cbChargeFailedAck;
  Callback<void()> cbFreeStartAck, cbFreeSpinAck, cbFreeSettleAck;
  Callback<void()> cbJpSpinAck, cbJpSettleAck;
  Callback<void()> cbBroadcastGVJpAck;

  void OnCommand(Va2::Common::Command& cmd);
  void errorHandler(int32_t errCode);  // a message; its confirmation leaves the game

 private:
  GV_Recv();
  template <class... F>
  void read(Va2::Common::Command&, const Callback<void()>& listener, F&... fields);
  void readJoin(Va2::Common::Command&);
  void readBroadcast(Va2::Common::Command&);
};
