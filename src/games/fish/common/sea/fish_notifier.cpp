/*
 * Moves bonus fish from a map sorted by time into a queue, and lets them out one by one as the
 * timer allows.
 */
#include "games/fish/common/sea/fish_notifier.h"

namespace fish {

void FishNotifier::AddNotification(float time, enumFishKind kind) { _notifications.emplace(time, kind); }

void FishNotifier::SetGameTime(float time) {
  _notifyTimer = time;
  _notifications.erase(_notifications.begin(), _notifications.upper_bound(time));
}

std::optional<enumFishKind> FishNotifier::Update(float gameTime) {
  constexpr float NOTIFICATION_TIME = 2, kApart = 1.5f;
  // Two fish due at 10 are queued from 8 on, one a call, and returned at about 8 and 9.5.
  if (!_notifications.empty() && _notifications.begin()->first - gameTime <= NOTIFICATION_TIME)
    _queue.push_back(_notifications.extract(_notifications.begin()).mapped());
  if (_queue.empty() || gameTime < _notifyTimer) return {};
  _notifyTimer = gameTime + kApart;
  const enumFishKind next = _queue.front();
  _queue.pop_front();
  return next;
}

}  // namespace fish
