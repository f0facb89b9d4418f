#include "games/slots/common/reels/game_data.h"

REGISTER_COMPONENT(Slot_GameData)

void Slot_GameData::SetReelInfo() {
  const slot::Strip rising{0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10}, falling(rising.rbegin(), rising.rend());
  for (size_t i = 0; i < size_t(m_iWheel); ++i) {
    const auto blank = [i](const std::vector<int32_t>& lengths) {
      return slot::Strip(i < lengths.size() ? size_t(lengths[i]) : 0);
    };
    m_ReelInfo.m_vec_stMainReel.push_back({m_bisTest ? rising : blank(m_iMainReelLength)});
    m_ReelInfo.m_vec_stFreeReel.push_back({m_bisTest ? falling : blank(m_iFreeReelLength)});
  }
}

void Slot_GameData::onUpdate() {
  if (m_bisTest && input::key("a")) SetLineInfo();
}
