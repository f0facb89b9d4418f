/*
 * Gives four special fish their looks, sounds and awards. While a fish is on its way, appears,
 * swims and rises keep its picture and sound up to date; once it pays, pays starts the coroutine
 * award, which plays the win step by step over several seconds. The fish may go away during those
 * waits, so an award reads its position or level first and checks the reference again before it
 * touches the fish later. The tuk-tuk also keeps its odds boards between calls, and each passes
 * from the fish to the award that brings it to a seat.
 */
#include "games/fish/brindor4/events/fish_events.h"

#include "games/fish/brindor4/awards/manner.h"
#include "games/fish/brindor4/events/event_titles.h"

REGISTER_COMPONENT(Brindor4::XmasFishEvent)
REGISTER_COMPONENT(Brindor4::GodFishEvent)
REGISTER_COMPONENT(Brindor4::PartyTukTukEvent)
REGISTER_COMPONENT(Brindor4::DragonBoatEvent)

namespace Brindor4 {

using enum EventSound;
using enum SoundData;

// At exactly 1 left the swimming sound is still wanted, at 0.99 no longer.
constexpr float kFallsSilent = 1;  // so long before the end of its way
constexpr float kSoftly = -0.2f;

// --- the Christmas fish

void XmasFishEvent::appears(Guest&) {
  if (greets()) stage().sound->PlaySFX(VOICE_XMAS_APPEAR);
}

void XmasFishEvent::swims(Guest& fish, float timeLeft) { sing(fish, timeLeft >= kFallsSilent, SE_XMAS_SWIM, kSoftly); }

// Nothing here releases the fish, which swims on while its award plays. Odds of 49 give only a
// text, 50 to 149 the middle title and 150 or more the large one.
Routine XmasFishEvent::award(Ref<Guest> fish, BlastData win) {
  constexpr int32_t DEF_MIDDLE_ODDS = 50, DEF_BIG_ODDS = 150, kMostCoins = 15;
  constexpr double DEF_SHOW_WIN_TIME = 3;
  // Kept before the first wait, so that the coins start where the hit was and not where the fish
  // has swum to since.
  const Vec2 at = fish->position();
  const bool isBig = win.Odds >= DEF_BIG_ODDS;
  // Stays empty for a small win, and flyCoins gets it like that.
  Banner shown;
  fish->shakeOutGifts(false);
  if (win.Odds < DEF_MIDDLE_ODDS) {
    awards().SpawnTextAward(win, at, win.IsLocal ? UI::AwardPanel::TEXT_GOLDEN : UI::AwardPanel::TEXT_BLUE);
  } else {
    play(isBig ? SE_XMAS_AWARD_L : SE_XMAS_AWARD_M, win);
    if (isBig)
      stage().effects->CreateBossCoinEffect(at);
    else
      stage().effects->CreateBigFishEffect(at);
    shown = title(win, isBig ? "xmas_large" : "xmas_middle");
    co_await rollUp(shown, win);
    play(isBig ? SoundConfig::SE_ODDS_WIN_END_BIG : SoundConfig::SE_ODDS_WIN_END, win);
    co_await seconds(DEF_SHOW_WIN_TIME);
  }
  play(SE_XMAS_AWARD_S, win);
  co_await flyCoins(shown, win, at, kMostCoins);
}

// --- the god of wealth

void GodFishEvent::dress(Guest& fish) const {
  // With four robes, level 6 still wears the last one and level -1 the first. The list needs at
  // least one robe, because its size less one is the upper bound.
  fish.Show(m_Robes.at(size_t(std::clamp(fish.level(), 0, int32_t(m_Robes.size()) - 1))));
  fish.transform()->find("body/odds")->get<Label>()->text = "*" + std::to_string(fish.odds());
}

void GodFishEvent::appears(Guest& fish) { dress(fish); }

void GodFishEvent::swims(Guest& fish, float timeLeft) {
  constexpr int32_t kGreat = 3;
  // He is heard only on the screen, before the end of his way, and not in the pause that rises
  // sets after a new level.
  const bool isHeard =
      timeLeft >= kFallsSilent && m_Fishes->field().IsInsideScreen(fish.position()) && Clock::now() >= fish.quietUntil;
  sing(fish, isHeard, fish.level() < kGreat ? SE_QUAXEL_SWIM_1 : SE_QUAXEL_SWIM_2);
}

void GodFishEvent::rises(Guest& fish, int32_t from) {
  constexpr double kLevelUpSounds = 1.2;
  constexpr float kGivesWay = 0.5f;
  // Comes before the check of the level, as the odds on his label may have changed while the level
  // has not.
  dress(fish);
  if (fish.level() <= from) return;
  stage().effects->Create("blessing", fish.position(), stage().camera->upright(), 2);
  stage().sound->PlaySFX(SE_QUAXEL_LV_UP);
  fish.voice.FadeOut(kGivesWay);
  // Without this pause the next call of swims could ask for the loop again, over the sound of the
  // new level.
  fish.quietUntil = Clock::now() + kLevelUpSounds;
}

// The greeting stands where he was caught for 3 seconds, moves to the seat, shows the win for
// another 3 and then lets the coins go.
Routine GodFishEvent::award(Ref<Guest> fish, BlastData win) {
  constexpr double DEF_APPEAR_TIME = 3, DEF_SHOW_WIN_TIME = 3, kCoinsFly = 2;
  const Vec2 at = fish->middle();
  // Paired with the call at the very end. A way out added in between has to undo it too, or the
  // player stays marked as waiting for a win.
  stage().ui->awaitWin(win.Player, true);
  fish->stand();
  stage().effects->CreateBossCoinEffect(at);
  play(SE_COIN_KING, win);
  const Ref<UIQuaxelAward> greeting = awards().Create<UIQuaxelAward>("godAward", awards().placeOf(at));
  greeting->SwitchAwardLv(fish->valueOfCatch());
  greeting->Appear(win.Odds);
  play(SE_QUAXEL_GETTON, win);
  co_await seconds(DEF_APPEAR_TIME);
  // He may be gone after the 3 seconds, and then there is nothing left to release.
  if (fish) fish->Release();
  co_await greeting->MoveToSeat(stage().ui->GetUIPlayer(win.Player));
  greeting->ShowWin(win.Win());
  play(SE_QUAXEL_AWARD_OPEN, win);
  co_await seconds(DEF_SHOW_WIN_TIME);
  play(SE_QUAXEL_AWARD_END, win);
  awards().CreateWinCoins(greeting->object(), win.Player, coinsOf(win.Odds, INT32_MAX));
  greeting->ToEnd();
  play(SE_COIN_BIG, win);
  co_await seconds(kCoinsFly);
  // The banner is empty because the greeting has shown the win itself.
  settle({}, win);
  stage().ui->awaitWin(win.Player, false);
}

// --- the tuk-tuk party

void PartyTukTukEvent::paint(Guest& fish) const {
  fish.Show(m_Skins.at(size_t(std::clamp(fish.level(), 0, int32_t(m_Skins.size()) - 1))));
  const int32_t highest = int32_t(m_Skins.size()) - 1;
  fish.transform()->find("body/sparks")->setActive(fish.level() == highest);
}

void PartyTukTukEvent::appears(Guest& fish) {
  paint(fish);
  auto& board = awards().Create<TukTukOddsBoard>("countingBoard", {});
  board.Follow(*fish.transform());
  board.SetOdds(fish.odds());
  board.SetLevel(fish.level(), true);
  // From here on rises and leaves find the board by the fish's SID, until takeBoard removes it.
  m_boards[fish.Info().SID] = board;
}

void PartyTukTukEvent::leaves(Guest& fish) {
  // If an award has taken the board already, this finds none, and the board on its way to the seat
  // is left alone.
  if (const Ref<TukTukOddsBoard> board = takeBoard(fish)) board->ScaleOut();
}

void PartyTukTukEvent::rises(Guest& fish, int32_t from) {
  const auto board = m_boards.find(fish.Info().SID);
  if (board == m_boards.end()) return;  // it is caught
  paint(fish);
  // The odds are written at each call, but the sound below needs a level higher than the last.
  board->second->SetOdds(fish.odds());
  board->second->SetLevel(fish.level(), false);
  if (fish.level() > from) stage().sound->PlaySFX(SE_TUK_LV_UP);
}

Ref<TukTukOddsBoard> PartyTukTukEvent::takeBoard(const Guest& fish) {
  // Extracting takes the entry out of the map, so the first caller owns the board and a second one
  // gets an empty reference.
  const auto board = m_boards.extract(fish.Info().SID);
  return board ? board.mapped() : Ref<TukTukOddsBoard>();
}

// Boards already at this seat shift first, then the new one moves in. For a seat at y = -300 they
// move up by 85 and the new one goes to -240; for a seat at 300 they move by -42.5 and it goes to
// 240.
Tween PartyTukTukEvent::bringToSeat(TukTukOddsBoard& board, int32_t player) {
  constexpr float kInwards = 60, DEF_MOVE_UP_Y = 85;
  const Vec2 seat = stage().ui->GetUIPlayer(player).tipsSpawnedPos();
  const bool isBelow = seat.y < 0;
  // Drops boards that are gone, switched off or following again, so that none of these is moved by
  // mistake. The board itself is dropped as well, so that it is never listed twice.
  std::erase_if(m_brought, [&board](const auto& each) {
    const Ref<TukTukOddsBoard>& other = each.second;
    return !other || other.get() == &board || !other->object().active() || other->isFollowing();
  });
  for (const auto& [seated, other] : m_brought)
    if (seated == player) other->MoveUp(isBelow ? DEF_MOVE_UP_Y : -DEF_MOVE_UP_Y / 2);
  m_brought.emplace_back(player, board);
  return board.MoveToSeat(seat + Vec2{0, isBelow ? kInwards : -kInwards});
}

// Its power-up is told elsewhere.
void PartyTukTukEvent::pays(Ref<Guest> fish, BlastData win) {
  // The fish stops for a power-up too, but then no award starts here and the board stays in the
  // map until takeBoard or leaves is called.
  fish->stand();
  if (!Award::isPowerup(win.BonusType)) start(award(fish, win));
}

Routine PartyTukTukEvent::award(Ref<Guest> fish, BlastData win) {
  constexpr double DEF_READY_ANGRY_TIME = 2, DEF_FISH_DIE_SHAKE_WAIT_TIME = 1, DEF_SHOW_WIN_TIME = 3;
  constexpr int kLooks = 3;
  // Read while the fish is certainly there; it picks the title, from tuk_0 to tuk_2.
  const int32_t level = std::clamp(fish->valueOfCatch(), 0, kLooks - 1);
  // Taken before the first wait, so that neither rises nor leaves can touch the board while the
  // fish trembles.
  const Ref<TukTukOddsBoard> board = takeBoard(*fish);
  fish->voice.Play(*stage().sound, SE_TUK_TO_ANGRY, Channel::BonusLoop);
  co_await Tremble(fish, DEF_READY_ANGRY_TIME, 4);
  co_await seconds(DEF_FISH_DIE_SHAKE_WAIT_TIME);
  if (fish) {
    for (const Vec2 area : fish->Areas()) stage().effects->CreateBossCoinEffect(area);
    fish->Release();
  }
  play(SE_COIN_KING, win);
  stage().camera->Shake(Award::Shake1);
  // The title opens only after the board has reached the seat.
  if (board) co_await bringToSeat(*board, win.Player);
  const Banner shown = title(win, "tuk_" + std::to_string(level));
  shown.SetValue(win.Win());
  m_Fishes->maps().playPowerupBGM(Award::kPowerupEnd);
  co_await seconds(DEF_SHOW_WIN_TIME);
  m_Fishes->maps().endPowerupBGM();
  if (board) board->ScaleOut();
  settle(shown, win);
}

// --- the dragon boat

void DragonBoatEvent::appears(Guest&) {
  if (greets()) stage().sound->PlaySFX(VOICE_DRGNBOAT_APPEAR);
}

void DragonBoatEvent::swims(Guest& fish, float timeLeft) {
  sing(fish, timeLeft >= kFallsSilent, SE_DRGNBOAT_SWIM, kSoftly);
}

void DragonBoatEvent::pays(Ref<Guest> fish, BlastData win) {
  constexpr int32_t kSinks = 1;
  // A power-up always stops the boat; else only a catch value of 1 sinks it. With another value it
  // swims on and merely drops presents.
  const bool isPowerup = Award::isPowerup(win.BonusType), dies = isPowerup || fish->valueOfCatch() == kSinks;
  if (dies) {
    fish->stand();
    play(SE_DRGNBOAT_BARK, win);
  }
  if (!isPowerup) start(award(fish, win, dies));
}

Routine DragonBoatEvent::award(Ref<Guest> fish, BlastData win, bool dies) {
  constexpr int32_t kMostCoins = 10;
  constexpr double DEF_DIE_SHAKE_WAIT_TIME = 1, DEF_SHOW_WIN_TIME = 3;
  // Both ways below need this place for their coins, and a sunk boat has been released by then.
  const Vec2 at = fish->position();
  Banner shown;
  if (dies) {
    co_await Tremble(fish, DEF_DIE_SHAKE_WAIT_TIME, 10);
    if (fish) {
      for (const Vec2 area : fish->Areas()) stage().effects->CreateBossCoinEffect(area);
      fish->Release();
    }
    play(SE_COIN_KING, win);
    stage().camera->Shake(Award::Shake1);
    shown = title(win, "boat");
    co_await rollUp(shown, win);
    play(SoundConfig::SE_ODDS_WIN_END_BIG, win);
    co_await seconds(DEF_SHOW_WIN_TIME);
  } else {
    fish->shakeOutGifts(true);
    play(SE_DRGNBOAT_HIT, win);
    awards().SpawnTextAward(win, at, win.IsLocal ? UI::AwardPanel::TEXT_GOLDEN : UI::AwardPanel::TEXT_BLUE);
  }
  // Both ways meet here. After a mere hit the banner is still empty.
  play(SE_DRGNBOAT_AWARD_WIN, win);
  co_await flyCoins(shown, win, at, kMostCoins);
}

}  // namespace Brindor4
