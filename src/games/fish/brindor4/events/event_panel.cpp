#include "games/fish/brindor4/events/event_panel.h"

#include "entry/download/lobby_ab_loader.h"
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
  if (!EventInfoCtrl) return;
  EventInfoBtn->setActive(isOn && !EventInfoBtn->children().empty());
  if (isOn)
    EventInfoCtrl->ShowPanel();
  else
    EventInfoCtrl->ClosePanel();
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
