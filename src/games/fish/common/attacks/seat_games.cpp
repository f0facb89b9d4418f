/*
 * Gives weapons at the seats their closing sound, their payout on the banner and a shared
 * explosion effect.
 */
#include "games/fish/common/attacks/seat_games.h"

namespace fish {

void SeatGames::ended(BonusGame& game) {
  using enum SoundData;
  const int32_t odds = game.winOdds;
  // Each bound belongs to the larger sound: 50 is already middle, 200 mega.
  play(odds < 50    ? SE_RESULT_SMALL
       : odds < 100 ? SE_RESULT_MIDDLE
       : odds < 200 ? SE_RESULT_BIG
                    : SE_RESULT_MEGA,
       game.playerID);
}

void SeatGames::pay(BonusGame& game) {
  BonusGames::pay(game);
  if (game.isLocal && game.win() > 0) awards().Settle(game.banner, target(), game.winOdds, game.bet);
}

void SeatGames::explode(Vec2 at, float scale) const {
  stage().effects->Create("explosion_a", at, anyAngle(), 1.5f).setScale(Uniform(scale));
}

}  // namespace fish
