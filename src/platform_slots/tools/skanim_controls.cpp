/*
 * Starts a skeletal figure's clips by name on track 0, passes on what the figure reports and moves
 * objects along with its bones. The controls subscribe to their figure when created and play
 * later, on being enabled or told to by another component. They use m_TargetSkanim unchecked, so
 * it has to be set by then.
 */
#include "platform_slots/tools/skanim_controls.h"

#include <algorithm>

REGISTER_COMPONENT(QEB_GAME_EX::SkanimAnimationCtrl)
REGISTER_COMPONENT(QEB_GAME_EX::SkanimGraphicCtrl)
REGISTER_COMPONENT(QEB_GAME_EX::SkanimAnimationCtrlEventKey)
REGISTER_COMPONENT(QEB_GAME_EX::SkanimEventCtrl)
REGISTER_COMPONENT(QEB_GAME_EX::SkanimBoneAttack_Ex)

namespace QEB_GAME_EX {

void SkanimAnimationCtrl::onCreate() {
  m_TargetSkanim->done.add({this, [this](Track& track) { Event_OnComplete(track.animation); }});
  m_TargetSkanim->key.add({this, [this](Track& track, std::string key) { Event_OnSkanimEvent(track.animation, key); }});
}

void SkanimAnimationCtrl::onEnable() {
  if (m_bOnEnableToPlay) ResetSkanimAnima();
}

void SkanimAnimationCtrl::ResetSkanimAnima(float startTime) {
  m_TargetSkanim->speed = m_TimeScale;
  // The default start time of -1 becomes 0, the beginning.
  m_TargetSkanim->play(0, m_sAnimationName, m_bIsLoop).time = std::max(startTime, 0.f);
}

void SkanimAnimationCtrl::AddSkanimAnima(std::string_view name, bool loops, float delay) {
  m_TargetSkanim->speed = m_TimeScale;
  m_TargetSkanim->queue(0, name, loops, delay);
}

bool SkanimAnimationCtrl::CheckSkanimAnimaExist(std::string_view name) const {
  return m_TargetSkanim->bones && std::ranges::count(m_TargetSkanim->bones->clips, name, &Bones::Clip::name);
}

float SkanimAnimationCtrl::GetAnimationTime() const {
  const Track* track = m_TargetSkanim->current();
  return track ? track->time : 0;
}

void SkanimAnimationCtrlEventKey::SetSkanimAnimationCtrl(int index) {
  // As size_t a negative index is huge, so this one test turns away both ends.
  if (size_t(index) >= m_SkanimAnimationCtrlInfoAry.size()) return;
  const auto& [ctrl, name, loops] = m_SkanimAnimationCtrlInfoAry[size_t(index)];
  ctrl->m_sAnimationName = name;
  ctrl->m_bIsLoop = loops;
  ctrl->ResetSkanimAnima();
}

void SkanimEventCtrl::onCreate() {
  m_TargetSkanim->started.add({this, [this] { Event_OnStart(); }});
  m_TargetSkanim->done.add({this, [this] { Event_OnComplete(); }});
  m_TargetSkanim->key.add({this, [this](Track&, std::string key) { Event_OnEvent(key); }});
}

void SkanimBoneAttack_Ex::onLate() {
  if (!m_SkeletonAimation || !m_SkeletonAimation->ready()) return;
  const Vec3 scale = m_SkeletonAimation->object().scale();
  for (size_t i = 0; i < std::min(m_AttackBoneName.size(), m_AttackBoneObj.size()); ++i) {
    // A bone that the figure lacks leaves its object where it is.
    if (m_SkeletonAimation->bones->indexOf(m_AttackBoneName[i]) < 0) continue;
    const Vec2 at = m_SkeletonAimation->bone(m_AttackBoneName[i]);
    // Of the figure's own transform just the scale is applied: at scale {2, 2} a bone at {10, 5}
    // puts the object at {20, 10}.
    m_AttackBoneObj[i]->setPos({at.x * scale.x, at.y * scale.y});
  }
}

}  // namespace QEB_GAME_EX
