#pragma once

#include "platform_slots/core/slot_audio_manager.h"
#include "platform_slots/host/special_game_agent.h"

namespace QEB_GAME_EX {

// What every special game derives from. The agent calls its steps, and it answers each with the matching Finish call.
class SpecialGameBase : public Component {
 public:
  virtual void PrepareEnterSpecialGameWhenAlarm() {}
  virtual void EnterSpecialGameOpening(const Json& script) = 0;  // FinishEnterGameOpening
  virtual void Recovery(const Json& /*script*/) {}               // FinishRecovery
  virtual void DoProcess() = 0;                                  // one round: FinishedToShowAward
  virtual void GetRequest(const Json& /*data*/) {}               // the answer to SendFeverCommand
  virtual void DoAfterShowAward() = 0;                           // FinishedDoAfterProcess, or FinishSpecialGame

  void FinishEnterGameOpening() { Event_EnterGameOpeningFinished(*this); }
  void FinishRecovery();  // waits for the start button where the server asks for that
  void FinishedToShowAward();
  void FinishedDoAfterProcess();
  virtual void FinishSpecialGame();

  void SendFeverCommand(const Json& data = {}) { gdk().SendNextFeverCmd(SpecialGameID, data); }
  void SetFreeGameBar(int32_t current, int32_t total);  // current counts from 1
  void SetFreeGameBar(std::string text);
  void SetCustomFreeGameBar(std::string text, int32_t style);

  Event<SpecialGameBase&> Event_EnterGameOpeningFinished, Event_RecoveryFinished, Event_ProcessFinished,
      Event_DoAfterProcessFinished, Event_SGFinish;
  bool IsExecuting = false, IsNeedStart = false;
  SpecialGameAgent::SGProcessStatus NowFeverProcessStatus = SpecialGameAgent::Wait;

  int32_t SpecialGameID = 0;
  SpecialGameEnterTiming m_EnterType = SpecialGameEnterTiming::AfterShowAward;
  bool m_IsClickStartButtonToEnterGame = true, m_IsNeedAlarm = true;
  FIELDS(SpecialGameID, m_EnterType, m_IsClickStartButtonToEnterGame, m_IsNeedAlarm)

 protected:
  Subscriptions m_heard;
};

// The least that a special game is: the scene's events end its rounds, and the game.
class FreeGameEx : public SpecialGameBase {
 public:
  void EnterSpecialGameOpening(const Json&) override { IsExecuting = true, FinishEnterGameOpening(); }
  void Recovery(const Json&) override { IsExecuting = true, FinishRecovery(); }
  void DoProcess() override {}
  void DoAfterShowAward() override { FinishedDoAfterProcess(); }
  METHODS(FinishedToShowAward, FinishSpecialGame)
};

class WheelblockCtrlExBase;

// What free games on one block of reels share: the counts of "sg_map", a spin with its request, its result on reels and
// award, the music, and the pause between two spins.
class FreeSpinsBase : public SpecialGameBase {
 public:
  void GetRequest(const Json& data) override;
  void DoAfterShowAward() override;

  Ref<WheelblockCtrlExBase> m_WheelBlockControllerEx;
  FIELDS_ON(SpecialGameBase, m_WheelBlockControllerEx)

 protected:
  struct Music {
    const char* key;
    float volumeUnderWins;
  };
  explicit FreeSpinsBase(Music music) : m_music(music) {}

  virtual void ReceiveInitData(const Json& data) = 0;
  virtual void ReceiveProcessData(const Json& data) = 0;
  virtual void afterLastSpin() = 0;
  virtual void AddOrDecEvent(bool add);  // the reels' end, and the start of a win's lines

  void ParseSpinTimes(const Json& sgMap);
  void SpinWheels();
  WheelBlockResultArgs stopWheelsOn(const Json& block);
  void initAward(double thisWin, double totalWin, const Json& data, WheelBlockResultArgs);
  void PlayOrFadeInSpecialGameBGM();
  void StopSpecialGameBGM() { audio::stop(m_SG_BGM); }

  int32_t m_iCurrentSpinTimes = 1, m_iTotalSpinTimes = 1;  // left, and all
  double m_dThisWin = 0;
  SpecialGameState m_FeverGameStatus = SpecialGameState::NO_SG;
  audio::Source m_SG_BGM;

 private:
  const Music m_music;
};

// A whole free game that needs nothing but its reels. "sg_map" has its strips under "2", a spin under "3", and at the
// end the main game's strips under "4".
class SG_FreeGameBase : public FreeSpinsBase {
 public:
  SG_FreeGameBase() : FreeSpinsBase({"sg_music", 0.4f}) {}
  void EnterSpecialGameOpening(const Json&) override;
  void Recovery(const Json& script) override;
  void DoProcess() override { SpinWheels(); }

  float m_TransTime = 0.5f;
  Event<bool> m_TransBG;  // true: to the free game's look
  FIELDS_ON(FreeSpinsBase, m_TransTime, m_TransBG)

 protected:
  void ReceiveInitData(const Json& data) override;
  void ReceiveProcessData(const Json& data) override;
  void afterLastSpin() override;

 private:
  void takeStrips(const Json& sgMap);
  ReelGrid m_MainGameWheelData;
};

}  // namespace QEB_GAME_EX
