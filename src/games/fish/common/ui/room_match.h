#pragma once

#include "games/fish/common/net/network.h"
#include "games/fish/common/stage/state_machine.h"
#include "games/fish/common/ui/password_panel.h"
#include "games/fish/common/ui/room_panel.h"

namespace fish {

// The screen on which the player picks a table. An empty one is opened, and its code is told at the table; one with
// players asks for that code. The join state shows it and hands it the lists.
class RoomMatch : public Component {
 public:
  enum MATCH_STATE { NONE, CHOOSE, JOIN, CREAT, ERROR };

  void Toggle(bool isOn);
  void ChooseRoom();
  void UpdateRoomList(const std::vector<RoomData>& list) { _roomPanel->UpdateRoomList(list); }
  void OnReturn();  // from the keypad
  void OnClickReturnLobby();

  FIELDS(_roomPanel, _joinPanel, passwordPanel, m_Network, m_Events, m_Sound)
  METHODS(OnReturn, OnClickReturnLobby)

 protected:
  void onCreate() override;
  void onUpdate() override;

 private:
  void RoomChose(const RoomData&);
  void JoinGame(int32_t password);
  void RefreshRoomList();
  void onMatchError(int32_t code);
  void OnStateEntry();

  Ref<RoomPanel> _roomPanel;
  Ref<Object> _joinPanel;
  Ref<PasswordPanel> passwordPanel;
  Ref<BD2Plus_Network> m_Network;
  Ref<BD2Plus_EventSystem> m_Events;
  Ref<BD2Plus_SoundManager> m_Sound;

  BD2Plus_StateMachine<MATCH_STATE> _state;
  RoomData _roomData;
  int32_t _errorCode = 0;
  float _refreshTimer = 0;
};

}  // namespace fish
