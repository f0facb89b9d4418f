#include "games/arcade/common/lamp_ring/main_game.h"

#include "games/arcade/common/lamp_ring/cave/cave_sever.h"
#include "games/arcade/jallow_single/rules/traits.h"

// The loading screen stays until the first round opens.
class JWPSP_MainGame : public lamp_ring::MainGame {
 protected:
  void open() override {
    join->open(jallow_single::kTraits, std::make_unique<lamp_ring::CaveSever>(jallow_single::kTraits));
    m_stateBetting->opened.add({join->link.get(), &GameLink::ready});
  }

  void showRoom() override {}
};

REGISTER_COMPONENT(JWPSP_MainGame)
