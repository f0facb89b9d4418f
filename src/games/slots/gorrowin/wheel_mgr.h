#pragma once

#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/reels/reel_set.h"

class GR_ReelCtrl;

// Gorrowin's four reels. Before a large win the last one races for five seconds; a respin turns the other three once
// more, and lands them as they were.
class GR_WheelMgr : public ReelSet {
 public:
  Ref<GameSoundMgr> SndMgr;
  Event<> m_ShowListeningCB, m_HideListeningCB;  // the race begins; a result has landed

  void speedUp();  // fast mode, until Clear
  void Stop(slot::Face, bool bListen);
  bool Respin(bool bRightNow);  // false: some are not yet at rest
  void ShowWinEffect();

  FIELDS_ON(ReelSet, SndMgr, m_ShowListeningCB, m_HideListeningCB)

 protected:
  float onTurn(int reel) override;
  void onLand(int reel, How) override;
  void onRest(int reel, How) override;
  void onClear() override;

 private:
  GR_ReelCtrl& own(int index) const;
  bool opensRace(int index) const { return m_bListen && index == reels() - 2; }
  Routine stopRespin(bool bRightNow);
  void endListenSounds();

  bool m_bListen = false;
  Run m_respin;
};

// The pay line, which flares up again and again while a win is on show.
class GR_WinLineCtrl : public Component {
 public:
  Ref<Image> m_sptWin, m_sptWinAdd;

  void ShowWinEffect(Callback<void()> perCB);  // which is called as each flare begins
  void HideWinEffect();
  FIELDS(m_sptWin, m_sptWinAdd)

 protected:
  void onCreate() override { HideWinEffect(); }

 private:
  Routine flare(Callback<void()> perCB);
  void killFlare();
};
