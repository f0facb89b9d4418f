#pragma once

#include "engine/engine.h"

namespace kit {
class InfoPageCtl;
}

namespace caldrith_machine {

class BetConfirmCtl;
class BetCountDownCtl;
class BetPanelCtl;
class DownInfoPanelCtl;
class DrawShow;
class HistoryCtl;
class LogoCtl;
class MachineCtl;
class PrizeAnimaCtl;
class RoundNoCtl;
class RunCtl;
class SelectPlayerIconTip;
class WaitForNextRoundCtl;
class WinPanelCtl;

// The pieces of one table, for the round that drives them. The table is copied anew for each visit to a room.
struct GameSrcCtl : Component {
  Ref<BetPanelCtl> betPanelCtl;
  Ref<BetCountDownCtl> countDownCtl;
  Ref<BetConfirmCtl> betConfirmCtl;
  Ref<DownInfoPanelCtl> downInfoPanel;
  Ref<HistoryCtl> historyCtl;
  Ref<RoundNoCtl> roundNoClt;
  Ref<MachineCtl> machineCtl;
  Ref<SelectPlayerIconTip> selectPlayerIconTip;
  Ref<RunCtl> runCtl;
  Ref<DrawShow> show;
  Ref<PrizeAnimaCtl> prizeAnimaCtl;
  Ref<WinPanelCtl> winPanelCtl;
  Ref<LogoCtl> logoCtl;
  Ref<WaitForNextRoundCtl> waitForNextTurnCtl;
  Ref<kit::InfoPageCtl> infoPageCtl;
  FIELDS(betPanelCtl, countDownCtl, betConfirmCtl, downInfoPanel, historyCtl, roundNoClt, machineCtl,
         selectPlayerIconTip, runCtl, show, prizeAnimaCtl, winPanelCtl, logoCtl, waitForNextTurnCtl, infoPageCtl)
};

}  // namespace caldrith_machine
