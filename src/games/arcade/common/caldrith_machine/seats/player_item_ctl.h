#pragma once

#include <optional>

#include "engine/engine.h"

namespace caldrith_machine {

// The portrait on one seat. Its routines go one at a time.
class UpBetPlayerItemCtl : public Component {
 public:
  void Show(std::optional<int> iconId);  // at once; none: the seat is empty
  Routine Fadein(int iconId);
  Routine Fadeout();
  Routine PlayChangeIcon(int iconId);  // the same player with another face
  Routine Switch(int iconId);          // another player

  Ref<Object> m_container;
  Ref<Touch> m_clickBtn;
  FIELDS(m_container, m_people, m_clickBtn)

 private:
  Ref<Image> m_people;
};

// A hand that invites the player to tap the own portrait.
class SelectPlayerIconTip : public Component {
 public:
  void Play();
  void Reset() { m_tipHand->setActive(false); }
  FIELDS(m_tipHand)

 protected:
  void onUpdate() override;

 private:
  Ref<Object> m_tipHand;
};

}  // namespace caldrith_machine
