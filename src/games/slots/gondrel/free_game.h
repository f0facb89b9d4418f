#pragma once

#include "games/slots/common/round/slot_free_game.h"

class FreeCounter;
class FreeLook;

// Gondrel's free games: the sun has gone down, all wins count three times, and scatters win more spins. Until Start is
// pressed two captions take turns on the panel that announces them.
class Gondrel_FreeGame : public SlotFreeGame {
 public:
  Ref<FreeLook> Look;
  Ref<Image> m_imgBlackMask;  // over everything, on the way back
  Ref<FreeCounter> Counter;
  Ref<Object> m_arrAllWinsX3;
  Ref<Panel> m_cnvsgrpEnterFreeGameUI;
  Ref<Object> m_iguanFreeGameUI;  // what moves on that panel
  Ref<Object> m_goFreeTimes, m_goFreeAllWin;
  Ref<Object> m_goRecoverGroup, m_goFreeAgain;
  Ref<Label> m_txtCurTimes;

  void reset() override;

  FIELDS_ON(SlotFreeGame, Look, m_imgBlackMask, Counter, m_arrAllWinsX3, m_cnvsgrpEnterFreeGameUI, m_iguanFreeGameUI,
            m_goFreeTimes, m_goFreeAllWin, m_goRecoverGroup, m_goFreeAgain, m_txtCurTimes)

 protected:
  Routine turnIn() override;
  void showRecovered() override;
  void onStartClick(bool isRecovered) override;
  Routine enter() override;
  Routine enterAgain() override { co_await seconds(1); }
  void showCount() override;
  void onSpin() override;
  Routine showWin() override;
  Routine addTimes() override;
  Routine turnOut() override;

 private:
  Routine turnCaptions();
  void ResetEnterFreeUI();
  void SetAllWinX3();
  void showFreeLook();
  void playWaitingMusic() { sounds().PlayBGM("BGM_FREE_ENTER_LOOP"); }
};
