#include "lobby/events/event_panels.h"

#include "app/config/game_config.h"
#include "app/main/game_app.h"
#include "entry/download/fetch.h"
#include "lobby/events/event_records.h"
#include "lobby/pages/page_parts.h"
#include "lobby/pages/web.h"

REGISTER_COMPONENT(Event_BRD4LobbyCtrl)
REGISTER_COMPONENT(Event_SlotLobbyCtrl)

const EventPanelCtrl::EventSet* EventPanelCtrl::eventSet() const {
  return size_t(eventType()) < m_EventSetList.size() ? &m_EventSetList[size_t(eventType())] : nullptr;
}

void EventPanelCtrl::setting() {
  const EventSet* set = eventSet();
  if (!set || std::exchange(m_bSet, true)) return;
  if (m_goListTag && set->m_prefabListTag) addRow(*set->m_prefabListTag, *m_goListTag);
  if (m_goGameTag && set->m_prefabGameTag) addRow(*set->m_prefabGameTag, *m_goGameTag);
  m_LabelCtrl->object().setActive(!set->m_bOldVersion);
  m_btnEvent->object().setActive(set->m_bOldVersion);
  m_btnRecord->object().setActive(set->m_bOldVersion);
  m_LabelCtrl->setLabel(*set);
}

void EventPanelCtrl::forgetEvent() {
  m_bSet = false;
  m_texture = {};
  m_corLoadEventPic.stop();
}

void EventPanelCtrl::showTag(bool is) {
  if (is) setting();
  for (const Ref<Object>& holder : {m_goGameTag, m_goListTag})
    if (holder) holder->setActive(is);
}

void EventPanelCtrl::ShowPanel() {
  setting();
  if (GameApp::isGameLoading()) return;
  const Ref<RaycastBlocker> blocker = RaycastBlocker::Instance();
  if (blocker && !m_goEventPanelRoot->activeSelf()) blocker->block(object());
  m_goEventPanelRoot->setActive(true);
  SwitchEvent();
}

void EventPanelCtrl::ClosePanel() {
  m_goEventPanelRoot->setActive(false);
  m_goLoading->setActive(false);
  if (const Ref<RaycastBlocker> blocker = RaycastBlocker::Instance()) blocker->unblock(object());
}

void EventPanelCtrl::SwitchEvent() {
  m_btnEvent->interactable = false;
  m_btnRecord->interactable = true;
  showRecords(false);
  m_rawPopUp->picture = m_texture;
  m_rawPopUp->setEnabled(bool(m_texture));
  m_goLoading->setActive(!m_texture);
  if (!m_texture && !m_corLoadEventPic.running()) m_corLoadEventPic = start(loadEventPic());
}

void EventPanelCtrl::SwitchRecord() {
  m_btnEvent->interactable = true;
  m_btnRecord->interactable = false;
  m_rawPopUp->setEnabled(false);
  m_goLoading->setActive(false);
  showRecords(true);
}

Routine EventPanelCtrl::loadEventPic() {
  co_await loadPicture(
      {plexaslib::GameConfig_PX::GetPXGlobalPopupPicURL() + "BRD4Event/" + pictureName() + ".jpg" + breaksCaches()},
      &m_texture);
  m_goLoading->setActive(false);
  if (m_texture && !m_btnEvent->interactable) SwitchEvent();
}

void Event_BRD4LobbyCtrl::SwitchEventType(int32_t setListIndex) {
  if (std::exchange(BRD4_LobbyEventData::Instance().m_iEventType, setListIndex) == setListIndex) return;
  forgetEvent();
  setting();
  if (m_goEventPanelRoot->activeSelf() && !m_btnEvent->interactable) SwitchEvent();
}

Ref<Object> Event_BRD4LobbyCtrl::InstantiateFishTag(Ref<Object> parent) const {
  const EventSet* set = eventSet();
  if (!parent || !set || !set->m_prefabListTag) return {};
  return addRow(*set->m_prefabListTag, *parent);
}

std::string Event_BRD4LobbyCtrl::pictureName() const {
  const int32_t puzzle = BRD4_LobbyEventData::Instance().m_arrPuzzleImageID[2];
  return text::format(eventType() == 0 && puzzle != -1 ? "Event_{0:D2}_{1:D2}" : "Event_{0:D2}", {eventType(), puzzle});
}

void Event_BRD4LobbyCtrl::showRecords(bool is) { m_records->Toggle(is); }
