#pragma once

#include "engine/engine.h"

class GameSoundMgr;

namespace ravelock {

class RavelClient;

// What lies over the sea: countdown, message board, the words before the hunt, and the shark that breaks the glass.
class EffectCtrl : public Component {
 public:
  ENUM(MsgType, int32_t, NONE = -1, WAIT_NEXT, PLACE_BET, BET_SENT_SUCCESS, BET_SENT_FAILED)

  Ref<RavelClient> client;
  Ref<GameSoundMgr> sounds;
  Ref<Image> TABlackScreen, BGTexture;
  std::vector<Ref<Picture>> BGChoiceArray;
  Ref<Object> TimeBG;
  Ref<Label> TimeLabel, RoomInfoLabel, RoundNoLabel;
  Ref<Panel> MsgBoard, MinBet;
  Ref<Label> m_Message, WaitNextTime, MinBetInfo;
  Ref<Image> ReadyGoObj1, ReadyGoObj2;
  Ref<Image> SharkRushOutAni;
  std::vector<Ref<Picture>> m_RushOut;  // silver, golden, king
  Ref<Object> WindowBreak;
  Ref<Label> m_TestInfo;
  bool debugShowInfo = false, debugShowRank = false;  // testers' switches

  void SetTimerActive(bool isActive) { TimeBG->setActive(isActive); }
  void SetRemainTimerNow(int32_t time);
  void SetMsgBoardInfo(MsgType);
  void SetMapIndex(uint32_t index);
  void SetMinBetMsg(bool isActive, uint32_t minNumber = 0);
  void StartBlackFadeOut(float time) { fade(1, 0, time); }
  void StartBlackFadeIn(float time) { fade(0, 1, time); }
  void StartReadyGoEffect() { start(ieReadyGo()); }
  void StartSharkRushOutEffect(uint32_t sharkResult, double delay);
  void UpdateRoomInfo();
  void UpdateGameBetInfo();
  void UpdateGameDrawInfo();
  void UpdateGameResultInfo();
  void ClearAllInfo();
  FIELDS(client, sounds, TABlackScreen, BGTexture, BGChoiceArray, TimeBG, TimeLabel, RoomInfoLabel, RoundNoLabel,
         MsgBoard, MinBet, m_Message, WaitNextTime, MinBetInfo, ReadyGoObj1, ReadyGoObj2, SharkRushOutAni,
         sized(m_RushOut, 3), WindowBreak, m_TestInfo)

 protected:
  void onCreate() override;

 private:
  void fade(float from, float to, float time);
  void showNote(uint32_t textCode, Color);
  Routine ieWaitNextMsg();
  Routine iePlaceYourBet();
  Routine ieReadyGo();
  Routine ieWord(Ref<Image> word, std::string sound);
  Routine ieShakeEffect();
  Routine ieSharkRushOut(uint32_t kind, double delay);

  MsgType prevMsgType = NONE;
  Vec3 m_wordPlace;
};

}  // namespace ravelock
