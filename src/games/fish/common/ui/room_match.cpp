#include "games/fish/common/ui/room_match.h"

#include "app/config/refusal.h"
#include "app/top/top_view_model.h"
#include "games/fish/common/stage/debug.h"

REGISTER_COMPONENT(fish::RoomMatch)

namespace fish {

void RoomMatch::onCreate() {
  _state.OnEntryAction = {this, &RoomMatch::OnStateEntry};
  _roomPanel->onChosen.add({this, &RoomMatch::RoomChose});
  _roomPanel->onRefresh.add({this, &RoomMatch::RefreshRoomList});
  passwordPanel->onEnter.add({this, &RoomMatch::JoinGame});
  m_Events->EVENT_MATCH_ERROR.add({this, &RoomMatch::onMatchError});
}

void RoomMatch::onUpdate() {
  constexpr float REFRESH_ROOM_LIST_INTERVAL = 10;
  _refreshTimer += Clock::dt();
  if (_refreshTimer >= REFRESH_ROOM_LIST_INTERVAL) RefreshRoomList();
}

void RoomMatch::Toggle(bool isOn) {
  if (!isOn) _state.Transition(NONE);
  object().setActive(isOn);
}

void RoomMatch::ChooseRoom() { _state.Transition(CHOOSE); }

void RoomMatch::RefreshRoomList() {
  _refreshTimer = 0;
  m_Network->Send_room_list_req();
}

void RoomMatch::RoomChose(const RoomData& data) {
  _roomData = data;
  Debug::Log({text::format("RoomMatch: chose the room: {0}", {data.m_ID})});
  _state.Transition(data.m_Num < 1 ? CREAT : JOIN);
}

void RoomMatch::JoinGame(int32_t password) {
  _joinPanel->setActive(false);
  m_Network->Send_game_info_req(_roomData.m_ID, password);
}

void RoomMatch::onMatchError(int32_t code) {
  _errorCode = code;
  Debug::Log(Debug::WARNING, "RoomMatch - error code: {0}", code);
  _state.Transition(ERROR);
}

void RoomMatch::OnStateEntry() {
  _roomPanel->object().setActive(_state.Current == CHOOSE);
  _joinPanel->setActive(_state.Current == JOIN);
  switch (_state.Current) {
    case CHOOSE:
      _roomPanel->Initialize();
      return RefreshRoomList();
    case JOIN:
      return passwordPanel->Initialize(_roomData.m_ID);
    case CREAT:
      return m_Network->Send_game_info_req(_roomData.m_ID, -1);
    case ERROR:
      return TopViewModel::Tell(refusalText(MatchResult(_errorCode)), {this, &RoomMatch::ChooseRoom});
    case NONE:
      return;
  }
}

void RoomMatch::OnReturn() {
  m_Sound->PlaySFX(Sfx::ROOM_CANCEL);
  ChooseRoom();
}

void RoomMatch::OnClickReturnLobby() {
  m_Sound->playClick();
  m_Network->link().leaveForLobby();
}

}  // namespace fish
