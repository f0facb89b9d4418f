#include "commands.h"

#include <algorithm>
#include <stdexcept>
#include <utility>

#include "base_link.h"
#include "content.h"
#include "crypt.h"
#include "rules.h"
#include "scripts.h"
#include "server.h"

namespace backend {
namespace {

// Cuts words off the front of a line; the last argument of a command is the rest.
class Words {
 public:
  explicit Words(std::string_view line) : m_rest(line) {}
  std::string next() {
    std::string word(m_rest.substr(0, m_rest.find(' ')));
    m_rest.remove_prefix(std::min(m_rest.size(), word.size() + 1));
    return word;
  }
  std::string rest() { return std::string(std::exchange(m_rest, {})); }

  std::string answer;  // lines

 private:
  std::string_view m_rest;
};

std::shared_ptr<Link> need(Server& s, std::string_view name) {
  if (auto link = s.find(name)) return link;
  throw std::runtime_error("no open link " + std::string(name));
}

std::shared_ptr<BaseLink> needBase(Server& s) { return std::static_pointer_cast<BaseLink>(need(s, "base")); }

Account& needPlayer(Server& s) {
  if (!s.lastPlayer) throw std::runtime_error("nobody has logged in");
  return *s.lastPlayer;
}

void deal(Server& s, Words& w) {
  const std::string what = w.rest();
  if (what.starts_with("service")) {
    Words words(what);
    const std::vector<Seat*> seats = needBase(s)->seatsAt(uint32_t(std::stoul(words.next().substr(7))));
    if (seats.empty()) throw std::runtime_error("no such service is open");
    return seats[0]->host().deal(words.rest());
  }
  GameHost* game = s.find("base") ? needBase(s)->lastGame() : nullptr;
  if (!game) game = s.platformGames.hostOf(s.lastPlayer);
  if (!game) throw std::runtime_error("no game is joined");
  game->deal(what);
}

void listGames(Server&, Words& w) {
  for (auto& game : games()) {
    w.answer += game.name + " " + std::to_string(game.id) + " " + game.kind + " " +
                (game.assets.empty() ? "-" : game.assets) + " " + game.file + " " + game.scene;
    for (auto& deal : game.deals) w.answer += " " + deal;
    w.answer += "\n";
  }
}

void tellFeature(Server& s, Words& w) {
  const auto found = s.features.find(w.next());
  if (found == s.features.end()) throw std::invalid_argument("no such feature");
  Feature& feature = found->second;
  const std::string words = w.rest();
  if (words == "on" || words == "off") {
    feature.isOn = words == "on";
  } else if (feature.isOn && feature.obeys) {
    feature.obeys(needPlayer(s), words);
  } else {
    throw std::invalid_argument("this feature is off, or takes no orders");
  }
}

void push(Server& s, const std::string& to, Frame frame) {
  if (to == "game") {
    if (!needBase(s)->sendFromGame(std::move(frame))) throw std::runtime_error("no game is joined");
  } else if (to.starts_with("service")) {
    needBase(s)->sendFromService(uint32_t(std::stoul(to.substr(7))), std::move(frame));
  } else {
    need(s, to)->send(std::move(frame));
  }
}

std::string journal(Server& s, size_t from) {
  const auto& entries = s.journal.entries();
  std::string lines;
  for (size_t i = from; i < entries.size(); ++i) {
    lines += std::to_string(entries[i].time) + "\t" + entries[i].key + "\t" + entries[i].text + "\n";
  }
  return lines;
}

struct Command {
  std::string_view name, arguments, effect;
  void (*run)(Server&, Words&);
};

constexpr Command commands[] = {
    {"time", "SECONDS",
     "moves simulated time; answered once all that had arrived is answered, with the time until which nothing "
     "happens by itself, and \"silent\" while nobody is heard",
     [](Server& s, Words& w) {
  s.loop.advance(std::stod(w.next()));
  w.answer = std::to_string(s.loop.idleUntil()) + (s.loop.isSilent() ? " silent\n" : "\n");
}},
    {"idle", "SECONDS", "moves simulated time over a while in which nothing was due, and serves nobody",
     [](Server& s, Words& w) { s.loop.idle(std::stod(w.next())); }},
    {"fault", "AT TIMES ACT [VALUE]", "bends outgoing messages with this journal key; times -1: always",
     [](Server& s, Words& w) {
  Fault fault;
  fault.at = w.next();
  fault.times = std::stoi(w.next());
  fault.act = w.next();
  fault.value = w.rest();
  s.faults.add(fault);
}},
    {"clear", "", "forgets all faults, and mends the line", [](Server& s, Words&) { s.clearFaults(); }},
    {"silence", "SECONDS", "nothing passes either way, then everything at once; as a fault: from that message on",
     [](Server& s, Words& w) { s.loop.silence(std::stod(w.next())); }},
    {"strand", "SECONDS", "the connections that stand now are silent so long, and new ones are fine",
     [](Server& s, Words& w) { s.loop.strand(std::stod(w.next())); }},
    {"delay", "SECONDS", "everything that is sent arrives so much later",
     [](Server& s, Words& w) { s.loop.delay(std::stod(w.next())); }},
    {"reset", "", "all is well again: no faults, and settings and pages as at the start",
     [](Server& s, Words&) { s.reset(); }},
    {"set", "NAME VALUE", "changes a setting, as ServerState",
     [](Server& s, Words& w) {
  const auto it = s.settings.find(w.next());
  if (it == s.settings.end()) throw std::invalid_argument("no such setting");
  it->second = w.rest();
}},
    {"push", "LINK TYPE [HEX]", "sends a message; LINK: l1, login, base, game, service27",
     [](Server& s, Words& w) {
  const std::string to = w.next();
  const auto type = uint8_t(std::stoul(w.next()));
  push(s, to, {type, unhex(w.rest())});
}},
    {"raw", "LINK HEX", "writes bytes that need not be a frame",
     [](Server& s, Words& w) {
  const auto link = need(s, w.next());
  link->sendRaw(unhex(w.rest()));
}},
    {"close", "LINK", "ends a link", [](Server& s, Words& w) { need(s, w.next())->finish(); }},
    {"kick", "", "throws the player out", [](Server& s, Words&) { needBase(s)->kick(); }},
    {"end", "HOW [REASON]", "ends the game joined last; HOW: gone, notice, expel",
     [](Server& s, Words& w) {
  const std::string how = w.next(), reason = w.next();
  needBase(s)->endGame(how, reason.empty() ? 25 : uint8_t(std::stoul(reason)));
}},
    {"money", "[AMOUNT]", "with a sign: adds to the player's credit; without: sets it; nothing: tells it",
     [](Server& s, Words& w) {
  Account& player = needPlayer(s);
  const std::string amount = w.next();
  if (amount.empty()) {
    w.answer = std::to_string(player.money) + "\n";
  } else if (amount.starts_with('+') || amount.starts_with('-')) {
    player.add(std::stoll(amount), Notice::Added);
  } else {
    player.money = std::stoll(amount);
    if (player.tellsMoney) player.tellsMoney(0, Notice::Changed);
  }
}},
    {"books", "", "what the player has bet and won, and what is staked or owed still",
     [](Server& s, Words& w) {
  const auto [bet, won, open] = needPlayer(s).books;
  w.answer = std::to_string(bet) + " " + std::to_string(won) + " " + std::to_string(open) + "\n";
}},
    {"bets", "", "for how many seconds the table still takes bets that the player sits at",
     [](Server& s, Words& w) {
  const GameHost* game = needBase(s)->lastGame();
  w.answer = std::to_string(game ? std::max(0.0, game->betsUntil - s.loop.now()) : 0) + "\n";
}},
    {"account", "NAME PASSWORD MONEY [VERDICT]",
     "adds a player who has been here before; verdict 10: banned, and so on",
     [](Server& s, Words& w) {
  const std::string name = w.next(), password = w.next(), money = w.next(), verdict = w.next();
  Account& account = s.accounts.add(name, password, std::stoll(money));
  account.verdict = verdict.empty() ? 1 : uint8_t(std::stoul(verdict));
  isNew(account) = false;
}},
    {"deal", "[service15] WHAT", "the player's next round in the game joined last, or there: lose, win, big, ...",
     deal},
    {"games", "", "what is hosted, a line each: name, id, kind, folder, file, scene, deals", listGames},
    {"feature", "NAME on|off|WORDS", "switches a feature, or tells it something about the player", tellFeature},
    {"host", "ID NAME FILE SCENE KIND THEME...", "offers a game that answers by rule",
     [](Server&, Words& w) {
  Game game;
  game.id = uint32_t(std::stoul(w.next()));
  game.name = w.next();
  game.file = w.next();
  game.scene = w.next();
  game.kind = w.next();
  for (std::string theme = w.next(); !theme.empty(); theme = w.next()) game.themes.push_back({theme});
  hostByRule(std::move(game));
}},
    {"rule", "WHO ON TYPE [HEX]", "what such a game, service27 or base answers to request ON; a game: also at the join",
     [](Server&, Words& w) {
  const std::string who = w.next(), on = w.next();
  const auto type = uint8_t(std::stoul(w.next()));
  addRule(who, on == "join" ? -1 : std::stoi(on), {type, unhex(w.rest())});
}},
    {"page", "PATH [BODY]", "what the web server answers there from now on",
     [](Server& s, Words& w) {
  std::string path = w.next();
  s.serve(std::move(path), [body = w.rest()](auto&) { return Response{body}; });
}},
    {"packed", "PATH TEXT", "the same, packed like the bundles' lists",
     [](Server& s, Words& w) {
  std::string path = w.next();
  s.serve(std::move(path), [body = lzf(utf16(w.rest()))](auto&) { return Response{body}; });
}},
    {"platform", "COMMAND JSON", "what the platform answers to a command, as Mailbox/GET_LIST; no JSON: its own again",
     [](Server& s, Words& w) {
  const std::string command = w.next();
  if ((s.platformAnswers[command] = w.rest()).empty()) s.platformAnswers.erase(command);
}},
    {"config", "", "the configuration that comes with the client, for these ports",
     [](Server& s, Words& w) { w.answer = packagedConfig(s.ports) + "\n"; }},
    {"script", "NAME [VALUE]", "lets something go wrong that is made of several commands",
     [](Server& s, Words& w) {
  const std::string name = w.next();
  runScript(s, name, w.rest());
}},
    {"scripts", "", "lists those", [](Server&, Words& w) { w.answer = listScripts(); }},
    {"after", "SECONDS COMMAND", "runs a command later",
     [](Server& s, Words& w) {
  const double secs = std::stod(w.next());
  s.loop.after(secs, s.alive, [&s, line = w.rest()] { runCommand(s, line); });
}},
    {"journal", "[FROM]", "what arrived and left, each on a line: time, key, text",
     [](Server& s, Words& w) {
  const std::string from = w.next();
  w.answer = journal(s, from.empty() ? 0 : std::stoul(from));
}},
    {"quit", "", "ends the backend", [](Server& s, Words&) { s.loop.stop(); }},
};

std::string help() {
  std::string lines;
  for (auto& c : commands) {
    lines += std::string(c.name) + " " + std::string(c.arguments) + "\t" + std::string(c.effect) + "\n";
  }
  return lines;
}

}  // namespace

std::string runCommand(Server& server, std::string_view line) {
  Words words(line);
  const std::string name = words.next();
  if (name == "help") return help();
  const auto command = std::ranges::find(commands, name, &Command::name);
  if (command == std::end(commands)) throw std::invalid_argument("no such command: " + name + " (try help)");
  command->run(server, words);
  return words.answer;
}

DriverLink::DriverLink(Server& server, int fd) : Conn(server.loop, fd), m_server(server) {}

void DriverLink::received(std::string& in) {
  for (size_t end; (end = in.find('\n')) != std::string::npos;) {
    const std::string line = in.substr(0, end);
    in.erase(0, end + 1);
    try {
      const std::string answer = runCommand(m_server, line);
      write("ok " + std::to_string(std::ranges::count(answer, '\n')) + "\n" + answer);
    } catch (const std::exception& e) {
      write("error " + std::string(e.what()) + ": " + line + "\n");
    }
  }
}

void DriverLink::closed() {
  if (m_server.options.isChild) m_server.loop.stop();
}

}  // namespace backend
