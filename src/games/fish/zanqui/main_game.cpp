/*
 * Defines the game's main component: it gives the base class the game's identity, makes the local
 * server and decides at the start whether the item page shows.
 */
#include "games/fish/common/flow/main_game.h"

#include "app/version.h"
#include "entry/visit.h"
#include "games/fish/zanqui/rules/weapons.h"
#include "games/fish/zanqui/stage/local_server.h"

namespace BD2PlusZQ {

// Opens with the page that explains the items, once in each visit.
class BD2Plus_MainGame : public fish::BD2Plus_MainGame {
 public:
  BD2Plus_MainGame() : fish::BD2Plus_MainGame({"BRINDOR II PLUS", 3720, "PX_BD2Zanqui"}) {}

  FIELDS_ON(fish::BD2Plus_MainGame, itemTutorialPanel)

 protected:
  std::unique_ptr<::LocalServer> makeLocalServer() const override {
    fish::BD2Plus_FishSystem* fishes = m_FSM->systems.fishes.get();
    // The server asks for the time through this callback, so it follows the fish system's local
    // clock instead of keeping its own.
    return std::make_unique<LocalServer>(Callback<float()>{fishes, [fishes] { return fishes->clock().local(); }});
  }

  void onStart() override {
    if (plexaslib::VersionEx::IS_RELEASE_VERSION) IsDebugMode = false;
    fish::BD2Plus_MainGame::onStart();
    // The exchange stores this visit and yields the one before. From -1, visit 4 shows the page; a
    // second start in visit 4 finds 4 and hides it.
    itemTutorialPanel->setActive(std::exchange(s_explained, Visit::number()) != Visit::number());
  }

 private:
  static inline int s_explained = -1;  // the visit
  Ref<Object> itemTutorialPanel;
};

}  // namespace BD2PlusZQ

REGISTER_COMPONENT(BD2PlusZQ::BD2Plus_MainGame)
