#include "games/arcade/common/lamp_ring/main_game.h"

#include "games/arcade/common/lamp_ring/cave/cave_sever.h"
#include "games/arcade/jallow_single/rules/traits.h"

// The loading screen stays until the first round opens.
class JWPSP_MainGame : public lamp_ring::MainGame {
 protected:
  void onStart() override {
    join->play(jallow_single::kTraits, std::make_unique<lamp_ring::CaveSever>(jallow_single::kTraits));
    MainGame::onStart();
  }

  Routine setUp() override {
    co_await MainGame::setUp();
    enter(GAME_STATE_WAIT);
    co_await until([this] { return round().m_bRecvBetting; });
  }
};

REGISTER_COMPONENT(JWPSP_MainGame)
