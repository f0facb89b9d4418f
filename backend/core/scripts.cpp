#include "scripts.h"

#include <algorithm>
#include <stdexcept>
#include <vector>

#include "commands.h"
#include "server.h"

namespace backend {
namespace {

struct Script {
  std::string_view name, value, what;
  std::vector<std::string_view> commands;  // $ stands for the value
};

const Script scripts[] = {
    {"kick", "", "an operator throws the player out", {"kick"}},
    {"shutdown", "", "the base server announces its end, then ends", {"push base 42", "after 0.2 close base"}},
    {"drop", "", "the connection is lost", {"close base"}},
    {"silence", "", "the base server stays connected and says nothing more", {"fault base>* -1 drop"}},
    {"mute", "", "all servers do so", {"fault base>* -1 drop", "fault http>* -1 drop"}},

    {"refuse-first-login", "VERDICT", "5: wrong password; 2, 3, 9, 10, 33", {"fault l1>1 1 refuse $"}},
    {"refuse-login", "VERDICT", "the login server lets nobody in", {"fault login>1 -1 refuse $"}},
    {"refuse-base", "VERDICT", "the base server lets nobody in", {"fault base>1 -1 refuse $"}},
    {"refuse-transfer", "RESULT", "no base server, from 01 to 07", {"fault login>17 -1 patch 0:$"}},
    {"no-transfer", "", "the login server does not answer", {"fault login>17 -1 drop"}},
    {"transfer-times-out",
     "",
     "the player has arrived, and the login server says otherwise",
     {"fault login>20 1 type 19"}},
    {"transfer-breaks-off", "", "the login server goes before it confirms", {"fault login>20 1 close"}},
    {"no-player", "", "the base server never tells who the player is", {"fault base>23 1 drop"}},
    {"half-a-player", "", "the player's record breaks off", {"fault base>23 1 cut 27"}},

    {"update", "", "only a newer client may play", {"set Version 9.9.9"}},
    {"maintenance", "", "nobody may play", {"set ServerState 0"}},
    {"wrong-group", "", "this client is not for this player", {"set GroupName local", "set GroupAllowed 0"}},

    {"no-platform-login", "", "the base server hands no platform login over", {"fault base>215 -1 drop"}},
    {"platform-fails", "", "the platform answers with errors", {"fault http>/platform/* -1 status 500"}},
    {"platform-is-empty", "", "the platform answers with nothing", {"fault http>/platform/* -1 body"}},
    {"platform-babbles",
     "",
     "the platform answers with a web page",
     {"fault http>/platform/* -1 body <html>Sorry</html>"}},

    {"no-themes", "", "the game has no room to join", {"fault base>17 1 content 01000000010000"}},
    {"refuse-join", "RESULT", "30: the room is full", {"fault base>18 1 refuse $"}},
    {"join-again", "", "the client is sent back to ask again, five times", {"fault base>18 5 refuse 21"}},
    {"odd-place", "", "a join that names a place no client has", {"fault base>18 1 patch 1:08000000"}},
    {"drop-at-join", "", "the connection is lost before the game's first word", {"fault game>0 1 close"}},
    {"drop-in-round", "REPLY", "it is lost with a bet on the reels; 10 for Gravona", {"fault game>$ 1 close"}},
    {"game-gone", "", "the game's server is gone", {"end gone"}},
    {"game-left", "", "the game's server shuts down", {"end notice 25"}},
    {"expel", "REASON", "the game's server sends the player away; 40, 41", {"end expel $"}},

    {"damage-once", "SCENE", "a piece of a bundle arrives damaged", {"fault http>/ab/4.140.163/$/* 1 damage"}},
    {"damage-always", "SCENE", "and again and again", {"fault http>/ab/4.140.163/$/* -1 damage"}},
    {"wrong-bundle", "", "the pieces are right, the whole is not", {"set WrongBundleCrc 1"}},
    {"half-a-list", "SCENE", "a bundle's list breaks off", {"fault http>/ab/4.140.163/$_version.bin 1 cut 20"}},
    {"no-bundle", "SCENE", "a bundle is not there", {"fault http>/ab/4.140.163/$_version.bin -1 status 404"}},
    {"slow-bundle", "SCENE", "time for something else to go wrong", {"fault http>/ab/4.140.163/$/* -1 delay 5"}},
    {"hostile-split",
     "SCENE",
     "a bundle's list names a file elsewhere",
     {"packed /ab/4.140.163/$_version.bin <PXGameConfig><$ crc=\"1\"><SplitFile file=\"../../x\" "
      "crc=\"1\"/></$></PXGameConfig>"}},
    {"hostile-archive", "SCENE", "a file in a game's archive would lie elsewhere", {"set HostileArchive $"}},
    {"hostile-icon", "", "so does a game's entry", {"set MoreVersions <Game Name=\"a/../b\"><Type>Slot</Type></Game>"}},

    {"half-a-page", "PATH", "an answer ends before its length", {"fault http>$ 1 cut 50"}},
    {"huge-page", "PATH", "50 MB", {"fault http>$ 1 pad 52428800"}},
    {"broken-page", "PATH", "no XML, no JSON", {"fault http>$ 1 body <PXGameConfig><"}},
    {"stalled-page", "PATH", "15 seconds of nothing", {"fault http>$ 1 delay 15"}},

    {"bytes", "", "everything comes byte by byte", {"fault base>* -1 gap 0.002"}},
    {"burst",
     "",
     "seven messages at once",
     {"push base 30", "push base 30", "push base 30", "push base 30", "push base 30", "push base 30", "money +1"}},
    {"long-frame", "", "a message just too long for any client", {"raw base 170908"}},
    {"endless-frame", "", "the longest that its head can announce", {"raw base 17ffff"}},
    {"half-a-frame", "", "a message whose rest never comes", {"raw base 17100000"}},
};

}  // namespace

void runScript(Server& server, std::string_view name, const std::string& value) {
  const auto script = std::ranges::find(scripts, name, &Script::name);
  if (script == std::end(scripts)) throw std::invalid_argument("no such script (try scripts)");
  if (value.empty() != script->value.empty()) {
    throw std::invalid_argument("takes " + (script->value.empty() ? "no value" : std::string(script->value)));
  }
  for (std::string command : std::vector<std::string>(script->commands.begin(), script->commands.end())) {
    for (size_t at; (at = command.find('$')) != std::string::npos;) command.replace(at, 1, value);
    runCommand(server, command);
  }
}

std::string listScripts() {
  std::string lines;
  for (auto& s : scripts) lines += std::string(s.name) + " " + std::string(s.value) + "\t" + std::string(s.what) + "\n";
  return lines;
}

}  // namespace backend
