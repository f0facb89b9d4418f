#pragma once

#include "engine/engine.h"

// Small effects that a scene hangs on an object. What fades is the Panel beside them, else the widget.
namespace QEB_GAME_EX {

// Moves its object to another one and scales it, each by a curve, in real time.
class TweenPlus : public Component {
 public:
  struct TweenPositionInfo {
    Curve AnimCurve;
    float DurationTime = 0;
    Ref<Object> MoveTarget;
    Event<> EndTweenEvent;
    FIELDS(AnimCurve, DurationTime, MoveTarget, EndTweenEvent)
  };
  struct TweenScaleInfo {
    Curve AnimCurve;
    float DurationTime = 0;
    bool Loop = false;
    Vec2 ScaleValue;
    Event<> EndTweenEvent;
    FIELDS(AnimCurve, DurationTime, Loop, ScaleValue, EndTweenEvent)
  };
  void PlayTween();

  bool m_PlayeAwake = false, m_TweenPosition = false, m_TweenScale = false;
  TweenPositionInfo m_TweenPositionInfo;
  TweenScaleInfo m_TweenScaleInfo;
  FIELDS(m_PlayeAwake, m_TweenPosition, m_TweenScale, m_TweenPositionInfo, m_TweenScaleInfo)
  METHODS(PlayTween)

 protected:
  void onEnable() override;
  void onDisable() override { tween::killOn(this); }

 private:
  void scale();
};

class CVUI_TweenAlpha : public Component {
 public:
  void Play(float from, float to, float secs);
  void SetAlpha(float);

  float m_FromAlpha = 0, m_ToAlpha = 1, m_TweenDuration = 1;
  Ease::Kind m_Ease = Ease::Linear;
  bool m_TweenOnEnable = true;
  Event<> m_TweenComplete;
  FIELDS(m_FromAlpha, m_ToAlpha, m_TweenDuration, m_Ease, m_TweenOnEnable, m_TweenComplete)
  METHODS(SetAlpha)

 protected:
  void onEnable() override;
  void onDisable() override { tween::killOn(this); }
};

// A panel that slides in as it fades in, and back.
class CVUI_TweenPosAndAlpha : public Component {
 public:
  void Show(bool isTween);
  void Hide(bool isTween);
  bool CheckTweening() const { return m_tween.running(); }

  bool m_IsShowOnEnable = false, m_IsDeactiveOnHide = true;
  float ShowDelayTime = 0, m_TweenDuration = 0.3f, m_WaitToHideDuration = -1;  // above 0 it hides by itself
  Vec2 m_MoveVect;                                                             // from its place to where it is hidden
  Event<> OnShowCompleteAction, OnHideCompleteAction;
  FIELDS(m_IsShowOnEnable, m_IsDeactiveOnHide, ShowDelayTime, m_TweenDuration, m_WaitToHideDuration, m_MoveVect,
         OnShowCompleteAction, OnHideCompleteAction)
  METHODS(Show, Hide)

 protected:
  void onCreate() override { m_OriginPos = object().pos(); }
  void onEnable() override;

 private:
  void TweenRenderer(float shown);
  Vec3 m_OriginPos;
  bool m_IsHiding = false, m_IsShowing = false;
  Tween m_tween;
};

class CVUI_TweenScale : public Component {
 public:
  ENUM(PlayType, int32_t, Once, Loop, PingPong)
  void Play(Vec3 from, Vec3 until, float secs);

  Vec3 form{1, 1, 1}, to{1, 1, 1};
  float m_TweenDuration = 1;
  Ease::Kind m_Ease = Ease::Linear;
  PlayType m_PlayStyle = Once;
  bool m_TweenOnEnable = true;
  Event<> m_TweenComplete;
  FIELDS(form, to, m_TweenDuration, m_Ease, m_PlayStyle, m_TweenOnEnable, m_TweenComplete)

 protected:
  void onEnable() override;

 private:
  Tween m_Tween;
};

// Keeps one tint on all widgets at and below its object.
class CanvasGroupColor : public Component {
 public:
  void SetGraphicAry() { m_RendererAry = object().below<Widget>(); }
  void ChangeColor(Color tint) { ChangeTargetColorButNotSetTint(m_TintColor = tint); }
  void ChangeTargetColorButNotSetTint(Color);  // until the end of the frame

  Color m_TintColor;
  FIELDS(m_TintColor)
  METHODS(SetGraphicAry)

 protected:
  void onCreate() override { SetGraphicAry(), ChangeColor(m_TintColor); }
  void onLate() override;
  void onDestroy() override { ChangeColor({}); }

 private:
  std::vector<Ref<Widget>> m_RendererAry;
};

}  // namespace QEB_GAME_EX
