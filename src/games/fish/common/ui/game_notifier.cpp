/*
 * Times the announcements with coroutines and takes banners and medals from the pool. Each boss
 * notice or payment runs in a coroutine of its own, so several may overlap. payBoss looks at the
 * claim before the medal and again before the banner, then ties the medal to the banner through
 * the banner's events.
 */
#include "games/fish/common/ui/game_notifier.h"

REGISTER_COMPONENT(fish::GameNotifier)

namespace fish {

void GameNotifier::FishNotify(enumFishKind kind) {
  m_Sound->PlaySFX(Sfx::SFX_SPECIAL_FISH_NOTIFY);
  fishNotification->Notify(kind);
}

void GameNotifier::BossNotify(enumFishKind kind, bool alarm) { start(BossNotifyInternal(kind, alarm)); }

Routine GameNotifier::BossNotifyInternal(enumFishKind kind, bool alarm) {
  if (alarm) {
    // With the alarm the band comes six seconds after the call, one second behind the alarm
    // itself.
    co_await seconds(5);
    m_Camera->Alarm(true);
    co_await seconds(1);
  }
  m_Sound->PlaySFX(Sfx::SFX_BOSS_NOTIFY);
  bossNotification->Notify(kind);
}

Banner GameNotifier::CreateBonusNotification(int32_t player, const std::string& notification, bool isLocal) {
  auto& banner = _pool->Spawn<BonusNotification>(isLocal ? "bonusNotification" : "syncBonusNotification");
  banner.Show(player, notification);
  return Banner(banner);
}

void GameNotifier::ShowBossBonus(std::string kind, const BlastData& kill, BossClaim& claim, Callback<void()> ended) {
  start(payBoss(std::move(kind), kill, claim, std::move(ended)));
}

Routine GameNotifier::payBoss(std::string kind, BlastData kill, Ref<BossClaim> claim, Callback<void()> ended) {
  co_await realSeconds(1);
  if (claim && !claim->isReleased) {
    claim->token = _pool->Spawn<BossToken>("bossToken");
    claim->token->Show(kind);
  }
  co_await seconds(2);
  if (!claim || claim->isReleased) {
    ended();
    co_return;
  }

  const Banner banner = CreateBonusNotification(kill.Player, kind, kill.IsLocal);
  // The token is looked up at each move, not captured: once endToken has emptied the claim, later
  // moves of the banner do nothing.
  const Callback<void(BonusNotification&)> follow{this, [this, claim, player = kill.Player](BonusNotification& moved) {
    if (claim && claim->token)
      claim->token->Move(m_UISystem->GetUIPlayer(player).GetBossTokenPosition(vec2(moved.object().pos())));
  }};
  BonusNotification& shown = *banner.get();
  shown.onMoved.add(follow);
  shown.onMoveOut.add(follow);
  shown.onEnd.add({claim.get(), &BossClaim::endToken});
  // If the kill is not local, the medal sets off for the banner at once; a local one waits until
  // the banner reports a move.
  if (!kill.IsLocal) follow(shown);
  co_await seconds(3.5);
  banner.SetValue(kill.Bet, kill.Odds);
  co_await seconds(6);
  banner.End();
  ended();
}

void GameNotifier::Cleanup() {
  // The coroutines stop first, or payBoss could spawn another banner after the loop below has
  // ended those present.
  stopAll();
  bossNotification->CancelNotify();
  for (const Ref<BonusNotification>& banner : _pool->object().below<BonusNotification>(false)) banner->ForceEnd();
}

}  // namespace fish
