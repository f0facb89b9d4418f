/*
 * Sends out one coin at once and the others from onUpdate, then destroys them when all have
 * finished and reports completion. It is enabled only during such a flight.
 */
#include "games/slots/gravona/wild_obj_creat.h"

#include <algorithm>

#include "games/slots/gravona/audio_mgr.h"
#include "games/slots/gravona/bowl_flight.h"
#include "games/slots/gravona/global_res.h"
#include "games/slots/gravona/gravona_mgr.h"
#include "games/slots/gravona/wild_obj_mgr.h"

REGISTER_COMPONENT(GV_WildObjCreat)

void GV_WildObjCreat::ShowWildStopObj(GV_WildObjMgr& manager, bool trailIsLeft) {
  m_manager = manager;
  m_bComplete = m_bPlaySound = false;
  m_bShowCoin = true;
  m_fNowTimes = 0;
  // The first coin must exist before updates begin, because onUpdate reads entry 0 of the list.
  CoinCopy();
  Object& trail = manager.m_goWildParticleOri->clone(manager.m_goCoinGroup);
  trail.setActive(true);
  trail.get<GV_WildParticle>()->Begin(manager.PlaceOf(object()), trailIsLeft);
  setEnabled(true);
}

void GV_WildObjCreat::CoinCopy() {
  Object& coin = m_manager->m_goCoinOri->clone(m_manager->m_goCoinGroup);
  coin.setActive(true);
  m_vecCoinScriptsList.push_back(coin.get<GV_WildStopObjToBowl>());
  m_vecCoinScriptsList.back()->Begin(m_manager->PlaceOf(object()), m_isLeft);
}

void GV_WildObjCreat::onUpdate() {
  constexpr float betweenCoins = 0.05f;
  // Coins follow at intervals of a little over 0.05 seconds until the list holds m_iCoinCount of
  // them, by default 10.
  if (m_bShowCoin && (m_fNowTimes += Clock::dt()) > betweenCoins) {
    m_fNowTimes = 0;
    CoinCopy();
    m_bShowCoin = int32_t(m_vecCoinScriptsList.size()) < m_iCoinCount;
  }
  // Only the oldest coin triggers the sound and the bowl's reaction, once per flight.
  if (!m_bPlaySound && m_vecCoinScriptsList.at(0)->GetCoinInBowl()) {
    m_bPlaySound = true;
    GV_GlobalRes::Instance()->m_AudioMgr->PlaySoundByOrder(GV_AudioMgr::CoinChannel, GV_AudioMgr::wild_coin02, 0);
    GV_GlobalRes::Instance()->m_GravonaMgr->GravonaGetCoin();
  }
  // Coins still to come must hold this back, or an early group that has landed would end the
  // flight.
  if (m_bShowCoin || !std::all_of(m_vecCoinScriptsList.begin(), m_vecCoinScriptsList.end(),
                                  [](const Ref<GV_WildStopObjToBowl>& coin) { return coin->GetComplete(); }))
    return;
  for (const Ref<GV_WildStopObjToBowl>& coin : m_vecCoinScriptsList) coin->object().destroy();
  m_vecCoinScriptsList.clear();
  m_bComplete = true;
  setEnabled(false);
}
