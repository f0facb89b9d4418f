#pragma once

#include "games/fish/common/ui/game_notifier.h"

namespace Brindor3 {

// Its banners grow at the seats. A boss's medal comes up where the boss was, and flies there.
class GameNotifier : public fish::GameNotifier {
 public:
  fish::Banner CreateBonusNotification(int32_t player, const std::string& notification, bool isLocal) override;

  FIELDS_ON(fish::GameNotifier, m_Coordinates)

 protected:
  Routine payBoss(std::string kind, fish::BlastData, Ref<fish::BossClaim>, Callback<void()> ended) override;

 private:
  Ref<fish::BD2Plus_Coordinates> m_Coordinates;
};

}  // namespace Brindor3
