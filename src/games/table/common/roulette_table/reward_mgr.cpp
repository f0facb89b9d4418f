/*
 * Brings up one of two win banners over the mask, lets it grow and rolls the amount up from zero.
 * Without a win it shows nothing, yet still waits out the closing stay.
 */
#include "games/table/common/roulette_table/reward_mgr.h"

#include "framework/game/ui/number_animation.h"

REGISTER_COMPONENT(RL_RewardMgr)

void RL_RewardMgr::init() {
  for (const Ref<Object>& part : {m_mask, m_youWin, m_bigWin}) part->setActive(false);
}

Routine RL_RewardMgr::show(int64_t money, bool isBig) {
  constexpr float kGrowTime = 0.6f, kStayTime = 2;
  if (money > 0) {
    const Ref<Object> banner = isBig ? m_bigWin : m_youWin;
    const Ref<PX_NumberAnimation> amount = banner->first<PX_NumberAnimation>();
    const double rollTime = isBig ? 2 : 1;
    // Scale and figure are set back before the growth, so an earlier win's size and amount do not
    // show.
    banner->setScale({0, 0, 1});
    banner->setActive(true);
    m_mask->setActive(true);
    amount->SetTargetNumberNow(0);
    co_await tween::scale(banner, {1, 1, 1}, kGrowTime).ease(Ease::InOutBack);
    amount->SetRollingTime(rollTime);
    amount->SetTargetNumber(double(money));
    co_await seconds(rollTime);
  }
  co_await seconds(kStayTime);
}
