#pragma once

#include <deque>

#include "games/fish/common/ui/fish_notification.h"

namespace Brindor3::UI {

// Says which bonus fish are about to come, one after the other.
class ComingPanel : public fish::FishNotification {
 public:
  void Notify(fish::enumFishKind) override;
  FIELDS_ON(fish::FishNotification, _comingTransform, _tfComingFrame)

 private:
  Routine showAll();

  Ref<Object> _comingTransform, _tfComingFrame;
  std::deque<fish::enumFishKind> _queNotify;
  Run m_showing;
};

}  // namespace Brindor3::UI
