/*
 * Fills a game's pay table and rules with figures, and slides the pages in and out. InfoPages
 * finds the InfoOdds entries below its container and hands each its figures, by symbol or by the
 * name of a fact; the entry writes them to its labels. ShowInfo and HideInfo switch the container,
 * and isShown reads its active flag, so there is no second state to keep in step.
 */
#include "framework/game/info/info_pages.h"

#include <algorithm>

#include "app/text/text_localizer.h"
#include "framework/game/core/ratio_ctrl.h"

REGISTER_COMPONENT(InfoOdds)
REGISTER_COMPONENT(InfoPages)
REGISTER_COMPONENT(MoreBelow)

void MoreBelow::onLate() {
  constexpr float kEnd = 0.01f;
  // place.y runs from 1 at the top to 0 at the bottom; the last hundredth already counts as the
  // end.
  const bool isLonger = m_view->content->size().y > m_view->object().size().y;
  object().get<Image>()->setEnabled(isLonger && m_view->place.y > kEnd);
}

void InfoOdds::show(const std::vector<int32_t>& figures) const {
  // Surplus figures or labels are ignored. The localizer below gets all the figures, zeros
  // included.
  for (size_t i = 0; i < figures.size() && i < m_txtOdds.size(); ++i)
    if (figures[i] != 0 || m_bShowsZero) m_txtOdds[i]->text = text::number(figures[i]);
  if (const auto words = object().get<TextLocalizerUI>()) words->tell({figures.begin(), figures.end()});
}

void InfoPages::onCreate() {
  m_goInfo->setIndex(-1);  // after the game's own sections
  m_goInfo->setActive(false);
  m_goInfoCntr->setActive(false);
}

void InfoPages::SetInfoOdds(const std::vector<std::vector<int32_t>>& bySymbol) {
  // A negative symbol becomes a huge size_t and fails the range check, so -1 is skipped like any
  // symbol without odds.
  for (const Ref<InfoOdds>& entry : m_goInfoCntr->below<InfoOdds>())
    if (entry->m_fact.empty() && size_t(entry->m_iSymbol) < bySymbol.size())
      entry->show(bySymbol[size_t(entry->m_iSymbol)]);
}

void InfoPages::tell(std::string_view fact, const std::vector<int32_t>& figures) const {
  for (const Ref<InfoOdds>& entry : m_goInfoCntr->below<InfoOdds>())
    if (entry->m_fact == fact) entry->show(figures);
}

void InfoPages::SetJpInfo(const std::vector<pX_PJPLevel>& levels) {
  constexpr size_t kLevels = 2;
  // With fewer than two levels nothing is written, and each label list is filled only if it has
  // two labels itself.
  for (size_t i = 0; i < kLevels && levels.size() >= kLevels; ++i) {
    if (m_arrBetTxt.size() >= kLevels) m_arrBetTxt[i]->text = text::number(inCents(levels[i].m_iBet));
    if (m_arrJpTxt.size() >= kLevels) m_arrJpTxt[i]->text = text::number(levels[i].m_iPercent) + "%";
  }
}

void InfoPages::SetInfoPage(int32_t jackpotMode) {
  constexpr int32_t kBonusGame = 9;
  m_goInfo->setActive(std::ranges::count(m_vecJpModes, jackpotMode) > 0);
  // Mode 9 shows entry 0, every other mode entry 1. With the default modes, 11 shows the section
  // with entry 1, while 10 hides the section altogether.
  for (size_t i = 0; i < m_vecJpKind.size(); ++i) m_vecJpKind[i]->setActive(i == (jackpotMode == kBonusGame ? 0 : 1));
}

void InfoPages::ShowInfo() {
  constexpr float kSlideTime = 0.5f;
  m_goInfoCntr->setActive(true);
  if (m_goSlotBar) m_goSlotBar->setActive(false);
  for (const Ref<Object>& o : m_vecHidden) o->setActive(false);
  for (const Ref<ScrollView>& view : m_imgInfo->below<ScrollView>()) {
    view->stop();
    view->place = {0, 1};
  }
  // The first leg is only the starting height; its time and ease are not used. The default is
  // stored, so later openings reuse the height measured here.
  if (m_vecSlide.empty()) m_vecSlide = {{m_imgInfo->size().y}, {0, kSlideTime}};
  const float x = m_imgInfo->pos().x;
  m_imgInfo->setPos({x, m_vecSlide[0].y});
  // A slide still running from an earlier opening would move the same object against the new one.
  m_slide.kill();
  Sequence legs;
  for (size_t i = 1; i < m_vecSlide.size(); ++i)
    legs.then(tween::move(m_imgInfo, {x, m_vecSlide[i].y}, m_vecSlide[i].secs).ease(m_vecSlide[i].ease));
  m_slide = legs;
  opened();
}

void InfoPages::HideInfo() {
  // Read before the container goes off, so that closed is sent only if the pages were open.
  const bool wasShown = isShown();
  m_goInfoCntr->setActive(false);
  if (m_goSlotBar) m_goSlotBar->setActive(true);
  for (const Ref<Object>& o : m_vecHidden) o->setActive(true);
  if (wasShown) closed();
}
