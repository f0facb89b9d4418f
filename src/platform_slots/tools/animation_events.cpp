/*
 * Lets animations set off one another and call into the scene. The state scripts react to an
 * Animator's enter, step and exit; most of the components take a name, text or index and pass it
 * on to an Animator, an event or another object. A target that isn't found is skipped, in some
 * cases with a log line. AnimationPlayLine instead fills the queue of a Clips player.
 */
#include "platform_slots/tools/animation_events.h"

#include <algorithm>

REGISTER_COMPONENT(QEB_GAME_EX::AnimaCallCtrl)
REGISTER_COMPONENT(QEB_GAME_EX::AnimaTriggerCtrl)
REGISTER_COMPONENT(QEB_GAME_EX::AnimationEvents)
REGISTER_COMPONENT(QEB_GAME_EX::AnimatorSimpleEvent)
REGISTER_COMPONENT(QEB_GAME_EX::AnimationEventSubSender)
REGISTER_COMPONENT(QEB_GAME_EX::AnimationPlayLine)
REGISTER_COMPONENT(QEB_GAME_EX::RandonPlayAnimationClip)

namespace QEB_GAME_EX {

void AnimaCallCtrl::onStep(Animator& animator, const Motion& motion) {
  if (motion.time >= NormalizeTime && (!m_IsCalled || m_NeedLoopCall)) DoCallOthers(animator);
}

// Makes up for a state left before NormalizeTime, so that the call happens at least once per
// entry.
void AnimaCallCtrl::onExit(Animator& animator, const Motion&) {
  if (!m_IsCalled) DoCallOthers(animator);
}

void AnimaCallCtrl::DoCallOthers(Animator& animator) {
  // Set first, so that onExit doesn't call again if the play below leaves this state.
  m_IsCalled = true;
  if (!CallStateName.empty()) animator.play(CallStateName, 0, CallStateLayer);
  if (!CallTriggerName.empty()) animator.trigger(CallTriggerName);
}

void AnimaTriggerCtrl::pull(Animator& animator, const std::string& trigger) {
  if (!trigger.empty()) animator.trigger(trigger);
}

void AnimationEvents::OnKeyEvent(int index) {
  // A negative index becomes a huge size_t and so ends in the warning, too.
  if (size_t(index) < AnimationCenter.size()) return AnimationCenter[size_t(index)].calls();
  log::write(log::Warning, "Error! " + object().name + " Animator Index is Larger!");
}

Ref<Animator> AnimatorSimpleEvent::animator() const {
  const auto own = object().get<Animator>();
  if (!own) log::write(log::Failure, "[AnimatorSimpleEvent] " + object().name + " has no animator");
  return own;
}

void AnimatorSimpleEvent::PlayAnimationHashName(std::string state) {
  if (const auto own = animator()) own->play(state);
}

void AnimatorSimpleEvent::PlayWithBool(std::string words) {
  auto parts = text::split(words, ":");
  // Lower case lets "Open:True" set Open to true; a value without "true" in it sets false. If
  // there is no second part, at() throws.
  for (char& letter : parts.at(1)) letter = char(std::tolower(uint8_t(letter)));
  if (const auto own = animator()) own->set(parts[0], parts[1].find("true") != std::string::npos);
}

void AnimatorSimpleEvent::PlayWithInt(std::string words) {
  const auto parts = text::split(words, ":");
  int64_t value = 0;
  // A value that doesn't parse leaves the parameter as it was.
  if (const auto own = animator(); own && text::parse(parts.at(1), value)) own->set(parts[0], float(value));
}

void AnimatorSimpleEvent::PlayWithTrigger(std::string name) {
  if (const auto own = animator()) own->trigger(name);
}

void AnimationEventSubSender::SendEvent(int32_t id) {
  // Of several settings with the same id only the first is used.
  const auto setting = std::ranges::find(m_ReciveEventSettingList, id, &ReciveEventSetting::m_iId);
  if (setting != m_ReciveEventSettingList.end() && setting->m_TargetGobj)
    setting->m_TargetGobj->send(setting->m_TargetFunctionName);
}

void AnimationPlayLine::onCreate() {
  if (m_IsPlayOnEnable) return;
  m_AnimationRoot->atOnce = false;
  Stop();  // the player may have been enabled first
}

void AnimationPlayLine::onEnable() {
  if (m_IsPlayOnEnable) Play(false);
}

void AnimationPlayLine::Play(bool atOnce) {
  if (atOnce) Stop();
  // LoopTimes 2 queues a clip three times, 0 or less once.
  for (const LineItem& item : m_LineList)
    for (int i = 0; i <= std::max(item.LoopTimes, 0); ++i) m_AnimationRoot->queue(item.AniamtionName);
}

void RandonPlayAnimationClip::onStart() {
  for (const Ref<Animator>& animator : m_Balloon) animator->play(m_sAnimationName, Random::global().range(0.f, 1.f));
}

}  // namespace QEB_GAME_EX
