#pragma once

#include "engine/draw/widget.h"
#include "engine/motion/tween.h"
#include "platform_slots/host/special_game_base.h"
#include "platform_slots/reels/wheel_block_controller.h"

// What the free games of the platform's slots share.
namespace QEB_GAME_EX {

// On a board, for the events of its animations.
class BoardAnimeEvent : public Component {
 public:
  void OnAnimaStart() { Event_AnimaStart(); }
  void OnAnimaEnd() { Event_AnimaEnd(); }
  void OnChangeScene() { Event_ChangeScene(); }
  virtual void OnFreeGameBoardLoopSound();
  void OnFreeGameBoardExitSound() { audio::stop(m_FreeGameBoard_BGM); }
  void OnYouWinBoardLoopSound();
  void OnYouWinBoardExitSound() { audio::once("YouwinDisappear"), audio::stop(m_YouWinBoard_BGM); }

  Event<> Event_AnimaStart, Event_AnimaEnd, Event_ChangeScene;
  METHODS(OnAnimaStart, OnAnimaEnd, OnChangeScene, OnFreeGameBoardLoopSound, OnFreeGameBoardExitSound,
          OnYouWinBoardLoopSound, OnYouWinBoardExitSound)

 private:
  audio::Source m_FreeGameBoard_BGM, m_YouWinBoard_BGM;
};

// Fades the layers of the main game's look into those of the free game's, and back.
class LookSwitch : public Component {
 public:
  virtual void FGTransBG(bool toFreeGame, const ReelGrid& mainGameReels);  // the reels may be none

  Ref<CVUI_WheelBlockControllerEx> m_Reels;
  std::vector<Ref<Panel>> m_MGGroup, m_FGGroup;
  float m_TansBGTime = 0.5f;
  FIELDS(m_Reels, m_MGGroup, m_FGGroup, m_TansBGTime)
};

// A free game between two boards. The first tells the spins and waits for the start button while the look changes
// behind it; it comes again, and goes by itself, when more spins are won. A board's animation may bring each step
// sooner than its timer.
class BoardFreeGame : public FreeSpinsBase {
 public:
  void EnterSpecialGameOpening(const Json&) override;
  void DoProcess() override;

  Ref<BoardAnimeEvent> m_BeginAnimeBoard, m_ShowAwardAnimeBoard;
  Ref<Label> m_FGBoardSpinNumber;
  Ref<LookSwitch> m_SceneCtrl;
  float m_OpenShowTime = 3, m_BoardFadeOutTime = 1, m_SwitchSGTime = 4, m_EnterGameOpeningFinished = 1,
        m_RetriggerBoardShowTime = 0.5f;
  FIELDS_ON(FreeSpinsBase, m_BeginAnimeBoard, m_ShowAwardAnimeBoard, m_FGBoardSpinNumber, m_SceneCtrl, m_OpenShowTime,
            m_BoardFadeOutTime, m_SwitchSGTime, m_EnterGameOpeningFinished, m_RetriggerBoardShowTime)

 protected:
  explicit BoardFreeGame(float volumeUnderWins) : FreeSpinsBase({"fg_music", volumeUnderWins}) {}
  void onCreate() override;
  void ReceiveInitData(const Json& data) override;

  // The steps of the first board, for a game's own show.
  virtual void onBoardOpens(bool isRetrigger) = 0;
  virtual void onBoardStarts() = 0;
  virtual void onBoardLeaves() = 0;
  virtual void onBoardGone() = 0;
  virtual void onLookChanges() {}
  virtual void ShowAwardAnimeBoardStart() = 0;
  virtual void ShowAwardAnimeBoardEnd() = 0;

  void resume(const Json& sgMap, double winSoFar);
  void winAgain(int32_t spins);
  void OnChangeScene();
  void changeSceneAfter(float secs, bool toFreeGame);
  void after(Tween& timer, float secs, Callback<void()>);  // in place of what that timer waited for

  Tween m_boardStart, m_boardEnd;
  ReelGrid m_MGResultWheel;
  bool m_bChangeSGScene = false;  // the next switch is to the free game's look

 private:
  void OpenBeginAnimeBoard(int32_t spins);
  void OnOpenAnimeBoardStart();
  void OnClickStartBtnToEnterFreeGame();
  void OnOpenAnimeBoardEnd();

  Tween m_changeScene;
  int32_t m_iRetriggerTimes = 0;
  bool m_isBoardStarted = false;
};

}  // namespace QEB_GAME_EX
