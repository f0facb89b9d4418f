/*
 * Keeps the fish that a seat's skills aim at and a point on it. m_chosen is the kind that was
 * picked, m_kind the one aimed at now; they differ while automatic fire makes do with another.
 * Keep returns the present fish while it is alive and inside and otherwise looks for a successor,
 * and Point builds on its result.
 */
#include "games/fish/brindor4/forts/focus_target.h"

#include "games/fish/brindor4/rules/fish_kind.h"

namespace Brindor4::Player {

using namespace fish;
using enum FishType;

void FocusTarget::Touch(int32_t fishSID) {
  if (FishBase* fish = m_fishes.GetFishInScene(fishSID); fish && Own(fish->Info().Kind) >= ANGLEFISH) Choose(*fish);
}

void FocusTarget::Choose(FishBase& fish) {
  aimAt(fish);
  m_chosen = m_kind;
}

void FocusTarget::aimAt(FishBase& fish) {
  // A point belongs to its fish, so it goes only when the fish changes; aiming at the same one
  // again keeps it steady.
  if (m_fish.get() != &fish) m_point = {};
  m_fish = fish;
  m_kind = fish.Info().Kind;
}

void FocusTarget::beginLevel(int32_t bossId) {
  constexpr FishType kBosses[] = {KRAKEN_TACO,   KRAKEN_CRAB,    KRAKEN_CRYSTAL, KRAKEN_CROCODILE, KRAKEN_TURTLE,
                                  KRAKEN_DRAGON, THUNDER_DRAGON, MERMAID,        KRAKEN_PHOENIX,   RED_DRAGON};
  m_fish = {};
  m_point = {};
  // A negative number becomes a huge size_t, so this one check catches both ends of the range.
  if (size_t(bossId) >= std::size(kBosses)) return;
  for (Kind* aimed : {&m_kind, &m_chosen})
    if (GroupOf(Own(*aimed)) == FishGroup::Boss) *aimed = Brindor4::kind(kBosses[bossId]);
}

void FocusTarget::renew() {
  // The chosen kind has precedence: as soon as one turns up, fire leaves its substitute, even if
  // that is still alive. When both kinds are equal the search is skipped and Keep holds on to the
  // present fish.
  if (FishBase* chosen = m_kind == m_chosen ? nullptr : next(m_chosen)) return aimAt(*chosen);
  if (Keep()) return;
  std::vector<FishBase*> seen = m_fishes.GetFishInScene();
  std::erase_if(seen, [](const FishBase* fish) { return Own(fish->Info().Kind) < ANGLEFISH; });
  const auto worth = [this](const FishBase* fish) {
    return m_fishes.stage.data->GetFishOdds(int32_t(fish->Info().Kind)).max;
  };
  // Through aimAt, not Choose, so m_chosen stays as it was and fire can return to it later.
  if (!seen.empty()) aimAt(**std::ranges::max_element(seen, {}, worth));
}

FishBase* FocusTarget::Keep() {
  if (m_fish && m_fish->isAlive() && m_fish->IsInside()) return m_fish.get();
  FishBase* fish = next(m_kind);
  if (fish) aimAt(*fish);
  return fish;
}

FishBase* FocusTarget::next(Kind kind) const {
  if (kind == Kind::NONE) return nullptr;
  if (FishBase* same = m_fishes.FocusFish(-1, kind)) return same;
  const FishGroup group = GroupOf(Own(kind));
  // None is no group of its own; without this check all kinds without a group would stand in for
  // one another.
  if (group == FishGroup::None) return nullptr;
  for (FishBase* fish : m_fishes.GetFishInScene())
    if (GroupOf(Own(fish->Info().Kind)) == group) return fish;
  return nullptr;
}

bool FocusTarget::isInSight(const Object& area) const { return m_fishes.field().IsInsideScreen(vec2(area.worldPos())); }

// Some have areas that their picture doesn't show as a part to aim at.
static bool isAimedAt(FishType type, size_t area) {
  if (type == MANTARAY) return area != 1;
  if (type == MERMAID) return area != 2;
  if (type == CHRISTMAS_FISH) return area == 0 || area == 3;
  return type != GOD_OF_WEALTH_FISH || area != 0;
}

Ref<Object> FocusTarget::Point() {
  const FishBase* fish = Keep();
  if (!fish) return {};
  std::vector<Ref<Object>> inSight;
  for (size_t i = 0; i < fish->hitAreas().size(); ++i)
    if (Object& area = fish->hitAreas()[i]->object(); isAimedAt(Own(m_kind), i) && isInSight(area))
      inSight.push_back(area);
  // Drawn at random once, then kept while it stays in sight, so the aim doesn't jump between
  // areas. If a CHRISTMAS_FISH shows areas 0, 1 and 3, the draw is between 0 and 3. The result is
  // empty when no area is in sight, even if there is a fish.
  if (inSight.empty())
    m_point = {};
  else if (!std::ranges::count(inSight, m_point))
    m_point = inSight[size_t(Random::global().range(0, int32_t(inSight.size())))];
  return m_point;
}

}  // namespace Brindor4::Player
