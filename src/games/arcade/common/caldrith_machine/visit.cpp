#include "games/arcade/common/caldrith_machine/visit.h"

#include "app/config/game_error_code.h"
#include "app/top/top_view_model.h"
#include "engine/scene/scene.h"
#include "entry/loading/loading_bar.h"
#include "framework/game/purse/won_away.h"
#include "framework/kit/ui/gauges.h"
#include "games/arcade/common/caldrith_machine/data/game_data.h"

namespace caldrith_machine {

Routine Visit::waitForServer(Callback<bool()> hasCome, double dueAfter) {
  for (patience.await(kLongestSilence, dueAfter); !hasCome() && !data.beOvertaken();) co_await frame();
  patience.stop();
  LoadingBar::goesOn();
}

void Visit::stopwatch(std::string_view lap) {
  const auto timer = scene::one<kit::Timer>();
  if (!lap.empty()) log::write(log::Debug, timer->Print(lap));
  timer->Start();
}

bool fileRoundCommand(GameData& data, Va2::Common::Command& command) {
  RoundCmdBuf& rounds = data.roundCmdBuf;
  switch (command.type()) {
    case G2U_GAME_BETTING:
      return rounds.PushCmd(data.read<Cmd_GameBetting>(command, "G2U_GAME_BETTING")), true;
    case G2U_UPDATE_BET_STATE: {
      const std::string own = ", client countDownTime:" + text::number(int32_t(data.gameBettingCountDown * 1000));
      return rounds.PushCmd(data.read<Cmd_UpdateBetState>(command, "G2U_UPDATE_BET_STATE", own)), true;
    }
    case G2U_GAME_PREPARE_DRAWING:
      return rounds.PushCmd(data.read<Cmd_PrepareDrawing>(command, "G2U_GAME_PREPARE_DRAWING")), true;
    case G2U_GAME_DRAWING: {
      const auto draw = data.read<Cmd_GameDrawing>(command, "G2U_GAME_DRAWING");
      if (draw.m_uiRoundNo != data.playedRound)
        data.SendCommand(U2G_FINISH_DRAWING, Cmd_FinishDrawing{data.playedRound});
      return rounds.PushCmd(draw), true;
    }
    case G2U_GAME_RESULTING: {
      const auto result = data.read<Cmd_GameResulting>(command, "G2U_GAME_RESULTING");
      if (result.m_uiRoundNo != data.playedRound) {
        data.SendCommand(U2G_FINISH_RESULTING, Cmd_GameResulting{.m_uiRoundNo = data.playedRound});
        WonAway::tell(result.m_iTotalWin * data.theme().ratio());
      }
      return rounds.PushCmd(result), true;
    }
    default:
      return false;
  }
}

void warnOf(uint32_t errorCode, Callback<void()> answered) {
  TopViewModel::warn(plexaslib::GameErrorCode::GetMsg(errorCode), answered);
}

}  // namespace caldrith_machine
