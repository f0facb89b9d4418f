#pragma once

#include "games/fish/common/ui/game_notifier.h"

namespace Brindor3 {

// Its banners grow at the seats. A boss's medal comes up where the boss was, and flies there.
class GameNotifier : public fishing::GameNotifier {
 public:
  fishing::Banner CreateBonusNotification(int32_t player, const std::string& notification, bool isLocal) override;

  FIELDS_ON(fishing::GameNotifier, m_Coordinates)

 protected:
  Routine payBoss(std::string kind, fishing::BlastData, Ref<fishing::BossClaim>, Callback<void()> ended) override;

 private:
  Ref<fishing::BD2Plus_Coordinates> m_Coordinates;
};

}  // namespace Brindor3
