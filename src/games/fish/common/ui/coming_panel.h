#pragma once

#include <deque>

#include "games/fish/common/ui/fish_notification.h"

namespace fish {

// Says which bonus fish are about to come, one after the other.
class ComingPanel : public FishNotification {
 public:
  void Notify(enumFishKind) override;
  FIELDS_ON(FishNotification, _comingTransform, _tfComingFrame)

 private:
  Routine showAll();

  Ref<Object> _comingTransform, _tfComingFrame;
  std::deque<enumFishKind> _queNotify;
  Run m_showing;
};

}  // namespace fish
