#pragma once

#include "games/slots/common/column/audio_mgr.h"

// What the free game has won, and in how many spins. The scene lets the amount pulse and glow.
class Mrwn_FreeFinalWinPanner : public Component {
 public:
  Ref<ColumnAudioMgr> m_AudioMgr;
  Ref<Object> m_goFreeEndPannel, m_goFreePannelBg;
  Ref<Label> m_txFreeEndPannelWinNum, m_txFreeEndPannelPlayTimes;

  void Open(int32_t win, int32_t spins);
  void Close();

  FIELDS(m_AudioMgr, m_goFreeEndPannel, m_goFreePannelBg, m_txFreeEndPannelWinNum, m_txFreeEndPannelPlayTimes)
};
