#include "games/fish/brindor4/sea/game_event.h"

REGISTER_COMPONENT(Brindor4::GameEvents)

namespace Brindor4 {

void GameEvents::onStart() {
  m_events = object().below<GameEvent>();
  m_Fishes->makeEventFish = {this, &GameEvents::makeFish};
  m_Network->onEventSetting.add({this, &GameEvents::take});
  m_Network->onResult.add({this, [this](const Network::BlastResult& result) {
    if (m_running) m_running->blast(result);
  }});
}

void GameEvents::take(const Network::EventSettingPacket& told) {
  const auto named = std::ranges::find(m_events, told.type(), &GameEvent::type);
  const Ref<GameEvent> event = told.isOpen() && named != m_events.end() ? *named : Ref<GameEvent>();
  if (event && event == m_running) return event->goesOn();
  if (m_running) std::exchange(m_running, {})->close();
  if (event) (m_running = event)->open();
}

std::unique_ptr<FishBase> GameEvents::makeFish(const FishPlan& plan) const {
  for (const Ref<GameEvent>& event : m_events)
    if (auto fish = event->makeFish(plan)) return fish;
  return nullptr;
}

}  // namespace Brindor4
