#include "games/fish/brindor4/ui/award_panel.h"

#include "games/fish/brindor4/rules/fish_kind.h"
#include "games/fish/brindor4/ui/sounds.h"
#include "games/fish/common/stage/effects.h"

REGISTER_COMPONENT(Brindor4::UI::AwardPanel)
REGISTER_COMPONENT(Brindor4::UI::ScoreRoll)
REGISTER_COMPONENT(Brindor4::UI::WinScore)

namespace Brindor4::UI {

int32_t AwardPanel::coinsFor(enumFishKind type, bool isLocal) const {
  if (!isLocal || Own(type) == FishType::NORNAL_MIN) return 2;
  return Own(type) == FishType::CRAB_WHEEL ? 10 : 5;
}

void AwardPanel::CreateScoreAndCoins(const BlastData& kill, enumFishKind type, Vec2 fishPosition) {
  start(ScoreCoinsTask(kill, type, fishPosition));
}

Routine AwardPanel::ScoreCoinsTask(BlastData kill, enumFishKind type, Vec2 fishPosition) {
  constexpr double totalTime = 1;
  SpawnTextAward(kill, fishPosition, kill.IsLocal ? TEXT_GOLDEN : TEXT_BLUE);
  co_await seconds(totalTime);
  CreateWinCoins(fishPosition, kill.Player, coinsFor(type, kill.IsLocal));
}

void AwardPanel::Settle(const Banner& banner, enumFishKind, int32_t, int32_t) {
  if (!banner.get()) return m_User->SyncUserCredit();
  banner.get()->onEnd.add({m_User.get(), [user = m_User.get()](BonusNotification&) { user->SyncUserCredit(); }});
}

ScoreRoll& AwardPanel::CreateScoreRoll(const BlastData& kill, Object& fish, Callback<void()> onFinished) {
  auto& roll = m_UiAwardPool->Spawn<ScoreRoll>(kill.IsLocal ? "goldRollScore" : "blueRollScore");
  roll.Setup(kill, fish, std::move(onFinished));
  return roll;
}

void AwardPanel::SpawnWinMoneyTips(int32_t playerID, int32_t value, bool isLocal) {
  constexpr float MOVE_DISTANCE = 150;
  const bool isBelow = m_UISystem->GetMappingID(playerID) < 2;
  Create<WinScore>(isLocal ? "winScore_own" : "winScore_other", m_UISystem->GetUIPlayer(playerID).tipsSpawnedPos())
      .Rise(value, isBelow ? MOVE_DISTANCE : -MOVE_DISTANCE);
}

Routine WinScore::rise(int32_t score, float by) {
  constexpr float MOVE_TIME = 1;
  const Ref<Label> text = object().get<Label>();
  const Vec3 from = object().pos();
  text->text = "+ " + std::to_string(score);
  for (float timer = MOVE_TIME; timer > 0; timer -= Clock::dt()) {
    object().setPos(from + Vec3{0, by * (1 - timer)});
    text->color.a = std::sqrt(timer);
    co_await frame();
  }
  BD2Plus_Pool::Recycle(object());
}

// --- the number of a big fish

constexpr int32_t ODDS_LEVELS[] = {30, 50, 100};

std::vector<int32_t> ScoreRoll::Steps(int32_t odds) {
  std::vector<int32_t> steps;
  for (const int32_t level : ODDS_LEVELS)
    if (level < odds) steps.push_back(level);
  if (odds > 0) steps.push_back(odds);
  return steps;
}

void ScoreRoll::Setup(const BlastData& kill, Object& fish, Callback<void()> onFinished) {
  m_fish = fish;
  start(roll(kill, std::move(onFinished)));
  onLate();
}

void ScoreRoll::onLate() {
  if (m_fish && m_fish->active()) object().setPos(vec3(m_Coordinates->WorldToCanvas(vec2(m_fish->worldPos()))));
}

Routine ScoreRoll::roll(BlastData kill, Callback<void()> onFinished) {
  constexpr float ROLL_DURATION = 0.8f, SCALE_AMOUNT = 0.8f, SCALE_JUMP = 1.2f, SCALE_DURATION = 0.5f;
  constexpr double WAIT_TIME = 0.1;
  const Ref<Label> text = object().first<Label>();
  text->text.clear();
  text->object().setScale(Uniform(SCALE_AMOUNT));
  object().get<Panel>()->alpha = 1;
  int32_t shown = 0;
  m_level = 0;
  for (int32_t step = 0; const int32_t odds : Steps(kill.Odds)) {
    m_level = std::min(step++, 2);
    m_Sound->PlaySFX(SoundConfig::SE_ODDS_WIN_1 + m_level);
    const int32_t from = std::exchange(shown, odds * kill.Bet);
    co_await tween::value(this, 0, 1, ROLL_DURATION, {this, [text, from, to = shown](float share) {
      text->text = std::to_string(from + int32_t(float(to - from) * share));
    }});
    text->text = std::to_string(shown);
    co_await seconds(WAIT_TIME);
    text->object().setScale(Uniform(SCALE_JUMP));
    m_Sound->PlaySFX(SoundConfig::SE_ODDS_WIN_DOT_1 + m_level);
    co_await seconds(WAIT_TIME);
    co_await tween::scale(text->object(), Uniform(SCALE_AMOUNT), SCALE_DURATION).ease(Ease::OutBack);
    co_await seconds(WAIT_TIME);
  }
  onFinished();
}

void ScoreRoll::Fade(float duration) {
  m_Sound->PlaySFX(m_level < 2 ? SoundConfig::SE_ODDS_WIN_END : SoundConfig::SE_ODDS_WIN_END_BIG);
  tween::fade(object().get<Panel>(), 0, duration).ease(Ease::Linear).onDone({this, [this] {
    m_fish = {};
    BD2Plus_Pool::Recycle(object());
  }});
}

}  // namespace Brindor4::UI
