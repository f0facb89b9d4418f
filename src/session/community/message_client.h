#pragma once

#include "net/client/community.h"
#include "net/records/chat_state.h"
#include "session/community/mail_list_model.h"

namespace Va2::User::Message {

// The session's end of the message service, with friends, whispers and mail, and of the admin service, with the
// conversation with a game master. The session makes it.
//
//   if (auto* messages = MessageClient::of(user)) messages->friendListModel.RequestAddFriend("小美");
class MessageClient final : public IMessageClient {
 public:
  using Whispers = std::deque<WbLegacy::Protocols::TalkData>;

  explicit MessageClient(IUserClient&);
  static MessageClient* of(const IUserClient& user) { return dynamic_cast<MessageClient*>(user.messageClient()); }
  void MainProcess() override { mailListModel.MainProcess(); }
  void OnServiceCommand(Types::ServiceType, Command&) override;

  void SendCommand(const Command&);  // of the older protocol, to the message service
  void sendWhisper(const WbLegacy::Protocols::FriendData_PX& receiver, const std::string& message);

  FriendListModel friendListModel;
  MailListModel mailListModel;
  Admin::ServiceMasterInfo serviceMasterInfo;
  Admin::MuteInfo muteInfo;  // its isLoud: the player should speak less often

  // Whispers wait here until a chat room takes them from the front.
  Whispers whisperData;
  eng::Event<Whispers&> OnReceiveOVKWhisperEvent;

 private:
  void OnMessageCommand(Command&);
  void OnAdminCommand(Command&);
  void ReceiveOrveshCommand(Command&);
  void addWhisper(WbLegacy::Protocols::TalkData);
  void OpenMail();
  bool isSelf(const WbLegacy::Protocols::UserName&) const;

  IUserClient& m_userClient;
  bool m_isReqMailCount = false;
};

}  // namespace Va2::User::Message
