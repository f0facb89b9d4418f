#include "games/table/fendlow/objects_shake.h"

REGISTER_COMPONENT(Fendlow::ObjectsShake)

namespace Fendlow {

void ObjectsShake::StartShake() {
  if (isInvoking({this, &ObjectsShake::Stop})) return;
  m_InitialPositonAry.clear();
  for (const auto& target : m_TargetObjAry) m_InitialPositonAry.push_back(target->pos());
  invoke({this, &ObjectsShake::Shake}, 0, 0.005);
  invoke({this, &ObjectsShake::Stop}, m_fShakeTime);
}

void ObjectsShake::Shake() {
  Random& chance = Random::global();
  const auto step = [&] { return chance.range(-m_fShakeMagnitude, m_fShakeMagnitude); };
  const Vec3 by{step(), step(), 0};
  for (const auto& target : m_TargetObjAry) target->setPos(target->pos() + by);
}

void ObjectsShake::Stop() {
  cancelInvokes();
  for (size_t i = 0; i < m_TargetObjAry.size(); ++i) m_TargetObjAry[i]->setPos(m_InitialPositonAry[i]);
}

}  // namespace Fendlow
