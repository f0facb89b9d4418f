#include "games/fish/brindor3/forts/focus_cannon.h"

#include "games/fish/brindor3/rules/weapons.h"
#include "games/fish/common/forts/fort_system.h"

REGISTER_COMPONENT(Brindor3::Player::FocusIcon)

namespace Brindor3::Player {

using enum Fish::ENUM_FISH_KIND;

// --- the icon

void FocusIcon::SetFocusIcon(Kind kind) {
  constexpr float kRoom = 76;
  const auto index = size_t(std::ranges::find(m_Kinds, int32_t(kind)) - m_Kinds.begin());
  if (index >= m_arrFocusIcon.size()) return;
  Object& icon = m_sptIcon->object();
  SetIconEnable(true);
  if (std::exchange(m_Kind, kind) == kind) {
    if (tween::runningOn(icon)) return;
    icon.setScale(Uniform(1));
    tween::scale(icon, Uniform(1.1f), 0.2f).ease(Ease::Linear).loops(2, true);
    return;
  }
  m_sptIcon->setEnabled(true);
  m_sptIcon->picture = m_arrFocusIcon[index];
  const Vec2 size = m_sptIcon->picture->size;
  icon.setSize(size * (kRoom / std::max(size.x, size.y)));
  tween::killOn(icon);
  icon.setScale(Uniform(1.5f));
  tween::scale(icon, Uniform(1), 0.2f).ease(Ease::Linear);
  const OddsRange odds = m_Data->GetFishOdds(int32_t(kind));
  m_focusOdds->text = odds.max == 0          ? ""
                      : odds.min == odds.max ? std::to_string(odds.min)
                                             : text::format("{0}-{1}", {odds.min, odds.max});
}

// --- the cannon

FocusCannon::FocusCannon(fish::Fort& fort)
    : Cannon_Targeted(fort, WEAPON_FOCUSED, 0.35f, 0.5f), m_icon(fort.object().first<FocusIcon>()) {}

void FocusCannon::Initialize() {
  Cannon_Targeted::Initialize();
  m_icon->object().setActive(true);
}

void FocusCannon::Release() {
  Cannon_Targeted::Release();
  endSound();
  m_icon->object().setActive(false);
}

BulletBase& FocusCannon::spawnLocal(Vec2) { return Cannon_Targeted::spawnLocal({}); }

FishBase* FocusCannon::substituteFor(Kind lost) const {
  constexpr Fish::ENUM_FISH_KIND kCrabs[] = {FISH_CRAB_MULTI_BOMB, FISH_CRAB_DRILL, FISH_CRAB_LASER, FISH_CRAB_WHEEL};
  const BD2Plus_FishSystem& fishes = m_Fort.system().fishes();
  FishBase* found = fishes.FocusFish(-1, lost);
  if (!found && std::ranges::find(kCrabs, Fish::Own(lost)) != std::end(kCrabs))
    for (const Fish::ENUM_FISH_KIND crab : kCrabs)
      if (!found) found = fishes.FocusFish(-1, Kind(crab));
  return found;
}

void FocusCannon::searchTarget() {
  Cannon_Targeted::searchTarget();
  if (!m_Focused) lockOn(substituteFor(m_FocusedKind));
}

void FocusCannon::Shoot(Vec2 position) {
  Cannon_Targeted::Shoot(position);
  if (m_Focused) m_icon->SetFocusIcon(m_Focused->Info().Kind);
}

void FocusCannon::Shoot(const SyncBulletData& shot) {
  Cannon_Targeted::Shoot(shot);
  if (m_Focused) m_icon->SetFocusIcon(m_Focused->Info().Kind);
}

void FocusCannon::Update(float deltaTime) {
  Cannon_Targeted::Update(deltaTime);
  if (!m_released) m_icon->SetIconEnable(substituteFor(m_icon->kind()));
}

}  // namespace Brindor3::Player
