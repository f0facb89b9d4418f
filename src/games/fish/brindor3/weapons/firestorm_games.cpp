/*
 * Runs a seat's firestorm from the title to the payout. show fills the seat's entry in m_storms,
 * plays the title, lets the cannon fire while time is left and then waits for the server's last
 * result. Meanwhile UpdateState writes the catches into the same entry, and sendItem raises the
 * shown time and multiplier when an item lands. pay empties the entry, which makes room for the
 * seat's next storm.
 */
#include "games/fish/brindor3/weapons/firestorm_games.h"

#include "games/fish/common/stage/debug.h"

REGISTER_COMPONENT(Brindor3::Bonus::FireStormGames)

namespace Brindor3::Bonus {

constexpr float game_init_time = 30;

void FireStormGames::Begin(const BlastResultInfo& blast, FishBase* killed) {
  // A seat has one storm at a time: a second start is ignored while its entry still holds a game.
  if (!m_storms.at(size_t(BulletHelper::Decode(blast.m_BulletCode).player)).game) WeaponGames::Begin(blast, killed);
}

void FireStormGames::UpdateState(const BlastResultInfo& blast) {
  Storm& storm = m_storms.at(size_t(BulletHelper::Decode(blast.m_BulletCode).player));
  if (!storm.game) return Debug::Log(Debug::ERROR, "FirestormGameCtrl - Not found the game: {0}", blast.m_BulletCode);
  // After the last result the win and the multiplier are final, so late results must not add to
  // them.
  if (storm.game->isAnswered) return;
  if (Takes(blast.m_PlayerState)) return collect(storm, blast);
  // In the last result m_RushTime carries the money of the fish, not time. From here on winOdds is
  // an amount, which is why pay multiplies it by the multiplier and not by the bet.
  storm.game->winOdds = network().inMoney(blast.m_RushTime);  // the fish's win
  storm.oddsLevel = blast.m_RushOdds;
  storm.game->isAnswered = true;
}

void FireStormGames::collect(Storm& storm, const BlastResultInfo& blast) {
  storm.game->winOdds += blast.Odds();
  if (UI::FirestormPanel* panel = awards().stormPanel(storm.game->playerID)) panel->SetFishWin(storm.game->win(), true);
  if (blast.m_RushOdds > 0) sendItems("firestormBonusOdds", SoundData::SE_FIRE_ADD_ITEM, blast);
  if (blast.m_RushTime <= 0) return;
  sendItems("firestormBonusTime", SoundData::SE_FIRE_TITLE, blast);
  // The real time grows at once, while the shown time waits for an item to land. The storm thus
  // can't run out while the extra second is still flying.
  storm.left += 1;
}

void FireStormGames::sendItems(const std::string& shape, SoundData sound, const BlastResultInfo& blast) {
  const int32_t player = BulletHelper::Decode(blast.m_BulletCode).player;
  for (const DieResult& dead : blast.m_DieResultList)
    if (const FishBase* fish = forts().fishes().GetFish(dead.m_FishSID); fish && fish->isSpawned())
      start(sendItem(shape, fish->position(), player));
  play(sound, player);
}

Routine FireStormGames::sendItem(std::string shape, Vec2 from, int32_t player) {
  constexpr float bonus_move_duration = 0.5f;
  const Ref<Object> item = stage().effects->Create(shape, from, stage().camera->upright());
  co_await tween::move(item, vec3(forts().GetFort(player).position()), bonus_move_duration).ease(Ease::Linear);
  stage().effects->Recycle(item);
  play(SoundData::SE_FIRE_GET_ITEM, player);
  Storm& storm = m_storms[size_t(player)];
  // During the half second of flight the storm may have been answered or paid out. The item then
  // changes nothing, so it can't spoil the final multiplier.
  if (!storm.game || storm.game->isAnswered) co_return;
  if (shape == "firestormBonusTime")
    storm.displayed += 1;
  else if (UI::FirestormPanel* panel = awards().stormPanel(player))
    panel->SetOddsLevel(++storm.oddsLevel);
}

static void burn(const Object& fire, float back, float front) {
  fire.find("Ring 0")->get<Image>()->color.a = back;
  fire.find("Ring 1")->get<Image>()->color.a = front;
}

Routine FireStormGames::title(Game game) {
  constexpr double tips_begin_time = 3, tips_ready_time = 2;
  constexpr float tips_move_time = 0.7f, kFades = 0.5f;
  const Ref<Object> words = spawn(*game, "firestormTips", {});
  words->setAngles({0, 0, stage().camera->upright()});
  words->first<Image>()->color.a = 1;
  play(SoundData::SE_FIRE_TITLE, game->playerID);
  play(SoundData::SE_FIRE_WORD, game->playerID);
  co_await seconds(tips_begin_time);
  tween::scale(words, Uniform(0.4f), tips_move_time);
  co_await tween::move(words, vec3(fort(*game).position()), tips_move_time);
  Object& fire = spawn(*game, "firestormBg", fort(*game).position(), fort(*game).object().angles().z);
  fire.find("Words")->setWorldTurn(turnBy({0, 0, stage().camera->upright()}));
  burn(fire, 0, 0.5f);
  m_storms[size_t(game->playerID)].fire = fire;
  seatOf(*game).ChangeCannon(Player::BONUS_FLAME);
  play(SoundData::SE_FIRE_ADD_GUN, game->playerID);
  // Starts after 1.5 seconds and lasts half a second, so the words are gone just as they are
  // recycled.
  tween::fade(words->first<Image>(), 0, kFades).delay(float(tips_ready_time) - kFades);
  co_await seconds(tips_ready_time);
  recycle(*game, *words);
}

Routine FireStormGames::show(Game game) {
  constexpr double show_win_time = 4, kPatience = 30;
  // The entry is filled before the title, so results that arrive during it find their game. The
  // reference holds across the waits because the array's slots don't move.
  Storm& storm = m_storms[size_t(game->playerID)] = {game, game_init_time, game_init_time, 1};
  game->winOdds = 0;
  seatOf(*game).ClearSyncBullets();
  co_await title(game);

  UI::FirestormPanel& panel = awards().createStormPanel(game->playerID, fort(*game).position());
  game->props.push_back(panel.object());
  panel.Init(game_init_time);
  if (game->isLocal) {
    seatOf(*game).Unlock(Player::Fort::LOCK_FLAME);
    seatOf(*game).ToggleFlameShoot(true);
  }
  // The last result may come before the time is up and ends the firing early.
  while (storm.left > 0 && !game->isAnswered) {
    co_await frame();
    if (fort(*game).LockStatus() & Fort::LOCK_SYSTEM) continue;  // between two levels its time stands still
    storm.left -= Clock::dt();
    storm.displayed -= Clock::dt();
    panel.SetTime(storm.displayed);
  }
  if (game->isLocal) {
    seatOf(*game).ToggleFlameShoot(false);
    seatOf(*game).Lock(Player::Fort::LOCK_FLAME);
  }
  seatOf(*game).ClearSyncBullets();
  if (!game->isAnswered) play(SoundData::SE_FIRE_TIME_UP, game->playerID);
  const double patience = Clock::now() + kPatience;
  // Waits at most 30 seconds. If nothing comes, isAnswered stays false and pay pays nothing.
  co_await until({game.get(), [game, patience] { return game->isAnswered || Clock::now() > patience; }});
  if (!game->isAnswered) co_return;  // the last result is lost

  burn(*storm.fire, 1, 1);
  storm.fire->find("Ring 1")->get<TurnTween>()->setEnabled(false);
  panel.SetFishWin(game->winOdds, false);
  panel.SetOddsLevel(storm.oddsLevel);
  // A fish win of 500 at multiplier 3 shows 1500, the same product that pay hands out.
  panel.SetGameWin(game->winOdds * storm.oddsLevel);
  play(SoundData::SE_FIRE_RESULT, game->playerID);
  co_await seconds(show_win_time);
}

void FireStormGames::ended(BonusGame& game) {
  AimedFort& seat = seatOf(game);
  seat.ToggleFlameShoot(false);
  // Goes back to the base cannon only if the flame is still mounted; a cannon chosen in the
  // meantime stays.
  if (seat.ActiveCannon() == Player::BONUS_FLAME) seat.ChangeCannon(seat.baseCannon());
}

// Before its last result only the server knows the win.
void FireStormGames::pay(BonusGame& game) {
  const Storm storm = std::exchange(m_storms[size_t(game.playerID)], {});
  const int32_t win = game.winOdds * storm.oddsLevel;
  if (!game.isAnswered || win <= 0) return;
  awards().Pay(game.playerID, win);
  // The log wants odds, so the money is divided by the bet: 1500 at a bet of 10 gives 150, with
  // fractions dropped. A bet of 0 is logged with odds 0.
  if (game.isLocal) awards().Settle({}, target(), game.bet > 0 ? win / game.bet : 0, game.bet);
}

}  // namespace Brindor3::Bonus
