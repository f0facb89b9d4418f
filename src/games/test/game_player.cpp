#include "games/test/game_player.h"

#include <algorithm>
#include <filesystem>

#include "engine/draw/widget.h"
#include "engine/scene/scene.h"

using eng::Driver;

namespace {

struct Script {
  GamePlayer (*make)();
  std::string folder;
};

std::vector<Script>& scripts() {
  static std::vector<Script> all;
  return all;
}

// Spin may stand for Stop while the reels run; the way home is open only between rounds.
bool slotRests(Driver& d) {
  if (eng::scene::find("SlotBar/SpinBtn")) return d.canTap("SlotBar/SpinBtn") && d.canTap("TopBar/HomeBtn");
  return d.canTap("MainGroup/Spin") && d.canTap("TopBar/HomeBtn");
}

}  // namespace

bool addPlayer(GamePlayer (*make)(), const char* file) {
  scripts().push_back({make, std::filesystem::path(file).parent_path().filename()});
  return true;
}

std::vector<GamePlayer> gamePlayers() {
  std::vector<GamePlayer> all;
  for (const Script& script : scripts()) {
    GamePlayer& player = all.emplace_back(script.make());
    if (player.folder.empty()) player.folder = script.folder;
  }
  std::ranges::sort(all, {}, &GamePlayer::name);
  return all;
}

bool tapFirst(Driver& d, const std::vector<std::string>& paths) {
  const auto path = std::ranges::find_if(paths, [&d](const std::string& p) { return d.canTap(p); });
  if (path != paths.end()) d.tap(*path);
  return path != paths.end();
}

void playOn(Driver& d, const GamePlayer& player) {
  tapFirst(d, player.taps);
  if (player.answer) player.answer(d);
}

int64_t digitsOf(std::string text) {
  std::erase_if(text, [](char c) { return c < '0' || c > '9'; });
  return text.empty() || text.size() > 18 ? -1 : std::stoll(text);
}

GamePlayer slotPlayer(std::string name) {
  return {.name = std::move(name),
          .deals = {"lose", "win", "big"},
          .rests = &slotRests,
          .begin = [](Driver& d) { tapFirst(d, {"SlotBar/SpinBtn", "MainGroup/Spin"}); },
          .taps = {"SlotBar/StartBtn", "SlotBar/TakeBtn", "MainGroup/Start", "MainGroup/Take", "Treasure 1/Button",
                   "Treasure 2/Button", "Treasure 3/Button"}};
}

GamePlayer newerSlotPlayer(std::string name) {
  GamePlayer player = slotPlayer(std::move(name));
  player.rests = [](Driver& d) { return d.canTap("MainGroup/Spin") && d.canTap("TopBar/Bar/Menu"); };
  player.credit = "TopBar/Bar/Credit/Number";
  player.home = "TopBar/Bar/Menu";
  player.leave = [](Driver& d) {
    d.tap("TopBar/Bar/Menu");
    d.run(0.3);
    d.tap("TopBar/Menu List/Game/Home");
  };
  return player;
}

GamePlayer tablePlayer(std::string name, std::string area, std::string confirm) {
  GamePlayer player{.name = std::move(name), .deals = {"lose", "win"}, .isTimed = true};
  player.rests = [area](Driver& d) { return d.canTap(area); };
  player.begin = [area, confirm](Driver& d) {
    d.tap(area);
    d.run(0.3);
    if (!confirm.empty()) d.tap(confirm);
  };
  if (!confirm.empty()) player.lay = [area](Driver& d) { d.tap(area); };
  player.clear = eng::text::replaced(confirm, "Confirm", "Clear");  // beside it
  return player;
}

GamePlayer lampRingPlayer(std::string name) {
  GamePlayer player = tablePlayer(std::move(name), "Fields/Figure 4/Field 2", "ChipBar/Row/Confirm");
  player.rests = [takesBets = player.rests](Driver& d) {
    return takesBets(d) && eng::scene::find("Bets/Board")->get<eng::Panel>()->alpha == 1;
  };
  return player;
}
