#pragma once

#include "games/fish/common/attacks/bonus_games.h"
#include "games/fish/common/forts/aimed_fort.h"
#include "games/fish/common/stage/king_sounds.h"
#include "games/fish/common/ui/seat_awards.h"

namespace fish {

// Bonus weapons whose banners grow at the seats.
class SeatGames : public BonusGames {
 protected:
  using BonusGames::BonusGames;

  void ended(BonusGame&) override;  // a sound for the size of its win
  void pay(BonusGame&) override;
  void showWin(BonusGame& game) const { game.banner.SetValue(game.win()); }
  void explode(Vec2 at, float scale) const;
  SeatAwards& awards() const { return dynamic_cast<SeatAwards&>(*stage().awards); }
  AimedFort& seatOf(const BonusGame& game) const { return dynamic_cast<AimedFort&>(forts().GetFort(game.playerID)); }
};

}  // namespace fish
