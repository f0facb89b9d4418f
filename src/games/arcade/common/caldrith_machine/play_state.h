#pragma once

#include <optional>

#include "framework/kit/runtime/fsm.h"
#include "framework/kit/runtime/utility.h"
#include "games/arcade/common/caldrith_machine/visit.h"

namespace caldrith_machine {

class GameApp;
struct RoundCmd;

// One visit to a room: round after round, each as soon as the server has announced it, until the player leaves or the
// server falls silent.
class PlayState : public kit::BaseStage {
 public:
  explicit PlayState(GameApp& app) : m_app(app) {}
  void StartStage() override;
  void UpdateStage() override;
  void EndStage() override;
  void OnCommand(Va2::Common::Command&) override;

 private:
  Routine _Run();
  void setTable();
  Routine waitForFirstRound();
  Routine waitForNextRound();
  void take(const RoundCmd&);
  void lightLastResult();
  Routine showLogoIfDue();

  Routine _CheckLeaveGame();

  GameApp& m_app;
  std::optional<Visit> m_visit;
  Patience m_nextRound;  // for one to begin, and for the one that runs to end
  double m_longestRound = 150;
  int m_normalPrizeShowLogoCounter = 0;
};

}  // namespace caldrith_machine
