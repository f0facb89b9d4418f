#pragma once

#include "net/client/user_client.h"

namespace Va2::Types {
struct Color;
struct ThemeChat;
}  // namespace Va2::Types

namespace Va2::User {

// What stands behind a session and each of its games besides commands: friends and mail, a chat room, a contest.
// Whoever builds one of them sets its maker, in a static initialiser; without one there simply is none.

class IMessageClient : public eng::Thing {  // one for each session
 public:
  virtual void MainProcess() {}                                     // once a frame while the session is connected
  virtual void OnServiceCommand(Types::ServiceType, Command&) = 0;  // of the MESSAGE and the ADMIN service
};

class INotification : public eng::Thing {  // a game's chat room
 public:
  virtual void SendMessage(Types::Color, uint8_t emotion, const std::string& message) = 0;
  virtual void AddChatMessage(const Types::ThemeChat&) = 0;
  virtual void OnCommand(Command&) = 0;
  virtual void OnServiceCommand(Types::ServiceType, Command&) = 0;
};

class IRankingModel : public eng::Thing {  // a game's contest
 public:
  virtual void OnCommand(Command&) = 0;
};

struct Community {
  static inline eng::Callback<std::unique_ptr<IMessageClient>(IUserClient&)> makeMessageClient;
  static inline eng::Callback<std::unique_ptr<INotification>(IUserClient&, IGameClient&)> makeChatroom;
  static inline eng::Callback<std::unique_ptr<IRankingModel>(IUserClient&, IGameClient&)> makeRanking;
};

}  // namespace Va2::User
