#pragma once

#include <optional>

#include "framework/game/core/local_server.h"
#include "games/fish/brindor2/rules/records.h"

namespace BD2 {

// A table of four to itself: every shot is taken and every hit kills, and the stages go round with a new group of fish
// every ten seconds.
class BD2_LocalSever : public ::LocalServer {
 public:
  BD2_LocalSever();
  void join() override;
  void update(float secs) override;
  void skipThisStg() { m_untilStageChange = 0; }  // for testers

 private:
  void sendTable();
  void takeShot(const ShootRequest&);
  void takeBlast(const BlastRequest&);
  void sendScript(int32_t mainScript, int32_t time, std::vector<int32_t> groups = {});

  int32_t m_iBet = 10;
  int32_t m_script = 1, m_group = 360;
  int32_t m_time = 0;  // of the next group, in milliseconds
  std::optional<float> m_untilGroup, m_untilStageChange, m_untilStage;
};

}  // namespace BD2
