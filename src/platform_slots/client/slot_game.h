#pragma once

#include <array>
#include <deque>
#include <set>

#include "platform_slots/client/error_handler.h"
#include "platform_slots/client/slot_api.h"
#include "platform_slots/client/slot_game_client.h"
#include "platform_slots/core/subscriptions.h"

namespace VyrnSlotGame {

// The process of a platform slot, on a top object of the slot's scene. It logs in, fetches the start data, binds itself
// to the presentation, and from then on turns the lobby's calls into the presentation's clicks, its wishes into
// commands, and its steps into the lobby's hooks. A call that is not allowed now is logged and changes nothing.
class SlotGame : public VyrnGame::ISingletonMono<SlotGame> {
 public:
  void Release();
  void InitDownBarInfo(std::string name, int32_t depth, Vec3 coin, Vec3 spinBtn, Vec3 totalBet);
  void InitBet(int32_t linesOrCost, double lineBet, int32_t betId, float extraBet);
  void SetGameTiming(const SlotGameTiming&);
  void InitComplete() { start(complete()); }
  void RestartGame();  // in a round: when that is over
  void ToNextProcess();
  void SetErrorIsAccepted();

  void Spin();
  void StopWheel();
  void StartSpGame();
  void ChangeBet(int32_t linesOrCost, double lineBet, int32_t betId);
  void SkipAward();
  void SpeedUpAward();
  void OpenInfo();
  void SetFastSpin(bool);
  void SetAutoSpin(bool);
  void SetExtraBet(bool);
  void ContinueSpinRespProcess(SpinRespProcess);

  // These only pass on.
  void SetGameUICanTouch(bool);
  void OpenExtraBetInfo();
  void NotifyToSlotGameSkipBtnIsActive(bool);
  void WinEffectTxtAnimToGame(double value, float secs);
  void WinEffectFinish();
  void WinEffectSoundComplete();
  void PauseGame(bool);
  void SetSound(bool isMuted);
  void SetSoundVolume(float);
  void ClickJPWinnerListContent(int32_t index);
  void ReleaseJPWinnerListContent(int32_t index);

  // Recorded replies in place of the server's.
  struct Replay {
    Json startGameData{};
    std::deque<Json> spins{}, nextFevers{};
  };
  void SetReplayData(Replay);
  void StartReplay();

  void ActiveActivity(std::string key, Json data);  // capitals don't count in keys
  void FinishActivity(std::string key, Json data);

  SlotGameConfig gameConfig;  // the lobby's takes its place
  FIELDS(gameConfig)

 protected:
  void onAwake() override;
  void onStart() override;
  void onDestroy() override { end(); }

 private:
  void end();
  void onNetwork(bool isReady, Vyrn::ResultStatus);
  bool isOwn(const SlotAPI::Command&) const;
  Routine onSceneReady();
  void bindSteps();
  void bindControls();
  void bindWins();
  void handOver();
  Routine complete();

  // A usable reply goes through its hooks to `use`. Any other, and one that `use` can't read, is that error.
  void take(Json reply, const SlotAPI::CmdHooks&, ErrorCode, const std::string& command,
            Callback<void(const Json&)> use);
  void sendStartGame();
  void sendSpin();
  void sendNextFever(int32_t id, const Json& data);
  void onStartGameReply(const Json&);
  void onSpinReply(const Json&);
  void onNextFeverReply(const Json&);
  void onJackpotReply(const Json&);
  void goOnWith(SpinRespProcess);
  void askForJackpots();

  void onReadyToSpin();
  void onWaitForWheelStop();
  void onProcessFinish();
  void onPlayWinEffect(const QEB_GAME_EX::AwardData&);
  void blockButtons();
  void allowSpin(bool);
  void allowSkip(bool);
  void setBet(int32_t linesOrCost, double lineBet, int32_t betId);
  Routine keepTryingToStop();
  bool isGameReady() const { return m_doing >= Restarts; }  // it has been
  bool isInRound() const { return m_doing >= PlaysRound; }
  bool mayReplay() const;
  void checkReplay();

  SlotGameClient gameClient;
  ErrorHandler errorHandler;
  enum : uint8_t { Launches, AwaitsStart, Restarts, Rests, PlaysRound, PlaysSpecialGame } m_doing = Launches;
  // What the lobby may do now. Blocked buttons leave it the last two, without which a round would stand still.
  enum : uint8_t { ToSetExtraBet, ToSpin, ToStop, ToSkip, ToSpeedUp, ToStartSpGame, ToGoOn, ToUseReply, kCalls };
  std::array<bool, kCalls> m_may{true};
  bool m_hasBet = false, m_isFast = false, m_isRestartDue = false, m_isInReplay = false;  // by the lobby
  bool m_showsOwnWins = false, m_sendsSpinItself = false;                                 // the presentation
  bool m_mayAskForPools = false;                                                          // no answer is missing
  Json startGameData, spinData;
  Replay m_replay;
  std::set<std::string> m_ExpandActivityKeyList;
  Run m_stopping;
  QEB_GAME_EX::Subscriptions m_heard;
};

}  // namespace VyrnSlotGame
