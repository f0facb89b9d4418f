#pragma once

#include <list>
#include <optional>

#include "games/arcade/common/caldrith_machine/rules/records.h"

namespace caldrith_machine {

struct RoundCmd {
  Cmd_GameBetting cmdBetting;
  std::optional<Cmd_UpdateBetState> cmdUpdateBetState;  // the latest, until the betting takes it
  std::optional<Cmd_PrepareDrawing> cmdPrepareDrawing;
  std::optional<Cmd_GameDrawing> cmdDrawing;
  std::optional<Cmd_GameResulting> cmdResulting;
  uint32_t roundNo() const { return cmdBetting.m_uiRoundNo; }
};

// The table's show runs behind the server. Commands wait here under their round until it gets to them; those of a round
// whose betting was never announced are dropped.
class RoundCmdBuf {
 public:
  void PushCmd(const Cmd_GameBetting& cmd) {
    if (!GetRoundCmd(cmd.m_uiRoundNo)) m_list.push_back({.cmdBetting = cmd});
  }
  void PushCmd(const Cmd_UpdateBetState& cmd) { file(cmd, &RoundCmd::cmdUpdateBetState); }
  void PushCmd(const Cmd_PrepareDrawing& cmd) { file(cmd, &RoundCmd::cmdPrepareDrawing); }
  void PushCmd(const Cmd_GameDrawing& cmd) { file(cmd, &RoundCmd::cmdDrawing); }
  void PushCmd(const Cmd_GameResulting& cmd) { file(cmd, &RoundCmd::cmdResulting); }

  RoundCmd* GetRoundCmd(uint32_t round) {
    const auto found = std::ranges::find(m_list, round, &RoundCmd::roundNo);
    return found == m_list.end() ? nullptr : &*found;
  }
  RoundCmd* GetNewRound(uint32_t oldRound) {  // only the last to come: rounds between are never played
    return !m_list.empty() && m_list.back().roundNo() > oldRound ? &m_list.back() : nullptr;
  }
  void RemoveOldRound(uint32_t oldRound) {
    m_list.remove_if([&](const RoundCmd& round) { return round.roundNo() <= oldRound; });
  }
  void Clear() { m_list.clear(); }

 private:
  template <class Cmd>
  void file(const Cmd& cmd, std::optional<Cmd> RoundCmd::* place) {
    if (RoundCmd* round = GetRoundCmd(cmd.m_uiRoundNo)) round->*place = cmd;
  }
  std::list<RoundCmd> m_list;
};

}  // namespace caldrith_machine
