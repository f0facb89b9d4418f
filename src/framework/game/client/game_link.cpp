#include "framework/game/client/game_link.h"

#include "app/main/game_app.h"
#include "app/top/top_view_model.h"
#include "entry/loading/loading_bar.h"
#include "framework/game/client/session_game.h"
#include "framework/game/core/cmd_sender.h"
#include "framework/game/core/screen_sleep_ctrl.h"
#include "framework/game/purse/purse.h"
#include "net/client/user_client.h"
#include "session/core/credit.h"
#include "session/network/client_network.h"

REGISTER_COMPONENT(GameLink)

using plexaslib::GameErrorCode;

GameLink::GameLink() = default;
GameLink::~GameLink() = default;

// --- into the game and out

void GameLink::open(int32_t id, std::string name, std::unique_ptr<LocalServer> local) {
  pX_cmdSender& sender = pX_cmdSender::Instance();
  sender.setRecvFunc({this, &GameLink::receive});
  if (!isLocal()) return openSession(id, std::move(name));
  using namespace Va2::Serialization;
  if (Serializer::stringEncoding() == SerializationStringEncoding::NONE)  // without a session nobody has set one
    Serializer::stringEncoding(SerializationStringEncoding::BIG5);
  m_local = std::move(local);
  if (!m_local) return sender.setSendFunc({});
  Purse::local = {this, [this] { return int64_t(money()); }};
  sender.setSendFunc({}, {m_local.get(), &LocalServer::receive});
  invoke({m_local.get(), &LocalServer::join}, rules.localJoinDelay);
}

void GameLink::openSession(int32_t id, std::string name) {
  if (const auto awake = pX_ScreenSleepCtrl::Instance()) awake->PushScreenLockPrevent();
  m_session = std::make_unique<SessionGame>(id, std::move(name));
  SessionGame& session = *m_session;
  pX_cmdSender::Instance().setSendFunc({&session, &SessionGame::SendCommand});
  session.dgOnCommand = {this, &GameLink::receive};
  session.dgOnMoneyChange = {this, [this](int32_t money) { moneyChanged(money); }};
  session.dgOnMoneyAdded = {this, [this](int32_t money, int32_t added) { moneyAdded(money, added); }};
  session.dgOnLiveMoneyAdded = {this, [this](int32_t money, int32_t added) { liveMoneyAdded(money, added); }};
  session.m_dgFarewell = rules.farewell;
  session.m_dgExitThemeCB = {this, [this] {
    stopWaiting();
    left();
  }};
  session.Register();
}

void GameLink::ready() { GameApp::SetGameReady(); }
bool GameLink::isJoining() const { return m_session && !GameApp::isGameReady(); }

void GameLink::leave() {
  stopWaiting();
  if (m_session) m_session->Leave();
}

void GameLink::joinAnew() { joinAnew(GameErrorCode::GetMsg(GameErrorCode::JOINGAME_GAME_SERVER_TIMEOUT)); }

void GameLink::joinAnew(std::string_view why) {
  if (isLocal()) return;  // a local server need not answer everything
  if (!m_session || !LoadingBar::openAnew()) return leaveWith(why);
  leave();
}

void GameLink::leaveForLobby() {
  leave();
  if (m_session) m_session->OnReturnSelectGame();
}

void GameLink::leaveWith(std::string_view message) {
  stopWaiting();
  if (TopViewModel::Instance().IsShowMessageUI(message)) return;  // a new box would answer the old one
  TopViewModel::Tell(message, {this, &GameLink::leaveForLobby});
}

void GameLink::leaveFor(int32_t code) { leaveWith(GameErrorCode::withNumber(uint32_t(code))); }

std::string GameLink::errorText(int32_t code) { return text::format("{0}\n({1})", {GameErrorCode::GetMsg(0), code}); }

void GameLink::onDestroy() {
  left.clear();  // the rest of the scene may be gone
  leave();
}

bool GameLink::isLocal() const { return pX_cmdSender::Instance().isLocalMode(); }

int32_t GameLink::money() const {
  return m_session ? m_session->sessionMoney() : m_local ? m_local->m_iLocalMoney + m_local->m_iLocalWin : 0;
}

// --- replies

GameLink::Route& GameLink::route(CommandType type, Callback<Callback<void()>(Command&)> read) {
  Route& route = m_routes[type] = {};
  route.m_read = std::move(read);
  return route;
}

GameLink::Route& GameLink::onRaw(CommandType type, Callback<void(Command&)> handler) {
  const auto later = [handler](Command& command) -> Callback<void()> {
    return [handler, &command] { handler(command); };
  };
  return route(type, later).head(&CommandHead::none);
}

