#pragma once

#include "engine/engine.h"
#include "framework/kit/runtime/call.h"
#include "framework/kit/runtime/game_log.h"
#include "framework/kit/runtime/job.h"
#include "framework/kit/runtime/options.h"

namespace kit {

// All that the kit keeps for one game: it stands in the game's scene and ends with it, so that the next game finds
// nothing of it. PSJob, Call and GameLog work on the one that was created last. Games with stages derive from App.
class Game : public Component {
 public:
  static Game& current();  // throws when no game on the kit runs
  static Ref<Game> find() { return s_current; }
  static const Options& currentOptions();  // the defaults without a game

  Options options;
  JobList jobs;
  Call call;
  LogUpload upload;

  void stepJobsAndCalls();  // once a frame

 protected:
  void onCreate() override { s_current = this; }

 private:
  static inline Ref<Game> s_current;
};

}  // namespace kit
