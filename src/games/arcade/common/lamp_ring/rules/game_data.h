#pragma once

#include "games/arcade/common/lamp_ring/rules/records.h"

namespace lamp_ring {

// What the server has said of the room, and of the round on the screen.
struct GameData : RoomInfo {
  ThemeInfo m_ThemeSetting;
  int32_t m_iRandomSeed = 0;  // the same show on every client
  PrizeInfo m_prizeInfo;      // once it was drawn

  HistoryItem lastRound() const {  // its stop lamp is one of the ring
    HistoryItem last = m_vecHistoryItem.empty() ? HistoryItem{} : m_vecHistoryItem[0];
    last.m_cPosition = std::clamp<int8_t>(last.m_cPosition, 0, kLamps - 1);
    return last;
  }
};

}  // namespace lamp_ring
