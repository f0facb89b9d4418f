#include "games/slots/gravona/rules/game_data.h"

#include "engine/core/clock.h"
#include "engine/core/text.h"

GV_GameData& GV_GameData::Instance() {
  static GV_GameData data;
  return data;
}

bool GV_GameData::CheckRetryCnt(int32_t chkNum) {
  eng::log::write(eng::log::Debug, eng::text::format("Chk {0} / {1}", {chkNum, m_iCommandCnt}));
  if (chkNum != m_iCommandCnt) return false;
  int32_t next = chkNum + 1;
  if (m_iResetCommandCnt == -1)  // % has no answer for the smallest number
    next = 0;
  else if (m_iResetCommandCnt != 0)
    next %= m_iResetCommandCnt;
  m_iCommandCnt = next == 0 ? m_iIniCommandCnt : next;
  return true;
}
