/*
 * Keeps the pot's level and turns it into an animation name, level 0 being Lv01. A new level
 * loops; feeding and opening play over it without changing it.
 */
#include "games/slots/pommeral/gravona_mgr.h"

#include <algorithm>

REGISTER_COMPONENT(Pommeral_GravonaMgr)

void Pommeral_GravonaMgr::golden_PotAnimation(const std::string& name, bool loops, float speed) {
  golden_Pot->speed = speed;
  golden_Pot->play(0, "GoldenPot_" + name, loops);
}

void Pommeral_GravonaMgr::SetTreeInit(int32_t level) {
  // An opening still under way would play its Close over the new level.
  stopAll();
  m_iLevel = std::clamp(level, 0, 2);
  golden_PotAnimation(levelName(), true);
}

void Pommeral_GravonaMgr::GravonaGetCoin() {
  m_AudioMgr->PlayOnce("wild_coin02", 0.5f);
  golden_Pot->clear();
  golden_PotAnimation(levelName() + "Bon", false);
}

void Pommeral_GravonaMgr::ChkTree(int32_t serversLevel) {
  // The pot never falls here, and it rises one level a call even if the server is further ahead.
  if (m_iLevel >= serversLevel) return;
  SetTreeInit(m_iLevel + 1);
  m_AudioMgr->PlayOnce("Tree_lvup", 0.5f);
}

Routine Pommeral_GravonaMgr::openAndClose() {
  golden_PotAnimation("Open", true, 1.5f);
  m_AudioMgr->PlayOnce("wild_coin02", 0.5f);
  co_await seconds(1);
  golden_PotAnimation("Close", false);
  co_await seconds(0.5);
  m_AudioMgr->PlayOnce("JP_Close", 0.5f);
}
