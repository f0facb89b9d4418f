#include "fish_player.h"

#include <memory>

#include "engine/engine.h"
#include "engine/scene/scene.h"
#include "engine/test/driver.h"
#include "games/fish/common/forts/fort.h"
#include "games/fish/common/sea/fish_parts.h"

namespace {

constexpr const char* kHome = "GameMenu/Strip/Home";

bool isFortLocked() {  // also while it slides in
  for (const Ref<fish::Fort>& fort : eng::scene::all<fish::Fort>())
    if (fort->isLocalPlayer() && fort->LockStatus()) return true;
  return false;
}

bool isBusy() {
  const Ref<Object> home = scene::find(kHome);
  if (!home || !home->get<Button>()->interactable || isFortLocked()) return true;
  for (const char* award :
       {"golden_coin", "rollTxtAward_01", "bonusNotification", "coin_a", "goldRollScore", "seatBanner"})
    if (scene::find(std::string("UI Award Pool/") + award)) return true;
  return bool(scene::find("Bullet Pool/bullet_01"));
}

bool isPaying() {
  if (isFortLocked()) return true;
  for (const Ref<fish::FishIdentifier>& fish : eng::scene::all<fish::FishIdentifier>())
    if (fish->object().active() && (fish->rank == fish::Rank::Boss || fish->rank == fish::Rank::Event) &&
        !fish->colliders->activeSelf())
      return true;
  return eng::scene::find("Effect Pool/freefire") || eng::scene::find("UI Award Pool/ui_FireStorm");
}

}  // namespace

std::string ownCredit() { return "PlayerList/Own Seat/uiPlayerInfo/credit"; }

void openMenu(eng::Driver& d) {
  if (d.canTap("GameMenu/Strip/Odds")) return;
  d.tap("GameMenu/Strip/Toggle");
  d.run(0.8);
}

void holdFire(eng::Driver& d, double seconds) {
  d.press("Canvas/Field");
  d.run(seconds);
  d.release();
}

GamePlayer fishPlayer(std::string name) {
  constexpr double kQuiet = 2;  // longer than a big fish takes from its catch to its number
  const auto lastBusy = std::make_shared<double>();
  return {.name = std::move(name),
          .deals = {"lose", "win", "big"},
          .rests =
              [lastBusy] {
    if (isBusy()) *lastBusy = Clock::real();
    return Clock::real() > *lastBusy + kQuiet;
  },
          .begin =
              [lastBusy](eng::Driver& d) {
    int64_t credit = digitsOf(d.read(ownCredit()));
    d.run(0.2);  // a fish that was dealt has come by then
    d.press("Canvas/Field");
    d.until([&] {
      const int64_t before = std::exchange(credit, digitsOf(d.read(ownCredit())));
      return credit < before;
    }, 20);
    d.release();
    *lastBusy = Clock::real();
  },
          .taps = {"RoomMatch/Rooms/Page 1/Table 1", "RoomMatch/Rooms/Page 2/Table 1", "RoomMatch/Rooms/Page 0/Table 1",
                   "RoomMatch/Join/Close"},
          .credit = ownCredit(),
          .leave =
              [](eng::Driver& d) {
    openMenu(d);
    d.tap(kHome);
    d.run(0.3);
    if (d.canTap("RoomMatch/Lobby")) d.tap("RoomMatch/Lobby");
  },
          .longestRound = 120};
}

GamePlayer fishPlayerWithOpenDoor(std::string name) {
  constexpr double kQuiet = 6;  // longer than torpedoes wait with their win
  GamePlayer player = fishPlayer(std::move(name));
  player.rests = [quiet = player.rests, lastPaid = std::make_shared<double>(-kQuiet)](eng::Driver& d) {
    if (isPaying()) *lastPaid = Clock::real();
    return quiet(d) && Clock::real() > *lastPaid + kQuiet;
  };
  return player;
}
