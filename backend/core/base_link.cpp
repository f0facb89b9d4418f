#include "base_link.h"

#include <algorithm>
#include <stdexcept>

#include "crypt.h"
#include "login_links.h"
#include "operator.h"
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
  PassToService = 169,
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
  MoneyTransferred = 61,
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

std::string title(const Game& game, size_t theme) {  // what players read on a room's button
  if (!game.themes[theme].title.empty()) return game.themes[theme].title;
  return game.themes.size() > 1 ? game.title + " " + std::to_string(theme + 1) : game.title;
}

}  // namespace

BaseLink::BaseLink(Server& server, int fd) : Link(server, fd, "base", 16) {}

BaseLink::~BaseLink() = default;

bool BaseLink::admits(const Account& account) const {
  constexpr double held = 60;  // seconds without a word from the old link
  const auto old = std::dynamic_pointer_cast<BaseLink>(account.session.lock());
  return !isOperator("hold") || !old || !old->isOpen() || m_loop.now() > old->m_heard + held;
}

void BaseLink::ready() {  // the newest login wins: the old link may only look alive
  if (auto old = m_account->session.lock()) old->drop();
  m_account->session = weak_from_this();
  m_account->tellsMoney = [this](int64_t added, Notice notice) {
    for (int times = isOperator("twice") ? 2 : 1; times > 0; --times) tellMoney(added, notice);
  };
  m_server.lastPlayer = m_account;
}

void BaseLink::closed() {
  if (m_account && m_account->session.lock().get() == this) m_account->tellsMoney = {};
  if (m_account) isNew(*m_account) = false;
  for (auto& place : m_places) place.reset();
  for (auto& [name, feature] : m_server.features) {
    for (auto& [number, service] : feature.services) {
      for (auto& seat : m_services) service.seats.erase(seat.get());
    }
  }
  m_services.clear();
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
      if (place < m_places.size() && m_places[place]) m_places[place]->receive(inner);
      break;
    }
    case ToService:
    case PassToService: {
      const auto [service, inner] = Wrapped::read(frame.content);
      const std::string name = "service" + std::to_string(service);
      m_server.log(name + "<" + std::to_string(inner.type), hex(inner.content));
      const std::vector<Frame> answers = ruled(name, inner.type);
      for (auto& answer : answers) sendFromService(service, answer);
      if (!answers.empty()) break;
      for (Seat* seat : seatsAt(service)) seat->receive(inner);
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
      openServices();  // the client listens to them from here on
      break;
    case Logout:
      finish();
      break;
    default:
      for (auto& answer : ruled(name(), frame.type)) send(answer);
  }
  for (auto& seat : m_services) {
    if (seat->game().id == Feature::base) seat->receive(frame);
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
  const std::string list = m_server.gameList();
  send({GameList, Writer().narrow(list).bytes}, list);
}

