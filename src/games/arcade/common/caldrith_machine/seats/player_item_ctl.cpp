#include "games/arcade/common/caldrith_machine/seats/player_item_ctl.h"

#include "games/arcade/common/caldrith_machine/data/motion.h"
#include "games/arcade/common/caldrith_machine/data/sprites.h"

REGISTER_COMPONENT(caldrith_machine::UpBetPlayerItemCtl)
REGISTER_COMPONENT(caldrith_machine::SelectPlayerIconTip)

namespace caldrith_machine {

void UpBetPlayerItemCtl::Show(std::optional<int> iconId) {
  if (iconId) m_people->show(PLAYER_PEOPLE_DEFINE.at(*iconId));
  m_container->setActive(iconId.has_value());
  m_container->setScale({1, 1, 1});
  kit::setAlpha(*m_container, 1);
}

Routine UpBetPlayerItemCtl::Fadein(int iconId) {
  Show(iconId);
  return played(m_container, "UpBetPlayerItem_Fadein");
}

Routine UpBetPlayerItemCtl::Fadeout() { return playedOut(m_container, "UpBetPlayerItem_Fadeout"); }

Routine UpBetPlayerItemCtl::PlayChangeIcon(int iconId) {
  co_await played(m_container, "UpBetPlayerItem_playChangeIcon");
  Show(iconId);
}

Routine UpBetPlayerItemCtl::Switch(int iconId) {
  co_await played(m_container, "UpBetPlayerItem_SwitchA");
  Show(iconId);
  co_await played(m_container, "UpBetPlayerItem_SwitchB");
}

void SelectPlayerIconTip::Play() { m_tipHand->setActive(true); }

// The hand's line ends whenever the panel is closed.
void SelectPlayerIconTip::onUpdate() {
  if (m_tipHand->active() && !kit::MonoTweenLine::of(m_tipHand).tw().isPlaying())
    play(m_tipHand, "SelectPlayerIconTip", 0);
}

}  // namespace caldrith_machine
