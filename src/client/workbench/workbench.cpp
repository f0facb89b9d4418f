// Shortcuts for whoever makes a game. They are part of the programs that `make play` starts, and not of the client:
//
//   TESTERS=1                the testers' panels and consoles show
//   PLAY_AS=account:password logs in, agrees if asked, and clicks the first game that the lobby lists; once
//   PLAY_FOR=2               says which game is played, and ends after so many seconds of it
#include <cstdio>
#include <cstdlib>

#include "app/main/check_version.h"
#include "app/version.h"
#include "engine/engine.h"
#include "engine/scene/scene.h"
#include "engine/service/device.h"
#include "lobby/account/agreement_page.h"
#include "lobby/icons/game_icon_controller.h"

namespace {

std::string_view variable(const char* name) {
  const char* value = std::getenv(name);
  return value ? value : "";
}

bool click(std::string_view path) {
  const Ref<Object> button = scene::find(path);
  if (button) button->get<Button>()->click();
  return bool(button);
}

class WayIntoTheGame : public Component {
 protected:
  void onStart() override { start(go(std::string(variable("PLAY_AS")))); }

 private:
  Routine go(std::string who) {
    co_await until([] { return scene::find("LoginWindow/Login") && CheckVersion::m_bCheckVersionSuccess; });
    co_await seconds(0.2);
    const size_t colon = who.find(':');
    scene::find("LoginWindow/Account")->get<TextField>()->text = who.substr(0, colon);
    scene::find("LoginWindow/Password")->get<TextField>()->text = who.substr(colon + 1);
    click("LoginWindow/Login");
    co_await until([] { return click("Agreement/Page/Window/Confirm") || AgreementPageControl::isConfirmed(); });
    co_await until([] { return !GameIconLists::m_CurrentGameList.empty(); });
    const GameIcon game = GameIconLists::m_CurrentGameList.front();
    GameIconController::Instance().JumpToGameIconByGameID(game->GetGameID(), false);
    co_await seconds(1.2);
    co_await until([game] { return click(game->GetFileName()); });
    object().destroy();
  }
};

class EndOfPlay : public Component {
 protected:
  void onStart() override { start(go(std::atof(variable("PLAY_FOR").data()))); }

 private:
  static bool isLoading() {
    click("LoadingGame/Rooms/Classic");
    return bool(scene::find("LoadingGame"));
  }

  Routine go(double secs) {
    if (scene::current() == "Boot") {
      co_await until(&isLoading);
      co_await until([] { return !isLoading(); });
    }
    co_await seconds(secs);
    std::printf("played %s\n", scene::current().c_str());
    host::quit();
  }
};

template <class Guide>
void guide(const char* name) {
  post([name] {
    Object& guide = scene::create(name);
    scene::keep(guide);
    guide.add<Guide>();
  });
}

[[maybe_unused]] const bool kIsSetUp = [] {
  if (variable("TESTERS") == "1") plexaslib::VersionEx::IS_RELEASE_VERSION = false;
  if (!variable("PLAY_AS").empty()) guide<WayIntoTheGame>("Way into the game");
  if (!variable("PLAY_FOR").empty()) guide<EndOfPlay>("End of play");
  return true;
}();

}  // namespace
