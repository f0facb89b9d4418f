/*
 * Opens and closes the event's page by scaling its root, and switches it between the picture and
 * the records. choose alone sets which of them is seen, with the title in the picture's place
 * until one is loaded. Show opens the page without waiting for its picture.
 */
#include "games/fish/brindor3/event/event_page.h"

#include "lobby/pages/web.h"

REGISTER_COMPONENT(Brindor3::UI::EventPage)

namespace Brindor3::UI {

void EventPage::onCreate() {
  m_tfEventPageRoot->setScale({0, 0, 1});
  m_imgMask->setActive(false);
}

void EventPage::Show(const std::string& picture, bool hasHistory) {
  for (const Ref<Object>& tab : {m_btnEvent, m_btnHistory}) tab->setActive(hasHistory);
  // Stops an earlier load, which could otherwise bring its picture in over the new one.
  stopAll();
  start(loadEventImage(Event_BRD3GetRecord::GetImageSite("PopUp_02", picture)));
  Open();
}

Routine EventPage::loadEventImage(std::string site) {
  m_picture = {};
  choose(false);
  co_await loadPicture({site}, &m_picture);
  if (!m_picture) co_return;
  m_imgEvent->picture = m_picture;
  // The tab may have changed during the load, so the open one is kept.
  choose(m_recordRood->object().activeSelf());
}

void EventPage::choose(bool history) {
  m_imgEvent->setEnabled(!history && m_picture);
  m_objTitle->setActive(!history && !m_picture);
  m_recordRood->object().setActive(history);
}

void EventPage::OnHistory() {
  choose(true);
  m_recordRood->GetRecord();
}

void EventPage::Open() {
  choose(false);
  m_imgMask->setActive(true);
  tween::killOn(m_tfEventPageRoot);
  tween::scale(m_tfEventPageRoot, {1, 1, 1}, 0.3f).ease(Ease::OutBack);
}

void EventPage::Close() {
  m_imgMask->setActive(false);
  tween::killOn(m_tfEventPageRoot);
  tween::scale(m_tfEventPageRoot, {0, 0, 1}, 0.2f).ease(Ease::Linear).onDone({this, [this] { closed(); }});
}

}  // namespace Brindor3::UI
