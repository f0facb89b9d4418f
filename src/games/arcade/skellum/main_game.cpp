#include "games/arcade/common/lamp_ring/main_game.h"

#include "games/arcade/common/lamp_ring/rules/local_sever.h"
#include "games/arcade/skellum/rules/traits.h"

namespace {

using namespace lamp_ring;

// Without a session: any lamp, and never a fight.
class Skellum_LocalSever : public LocalSever {
 public:
  Skellum_LocalSever()
      : LocalSever(skellum::kTraits,
                   {.bettingTime = 10, .firstRound = 0.1f, .stop = 11, .draw = 13, .countsRounds = false},
                   {35, 31, 46, 17, 15, 23, 10, 9, 13, 6, 5, 8, 8, 2, 2}) {}

 protected:
  PrizeInfo draw() override { return normalPrize(Random::global().range(0, kLamps)); }
};

}  // namespace

class Skellum_MainGame : public lamp_ring::MainGame {
 protected:
  void onStart() override {
    join->play(skellum::kTraits, std::make_unique<Skellum_LocalSever>());
    MainGame::onStart();
  }
};

REGISTER_COMPONENT(Skellum_MainGame)
