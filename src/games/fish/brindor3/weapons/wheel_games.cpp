/*
 * Plays a prize wheel whose result is known before it turns. The local player's game starts from
 * its own blast and asks the server for an outcome, while another player's game is created when
 * the outcome arrives. Both meet in m_outcomes, keyed by the bullet code, where show waits for its
 * entry and takes it out. The wheels then only act out the results, and the local player alone
 * reports the end.
 */
#include "games/fish/brindor3/weapons/wheel_games.h"

#include "games/fish/common/stage/debug.h"

REGISTER_COMPONENT(Brindor3::Bonus::WheelGames)

namespace Brindor3::Bonus {

void WheelGames::Begin(const BlastResultInfo& blast, FishBase* killed) {
  if (isLocal(BulletHelper::Decode(blast.m_BulletCode).player)) WeaponGames::Begin(blast, killed);
}

void WheelGames::BeginGame(const Network::WheelBonusBegin& outcome) {
  const int32_t code = outcome.bulletCode, player = BulletHelper::Decode(code).player;
  if (!IsSeat(player)) return;
  const bool isOwn = isLocal(player);
  if (!isOwn && find(code)) return Debug::Log(Debug::ERROR, "WheelGameCtrl - Failed to create a new game: {0}", code);
  FishBase* crab = forts().fishes().GetFish(outcome.fishId);
  // The two cases need opposite things: an own game must already be waiting for this outcome,
  // while another player's needs a living crab to start from.
  if (isOwn ? !find(code) : !crab || !crab->isSpawned())
    return Debug::Log(
        Debug::ERROR,
        isOwn ? "WheelGameCtrl - Not found the game: {0}" : "WheelGameCtrl - Not found the target fish: {0}", code);
  // Stored before create, so a new game's show finds its outcome at once. For an own game this is
  // what ends the wait.
  m_outcomes[code] = outcome;
  if (!isOwn) create({.m_BulletCode = code, .m_Bet = outcome.bet}, code, crab);
}

void WheelGames::close(BonusGame& game) { m_Network->Send_Wheel_Bonus_End(game.code); }

void WheelGames::ended(BonusGame& game) {
  // Does nothing if show has taken the outcome already; it matters for a game that ends before
  // that. The sound is stopped for a like reason, as a game may end in mid-roll.
  m_outcomes.erase(game.code);
  m_rolling.Stop();
  seatOf(game).Hide(false);
  WeaponGames::ended(game);
}

Routine WheelGames::show(Game game) {
  constexpr float wait_move_time = 2, move_time = 1, show_title_time = 2, fade_time = 1, kAhead = 80, kSize = 0.78f;
  constexpr double wait_time = 1, show_win_time = 4;
  if (game->isLocal) m_Network->Send_Wheel_Bonus_Begin(game->code, game->bet, game->fish->Info().SID);
  // Other players' games pass straight through, because their outcome came first.
  co_await until({this, [this, game] { return m_outcomes.contains(game->code); }});
  const Network::WheelBonusBegin outcome = m_outcomes.extract(game->code).mapped();
  const std::array<std::vector<int32_t>, 3> rings{outcome.firstWheel, outcome.secondWheel, outcome.thirdWheel};
  game->winOdds = outcome.winOdds;
  if (game->fish && game->fish->isSpawned()) game->fish->OnGet();

  const Ref<BonusWheel> wheel = awards().createWheel(game->at);
  const Ref<Object> panel = wheel->object();
  game->props.push_back(panel);
  wheel->Init(rings);
  play(SoundData::SE_LASER_TITLE, game->playerID);
  panel->setScale(Uniform(0));
  wheel->Fade(0);
  // Fade and growth run together for the same 2 s, so waiting for the growth covers both.
  tween::fade(panel->get<Panel>(), 1, wait_move_time).ease(Ease::Linear);
  co_await tween::scale(panel, Uniform(kSize), wait_move_time).ease(Ease::Linear);
  seatOf(*game).Hide(true);
  const Vec2 place = fort(*game).position() + vec2(fort(*game).object().up()) * kAhead;
  co_await tween::move(panel, vec3(awards().placeOf(place)), move_time).ease(Ease::Linear);
  wheel->ShowTitle();
  play(SoundData::SE_WHEEL_TIP, game->playerID);
  co_await seconds(show_title_time);
  wheel->HideTitle();

  // A value above 0 is a prize and ends the turns; otherwise the next ring rolls. If the first
  // ring stops on 0 and the second on 50, the third never turns. There are three rings, so turns
  // must not exceed 3.
  for (int32_t level = 0, turns = outcome.turns(); level < turns; ++level) {
    const int32_t stop = outcome.results.at(size_t(level));
    wheel->SetLevelFx(level);
    m_rolling.Play(*stage().sound, SoundData::SE_WHEEL_ROLL, Channel::BonusLoop, OffsetOf(game->isLocal));
    co_await wheel->SetWheelResult(level, stop);
    m_rolling.Stop();
    wheel->LightResult(level);
    play(SoundData::SE_WHEEL_ROLL_STOP, game->playerID);
    if (rings[size_t(level)].at(size_t(stop)) > 0) {
      play(SoundData::SE_WHEEL_SCORE, game->playerID);
      break;
    }
    play(SoundData::SE_WHEEL_POINTER, game->playerID);
    co_await seconds(wait_time);
    if (level == 2) play(SoundData::SE_WHEEL_INGOTS, game->playerID);
  }
  if (game->isLocal) close(*game);
  // UpdateState ignores blast results for this weapon, so the game has to mark itself as answered.
  game->isAnswered = true;
  wheel->MakeRoom();
  game->banner = banner(game->playerID, "wheel");
  showWin(*game);
  co_await seconds(show_win_time);
  co_await tween::fade(panel->get<Panel>(), 0, fade_time).ease(Ease::Linear);
}

}  // namespace Brindor3::Bonus
