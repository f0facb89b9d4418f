/*
 * Runs the staff bonus as a chain of timed blasts. create queues the opening turn and starts the
 * local seat's first delay; each result in nextStage queues a stroke and starts the next delay.
 * lastStage queues the closing stroke and starts none, which ends the chain. For other seats the
 * results only feed the animation queue.
 */
#include "games/fish/zanqui/forts/zanqui_bonus_controller.h"

#include "games/fish/zanqui/stage/sounds.h"

REGISTER_COMPONENT(BD2PlusZQ::BD2Plus_ZanquiBonusController)

namespace BD2PlusZQ {

BD2Plus_ZanquiBonusController::BD2Plus_ZanquiBonusController()
    : StagedBonusController({{"zanqui", "zanqui ctrl - create a local bonus: {0}",
                              "zanqui ctrl - create a sync bonus: {0}", "zanqui Ctrl - cleanup"},
                             ZANQUI_ID,
                             0,
                             OwnSfx::ZANQUI_TITLE}) {}

void BD2Plus_ZanquiBonusController::create(Info& info, const BlastResultInfo&) {
  info.win = 0;
  info.notification = banner(info.playerID, "king_zanqui");
  m_Feature->Enqueue({ZanquiFeature::ROT, isLocal(info.playerID)});
  if (isLocal(info.playerID)) start(DelayAtk(info.code, 3.5f));
}

Routine BD2Plus_ZanquiBonusController::DelayAtk(int32_t bulletCode, float delayTime) {
  co_await seconds(delayTime);
  // The bonus may have ended during the wait, so its code is looked up again before the blast.
  if (find(bulletCode)) forts().spawnLocalBlast(bulletCode, {}, ZANQUI_ATK_RANGE);
}

void BD2Plus_ZanquiBonusController::nextStage(const Info& info, const BlastResultInfo& blast) {
  logStep("update state", blast.m_BulletCode);
  const int32_t times = stageOf(info.code);
  // Four strokes take turns: stage 1 gives ATK1, stage 4 gives ATK4 and stage 5 gives ATK1 again.
  // Stages must count from 1, since 0 would land on ATK_ALL.
  m_Feature->Enqueue({ZanquiFeature::FeatureState(ZanquiFeature::ATK1 + (times - 1) % 4), isLocal(info.playerID), times,
                      blast.m_DieResultList});
  if (isLocal(info.playerID)) start(DelayAtk(info.code, 2));
}

void BD2Plus_ZanquiBonusController::lastStage(const Info& info, const BlastResultInfo& blast) {
  logStep("finish the state", info.code);
  m_Feature->Enqueue({ZanquiFeature::ATK_ALL, isLocal(info.playerID), stageOf(info.code) + 1, blast.m_DieResultList});
}

}  // namespace BD2PlusZQ
