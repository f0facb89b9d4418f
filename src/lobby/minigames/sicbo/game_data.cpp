/*
 * Turns the service's commands into shared state and events, and sends the player's bets and chat.
 * The launcher starts the window at the join complete and holds other commands until onBuilt() has
 * connected the listeners. From then on OnCommand() stores what a command carries before it raises
 * the matching event, so listeners can read the new values from the singleton.
 */
#include "lobby/minigames/sicbo/game_data.h"

#include "entry/download/lobby_ab_loader.h"
#include "framework/game/core/command_type.h"
#include "lobby/minigames/sicbo/main_game.h"

REGISTER_COMPONENT(MGSicbo_Launcher)

using MiniGame::take;
using Va2::Common::StringType;

static constexpr auto kSicboService = Va2::Types::ServiceType::PX_MINIGAME_RADUDOVEV_SERVICE;
// The call is made for its effect during static initialisation; the constant itself is not read.
[[maybe_unused]] static const bool followsList =
    MiniGame::followVersionList("ShowRaduDovevNew", MGSicbo_GameData::m_ShowNewIcon);

void MGSicbo_GameData::Send_Bet(int32_t Bet, sicbo::BetType side) const {
  constexpr int32_t kSequence = 1;
  // Sends the new total along with the bet: 200 on top of a confirmed 300 goes out as 500 and 200.
  // m_iTotalBet is left alone until Recv_BetAck() stores the confirmed total.
  MiniGame::send(kSicboService, commandOf(sicbo::U2MGMS_BET_REQ, m_uiRoundNum, kSequence,
                                          int32_t(int64_t(Bet) + m_iTotalBet), Bet, side));
}

void MGSicbo_GameData::Send_Msg(const std::string& message) {
  MiniGame::send(kSicboService, Va2::Common::Command(sicbo::U2MGMS_CHAT_REQ, message, StringType::WIDE));
}

void MGSicbo_GameData::OnCommand(Va2::Common::Command& command) {
  switch (command.type()) {
    case sicbo::MGMS2U_BET_ACK:
      return Recv_BetAck(command);
    case sicbo::MGMS2U_CHAT_INIT: {
      [[maybe_unused]] const auto [permission, count] = take<std::array<int32_t, 2>>(command);
      std::vector<sicbo::chatBroadcast> talk;
      while (std::ssize(talk) < count) talk.push_back(take<sicbo::chatBroadcast>(command));
      // Raised after all lines are taken, so a command that failed halfway would not have cleared
      // the old talk.
      chatBegins();
      for (const sicbo::chatBroadcast& line : talk) said(line);
      return;
    }
    case sicbo::MGMS2U_CHAT_BROADCAST:
      return said(take<sicbo::chatBroadcast>(command));
    case sicbo::MGMS2U_RANK_INIT: {
      const auto best = take<sicbo::Ranking>(command);
      // The own score follows the ranking in the command, so the order of the two reads matters.
      // Text that is no number counts as 0.
      if (!text::parse(MiniGame::takeText(command), m_longPlayerWinScore)) m_longPlayerWinScore = 0;
      ranking = best;
      return ranked();
    }
    case sicbo::MGMS2U_RANK_BROADCAST:
      ranking = take<sicbo::Ranking>(command);
      return ranked();
    default:
      // Other commands raise no event here; MGSicbo_Main::onUpdate() notices a new phase by
      // polling m_iGameState.
      if (read(command) && command.type() == sicbo::MGMS2U_UPDATE_BET_STATE) dgUpdateBetInfo();
  }
}

void MGSicbo_GameData::Recv_BetAck(Va2::Common::Command& command) {
  // A refusal stops here, and the bets confirmed earlier stay as they were.
  if (const auto result = take<int32_t>(command); result != sicbo::Taken) return refused(result);
  const auto ack = take<sicbo::BetAck>(command);
  m_uiRoundNum = ack.round;
  m_vec_iMyBet = ack.bets;
  m_iTotalBet = ack.total;
  m_iBetType = ack.side == sicbo::SMALL || ack.side == sicbo::BIG ? sicbo::BetType(ack.side) : sicbo::NONE;
  dgBetAck();
}

// --- the launcher

MGSicbo_Launcher::MGSicbo_Launcher() : PX_MiniGameLauncher(kSicboService) {}

void MGSicbo_Launcher::onCommand(Command& command) {
  constexpr size_t kMostHeld = 500;  // the window may never come
  MGSicbo_GameData& data = MGSicbo_GameData::Instance();
  if (command.type() == sicbo::MGMS2U_JOIN_COMPLETE) {
    if (data.read(command)) SetupPrefab();
  } else if (data.GameReady) {
    data.OnCommand(command);
  } else if (m_held.size() < kMostHeld) {
    // Holds a clone, as the command belongs to the caller. From the 501st on, commands are
    // dropped.
    m_held.push_back(command.Clone());
  }
}

void MGSicbo_Launcher::loadTemplates(LobbyABLoader& loader, Callback<void(const Templates&)> loaded) {
  loader.LoadRaduDovev(loaded);
}

void MGSicbo_Launcher::onBuilt() {
  m_MainGame->first<MGSicbo_Main>()->SetupGame();
  // Set after SetupGame(), so that the held commands find their listeners, and before they are
  // passed on, or onCommand() would hold them again.
  MGSicbo_GameData::Instance().GameReady = true;
  for (Command& command : std::exchange(m_held, {})) receive(command);
}

void MGSicbo_Launcher::onClosed() {
  m_held.clear();
  MGSicbo_GameData::Release();
}
