#pragma once

#include "framework/kit/runtime/job.h"
#include "games/arcade/common/caldrith_machine/game_src_ctl.h"
#include "net/transport/patience.h"

namespace Va2::Common {
class Command;
}

namespace caldrith_machine {

class BtnBarCtl;
class GameData;

// What the phases of a round have in common, for as long as the player is in one room.
struct Visit {
  GameData& data;
  GameSrcCtl& table;
  BtnBarCtl& bar;
  Patience patience;  // for the server's next word
  bool beFirst = true;

  static constexpr double kLongestSilence = 25;
  Routine waitForServer(Callback<bool()> hasCome, double dueAfter = 0);  // no longer than the round lasts
  void stopwatch(std::string_view lap = {});                             // logs the lap, and begins the next
};

// False: it is none of a round's. What the player doesn't see is acknowledged at once, or the server would wait for it:
// under the number of the round that he has played last, for this one he sits out.
bool fileRoundCommand(GameData&, Va2::Common::Command&);
void warnOf(uint32_t errorCode, Callback<void()> answered = {});

}  // namespace caldrith_machine