void GameLink::receive(Command& command) {
  const uint8_t type = command.type();
  if (admits && !admits(type)) return;
  const bool wasAwaited = isAwaited(type);
  const auto found = m_routes.find(type);
  if (found != m_routes.end() && found->second.m_isAnswer && !wasAwaited && !isJoining()) return;
  try {
    if (found != m_routes.end()) {
      take(Route(found->second), command);  // a copy: the handler may replace its route
    } else if (otherwise) {
      answered(type);
      otherwise(command);
    }
    if (!command.underrun()) return;
    log::write(log::Failure, text::format("Reply {0} is too short", {type}));
  } catch (const std::exception& e) {
    log::write(log::Failure, text::format("Reply {0} can't be used: {1}", {type, e.what()}));
  }
  // Its handler has failed halfway, and nothing else will come.
  if (wasAwaited && !isAwaited(type)) joinAnew(errorText(GameErrorCode::SERVER_RESPONSE_DATA_ERROR));
}

void GameLink::take(const Route& route, Command& command) {
  const uint8_t type = command.type();
  const CommandHead head = (route.m_head ? route.m_head : rules.head)(command);
  if (command.underrun()) return;
  if (head.result != 0 && rules.ignoresRefusals && !route.m_refused && !isJoining())
    return log::write(log::Warning, text::format("Reply {0}: result failed, {1}", {type, head.result}));
  if (head.result != 0 || head.error != 0) return refuse(route, type, head.result != 0 ? head.result : head.error);

  const Callback<void()> use = route.m_read(command);
  if (command.underrun()) return;
  if (head.counter) {
    const std::pair answer{type, *head.counter};
    const bool isRepeated =
        answer == m_lastTaken && *head.counter != count.now;  // all are one number if the period is 1
    if ((count.isAdopted && isRepeated) || !count.CheckRetryCnt(*head.counter)) return;
    m_lastTaken = answer;
  }
  answered(type);
  use();
  if (route.m_then && !command.underrun()) route.m_then();
}

// Who is refused a bet looks whether he can pay it, and the word that the credit has fallen may still be on its way.
static Routine onceCreditIsCertain(Callback<void()> go) {
  constexpr double kPatience = 3;
  ClientNetwork::doubtCredit();
  const auto isInDoubt = [] { return GameApp::user() && GameApp::user()->credit().isInDoubt(); };
  for (const double end = Clock::real() + kPatience; isInDoubt() && Clock::real() < end;) co_await frame();
  go();
}

void GameLink::refuse(const Route& route, uint8_t type, int32_t code) {
  log::write(log::Warning, text::format("Reply {0}: swResult = {1}", {type, code}));
  const bool mayBeOfABet = isAwaited(type) && m_session && !isJoining();
  answered(type);
  const Callback<void()> tell = [this, hears = route.m_refused, type, code] {
    if (hears)
      hears(code);
    else if (refused)
      refused(code, type);
    else
      leaveWith(errorText(code));
  };
  mayBeOfABet ? void(start(onceCreditIsCertain(tell))) : tell();
}

// --- requests

GameLink::Request& GameLink::Request::answeredBy(std::vector<CommandType> types) {
  m_answers = std::move(types);
  return *this;
}

GameLink::Request& GameLink::Request::resent() {
  m_isResent = true;
  return *this;
}

bool GameLink::Request::isAnsweredBy(uint8_t type) const {
  return std::ranges::count(m_answers, type, &CommandType::value) > 0;
}

void GameLink::send(const Command& command) { pX_cmdSender::Instance().SendToServerCommand(command); }

GameLink::Request& GameLink::request(const Command& command) {
  send(command);  // no answer comes before this call is over
  m_lastRequest = command.type();
  m_requests.remove_if([&](const Request& r) { return r.m_command.type() == command.type(); });
  for (Request& earlier : m_requests) earlier.m_isLatest = false;
  Request& request = m_requests.emplace_back();
  request.m_command = command;
  request.m_isResent = count.isSent;
  request.m_patience.await();
  return request.answeredBy({command.type()});
}

bool GameLink::isAwaited(uint8_t type) const {
  return std::ranges::any_of(m_requests, [type](const Request& r) { return r.isAnsweredBy(type); });
}

void GameLink::answered(uint8_t type) {
  if (m_requests.remove_if([type](const Request& r) { return r.isAnsweredBy(type); }) > 0) LoadingBar::goesOn();
}

void GameLink::onUpdate() {
  if (m_local) m_local->update(Clock::dt());
  for (Request& r : m_requests) {
    if (r.m_patience.isOver()) return joinAnew();
    if (!r.m_isResent || !r.m_isLatest || !r.m_patience.asksAgain()) continue;
    log::write(log::Debug, text::format("██ Resend ██ {0}", {r.m_command.type()}));
    send(r.m_command);
  }
}
