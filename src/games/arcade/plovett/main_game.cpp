/*
 * Fits the shared lamp ring game to this dial by overriding a few of its steps and passing on to
 * the base class. A local game also gets other bet texts and loses its settings and info buttons.
 */
#include "games/arcade/common/lamp_ring/main_game.h"
#include "app/text/localization_system.h"

#include "games/arcade/plovett/rules/local_sever.h"
#include "games/arcade/plovett/rules/rules.h"
#include "games/arcade/plovett/rules/traits.h"

class Plovett_Join : public lamp_ring::Join {
 protected:
  void Recv_Drawing(lamp_ring::Drawing<lamp_ring::PrizeInfo> drawing) override {
    // Has to come before the move, which hands the drawing over to the base class.
    plovett::ChangePrizeSort(drawing.m_prizeInfo);
    Join::Recv_Drawing(std::move(drawing));
  }
};

class Plovett_MainGame : public lamp_ring::MainGame {
 protected:
  void onStart() override {
    // Sets up the game's traits and its local server before the base class starts.
    join->play(plovett::kTraits, std::make_unique<Plovett_LocalSever>());
    MainGame::onStart();
  }

  Routine playRounds() override {
    constexpr float kWaitingVolume = 0.1f;
    SndMgr->SetMusicVolume(kWaitingVolume);
    if (join->link->isLocal()) {
      TopBar->SetSettingDisable(true);
      betBar().m_bUnitIsHeard = false;
      betResult->successText = betResult->failureText = "id_plovett_bets_sent";
    }
    return MainGame::playRounds();
  }

  void onInfoClick() override {
    if (!join->link->isLocal()) MainGame::onInfoClick();
  }
};

REGISTER_COMPONENT(Plovett_Join)
REGISTER_COMPONENT(Plovett_MainGame)
