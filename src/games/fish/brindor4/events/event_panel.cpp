/*
 * Loads the lobby's event window as a clone under this object, and opens it by itself once the
 * player has been quiet. Loading may end at a later time, so SwitchEventType and Toggle store what
 * is wanted, and show applies it when both the window and the type are there. Without a loader the
 * button stays hidden, and the calls store their values or do nothing.
 */
#include "games/fish/brindor4/events/event_panel.h"

#include "entry/download/lobby_ab_loader.h"
#include "entry/visit.h"
#include "lobby/news/calm.h"
#include "lobby/pages/page_parts.h"

REGISTER_COMPONENT(Brindor4::EventPanel)

namespace Brindor4 {

void EventPanel::onStart() {
  EventInfoBtn->setActive(false);
  if (!LobbyABLoader::Instance()) return;
  LobbyABLoader::Instance()->loadBRD4Event({this, [this](Ref<Object> panel) {
    if (!panel) return;
    EventInfoCtrl = panel->clone(object()).get<Event_BRD4LobbyCtrl>();
    if (m_type >= 0) show();
  }});
}

void EventPanel::SwitchEventType(int32_t setListIndex, bool InstantiateIcon) {
  m_type = setListIndex;
  m_hasIcon = InstantiateIcon;
  if (EventInfoCtrl) show();
}

void EventPanel::Toggle(bool isOn) {
  m_isOn = isOn;
  m_opening.stop();
  if (!EventInfoCtrl) return;
  EventInfoBtn->setActive(isOn && !EventInfoBtn->children().empty());
  if (!isOn)
    EventInfoCtrl->ClosePanel();
  else if (s_opened != std::pair(Visit::number(), m_type))
    m_opening = start(openWhenCalm());
}

Routine EventPanel::openWhenCalm() {
  constexpr float kCalm = 5;  // longer than a player takes to aim
  // A frame that isn't calm sets the time back to zero: after three quiet seconds and a touch,
  // five full ones are needed again.
  for (float calm = 0; calm < kCalm; calm = isCalm() ? calm + Clock::dt() : 0) co_await frame();
  // Static, so it outlives this panel; it keeps only the last pair.
  s_opened = {Visit::number(), m_type};
  EventInfoCtrl->ShowPanel();
}

// Nothing to see, and nobody fires.
bool EventPanel::isCalm() const {
  const fish::Fort& fort = m_Forts->GetLocalFort();
  const bool hasWeapon = fort.LockStatus() & ~fish::Fort::LOCK_SYSTEM;
  return !hasWeapon && !fort.m_autoShoot && !fort.input().isTouch() && news::isCalm();
}

void EventPanel::ShowPanel() {
  if (EventInfoCtrl) EventInfoCtrl->ShowPanel();
}

void EventPanel::SwitchEvent() {
  ShowPanel();
  if (EventInfoCtrl) EventInfoCtrl->SwitchEvent();
}

void EventPanel::SwitchRecord() {
  ShowPanel();
  if (EventInfoCtrl) EventInfoCtrl->SwitchRecord();
}

void EventPanel::show() {
  destroyChildren(*EventInfoBtn);
  EventInfoCtrl->SwitchEventType(m_type);
  if (m_hasIcon) EventInfoCtrl->InstantiateFishTag(EventInfoBtn);
  Toggle(m_isOn);
}

}  // namespace Brindor4
