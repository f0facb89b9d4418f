#include "games/arcade/common/lamp_ring/main_game.h"

#include "games/arcade/common/lamp_ring/cave/cave_sever.h"
#include "games/arcade/jallow/rules/traits.h"

class JWP_MainGame : public lampring::MainGame {
 protected:
  void open() override { join->open(jallow::kTraits, std::make_unique<lampring::CaveSever>(jallow::kTraits)); }
};

REGISTER_COMPONENT(JWP_MainGame)
