#pragma once

#include <deque>

#include "net/client/user_client.h"
#include "net/records/message.h"

namespace Va2::User::Message {

// Sends a command of the message service's older protocol, in which friends and mail speak.
using MessageClientSendCommand = eng::Callback<void(const Command&)>;

// The player's friends, his guild and whom he has blocked, in one list, as the message service tells them. What he asks
// for changes the list when the service has answered; whatever he should know comes as a text.
//
//   friends.OnNotified.add({this, &FriendsWindow::show});
//   friends.RequestAddFriend("小美");
class FriendListModel : public eng::Thing {
 public:
  using AccountId = Types::AccountId;
  using Friend = WbLegacy::Protocols::FriendData_PX;
  ENUM(NotificationType, int32_t, ACCESS_DATABASE_FAILED, ACCESS_ORVESH_FAILED, ADD_FRIEND, ADD_SELF_FORBIDDENED,
       ADD_STAFF_FORBIDDENED, ADDED_FRIEND, BLACKLIST_SELF_FORBIDDENED, BLACKLISTED, FIND_FRIEND_FAILED,
       FRIEND_COUNT_EXCEEDED, REQUEST_FAILED)

  FriendListModel(IUserClient&, MessageClientSendCommand);

  void RequestAddFriend(const std::string& name);
  void RequestRemoveFriend(const std::string& name);  // from the blocked ones, too
  void RequestBlacklist(const std::string& name);
  eng::Event<const std::vector<Friend>&> OnUpdated;
  eng::Event<const std::string&> OnNotified;

  const std::vector<Friend>& friends() const { return m_friends; }
  bool IsSelf(const std::string& name) const;
  bool IsFriend(const std::string& name);
  bool IsBlacklisted(const std::string& name);
  Friend* FindFriend(const std::string& name);
  Friend* FindFriend(const std::string& name, AccountId);
  Friend* FindStranger(const std::string& name);  // a player who whispered and is not on the list
  bool AddStranger(const std::string& name, AccountId, uint8_t state);
  void RemoveStranger(const std::string& name);
  std::deque<std::string> queuedToAddFriends;  // players who have added this one

  // What the service tells. An answer that is meant for another player throws.
  void PermitAddRelation(const WbLegacy::Protocols::AddRelationPermit&);
  void PermitChangeRelation(const WbLegacy::Protocols::ChangeRelation&);
  void NotifyList(const WbLegacy::Protocols::FriendList&);
  void NotifyLogin(const std::string& name, AccountId);
  void NotifyLogout(const std::string& name, AccountId);
  void NotifyWhisper(const WbLegacy::Protocols::TalkData&);

 private:
  using Relation = WbLegacy::Protocols::FriendRelation;
  void RequestAddRelation(const std::string& name, Relation);
  void RequestChangeRelation(const std::string& name, Relation);
  void notify(NotificationType, const std::string& name = "");
  void needSelf(const WbLegacy::Protocols::UserName&) const;
  Friend* findOrWarn(const std::string& name, AccountId);
  WbLegacy::Protocols::UserName self() const { return {m_userClient.nickname(), m_userClient.accountId()}; }

  IUserClient& m_userClient;
  MessageClientSendCommand m_sendCommand;
  std::vector<Friend> m_friends, m_strangers;
};

}  // namespace Va2::User::Message
