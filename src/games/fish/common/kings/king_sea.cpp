/*
 * Chooses the class, picture and bark for each king by its kind number, and sets how it trembles
 * when caught. It can also clear a place in the sea of the tentacle that stands there.
 */
#include "games/fish/common/kings/king_sea.h"

#include "games/fish/common/kings/kings.h"

namespace fish {

std::unique_ptr<FishBase> KingSea::makeKing(const FishPlan& plan) {
  switch (KingKind(plan.info.Kind)) {
    case KingKind::Taco:
      return std::make_unique<KingTaco>(plan, *this, "king_taco", SoundData::SE_TACO_BARK);
    case KingKind::Crab:
      return std::make_unique<KingCrabFish>(plan, *this, "king_crab", SoundData::SE_CRAB_BARK);
    case KingKind::Crystal:
      return std::make_unique<KingCrystalFish>(plan, *this, "king_crystal", SoundData::SE_LANTERN_BARK);
    case KingKind::Crocodile:
      return std::make_unique<King>(plan, *this, "king_crocodile", SoundData::SE_CROCODILE_BARK);
    case KingKind::Turtle:
      return std::make_unique<King>(plan, *this, "king_turtle", SoundData::SE_DRAGON_BARK);
    case KingKind::Dragon:
    case KingKind::Thunder:
      return std::make_unique<King>(plan, *this, "king_dragon", SoundData::SE_DRAGON_BARK);
  }
  // Any other kind ends here, so the caller has to be ready for null.
  return nullptr;
}

KingSea::End KingSea::endOf(enumFishKind kind) const {
  // These two tremble for 4 instead of the default 2; their frequency, strength, fade and burst
  // keep the defaults.
  const bool standsStill = KingKind(kind) == KingKind::Crab || KingKind(kind) == KingKind::Crystal;
  return standsStill ? End{.trembling = {.duration = 4}} : End{};
}

void KingSea::freeLocation(int32_t location) {
  // Works on a copy, so the loop stays valid even if Release changes the list of fish.
  const std::vector<FishBase*> shown = m_FishListInScene;
  // A tentacle already caught is not alive and is left to end its own show. One without its
  // steering has location -1 and matches no real place.
  for (FishBase* fish : shown)
    if (const auto* tentacle = dynamic_cast<KingTaco*>(fish);
        tentacle && tentacle->isAlive() && tentacle->location() == location)
      fish->Release();
}

}  // namespace fish
