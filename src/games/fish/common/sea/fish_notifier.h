#pragma once

#include <deque>
#include <map>
#include <optional>

#include "games/fish/common/rules/fish_kind.h"

namespace fish {

// Says when a bonus fish is to be announced: two seconds before it comes, and never two within a second and a half.
class FishNotifier {
 public:
  void AddNotification(float time, enumFishKind);
  void SetGameTime(float time);  // those that are due by then are not announced
  std::optional<enumFishKind> Update(float gameTime);
  void Cleanup() { *this = {}; }

 private:
  std::multimap<float, enumFishKind> _notifications;
  std::deque<enumFishKind> _queue;
  float _notifyTimer = 0;
};

}  // namespace fish
