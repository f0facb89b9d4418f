#include "games/fish/brindor3/rules/weapons.h"
#include "games/fish/common/forts/fort_system.h"

namespace Brindor3::Player {

// The button beside the player's cannon shows the one that a touch takes next. Whoever has taken one reads what it
// does.
class CannonSign : public Component {
 public:
  FIELDS(m_Next, m_Cannons, m_Hint, m_Hints, m_Forts)

 protected:
  void onCreate() override { m_Hint->alpha = 0; }
  void onUpdate() override;

 private:
  void tell();

  Ref<Image> m_Next;
  std::vector<Ref<Picture>> m_Cannons;  // those that the player may choose
  Ref<Panel> m_Hint;
  std::vector<Ref<Object>> m_Hints;  // one for each
  Ref<fish::BD2Plus_FortSystem> m_Forts;
  int32_t m_chosen = WEAPON_FAST;
};

void CannonSign::onUpdate() {
  const fish::Fort& fort = m_Forts->GetLocalFort();
  if (!fort.isLocalPlayer()) return;
  if (std::exchange(m_chosen, fort.baseCannon()) == m_chosen) return;
  m_Next->picture = m_Cannons.at(size_t(m_chosen + 1) % m_Cannons.size());
  tell();
}

void CannonSign::tell() {
  constexpr float kShown = 4, kFades = 0.3f;
  for (size_t i = 0; i < m_Hints.size(); ++i) m_Hints[i]->setActive(i == size_t(m_chosen));
  tween::killOn(m_Hint);
  tween::fade(m_Hint, 1, kFades);
  tween::fade(m_Hint, 0, kFades).delay(kShown);
}

}  // namespace Brindor3::Player

REGISTER_COMPONENT(Brindor3::Player::CannonSign)
