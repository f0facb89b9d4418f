/*
 * Runs a player's session on top of Connection. Outgoing commands collect in m_commandQueue,
 * wrapped in a redirect or pass envelope when they are meant for a service or a game, and leave
 * when sendQueued() is called. What the connection reports comes back through connected(),
 * accessDenied(), disconnected() and their neighbours, which update the session's state first and
 * then tell the owner. MainProcess() has to be called repeatedly to drive the connection and the
 * message client.
 */
#include "session/core/user_client.h"

#include "session/core/service_client.h"

namespace Va2::User {

// The session has to be owned by a shared_ptr, because MainProcess() and Disconnect() call
// shared_from_this(), which throws for an object without such an owner.
std::shared_ptr<IUserClient> UserClientFactory::CreateUserClient(IUserClientCallbacks& callbacks,
                                                                 std::string urlParameters) {
  return std::make_shared<Detail::UserClient>(callbacks, std::move(urlParameters));
}

}  // namespace Va2::User

namespace Va2::User::Detail {

using Morwen::Tracer;
using Serialization::StringType;
using Transceiver::RedirectCommand;
using Types::AccessDenyReason;
using Types::ServiceType;
using Types::UserDisconnectReason;
using ToBase = UserToBaseCommandType;

UserClient::UserClient(IUserClientCallbacks& callbacks, std::string urlParameters)
    : m_callbacks(callbacks), m_urlParameters(std::move(urlParameters)) {
  // The factory hook may be unset. m_messageClient then stays null, which is why MainProcess()
  // tests it.
  if (Community::makeMessageClient) m_messageClient = Community::makeMessageClient(*this);
}

UserClient::~UserClient() = default;

void UserClient::MainProcess() {
  const auto self = shared_from_this();  // its owner may let go of it in any callback
  m_connection.MainProcess();
  if (m_messageClient && IsConnected())
    tell(m_exceptionHandler, "messageClient", [this] { m_messageClient->MainProcess(); });
}

void UserClient::Disconnect() {
  const auto self = shared_from_this();
  // These branches only trace. The shutdown below runs in whatever state the connection is.
  if (IsConnecting())
    Tracer::WriteVerbose("Still connecting");
  else if (!IsConnected())
    Tracer::WriteWarn("Not connected yet");
  // Set before the games and services are told, so that disconnectReason() already has the answer
  // if their handlers ask for it.
  m_disconnectReason = UserDisconnectReason::USER_SHUTDOWN;
  for (const auto& game : m_games.joined())
    if (game->IsJoined()) game->OnLeftGame(LeaveGameReason::USER_DISCONNECT);
  for (const auto& [type, service] : m_serviceClients) service->Disconnect();
  m_connection.Disconnect();
}

void UserClient::SetGameNameAndID(std::string_view gameName, int16_t gameId) {
  m_connection.gameProfile = {.name = std::string(gameName),
                              .userClientKey = {.gameKind = gameId, .userClientType = Types::UserClientType::FLASH}};
}

// A question equal to the last one waiting adds no entry, though its command is still sent. Asking
// for a, a, b, a leaves a, b, a in m_themesAsked.
void UserClient::FindThemes(std::string_view gameName) {
  // Answers come in the order of the questions. Who asks again has lost the first one, or its answer.
  if (m_themesAsked.empty() || m_themesAsked.back() != gameName) m_themesAsked.emplace_back(gameName);
  SendCommandToBase(Command(ToBase::FIND_GAME_THEMES, gameName, StringType::NARROW));
}

void UserClient::QueryCareerStats(std::string_view gameName) {
  SendCommandToBase(Command(ToBase::QUERY_CAREER_STATS, gameName, StringType::NARROW));
}

void UserClient::LaunchWebPage(WebPageKind kind, bool inWebFrame) {
  SendCommandToBase(Command(inWebFrame ? ToBase::QUERY_WEB_FRAME_PAGE_URL : ToBase::QUERY_WEB_PAGE_URL,
                            EncodeRequest{EncodeMode::WYNMARCH_MEMBER, kind}));
}

// Fills refill whenever a result is stored, but returns true just for the first call after a new
// one. The caller's own cumulativeDays survives the copy. Without a stored result refill is left
// untouched.
bool UserClient::TakeDailyRefillResult(DailyRefillResult& refill) {
  if (!m_refillResult) return false;
  const uint32_t days = refill.cumulativeDays;
  refill = *m_refillResult;
  refill.cumulativeDays = days;
  return std::exchange(m_resultNotTaken, false);
}

std::shared_ptr<IGameClient> UserClient::CreateGameClient(IGameClientCallbacks& callbacks) {
  return std::make_shared<GameClient>(*this, callbacks);
}

// There is one client for each service type. A second call for the same type adds its handler to
// the existing client and returns that one.
std::shared_ptr<IServiceClientForUser> UserClient::CreateServiceClient(ServiceType type, CommandHandler handler) {
  auto& client = m_serviceClients[type];
  if (client) {
    Tracer::WriteWarn("Already have this service client, ServiceType: " + std::string(eng::enumName(type)));
  } else {
    client = std::make_shared<ServiceClient>(*this, type);
    // A user state that was recorded before this client existed is passed on now, since the client
    // could not have received it earlier.
    if (const auto known = m_serviceUserState.find(type); known != m_serviceUserState.end())
      client->userState(known->second);
  }
  client->AddCommandHandler(std::move(handler));
  return client;
}

// Splits the parameters at the separators and looks up the word that follows "comefrom". In
// "a,comefrom:b" the words are a, comefrom and b, and b is looked up. Only the first "comefrom"
// counts: if the word after it is no known domain, or there is none, the answer is WYNMARCH.
Types::WebDomainType UserClient::comeFromDomain() const {
  constexpr std::string_view kBreaks = " ,.:\t";
  std::string_view rest = m_urlParameters;
  for (bool isNext = false; !rest.empty();) {
    const size_t end = std::min(rest.find_first_of(kBreaks), rest.size());
    const std::string_view word = rest.substr(0, end);
    // The last word has no separator behind it. With "abc" left, end is 3 and end + 1 would be 4,
    // so the minimum keeps the prefix within the text.
    rest.remove_prefix(std::min(end + 1, rest.size()));
    if (isNext) {
      const auto type = Types::UserTypes::GetWebDomainType(word);
      if (type != Types::WebDomainType::UNDEFINED) return type;
      break;
    }
    isNext = word == "comefrom";
  }
  return Types::WebDomainType::WYNMARCH;
}

void UserClient::SendCommandToService(ServiceType type, const Command& command) {
  queueInner(ToBase::REDIRECT_TO_SERVICE, uint32_t(type), command);
}

void UserClient::SendPassCommandToService(ServiceType type, const Command& command) {
  queueInner(ToBase::PASS_TO_SERVICE, uint32_t(type), command);
}

void UserClient::SendCommandToGame(uint32_t gameIndex, const Command& command) {
  queueInner(ToBase::REDIRECT_TO_GAME, gameIndex, command);
}

void UserClient::SendPassCommandToGame(uint32_t gameIndex, const Command& command) {
  queueInner(ToBase::PASS_TO_GAME, gameIndex, command);
}

// Content of exactly MAX_INNER_LENGTH still goes out. Anything longer is dropped with a log entry,
// and the caller gets no sign of it.
void UserClient::queueInner(ToBase type, uint32_t index, const Command& command) {
  if (command.contentLength() > RedirectCommand::MAX_INNER_LENGTH)
    return eng::log::write(eng::log::Failure,
                           "Command content is too large, command " + std::to_string(command.type()) + " is not sent");
  SendCommandToBase(RedirectCommand::OutputRedirectCommand(type, index, command));
}

// A command is removed after SendCommand() has returned, so one whose sending throws stays at the
// front of the queue.
void UserClient::sendQueued() {
  for (; !m_commandQueue.empty(); m_commandQueue.pop_front()) m_connection.SendCommand(m_commandQueue.front());
}

// Catches the owner's exception here instead of using tellOwner(), because the connection needs
// the outcome as a return value. A session without an owner counts as accepted.
bool UserClient::connected() {
  try {
    if (m_callbacks) m_callbacks->OnConnected();
    return true;
  } catch (const std::exception& e) {
    eng::log::write(eng::log::Failure, std::string("OnConnected() throw: ") + e.what());
    return false;
  }
}

// The owner gets next by reference, so its changes to the reconnect parameters reach the
// connection.
void UserClient::connectFailed(Types::ReconnectParameters& next) {
  tellOwner("OnConnectFailed()", [&](auto& owner) { owner.OnConnectFailed(next); });
}

// Both reasons are stored before the callback, so the owner can read them from within
// OnAccessDenied().
void UserClient::accessDenied(AccessDenyReason reason) {
  m_accessDenyReason = reason;
  m_disconnectReason = UserDisconnectReason::ACCESS_DENIED;
  tellOwner("OnAccessDenied()", [](auto& owner) { owner.OnAccessDenied(); });
}

void UserClient::disconnected() {
  if (!m_commandQueue.empty())
    Tracer::WriteWarn(std::to_string(m_commandQueue.size()) + " commands were still waiting when the session ended");
  tellOwner("OnDisconnected()", [](auto& owner) { owner.OnDisconnected(); });
}

void UserClient::tellJoinRefused(UserJoinGameResult result) {
  tellOwner("OnJoinRefused()", [&](auto& owner) { owner.onJoinRefused(result); });
}

void UserClient::tellJoinedGame(Types::GameId gameId, Types::ThemeId themeId) {
  tellOwner("SetJoinedGameIDThemeID()", [&](auto& owner) { owner.SetJoinedGameIDThemeID(gameId, themeId); });
}

}  // namespace Va2::User::Detail
