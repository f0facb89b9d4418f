#pragma once

#include "engine/engine.h"
#include "games/slots/ombrisk/rules/pandas.h"

class FreeCounter;
class FreeLook;
class GameSoundMgr;
class Ombrisk_CanMessageView;
class Ombrisk_DeliverWild;
class Ombrisk_FreeGameDeliverWild;
class Ombrisk_MainGame;
class Ombrisk_WheelMgr;
class SlotBars;

// Ombrisk's free games, at dusk: before each spin the cubs put one more wild onto each of the last four strips.
class Ombrisk_FreeGame : public Component {
 public:
  Ref<Ombrisk_MainGame> Round;
  Ref<Ombrisk_WheelMgr> Reels;
  Ref<Ombrisk_DeliverWild> freeGameAni;
  Ref<Ombrisk_FreeGameDeliverWild> Catches;
  Ref<Ombrisk_CanMessageView> Message;
  Ref<FreeCounter> Counter;
  Ref<FreeLook> Look;
  Ref<SlotBars> Bars;
  Ref<GameSoundMgr> SndMgr;
  Ref<Object> m_GoFreeGameTransitions, m_GoFreeGameExtraTimes;  // the boards that announce them, and more of them
  Ref<Object> m_GoFreeGameWildNum;                              // how many wilds the cubs have brought
  Ref<Label> m_LbWildNum;
  Ref<Object> WildFrameFlash;
  Ref<Image> growth;  // of those that they will have brought in the end

  void won(int32_t times) { m_freeGameTotalTimes = times, m_freePlayedCount = 0; }
  void resumed(int32_t remaining, int32_t played);
  void take(const PX31_FreeSpinAck& ack) { m_freeSpinAck = ack; }
  Routine play(bool isRecovered);
  void reset();

  FIELDS(Round, Reels, freeGameAni, Catches, Message, Counter, Look, Bars, SndMgr, m_GoFreeGameTransitions,
         m_GoFreeGameExtraTimes, m_GoFreeGameWildNum, m_LbWildNum, WildFrameFlash, growth)

 protected:
  void onStart() override;

 private:
  Routine announce();
  Routine spin();
  Routine open();  // wound back, and with new wilds
  Routine showWin();
  Routine showScatterWin();
  Routine waitForStart();
  Routine end();
  void SetWildNum(int32_t);
  bool isLast() const { return m_freePlayedCount >= m_freeGameTotalTimes; }

  PX31_FreeSpinAck m_freeSpinAck;
  int32_t m_freeGameTotalTimes = 0, m_freePlayedCount = 0, WildNum = 0;
};
