/*
 * Moves a row of pages sideways so that the chosen one comes into view, at once when the panel is
 * shown and with a slide and a sound when a page is picked.
 */
#include "games/table/common/panels/sliding_pages.h"

#include "app/sound/sound_manager.h"

REGISTER_COMPONENT(table::SlidingPages)

namespace table {

void SlidingPages::show(bool isShown) {
  root->setActive(isShown);
  turnTo(0, 0);
}

void SlidingPages::SetPage(int page) {
  turnTo(page, slideTime);
  plexaslib::SoundManager::Instance().PlaySound(_InfoClickPage);
}

void SlidingPages::turnTo(int page, float secs) {
  m_iNowPage = page;
  for (size_t i = 0; i < darks.size(); ++i) darks[i]->setActive(int(i) != page);
  // Page 2 at a width of 900 puts the group at x = -1800.
  const Vec3 place{-pageWidth * float(page), m_InfoPageGroup->pos().y, 0};
  // A slide still under way would go on pulling the group towards the former page.
  tween::killOn(m_InfoPageGroup);
  if (secs > 0)
    tween::move(m_InfoPageGroup, place, secs).ease(slideEase);
  else
    m_InfoPageGroup->setPos(place);
}

}  // namespace table
