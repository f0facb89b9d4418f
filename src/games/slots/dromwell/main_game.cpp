/*
 * Ties Dromwell's messages and sounds to the common must-hit game. connect unpacks the game's own
 * records and hands their parts to the base class, onSpin starts the engine sound, and conclude
 * stops it on the same channel.
 */
#include "games/slots/dromwell/main_game.h"

#include "games/slots/common/trucks/rules/local_server.h"
#include "games/slots/dromwell/rules/game.h"

REGISTER_COMPONENT(DW_MainGame)

using namespace trucks;

constexpr int32_t kEngine = 3;  // its channel

DW_MainGame::DW_MainGame() { rules.turboWait = 0; }

void DW_MainGame::connect() {
  Truck_MustHitGame::connect();
  Link->on<DW_JoinData>(G2U_JOIN_LOBBY_COMPLETE, {this, [this](const DW_JoinData& join) {
    takeSettings(join.m_count, join.m_gameInfo);
    takeJoin(join.m_seat, join.m_last, join.m_themeSetting, join.m_jackpot);
  }}).head(&resultHead);
  onAnswer<SpinData>(G2U_MAINGAME_SPIN_ACK, {this, [this](const SpinData& spin) {
    takeSpin(spin.m_ubState, spin.m_vecMainReelFace, spin.m_wins);
  }});
  Cheats->chosen.add({this, [this](int32_t key) { Link->send(U2G_CHEATKEY_REQ, uint16_t(key)); }});
  // Opened last, when the handlers for its answers are in place.
  open(dromwell::kGame.id, dromwell::kGame.name,
       std::make_unique<trucks::LocalServer<DW_JoinData, SpinData>>(dromwell::kGame));
}

void DW_MainGame::onSpin() {
  Truck_MustHitGame::onSpin();
  SndMgr->Play("ReelStart", 1, true, kEngine);
}

Routine DW_MainGame::conclude() {
  // This is no coroutine, so the engine stops as soon as conclude is called, not when the returned
  // routine first runs.
  SndMgr->StopSoundByOrder(kEngine);
  return Truck_MustHitGame::conclude();
}

Routine DW_MainGame::wildSound() {
  co_await seconds(0.5);
  const bool congratulates = Random::global().range(0, 2) == 0;
  SndMgr->Play(congratulates ? "Congratulation" : "OhYes");
}

// To end automatic spin ends the wait for its music, too.
Routine DW_MainGame::lookAtWin() {
  if (play.m_iTotalWin < 1) {
    co_await seconds(isAutoSpin() ? 0.1 : 0);
    co_return;
  }
  const double from = Clock::now(), music = isAutoSpin() ? winMusicTime() : 0;
  const double rolled = from + winRollTime();
  // isAutoSpin is asked again each time: with a roll of 3 seconds and music of 5, ending automatic
  // spin after 4 ends the wait there.
  co_await until(
      {this, [=, this] { return Clock::now() >= rolled && (!isAutoSpin() || Clock::now() >= from + music); }});
  // music keeps its value from the start, so this pause follows even if automatic spin has ended
  // meanwhile.
  if (music > 0) co_await seconds(2);
}
