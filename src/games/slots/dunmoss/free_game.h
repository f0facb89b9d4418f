#pragma once

#include "engine/motion/players.h"
#include "framework/game/ui/number_animation.h"
#include "games/slots/common/round/free_counter.h"
#include "games/slots/common/round/slot_free_game.h"
#include "games/slots/dunmoss/rules/records.h"

namespace Dunmoss {

class JQ_GameFlowStateMachine;
class JQ_WheelOfFortunHnd;

// The free games, from the wheel's first turn, which says how many there are, to the last one. Each has a prize of its
// own from the wheel. And the look that they give the game.
class JQ_FreeGameView : public SlotFreeGame {
 public:
  Ref<JQ_GameFlowStateMachine> Main;
  Ref<JQ_WheelOfFortunHnd> Wheel;
  Ref<Image> trs_MainBG, trs_FreeBG;
  Ref<Image> m_RawImageDissolve;          // the main game as it was seen last, over the free games
  Ref<Particles> m_embers;                // sparks and dust, while that is eaten away
  Ref<Object> m_TransWildFire;            // among them; it runs from the wheel across the cells
  Ref<Object> AniExplosion;               // over the wheel
  Ref<Object> Dark, m_BigFreeGameFont;    // over the cells, until the wheel has said how many there are
  Ref<Panel> m_ready;                     // over the wheel in the main game: the nearer it is, the more shows
  Ref<FreeCounter> m_counter;             // in the top bar, in the place of the jackpots
  Ref<PX_UNumberAnimation> m_FreeNumAni;  // what a free spin has won
  float m_fFreeWheelStopTime = 0.5f;

  JQ_FreeGameView();
  int8_t remaining() const { return m_freeSpinAck.m_cRemainingFreeTimes; }
  void Recv_FreeStartAck(int32_t state, int8_t times);
  void take(const FreeSpinAck&);
  void recover(const pX47_RecoverData&);
  void SetAlphaWheel(int32_t percent);
  void ClearFreeViewAndChangeToMain();  // fades over
  void reset() override;

  FIELDS_ON(SlotFreeGame, Main, Wheel, trs_MainBG, trs_FreeBG, m_RawImageDissolve, m_embers, m_TransWildFire,
            AniExplosion, Dark, m_BigFreeGameFont, m_ready, m_counter, m_FreeNumAni, m_fFreeWheelStopTime)

 protected:
  Routine turnIn() override;
  void showRecovered() override;
  void onStartClick(bool isRecovered) override;
  Routine enter() override;
  bool goesOn() const override { return remaining() > 0; }
  Routine beforeSpin() override;
  Routine stopReels() override;
  Routine showResult() override;
  Routine showTotal() override { co_return; }  // the main game offers to double it

 private:
  static constexpr float kQuiet = 0.375f;  // the music's share below a loud moment
  void capture();
  Routine dissolve();
  void dropCapture();
  Routine explode();
  Routine burn();
  Routine BigFreeGameFontToSmall();
  Routine playPrize();
  Routine countWin(int32_t win);

  FreeSpinAck m_freeSpinAck;
  int32_t m_totalFreeTimes = 0;
};

}  // namespace Dunmoss
