#pragma once

#include "games/slots/common/round/slot_free_game.h"

class Elvarra_ShowResult;
class Elvarra_WheelMgr;
class FreeCounter;
class SlidingMsgMgr;

// Elvarra's free games, under the moon. A wild that lands stays on its cell until they end.
class Elvarra_FreeGame : public SlotFreeGame {
 public:
  Ref<Elvarra_WheelMgr> Reels;
  Ref<Elvarra_ShowResult> Results;
  Ref<SlidingMsgMgr> MsgMgr;
  Ref<FreeCounter> Counter;
  Ref<Image> m_imgFreeBg;
  Ref<Object> m_goFreeTitle;  // with the number that was won, and petals
  Ref<Label> m_txtTotalFreeNum;
  std::vector<Ref<Object>> m_vecWild;  // over each cell, while the reels spin below

  slot::Face m_vecFreeReelFace2;  // with the wilds that were held; the reels stop on the one without

  Elvarra_FreeGame() { rules.bar = SlotBars::START_UNENABLE; }
  void reset() override;

  FIELDS_ON(SlotFreeGame, Reels, Results, MsgMgr, Counter, m_imgFreeBg, m_goFreeTitle, m_txtTotalFreeNum, m_vecWild)

 protected:
  void onStart() override;
  Routine turnIn() override;
  void showRecovered() override;
  void onStartClick(bool isRecovered) override;
  Routine enter() override;
  Routine beforeSpin() override;
  void showCount() override;
  void onSpin() override;
  Routine beforeSettle() override;
  Routine showWin() override;
  Routine addTimes() override;
  Routine beforeTotal() override;
  Routine turnOut() override;

 private:
  void ShowFreeBG(bool);
  void hold(const slot::Face&);  // its wilds
  void WildStopSound(int reel);
};
