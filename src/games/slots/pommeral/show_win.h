#pragma once

#include "framework/game/bars/slot_bar.h"
#include "framework/game/ui/number_animation.h"
#include "games/slots/common/column/audio_mgr.h"

// The panel of a high win. It climbs from "you win" to its tier while the amount rolls up, unless the player skips
// that, and stays until ShowWinInit.
class Pommeral_ShowWin : public Component {
 public:
  enum Tier : int32_t { You, Big, Mega, Super };
  Ref<PX_SlotBar> m_SlotBar;
  Ref<ColumnAudioMgr> m_AudioMgr;
  Ref<Object> m_imgBlackBG;  // with all the rest below it
  std::vector<Ref<Object>> m_vecTier;
  Ref<PX_UNumberAnimation> m_unumWinNum;

  Event<> skipped;

  static float timeToRise(int32_t from) { return from == You ? 1.8f : 2.5f; }
  void ShowWin(int32_t type, int32_t win);
  void PlayMusic();  // of its tier
  void ShowWinInit();

  FIELDS(m_SlotBar, m_AudioMgr, m_imgBlackBG, sized(m_vecTier, 4), m_unumWinNum)

 private:
  Routine climb();
  Routine rollUp();
  Routine offerSkip();
  void Immediately_ShowResult();
  void WinPannel(int32_t tier);
  int32_t m_tier = You, m_win = 0;
};
