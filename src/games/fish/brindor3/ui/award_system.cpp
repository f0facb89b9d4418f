/*
 * Puts the wins on screen: a number that counts up at a big fish, the jackpot's shower of coins,
 * the board of a firestorm, and the log entry for the player's own win. AwardSystem spawns pooled
 * objects and hands them their data along with a callback; EventCoin and RollScoreAward then run
 * as routines and recycle themselves at the end. The callbacks carry the result back: the last
 * coin pays the jackpot, and the number reports once its last stage has been held.
 */
#include "games/fish/brindor3/ui/award_system.h"

#include "games/fish/common/stage/effects.h"
#include "games/fish/common/ui/bonus_effect_bg.h"

REGISTER_COMPONENT(Brindor3::AwardSystem)
REGISTER_COMPONENT(Brindor3::EventCoin)
REGISTER_COMPONENT(Brindor3::RollScoreAward)

namespace Brindor3 {

void AwardSystem::CreateRollScoreAward(const BlastData& kill, Object& fish, Callback<void()> endCallback) {
  m_UiAwardPool->Spawn<RollScoreAward>(kill.IsLocal ? "goldRollScore" : "blueRollScore")
      .Initialize(kill, fish, std::move(endCallback));
}

void AwardSystem::paid(enumFishKind fish, const BlastData& kill) {
  if (kill.IsLocal) Settle({}, fish, kill.Odds, kill.Bet);
}

// Without a banner the win is logged at once; with one, the entry waits for its onEnd. The handler
// holds its own copy of log, because the local one is gone when this returns.
void AwardSystem::Settle(const Banner& banner, enumFishKind fish, int32_t odds, int32_t bet) {
  const Callback<void()> log{this, [this, fish, odds, bet] { m_User->logWin(enumName(Fish::Own(fish)), odds, bet); }};
  if (!banner.get()) return log();
  banner.get()->onEnd.add({this, [log] { log(); }});
}

UI::FirestormPanel& AwardSystem::createStormPanel(int32_t player, Vec2 seat) {
  constexpr Vec2 kBesideTheBarrel{-195, 70};
  const Vec2 at = m_Coordinates->WorldToCanvas(seat);
  // The board sits towards the middle of the canvas: a seat at y 300 gets it at 230, one at y -300
  // at -230. The shift to the left is the same for both.
  const Vec2 place = at + Vec2{kBesideTheBarrel.x, at.y > 0 ? -kBesideTheBarrel.y : kBesideTheBarrel.y};
  auto& panel = m_UiAwardPool->Spawn<UI::FirestormPanel>("ui_FireStorm", place);
  m_stormPanels.at(size_t(player)) = panel;
  return panel;
}

// --- the coins of the jackpot

Routine AwardSystem::shower(Vec2 from, int32_t size, int32_t win) {
  constexpr double kApart = 0.055;
  constexpr int kCoins[] = {5, 10, 50};
  const int32_t player = m_UISystem->ownSeat();
  // 100 percent gives 50 coins, 80 gives 10, anything less 5. At 0.055 seconds apart, 50 coins
  // take 2.75 seconds to come out.
  const int count = kCoins[size >= 100 ? 2 : size >= 80 ? 1 : 0];
  for (int i = 0; i < count; ++i) {
    const float angle = anyAngle(), share = float(size) / 100;
    const Vec2 aside = RotateXY({Random::global().range(0.f, 70.f), 0}, angle);
    Callback<void()> onFinished;
    // The win is paid whole by the last coin, which also ends the waiting that awaitEventWin
    // began. The coins fly equally long, so the last to start is the last to land.
    if (i + 1 == count)
      onFinished = {this, [this, player, win] {
        Pay(player, win);
        m_UISystem->awaitWin(player, false);
        m_User->logJackpot(win);
      }};
    m_UiAwardPool->Spawn<EventCoin>("eventCoin")
        .Initialize(from + Vec2{aside.x, aside.y / 2} * share, m_UISystem->GetUIPlayer(player).coinRecyclePos(), share,
                    onFinished);
    co_await seconds(kApart);
  }
}

Routine EventCoin::fly(Vec2 from, Vec2 destination, float size, Callback<void()> onFinished) {
  constexpr float DEF_JUMP_Y = 150, kBelow = 90;
  object().setPos({from.x, from.y - kBelow});
  object().setScale(Uniform(0.45f));
  const Ref<Image> coin = object().get<Image>();
  coin->color.a = 0;
  tween::fade(coin, 1, 0.1f).ease(Ease::OutCubic);
  tween::scale(object(), Uniform(size), 0.3f).ease(Ease::OutCubic);
  co_await tween::move(object(), {from.x, from.y - kBelow + DEF_JUMP_Y}, 0.3f).ease(Ease::OutCirc);
  co_await tween::move(object(), vec3(from), 0.6f).ease(Ease::OutBounce);
  tween::scale(object(), Uniform(0.5f), 0.55f);
  co_await tween::move(object(), vec3(destination), 1).ease(Ease::InOutCubic);
  if (onFinished) onFinished();
  BD2Plus_Pool::Recycle(object());
}

// --- the number of a big fish

std::vector<int32_t> RollScoreAward::oddsLevels(int32_t odds) {
  std::vector<int32_t> levels;
  // Only levels below the odds count, so the final one is not listed twice: 120 gives 30, 50, 100,
  // 120, while 50 gives 30, 50 and 20 gives just 20.
  for (const int32_t level : {30, 50, 100})
    if (level < odds) levels.push_back(level);
  levels.push_back(odds);
  return levels;
}

void RollScoreAward::Initialize(const BlastData& kill, Object& fish, Callback<void()> endCallback) {
  _fishTransform = fish;
  start(roll(kill, std::move(endCallback)));
  // Places the number at the fish right away, so it doesn't begin where its last use left it.
  onLate();
}

// Once the fish is inactive the number stays where it last was.
void RollScoreAward::onLate() {
  if (_fishTransform && _fishTransform->active())
    object().setPos(vec3(m_Coordinates->WorldToCanvas(vec2(_fishTransform->worldPos()))));
}

Routine RollScoreAward::roll(BlastData kill, Callback<void()> endCallback) {
  constexpr float score_roll_time = 1.25f, scale_time = 0.3f, wait_time = 0.75f, fade_time = 1;
  const Ref<Label> text = object().first<Label>();
  const Ref<Panel> whole = object().get<Panel>();
  const float offset = OffsetOf(kill.IsLocal);
  const std::vector<int32_t> levels = oddsLevels(kill.Odds);
  whole->alpha = 1;
  int32_t shown = 0;
  for (int32_t level = 0; level < int32_t(levels.size()); ++level) {
    // With odds 120 and a bet of 10 the stages end at 300, 500, 1000 and 1200; each starts from
    // where the one before ended.
    const int32_t from = shown, to = levels[size_t(level)] * kill.Bet;
    m_rolling.Play(*m_Sound, Sfx::SFX_MONEY_ROLLING_1 + std::min(level, 2), Channel::BonusLoop, offset);
    // The exact target is written once 1.25 seconds have passed, so rounding leaves no rest. A
    // stage with nothing to add is skipped here, though its sound and pause remain.
    for (float time = 0; shown != to; time += Clock::dt()) {
      shown = time < score_roll_time ? from + int32_t(float(to - from) * (time / score_roll_time)) : to;
      text->text = std::to_string(shown);
      co_await frame();
    }
    m_rolling.Stop();
    m_Sound->PlaySFX(Sfx::SFX_MOENY_ROLLING_BREAK_1 + std::min(level, 2), offset);
    tween::scale(text->object(), Uniform(1.5f), scale_time).ease(Ease::InOutQuad).loops(2, true);
    co_await seconds(scale_time + wait_time);
  }
  m_Sound->PlaySFX(levels.size() < 3 ? Sfx::SFX_MONEY_ROLLING_END_1 : Sfx::SFX_MONEY_ROLLING_END_2, offset);
  tween::fade(whole, 0, fade_time).ease(Ease::Linear);
  // The caller hears of the end as the fade begins, not a second later when the object goes back.
  endCallback();
  co_await seconds(fade_time);
  // The pooled object must forget its fish, or onLate could follow it in the next use.
  _fishTransform = {};
  BD2Plus_Pool::Recycle(object());
}

}  // namespace Brindor3
