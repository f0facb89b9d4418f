#include "games/arcade/common/lamp_ring/cave/cave_play.h"

REGISTER_COMPONENT(lamp_ring::CavePlay)

namespace lamp_ring {

void CavePlay::onStart() {
  QuestPlay::onStart();
  const Ref<Button> odds = betBar().m_slotBar->m_btnOdds;
  odds->down.add({BetPanel.get(), &BetPanelMgr::fadeInForShowBtn});
  const auto letGo = [this, odds] {
    if (odds->object().activeSelf()) BetPanel->fadeOutForShowBtn();
  };
  odds->up.add({this, letGo});
}

void CavePlay::clear() {
  QuestPlay::clear();
  betChecks->SymbolCheckInit();
}

Routine CavePlay::show() {
  start(offerOdds());
  return QuestPlay::show();
}

Routine CavePlay::offerOdds() {
  co_await m_panelGoes;
  betBar().showOdds(true);
}

void CavePlay::reelsStop() {
  betBar().showOdds(false);
  BetPanel->fadeOutForShowBtn();
}

Routine CavePlay::withoutBattle() {
  if (!m_prize.isSpecial()) co_return;
  MerryLightHnd& ring = *quest->ring;
  const int door = ring.m_vecDoorIndex.at(enemy() == ENEMY_GOD || enemy() == ENEMY_DRAGON ? 0 : 1);
  co_await ring.StopSpin(door, m_prize.m_cBaccaratPrize);
  co_await ring.m_vecLightHnd.at(size_t(door))->showHit(1);
  ring.runOn(door);
  co_await intoBattle();
  co_await quest->fight->showMadFight(enemy());
}

}  // namespace lamp_ring
