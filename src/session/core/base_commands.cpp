/*
 * Receives every command of the base server and passes it on by type: to the games, to the
 * session's own data, to the owner through tellOwner(), or to the client of a service. received()
 * is the way in and also catches what the handlers throw, so they may give up in the middle of a
 * bad command. Commands of services arrive wrapped, are unwrapped in onBaseCommand() and sorted
 * again in onServiceCommand(); those of the message and admin services are divided once more by
 * number. Fields are read in the order in which they were sent, so reads must not be rearranged.
 */
#include "net/records/chat.h"
#include "net/records/prize.h"
#include "net/records/service_event.h"
#include "session/core/service_client.h"
#include "session/core/user_client.h"

// What the base server tells the session, and to whom it goes.
namespace Va2::User::Detail {

using Morwen::Tracer;
using Protocols::MessageServiceToUserCommandType;
using Serialization::StringType;
using Transceiver::RedirectCommand;
using Types::ServiceType;
using Types::ServiceUserState;
using FromBase = BaseToUserCommandType;

// A command that makes no sense is dropped. Only the player's own data must be right: without them there is no session.
void UserClient::received(Command& command) {
  try {
    onBaseCommand(command);
  } catch (const std::exception& e) {
    // While connecting, bad player data are thrown on to the caller. Later the same command is
    // dropped like others, and the session goes on with the data it has.
    if (command.type() == uint8_t(FromBase::USER_INFO) && IsConnecting()) throw;
    const std::string type = std::to_string(command.type());
    eng::log::write(eng::log::Warning, "command " + type + " of the base server is dropped: " + e.what());
  }
}

void UserClient::onBaseCommand(Command& command) {
  const auto type = FromBase(command.type());
  switch (type) {
    case FromBase::RETURN_GAME_THEMES:
      return onThemes(command);
    case FromBase::GAME_THEMES_NO_CHANGE:
      return tellThemes();
    case FromBase::PERMIT_JOIN_GAME:
      return m_games.onJoinPermit(command);
    case FromBase::PERMIT_LEAVE_GAME:
      return m_games.onLeavePermit(command);
    case FromBase::GAME_DISCONNECT:
      return m_games.onLeft(whole<uint32_t>(command), LeaveGameReason::BASE_DISCONNECT);
    case FromBase::NOTIFY_LEAVE_GAME: {
      // Read in a statement of its own, because C++ does not fix the order in which arguments are
      // evaluated; two reads within one call could swap index and reason.
      const auto gameIndex = whole<uint32_t>(command);
      // The number is carried over from one enum to the other, so the values of both have to
      // agree.
      return m_games.onLeft(gameIndex, LeaveGameReason(command.ReadObject<Types::UserDisconnectReason>()));
    }
    case FromBase::ADMIN_KICK_USER:
      // The reason is set before the games are told, so whoever asks for it during that call
      // already finds MASTER_KICKED.
      m_disconnectReason = Types::UserDisconnectReason::MASTER_KICKED;
      return m_games.onAllLeft(LeaveGameReason::MASTER_KICK);
    case FromBase::BASE_SERVER_SHUTTING_DOWN:
      // Only the reason is noted. The games are not told from here.
      m_disconnectReason = Types::UserDisconnectReason::BASE_SERVER_SHUTDOWN;
      return;

    case FromBase::USER_INFO:
      return onPlayer(command);
    case FromBase::UPDATE_USER_STATUS:
      m_userStatus = command.ReadObject<Types::UserStatus>();
      return;
    case FromBase::B2U_PLAYER_TAG_ACK: {
      const auto tags = command.ReadObject<std::array<int32_t, 2>>();
      m_IsNewPlayer = tags[0];
      m_NeedToUpdatePassword = tags[1];
      return;
    }
    case FromBase::MOBILE_GAME_LIST:
      m_sGameList = command.ReadString(StringType::NARROW);
      return;
    case FromBase::IS_IN_GROUPNAME_ACK:
      m_iAllowedLoginFlagByGroupName = whole<int32_t>(command);
      return;

    case FromBase::NOTIFY_MONEY_CHANGED:
    case FromBase::NOTIFY_Add_MONEY_CHANGED:
    case FromBase::NOTIFY_Add_LIVE_MONEY_CHANGED:
    case FromBase::NOTIFY_TRANSFER_MONEY:
      return onMoney(type, command);

    case FromBase::REPLY_CAREER_STATS:
      return onCareerStats(command);
    case FromBase::REPLY_WEB_PAGE_URL:
    case FromBase::REPLY_WEB_FRAME_PAGE_URL:
      return onWebPage(command);
    case FromBase::SERVICE_ANNOUNCE:
      return onAnnounce(command);
    case FromBase::GAME_SEND_PROCLAIM:
      return onProclaim(command);

    case FromBase::LOBBY_VERSION_ACK: {
      const std::string version = command.ReadString(StringType::NARROW);
      return tellOwner("OnOtherCmd()", [&](auto& owner) { owner.OnOtherCmd(type, version); });
    }
    case FromBase::BROADCAST_GAME_TICKER: {
      const auto numbers = command.ReadObject<std::array<int32_t, 2>>();
      const std::string text = command.ReadString(StringType::WIDE);
      // 5, 7 and "hi" become "5;;7;;hi". The text stands last, so a ";;" within it cannot displace
      // the numbers.
      const std::string args = std::to_string(numbers[0]) + ";;" + std::to_string(numbers[1]) + ";;" + text;
      return tellOwner("OnOtherCmd()", [&](auto& owner) { owner.OnOtherCmd(type, args); });
    }
    case FromBase::USER_REGISTER_GAME_TICKER_ACK:
      return tellOwner("OnOtherCmd()", [&](auto& owner) { owner.OnOtherCmd(type, ""); });
    case FromBase::B2U_UPDATE_GAMESET_INFO: {
      auto inner = whole<Command>(command);
      return tellOwner("OnMultiHistory()", [&](auto& owner) { owner.OnMultiHistory(inner.type(), inner); });
    }
    // The two jackpot commands go on unread; the owner has to read the fields himself.
    case FromBase::BROADCAST_GSJACKPOT:
      return tellOwner("OnGSJackpot()", [&](auto& owner) { owner.OnGSJackpot(command); });
    case FromBase::B2U_BROADCAST_GSJPCONFIG:
      return tellOwner("OnGSJackpotConfig()", [&](auto& owner) { owner.OnGSJackpotConfig(command); });
    // Listed so that they are dropped quietly instead of being logged as unknown.
    case FromBase::JACKPOT_ACK:
    case FromBase::BROADCAST_JACKPOT:
      return;

    case FromBase::REDIRECT_FROM_GAME:
      return m_games.onRedirected(command);
    case FromBase::PASS_FROM_GAME:
      return m_games.onPassed(command);
    case FromBase::SERVICE_CHANGE_STATE:
      return onServiceState(command);
    case FromBase::REDIRECT_FROM_SERVICE: {
      // The wrapper names the service, and the inner command is then treated as if that service
      // had sent it directly.
      auto [service, inner] = RedirectCommand::InputRedirectCommand(command);
      return onServiceCommand(ServiceType(service), inner);
    }
    // This answer comes without a wrapper. Giving it a service type of its own sends it down the
    // same path to the owner as the wrapped ones.
    case FromBase::B2U_LOGIN_VYRN_LOBBY_ACK:
      return onServiceCommand(ServiceType::PX_VYRN_LOBBY_LOGIN, command);
    case FromBase::PASS_FROM_SERVICE: {
      auto [service, inner] = RedirectCommand::InputRedirectCommand(command);
      // Service events are the one kind of passed command that is understood here; others are
      // logged and dropped.
      if (inner.type() == uint8_t(Protocols::ServiceToUserPassCommandType::NOTIFY_SERVICE_EVENTS))
        return onServiceEvents(inner);
      return Tracer::WriteWarn("Unknown command Type " + std::to_string(inner.type()));
    }
    default:
      Tracer::WriteWarn("Unknown command. commandType: " + std::to_string(command.type()) +
                        ", length: " + std::to_string(command.contentLength()));
  }
}

void UserClient::onPlayer(Command& command) {
  // All four records are read before the first is stored. If one of them throws, the earlier
  // profile, credit and status stay together instead of being half replaced.
  const auto profile = whole<Types::UserProfile>(command);
  const auto credit = whole<Types::UserCredit>(command);
  const auto status = command.ReadObject<Types::UserStatus>();
  const auto refill = command.ReadObject<DailyRefillResult>();
  m_userProfile = profile;
  m_credit.told(credit.money);
  m_currency = credit.currencyType;
  m_userStatus = status;
  // An earlier refill that nobody took is about to be overwritten by one without an effect, so its
  // effect would never be shown.
  if (m_resultNotTaken && !refill.needsEffect) Tracer::WriteWarn("Refill info doesn't take.");
  m_refillResult = refill;
  m_resultNotTaken = refill.needsEffect;
  // Comes last, so that whoever is told of the registration finds the player's data in place.
  m_connection.registered();
}

void UserClient::storeRefill(const DailyRefillResult& refill) {
  // Unlike in onPlayer(), the new result counts as taken at once. The warning is about the
  // previous one, if it was still waiting.
  if (m_resultNotTaken) Tracer::WriteWarn("refill info does not take!!!!");
  m_refillResult = refill;
  m_resultNotTaken = false;
}

void UserClient::onThemes(Command& command) {
  // The list can come in several commands, and Receive() says when it is complete. A command that
  // ends too early throws away the parts collected so far, so the next list starts from nothing.
  const bool isComplete = m_themesReceiver.Receive(command);
  if (command.underrun()) m_themesReceiver.Reset();
  if (!isComplete || command.underrun()) return;
  // The snapshot changes only when a whole list is there. It therefore remains the valid answer
  // when the server says that the themes have not changed.
  m_themeListSnapshot.clear();
  m_themesReceiver.AssignTo(m_themeListSnapshot);
  m_themesReceiver.Reset();
  tellThemes();
}

void UserClient::tellThemes() {
  std::string gameName;
  // Each answer belongs to the oldest question, so questions and answers have to keep the same
  // order. An answer nobody asked for gets an empty name. The entry is gone before the owner is
  // called, so a new question from there joins the queue cleanly.
  if (!m_themesAsked.empty()) gameName = std::move(m_themesAsked.front()), m_themesAsked.pop_front();
  tellOwner("OnFoundThemes()", [&](auto& owner) { owner.OnFoundThemes(m_themeListSnapshot, gameName); });
}

void UserClient::onMoney(FromBase type, Command& command) {
  // These two types send the balance as unsigned. 3000000000 is kept as it is, while read as a
  // signed number it would be -1294967296 and fail the check below.
  const bool isWide = type == FromBase::NOTIFY_Add_MONEY_CHANGED || type == FromBase::NOTIFY_Add_LIVE_MONEY_CHANGED;
  const int64_t money = isWide ? int64_t(whole<uint32_t>(command)) : whole<int32_t>(command);
  // The plain change carries no further number, and only a transfer has a kind. Reading either
  // elsewhere would go beyond the record.
  const int32_t added = type == FromBase::NOTIFY_MONEY_CHANGED ? 0 : whole<int32_t>(command);
  const int32_t kind = type == FromBase::NOTIFY_TRANSFER_MONEY ? command.ReadInt32() : 0;
  // Thrown before anything is stored: received() logs it, and both the credit and the owner keep
  // the last good balance.
  if (money < 0) throw eng::Error("a balance below zero");
  m_credit.told(money);
  // The credit is already up to date here, so an owner who asks the session for it gets the same
  // amount he is told.
  tellOwner("OnMoneyChanged()", [&](auto& owner) {
    if (type == FromBase::NOTIFY_MONEY_CHANGED) owner.OnMoneyChanged(money);
    if (type == FromBase::NOTIFY_Add_MONEY_CHANGED) owner.OnMoneyAdded(money, added);
    if (type == FromBase::NOTIFY_Add_LIVE_MONEY_CHANGED) owner.OnLiveMoneyAdded(money, added);
    if (type == FromBase::NOTIFY_TRANSFER_MONEY) owner.OnTransferMoney(money, added, kind);
  });
}

void UserClient::onCareerStats(Command& command) {
  using Protocols::ReplyCareerStatsType;
  using Types::QueryCareerStatsResult;
  const auto reply = whole<Protocols::ReplyCareerStatsContent>(command);
  // The values are matched by name, so the two enums may number them differently. Anything not
  // matched stays UNDEFINED and is logged, and the owner hears nothing.
  auto result = QueryCareerStatsResult::UNDEFINED;
  if (reply.type == ReplyCareerStatsType::SUCCESS) result = QueryCareerStatsResult::SUCCESS;
  if (reply.type == ReplyCareerStatsType::INVALID_GAME_NAME) result = QueryCareerStatsResult::INVALID_GAME_NAME;
  if (reply.type == ReplyCareerStatsType::NOT_AVAILABLE) result = QueryCareerStatsResult::NOT_AVAILABLE;
  if (reply.type == ReplyCareerStatsType::GAME_SERVER_FAILED) result = QueryCareerStatsResult::GAME_SERVER_FAILED;
  if (result == QueryCareerStatsResult::UNDEFINED)
    return Tracer::WriteWarn("Unknown reply career stats. gameName: " + reply.gameName +
                             ", type: " + std::to_string(int(reply.type)));
  const Types::CareerStats stats{result, reply.data, reply.gameName};
  tellOwner("OnReplyCareerStats()", [&](auto& owner) { owner.OnReplyCareerStats(stats); });
}

void UserClient::onWebPage(Command& command) {
  const auto page = whole<EncodeResult>(command);
  // Only success reaches the owner. A refusal is just logged, so whoever waits for the page gets
  // no call.
  if (page.result == UserQueryPageResult::OK)
    return tellOwner("OnReplyWebPage()", [&](auto& owner) { owner.OnReplyWebPage(page.webPageUrl, page.kind); });
  Tracer::WriteWarn("Request web page url failed. result: " + std::string(eng::enumName(page.result)) +
                    ", kind: " + std::string(eng::enumName(page.kind)));
}

void UserClient::onAnnounce(Command& command) {
  using Protocols::AnnounceScope;
  const auto from = whole<ServiceType>(command);
  const auto notice = command.ReadObject<Protocols::AnnounceContent>();
  const uint32_t to = notice.scopeParameter;
  // The check relies on ALL_PLATFORM being the lowest scope and THEME the highest.
  if (notice.scope < AnnounceScope::ALL_PLATFORM || notice.scope > AnnounceScope::THEME)
    return Tracer::WriteWarn("Unknown scope type. serviceType: " + std::to_string(int(from)) +
                             ", scope: " + std::to_string(int(notice.scope)));
  // For the whole platform the parameter is ignored. Otherwise it is a game's id or a theme's:
  // with scope GAME and 12, only rooms of the game with id 12 get the message.
  const auto isMeant = [&](const IGameClient& game) {
    return notice.scope == AnnounceScope::ALL_PLATFORM ||
           to == (notice.scope == AnnounceScope::GAME ? game.gameId().id : game.themeId().id);
  };
  m_games.tellChatrooms(isMeant, [&](auto& room) { room.AddChatMessage(Types::ThemeChat(from, notice)); });
}

void UserClient::onProclaim(Command& command) {
  const auto notice = command.ReadObject<Proclaim>();
  if (notice.scope > ProclaimScope::GAME)
    return Tracer::WriteWarn("Unknown scope type. scope: " + std::to_string(int(notice.scope)));
  // There is no scope for all rooms here: GAME compares with the game's id, and whatever lies
  // below it compares with the theme's.
  const auto isMeant = [&](const IGameClient& game) {
    return notice.scopeParameter == (notice.scope == ProclaimScope::GAME ? game.gameId().id : game.themeId().id);
  };
  m_games.tellChatrooms(isMeant, [&](auto& room) { room.AddChatMessage(Types::ThemeChat(notice)); });
}

void UserClient::onServiceEvents(Command& command) {
  const auto events = whole<std::vector<ServiceEvent>>(command);
  for (const ServiceEvent& event : events)
    tellOwner("OnServiceEvent()", [&](auto& owner) { owner.OnServiceEvent(event); });
}

void UserClient::onServiceState(Command& command) {
  const auto info = whole<Protocols::ServiceInfo>(command);
  // Stored even if no client exists for the service, and before the client is told, so that it
  // finds the new state when it looks.
  m_serviceUserState[info.serviceType] = info.serviceState;
  if (const auto found = m_serviceClients.find(info.serviceType); found != m_serviceClients.end()) {
    // Copied out of the map first: the call may change m_serviceClients, and the iterator would
    // then no longer be valid.
    const auto client = found->second;
    client->userState(info.serviceState);
  }
}

void UserClient::onServiceCommand(ServiceType service, Command& command) {
  switch (service) {
    case ServiceType::MESSAGE:
    case ServiceType::ADMIN:
      return onPersonalCommand(service, command);
    case ServiceType::PX_JACKPOT:
    case ServiceType::PX_PROMOTION:
    case ServiceType::PX_FORTUNEJP:
    case ServiceType::PX_MEGAJP:
    case ServiceType::PX_MAILBOX_SERVICE:
    case ServiceType::PX_VYRN_LOBBY_LOGIN:
      return tellOwner("OnServiceCommand()", [&](auto& owner) { owner.OnServiceCommand(service, command); });
    default:
      // A service without a client has nobody to listen, and its command is dropped without a
      // warning.
      if (const auto found = m_serviceClients.find(service); found != m_serviceClients.end()) {
        const auto client = found->second;
        client->OnCommand(command);
      }
  }
}

// From the message and the admin service: for all chat rooms, for those of one theme, or for friends and mail.
void UserClient::onPersonalCommand(ServiceType service, Command& command) {
  const auto toRooms = [&](auto&& isMeant) {
    m_games.tellChatrooms(isMeant, [&](auto& room) {
      // Each room reads from a clone of its own, so what one room reads does not move the position
      // for the next.
      Command own = command.Clone();
      room.OnServiceCommand(service, own);
    });
  };
  const auto warn = [&](std::string_view what) {
    Tracer::WriteWarn(what);
    Tracer::WriteInfo("commandType: " + std::to_string(command.type()) +
                      " contentLength: " + std::to_string(command.contentLength()));
  };
  const uint8_t type = command.type();
  // The branches cut the numbers into ranges and depend on their order: below MASTER_DW_CANCEL for
  // all rooms, that one for the owner, then unknown up to ORVESH_COMMAND, from there to 127 for
  // the message client, and from 128 on for the rooms of one theme.
  if (type < uint8_t(Protocols::AdminServiceToUserCommandType::MASTER_DW_CANCEL)) {
    toRooms([](const IGameClient&) { return true; });
  } else if (type == uint8_t(Protocols::AdminServiceToUserCommandType::MASTER_DW_CANCEL)) {
    // The numbers and the text are read before the owner is called, in the order they were sent.
    // Only a first number of exactly 1 counts as true.
    const auto numbers = whole<std::array<int32_t, 2>>(command);
    const std::string time = command.ReadString(StringType::WIDE);
    tellOwner("OnDWCancel()", [&](auto& owner) { owner.OnDWCancel(numbers[0] == 1, numbers[1], time); });
  } else if (type < uint8_t(MessageServiceToUserCommandType::ORVESH_COMMAND)) {
    warn("Unknown admin command");
  } else if (type < 128) {
    // Commands of the admin service in this range come here too; the client tells them apart by
    // the service it is given. Without a client they are dropped.
    if (m_messageClient) m_messageClient->OnServiceCommand(service, command);
  } else if (service == ServiceType::MESSAGE) {
    // From 128 on only the message service has a meaning; the same numbers from the admin service
    // fall through without effect.
    Types::ThemeId theme;
    switch (MessageServiceToUserCommandType(type)) {
      case MessageServiceToUserCommandType::GAME_THEME_CHAT:
      case MessageServiceToUserCommandType::GAME_THEME_WHISPER:
        theme = command.ReadObject<Types::ThemeChat>().themeId;
        break;
      case MessageServiceToUserCommandType::GAME_THEME_SEND_TOO_FAST:
      case MessageServiceToUserCommandType::GAME_THEME_FORBID:
        theme = whole<Types::ThemeId>(command);  // both records begin with it
        break;
      default:
        return warn("Unknown command");
    }
    // A player can sit in several games, so only the rooms whose game belongs to the theme just
    // read get the command.
    toRooms([&](const IGameClient& game) { return game.themeId() == theme; });
  }
}

}  // namespace Va2::User::Detail
