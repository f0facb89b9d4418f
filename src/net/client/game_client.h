#pragma once

#include "net/client/user_client.h"

namespace Va2::User {

class INotification;
class IRankingModel;

// Why a game's connection ended. The server's own reasons arrive as they are.
ENUM_CLASS(LeaveGameReason, uint8_t, USER_REQUEST = 0, GAME_DISCONNECT = 2, BASE_DISCONNECT = 3, MASTER_KICK = 4,
           USER_DISCONNECT = 7, LEAVE_GAME_GAME_SERVER_SHUTDOWN = 25, USING_SPEEDER = 40, TABLE_TIMEOUT = 41,
           GAME_DB_ERROR = 44, TRY_PASSWORD = 45, COMMAND_ERROR = 46, GAME_SERVER_DISCONNECT = 61,
           JOIN_GAME_EXCEPTION = 66, MONEY_IS_BELOW_MINIMUM = 81, MONEY_IS_ABOVE_MAXIMUM = 82,
           LEVEL_IS_BELOW_MINIMUM = 83, LEVEL_IS_ABOVE_MAXIMUM = 84, REPEATED_DISCONNECT = 85, CONTEST_FINISHED = 86,
           CONTEST_ADMISSION_NOT_PAID = 87, GUILD_CONTEST_HAS_NO_GUILD = 89, GUILD_CONTEST_AUDIT = 90,
           WB1ON2_GAME_LOGOUT_PLAYER = 100, UNLEFT = 254, UNDEF = 255)

// What a game shows to the session: one object of the game's. The lobby registers it, the session object then calls it:
// OnInit once, OnUpdate each frame, Join when a theme is chosen, Leave when the player goes. The rest are the answers
// of the game client that Join makes:
//
//   void OnInit(Ref<IUserClient> user, const std::string& name) override { m_user = user; m_user->FindThemes(name); }
//   void Join(const std::string& theme) override {
//     m_game = m_user->CreateGameClient(*this);
//     m_game->Join(theme, {CountryId::TAIWAN, ReleaseVersion::OFFICIAL, 8});
//   }
//   void SendCommand(const Command& command) override { if (m_game) m_game->SendCommand(command); }
class IGameClientCallbacks : public eng::Thing {
 public:
  virtual void OnJoined() = 0;
  virtual void OnJoinFailed() = 0;       // IGameClient::joinResult says why
  virtual void OnLeft() = 0;             // IGameClient::leaveReason says why
  virtual void OnCommand(Command&) = 0;  // of the game's own protocol
  virtual void OnUpdate() {}
  virtual void OnInit(eng::Ref<IUserClient>, const std::string& gameName) = 0;
  virtual void Join(const std::string& themeName) = 0;
  virtual void Leave() = 0;
  virtual void SendCommand(const Command&) = 0;
  virtual void OnMoneyChanged(int64_t /*money*/) {}
  virtual void OnMoneyAdded(int64_t /*money*/, int64_t /*addMoney*/) {}
  virtual void OnLiveMoneyAdded(int64_t /*money*/, int64_t /*addMoney*/) {}
  virtual std::string GetGameName() = 0;
};

// A game's connection to one theme, for one stay there: IUserClient::CreateGameClient, Join, commands, Leave. Every
// Join ends in OnJoined or OnJoinFailed, everything that was joined in OnLeft; unless the connection is lost, when the
// session object tells the game to leave and brings it back later.
class IGameClient : public eng::Thing {
 public:
  virtual void Join(std::string_view themeName, const Types::ReleaseVersion&) = 0;
  virtual void Leave() = 0;
  virtual void SendCommand(const Command&) = 0;  // dropped unless it is joined
  virtual void SendCommandToService(Types::ServiceType, const Command&) = 0;
  virtual bool IsJoined() const = 0;
  virtual bool IsLeft() const = 0;

  virtual Types::GameId gameId() const = 0;
  virtual uint32_t gameIndex() const = 0;  // its place in the session, while it is joined
  virtual Types::ThemeId themeId() const = 0;
  virtual const std::string& themeName() const = 0;
  virtual const std::string& themeTitle() const = 0;
  virtual UserJoinGameResult joinResult() const = 0;
  virtual LeaveGameReason leaveReason() const = 0;
  virtual INotification* chatroomModel() const = 0;  // this one and the next: none in a program without them
  virtual IRankingModel* rankingModel() const = 0;
};

}  // namespace Va2::User
