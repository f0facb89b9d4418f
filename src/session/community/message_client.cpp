/*
 * Sorts what the message and admin services send by command type and hands it to the friend list,
 * the mailbox, the whisper queue or the conversation with a game master. The older protocol
 * travels inside ORVESH_COMMAND in both directions: SendCommand() wraps it, OnMessageCommand()
 * unwraps it and ReceiveOrveshCommand() sorts it once more. Whispers from both services end in the
 * same queue, whisperData. Mail starts with the player's login, and the first number that arrives
 * for it sets off the one request for the count.
 */
#include "session/community/message_client.h"

#include "net/morwen/utility.h"
#include "session/core/guard.h"

namespace Va2::User::Message {

using Common::StringType;
using Detail::whole;
using Morwen::Tracer;
using Types::ServiceType;
using WbLegacy::Protocols::WbUserActionNotify;
using ToMessageService = WbLegacy::Protocols::WbMessageUserToServiceCommandType;

// The comma expression stores the factory while a constant is being initialized, so the session
// can make a client without knowing this class. Nothing uses the constant by name; the assignment
// is all it is there for.
[[maybe_unused]] static const bool kIsInSessions =
    (Community::makeMessageClient = [](IUserClient& user) { return std::make_unique<MessageClient>(user); }, true);

// Members are initialized in the order of the class, so both models exist before m_userClient is
// set. Their constructors may keep the callback but must not send through it yet.
MessageClient::MessageClient(IUserClient& userClient)
    : friendListModel(userClient, {this, &MessageClient::SendCommand}),
      mailListModel(userClient, {this, &MessageClient::SendCommand}),
      m_userClient(userClient) {}

void MessageClient::SendCommand(const Command& command) {
  m_userClient.SendCommandToService(ServiceType::MESSAGE,
                                    Command(Protocols::MessageUserToServiceCommandType::ORVESH_COMMAND, command));
}

// This only sends. The player's own whisper does not enter whisperData, which holds what was
// received.
void MessageClient::sendWhisper(const WbLegacy::Protocols::FriendData_PX& receiver, const std::string& message) {
  SendCommand(Command(ToMessageService::WHISPER,
                      WbLegacy::Protocols::TalkData{.fromUser = {m_userClient.nickname(), m_userClient.accountId()},
                                                    .toUser = receiver.bio,
                                                    .state = receiver.state,
                                                    .content = message}));
}

// Listeners get the queue itself, not a copy, and may take from its front. What nobody takes stays
// for the next call.
void MessageClient::addWhisper(WbLegacy::Protocols::TalkData whisper) {
  whisperData.push_back(std::move(whisper));
  OnReceiveOVKWhisperEvent(whisperData);
}

void MessageClient::OpenMail() {
  // exchange() sets the flag and returns its old value, so only the first call sends. The flag is
  // not reset for the life of the client.
  if (!std::exchange(m_isReqMailCount, true)) mailListModel.GetMailBaseREQ(IntDataType::MAILCOUNT);
}

// Both must match: a friend with the same nickname under another account is not the player.
bool MessageClient::isSelf(const WbLegacy::Protocols::UserName& user) const {
  return user.nickname == m_userClient.nickname() && user.accountId == m_userClient.accountId();
}

void MessageClient::OnServiceCommand(ServiceType serviceType, Command& command) {
  if (serviceType == ServiceType::ADMIN) return OnAdminCommand(command);
  if (serviceType == ServiceType::MESSAGE) return OnMessageCommand(command);
  Tracer::WriteError("Error: Invalid service type");
  Tracer::WriteVerbose("serviceType: " + std::string(eng::enumName(serviceType)) +
                       ", commandType: " + std::to_string(command.type()));
}

static std::string describe(const Command& command) {
  return "commandType: " + std::to_string(command.type()) +
         ", contentLength: " + std::to_string(command.contentLength());
}

void MessageClient::OnMessageCommand(Command& command) {
  using enum Protocols::MessageServiceToUserCommandType;
  switch (Protocols::MessageServiceToUserCommandType(command.type())) {
    case ORVESH_COMMAND: {
      // The inner command needs a name of its own, because ReceiveOrveshCommand() takes a
      // reference it can read from.
      auto inner = whole<Command>(command);
      return ReceiveOrveshCommand(inner);
    }
    case FRIEND_LOGIN_NOTIFY: {
      const auto notice = command.ReadObject<Protocols::UserActionNotify>();
      return friendListModel.NotifyLogin(notice.nickname, notice.accountId);
    }
    case FRIEND_LOGOUT_NOTIFY: {
      const auto notice = command.ReadObject<Protocols::UserActionNotify>();
      return friendListModel.NotifyLogout(notice.nickname, notice.accountId);
    }
    default:
      Tracer::WriteError("Unknown command");
      Tracer::WriteVerbose(describe(command));
  }
}

void MessageClient::OnAdminCommand(Command& command) {
  using enum Protocols::AdminServiceToUserCommandType;
  using ToAdmin = Protocols::AdminUserToServiceCommandType;
  switch (Protocols::AdminServiceToUserCommandType(command.type())) {
    // A master who answers a request and one who starts by himself send the same record, and the
    // conversation begins alike.
    case RESPONSE_GAME_MASTER:
    case MASTER_CONNECT_USER:
      return serviceMasterInfo.StartService(command.ReadObject<Protocols::MasterInfo>().masterNickname);
    case MASTER_DISCONNECT:
      return serviceMasterInfo.EndService();
    case MASTER_NOT_FOUND:
      return;
    case MASTER_BUSY:
      return serviceMasterInfo.StratBusy(command.ReadString(StringType::WIDE));
    case MASTER_FREE:
      return serviceMasterInfo.EndBusy();
    case LOUD_USER:
      // SetLoud() is given milliseconds, hence the factor: a delay of 5 seconds would be passed as
      // 5000. The same command type then goes back to the admin service.
      muteInfo.SetLoud(Types::ChatTypes::LOUD_DELAY_SECOND * 1000);
      return m_userClient.SendCommandToService(ServiceType::ADMIN, Command(ToAdmin::LOUD_USER));
    case WHISPER: {
      const auto whisper = command.ReadObject<Protocols::UserReceivedMessage>();
      // The acknowledgement names the whisper by its id and goes out before any listener sees the
      // text.
      m_userClient.SendCommandToService(ServiceType::ADMIN, Command(ToAdmin::WHISPER_ACK, whisper.id));
      // The record gives only the master's nickname, so the sender's account is marked INVALID. In
      // the queue his whisper otherwise looks like a friend's.
      return addWhisper({.fromUser = {whisper.nickname, Types::AccountId::INVALID},
                         .toUser = {m_userClient.nickname(), m_userClient.accountId()},
                         .content = whisper.message});
    }
    case WHISPER_MISS: {
      const auto missed = command.ReadObject<Protocols::UserSendMessage>();
      return Tracer::WriteWarn("Whisper missed (" + missed.nickname + ")");  // what it says is nobody else's
    }
    case WHISPER_REJECT: {
      const auto reason = whole<Protocols::RejectReason>(command);
      return Tracer::WriteInfo("Whisper reject by admin (REASON=" + std::string(eng::enumName(reason)) + ")");
    }
    default:
      Tracer::WriteError("Unknown command");
      Tracer::WriteInfo(describe(command));
  }
}

void MessageClient::ReceiveOrveshCommand(Command& command) {
  using enum WbLegacy::Protocols::WbMessageServiceToUserCommandType;
  switch (WbLegacy::Protocols::WbMessageServiceToUserCommandType(command.type())) {
    case PLAYER_LOGIN: {
      const auto notice = command.ReadObject<WbUserActionNotify>();
      // Logins and logouts with a result other than 0 change nothing, neither for friends nor for
      // mail.
      if (notice.result != 0) return;
      // The player's own login comes by the same command as his friends', and it starts the
      // mailbox instead of changing the friend list.
      if (isSelf(notice.friendUser)) return mailListModel.PlayerLogin();
      return friendListModel.NotifyLogin(notice.friendUser.nickname, notice.friendUser.accountId);
    }
    case PLAYER_LOGOUT: {
      const auto notice = command.ReadObject<WbUserActionNotify>();
      if (notice.result != 0) return;
      return friendListModel.NotifyLogout(notice.friendUser.nickname, notice.friendUser.accountId);
    }
    // The player's own PLAYER_LOGIN leads to the same call, so PlayerLogin() has to bear being
    // called more than once.
    case PLAYER_BASE_DATA:  // of the player himself, in whom only his name counts
      return mailListModel.PlayerLogin();

    case FRIEND_LIST:
      return friendListModel.NotifyList(whole<WbLegacy::Protocols::FriendList>(command));
    case ADD_FRIEND:
      return friendListModel.PermitAddRelation(whole<WbLegacy::Protocols::AddRelationPermit>(command));
    case CHANGE_RELATION:
      return friendListModel.PermitChangeRelation(whole<WbLegacy::Protocols::ChangeRelation>(command));
    // Despite the name no text comes with this one, only a notice about a user, who is then
    // removed as a stranger. Whispers themselves come as SEND_WHISPER.
    case WHISPER:
      return friendListModel.RemoveStranger(command.ReadObject<WbUserActionNotify>().friendUser.nickname);
    case SEND_WHISPER: {
      auto whisper = command.ReadObject<WbLegacy::Protocols::TalkData>();
      // The friend list has to see the whisper first, since the next line moves it into the queue.
      friendListModel.NotifyWhisper(whisper);
      return addWhisper(std::move(whisper));
    }

    case SEND_MAIL_LIST:
      return mailListModel.OnReceiveMailList(whole<WbMailList>(command));
    case SEND_MAIL_CONTENT:
      return mailListModel.OnReceiveMailContent(command.ReadObject<MailContentInfo>());
    case SEND_MAIL_COUNT:
      // The number is handled before the count is asked for. If -3 comes first, new mail is told
      // and the request goes out; the 4 that answers it finds the flag set and causes no further
      // request.
      mailListModel.OnReceiveMailBase(whole<IntData>(command).data);
      return OpenMail();
    case SEND_MAIL_NEW:
      return mailListModel.OnReceiveNewMail(command.ReadObject<WbMailInfo>());
    // The model judges by the number and not by which of the two types brought it: a 1 in
    // MAIL_ERROR still means that a mail was sent.
    case MAIL_ERROR:
    case MAIL_SUCCESS:
      return mailListModel.OnReceiveMailResult(whole<IntData>(command).data);

    // These types are known but have no handler, so they are logged and dropped. A type the
    // protocol does not know also goes to the InvalidArgument() check.
    case GROUP_LIST:
    case HAVE_MAIL:
    case FRIEND_MEMO_LIST:
    case QUERY_ADD_FRIEND:
    case CREATE_GROUP:
    case DELETE_GROUP:
    case RENAME_GROUP:
    case MAINTAIN_GROUP_MEMBER:
    case SEND_MAIL:
    case CHANGE_STATE:
      return Tracer::WriteError("有未處理的命令：" + std::to_string(command.type()));
    default:
      Tracer::WriteError("Unknown command. commandType: " + std::to_string(command.type()));
      Morwen::Assert::InvalidArgument();
  }
}

}  // namespace Va2::User::Message
