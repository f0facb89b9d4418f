#include "games/arcade/common/caldrith_machine/play_state.h"

#include <algorithm>

#include "framework/game/client/game_link.h"
#include "games/arcade/common/caldrith_machine/betting.h"
#include "games/arcade/common/caldrith_machine/btn_bar_ctl.h"
#include "games/arcade/common/caldrith_machine/data/game_audio.h"
#include "games/arcade/common/caldrith_machine/data/game_config.h"
#include "games/arcade/common/caldrith_machine/data/game_data.h"
#include "games/arcade/common/caldrith_machine/data/motion.h"
#include "games/arcade/common/caldrith_machine/drawing.h"
#include "games/arcade/common/caldrith_machine/game_app.h"
#include "games/arcade/common/caldrith_machine/panel/bet_panel_ctl.h"
#include "games/arcade/common/caldrith_machine/panel/signs.h"
#include "games/arcade/common/caldrith_machine/ring/run_ctl.h"
#include "games/arcade/common/caldrith_machine/rooms/select_room_ctl.h"
#include "games/arcade/common/caldrith_machine/seats/machine_ctl.h"
#include "games/arcade/common/caldrith_machine/show/draw_show.h"
#include "games/arcade/common/caldrith_machine/show/prize_anima_ctl.h"

namespace caldrith_machine {
namespace {

constexpr int32_t MIN_TIME_FOR_BETTING = 5000;  // a later round with no more than this left is skipped
constexpr int NORMAL_PRIZE_SHOW_LOGO_COUNTER_BEGIN = 5;
constexpr uint32_t kRoundBeyondBetting = 120;

}  // namespace

void PlayState::StartStage() {
  m_visit.emplace(*m_app.data, *m_app.mainGameSrc(), *m_app.btnBarCtl);
  m_visit->bar.inMainGame = true;
  m_longestRound = double(m_app.data->theme().m_uiBetTime / 1000 + kRoundBeyondBetting);
  m_normalPrizeShowLogoCounter = NORMAL_PRIZE_SHOW_LOGO_COUNTER_BEGIN;
  setTable();
  kit::PSJob::AddJob(_CheckLeaveGame());
  kit::PSJob::AddJob(_Run());
}

void PlayState::UpdateStage() {
  if (m_visit->patience.isOver()) return m_app.link->joinAnew();
  if (m_nextRound.isOver()) m_app.link->joinAnew();
}

void PlayState::EndStage() {
  m_visit->bar.inMainGame = false;
  m_visit.reset();
}

void PlayState::OnCommand(Va2::Common::Command& command) {
  GameData& data = *m_app.data;
  switch (command.type()) {
    case G2U_ROLL_ACK: {
      const auto ack = data.read<Cmd_RollAck>(command, "G2U_ROLL_ACK");
      if (ack.m_roundNo != data.roundNo)
        return kit::GameLog::Error(text::format("Recv RollAck, but roundNo error. ack.roundNo:{0}, clint roundNo:{1}",
                                                {ack.m_roundNo, data.roundNo}));
      data.cmdRollAck = ack;
      return;
    }
    case U2G_ROOM_LIST_ACK:
      data.cmdRoomList = data.read<Cmd_RoomListAck>(command, "G2U_GAME_ROOM_LIST_ACK");
      return;
    case U2G_ROOM_LEAVE_ROOM_ACK:
      data.read<Cmd_LeaveRoomAck>(command, "U2G_ROOM_LEAVE_ROOM_ACK");
      data.beRecvLeaveRoomAck = true;
      return;
    case G2U_CHEATKEY_ACK:
      return kit::GameLog::Log(text::format("[Recv Cmd] G2U_CHEAT_ACK id:{0}", {command.type()}));
    default:
      if (!fileRoundCommand(data, command))
        kit::GameLog::Warning(text::format("[Recv Cmd][Unknown] id:{0}", {command.type()}));
  }
}

// --- the rounds

void PlayState::setTable() {
  GameData& data = m_visit->data;
  GameSrcCtl& table = m_visit->table;
  data.playerIconId = int(data.cmdJoinRoomAck->m_iProfilePicture);
  data.odds = betsOf(data.cmdJoinRoomAck->m_vecOdds);
  data.totalPlayers = 1;
  data.beForceHideExpandBtn = true;
  table.object().setActive(true);
  table.roundNoClt->UpdateNum();
  table.betPanelCtl->Init();
  table.machineCtl->Init({table.betPanelCtl.get(), &BetPanelCtl::shootDestPoint});
  table.runCtl->Init();
}

Routine PlayState::_Run() {
  Visit& visit = *m_visit;
  for (;; visit.beFirst = false) {
    m_nextRound.await(m_longestRound, Patience::kNever);
    visit.table.show->Reset();
    visit.table.runCtl->SetItemFocusMode(false);
    co_await (visit.beFirst ? waitForFirstRound() : waitForNextRound());

    Betting betting(visit);
    co_await betting.Play();
    if (visit.data.round().cmdDrawing) {
      Drawing drawing(visit);
      co_await drawing.Play();
      co_await showLogoIfDue();
    }

    visit.data.SendCommand(U2G_FINISH_RESULTING, Cmd_GameResulting{.m_uiRoundNo = visit.data.roundNo});
    visit.data.roundCmdBuf.RemoveOldRound(visit.data.roundNo);
    visit.stopwatch("resulting finish");
  }
}

// It is played however little of its betting is left.
Routine PlayState::waitForFirstRound() {
  GameData& data = m_visit->data;
  GameSrcCtl& table = m_visit->table;
  if (data.beDirectJoinRoom()) co_await kit::waitTime(500);
  m_app.link->ready();
  m_app.selectRoomCtl->Hide();
  table.show->tableUp();
  GameAudio::PlayMusic("Game_Music04");
  co_await table.waitForNextTurnCtl->Fadein();

  Routine leastWait = kit::waitTime(1000);
  while (!data.roundCmdBuf.GetNewRound(0)) co_await frame();
  take(*data.roundCmdBuf.GetNewRound(0));
  co_await std::move(leastWait);
  co_await GameAudio::FadeOutMusic(1);

  lightLastResult();
  beside(table.runCtl, table.runCtl->FadeinDragonHead());
  co_await table.waitForNextTurnCtl->Fadeout();
}

Routine PlayState::waitForNextRound() {
  GameData& data = m_visit->data;
  GameSrcCtl& table = m_visit->table;
  for (bool beSkipped = false;; beSkipped = true) {
    while (!data.roundCmdBuf.GetNewRound(data.roundNo)) co_await frame();
    if (beSkipped) co_await table.waitForNextTurnCtl->Fadeout();
    if (table.logoCtl->beShowed()) {
      Routine silence = GameAudio::FadeOutMusic(1);
      co_await table.logoCtl->Fadeout();
      co_await std::move(silence);
    }
    if (const RoundCmd* newest = data.roundCmdBuf.GetNewRound(data.roundNo)) {
      take(*newest);
      if (!newest->cmdUpdateBetState || newest->cmdUpdateBetState->m_iLeftBetTime > MIN_TIME_FOR_BETTING) break;
    }
    co_await GameAudio::FadeOutMusic(1);
    GameAudio::PlayMusic("Game_Music04");
    co_await table.waitForNextTurnCtl->Fadein();
  }
  beside(table.runCtl, table.runCtl->FadeinDragonHead());
  co_await GameAudio::FadeOutMusic(1);
}

void PlayState::take(const RoundCmd& round) {
  GameData& data = m_visit->data;
  m_nextRound.await(m_longestRound, Patience::kNever);
  if (sumOf(data.bet) > 0) data.m_beHasPrebetValue = true, data.preTurnBets = data.bet;
  data.bet = {};
  data.roundNo = round.roundNo();
  data.historyPrize = round.cmdBetting.m_vecHistoryItem;
  data.historyPrize.resize(HISTORY_MAX_LEN);
  kit::GameLog::SetData("RoundNo", text::number(data.roundNo));
}

void PlayState::lightLastResult() {
  const Str_HistoryItem& last = m_visit->data.historyPrize.front();
  if (last.m_vecAnimalPos.empty()) return;
  RunCtl& ring = *m_visit->table.runCtl;
  std::vector<uint8_t> positions = last.m_vecAnimalPos;
  if (last.m_uiDragonPosition < RUN_LEN) positions.push_back(uint8_t(last.m_uiDragonPosition));
  for (const int pos : positions) {
    ring.item(pos).PlaySeatLight();
    ring.item(pos).playAnimAtRandom(true);
  }
  ring.SetDragonHeadRotation(RUN_LIST_ANGLE[m_visit->data.runIndex = last.m_vecAnimalPos.back()]);
}

Routine PlayState::showLogoIfDue() {
  const bool beDragonPrize = m_visit->data.cmdGameDrawing.beDragonPrize();
  if (!beDragonPrize && --m_normalPrizeShowLogoCounter > 0) co_return;
  m_normalPrizeShowLogoCounter = NORMAL_PRIZE_SHOW_LOGO_COUNTER_BEGIN;
  co_await m_visit->table.logoCtl->Fadein();
  co_await kit::waitTime(beDragonPrize ? config().dragonLogoPlayTime : config().dragonLogoPlayTimeForNormalPrize);
}

// --- the ways out

Routine PlayState::_CheckLeaveGame() {
  GameData& data = m_visit->data;
  while (!data.m_beLeaveMainGameTriger) co_await frame();
  data.beRecvLeaveRoomAck = false;
  data.SendCommand(U2G_ROOM_LEAVE_ROOM_REQ);
  while (!data.beRecvLeaveRoomAck) co_await frame();
  m_app.stopEverything();
  m_app.fsm.ChangeStage(&m_app.selectRoomStage);
}

}  // namespace caldrith_machine
