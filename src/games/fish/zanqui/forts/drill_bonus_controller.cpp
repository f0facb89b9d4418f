/*
 * Lets a drill fish make its stretches and tells the server of the local player's. create
 * announces the first shot and starts the fish, which then calls onAttack for each stretch.
 * m_times keeps the number of stretches by seat, as it is part of every drill code.
 */
#include "games/fish/zanqui/forts/drill_bonus_controller.h"

#include "games/fish/zanqui/sea/drill_fish.h"
#include "games/fish/zanqui/stage/sounds.h"

REGISTER_COMPONENT(BD2PlusZQ::BD2Plus_DrillBonusController)

namespace BD2PlusZQ {

BD2Plus_DrillBonusController::BD2Plus_DrillBonusController()
    : StagedBonusController({{"drill", "Drill ctrl - create a local drill: {0}",
                              "Drill ctrl - create a sync drill: {0}", "drill ctrl - cleanup"},
                             DRILL_ID,
                             Fort::LOCK_DRILL,
                             OwnSfx::SFX_DRILL_TITLE,
                             false}) {}

void BD2Plus_DrillBonusController::create(Info& info, const BlastResultInfo& blast) {
  auto& drill = dynamic_cast<Drillfish&>(*info.fish);
  info.notification = banner(info.playerID, "drill");
  if (isLocal(info.playerID)) {
    drill.onAttack = {this, &BD2Plus_DrillBonusController::onAttack};
    network().Send_shoot_req(info.code, 0);
  }
  // Comes last, since the fish needs its onAttack by then and the codes need the stored number.
  drill.StartAttack(m_times.at(size_t(info.playerID)) = blast.m_RushTime);
}

void BD2Plus_DrillBonusController::onAttack(int32_t attacksBefore, const std::vector<int16_t>& fishes, bool isLast) {
  const int32_t player = forts().localUser().ID, times = m_times[size_t(player)];
  const int32_t code = DrillCode(player, times, attacksBefore);
  forts().onHit(CANNON_DRILL, fishes, true);
  network().Send_blast_req(code, fishes);
  forts().OnCreateBullet(code);
  // Each report opens the next stretch. With three, onAttack sends blast 0 and shot 1, then blast
  // 1 and shot 2, and finally blast 2 alone.
  if (!isLast) network().Send_shoot_req(DrillCode(player, times, attacksBefore + 1), 0);
}

int32_t BD2Plus_DrillBonusController::nextCode(const Info& info) const {
  return DrillCode(info.playerID, m_times[size_t(info.playerID)], stageOf(info.code) + 1);
}

}  // namespace BD2PlusZQ
