#include "games/fish/brindor3/rules/weapons.h"
#include "games/fish/common/forts/focus_icon.h"
#include "games/fish/common/forts/fort_system.h"

namespace Brindor3::Player {

// The button beside the player's cannon shows the one that a touch takes next. Whoever has taken one reads what it
// does, and as long as automatic fire waits for him to choose a fish.
class CannonSign : public Component {
 public:
  FIELDS(m_Next, m_Cannons, m_Hint, m_Hints, m_Forts)

 protected:
  void onCreate() override { m_Hint->alpha = 0; }
  void onUpdate() override;

 private:
  void tell(float secs);
  static bool waits(const fish::Fort&);

  Ref<Image> m_Next;
  std::vector<Ref<Picture>> m_Cannons;  // those that the player may choose
  Ref<Panel> m_Hint;
  std::vector<Ref<Object>> m_Hints;  // one for each
  Ref<fish::BD2Plus_FortSystem> m_Forts;
  int32_t m_chosen = WEAPON_FAST;
  bool m_waits = false;
};

void CannonSign::onUpdate() {
  constexpr float kShown = 4;
  const fish::Fort& fort = m_Forts->GetLocalFort();
  if (!fort.isLocalPlayer()) return;
  const bool isOther = std::exchange(m_chosen, fort.baseCannon()) != m_chosen;
  if (isOther) m_Next->picture = m_Cannons.at(size_t(m_chosen + 1) % m_Cannons.size());
  const bool hasWaited = std::exchange(m_waits, waits(fort));
  if (isOther || m_waits != hasWaited) tell(isOther ? kShown : 0);
}

bool CannonSign::waits(const fish::Fort& fort) {
  return fort.m_autoShoot && fort.ActiveCannon() == WEAPON_FOCUSED && fort.LockStatus() == 0 &&
         fort.object().first<fish::FocusIcon>()->kind() == fish::Kind::NONE;
}

void CannonSign::tell(float secs) {
  constexpr float kFades = 0.3f;
  for (size_t i = 0; i < m_Hints.size(); ++i) m_Hints[i]->setActive(i == size_t(m_chosen));
  tween::killOn(m_Hint);
  tween::fade(m_Hint, 1, kFades);
  if (!m_waits) tween::fade(m_Hint, 0, kFades).delay(secs);
}

}  // namespace Brindor3::Player

REGISTER_COMPONENT(Brindor3::Player::CannonSign)