void BaseLink::sendThemes(const std::string& name) {
  std::vector<std::string> pieces(1);  // a piece stays below 1,024 bytes with its header
  std::vector<int> counts(1);
  const auto game = std::ranges::find(games(), name, &Game::name);
  if (game != games().end()) {
    for (size_t i = 0; i < game->themes.size(); ++i) {
      Writer w;
      w.narrow(game->themes[i].name).wide(game->themes[i].description).wide(title(*game, i));
      w.u32(1000).u32(1).u32(1000).u32(1).u8(20).u16(0);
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
  const auto refuse = [&](JoinResult result) {
    send({PermitJoin, Writer().u8(result).u32(noPlace).u32(noPlace).narrow(theme).wide("").bytes});
  };
  if (const auto refusal = m_server.faults.refusal("base>18")) return refuse(JoinResult(*refusal));
  const auto game =
      std::ranges::find_if(games(), [&](auto& g) { return std::ranges::count(g.themes, theme, &Theme::name); });
  if (game == games().end()) return refuse(NoSuchTheme);
  const auto free = std::ranges::find_if(m_places, [](auto& place) { return !place; });
  if (free == m_places.end()) return refuse(TooManyGames);

  const size_t index = std::ranges::find(game->themes, theme, &Theme::name) - game->themes.begin();
  const uint32_t place = m_lastPlace = uint32_t(free - m_places.begin());
  const Seat::Line line{[this, place](Frame frame) { sendFromGame(place, std::move(frame)); },
                        [this, place](uint8_t reason) { expel(place, reason); }};
  *free = std::make_unique<Seat>(m_server, *m_account, *game, index, line);
  send({PermitJoin,
        Writer().u8(Joined).u32(place).u32(game->themeId(index)).narrow(theme).wide(title(*game, index)).bytes});
  (*free)->open();
}

void BaseLink::leave(uint32_t index) {
  if (index >= m_places.size() || !m_places[index]) return;
  Writer permit;
  permit.u8(0).u32(index).u32(m_places[index]->themeId()).narrow(m_places[index]->theme().name).raw(refill());
  m_places[index].reset();  // what that pays is known before the lobby is
  send({PermitLeave, permit.bytes});
}

void BaseLink::expel(uint32_t place, uint8_t reason) {
  send({PassFromGame, Wrapped{place, {1, Writer().u8(reason).bytes}}.write()});
}

void BaseLink::openServices() {
  for (Feature* feature : m_server.featuresOn()) {
    for (auto& [number, service] : feature->services) open(number, service);
  }
}

Seat& BaseLink::open(uint32_t number, Feature::Service& service) {
  for (auto& seat : m_services) {
    if (service.seats.contains(seat.get())) return *seat;
  }
  const Seat::Line line{[this, number](Frame frame) {
    if (number == Feature::base) return send(std::move(frame));
    sendFromService(number, std::move(frame));
  }};
  Seat& seat = *m_services.emplace_back(std::make_unique<Seat>(m_server, *m_account, service.game, 0, line));
  service.seats.insert(&seat);
  seat.open();
  return seat;
}

std::vector<Seat*> BaseLink::seatsAt(uint32_t number) {
  std::vector<Seat*> seats;
  for (Feature* feature : m_server.featuresOn()) {
    if (feature->services.contains(number)) seats.push_back(&open(number, feature->services[number]));
  }
  return seats;
}

void BaseLink::sendPlatformLogin() {
  m_account->platformToken = "t" + std::to_string(m_server.chance());
  send({PlatformLogin, Writer().narrow(m_account->name).narrow(m_account->platformToken).u32(m_account->money).bytes},
       m_account->name);
}

void BaseLink::sendMoney() { send({MoneyChanged, Writer().u32(m_account->money).bytes}); }

void BaseLink::tellMoney(int64_t added, Notice notice) {
  if (notice == Notice::Changed) return sendMoney();
  constexpr uint32_t kindForGames = 100;  // one of those that a running game hears of
  if (notice == Notice::Transferred)
    return send({MoneyTransferred, Writer().u32(m_account->money).u32(added).u32(kindForGames).bytes});
  send({MoneyAdded, Writer().u32(m_account->money).u32(added).bytes});
}

void BaseLink::kick() {
  send({Kicked, ""});
  m_loop.after(0.2, weak_from_this(), [this] { finish(); });
}

void BaseLink::endGame(std::string_view how, uint8_t reason) {
  if (!m_places[m_lastPlace]) throw std::runtime_error("no game is joined");
  if (how == "expel") return expel(m_lastPlace, reason);
  if (how == "notice") {
    send({GameLeft, Writer().u32(m_lastPlace).u8(reason).bytes});
  } else {
    send({GameGone, Writer().u32(m_lastPlace).bytes});
  }
  m_places[m_lastPlace].reset();
}

void BaseLink::sendFromGame(uint32_t place, Frame inner) {
  const std::string key = "game>" + std::to_string(inner.type);
  const Fate fate = m_server.bend(key, inner);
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
  const std::string key = "service" + std::to_string(service) + ">" + std::to_string(inner.type);
  const Fate fate = m_server.bend(key, inner);
  m_server.log(key, hex(inner.content));
  if (fate.isDropped) return;
  if (fate.isCut) return finish();
  send({FromService, Wrapped{service, std::move(inner)}.write()}, "service " + std::to_string(service), fate.delay,
       fate.gap);
}

std::string BaseLink::show(const Frame& frame) const {
  if (frame.type == ToGame || frame.type == ToService) return std::to_string(Reader(frame.content).u32());
  return Link::show(frame);
}

}  // namespace backend
