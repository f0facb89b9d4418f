/*
 * Runs the frozen bonus in two steps. create works out the win, halts the script time and, for the
 * local player, reports the fish that are hit. update collects the killed fish from the answer,
 * shows the win and starts KillFishes, which breaks them after three seconds.
 */
#include "games/fish/brindor2_plus/frozen_bonus_controller.h"

#include "games/fish/brindor2_plus/rules/weapons.h"
#include "games/fish/common/stage/debug.h"

REGISTER_COMPONENT(BD2Plus::BD2Plus_FrozenBonusController)

namespace BD2Plus {

using namespace fish;

void BD2Plus_FrozenBonusController::create(Info& info, const BlastResultInfo& blast) {
  fish::BD2Plus_FishSystem& fishes = forts().fishes();
  info.win = FrozenWin(blast.m_Bet, blast.m_RushTime, blast.m_RushOdds);
  fishes.PauseScriptTime();
  // The script time stands still until the camera effect runs this callback; nothing else here
  // resumes it.
  stage().camera->FrozenScreen({&fishes, &fish::BD2Plus_FishSystem::ResumeScriptTime});
  play(Sfx::SFX_BONUS_FROZEN_BEGIN, info.playerID);
  forts().OnCreateBullet(info.code);
  // Everybody sees the freeze, but the hits are reported by the bonus's owner alone, or each
  // client would send them.
  if (!isLocal(info.playerID)) return;

  std::vector<int16_t> hit;
  // Asks for the unmarked kind, since the frozen fish itself is of the marked one.
  for (const FishBase* fish : fishes.GetFishInScene(Unmarked(info.fish->Info().Kind)))
    hit.push_back(int16_t(fish->Info().SID));
  if (!hit.empty()) logStep("hit fishes", int32_t(hit.size()));
  network().Send_blast_req(info.code, hit);
}

void BD2Plus_FrozenBonusController::update(Info info, const BlastResultInfo& blast) {
  logStep("update state", info.code);
  // The frozen fish may be gone already; KillFishes tests each reference before it calls OnGet.
  std::vector<Ref<FishBase>> fishes{info.fish};
  if (info.fish) info.fish->ApplyEffect(ENUM_FISH_EFFECT_TYPE::ICED);
  for (const DieResult& dead : blast.m_DieResultList) {
    FishBase* fish = forts().fishes().GetFish(dead.m_FishSID);
    if (!fish) Debug::Log(Debug::WARNING, "ForzenBonus - failed to get null fish: {0}", dead.m_FishSID);
    if (fish && fish->isKilled()) fishes.push_back(fish);
  }
  info.notification = banner(info.playerID, "frozen");
  finish(info, blast.m_Bet, 3.5f, 3);
  // The routine takes the list by value, because it goes on after update has returned.
  m_shattering = start(KillFishes(std::move(fishes), isLocal(info.playerID)));
}

Routine BD2Plus_FrozenBonusController::KillFishes(std::vector<Ref<FishBase>> fishes, bool isLocal) {
  constexpr float kLouder = 1;
  co_await seconds(3);
  if (isLocal) stage().camera->Shake(BD2Plus_CameraManager::SHAKE_BONUS_FROZEN);
  stage().sound->PlaySFX(Sfx::SFX_BONUS_FROZEN_BROKEN, kLouder);
  for (const Ref<FishBase>& fish : fishes)
    if (fish) fish->OnGet();
}

void BD2Plus_FrozenBonusController::Cleanup() {
  FishBonusController::Cleanup();
  // A break still waiting out its three seconds must not happen after the cleanup.
  m_shattering.stop();
}

void BD2Plus_FrozenBonusController::close(const Info& info) {
  if (isLocal(info.playerID)) network().Send_blast_req(info.code);
}

}  // namespace BD2Plus
