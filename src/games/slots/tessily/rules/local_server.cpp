#include "games/slots/tessily/rules/local_server.h"

#include "games/slots/common/rules/line_slot_server.h"

namespace TSL {

using enum TSL_Protocol::Command;
using enum TSL_Protocol::State;

constexpr int32_t kLocalPicks = 9;

TSL_LocalServer::TSL_LocalServer() {
  m_iLocalMoney = 1000;
  const auto strips = [this](int32_t counter) {
    reply(REEL_INFO, 0, counter, line_slots::evenStrips(10, TSL_Protocol::WILD));
  };
  const auto spin = [this](int32_t counter) {
    prepareMainSpin();
    m_iLocalWin = 0;
    reply(MAINGAME_SPIN, 0, counter, 0, m_mainSpin.mainData(), m_mainSpin.featureData());
  };
  const auto pick = [this](int32_t counter) {
    m_iRunTimes_Jp = std::min(m_iRunTimes_Jp + 1, script::kPickRows);
    reply(FEATURE_JPGAME_SPIN, 0, counter, script::pick(m_iRunTimes_Jp));
  };
  on<int32_t>(REEL_INFO, {this, strips});
  on<int32_t>(MAINGAME_SPIN, {this, spin});
  on<int32_t>(MAINGAME_SETTLE, {this, &TSL_LocalServer::onMainSettle});
  on<int32_t, int32_t>(FREEGAME_START, {this, &TSL_LocalServer::onFreeStart});
  on<int32_t>(FREEGAME_SPIN, {this, &TSL_LocalServer::onFreeSpin});
  on<int32_t>(FREEGAME_SETTLE, {this, &TSL_LocalServer::onFreeSettle});
  on<int32_t>(FEATURE_JPGAME_SPIN, {this, pick});
  on<int32_t>(FEATURE_JPGAME_SETTLE, {this, &TSL_LocalServer::onPickSettle});
  on<int32_t>(CHEAT, {this, [this](int32_t key) { m_iCheatKey = key; }});
}

void TSL_LocalServer::join() {
  prepareMainSpin();
  prepareFreeSpin();
  TSL_ThemeSettings theme{line_slots::scriptedTheme(), {}};
  theme.m_vec_iLineBetLevel.push_back(200);
  for (const int32_t level : theme.m_vec_iLineBetLevel) theme.m_vec_iBetRatio.push_back(level * 50);
  TSL_JPSetting jackpot = line_slots::scriptedJackpot(12);
  jackpot.m_vecJPBroadcastValue = {1, 2, 3, 4};
  reply(JOIN_LOBBY_COMPLETE, 0, 1, line_slots::kScriptedPeriod, theme, script::setting(), script::recovery(), jackpot);
}

void TSL_LocalServer::prepareMainSpin() {
  const std::optional<script::Spin> spin = script::mainSpin(m_iCheatKey);
  if (!spin) return;
  m_mainSpin = *spin;
  if (m_iCheatKey == script::FreeGame || m_iCheatKey == script::FreeGame_Again) m_iState = GAME_STU_FREESTART;
  if (!spin->addsJackpot) return;
  m_iState = GAME_STU_FEATUREJP;
  ++m_iHitFeatureJPTimes;
}

void TSL_LocalServer::prepareFreeSpin() {
  script::Spin& spin = m_vecFreeSpinAck.emplace_back(script::freeSpin(m_iCheatKey, m_iRunTimes));
  spin.total = m_iTotalTimes;
  m_iTotalTimes += spin.addsTimes;
  m_iHitFeatureJPTimes += spin.addsJackpot;
}

void TSL_LocalServer::onMainSettle(int32_t counter) {
  if (m_iState == GAME_STU_FEATUREJP) m_iTotalTimes_Jp = kLocalPicks;
  reply(MAINGAME_SETTLE, 0, counter, m_iState, m_iTotalTimes_Jp);
}

void TSL_LocalServer::onFreeStart(int32_t counter, int32_t mode) {
  if (mode >= 0 && mode < TSL_Protocol::Max) m_iTotalTimes = script::setting().m_vecFreeGameTimes[size_t(mode)];
  m_iRunTimes = 1;
  reply(FREEGAME_START, 0, counter, m_iTotalTimes, m_iState);
}

void TSL_LocalServer::onFreeSpin(int32_t counter) {
  prepareFreeSpin();
  const script::Spin& spin = m_vecFreeSpinAck.at(size_t(m_iRunTimes));
  m_iLocalWin += spin.win;
  reply(FREEGAME_SPIN, 0, counter, spin.freeData(m_iRunTimes), spin.featureData(), spin.jackpots);
}

void TSL_LocalServer::onFreeSettle(int32_t counter) {
  constexpr int32_t kRunWithPicks = 6;
  if (m_iRunTimes == kRunWithPicks) {
    m_iTotalTimes_Jp = kLocalPicks;
    ++m_iRunTimes;
  } else if (m_iRunTimes < m_iTotalTimes) {
    m_iState = GAME_STU_FREEGAME;
    ++m_iRunTimes;
  } else if (m_iHitFeatureJPTimes != 0) {
    m_iState = GAME_STU_FEATUREJP;
  } else {
    m_iState = GAME_STU_MAINGAME;
    m_iRunTimes = 0;
    m_vecFreeSpinAck.clear();
    prepareFreeSpin();
  }
  reply(FREEGAME_SETTLE, 0, counter, m_iState, m_iTotalTimes_Jp);
}

void TSL_LocalServer::onPickSettle(int32_t counter) {
  if (m_iRunTimes_Jp == kLocalPicks) {
    m_iRunTimes_Jp = 0;
    m_iState = --m_iHitFeatureJPTimes == 0 ? GAME_STU_MAINGAME : GAME_STU_FEATUREJP;
  }
  reply(FEATURE_JPGAME_SETTLE, 0, counter, m_iState, m_iHitFeatureJPTimes, kLocalPicks);
}

}  // namespace TSL
