#include "lobby/jackpots/must_hit_receiver.h"

#include <algorithm>

#include "lobby/bars/lobby_event_manager.h"
#include "lobby/jackpots/announce.h"
#include "lobby/pages/operator_time.h"
#include "session/network/client_network.h"

REGISTER_COMPONENT(MHBJP_ConfigDataReceiver)

// "0,start,end,initial value,full value,gate,gate", the gates in ten-thousandths of the full value.
static MHBJP_ConfigData readMustHit(const std::string& settings) {
  const std::vector<std::string> fields = text::split(settings, ",");
  const auto number = [&](size_t field) {
    int64_t value = 0;
    if (!text::parse(fields.at(field), value)) throw Error("'" + fields[field] + "' is no number");
    return whole<int32_t>(double(value));
  };
  const auto gate = [&](size_t field) { return whole<int32_t>(number(4) * (number(field) * 0.0001)); };
  return {number(3), number(4), gate(5), gate(6), readTime(fields[1]), readTime(fields[2])};
}

void MHBJP_ConfigDataReceiver::onStart() {
  ClientNetwork::Instance().m_BroadGSJPConfigEvent.add({this, &MHBJP_ConfigDataReceiver::OnBroadGSJPConfigEvent});
  ClientNetwork::Instance().m_BroadGSJPEvent.add({this, &MHBJP_ConfigDataReceiver::OnBroadGSJPEvent});
  LobbyEventManager::Instance().LobbyEventClose.add({this, &MHBJP_ConfigDataReceiver::ClearData});
}

bool MHBJP_ConfigDataReceiver::ignores(int32_t themeID, int32_t jpType) const {
  return jpType != kMustHitType || std::ranges::count(m_IgnoreGameThemeID, themeID);
}

void MHBJP_ConfigDataReceiver::OnBroadGSJPConfigEvent(int32_t themeID, int32_t jpType,
                                                      const std::string& jpConfig) try {
  if (ignores(themeID, jpType)) return;
  MHBJP_ConfigData pool = readMustHit(jpConfig);
  if (const MHBJP_ConfigData* known = GetConfigData(themeID)) {
    pool.m_iJPCurValue = known->m_iJPCurValue;
    if (known->m_iJPFullValue) m_levels[themeID] = pool.levelOf(pool.m_iJPInitValue);  // else only its value was known
  }
  m_dicConfigData[themeID] = pool;
} catch (const std::exception& e) {
  log::write(log::Warning, text::format("The must-hit settings of theme {0} are damaged: {1}", {themeID, e.what()}));
}

void MHBJP_ConfigDataReceiver::OnBroadGSJPEvent(int32_t themeID, int32_t jpType, int32_t jpValue) {
  if (ignores(themeID, jpType)) return;
  const auto [entry, isNew] = m_dicConfigData.try_emplace(themeID);
  MHBJP_ConfigData& pool = entry->second;
  pool.m_iJPCurValue = jpValue;
  if (isNew) return;
  const int32_t level = pool.levelOf(jpValue), before = std::exchange(m_levels[themeID], level);
  if (level > std::max(before, 1) && JPAnnounce::Exists()) JPAnnounce::Instance().AddMHBAppearAnnounce(themeID / 10000);
}

const MHBJP_ConfigData* MHBJP_ConfigDataReceiver::GetConfigData(int32_t themeID) const {
  const auto found = m_dicConfigData.find(themeID);
  return found == m_dicConfigData.end() ? nullptr : &found->second;
}
