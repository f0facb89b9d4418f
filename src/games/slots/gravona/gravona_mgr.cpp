#include "games/slots/gravona/gravona_mgr.h"

#include <algorithm>

#include "games/slots/gravona/audio_mgr.h"
#include "games/slots/gravona/global_res.h"
#include "games/slots/gravona/rules/game_data.h"
#include "games/slots/gravona/show_result.h"

REGISTER_COMPONENT(GV_GravonaMgr)
REGISTER_COMPONENT(GV_GravonaAnim)

void GV_GravonaMgr::show(int32_t level) {
  m_iLevel = std::clamp(level, 0, int32_t(m_vecTreeLv.size()) - 1);
  for (const GravonaLv& tree : m_vecTreeLv) tree.m_goTree->setActive(&tree == &now());
}

void GV_GravonaMgr::resetTree(bool withStar) {
  for (const char* state : {"isGetCoin", "isPrepareJP", "isJackpot"}) now().m_animTree->set(state, 0);
  now().m_TreeStar->setActive(withStar);
  m_goCoinHit->setActive(false);
  for (const Ref<Object>& star : m_goLevelDownStar) star->setActive(false);
}

void GV_GravonaMgr::SetTreeInit() { show(gravona::data().m_recoverData.m_iGravonaLevel); }

void GV_GravonaMgr::GravonaInit() { resetTree(false); }

void GV_GravonaMgr::GravonaIdle() {
  now().m_goTree->setActive(true);
  resetTree(true);
}

void GV_GravonaMgr::ChkTree() {
  const int32_t due = gravona::data().m_iGravonaLevel;
  if (m_iLevel < due && GV_GlobalRes::Instance()->m_ShowResult->m_bHaveWildSym) GravonaLevelUp();
  log::write(log::Debug, text::format("Tree level {0} of {1}", {m_iLevel, due}));
}

void GV_GravonaMgr::GravonaLevelUp() {
  show(m_iLevel + 1);
  GV_GlobalRes::Instance()->m_AudioMgr->Play(GV_AudioMgr::Tree_lvup, false, 0.5f);
  GravonaIdle();
  now().m_animTree->play("Grows");
}

void GV_GravonaMgr::GravonaGetCoin() {
  now().m_animTree->set("isGetCoin", 1);
  GV_GlobalRes::Instance()->m_AudioMgr->Play(GV_AudioMgr::wild_coin02, false, 0.5f);
  m_goCoinHit->setActive(true);
}

void GV_GravonaMgr::GravonaPrepareJP() { now().m_animTree->set("isPrepareJP", 1); }

void GV_GravonaMgr::GravonaJP() {
  now().m_animTree->set("isPrepareJP", 0);
  now().m_animTree->set("isJackpot", 1);
}

void GV_GravonaMgr::GravonaLevelDown() {
  const int32_t from = m_iLevel;
  show(0);
  GravonaIdle();
  m_goLevelDownStar[size_t(std::max(from - 1, 0))]->setActive(true);
}

void GV_GravonaAnim::ResetAnimState() { GV_GlobalRes::Instance()->m_GravonaMgr->GravonaIdle(); }
