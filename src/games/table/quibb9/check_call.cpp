#include "games/table/quibb9/check_call.h"

#include "engine/draw/camera.h"
#include "engine/service/store.h"
#include "games/table/common/cards/squeeze_card.h"

REGISTER_COMPONENT(Quibb9::Q9_CheckCallPokeCtrl)

namespace Quibb9 {
namespace {

constexpr std::string_view kSelfCheck = "Quibb9_SelfCheck";
constexpr float kRest = 74.9f, kSeen = 23.8f;  // where the upper card lies, and from where on the lower one is known

}  // namespace

void Q9_CheckCallPokeCtrl::onCreate() {
  m_bIsSelfCheck = settings::number(kSelfCheck) == 1;
  m_SelfCheckTick->setActive(m_bIsSelfCheck);
  m_CallPoke->get<Touch>()->drag.add({this, &Q9_CheckCallPokeCtrl::OnDragTrigger});
  m_CheckCallAnim->object().setActive(false);
  m_CheckBtnObj->setActive(false);
}

void Q9_CheckCallPokeCtrl::ActiveCheckAnim(bool active) {
  covers(active);
  m_CheckCallAnim->object().setActive(active);
  m_CheckCallAnim->setEnabled(active);
  m_CheckBtnObj->setActive(active);
}

// The third card keeps its rank to itself until the end.
void Q9_CheckCallPokeCtrl::ShowCheckCall(const Cards& cards) {
  m_pokerDataList = cards;
  for (size_t i = 0; i < m_PointImg.size(); ++i)
    if (cards[i] < 52)
      m_PointImg[i]->picture =
          i < 2 ? table::cardFace(cards[i] / 13, cards[i] % 13) : table::cardPips(cards[i] / 13, cards[i] % 13);
  ActiveCheckAnim(true);
  start(m_bIsSelfCheck ? SelfCheckCallBegin() : AutoCheckCallCor());
}

void Q9_CheckCallPokeCtrl::showThird() {
  if (const uint8_t card = m_pokerDataList[2]; card < 52)
    m_PointImg[2]->picture = table::cardFace(card / 13, card % 13);
}

void Q9_CheckCallPokeCtrl::endSound() {
  sounds->StopSoundByOrder(1);
  sounds->PlayOnce("CheckCallEnd", 1);
}

Routine Q9_CheckCallPokeCtrl::AutoCheckCallCor() {
  beginSound();
  m_CheckCallAnim->play("AutoCheckCall");
  co_await seconds(1.3);
  endSound();
  showThird();
  co_await seconds(1.7);
  ActiveCheckAnim(false);
  finished();
}

Routine Q9_CheckCallPokeCtrl::SelfCheckCallBegin() {
  beginSound();
  m_CheckCallAnim->play("CheckCallSelf_01");
  co_await seconds(1);
  m_bSelfCheckStart = true;
  co_await seconds(3);
  co_await SelfCheckCallEnd();
}

Routine Q9_CheckCallPokeCtrl::SelfCheckCallEnd() {
  m_bSelfCheckStart = false;
  endSound();
  showThird();
  m_CheckCallAnim->setEnabled(true);
  m_CheckCallAnim->play("CheckCallSelf_02");
  co_await seconds(2);
  ActiveCheckAnim(false);
  finished();
}

void Q9_CheckCallPokeCtrl::OnDragTrigger(const Pointer& p) {
  if (!m_bIsSelfCheck || !m_bSelfCheckStart) return;
  const Object& table = *m_CallPoke->parent();
  const float way = Camera::main()->toObject(p.pos, table).x - Camera::main()->toObject(p.pos - p.delta, table).x;
  if (way >= 0) return;
  m_CheckCallAnim->setEnabled(false);
  const Vec3 at = m_CallPoke->pos();
  m_CallPoke->setPos({at.x + way, at.y, at.z});
  if (m_CallPoke->pos().x > kSeen) return;
  stopAll();
  start(SelfCheckCallEnd());
}

void Q9_CheckCallPokeCtrl::OnRelease() {
  if (m_bIsSelfCheck && m_bSelfCheckStart) m_CallPoke->setPos({kRest, m_CallPoke->pos().y, 0});
}

void Q9_CheckCallPokeCtrl::OnSelfCheckBtnClick() {
  m_bIsSelfCheck = !m_bIsSelfCheck;
  m_SelfCheckTick->setActive(m_bIsSelfCheck);
  settings::setNumber(kSelfCheck, m_bIsSelfCheck);
}

}  // namespace Quibb9
