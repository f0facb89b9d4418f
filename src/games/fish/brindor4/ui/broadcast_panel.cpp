/*
 * Queues messages about wins and shows them in turn on a fading bar. Broadcast() fills at most two
 * places, and show() works on the front one until its showings are used up. The routine runs
 * exactly while the queue holds something, so only the first entry into an empty queue starts it.
 */
#include "games/fish/brindor4/ui/broadcast_panel.h"

#include "app/config/common_string_table.h"
#include "app/text/localization_system.h"

REGISTER_COMPONENT(Brindor4::UI::BroadcastPanel)

namespace Brindor4::UI {

void BroadcastPanel::onCreate() {
  object().get<Panel>()->alpha = 0;
  m_Network->onMessage.add({this, &BroadcastPanel::Broadcast});
}

static std::string ColorLabel(const text::Value& label) { return text::format("<color=yellow>{0}</color>", {label}); }

void BroadcastPanel::Broadcast(const Network::Brocaster& told) {
  using plexaslib::CommonStringTable;
  constexpr size_t MAX_BROADCASTER_COUNT = 2;
  // The duration comes in thousandths: 5000 becomes 5 seconds.
  Broadcaster next{
      told.priority, told.frequency, float(told.duration) * 0.001f,
      text::format(CommonStringTable::GetMsg(CommonStringTable::BD4_BROADCAST_MESSAGE),
                   {ColorLabel(told.playerLabel), ColorLabel(LocalizationSystem::GetLocalizedValue(told.awardLabel)),
                    ColorLabel(told.odds), ColorLabel(told.win)})};
  if (_broadcasterQueue.size() < MAX_BROADCASTER_COUNT) {
    _broadcasterQueue.push_back(std::move(next));
    if (_broadcasterQueue.size() == 1) start(show());
  } else if (_broadcasterQueue[1].priority >= next.priority) {
    _broadcasterQueue[1] = std::move(next);
  } else if (_broadcasterQueue[0].priority >= next.priority) {
    _broadcasterQueue[0] = std::move(next);
  } else {
    m_Network->Send_Error_Msg("Brocaster's priority is lower than others.");
  }
}

Routine BroadcastPanel::show() {
  constexpr float FADINT_TIME = 0.35f;
  constexpr double WAITING_TIME = 3;
  const Ref<Panel> bar = object().get<Panel>();
  while (true) {
    _text->text = _broadcasterQueue[0].message;
    co_await tween::fade(bar, 1, FADINT_TIME).ease(Ease::Linear);
    --_broadcasterQueue[0].frequency;
    co_await seconds(_broadcasterQueue[0].duration);
    co_await tween::fade(bar, 0, FADINT_TIME).ease(Ease::Linear);
    // A message with showings left stays in front, so it repeats before the waiting one gets its
    // turn.
    if (_broadcasterQueue[0].frequency < 1) _broadcasterQueue.erase(_broadcasterQueue.begin());
    if (_broadcasterQueue.empty()) co_return;
    co_await seconds(WAITING_TIME);
  }
}

}  // namespace Brindor4::UI
