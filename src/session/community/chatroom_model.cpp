/*
 * Carries a player's chat to and from the game and the message and admin services. Other players'
 * lines, the player's own, refusals and mute notices end in one queue, which takes lines while the
 * room is enabled and is emptied with TakeChatMessage. What the player says has to pass
 * VerifyMessage, is then queued at once and sent on. OnCommand and OnServiceCommand take what
 * comes back, and both can mute the player through the same state. Channels need the GuildEntity
 * that EnableChatroom makes.
 */
#include "session/community/chatroom_model.h"

#include <algorithm>

#include "engine/core/text.h"
#include "net/morwen/utility.h"
#include "net/records/protocol.h"
#include "net/records/user.h"
#include "session/community/chat_text.h"
#include "session/core/guard.h"

namespace Va2::User::Chatroom {

using Detail::whole;
using Message::MessageClient;
using Morwen::Tracer;
using Types::ChannelId;
using Types::ChatType;
using Types::Color;
using Types::ServiceType;
using Types::ThemeChat;
using Types::ThemeId;
using ToRoom = Types::UserToThemeChatroomCommandType;

// Runs during static initialisation and hands Community the factory for this model. The comma
// operator gives the constant its value; the assignment is what matters.
[[maybe_unused]] static const bool kIsInGames = (Community::makeChatroom = [](IUserClient& user, IGameClient& game) {
  return std::make_unique<ChatroomSdkModel>(user, game);
}, true);

ChatroomSdkModel::ChatroomSdkModel(IUserClient& userClient, IGameClient& gameClient)
    : m_userClient(userClient), m_gameClient(gameClient) {
  const auto& status = userClient.userStatus();
  // Whole seconds left, cut towards zero: with half a second to go this is 0 and no mute is set.
  const int64_t left = (status.muteDeadline.ticks - eng::Clock::ticks()) / DateTime::kTicksPerSecond;
  if (status.isMute && left > 0) Mute(left, "您目前為被禁言狀態，解除時間為 {0}");
}

void ChatroomSdkModel::EnableChatroom() {
  // A second call must do nothing, or the handler would be added twice and a new GuildEntity would
  // forget its channels.
  if (std::exchange(m_enabled, true)) return;
  m_guildEntity.emplace(*this);
  if (MessageClient* messages = MessageClient::of(*m_userClient)) {
    messages->OnReceiveOVKWhisperEvent.add({this, &ChatroomSdkModel::OnReceiveOVKWhisper});
    // Whispers that gathered before the handler was added are fetched here instead of waiting for
    // the next event.
    OnReceiveOVKWhisper(messages->whisperData);
  }
}

void ChatroomSdkModel::DisableChatroom() {
  if (!m_enabled) return;
  if (MessageClient* messages = m_userClient ? MessageClient::of(*m_userClient) : nullptr)
    messages->OnReceiveOVKWhisperEvent.remove({this, &ChatroomSdkModel::OnReceiveOVKWhisper});
  m_guildEntity->Dispose();
  m_enabled = false;
}

// --- the lines to be read

void ChatroomSdkModel::AddChatMessage(const ThemeChat& line, const ChannelId& channelId) {
  if (m_enabled) m_chatQueue.push_back({line, channelId});
}

std::optional<Types::ChannelThemeChat> ChatroomSdkModel::TakeChatMessage() {
  if (m_chatQueue.empty()) return {};
  auto line = std::move(m_chatQueue.front());
  m_chatQueue.pop_front();
  return line;
}

void ChatroomSdkModel::tellPlayer(const std::string& text, ChatType type, ThemeId themeId) {
  AddChatMessage(ThemeChat::CreateSystemMessage(type, text, themeId));
}

// --- what the player says

template <class... Content>
void ChatroomSdkModel::sendToGame(ToRoom type, const Content&... content) {
  // Without a user client, or once the game is left, the command is dropped silently, though the
  // caller may have queued the line already.
  if (m_gameClient.IsLeft() || !m_userClient) return;
  Command chat(type);
  (chat.WriteObject(content), ...);
  m_userClient->SendPassCommandToGame(m_gameClient.gameIndex(),
                                      Command(Protocols::UserToGamePassCommandType::CHATROOM, chat));
}

// For a whisper the nickname is the receiver's, so that the player reads "Amy: one" after
// whispering to Amy; sendFromMe marks such a line as the player's own.
ThemeChat ChatroomSdkModel::ownLine(const std::string& nickname, Color color, uint8_t emotion, ChatType type,
                                    const std::string& message, ThemeId themeId) const {
  ThemeChat line(nickname, color, emotion, type, message, themeId);
  line.sendFromMe = true;
  return line;
}

// Records the text for the check on repetition and shows the line at once, without waiting for an
// answer. Callers come here after their last refusal, so a refused text is not recorded.
void ChatroomSdkModel::say(const ThemeChat& line) {
  m_recentChats.push_back({line.message});
  AddChatMessage(line);
}

// Decides whether a text may be sent and tells the player why not; a blank text is refused without
// a word. The order of the checks counts: a mute, a blank or an overlong text leaves the send
// deadline as it is, while a repeated or rude text has already restarted it. Expired entries leave
// from the front, which holds the oldest.
bool ChatroomSdkModel::VerifyMessage(const std::string& message) {
  while (!m_recentChats.empty() && m_recentChats.front().time.IsExpired()) m_recentChats.pop_front();
  if (muted()) {
    showMute();
    return false;
  }
  const std::string text = trimmed(message);
  if (text.empty()) return false;
  const auto refuse = [this](const char* why) {
    tellPlayer(why);
    return false;
  };
  if (IsMessageTooLong(text)) return refuse("您的發言過長，請減少發言字數。");
  // Refusing here does not move the deadline, so impatient tries do not lengthen the wait.
  if (!m_sendDeadline.IsExpired()) return refuse("請勿快速發話。");
  m_sendDeadline = Morwen::ExpiredTime(Types::ChatTypes::MIN_SEND_MESSAGE_DELAY_IN_MILLISECOND);
  const auto isSame = [&](const SentChatMessage& sent) { return !sent.time.IsExpired() && sent.message == text; };
  if (std::ranges::any_of(m_recentChats, isSame)) return refuse("請勿重複發言。");
  return !IsContainProfanity(text) || refuse("您的發言中有不雅的字句。");
}

void ChatroomSdkModel::SendMessage(Color color, uint8_t emotion, const std::string& message) {
  if (!m_enabled || !m_userClient || !VerifyMessage(message)) return;
  const ThemeChat line = ownLine(m_userClient->nickname(), color, emotion, ChatType::MESSAGE, message);
  say(line);
  sendToGame(ToRoom::CHAT_MESSAGE, line);
}

void ChatroomSdkModel::SendMessage(uint8_t emotion, const std::string& message, const std::string& nickname) {
  if (!m_enabled || !m_userClient) return;
  // Has to come before VerifyMessage, which SendMasterMessage calls itself: a second check right
  // after the first would find the deadline just set and refuse the text as too quick.
  if (IsMaster(nickname)) return SendMasterMessage(nickname, message);
  if (!VerifyMessage(message)) return;
  const ThemeChat line = ownLine(nickname, Color::RED, emotion, ChatType::WHISPER, message);
  say(line);
  sendToGame(ToRoom::WHISPER_MESSAGE, line);
}

void ChatroomSdkModel::SendMasterMessage(const std::string& receiver, const std::string& message) {
  const MessageClient* messages = MessageClient::of(*m_userClient);
  if (!messages || !VerifyMessage(message)) return;
  const Admin::ServiceMasterInfo& master = messages->serviceMasterInfo;
  const auto refuse = [&](const std::string& why) {
    tellPlayer(why, ChatType::MASTER_ANNOUNCE, m_gameClient.themeId());
  };
  if (messages->muteInfo.isLoud()) return refuse("請降低發言頻率");
  // The receiver's name is as the player wrote it, so GM07 has to match a master called gm07.
  if (!master.isReady() || !isSameName(master.name, receiver)) return refuse("指定GM不在線上。");
  if (master.isBusy()) return refuse(master.busyMessage);
  say(ownLine(receiver, Color::RED, 0, ChatType::WHISPER, message, m_gameClient.themeId()));
  m_userClient->SendCommandToService(ServiceType::ADMIN, Command(Protocols::AdminUserToServiceCommandType::WHISPER,
                                                                 Protocols::UserSendMessage{receiver, message}));
}

void ChatroomSdkModel::SendOVKMessage(Color color, uint8_t emotion, const std::string& message,
                                      const WbLegacy::Protocols::FriendData_PX& receiver, ChatType chatType) {
  MessageClient* messages = m_userClient ? MessageClient::of(*m_userClient) : nullptr;
  // Checked before VerifyMessage, so trying while the service is off does not start the send
  // delay.
  if (!messages || !m_userClient->IsServiceEnabled(ServiceType::MESSAGE))
    return tellPlayer("目前訊息伺服器未開啟，請稍後嘗試。");
  if (!VerifyMessage(message)) return;
  if (!receiver.isOnline()) return tellPlayer("您要密語的對象已經離線。", ChatType::ANNOUNCE, m_gameClient.themeId());
  say(ownLine(receiver.bio.nickname, color, emotion, chatType, message, m_gameClient.themeId()));
  messages->sendWhisper(receiver, message);
}

// --- channels

static std::string nameOf(const ChannelId& channel) {
  return std::string(eng::enumName(channel.type)) + "," + std::to_string(channel.id);
}

void GuildEntity::Subscribe(const ChannelId& channelId) {
  if (!m_channels.insert(channelId).second)
    return Tracer::WriteWarn("Already subscribe to channel #" + nameOf(channelId));
  m_model.sendToGame(ToRoom::SUBSCRIBE, channelId);
}

void GuildEntity::UnSubscribe(const ChannelId& channelId) {
  if (!m_channels.erase(channelId))
    return Tracer::WriteError("Unsubscribe to unsubscribed channel #" + nameOf(channelId));
  m_model.sendToGame(ToRoom::UNSUBSCRIBE, channelId);
}

void GuildEntity::Publish(const ChannelId& channelId, const ThemeChat& topic) {
  if (!m_channels.contains(channelId))
    return Tracer::WriteError("Publish to unsubscribed channel #" + nameOf(channelId));
  m_model.sendToGame(ToRoom::PUBLISH, channelId, topic);
}

void GuildEntity::Dispose() {
  // The set is emptied before the first command goes out and its old content lives until the loop
  // ends, so a second Dispose sends nothing.
  for (const ChannelId& channelId : std::exchange(m_channels, {})) m_model.sendToGame(ToRoom::UNSUBSCRIBE, channelId);
}

void ChatroomSdkModel::SubscribeChannel(const ChannelId& channelId) {
  if (m_guildEntity) m_guildEntity->Subscribe(channelId);
}

void ChatroomSdkModel::UnSubscribeChannel(const ChannelId& channelId) {
  if (m_guildEntity) m_guildEntity->UnSubscribe(channelId);
}

void ChatroomSdkModel::PublishChannel(const ChannelId& channelId, Color color, uint8_t emotion,
                                      const std::string& message) {
  if (!m_guildEntity || !m_userClient || !VerifyMessage(message)) return;
  const ThemeChat line(m_userClient->nickname(), color, emotion, ChatType::GUILD, message, m_gameClient.themeId());
  m_guildEntity->Publish(channelId, line);
  AddChatMessage(line, channelId);
}

// --- what the game and the services say

void ChatroomSdkModel::OnCommand(Command& command) {
  using enum Types::ThemeChatroomToUserCommandType;
  switch (Types::ThemeChatroomToUserCommandType(command.type())) {
    case CHAT_MESSAGE:
      return OnReceiveChatroomMessage(command, ChatType::MESSAGE);
    case WHISPER_MESSAGE:
      return OnReceiveChatroomMessage(command, ChatType::WHISPER);
    case SEND_TOO_FAST:
      return onTooFast(command);
    case FORBID:
      return onForbidden(command);
    case NOTIFY: {
      if (!m_guildEntity) return;
      // The channel stands before the line in the message. It is read in a statement of its own
      // because the order in which arguments are evaluated is not fixed.
      const auto channelId = whole<ChannelId>(command);
      return AddChatMessage(command.ReadObject<ThemeChat>(), channelId);
    }
    default:
      Morwen::Assert::InvalidArgument();
  }
}

// Ends a command that OnServiceCommand does not handle. One with a name in the enumeration is
// merely noted, an unknown number is warned of, and both end in the same assertion, so the cases
// that call this need no return.
[[noreturn]] static void refuse(uint8_t type, bool isKnown) {
  if (isKnown)
    Tracer::WriteVerbose("Receive orvesh command: " + std::to_string(type));
  else
    Tracer::WriteWarn("Unknown command: " + std::to_string(type));
  Morwen::Assert::InvalidArgument();
}

// Chat may arrive through the message service as well as from the game; both ways share the same
// handlers. A service other than the two below is just logged.
void ChatroomSdkModel::OnServiceCommand(ServiceType serviceType, Command& command) {
  using FromAdmin = Protocols::AdminServiceToUserCommandType;
  using FromMessages = Protocols::MessageServiceToUserCommandType;
  if (serviceType == ServiceType::MESSAGE) {
    const auto type = FromMessages(command.type());
    switch (type) {
      case FromMessages::UNMUTE:
        Tracer::WriteVerbose("User is unmuted");
        return unmute();
      case FromMessages::MUTE_DEADLINE:
        if (const auto seconds = whole<uint32_t>(command)) Mute(seconds, "您目前為被禁言狀態，解除時間為 {0}");
        return;
      case FromMessages::GAME_THEME_CHAT:
        return OnReceiveChatroomMessage(command, ChatType::MESSAGE);
      case FromMessages::GAME_THEME_WHISPER:
        return OnReceiveChatroomMessage(command, ChatType::WHISPER);
      case FromMessages::GAME_THEME_SEND_TOO_FAST:
        return onTooFast(command);
      case FromMessages::GAME_THEME_FORBID:
        return onForbidden(command);
      default:
        refuse(command.type(), !eng::enumName(type).empty());
    }
  }
  if (serviceType == ServiceType::ADMIN) {
    const auto type = FromAdmin(command.type());
    switch (type) {
      case FromAdmin::MASTER_MUTE_USER:
        m_muteinfo.muteByMaster = command.ReadString(Common::StringType::WIDE);
        return Tracer::WriteVerbose("User is muted by GM " + m_muteinfo.muteByMaster);
      case FromAdmin::MASTER_UNMUTE_USER:
        Tracer::WriteVerbose("User is unmuted.");
        return unmute();
      case FromAdmin::LOUD_USER:
        Tracer::WriteVerbose("發話頻率過高");
        return m_muteinfo.SetLoud(Types::ChatTypes::LOUD_DELAY_SECOND * 1000);
      case FromAdmin::WHISPER_REJECT:
        return Tracer::WriteVerbose("Whisper reject by admin reason: " +
                                    std::string(eng::enumName(whole<Protocols::RejectReason>(command))));
      default:
        refuse(command.type(), !eng::enumName(type).empty());
    }
  }
  Tracer::WriteWarn("Invalid service type " + std::string(eng::enumName(serviceType)) +
                    ", command: " + std::to_string(command.type()) + " ");
}

void ChatroomSdkModel::OnReceiveOVKWhisper(MessageClient::Whispers& whisperData) {
  // Empties the client's own queue, passed by reference, so a whisper is shown once even though
  // both the event and EnableChatroom lead here. The reference to the front stays valid until
  // pop_front at the end of the round.
  for (; !whisperData.empty(); whisperData.pop_front()) {
    const auto& whisper = whisperData.front();
    AddChatMessage({whisper.fromUser.nickname, Color::RED, 1, ChatType::WHISPER, whisper.content});
  }
}

void ChatroomSdkModel::OnReceiveChatroomMessage(Command& command, ChatType chatType) {
  if (!m_enabled) return;
  const auto line = command.ReadObject<ThemeChat>();
  if (line.type != chatType)
    return Tracer::WriteWarn("Chat type error: " + std::string(eng::enumName(line.type)) +
                             ", assume: " + std::string(eng::enumName(chatType)));
  if (IsValidSender(line.nickname)) AddChatMessage(line);
}

// The player's own lines are turned away because say() queued them when they were sent; letting
// them in would show them twice.
bool ChatroomSdkModel::IsValidSender(const std::string& nickname) const {
  return eng::text::units(nickname) <= int(Types::BasicTypes::MAX_WB1_USER_NICKNAME_LENGTH) && m_userClient &&
         nickname != m_userClient->nickname();
}

void ChatroomSdkModel::onForbidden(Command& command) {
  // Indexed by the number of the reason, so the order of the texts must follow the ChatForbid
  // values. Entry 0 is the general text: reason 77 is past the last entry, 6, and falls back to it
  // with a warning.
  static constexpr std::string_view kTexts[] = {"您的訊息無法送出。",
                                                "使用者 {0} 不在線上",
                                                "與使用者 {0} 不在同廳館，無法傳送訊息。",
                                                "與使用者 {0} 在同一桌內，無法傳送訊息。",
                                                "請勿快速發言。",
                                                "你的發言中有不雅的字句。",
                                                "使用者 {0} 在牌局中，無法傳送訊息。"};
  const auto refusal = command.ReadObject<Types::ChatForbidData>();
  auto reason = size_t(refusal.reason);
  if (reason == 0 || reason >= std::size(kTexts)) {
    Tracer::WriteWarn("Unknown chat forbid data type: " + std::to_string(reason));
    reason = 0;
  }
  tellPlayer(eng::text::format(kTexts[reason], {refusal.reservedString}), ChatType::ANNOUNCE, refusal.themeId);
}

// --- mutes

void ChatroomSdkModel::onTooFast(Command& command) {
  const auto notice = command.ReadObject<Types::ChatTooFast>();
  // The duration is in milliseconds and is cut to whole seconds: 2500 gives 2, and 999 is ignored.
  // A disabled room is muted, too, just without the notice.
  if (notice.duration >= 1000) Mute(notice.duration / 1000, "因為您快速發言而被禁言，解除時間為 {0}", notice.themeId);
}

void ChatroomSdkModel::Mute(int64_t seconds, std::string_view text, ThemeId themeId) {
  Tracer::WriteVerbose("You was been muted for " + std::to_string(seconds) + " secs.( quick send message )");
  constexpr int64_t kLongest = INT32_MAX / 1000;  // that a deadline can hold: 24 days, more than any session
  // The cap keeps the product within 32 bits: 100,000,000 seconds are cut to 2,147,483, which
  // gives 2,147,483,000 milliseconds. The end told to the player is worked out from the uncut
  // value.
  m_muteinfo.SetMute(Morwen::ExpiredTime(uint32_t(std::min(seconds, kLongest)) * 1000));
  const eng::Date end = DateTime{eng::Clock::ticks() + seconds * DateTime::kTicksPerSecond}.parts();
  const std::string time = eng::text::format("{0}-{1:00}-{2:00}T{3:00}:{4:00}:{5:00}",
                                             {end.year, end.month, end.day, end.hour, end.minute, end.second});
  // Kept, because VerifyMessage shows the same notice again whenever a muted player tries to
  // speak.
  m_muteinfo.muteMessage = ThemeChat::CreateSystemMessage(ChatType::ANNOUNCE, eng::text::format(text, {time}), themeId);
  showMute();
}

void ChatroomSdkModel::showMute() {
  if (muted()) AddChatMessage(m_muteinfo.muteMessage);
}

void ChatroomSdkModel::unmute() {
  m_muteinfo.ResetMute();
  AddChatMessage(m_muteinfo.unmuteMessage());
}

}  // namespace Va2::User::Chatroom
