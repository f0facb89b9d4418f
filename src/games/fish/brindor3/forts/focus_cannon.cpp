/*
 * Keeps the focused cannon on a fish and finds the next one when that is gone. A touched fish that
 * is in the scene comes first; otherwise the kind held by the input decides. The player's choice
 * is kept in m_chosen beyond a change of cannon and goes back to the input in Initialize, until
 * Reset forgets it.
 */
#include "games/fish/brindor3/forts/focus_cannon.h"

#include "games/fish/brindor3/rules/weapons.h"
#include "games/fish/common/forts/fort_system.h"

namespace Brindor3::Player {

using enum Fish::ENUM_FISH_KIND;

FocusCannon::FocusCannon(fish::Fort& fort)
    : Cannon_Targeted(fort, WEAPON_FOCUSED, 0.35f, 0.5f), m_icon(fort.object().first<FocusIcon>()) {}

// Its kind is the player's choice again, whatever another cannon was fired at meanwhile.
void FocusCannon::Initialize() {
  Cannon_Targeted::Initialize();
  BD2Plus_InputManager& input = m_Fort.input();
  if (!m_Fort.isLocalPlayer() || input.focusFishKind == m_chosen) return;
  input.clearFocus();
  input.focusFishKind = m_chosen;
}

void FocusCannon::Release() {
  Cannon_Targeted::Release();
  endSound();
  m_icon->object().setActive(false);
}

void FocusCannon::Reset() {
  Cannon_Targeted::Reset();
  m_chosen = Kind::NONE;
  m_icon->clear();
}

BulletBase& FocusCannon::spawnLocal(Vec2) { return Cannon_Targeted::spawnLocal({}); }

// Another fish of the same kind is preferred. Only if there is none, and the lost one was among
// these four crabs, are they tried in the order of the list. The result is null when nothing fits.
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
  const BD2Plus_InputManager& input = m_Fort.input();
  FishBase* touched = m_Fort.system().fishes().GetFishInScene(input.focusFishSID);
  // A touched fish replaces even a target that is still good; without one, the present target is
  // kept as long as it lives and is inside.
  if (touched ? touched == m_Focused.get() : isOnTarget()) return;
  lockOn(touched ? touched : substituteFor(input.focusFishKind));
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
  if (m_Focused && !isOnTarget()) endBeam();
  // Release has hidden the icon, and going on would show it again.
  if (m_released) return;
  m_icon->object().setActive(m_icon->kind() != Kind::NONE);
  // The pointer serves as a yes or no: the icon is enabled while there is a fish that the cannon
  // could turn to.
  m_icon->SetIconEnable(substituteFor(m_icon->kind()));
}

}  // namespace Brindor3::Player
