#pragma once

#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/cells/cell_reel.h"

class YrnK_ShowResult;

// Yarnock's fifteen cells. They stop one by one, column by column. After the second bonus each further column keeps the
// player waiting, and so does the last corner when the other three show one symbol. In the fever only some turn, and
// the fever game listens to them.
class YrnK_WheelMgr_Fake : public CellSet {
 public:
  Ref<YrnK_ShowResult> ShowResult;
  Ref<GameSoundMgr> SndMgr;
  std::vector<Ref<Object>> m_vecBigFrame;  // round a column; the first has none
  float m_fStopTimeFeverListen = 1.8f, m_fStopTimeF = 0.25f;

  void setStrips(const std::vector<Slot_ReelData>&);
  void StartFeverInit();  // neither wilds nor bonuses turn by
  void EndFeverInit();
  void BigFrameInit();

  FIELDS_ON(CellSet, ShowResult, SndMgr, m_vecBigFrame, m_fStopTimeFeverListen, m_fStopTimeF)

 protected:
  void onStop(How) override;
  float onTurn(int cell) override;
  void onLand(int cell, How) override;
  void onRest(int cell, How) override;
  void onClear() override { endListen(); }

 private:
  float listen(int first, int last);
  void endListen();
  void playBonusPreSound(int landed);

  std::vector<Slot_ReelData> m_vecStrip;
  bool m_bIsInFever = false;
};
