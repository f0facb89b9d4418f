/*
 * Shows one tree out of a row of growth levels and drives its animation by named states. A state
 * once set stays until resetTree clears it, which GravonaIdle does for the tree in use.
 */
#include "games/slots/gravona/gravona_mgr.h"

#include <algorithm>

REGISTER_COMPONENT(GV_GravonaMgr)

void GV_GravonaMgr::show(int32_t level) {
  // Growing beyond the last level therefore stays at the last one.
  m_iLevel = std::clamp(level, 0, int32_t(m_vecTreeLv.size()) - 1);
  for (const GravonaLv& tree : m_vecTreeLv) tree.m_goTree->setActive(&tree == &now());
}

void GV_GravonaMgr::resetTree(bool withStar) {
  for (const char* state : {"isGetCoin", "isPrepareJP", "isJackpot"}) now().m_animTree->set(state, 0);
  now().m_TreeStar->setActive(withStar);
  m_goCoinHit->setActive(false);
  for (const Ref<Object>& star : m_goLevelDownStar) star->setActive(false);
}

void GV_GravonaMgr::SetTreeInit(int32_t level) {
  show(level);
  resetTree(false);
}

void GV_GravonaMgr::GravonaIdle() {
  now().m_goTree->setActive(true);
  resetTree(true);
}

void GV_GravonaMgr::ChkTree(int32_t due) {
  // Grows one level per call and never shrinks: at level 1 with 3 due, the tree goes to 2.
  if (m_iLevel < due) GravonaLevelUp();
  log::write(log::Debug, text::format("Tree level {0} of {1}", {m_iLevel, due}));
}

void GV_GravonaMgr::GravonaLevelUp() {
  show(m_iLevel + 1);
  m_AudioMgr->PlayOnce("Tree_lvup", 0.5f);
  GravonaIdle();
  now().m_animTree->play("Grows");
}

void GV_GravonaMgr::GravonaGetCoin() {
  now().m_animTree->set("isGetCoin", 1);
  m_AudioMgr->PlayOnce("wild_coin02", 0.5f);
  m_goCoinHit->setActive(true);
}

void GV_GravonaMgr::GravonaPrepareJP() { now().m_animTree->set("isPrepareJP", 1); }

void GV_GravonaMgr::GravonaJP() {
  now().m_animTree->set("isPrepareJP", 0);
  now().m_animTree->set("isJackpot", 1);
}

void GV_GravonaMgr::GravonaLevelDown() {
  // Kept because show(0) overwrites it.
  const int32_t from = m_iLevel;
  show(0);
  GravonaIdle();
  // Lit after GravonaIdle, which turns these stars off. A fall from level 3 lights star 2; levels
  // 1 and 0 both light star 0.
  m_goLevelDownStar[size_t(std::max(from - 1, 0))]->setActive(true);
}
