#pragma once

#include "engine/engine.h"

class CheatKeys;
class GameLink;
class GameSoundMgr;
class InfoPages;
class PX_TopBar;

namespace eng {
struct Clips;
}

namespace hollisk {

class BottomBarCtrl;
class GameClient;
class HorseManager;
class LeaderHorseCtrl;
class NewOddsTableCtrl;
class OddsTableCtrl;
class RainCtrl;

// A race after the other: bets on the new table, the race, its result, and the table on which that is looked at.
class MainGame : public Component {
 public:
  ENUM(Phase, uint8_t, None, Betting, Racing, Resulting)

  Ref<GameLink> link;
  Ref<GameClient> client;
  Ref<GameSoundMgr> sounds;
  Ref<BottomBarCtrl> bar;
  Ref<RainCtrl> rain;
  Ref<Object> m_MainCamera;
  Ref<NewOddsTableCtrl> m_NewOddsTableCtrl;
  Ref<OddsTableCtrl> m_LastOddsTableCtrl;
  Ref<HorseManager> m_HorseManager;
  Ref<Clips> m_WalkingHorseAni;
  Ref<Object> m_BadWeather;
  Ref<PX_TopBar> m_TopbarCtrl;
  std::vector<Ref<Picture>> m_FallingHorseSpriteAry;
  Ref<Object> m_FallingHorseRoot;
  Ref<Image> m_FallingHorseNumImg;
  Ref<LeaderHorseCtrl> m_LeaderHorseCtrl;
  Ref<InfoPages> m_InfoObj;
  Ref<CheatKeys> m_CheatKey;

  Phase phase() const { return m_State; }
  FIELDS(link, client, sounds, bar, rain, m_MainCamera, m_NewOddsTableCtrl, m_LastOddsTableCtrl, m_HorseManager,
         m_WalkingHorseAni, m_BadWeather, m_TopbarCtrl, sized(m_FallingHorseSpriteAry, 6), m_FallingHorseRoot,
         m_FallingHorseNumImg, m_LeaderHorseCtrl, m_InfoObj, m_CheatKey)

 protected:
  void onStart() override;
  void onDestroy() override;

 private:
  void listen();
  void ChangeState(Phase);
  void beginBetting();
  void beginRacing();
  void beginResulting();

  void OnJoinLobbyComplete();
  void OnBettingAck();
  void OnBetEvent();
  void ErrHandle();
  void onCheatBtn(int32_t key);
  void stopAutoPlayAtItsBest();
  void ActiveFallingHint(bool active, int32_t number = 1);
  void showTopBar(bool);
  void StartHorseWalk();
  void EndHorseWalk();

  Routine RacingStart();
  Routine ShowRaceResult();
  Routine MoveCameraToBetCor();
  Routine BetMusicHandle();
  Routine AutoBetHandle();

  Phase m_State = None;
  bool m_bIsReceiveResultAck = false, m_hasBet = false;
  int m_frameRateBefore = 0;
  Run m_betMusic;
};

}  // namespace hollisk
