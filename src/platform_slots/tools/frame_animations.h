#pragma once

#include <map>

#include "engine/engine.h"

// Pictures that follow each other on the Image beside the component, each kind by its own clock.
namespace QEB_GAME_EX {

// By fixed steps, a frame a step at most. It waits to be played.
class CVUI_ImageAnimCtrl : public Component {
 public:
  void Play(int startIndex = 0);  // below 0: from where it stands
  void Stop() { m_Playing = false; }
  void StopAndSetSpriteIndex(int);
  int CurrentFrameIndex() const { return m_FrameIndex; }

  Callback<void(CVUI_ImageAnimCtrl&)> Event_CompleteCallback;
  std::vector<Ref<Picture>> m_FrameSpriteAry;
  int32_t m_FPS = 30;
  bool m_IsLoop = true, m_IsPlayOnEnabled = false, m_IsSetNativeSize = true;
  Event<> m_CompleteEvent;
  FIELDS(m_FrameSpriteAry, m_FPS, m_IsLoop, m_IsPlayOnEnabled, m_IsSetNativeSize, m_CompleteEvent)
  METHODS(Play, Stop, StopAndSetSpriteIndex)

 protected:
  void onStart() override;
  void onFixed() override;
  void onDisable() override { Stop(); }

 private:
  void show();
  bool m_Playing = false;
  int m_FrameIndex = 0;
  float m_PlayDeltaTime = 0;
};

// By fixed steps, with a pause between two runs. It plays by itself.
class CVUI_Sprite_Animation : public Component {
 public:
  void Play();
  void Stop() { mActive = false; }
  void stopAt(int index) { Stop(), show(index); }
  int GetFrameIndex() const { return mIndex; }

  std::vector<Ref<Picture>> mSpriteNames;
  int32_t mFPS = 30, m_iStartIndex = 0;
  bool mLoop = true, mActive = true, m_isReplayOnEnable = false, m_isReplayByStartIndex = true,
       m_isDisableOnEnd = false;
  float m_fReplayDelayTime = 0;
  Event<> m_OnFinish;
  FIELDS(mSpriteNames, mFPS, m_iStartIndex, mLoop, mActive, m_isReplayOnEnable, m_isReplayByStartIndex,
         m_isDisableOnEnd, m_fReplayDelayTime, m_OnFinish)
  METHODS(Play, Stop, stopAt)

 protected:
  void onEnable() override;
  void onFixed() override;

 private:
  void show(int index) { object().get<Image>()->picture = mSpriteNames.at(size_t(index)); }
  float mDelta = 0;
  int mIndex = 0;
};

// By the frame, while it is enabled: some pictures once, then others in a loop; all or a range, which may run
// backwards.
class SS_SpriteAnimationCom : public Component {
 public:
  void Play() { setEnabled(true); }
  void Pause() { setEnabled(false); }
  void ResetToBeginning();
  void ResetToBeginningAndPlay() { ResetToBeginning(), Play(); }
  void setNamePrefix(std::string);  // only pictures whose names begin so

  std::map<int, Callback<void()>> DoThingAtIndex;
  int32_t framerate = 20, m_iStartIndex = 0, m_iEndIndex = 0;
  bool ignoreTimeScale = true, loop = true, m_bHideWhenEnd = false;
  float m_fLoopDelayTime = 0;
  std::vector<Ref<Picture>> PreOnceFrames, LoopFrames;
  std::string m_Prefix;
  Event<> callWhenFinished;  // after every run
  FIELDS(framerate, m_iStartIndex, m_iEndIndex, ignoreTimeScale, loop, m_bHideWhenEnd, m_fLoopDelayTime, PreOnceFrames,
         LoopFrames, m_Prefix, callWhenFinished)
  METHODS(Play, Pause, ResetToBeginning, ResetToBeginningAndPlay, setNamePrefix)

 protected:
  void onCreate() override { RebuildSpriteList(); }
  void onUpdate() override;

 private:
  void RebuildSpriteList();
  void whenPlayEnd();
  double now() const { return ignoreTimeScale ? Clock::real() : Clock::now(); }

  std::vector<Ref<Picture>> m_frames;
  int m_onceFrames = 0, mIndex = 0;
  double mUpdate = 0;  // when the next one is due
};

// The tiles of one picture, row by row from the upper left, counted in fixed steps.
class AnimInMaterial_v3 : public Component {
 public:
  void Init();
  void PlayFromBegin(int32_t passes) { Init(), times = passes, object().setActive(true); }
  void StopAndGoToBegin(bool staysActive) { Init(), times = 0, object().setActive(staysActive); }

  int32_t uvAnimationTileX = 24, uvAnimationTileY = 1, times = -1, FrameSet = 50;  // times -1: for ever
  float FirstDelay = 0, LoopDelay = 0, DuringTime = 1;
  FIELDS(uvAnimationTileX, uvAnimationTileY, times, FrameSet, FirstDelay, LoopDelay, DuringTime)
  METHODS(PlayFromBegin, StopAndGoToBegin)

 protected:
  void onStart() override { Init(); }
  void onFixed() override;

 private:
  void showTile();
  int frameCnt = 0, m_delayLeft = 0;
};

// An Image that takes the size and the pivot of whatever picture it is given.
class CVUI_ImageAnimation : public Image {
 protected:
  void onLate() override;
};

}  // namespace QEB_GAME_EX
