/*
 * Keeps the second game's state in step with its service and passes each change on. The launcher
 * hands its commands to OnCommand, which treats the bet ack itself and leaves the others to
 * Round::read. State is stored before an event is raised, so listeners can read the new values
 * from the singleton.
 */
#include "lobby/minigames/sicbo_new/game_data.h"

#include "entry/download/lobby_ab_loader.h"
#include "framework/game/core/command_type.h"
#include "lobby/minigames/window.h"

REGISTER_COMPONENT(NewRaduDovev_Launcher)

static constexpr auto kNewSicboService = Va2::Types::ServiceType::PX_MINIGAME_RADUDOVEV_NEW_SERVICE;
// The initialiser registers the flag when the program starts; the constant itself is never read.
[[maybe_unused]] static const bool followsList =
    MiniGame::followVersionList("ShowNewRaduDovevNew", MGSicbo_New_GameData::ShowNewIcon);

void MGSicbo_New_GameData::Send_Bet(int32_t Bet_Small, int32_t Bet_Big) const {
  constexpr int32_t kSequence = 1;
  MiniGame::send(kNewSicboService, commandOf(sicbo::U2MGMS_BET_REQ, m_uiRoundNum, kSequence, Bet_Small, Bet_Big));
}

// The ack must be picked out first, since Round::read does not know it and would return false. A
// refusal ends after its result, and the confirmed bets stay.
void MGSicbo_New_GameData::OnCommand(Va2::Common::Command& command) {
  if (command.type() == sicbo::MGMS2U_BET_ACK) {
    if (const auto result = MiniGame::take<int32_t>(command); result != sicbo::Taken) return refused(result);
    const auto ack = MiniGame::take<sicbo::NewBetAck>(command);
    m_uiRoundNum = ack.round;
    TotalBet_Small = ack.small;
    TotalBet_Big = ack.big;
    return dgBetAck();
  }
  if (!read(command, Lenient)) return;
  switch (command.type()) {
    case sicbo::MGMS2U_JOIN_COMPLETE:
      shiftRecords();
      return dgJoinLobbyComplete();
    case sicbo::MGMS2U_GAME_BETTING:
      TotalBet_Small = TotalBet_Big = 0;
      return dgBetting();
    case sicbo::MGMS2U_GAME_STOP_BETTING:
      return dgStopBetting();
    case sicbo::MGMS2U_GAME_DRAWING:
      // The draw joins the past ones here and not again with the result, or it would stand there
      // twice. It does so before dgDrawing, whose listeners lay out the roads from that list.
      shiftRecords();
      return dgDrawing();
    case sicbo::MGMS2U_GAME_RESULTING:
      return dgResulting();
    default:
      return dgUpdateBetInfo();
  }
}

// One goes out for each that comes in, so the list keeps the length the join gave it; an empty one
// grows to one. A join without a draw changes nothing.
void MGSicbo_New_GameData::shiftRecords() {
  if (!m_newRecord) return;
  if (!m_vec_Record.empty()) m_vec_Record.erase(m_vec_Record.begin());
  m_vec_Record.push_back(m_newRecord);
}

NewRaduDovev_Launcher::NewRaduDovev_Launcher() : PX_MiniGameLauncher(kNewSicboService) {}

void NewRaduDovev_Launcher::onCommand(Command& command) {
  MGSicbo_New_GameData& data = MGSicbo_New_GameData::Instance();
  // Must be set before the command is handled, because a join raises this event inside OnCommand.
  // Closing releases the data, so a fresh instance has to be given the handler again.
  data.dgJoinLobbyComplete.set({this, &NewRaduDovev_Launcher::SetupPrefab});
  data.OnCommand(command);
}

void NewRaduDovev_Launcher::loadTemplates(LobbyABLoader& loader, Callback<void(const Templates&)> loaded) {
  loader.LoadRaduDovevNew(loaded);
}
