#pragma once

#include "games/arcade/wobblin/battle/battle_ctl.h"
#include "games/arcade/wobblin/board/signs.h"
#include "games/arcade/wobblin/round_state.h"
#include "games/arcade/wobblin/shows/prizes.h"

namespace wobblin {

// Shows what the round has brought, each kind of prize in its own way, and tells the server when that is done. It ends
// when the server settles the round.
class Wobblin_PlayState : public RoundState {
 public:
  Routine run() override;
  FIELDS_ON(RoundState, m_doubleObj, m_bonusNumCtl, m_wukonPrizeCtl, m_vsCtl, m_preSettleCtl, m_awardAnimCtl,
            m_battleCtl, canonShowFinishDelayTime, jpPreSettleFinishDealyTime, luckMetalShowFinishDelayTime)

 protected:
  void onStart() override;

 private:
  const Wobblin_CmdRoomStatePlay& play() const { return app->m_cmdStatePlay; }
  Routine show();
  Routine wukonPrize();
  Routine fight();
  Routine cannon();
  Routine jackpot();
  Routine luckyNumber();
  Routine award();
  Routine stopRun();
  Routine tellResult(float pause);
  void onSlowing(int steps);
  void onStepped(bool isTarget);

  Ref<DoubleObj> m_doubleObj;
  Ref<BonusNumCtl> m_bonusNumCtl;
  Ref<WukonPrizeCtl> m_wukonPrizeCtl;
  Ref<VSCtl> m_vsCtl;
  Ref<PreSettleCtl> m_preSettleCtl;
  Ref<AwardAnimCtl> m_awardAnimCtl;
  Ref<BattleCtl> m_battleCtl;
  float canonShowFinishDelayTime = 0.6f, jpPreSettleFinishDealyTime = 0.5f, luckMetalShowFinishDelayTime = 1.5f;
  float _bonusNumStopCounter = 0, _bonusCounterJump = 0;  // lamps until the next digit rests
};

}  // namespace wobblin
