#include "games/table/common/roulette_table/drawer.h"

REGISTER_COMPONENT(roulette_table::Drawer)

namespace roulette_table {

Tween Drawer::slide(bool isOpen) {
  m_isOpen = isOpen;
  button->normal.picture = button->hover.picture = button->pressed.picture = button->disabled.picture =
      isOpen ? openPicture : closedPicture;
  tween::killOn(panel);
  return tween::move(panel, isOpen ? shownAt : hiddenAt, slideTime);
}

void Drawer::show() {
  panel->setActive(true);
  slide(true);
  opened();
}

void Drawer::hide() {
  if (m_isOpen) slide(false).onDone({this, [this] { panel->setActive(false); }});
}

}  // namespace roulette_table
