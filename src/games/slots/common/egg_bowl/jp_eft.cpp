#include "games/slots/common/egg_bowl/jp_eft.h"

REGISTER_COMPONENT(EggBowlJpEgg)
REGISTER_COMPONENT(EggBowlJpEft)

void EggBowlJpEgg::close() {
  Object &egg = m_btnEgg->object(), &chicken = m_imgChicken->object();
  for (Object* part : {&egg, &chicken, m_rtShine.get()}) tween::killOn(part);
  egg.setScale({1, 1, 1});
  chicken.setScale({0.3f, 0.3f, 1});
  chicken.setPos({0, 30, 0});
  m_imgChicken->color = {};
  m_ptsBackLight->stop(true);
  for (Object* part : {&egg, m_goEggParticle.get()}) part->setActive(true);
  for (Object* part : {&chicken, m_rtShine.get(), m_goOpenParticle.get()}) part->setActive(false);
}

Routine EggBowlJpEgg::reveal() {
  co_await tween::scale(m_btnEgg->object(), {1.1f, 1.1f, 1}, 0.15f).ease(Ease::Linear).loops(6, true);
  EggOpenOkCB();
  m_AudioMgr->playOn(5, "JP_broken");
  m_AudioMgr->playOn(4, "JP_choose");
  co_await ShowChicken();
  m_rtShine->setPos({0, 110, 0});
  m_rtShine->setActive(true);
  co_await tween::move(m_rtShine, {0, -135, 0}, 1).ease(Ease::Linear);
  m_rtShine->setActive(false);
  m_goOpenParticle->setActive(false);
}

Routine EggBowlJpEgg::revealRemaining() {
  SetChickenDark();
  co_await ShowChicken();
  m_goOpenParticle->setActive(false);
}

Routine EggBowlJpEgg::ShowChicken() {
  static constexpr std::pair<float, float> kHop[] = {{50, 0.15f}, {10, 0.15f}, {20, 0.1f}, {10, 0.1f}};
  Object& chicken = m_imgChicken->object();
  m_goEggParticle->setActive(false);
  m_btnEgg->object().setActive(false);
  m_imgChicken->picture = m_vecJpEggChicken.at(size_t(GetChickenNum()));
  chicken.setActive(true);
  m_goOpenParticle->setActive(true);
  tween::scale(chicken, {1, 1, 1}, 0.2f).ease(Ease::Linear);
  for (const auto& [height, secs] : kHop) co_await tween::move(chicken, {0, height, 0}, secs);
}

void EggBowlJpEgg::ShowBackLightParticle(Color clr) {
  if (m_ptsBackLight->playing()) return;
  m_ptsBackLight->color = clr;
  m_ptsBackLight->play();
}

void EggBowlJpEgg::SetChickenDark() {
  m_imgChicken->color = {0.37f, 0.37f, 0.37f, 1};
  m_ptsBackLight->stop();
}

void EggBowlJpEft::InitEgg() {
  bListen = false;
  PickJpEft::InitEgg();
}

void EggBowlJpEft::SetJpEftObjShow(bool bShow) {
  m_goJpBG->setActive(bShow);
  m_goEggGroupRoot->setActive(bShow);
}

void EggBowlJpEft::CheckBackLightParticleAndListen() {
  const Color lights[] = {{1, 0.92156863f, 0.015686275f, 1}, m_clrMajor, {1, 0.4117647f, 0.59607846f, 1}, {0, 1, 1, 1}};
  for (const Ref<PickJpEgg>& egg : m_vecJpEgg) {
    if (pickedLike(*egg) < 2) continue;
    dynamic_cast<EggBowlJpEgg&>(*egg).ShowBackLightParticle(lights[egg->GetChickenNum()]);
    if (!std::exchange(bListen, true)) m_AudioMgr->playOn(3, "JP_listen", 0, true);
  }
  revealed();
}

void EggBowlJpEft::CloseEgg(int32_t winner) {
  for (const Ref<PickJpEgg>& egg : m_vecJpEgg)
    if (egg->wasPicked() && egg->GetChickenNum() != winner) dynamic_cast<EggBowlJpEgg&>(*egg).SetChickenDark();
}

Routine EggBowlJpEft::JpClothIn(bool bCoverWin) {
  m_trmJpClothMask->setParent(bCoverWin ? m_trmJpClothParentCoverWin : m_goJpClothRoot, Keep::World);
  m_rtJpCloth->setPos({0, m_iClothTop, 0});
  m_rtJpCloth->setActive(true);
  co_await tween::move(m_rtJpCloth, {0, m_iClothBot, 0}, m_fClothTime).ease(Ease::Linear);
}

Routine EggBowlJpEft::JpClothOut() {
  co_await tween::move(m_rtJpCloth, {0, m_iClothTop, 0}, m_fClothTime).ease(Ease::Linear);
  m_rtJpCloth->setActive(false);
}

void EggBowlJpEft::Clear() {
  SetJpEftObjShow(false);
  m_rtJpCloth->setActive(false);
}
