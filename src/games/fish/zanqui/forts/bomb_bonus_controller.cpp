#include "games/fish/zanqui/forts/bomb_bonus_controller.h"

#include "games/fish/zanqui/forts/bullets.h"

REGISTER_COMPONENT(BD2PlusZQ::BD2Plus_BombBonusController)

namespace BD2PlusZQ {

static Bomb& bombOf(const Ref<BulletBase>& bullet) { return dynamic_cast<Bomb&>(*bullet); }

BD2Plus_BombBonusController::BD2Plus_BombBonusController()
    : StagedBonusController({{"bomb", "bomb ctrl - create a local bomb: {0}", "bomb ctrl - create a sync bomb: {0}",
                              "bomb ctrl - cleanup"},
                             BOMB_ID,
                             Fort::LOCK_BOMB,
                             Sfx::SFX_BONUS_BOMB_TITLE}) {}

void BD2Plus_BombBonusController::create(Info& info, const BlastResultInfo& blast) {
  info.win = blast.m_Bet * blast.m_RushOdds;
  info.notification = banner(info.playerID, "bomb");
  info.bullet = forts().SpawnBullet("bomb", info.code, isLocal(info.playerID), info.fish->position());
  arm(info);
  info.bullet->Move();
  info.fish->Release();
}

void BD2Plus_BombBonusController::arm(const Info& info) {
  Bomb& bomb = bombOf(info.bullet);
  // Another seat's result may be here before the bomb is.
  if (!bomb.isLocalPlayer()) forts().OnCreateBullet(info.code);
  bomb.onAttack = {this, [this, &bomb, code = info.code] {
                     if (bomb.isLocalPlayer()) system().SpawnLocalBlast(code, bomb.position(), bomb.bombRange());
                   }};
}

void BD2Plus_BombBonusController::nextStage(const Info& info, const BlastResultInfo& blast) {
  logStep("update state", blast.m_BulletCode);
  arm(info);
  bombOf(info.bullet).MoveBomb(stageOf(info.code));
  logStep("keep the bomb", info.code);
}

void BD2Plus_BombBonusController::lastStage(const Info& info, const BlastResultInfo&) {
  logStep("update state", info.code);
  bombOf(info.bullet).EndBomb();
  logStep("finish the bomb", info.code);
}

}  // namespace BD2PlusZQ
