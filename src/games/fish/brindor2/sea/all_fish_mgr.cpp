#include "games/fish/brindor2/sea/all_fish_mgr.h"

#include <algorithm>

#include "games/fish/brindor2/rules/path_line.h"
#include "games/fish/brindor2/sea/kings.h"
#include "games/fish/brindor2/sea/special_fish.h"
#include "games/fish/common/rules/bullet_code.h"

REGISTER_COMPONENT(BD2::BD2_AllFishMgr)

namespace BD2 {

static eFishKind featureOf(const FishPlan& plan) {
  const auto* path = dynamic_cast<const TablePath*>(plan.path.get());
  return path ? path->featureOf(plan.info.SID) : eFishKind::Normal;
}

std::unique_ptr<FishBase> BD2_AllFishMgr::SetupFish(const FishPlan& plan) {
  const eFishKind feature = featureOf(plan);
  if (feature == eFishKind::Chain_Lightning || feature == eFishKind::Flash_Fish)
    return std::make_unique<FeatureFish>(plan, *this, feature);
  switch (TypeOf(plan.info.Kind)) {
    case fugu_3:
      return std::make_unique<BD2_fishFuguHnd<SmallFish>>(plan, *this);
    case jumbo_fugu_15:
      return std::make_unique<BD2_fishFuguHnd<BigFish>>(plan, *this);
    case whale_king_18:
      return std::make_unique<BossBase>(plan, *this,
                                        BossBase::Manner{"king_whale", Sfx::KILLERWHALE_VOICE_1, Sfx::SFX_BOSS_CATCH});
    case super_octopus_19:
      return std::make_unique<BD2_fishTacoKingHnd>(plan, *this);
    case super_crab_20:
      return std::make_unique<BD2_fishCrabKingHnd>(plan, *this);
    case super_lantern_21:
      return std::make_unique<BD2_lanternKingHnd>(plan, *this);
    case super_crocodile_22:
      return std::make_unique<BD2_fishCrcdlKingHnd>(plan, *this);
    case dragon_23:
      return std::make_unique<BD2_dragonHnd>(plan, *this);
    case super_bomb_crab_24:
      return std::make_unique<BD2_fishBombHnd>(plan, *this);
    case laser_crab_25:
    case drill_crab_26:
      return std::make_unique<CannonCrab>(plan, *this);
    default:
      break;
  }
  const Rank rank = kinds()[plan.info.Kind];
  if (rank == Rank::Small) return std::make_unique<SmallFish>(plan, *this);
  if (rank == Rank::Big) return std::make_unique<BigFish>(plan, *this);
  return nullptr;
}

KillLook BD2_AllFishMgr::lookOf(int32_t bulletType) const {
  switch (bulletType) {
    case ELEC:
    case DRILL_EXPLO:
    case BOMB:
      return KillLook::Burns;
    case WIND:
    case LIGHTING:
      return KillLook::Held;
    default:
      return KillLook::Plain;
  }
}

// The one that carries the chain lightning is the first in its chain. A king that a weapon has caught, whose banner
// pays, still shows what he was worth.
void BD2_AllFishMgr::showKill(FishBase& fish, int32_t bulletType) {
  if (fish.blastData().BonusType == LIGHTING) return fish.OnDelayGet();
  if (fish.rank() == Rank::Boss && !paysBossItself(bulletType))
    stage.awards->SpawnRollTextAward(fish.blastData(), fish.Info().Kind, fish.position(), Callback<void()>([] {}));
  if (fish.Info().Kind == Kind(dragon_23)) return fish.OnGet();  // with all of it: no piece burns alone
  BD2Plus_FishSystem::showKill(fish, bulletType);
}

bool BD2_AllFishMgr::carriesWeapon(const FishBase& fish) {
  const eFishKind feature = featureOf(fish.plan());
  return fish.rank() == Rank::Bonus || feature == eFishKind::Chain_Lightning || feature == eFishKind::Flash_Fish;
}

// Until a weapon's win has been on show no other can be won, so the seat's bullets pass those who carry one.
bool BD2_AllFishMgr::canBeHit(const FishBase& fish, int32_t bulletCode) const {
  const BulletParts bullet = BulletHelper::Decode(bulletCode);
  return !carriesWeapon(fish) || (bullet.bullet != FIRE && !holdsWeapon(bullet.player));
}

int32_t BD2_AllFishMgr::entryOf(const FishBase& fish) {
  const eFishKind feature = featureOf(fish.plan());
  return feature == eFishKind::Chain_Lightning ? DEF_ID_LIGHTNING
         : feature == eFishKind::Flash_Fish    ? DEF_ID_WIND
                                               : int32_t(fish.Info().Kind);
}

// Who looks for one of the cannon crabs takes any of them.
static bool Matches(const FishBase& fish, int32_t entry) {
  const int32_t own = BD2_AllFishMgr::entryOf(fish);
  return entry == DEF_ID_CRAB || IsCannonCrab(entry) ? IsCannonCrab(own)
                                                     : own == entry || int32_t(fish.Info().Kind) == entry;
}

FishBase* BD2_AllFishMgr::Target(int32_t sid, int32_t entry, std::optional<int32_t> bulletCode) const {
  const auto isOpen = [&](const FishBase& fish) { return !bulletCode || canBeHit(fish, *bulletCode); };
  if (FishBase* wanted = GetFishInScene(sid); wanted && isOpen(*wanted)) return wanted;
  for (FishBase* fish : GetFishInScene())
    if (Matches(*fish, entry) && isOpen(*fish)) return fish;
  return nullptr;
}

// --- what the server says

FishBase* BD2_AllFishMgr::KillFish(int32_t sid, const BlastData& kill) {
  FishBase* fish = fishToKill(sid);
  if (const auto* dragon = dynamic_cast<BD2_dragonHnd*>(fish); dragon && dragon->isCaught()) return fish;
  fish = BD2Plus_FishSystem::KillFish(sid, kill);
  if (fish && kill.IsLocal && fish->rank() == Rank::Big) {
    stage.sound->PlaySFX(Sfx::SFX_CATCH_BIG_FISH);
    stage.effects->CreateBigFishEffect(fish->position());
  }
  return fish;
}

void BD2_AllFishMgr::onWounded(int32_t type) {
  for (FishBase* fish : GetFishInScene(Kind(type)))
    if (auto* crab = dynamic_cast<BD2_fishCrabKingHnd*>(fish)) crab->setBeHit();
}

pX06_HitFishInfo BD2_AllFishMgr::hitInfo(int16_t sid) const {
  const FishBase* fish = GetFish(sid);
  const auto* path = fish ? dynamic_cast<const TablePath*>(fish->plan().path.get()) : nullptr;
  if (!path) throw Error(text::format("fish {0} is not in the path tables", {sid}));
  const eFishKind feature = path->featureOf(sid);
  const auto alike = GetFishInScene(fish->Info().Kind);
  return {.m_iMainScriptID = dynamic_cast<const BD2_GameData&>(*stage.data).m_sMainScript.m_iMainScriptID,
          .m_iGroupIndexID = std::max(0, path->GroupID),
          .m_iLineID = path->LineID,
          .m_vIredIndexID = int32_t(fish->Info().Kind),
          .m_cFishKind = int8_t(feature == eFishKind::Flash_Fish        ? FishFeatureType::WIND
                                : feature == eFishKind::Chain_Lightning ? FishFeatureType::LIGHTING
                                                                        : FishFeatureType::NORMAL),
          .m_cFishSpecialID = int8_t(feature),
          .m_vIredNowHitIndexID = path->indexOf(sid),
          .m_vIredAliveNum = int32_t(alike.size()) + (std::ranges::count(alike, fish) ? 0 : 1),
          .m_vIredSerialID = sid};
}

}  // namespace BD2
