#include "base_link.h"

#include <algorithm>
#include <stdexcept>

#include "crypt.h"
#include "login_links.h"
#include "rules.h"
#include "server.h"

namespace backend {
namespace {

enum ToBase : uint8_t {
  FindThemes = 17,
  RequestJoin = 18,
  RequestLeave = 19,
  Logout = 21,
  RequestPlayer = 22,
  QueryPage = 27,
  RequestJoinByAddress = 28,
  QueryFramePage = 29,
  QueryLobbyVersion = 39,
  QueryTags = 70,
  ToGame = 136,
  ToService = 168,
  RegisterTicker = 202,
  QueryGroup = 203,
  RequestPlatformLogin = 215,
};
enum FromBase : uint8_t {
  Themes = 17,
  PermitJoin = 18,
  PermitLeave = 19,
  GameGone = 20,
  Kicked = 22,
  PlayerRecord = 23,
  MoneyChanged = 25,
  PageAddress = 33,
  GameLeft = 34,
  FramePageAddress = 35,
  MoneyAdded = 38,
  LobbyVersion = 39,
  GameList = 60,
  Tags = 70,
  FromGame = 128,
  PassFromGame = 129,
  FromService = 160,
  TickerRegistered = 202,
  GroupAnswer = 203,
  PlatformLogin = 215,
};
enum JoinResult : uint8_t { Joined = 0, NoSuchTheme = 10, TooManyGames = 16, NoSuchAddress = 20 };
constexpr uint32_t noPlace = 0xffffffff;

std::string refill() { return Writer().u8(0).u32(0).u32(-1).u32(1).u8(0).bytes; }  // today's is already given

uint32_t themeId(const Game& game, const std::string& theme) {
  return game.id * 10000 + 1 + uint32_t(std::ranges::find(game.themes, theme) - game.themes.begin());
}

std::string title(const Game& game, const std::string& theme) {  // what players read on a room's button
  const auto room = std::ranges::find(game.themes, theme) - game.themes.begin() + 1;
  return game.themes.size() > 1 ? game.scene + " " + std::to_string(room) : game.scene;
}

}  // namespace

class Place : public Seat {  // a joined game and its host
 public:
  Place(BaseLink& link, Server& server, const Game& game, std::string theme, uint32_t index)
      : game(game), theme(std::move(theme)), m_link(link), m_server(server), m_index(index), m_host(game.host(*this)) {}
  void reply(uint8_t type, std::string content) override { m_link.sendFromGame(m_index, {type, std::move(content)}); }
  void after(double secs, std::function<void()> work) override { m_server.loop.after(secs, m_alive, std::move(work)); }
  int64_t money() const override { return m_link.account().money; }
  void setMoney(int64_t money) override {
    m_link.account().money = money;
    m_link.sendMoney();
  }
  std::any& kept() override { return m_link.account().rounds[game.name]; }
  std::mt19937& chance() override { return m_server.chance; }
  GameHost& host() const { return *m_host; }

  const Game game;
  const std::string theme;

