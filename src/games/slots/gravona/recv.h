#pragma once

#include "engine/engine.h"

class GameLink;

// Reads the server's replies into GV_GameData and tells who waits for them. Callbacks are set while a component is
// enabled; a reply with an error, or one that can't be shown, calls none.
class GV_Recv {
 public:
  static GV_Recv& Instance();

  Callback<void()> cbReelInfoAck, cbFreeReelInfoAck;
  Callback<void()> cbSpinAck, cbSpinSettleAck, cbChargeFailedAck;
  Callback<void()> cbFreeStartAck, cbFreeSpinAck, cbFreeSettleAck;
  Callback<void()> cbJpSpinAck, cbJpSettleAck;
  Callback<void()> cbBroadcastGVJpAck;

  void listen(GameLink&);
};
