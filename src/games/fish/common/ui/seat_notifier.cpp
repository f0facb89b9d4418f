#include "games/fish/common/ui/seat_notifier.h"

#include "games/fish/common/ui/seat_awards.h"

REGISTER_COMPONENT(fish::SeatNotifier)

namespace fish {

Banner SeatNotifier::CreateBonusNotification(int32_t player, const std::string& notification, bool) {
  auto& banner = _pool->Spawn<SeatBanner>("seatBanner");
  banner.Show(player, notification);
  return Banner(banner);
}

Routine SeatNotifier::payBoss(std::string kind, BlastData kill, Ref<BossClaim> claim, Callback<void()> ended) {
  constexpr double explosion_time = 0.8, show_award_time = 0.8, token_show_time = 5, show_win_time = 4;
  constexpr float token_wait_time = 2, token_move_time = 2;
  co_await seconds(explosion_time);
  if (!claim || claim->isReleased) {
    ended();
    co_return;
  }
  const Banner banner = CreateBonusNotification(kill.Player, kind, kill.IsLocal);
  banner.get()->onEnd.add({claim.get(), &BossClaim::endToken});
  co_await seconds(show_award_time);
  if (claim && !claim->isReleased && banner.get()) {
    claim->token = _pool->Spawn<BossToken>("bossToken");
    claim->token->Show(kind);
    Object& token = claim->token->object();
    token.setPos(vec3(m_Coordinates->WorldToCanvas(claim->at)));
    const Vec2 slot = dynamic_cast<SeatBanner&>(*banner.get()).tokenPosition();
    tween::move(token, vec3(slot), token_move_time).delay(token_wait_time);
  }
  co_await seconds(token_show_time);
  banner.SetValue(kill.Win());
  co_await seconds(show_win_time);
  banner.End();
  ended();
}

}  // namespace fish
