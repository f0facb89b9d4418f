#pragma once

#include "games/fish/common/stage/pool.h"
#include "games/fish/common/ui/bonus_notification.h"
#include "games/fish/common/ui/boss_notification.h"
#include "games/fish/common/ui/boss_token.h"
#include "games/fish/common/ui/fish_notification.h"
#include "games/fish/common/ui/ui_system.h"

namespace fish {

// The game's announcements: a bonus fish or a boss that is about to come, the seats' banners, a caught boss's medal.
class GameNotifier : public Component {
 public:
  void FishNotify(enumFishKind);
  void BossNotify(enumFishKind, bool alarm = true);  // without it, at once
  virtual Banner CreateBonusNotification(int32_t player, const std::string& notification, bool isLocal);
  // A second after a boss has died: its medal, then the banner that pays it. `ended` is told even if none came.
  void ShowBossBonus(std::string kind, const BlastData&, BossClaim&, Callback<void()> ended);
  void Cleanup();

  FIELDS(fishNotification, bossNotification, _pool, m_UISystem, m_Camera, m_Sound)

 protected:
  virtual Routine payBoss(std::string kind, BlastData, Ref<BossClaim>, Callback<void()> ended);

  Ref<BD2Plus_Pool> _pool;
  Ref<BD2Plus_UISystem> m_UISystem;

 private:
  Routine BossNotifyInternal(enumFishKind, bool alarm);

  Ref<BossNotification> bossNotification;
  Ref<BD2Plus_CameraManager> m_Camera;
  Ref<BD2Plus_SoundManager> m_Sound;

  Ref<FishNotification> fishNotification;
};

}  // namespace fish
