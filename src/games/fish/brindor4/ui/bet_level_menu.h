#pragma once

#include "games/fish/common/net/local_user.h"

namespace Brindor4::UI {

using namespace fish;

constexpr Color kMostBet{1, 0.85f, 0.2f};  // the highest one shows in it

// The list of the room's bets, the highest first. It opens at the player's own bet; a choice closes it, and so does an
// award that takes their cannon.
class UIBetLevelMenu : public Component {
 public:
  Callback<bool()> canChoose = [] { return true; };

  void SetBetLevel();  // the room's
  void Toggle();
  void Hide() { m_List->setActive(false); }
  FIELDS(m_List, m_Levels, m_BetBtn, m_Bet, m_User, m_Sound)
  METHODS(Toggle, Hide)

 protected:
  void onCreate() override { Hide(); }
  void onUpdate() override {
    if (m_List->activeSelf() && !canChoose()) Hide();
  }

 private:
  void choose(size_t index);
  void showBet();

  Ref<Object> m_List, m_Levels, m_BetBtn;  // what opens; where the buttons stand; one of them, the template
  Ref<Label> m_Bet;                        // at the cannon
  Ref<BD2Plus_LocalUser> m_User;
  Ref<BD2Plus_SoundManager> m_Sound;
  std::vector<Ref<Object>> m_buttons;  // by the table's order
};

}  // namespace Brindor4::UI
