#pragma once

#include "games/fish/brindor4/events/fish_events.h"
#include "games/fish/common/attacks/powerup_games.h"

namespace Brindor4::Award {

// The angry taxi drives out, and crosses the sea again and again, splashing. What it sinks adds to the board's odds.
class TukTukPowerupAward : public PowerupGames {
 public:
  TukTukPowerupAward();
  FIELDS_ON(PowerupGames, m_Party)

 protected:
  Routine show(Game) override;
  Routine strike(Game, int32_t, bool) override { co_return; }
  void ended(BonusGame&) override;

 private:
  struct Drive {  // of the caught one
    Ref<Guest> fish;
    Ref<TukTukOddsBoard> board;
  };
  Routine getAngry(Game, Drive);
  Routine driveOff(Drive);
  Routine splash(Game, Drive, BlastResultInfo);

  void putAway(const BonusGame&);

  Ref<PartyTukTukEvent> m_Party;
  std::map<const BonusGame*, Ref<TukTukOddsBoard>> m_boards;
};

// The boat leaves a parcel of rice, which bursts in the middle again and again.
class DragonBoatPowerupAward : public PowerupGames {
 public:
  DragonBoatPowerupAward();

 protected:
  Routine show(Game) override;
  Routine strike(Game, int32_t count, bool isLast) override;

 private:
  Routine sink(Ref<Guest>);
};

}  // namespace Brindor4::Award
