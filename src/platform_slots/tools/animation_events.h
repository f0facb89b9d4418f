#pragma once

#include "engine/engine.h"
#include "engine/motion/animator.h"
#include "engine/motion/clips.h"

// Glue between a scene's animations, and from them to code.
namespace QEB_GAME_EX {

// In a state: once it has played far enough, or when it is left before, plays another state or pulls a trigger.
class AnimaCallCtrl : public StateScript {
 public:
  float NormalizeTime = 0;
  int32_t CallStateLayer = 0;
  std::string CallStateName, CallTriggerName;
  bool m_NeedLoopCall = false;  // in every frame from then on
  FIELDS(NormalizeTime, CallStateLayer, CallStateName, CallTriggerName, m_NeedLoopCall)

 private:
  void onEnter(Animator&, const Motion&) override { m_IsCalled = false; }
  void onStep(Animator&, const Motion&) override;
  void onExit(Animator&, const Motion&) override;
  void DoCallOthers(Animator&);
  bool m_IsCalled = false;
};

class AnimaTriggerCtrl : public StateScript {
 public:
  std::string EnterTriggerName, ExitTriggerName;
  FIELDS(EnterTriggerName, ExitTriggerName)

 private:
  void onEnter(Animator& animator, const Motion&) override { pull(animator, EnterTriggerName); }
  void onExit(Animator& animator, const Motion&) override { pull(animator, ExitTriggerName); }
  static void pull(Animator&, const std::string& trigger);
};

class AnimationEvents : public Component {
 public:
  struct KeyEvent {
    Event<> calls;
    FIELDS(calls)
  };
  void OnStart() { AnimationStart(); }
  void OnEnd() { AnimationEnd(); }
  void OnKeyEvent(int index);
  void AddKeyEvent(Callback<void()> listener) { AnimationCenter.emplace_back().calls.add(std::move(listener)); }

  Event<> AnimationStart, AnimationEnd;
  std::vector<KeyEvent> AnimationCenter;
  FIELDS(AnimationStart, AnimationEnd, AnimationCenter)
  METHODS(OnStart, OnEnd, OnKeyEvent)
};

// Steers the Animator beside it with one text.
class AnimatorSimpleEvent : public Component {
 public:
  void PlayAnimationHashName(std::string state);
  void PlayWithBool(std::string nameAndValue);  // "Open:true"
  void PlayWithInt(std::string nameAndValue);   // "Level:3"
  void PlayWithTrigger(std::string name);
  METHODS(PlayAnimationHashName, PlayWithBool, PlayWithInt, PlayWithTrigger)

 private:
  Ref<Animator> animator() const;
};

class AnimationEventSubSender : public Component {
 public:
  struct ReciveEventSetting {
    int32_t m_iId = 0;
    Ref<Object> m_TargetGobj;
    std::string m_TargetFunctionName;
    FIELDS(m_iId, m_TargetGobj, m_TargetFunctionName)
  };
  void SendEvent(int32_t id);

  std::vector<ReciveEventSetting> m_ReciveEventSettingList;
  FIELDS(m_ReciveEventSettingList)
  METHODS(SendEvent)
};

// Plays clips one after the other, each 1 + LoopTimes times.
class AnimationPlayLine : public Component {
 public:
  struct LineItem {
    std::string AniamtionName;
    int32_t LoopTimes = 0;
    FIELDS(AniamtionName, LoopTimes)
  };
  void Play(bool atOnce);  // else after what plays
  void Stop() { m_AnimationRoot->stop(); }

  Ref<Clips> m_AnimationRoot;
  bool m_IsPlayOnEnable = true;
  std::vector<LineItem> m_LineList;
  FIELDS(m_AnimationRoot, m_IsPlayOnEnable, m_LineList)
  METHODS(Play, Stop)

 protected:
  void onCreate() override;
  void onEnable() override;
};

// Starts one state on many animators, each somewhere else in it, so that they don't move in step.
class RandonPlayAnimationClip : public Component {
 public:
  std::string m_sAnimationName;
  std::vector<Ref<Animator>> m_Balloon;
  FIELDS(m_sAnimationName, m_Balloon)

 protected:
  void onStart() override;
};

}  // namespace QEB_GAME_EX
