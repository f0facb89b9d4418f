#pragma once

#include "engine/engine.h"

namespace eng {
struct Sound;
}

// The panel at the end of a slot's free games, from the template common/free_game_end: what they won, and how many they
// were. The game lets it be heard: it sets m_FreePannelAudio while its free games are on show.
class Common_Slot_FreeGame_Pannel : public Component {
 public:
  using CommonFreePannel_Audio = Callback<void(Ref<Sound>)>;
  Ref<Object> m_goFreeEndPannel, m_goFreePannelBg, m_goWinNumAnim;
  Ref<Label> m_txFreeEndPannelWinNum, m_txFreeEndPannelPlayTimes;
  Ref<Sound> m_auFreeReward;
  CommonFreePannel_Audio m_FreePannelAudio;

  void EndFreePannel(bool IsOpened, int32_t m_iFreeAccumulateWin = 0, int32_t m_iFreeTotalTimes = 0);

  FIELDS(m_goFreeEndPannel, m_goFreePannelBg, m_goWinNumAnim, m_txFreeEndPannelWinNum, m_txFreeEndPannelPlayTimes,
         m_auFreeReward)

 protected:
  void onStart() override;

 private:
  Material m_glow;  // of the win's letters
};
