/*
 * Runs an event fish from its appearance to its payment, and holds the steps that such events
 * share. Guest passes its changes on to its FishEvent through appears, swims, rises, leaves and
 * pays, and the event answers with sounds, titles and coins. Network results fill m_told by fish,
 * from which valueOfCatch reads later. The routines for a win make the banner climb, send the
 * coins and then settle, in the order that the derived event chooses.
 */
#include "games/fish/brindor4/events/fish_event.h"

#include "games/fish/common/stage/effects.h"

namespace Brindor4 {

// --- the fish

void Guest::OnSpawned() {
  EventFish::OnSpawned();
  m_Transform->setScale(Uniform(1));
  m_gifts = 0;
  m_isLeaving = false;
  m_event->appears(*this);
}

void Guest::Leave() {
  EventFish::Leave();
  m_isLeaving = true;
  voice.Stop();
}

void Guest::OnDespawned() {
  voice.Stop();
  if (m_event) m_event->leaves(*this);
}

void Guest::UpdateMoving(float gameTime) {
  EventFish::UpdateMoving(gameTime);
  // A leaving fish still moves, but its event no longer hears of it, so nothing new is begun for
  // it.
  if (isSpawned() && !m_isLeaving) m_event->swims(*this, Info().EndTime - gameTime);
}

void Guest::Rise(int32_t odds, int32_t level, bool isNew) {
  // The level before the change goes to rises; a new fish reports its own level, so that it
  // doesn't look like a rise.
  const int32_t before = isNew ? level : m_level;
  // Later news can't lower the odds: at 80, a call with 60 keeps 80. The level follows the same
  // rule unless the event lets it sink.
  m_odds = isNew ? odds : std::max(m_odds, odds);
  m_level = isNew || m_event->maySink() ? level : std::max(m_level, level);
  if (isSpawned()) m_event->rises(*this, before);
}

void Guest::Catch() { m_event->pays(*this, m_BlastData); }

void Guest::shakeOutGifts(bool anew) {
  constexpr float kTakes = 1.5f;
  // Counts overlapping calls: only the first shows the effect, unless anew asks for another, and
  // the swimming clip returns when the last has run out and the fish still moves.
  if (m_gifts++ == 0 || anew) stage().effects->Create("gifts", position(), stage().camera->upright(), kTakes);
  playClip("get");
  after(kTakes, {this, [this] {
    if (--m_gifts == 0 && state() == State::MOVING) playClip("swim");
  }});
}

void Guest::ToGetting() {
  EventFish::ToGetting();
  playClip("get");
  voice.Stop();
}

int32_t Guest::valueOfCatch() const {
  const auto told = m_event->m_told.find(Info().SID);
  // Falls back to the fish's own level when no result has named it.
  return told == m_event->m_told.end() ? m_level : told->second;
}

std::vector<Vec2> Guest::Areas() const {
  std::vector<Vec2> all;
  if (!isSpawned()) return all;  // its level has ended
  for (const Ref<Object>& area : identifier()->colliders->children()) all.push_back(vec2(area->worldPos()));
  return all;
}

Vec2 Guest::middle() const {
  const std::vector<Vec2> areas = Areas();
  // Of five areas the one at index 2. The fish must be spawned and have an area, since at throws
  // on an empty list.
  return areas.at(areas.size() / 2);
}

Routine Tremble(Ref<Guest> fish, double duration, float width) {
  const ShakeProperties shaking{.frequency = 40, .mangnitude = width, .duration = float(duration)};
  const Vec2 place = fish->position();
  for (double left = duration; left > 0 && fish && fish->isSpawned(); left -= Clock::dt()) {
    // Each offset is added to the place where it stood at first, so the shaking can't add up to a
    // drift.
    fish->transform()->setPos(vec3(place + shaking.offsetAt(float(left))));
    co_await frame();
  }
}

Routine ClimbWithCoins(Ref<BD2Plus_SoundManager> sound, Banner banner, int32_t bet, int32_t odds, int32_t shownOdds,
                       float volume) {
  constexpr double kBetweenCoins = 0.125, kRolls = 1, kMakesRoom = 0.75, kJumps = 0.5;
  constexpr int32_t kStepSounds = 3;
  // Odds of 100 climb by 30: 30, 60, 90 and 100.
  const int32_t step = odds <= 50 ? 10 : odds <= 150 ? 30 : 200;
  // A banner that shows nothing yet gets 1.75 seconds, or 14 coin sounds, for its first step;
  // later steps take one second and 8 sounds.
  double rolls = shownOdds > 0 ? kRolls : kMakesRoom + kRolls;
  int32_t sounds = 0;
  // Starts from the shown odds rounded down to a step, so 50 with steps of 30 goes on at 60. It
  // stops early if the banner is gone.
  for (int32_t to = shownOdds / step * step; to < odds && banner.get(); rolls = kRolls) {
    to = std::min(to + step, odds);
    banner.SetValue(to * bet);
    for (double left = rolls; left > 0; left -= kBetweenCoins) {
      sound->PlaySFX(EventSound::SE_XMAS_COIN, volume - 0.5f);
      co_await seconds(kBetweenCoins);
    }
    // The closing sound goes up for the first three steps and then stays at the third.
    sound->PlaySFX(SoundConfig::SE_ODDS_WIN_DOT_1 + std::min(sounds++, kStepSounds - 1), volume);
    co_await seconds(kJumps);
  }
}

// --- its event

void FishEvent::onStart() {
  m_Network->onResult.add({this, [this](const Network::BlastResult& result) {
    // A later result for the same fish replaces the earlier value.
    for (const DieResult& each : result.fishResults) m_told[each.m_FishSID] = result.value1;
  }});
}

void FishEvent::open() {
  constexpr int32_t kAsTheLobbyCounts = -1;
  m_greeted = -1;
  m_Panel->SwitchEventType(int32_t(type()) + kAsTheLobbyCounts, true);
  m_Panel->Toggle(true);
}

std::unique_ptr<FishBase> FishEvent::makeFish(const FishPlan& plan) {
  return Own(plan.info.Kind) == m_fish ? std::make_unique<Guest>(plan, *m_Fishes, *this) : nullptr;
}

bool FishEvent::greets() {
  const int32_t level = dynamic_cast<const GameData&>(*stage().data).level.m_MainScriptSceneID;
  // The exchange stores the scene as it compares, so further calls in the same scene give false
  // until open resets it.
  return std::exchange(m_greeted, level) != level;
}

void FishEvent::sing(Guest& fish, bool isHeard, Cue sound, float volume) {
  constexpr float kFades = 1;
  if (!isHeard) return fish.voice.FadeOut(kFades);
  // This also holds for the singer itself, so repeated calls don't start its sound again.
  if (m_singer && m_singer->voice.isPlaying()) return;
  m_singer = fish;
  fish.voice.Play(*stage().sound, sound, Channel::BonusLoop, volume);
}

Routine FishEvent::rollUp(Banner banner, BlastData win) {
  return ClimbWithCoins(stage().sound, banner, win.Bet, win.Odds, 0, OffsetOf(win.IsLocal));
}

Routine FishEvent::flyCoins(Banner shown, BlastData win, Vec2 orElseFrom, int32_t most) {
  constexpr double kFlight = 2;
  const int32_t count = coinsOf(win.Odds, most);
  if (shown.get())
    awards().CreateWinCoins(shown.get()->object(), win.Player, count);
  else
    awards().CreateWinCoins(orElseFrom, win.Player, count);
  co_await seconds(kFlight);
  // The win counts only when the two seconds of flight are over.
  settle(shown, win);
}

void FishEvent::settle(const Banner& banner, const BlastData& win) const {
  // A banner is closed with End; without one the win is paid directly. The local player's win is
  // also passed to Settle in either case.
  if (banner.get())
    banner.End();
  else
    awards().Pay(win.Player, win.Win());
  if (win.IsLocal) awards().Settle(banner, kind(m_fish), win.Odds, win.Bet);
}

void FishEvent::ShowAward(int32_t odds, int32_t level) {
  const std::vector<FishBase*> seen = m_Fishes->GetFishInScene(kind(m_fish));
  if (seen.empty()) return;
  Guest& fish = dynamic_cast<Guest&>(*seen.front());
  // Stored before pays, so that valueOfCatch finds this level as if a result had told it.
  m_told[fish.Info().SID] = level;
  pays(fish, {.IsLocal = true, .Player = m_User->ID, .Odds = odds, .Bet = m_User->Bet(), .IsOrdinary = true});
}

}  // namespace Brindor4
