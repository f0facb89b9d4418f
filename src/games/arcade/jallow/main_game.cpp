#include "games/arcade/common/lamp_ring/main_game.h"

#include "games/arcade/common/lamp_ring/cave/cave_sever.h"
#include "games/arcade/jallow/rules/traits.h"

class JWP_MainGame : public lamp_ring::MainGame {
 protected:
  void onStart() override {
    join->play(jallow::kTraits, std::make_unique<lamp_ring::CaveSever>(jallow::kTraits));
    MainGame::onStart();
  }
};

REGISTER_COMPONENT(JWP_MainGame)
