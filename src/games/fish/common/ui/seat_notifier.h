#pragma once

#include "games/fish/common/ui/game_notifier.h"

namespace fish {

// Its banners grow at the seats. A boss's medal comes up where the boss was, and flies there.
class SeatNotifier : public GameNotifier {
 public:
  Banner CreateBonusNotification(int32_t player, const std::string& notification, bool isLocal) override;

  FIELDS_ON(GameNotifier, m_Coordinates)

 protected:
  Routine payBoss(std::string kind, BlastData, Ref<BossClaim>, Callback<void()> ended) override;

 private:
  Ref<BD2Plus_Coordinates> m_Coordinates;
};

}  // namespace fish
