#include "games/table/kordane/cheat_panel.h"

#include "app/version.h"
#include "games/table/kordane/join.h"

REGISTER_COMPONENT(Kordane_CheatPanel)

void Kordane_CheatPanel::onCreate() { CheatKeyEntry->setActive(!plexaslib::VersionEx::IS_RELEASE_VERSION); }

void Kordane_CheatPanel::onSendCheatKey() {
  using table::Card;
  Random& chance = Random::global();
  if (DragonWin->on || TigerWin->on) {
    const Card low{0, chance.range(0, Card::kRanks - 1)}, high{0, chance.range(low.rank + 1, Card::kRanks)};
    join->Send_CheatKey(KordaneProtocol::ByRanks, DragonWin->on ? high : low, DragonWin->on ? low : high);
  } else if (Tie->on || SuitedTie->on) {
    const Card dragon{chance.range(0, Card::kSuits), chance.range(0, Card::kRanks)};
    const int otherSuit = Tie->on ? chance.range(1, Card::kSuits) : 0;
    join->Send_CheatKey(KordaneProtocol::ByCards, dragon, {(dragon.suit + otherSuit) % Card::kSuits, dragon.rank});
  }
}
