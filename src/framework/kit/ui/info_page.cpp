/*
 * Opens and closes a page by comparing, at each update, what is wanted with what is shown.
 * Requests only set a flag; the update does the switching, and while nothing changes it advances
 * the slide.
 */
#include "framework/kit/ui/info_page.h"

#include "framework/kit/anim/tween_setting.h"
#include "framework/kit/runtime/game_log.h"
#include "framework/kit/sound/sound_player.h"

REGISTER_COMPONENT(kit::InfoPageCtl)

namespace kit {

void InfoPageCtl::onStart() {
  m_container->setActive(false);
  if (!m_dragObj) return;
  // Each touch starts as a tap and becomes a scroll once dragging begins, so that lifting the
  // finger after a scroll does not close the page.
  m_dragObj->down.add({this, [this](const Pointer&) { m_beScrolled = false; }});
  m_dragObj->click.add({this, &InfoPageCtl::onTouched});
  if (m_scrollView) m_scrollView->dragBegin.add({this, [this](const Pointer&) { m_beScrolled = true; }});
}

void InfoPageCtl::onTouched() {
  if (m_tw.isPlaying() || m_beScrolled) return;
  GameLog::Log("triger hide info page");
  Close();
}

void InfoPageCtl::onUpdate() {
  // An open page also closes if `ready` turns false.
  const bool wanted = m_beRequireShow && (!ready || ready());
  if (wanted == m_beOpen) return m_tw.Update(Clock::dt());
  m_beOpen = wanted;
  if (wanted) return open();
  m_tw.Reset();
  m_container->setActive(false);
  if (m_closeSound) SoundPlayer::Play(m_closeSound);
  closed();
}

void InfoPageCtl::open() {
  SoundPlayer::Play(m_openSound, false, m_openVolume);
  // Raised before the container is shown, so listeners can fill in the page unseen.
  opening();
  m_container->setActive(true);
  showPage(0);
  if (m_scrollView) {
    m_scrollView->stop();
    m_scrollView->place = {0, 1};
  }
  if (!m_slideId.empty()) return TweenLineSetting::Play(m_tw, m_slideId, m_slides, {this, [this] { opened(); }});
  if (m_slides)
    for (Component* part : m_slides->components())
      if (auto* tween = dynamic_cast<ComponentTween*>(part)) {
        tween->reset();
        tween->play();
      }
  opened();
}

void InfoPageCtl::turn(int by) {
  if (m_pages.empty()) return;
  SoundPlayer::Play(m_turnSound);
  // The size is added before the step so that going back wraps: on page 0 of 3, 0 + 3 - 1 gives 2.
  showPage((m_curPageIndex + m_pages.size() + size_t(by)) % m_pages.size());
}

void InfoPageCtl::showPage(size_t index) {
  m_curPageIndex = index;
  for (size_t i = 0; i < m_pages.size(); ++i) m_pages[i]->setActive(i == index);
  if (m_pageNum) m_pageNum->text = text::format("{0}/{1}", {index + 1, m_pages.size()});
}

}  // namespace kit
