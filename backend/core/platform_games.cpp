#include "platform_games.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <utility>

#include "crypt.h"
#include "server.h"

namespace backend {

Json PlatformGames::ask(Account& account, const std::string& command, const Json& data) {
  static const std::map<std::string, PlatformCommand> types{{"SlotGame/start_game", StartGame},
                                                            {"SlotGame/spin", SpinReels},
                                                            {"SlotGame/next_fever", NextFever},
                                                            {"jackpot/get_jp_info", GetJpInfo}};
  if (!types.contains(command) || !data.is_object()) return nullptr;
  const auto game = std::ranges::find(games(), data.value("game_id", ""), &Game::name);
  if (game == games().end() || !game->isOfPlatform) return nullptr;

  Player& player = m_players[&account];
  if (!player.seat || player.seat->game().id != game->id) {
    player.seat.reset();
    const Seat::Line line{[&player](Frame frame) { player.reply = std::move(frame); }};
    player.seat = std::make_unique<Seat>(m_server, account, *game, 0, line);
    player.seat->open();
  }
  const Frame request{types.at(command), data.dump()};
  m_server.log("game<" + std::to_string(request.type), hex(request.content));

  // The reply has the balance. The session would tell a win while the reels still turn.
  const auto tellsMoney = account.tellsMoney;
  account.tellsMoney = [&tellsMoney](int64_t added, Notice notice) {
    if (tellsMoney && notice != Notice::Changed) tellsMoney(added, notice);
  };
  player.seat->receive(request);
  account.tellsMoney = tellsMoney;
  return player.reply.type ? bent(std::exchange(player.reply, {})) : Json();
}

Json PlatformGames::bent(Frame reply) {
  const std::string key = "game>" + std::to_string(reply.type);
  const Fate fate = m_server.bend(key, reply);
  m_server.log(key, hex(reply.content));
  if (fate.isDropped || fate.isCut || fate.delay > 0) {  // befalls the web answer that is on its way out
    const char* act = fate.isDropped ? "drop" : fate.isCut ? "close" : "delay";
    m_server.faults.add({"http>/platform/*", act, std::to_string(fate.delay)});
  }
  return Json::accept(reply.content) ? Json::parse(reply.content) : Json(reply.content);
}

void PlatformGames::leave(Account& account) {
  if (m_players.erase(&account) && account.tellsMoney) account.tellsMoney(0, Notice::Changed);
}

GameHost* PlatformGames::hostOf(const Account* account) const {
  const auto player = m_players.find(account);
  return player != m_players.end() && player->second.seat ? &player->second.seat->host() : nullptr;
}

}  // namespace backend
