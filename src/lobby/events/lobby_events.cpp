#include "lobby/events/lobby_events.h"

#include "entry/download/lobby_ab_loader.h"
#include "lobby/bars/lobby_event_manager.h"
#include "lobby/events/event_panels.h"
#include "lobby/menu/menu_list_manager.h"

REGISTER_COMPONENT(Event_BRD4PreviewTimeGet)
REGISTER_COMPONENT(Event_SlotPreviewTimeGet)
REGISTER_COMPONENT(Event_BRD4Event)
REGISTER_COMPONENT(Event_SlotEvent)
REGISTER_COMPONENT(GameIconBRD4Event)

void LobbyGameEvent::onStart() {
  m_times->m_actShowEventObj = {this, [this] { SetShowTag(true); }};
  m_times->m_actHideEventObj = {this, [this] { SetShowTag(false); }};
  if (!LobbyABLoader::Instance()) return;
  load({this, [this](Ref<Object> panel) {
    if (!panel) return;
    m_Ctrl = panel->clone(object()).get<EventPanelCtrl>();
    m_Ctrl->m_goGameTag = m_btnTag->object();
    m_Ctrl->m_goListTag = m_goListTag;
    m_btnTag->click.set({m_Ctrl.get(), &EventPanelCtrl::ShowPanel});
    SetShowTag(m_bShowTag);
  }});
}

// The icon may be waiting outside the scene.
void LobbyGameEvent::onDestroy() {
  if (m_btnTag) m_btnTag->object().destroy();
}

void LobbyGameEvent::SetShowTag(bool is) {
  m_bShowTag = is;
  if (!m_Ctrl) return;
  m_Ctrl->showTag(is);
  if (is) start(placeTags());
}

void LobbyGameEvent::ShowPanel() {
  if (m_Ctrl) m_Ctrl->ShowPanel();
}

Routine LobbyGameEvent::placeTags() {
  constexpr int32_t kPriority = 20;
  LobbyEventManager::Instance().InitNewEventIcon({m_btnTag->object(), kPriority});
  while (!scene::one<MenuListManager>()) co_await seconds(0.2);
  m_goListTag->setParent(scene::one<MenuListManager>()->m_ItemList.at(tab())->object(), Keep::Local);
}

void Event_BRD4Event::load(Callback<void(Ref<Object>)> cb) { LobbyABLoader::Instance()->loadBRD4Event(std::move(cb)); }
size_t Event_BRD4Event::tab() const { return size_t(GameType::Fishing); }

void Event_SlotEvent::load(Callback<void(Ref<Object>)> cb) { LobbyABLoader::Instance()->loadSlotEvent(std::move(cb)); }
size_t Event_SlotEvent::tab() const { return size_t(GameType::Slot); }

void GameIconBRD4Event::onUpdate() {
  constexpr int32_t kBrindor4 = 3725;
  const Ref<Event_BRD4Event> event = Event_BRD4Event::Instance();
  const bool shows = m_item->data() && m_item->data()->GetGameID() == kBrindor4 && event && event->isRunning();
  if (shows != m_BRD4EventIcon->activeSelf()) m_BRD4EventIcon->setActive(shows);
  if (!shows) return;
  const int32_t type = BRD4_LobbyEventData::Instance().m_iListedType;
  for (size_t i = 0; i < m_BRD4EventObjList.size(); ++i) m_BRD4EventObjList[i]->setActive(int32_t(i) == type);
}

void GameIconBRD4Event::ShowBRD4Panel() {
  if (const Ref<Event_BRD4Event> event = Event_BRD4Event::Instance()) event->ShowPanel();
}