 private:
  BaseLink& m_link;
  Server& m_server;
  uint32_t m_index;
  std::shared_ptr<int> m_alive = std::make_shared<int>();
  std::unique_ptr<GameHost> m_host;
};

BaseLink::BaseLink(Server& server, int fd) : Link(server, fd, "base", 16) {}

BaseLink::~BaseLink() = default;

void BaseLink::ready() {  // the newest login wins: the old link may only look alive
  if (auto old = m_account->session.lock()) old->drop();
  m_account->session = weak_from_this();
}

void BaseLink::closed() {
  for (auto& place : m_places) place.reset();
}

void BaseLink::command(const Frame& frame) {
  Reader in(frame.content);
  switch (frame.type) {
    case RequestPlayer:
      sendPlayer();
      if (auto login = m_server.transfers[m_shownKey].lock()) login->arrived();
      break;
    case FindThemes:
      sendThemes(in.narrow());
      break;
    case RequestJoin:
      join(in.narrow());
      break;
    case RequestJoinByAddress:
      send({PermitJoin, Writer().u8(NoSuchAddress).u32(noPlace).u32(noPlace).narrow("").wide("").bytes});
      break;
    case RequestLeave:
      leave(in.u32());
      break;
    case ToGame: {
      const auto [place, inner] = Wrapped::read(frame.content);
      m_server.log("game<" + std::to_string(inner.type), hex(inner.content));
      if (place < m_places.size() && m_places[place]) {
        m_places[place]->host().command(inner.type, Reader(inner.content));
      }
      break;
    }
    case ToService: {
      const auto [service, inner] = Wrapped::read(frame.content);
      const std::string name = "service" + std::to_string(service);
      m_server.log(name + "<" + std::to_string(inner.type), hex(inner.content));
      for (auto& answer : ruled(name, inner.type)) sendFromService(service, answer);
      break;
    }
    case QueryPage:
    case QueryFramePage: {
      in.u8();  // whose signature
      const int kind = in.u8();
      send({frame.type == QueryPage ? PageAddress : FramePageAddress,
            Writer().u8(0).u8(kind).narrow(m_server.http() + "/web/page/" + std::to_string(kind)).bytes});
      break;
    }
    case QueryLobbyVersion:
      send({LobbyVersion, Writer().narrow(m_server.settings["Version"]).bytes});
      break;
    case QueryTags:
      send({Tags, Writer()
                      .u32(std::stoi(m_server.settings["NewPlayer"]))
                      .u32(std::stoi(m_server.settings["MustChangePassword"]))
                      .bytes});
      break;
    case RegisterTicker:
      send({TickerRegistered, ""});
      break;
    case QueryGroup:
      send({GroupAnswer, Writer().u32(std::stoi(m_server.settings["GroupAllowed"])).bytes});
      break;
    case RequestPlatformLogin:
      sendPlatformLogin();
      break;
    case Logout:
      finish();
      break;
    default:
      for (auto& answer : ruled(name(), frame.type)) send(answer);
  }
}

void BaseLink::sendPlayer() {
  const Account& a = *m_account;
  Writer w;
  w.narrow(a.name).wide(a.nickname).u32(a.id).u8(0).u8('M').u8(0).narrow("");  // zodiac, gender, domain
  w.u8(0).u32(a.money);                                                        // currency
  w.u8(1).u32(0).u32(0).u32(0).u8(0).noDate().u8(0);                           // verified, points, deposits, fee, VIP
  w.raw(refill());
  send({PlayerRecord, w.bytes});
  send({GameList, Writer().narrow(m_server.settings["GameList"]).bytes}, m_server.settings["GameList"]);
}

void BaseLink::sendThemes(const std::string& name) {
  std::vector<std::string> pieces(1);  // a piece stays below 1,024 bytes with its header
  std::vector<int> counts(1);
  const auto game = std::ranges::find(games(), name, &Game::name);
  if (game != games().end()) {
    for (const auto& theme : game->themes) {
      Writer w;
      w.narrow(theme).wide("").wide(title(*game, theme)).u32(1000).u32(1).u32(1000).u32(1).u8(20).u16(0);
      if (7 + pieces.back().size() + w.bytes.size() >= 1024) {
        pieces.emplace_back();
        counts.push_back(0);
      }
      pieces.back() += w.bytes;
      ++counts.back();
    }
  }
  ++m_themeLists;
  for (size_t i = 0; i < pieces.size(); ++i) {
    send({Themes, Writer().u32(m_themeLists).u8(i + 1 == pieces.size()).u16(counts[i]).raw(pieces[i]).bytes});
  }
}

void BaseLink::join(const std::string& theme) {
  auto answer = [&](JoinResult result, uint32_t place = noPlace, const Game* game = nullptr) {
    const uint32_t id = game ? themeId(*game, theme) : noPlace;
    send(
        {PermitJoin, Writer().u8(result).u32(place).u32(id).narrow(theme).wide(game ? title(*game, theme) : "").bytes});
  };
  if (const auto refusal = m_server.faults.refusal("base>18")) return answer(JoinResult(*refusal));
  const auto game = std::ranges::find_if(games(), [&](auto& g) { return std::ranges::count(g.themes, theme); });
  if (game == games().end()) return answer(NoSuchTheme);
  const auto free = std::ranges::find_if(m_places, [](auto& place) { return !place; });
  if (free == m_places.end()) return answer(TooManyGames);
  m_lastPlace = uint32_t(free - m_places.begin());
  *free = std::make_unique<Place>(*this, m_server, *game, theme, m_lastPlace);
  answer(Joined, m_lastPlace, &*game);
  (*free)->host().joined();
}

void BaseLink::leave(uint32_t index) {
  if (index >= m_places.size() || !m_places[index]) return;
  const auto place = std::move(m_places[index]);
  send({PermitLeave, Writer()
                         .u8(0)  // not refused
                         .u32(index)
                         .u32(themeId(place->game, place->theme))
                         .narrow(place->theme)
                         .raw(refill())
                         .bytes});
}

void BaseLink::sendPlatformLogin() {
  m_account->platformToken = "t" + std::to_string(m_server.chance());
  send({PlatformLogin, Writer().narrow(m_account->name).narrow(m_account->platformToken).u32(m_account->money).bytes},
       m_account->name);
}

void BaseLink::sendMoney() { send({MoneyChanged, Writer().u32(m_account->money).bytes}); }

void BaseLink::addMoney(int64_t more) {
  m_account->money += more;
  send({MoneyAdded, Writer().u32(m_account->money).u32(more).bytes});
}

void BaseLink::kick() {
  send({Kicked, ""});
  m_loop.after(0.2, weak_from_this(), [this] { finish(); });
}

void BaseLink::endGame(std::string_view how, uint8_t reason) {
  if (!m_places[m_lastPlace]) throw std::runtime_error("no game is joined");
  if (how == "expel") return send({PassFromGame, Wrapped{m_lastPlace, {1, Writer().u8(reason).bytes}}.write()});
  if (how == "notice") {
    send({GameLeft, Writer().u32(m_lastPlace).u8(reason).bytes});
  } else {
    send({GameGone, Writer().u32(m_lastPlace).bytes});
  }
  m_places[m_lastPlace].reset();
}

void BaseLink::sendFromGame(uint32_t place, Frame inner) {
  const std::string key = "game>" + std::to_string(inner.type);
  const Fate fate = m_server.faults.bend(key, inner);
  m_server.log(key, hex(inner.content));
  if (fate.isDropped) return;
  if (fate.isCut) return finish();
  send({FromGame, Wrapped{place, inner}.write()}, "place " + std::to_string(place), fate.delay, fate.gap);
}

bool BaseLink::sendFromGame(Frame inner) {
  if (!m_places[m_lastPlace]) return false;
  sendFromGame(m_lastPlace, std::move(inner));
  return true;
}

GameHost* BaseLink::lastGame() const { return m_places[m_lastPlace] ? &m_places[m_lastPlace]->host() : nullptr; }

void BaseLink::sendFromService(uint32_t service, Frame inner) {
  m_server.log("service" + std::to_string(service) + ">" + std::to_string(inner.type), hex(inner.content));
  send({FromService, Wrapped{service, std::move(inner)}.write()}, "service " + std::to_string(service));
}

std::string BaseLink::show(const Frame& frame) const {
  if (frame.type == ToGame || frame.type == ToService) return std::to_string(Reader(frame.content).u32());
  return Link::show(frame);
}

}  // namespace backend
