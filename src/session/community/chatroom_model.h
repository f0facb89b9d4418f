#pragma once

#include <deque>
#include <set>

#include "net/client/community.h"
#include "net/client/game_client.h"
#include "session/community/message_client.h"

namespace Va2::User::Chatroom {

class ChatroomSdkModel;

// The player's membership in channels, as those of his guild.
class GuildEntity {
 public:
  explicit GuildEntity(ChatroomSdkModel& model) : m_model(model) {}
  void Subscribe(const Types::ChannelId&);
  void UnSubscribe(const Types::ChannelId&);
  void Publish(const Types::ChannelId&, const Types::ThemeChat& topic);
  void Dispose();  // leaves them all

 private:
  ChatroomSdkModel& m_model;
  std::set<Types::ChannelId> m_channels;
};

// The chat room of one game. It sends what the player says, once it has passed the rules for chat, and whispers to
// players, friends and game masters. All that is to be read, its own refusals too, waits in a queue for the chat
// window. The room begins switched off: then it keeps nothing but the player's mute.
//
//   auto* room = ChatroomSdkModel::of(*m_game);
//   room->EnableChatroom();
//   room->SendMessage(Types::Color::WHITE, 0, input.text);
//   while (const auto line = room->TakeChatMessage()) show(line->chatMessage);
class ChatroomSdkModel final : public INotification {
 public:
  ChatroomSdkModel(IUserClient&, IGameClient&);
  static ChatroomSdkModel* of(const IGameClient& game) { return dynamic_cast<ChatroomSdkModel*>(game.chatroomModel()); }

  void EnableChatroom();
  void DisableChatroom();
  bool enabled() const { return m_enabled; }
  bool muted() const { return m_muteinfo.isMute(); }

  void SendMessage(Types::Color, uint8_t emotion, const std::string& message) override;
  void SendMessage(uint8_t emotion, const std::string& message, const std::string& nickname);  // a whisper
  void SendOVKMessage(Types::Color, uint8_t emotion, const std::string& message,
                      const WbLegacy::Protocols::FriendData_PX& receiver, Types::ChatType);

  // Channels: nothing happens before the room is switched on for the first time.
  void SubscribeChannel(const Types::ChannelId&);
  void UnSubscribeChannel(const Types::ChannelId&);
  void PublishChannel(const Types::ChannelId&, Types::Color, uint8_t emotion, const std::string& message);

  void AddChatMessage(const Types::ThemeChat& line) override { AddChatMessage(line, {}); }
  void AddChatMessage(const Types::ThemeChat&, const Types::ChannelId&);
  std::optional<Types::ChannelThemeChat> TakeChatMessage();  // the oldest line
  void ClearChatMessage() { m_chatQueue.clear(); }

  void OnCommand(Command&) override;
  void OnServiceCommand(Types::ServiceType, Command&) override;

 private:
  friend GuildEntity;
  template <class... Content>
  void sendToGame(Types::UserToThemeChatroomCommandType, const Content&...);
  void SendMasterMessage(const std::string& receiver, const std::string& message);
  Types::ThemeChat ownLine(const std::string& nickname, Types::Color, uint8_t emotion, Types::ChatType,
                           const std::string& message, Types::ThemeId = {}) const;
  void say(const Types::ThemeChat&);  // shows the player's own line and remembers it
  bool VerifyMessage(const std::string& message);
  void tellPlayer(const std::string& text, Types::ChatType = Types::ChatType::ANNOUNCE, Types::ThemeId = {});

  void OnReceiveOVKWhisper(Message::MessageClient::Whispers&);
  void OnReceiveChatroomMessage(Command&, Types::ChatType);
  void onTooFast(Command&);
  void onForbidden(Command&);
  bool IsValidSender(const std::string& nickname) const;
  void Mute(int64_t seconds, std::string_view text, Types::ThemeId = {});
  void unmute();
  void showMute();

  eng::Ref<IUserClient> m_userClient;
  IGameClient& m_gameClient;
  bool m_enabled = false;
  std::optional<GuildEntity> m_guildEntity;
  Admin::MuteInfo m_muteinfo;
  Morwen::ExpiredTime m_sendDeadline;
  struct SentChatMessage {
    std::string message;
    Morwen::ExpiredTime time{Types::ChatTypes::REPEAT_MESSAGE_EXPIRED_TIME};
  };
  std::deque<SentChatMessage> m_recentChats;
  std::deque<Types::ChannelThemeChat> m_chatQueue;
};

}  // namespace Va2::User::Chatroom
