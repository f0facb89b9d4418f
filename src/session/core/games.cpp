#include "session/core/games.h"

#include <algorithm>

#include "session/core/user_client.h"

namespace Va2::User::Detail {

using Morwen::Tracer;
using Protocols::GameToUserPassCommandType;
using Transceiver::RedirectCommand;

void Games::join(std::shared_ptr<GameClient> game, RequestJoinGame request) {
  // An earlier join of this theme that was never answered would take the answer to this one.
  std::erase_if(m_joining, [&](const Joining& j) { return j.request.themeName == request.themeName; });
  m_session.SendCommandToBase(Command(UserToBaseCommandType::REQUEST_JOIN_GAME, request));
  m_joining.push_back({std::move(game), std::move(request)});
}

void Games::leave(const RequestLeaveGame& request) {
  m_session.SendCommandToBase(Command(UserToBaseCommandType::REQUEST_LEAVE_GAME, request));
  m_session.tellJoinedGame({0}, {0});
}

void Games::onJoinPermit(Command& command) {
  auto permit = whole<PermitJoinGameContent>(command);
  auto found = std::ranges::find(m_joining, permit.themeName, [](auto& j) { return j.request.themeName; });
  if (found == m_joining.end()) found = m_joining.begin();  // a refusal need not name the theme
  const bool isFree = permit.gameIndex < m_places.size() && !m_places[permit.gameIndex];
  if (found == m_joining.end()) {
    Tracer::WriteWarn("a join was answered that nobody waits for");
    if (permit.result == UserJoinGameResult::SUCCESS && isFree)
      m_session.SendCommandToBase(
          Command(UserToBaseCommandType::REQUEST_LEAVE_GAME,
                  RequestLeaveGame{permit.gameIndex, Types::UserDisconnectReason::USER_LEAVE_GAME}));
    return;
  }
  const auto [game, request] = *found;
  m_joining.erase(found);

  if (permit.result == UserJoinGameResult::PLS_RE_JOIN_GAME && m_session.mayTryAgain()) return join(game, request);
  if (permit.result == UserJoinGameResult::SUCCESS) {
    const bool isSound = isFree && (permit.themeName == request.themeName || permit.themeId == Types::ThemeId::INVALID);
    if (isSound) {
      m_places[permit.gameIndex] = game;
      m_session.tellJoinedGame(permit.themeId.gameId(), permit.themeId);
    } else {
      Tracer::WriteWarn("Invalid game index ");
      Tracer::WriteInfo("gameIndex: " + std::to_string(permit.gameIndex) + " themeName: " + permit.themeName);
      permit.result = UserJoinGameResult::UNDEF;
    }
  }
  const bool isHeard = game->isHeard();
  game->OnJoinedGame(permit);
  if (permit.result != UserJoinGameResult::SUCCESS && isHeard) m_session.tellJoinRefused(permit.result);
}

void Games::onLeavePermit(Command& command) {
  const auto permit = whole<PermitLeaveGameContent>(command);
  m_session.storeRefill(command.ReadObject<DailyRefillResult>());
  if (permit.gameIndex < m_places.size() && !m_places[permit.gameIndex]) return;  // it was never taken up
  GameClient& game = at(permit.gameIndex);
  if (permit.rejected) {
    Tracer::WriteWarn("Base not permits ");
    game.onLeaveRefused();
    m_session.tellJoinedGame(game.gameId(), game.themeId());
  } else {
    onLeft(permit.gameIndex, game.permittedReason());
  }
}

void Games::onLeft(uint32_t gameIndex, LeaveGameReason reason) {
  at(gameIndex);
  const auto game = std::exchange(m_places[gameIndex], nullptr);
  game->OnLeftGame(reason);
}

void Games::onAllLeft(LeaveGameReason reason) {
  for (const auto& game : joined()) onLeft(game->gameIndex(), reason);
}

void Games::onRedirected(Command& command) {
  auto [gameIndex, inner] = RedirectCommand::InputRedirectCommand(command);
  const auto game = at(gameIndex).shared_from_this();  // it may leave in the middle of this
  game->OnCommand(inner);
}

void Games::onPassed(Command& command) {
  auto [gameIndex, inner] = RedirectCommand::InputRedirectCommand(command);
  const auto game = at(gameIndex).shared_from_this();
  switch (GameToUserPassCommandType(inner.type())) {
    case GameToUserPassCommandType::NOTIFY_SERVICE_EVENTS:
      m_session.onServiceEvents(inner);
      break;
    case GameToUserPassCommandType::EXPEL:
      game->onExpelled(whole<LeaveGameReason>(inner));
      break;
    case GameToUserPassCommandType::CHATROOM:
      if (INotification* room = game->chatroomModel()) {
        auto chat = whole<Command>(inner);
        room->OnCommand(chat);
      }
      break;
    case GameToUserPassCommandType::RANKING:
      if (IRankingModel* ranking = game->rankingModel()) {
        auto news = whole<Command>(inner);
        ranking->OnCommand(news);
      }
      break;
    default:
      break;
  }
}

std::vector<std::shared_ptr<GameClient>> Games::joined() const {
  std::vector<std::shared_ptr<GameClient>> games;
  std::ranges::copy_if(m_places, std::back_inserter(games), [](auto& game) { return game != nullptr; });
  return games;
}

void Games::tellChatrooms(const eng::Callback<bool(const IGameClient&)>& isMeant,
                          const eng::Callback<void(INotification&)>& tell) const {
  for (const auto& game : joined())
    if (INotification* room = game->chatroomModel(); room && isMeant(*game)) tell(*room);
}

GameClient& Games::at(uint32_t gameIndex) const {
  if (gameIndex < m_places.size() && m_places[gameIndex]) return *m_places[gameIndex];
  throw eng::Error("Game client not found, gameIndex : " + std::to_string(gameIndex));
}

}  // namespace Va2::User::Detail
