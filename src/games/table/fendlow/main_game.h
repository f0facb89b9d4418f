#pragma once

#include "framework/game/bars/top_bar.h"
#include "framework/game/cheat/cheat_keys.h"
#include "framework/game/round/time_out_chk.h"
#include "games/table/fendlow/choose_room_ctrl.h"
#include "games/table/fendlow/game_ctrl.h"

namespace Fendlow {

// The way of a visit: the choice of a room, the search for an opponent, their entrance, and the duel.
class MainGame : public Component {
 public:
  ENUM(State, int32_t, None, RoomChoose, Search, ShowVS, Game)
  struct Entrance {
    Ref<Object> frame;  // comes in from the side
    Ref<Image> head;
    Ref<Label> name;
    FIELDS(frame, head, name)
  };

  Ref<GameClient> client;
  Ref<GameSoundMgr> sounds;
  Ref<PX_TopBar> m_TopbarCtrl;
  Ref<CheatKeys> cheatKeys;
  Ref<GameCtrl> m_GameCtrl;
  Ref<ChooseRoomCtrl> m_ChooseRoomCtrl;
  std::vector<Ref<Picture>> m_VSRoundSpriteAry;  // by the length that is chosen
  Ref<Image> m_VsRoundImg;
  Ref<Object> m_InfoObj, m_SearchObj, m_MagnifierAnim, m_SearchEndAnimObj, m_VSAnimObj;
  std::vector<Ref<Object>> duelScreen;  // seen once an opponent is found
  Ref<Label> m_SerialNoTxt, m_PlayerName;
  Entrance own, opponent;

  void ChangeState(State);
  void playMusicSoon() { invoke({this, &MainGame::PlayMainBGM}, 1.5); }
  void OnInfoBtnClick() { showInfo(true); }
  void OnInfoCloseClick() { showInfo(false); }

  FIELDS(client, sounds, m_TopbarCtrl, cheatKeys, m_GameCtrl, m_ChooseRoomCtrl, m_VSRoundSpriteAry, m_VsRoundImg,
         m_InfoObj, m_SearchObj, m_MagnifierAnim, m_SearchEndAnimObj, m_VSAnimObj, duelScreen, m_SerialNoTxt,
         m_PlayerName, own, opponent)
  METHODS(OnInfoCloseClick)

 protected:
  void onCreate() override;

 private:
  void OnJoinLobbyComplete();
  void OnJoinRoomAck();
  void onLacksMoney();
  void OnGameUpdateAck();
  void beginSearch();
  void watch();
  void enterRoomChoose();
  void enterGame();
  void ChangeVSRoundImg(int battleID);
  void PlayMainBGM() { sounds->PlayBGM("MainGameBGM", 0.5f); }
  void showInfo(bool);
  void showDuel(bool);
  void letMagnifierSearch(bool);
  Routine ShowVSAnimHandle();

  State m_State = None;
  Ref<betting::TimeOutChk> m_watchdog;
};

}  // namespace Fendlow
