#include "games/arcade/common/caldrith_machine/entry_states.h"

#include "app/config/game_error_code.h"
#include "app/main/game_app.h"
#include "engine/scene/scene.h"
#include "framework/game/client/game_link.h"
#include "framework/kit/ui/gauges.h"
#include "games/arcade/common/caldrith_machine/btn_bar_ctl.h"
#include "games/arcade/common/caldrith_machine/data/game_audio.h"
#include "games/arcade/common/caldrith_machine/data/game_config.h"
#include "games/arcade/common/caldrith_machine/data/game_data.h"
#include "games/arcade/common/caldrith_machine/game_app.h"
#include "games/arcade/common/caldrith_machine/rooms/select_room_ctl.h"
#include "net/client/user_client.h"

using kit::GameLog;
using plexaslib::GameErrorCode;

namespace caldrith_machine {
namespace {

uint32_t errorOfJoin(int32_t result) {
  switch (result) {
    case PLAYER_JOINROOM_ERR_ROOMID:
      return GameErrorCode::ERRORID_THIS_ROOM_ID_IS_INVALID;
    case PLAYER_JOINROOM_ROOM_IS_FULL:
      return GameErrorCode::ERRORID_THIS_ROOM_IS_FULL;
    case PLAYER_JOINROOM_ALREADY_IN_ROOM:
      return GameErrorCode::ERRORID_PLAYER_ALREADY_IN_ROOM;
    case PLAYER_JOINROOM_ALL_ROOM_IS_FULL:
      return GameErrorCode::ERRORID_ALL_ROOMS_ARE_FULL;
    case PLAYER_JOINROOM_CLIENT_VERSION_TOO_OLD:
      return GameErrorCode::INVALID_PROTOCOL_VERSION;
    default:
      return 0;
  }
}

}  // namespace

void LoginState::StartStage() {
  const Edition& edition = m_app.edition;
  auto local = std::make_unique<FakeServer>(edition.server);
  local->matchRoomMode = config().DEBUG_matchRoomMode;
  local->betTime = config().DEBUG_betTime;
  m_app.link->open(edition.GAME_ID, std::string(edition.GAME_NAME), std::move(local));
  kit::PSJob::AddJob(_Run());
}

Routine LoginState::_Run() {
  while (!m_app.data->cmdJoinedLobbyCmp) co_await frame();
  scene::one<kit::AutoVersion>()->DoCheck(m_app.edition.buildStamp);
  m_app.fsm.ChangeStage(&m_app.selectRoomStage);
}

// The server sends the settings once. Without them the player could only wait for ever.
void LoginState::OnCommand(Va2::Common::Command& command) {
  if (command.type() != G2U_JOIN_LOBBY_COMPLETED) return;
  if (const auto* user = ::GameApp::user()) GameLog::SetData("user", user->userName());
  int32_t error = GameErrorCode::SERVER_RESPONSE_DATA_ERROR;
  try {
    const auto lobby = m_app.data->read<Cmd_JoinedLobbyCompleted>(command, "Cmd_JoinedLobbyCompleted");
    if (lobby.iResult != 0)
      error = lobby.iResult;
    else if (lobby.m_iOddsDenominator < 1)
      GameLog::Error(text::format("recv joinLobby, m_iOddsDenominator({0}) error", {lobby.m_iOddsDenominator}));
    else
      m_app.data->cmdJoinedLobbyCmp = lobby;
  } catch (const std::exception& e) {
    GameLog::Error(e.what());
  }
  if (!m_app.data->cmdJoinedLobbyCmp) m_app.link->leaveWith(GameLink::errorText(error));
}

void SelectRoomState::StartStage() {
  m_app.DestroyMainGameSrc();
  m_app.data->ResetData();
  kit::PSJob::AddJob(_Run());
}

Routine SelectRoomState::_Run() {
  if (m_app.data->beDirectJoinRoom()) {
    co_await _joinRoomProcess();
    co_await m_app.CreateMainGameSrc();
  } else {
    GameAudio::PlayMusic("Bet_Music");
    co_await m_app.selectRoomCtl->Play();
    Routine silence = GameAudio::FadeOutMusic(1);
    co_await m_app.CreateMainGameSrc();
    co_await std::move(silence);
  }
  m_app.fsm.ChangeStage(&m_app.playStage);
}

Routine SelectRoomState::_joinRoomProcess() {
  GameData& data = *m_app.data;
  data.SendCommand(U2G_JOIN_ROOM_REQ, Cmd_JoinRoomReq{true, 0, m_app.edition.autoJoinPassword});
  while (!data.cmdJoinRoomAck) co_await frame();
  if (data.cmdJoinRoomAck->m_bSuccess) co_return;
  GameLog::Error("auto join room failed!");
  warnOf(errorOfJoin(data.cmdJoinRoomAck->m_iErroID));
  m_app.LeaveGame();  // which ends this job
}

void SelectRoomState::OnCommand(Va2::Common::Command& command) {
  GameData& data = *m_app.data;
  switch (command.type()) {
    case G2U_JOIN_ROOM_ACK: {
      const auto ack = data.read<Cmd_JoinRoomAck>(command, "G2U_JOIN_ROOM_ACK");
      if (data.cmdJoinRoomAck) return GameLog::Error("Recv G2U_JOIN_ROOM_ACK, but already joined");
      data.cmdJoinRoomAck = ack;
      if (!ack.m_bSuccess) return;
      GameLog::SetData("RoomId", text::number(ack.m_iRoomID));
      data.roundNo = ack.m_roundNo;
      return;
    }
    case U2G_ROOM_LIST_ACK:
      data.cmdRoomList = data.read<Cmd_RoomListAck>(command, "U2G_ROOM_LIST_ACK");
      data.beRecvRoomList = true;
      return;
    default:
      // A round may begin, and even end, while the table is being put up.
      if (!fileRoundCommand(data, command))
        GameLog::Warning(text::format("[Recv Cmd][Unknown] id:{0}, in selectRoomStage", {command.type()}));
  }
}

}  // namespace caldrith_machine
