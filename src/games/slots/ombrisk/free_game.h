#pragma once

#include "games/slots/common/round/slot_free_game.h"
#include "games/slots/ombrisk/rules/pandas.h"

class FreeCounter;
class FreeLook;
class Ombrisk_CanMessageView;
class Ombrisk_DeliverWild;
class Ombrisk_FreeGameDeliverWild;
class Ombrisk_MainGame;
class Ombrisk_WheelMgr;

// Ombrisk's free games, at dusk: before each spin the cubs put one more wild onto each of the last four strips.
class Ombrisk_FreeGame : public SlotFreeGame {
 public:
  Ref<Ombrisk_MainGame> MainGame;
  Ref<Ombrisk_WheelMgr> Reels;
  Ref<Ombrisk_DeliverWild> freeGameAni;
  Ref<Ombrisk_FreeGameDeliverWild> Catches;
  Ref<Ombrisk_CanMessageView> Message;
  Ref<FreeCounter> Counter;
  Ref<FreeLook> Look;
  Ref<Object> m_GoFreeGameTransitions, m_GoFreeGameExtraTimes;  // the boards that announce them, and more of them
  Ref<Object> m_btnStart;                                       // on them, beside the bar's
  Ref<Object> m_GoFreeGameWildNum;                              // how many wilds the cubs have brought
  Ref<Label> m_LbWildNum;
  Ref<Object> WildFrameFlash;
  Ref<Image> growth;  // of those that they will have brought in the end

  Ombrisk_FreeGame() { rules = {.bar = SlotBars::START_UNENABLE, .music = "", .spinSound = ""}; }
  void won(int32_t times) { m_freeGameTotalTimes = times, m_freePlayedCount = 0; }
  void resumed(int32_t remaining, int32_t played);
  void take(const PX31_FreeSpinAck& ack) { m_freeSpinAck = ack; }
  void reset() override;
  void pressStart() { Round->Bars->startClicked(); }

  FIELDS_ON(SlotFreeGame, MainGame, Reels, freeGameAni, Catches, Message, Counter, Look, m_GoFreeGameTransitions,
            m_GoFreeGameExtraTimes, m_btnStart, m_GoFreeGameWildNum, m_LbWildNum, WildFrameFlash, growth)
  METHODS(pressStart)

 protected:
  void onStart() override;
  Routine turnIn() override;
  void showRecovered() override;
  Routine waitForStart() override;
  void onStartClick(bool isRecovered) override;
  Routine beforeSpin() override;
  Routine turnReels() override;
  Routine stopReels() override;
  Routine showResult() override;
  Routine showWin() override;
  Routine addTimes() override;
  bool goesOn() const override { return m_freePlayedCount < m_freeGameTotalTimes; }
  Routine showTotal() override;
  Routine waitForTake() override;
  Routine turnOut() override;

 private:
  Routine open();  // wound back, and with new wilds
  Routine showScatterWin();
  void SetWildNum(int32_t);

  PX31_FreeSpinAck m_freeSpinAck;
  std::vector<int> m_caught;  // wilds of the last spin that the cubs bring
  int32_t m_freeGameTotalTimes = 0, m_freePlayedCount = 0, WildNum = 0;
};
