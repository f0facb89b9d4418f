#pragma once

#include "games/fish/common/forts/bonus_controller.h"

namespace fish {

// The flame thrower, which any hit may bring. After a while it fires by itself and for nothing, while its time
// lasts; its kills add up to a base win, and some bring more time or a higher multiplier. The server's last result,
// whose serial is 0, names both factors.
class BD2Plus_FlameBonusController : public BonusController {
 public:
  void Begin(const BlastResultInfo&, FishBase* killed) override;
  void UpdateState(const BlastResultInfo&) override;
  void Cleanup() override;
  void Cleanup(int32_t player) override;
  int32_t GetBulletCode();  // the serial of the next flame bullet

 protected:
  struct FlameInfo {
    int32_t bet = 0, totalWin = 0, odds = 0;
    int32_t prevCannon = 0;
    Banner notification;
    bool isActive = false;
    Run ending;
  };
  FlameMenu& menu() const { return stage().ui->GetFlameMenu(); }
  virtual int32_t cannonAfterwards(const Fort&) const;                // asked as it begins
  virtual void settled(int32_t /*win*/, int32_t /*bet*/) {}           // the player's own, and it has been on show
  virtual int32_t readyTime(int32_t /*seconds*/) const { return 8; }  // of so many, until it fires
  virtual float rollTime() const { return 0; }  // of a win, before it stands for a while; 0: as on other banners

 private:
  static constexpr int32_t INIT_BONUS_ID = 5000;

  void createLocal(int32_t player, int32_t milliseconds);
  void BeginFlame(int32_t player);
  void OnTimeUp(int32_t player);
  void stopFiring(int32_t player);
  void collect(FlameInfo&, const BlastResultInfo&);
  void finish(int32_t player, int32_t odds, int32_t baseWin);
  Routine giveUpWaiting(int32_t player);
  Routine EndNotificationInternal(int32_t player, int32_t win);
  void restore(int32_t player);

  std::array<FlameInfo, MAX_PLAYERS> _flameInfos;
  int32_t _retBulletCode = INIT_BONUS_ID;
  Run m_waiting;
};

}  // namespace fish
