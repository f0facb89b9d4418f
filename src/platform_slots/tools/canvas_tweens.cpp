/*
 * Moves, scales, fades and tints objects. The tween components can start by themselves on enable
 * and fire an event when a run has ended, unless they repeat. The CVUI ones kill their running
 * tween before they start another, so that two don't write the same value in turn.
 * CanvasGroupColor has no tween: it sets its tint on a stored list of widgets and restores it late
 * in the frame.
 */
#include "platform_slots/tools/canvas_tweens.h"

REGISTER_COMPONENT(QEB_GAME_EX::TweenPlus)
REGISTER_COMPONENT(QEB_GAME_EX::CVUI_TweenAlpha)
REGISTER_COMPONENT(QEB_GAME_EX::CVUI_TweenPosAndAlpha)
REGISTER_COMPONENT(QEB_GAME_EX::CVUI_TweenScale)
REGISTER_COMPONENT(QEB_GAME_EX::CanvasGroupColor)

namespace QEB_GAME_EX {
namespace {

void setAlphaOf(Object& object, float alpha) {
  if (const auto panel = object.get<Panel>())
    panel->alpha = alpha;
  else if (const auto widget = object.get<Widget>())
    widget->color.a = alpha;
}

}  // namespace

void TweenPlus::onEnable() {
  if (m_PlayeAwake) PlayTween();
}

void TweenPlus::PlayTween() {
  if (m_TweenScale) scale();
  if (!m_TweenPosition) return;
  // Measured once at the start, so a target that moves later isn't followed.
  const Vec3 from = object().pos(), way = object().toLocal(m_TweenPositionInfo.MoveTarget->worldPos());
  tween::value(this, 0, 1, m_TweenPositionInfo.DurationTime,
               [this, from, way](float f) { object().setPos(from + way * f); })
      .ease(m_TweenPositionInfo.AnimCurve)
      .clock(By::Real)
      .onDone([this] { m_TweenPositionInfo.EndTweenEvent(); });
}

void TweenPlus::scale() {
  const Vec3 from = object().scale(), change = vec3(m_TweenScaleInfo.ScaleValue, from.z) - from;
  // With Loop each round starts from the scale at which the last one ended, and EndTweenEvent
  // isn't fired.
  tween::value(this, 0, 1, m_TweenScaleInfo.DurationTime,
               [this, from, change](float f) { object().setScale(from + change * f); })
      .ease(m_TweenScaleInfo.AnimCurve)
      .clock(By::Real)
      .onDone([this] { m_TweenScaleInfo.Loop ? scale() : m_TweenScaleInfo.EndTweenEvent(); });
}

void CVUI_TweenAlpha::onEnable() {
  if (m_TweenOnEnable) Play(m_FromAlpha, m_ToAlpha, m_TweenDuration);
}

void CVUI_TweenAlpha::SetAlpha(float alpha) { setAlphaOf(object(), alpha); }

void CVUI_TweenAlpha::Play(float from, float to, float secs) {
  tween::killOn(this);
  SetAlpha(from);
  tween::value(this, from, to, secs, {this, &CVUI_TweenAlpha::SetAlpha}).ease(m_Ease).onDone([this] {
    m_TweenComplete();
  });
}

void CVUI_TweenPosAndAlpha::onEnable() {
  // A disable midway can leave a flag set, and Show(true) or Hide(true) would then return at once.
  m_IsHiding = m_IsShowing = false;
  m_IsShowOnEnable ? Show(true) : Hide(false);
}

void CVUI_TweenPosAndAlpha::TweenRenderer(float shown) {
  // At 0.25 the object is three quarters of m_MoveVect away from its place, with an alpha of 0.25.
  object().setPos(m_OriginPos + vec3(m_MoveVect) * (1 - shown));
  setAlphaOf(object(), shown);
}

void CVUI_TweenPosAndAlpha::Show(bool isTween) {
  if (isTween && m_IsShowing) return;
  m_IsShowing = true, m_IsHiding = false;
  // Ends a waiting automatic hide as well, since m_tween holds that, too.
  m_tween.kill();
  // Drawn as hidden at once, so that it stays out of sight during ShowDelayTime.
  TweenRenderer(isTween ? 0 : 1);
  if (!isTween) return;
  m_tween = tween::value(this, 0, 1, m_TweenDuration, {this, &CVUI_TweenPosAndAlpha::TweenRenderer})
                .delay(ShowDelayTime)
                .onDone([this] {
    m_IsShowing = false;
    if (m_WaitToHideDuration > 0)
      m_tween = tween::call(this, m_WaitToHideDuration, [this] { Hide(true); }).clock(By::Game);
    // Comes after the timer is set, so a listener that calls Hide(true) also ends the wait.
    OnShowCompleteAction();
  });
}

void CVUI_TweenPosAndAlpha::Hide(bool isTween) {
  if (isTween && m_IsHiding) return;
  m_IsHiding = true, m_IsShowing = false;
  m_tween.kill();
  // This way out doesn't fire OnHideCompleteAction.
  if (!isTween) {
    TweenRenderer(0);
    if (m_IsDeactiveOnHide) object().setActive(false);
    return;
  }
  m_tween = tween::value(this, 1, 0, m_TweenDuration, {this, &CVUI_TweenPosAndAlpha::TweenRenderer}).onDone([this] {
    m_IsHiding = false;
    if (m_IsDeactiveOnHide) object().setActive(false);
    OnHideCompleteAction();
  });
}

void CVUI_TweenScale::onEnable() {
  if (m_TweenOnEnable) Play(form, to, m_TweenDuration);
}

void CVUI_TweenScale::Play(Vec3 from, Vec3 until, float secs) {
  m_Tween.kill();
  object().setScale(from);
  m_Tween = tween::scale(object(), until, secs).ease(m_Ease);
  // PingPong gets no onDone, so m_TweenComplete doesn't fire for it. Loop repeats with form, to
  // and m_TweenDuration, whatever the first run was given.
  if (m_PlayStyle == PingPong)
    m_Tween.loops(-1, true);
  else
    m_Tween.onDone({this, [this] { m_PlayStyle == Loop ? Play(form, to, m_TweenDuration) : m_TweenComplete(); }});
}

void CanvasGroupColor::ChangeTargetColorButNotSetTint(Color tint) {
  for (const Ref<Widget>& widget : m_RendererAry)
    if (widget) widget->tint = tint;
}

void CanvasGroupColor::onLate() {
  // The first widget stands for the whole list: only when its tint differs are they all set again.
  if (!m_RendererAry.empty() && m_RendererAry[0] && m_RendererAry[0]->tint != m_TintColor) ChangeColor(m_TintColor);
}

}  // namespace QEB_GAME_EX
