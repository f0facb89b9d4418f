/*
 * Keeps one list of the players related to this one and a second list of strangers who have
 * whispered. A request first checks the name against the list and is then either answered at once
 * with a text or sent to the message service as a command; the list itself stays as it is. The
 * service's answers come in through the Permit and Notify methods, which change the list and raise
 * OnUpdated or OnNotified. Most lookups go by name alone, so an entry can be found even if the
 * account id in an answer differs.
 */
#include "session/community/friend_list_model.h"

#include <algorithm>

#include "engine/core/text.h"
#include "net/morwen/utility.h"
#include "session/community/chat_text.h"

namespace Va2::User::Message {

using Chatroom::isSameName;
using Morwen::Tracer;
using WbLegacy::Protocols::UserState;
using ToMessageService = WbLegacy::Protocols::WbMessageUserToServiceCommandType;

FriendListModel::FriendListModel(IUserClient& userClient, MessageClientSendCommand sendCommand)
    : m_userClient(userClient), m_sendCommand(std::move(sendCommand)) {}

// --- what the player asks for

void FriendListModel::RequestAddFriend(const std::string& name) {
  if (IsSelf(name)) return notify(ADD_SELF_FORBIDDENED);
  if (IsFriend(name)) return notify(ADDED_FRIEND, name);
  // A blocked player has an entry already, so his relation is changed instead of a new one being
  // asked for.
  if (IsBlacklisted(name)) return RequestChangeRelation(name, Relation::FRIEND);
  RequestAddRelation(name, Relation::FRIEND);
}

void FriendListModel::RequestRemoveFriend(const std::string& name) {
  if (!IsFriend(name) && !IsBlacklisted(name)) return notify(FIND_FRIEND_FAILED, name);
  RequestChangeRelation(name, Relation::NO_RELATION);
}

void FriendListModel::RequestBlacklist(const std::string& name) {
  if (IsSelf(name)) return notify(BLACKLIST_SELF_FORBIDDENED);
  if (IsBlacklisted(name)) return notify(BLACKLISTED, name);
  if (!IsFriend(name)) return RequestAddRelation(name, Relation::IN_BLACK_LIST);
  // The text comes at once here, because the answer to a changed relation raises only OnUpdated. A
  // player who is new to the list is announced by PermitAddRelation instead.
  notify(BLACKLISTED, name);
  RequestChangeRelation(name, Relation::IN_BLACK_LIST);
}

void FriendListModel::RequestAddRelation(const std::string& name, Relation relation) {
  // The limit counts bytes in the narrow encoding, not characters: a name of eight Chinese
  // characters can be too long already.
  const size_t length = toBytes(name, Common::StringType::NARROW).size();
  if (length > WbLegacy::Protocols::ConstValue::USER_NICKNAME_LENGTH)  // nobody has such a name
    return notify(FIND_FRIEND_FAILED, name);
  m_sendCommand(Command(ToMessageService::ADD_FRIEND, WbLegacy::Protocols::AddRelationRequest{self(), name, relation}));
}

void FriendListModel::RequestChangeRelation(const std::string& name, Relation relation) {
  const Friend* known = FindFriend(name);
  // The service wants the account id too, which the player never types; it is taken from the list
  // entry that the callers have just checked for.
  const WbLegacy::Protocols::UserName other{name, known ? known->bio.accountId : AccountId::INVALID};
  m_sendCommand(
      Command(ToMessageService::CHANGE_RELATION, WbLegacy::Protocols::ChangeRelation{self(), other, relation}));
}

// --- who is who

bool FriendListModel::IsSelf(const std::string& name) const { return isSameName(name, m_userClient.nickname()); }

// Gives a pointer into the vector itself, or null if nothing fits. Adding to or erasing from that
// vector can make the pointer invalid, so use it before the list changes.
template <class F>
static FriendListModel::Friend* find(std::vector<FriendListModel::Friend>& list, F&& fits) {
  const auto found = std::ranges::find_if(list, fits);
  return found == list.end() ? nullptr : &*found;
}

bool FriendListModel::IsFriend(const std::string& name) {
  // The relation is tested as bits: 1 marks a friend, 2 a blocked player. An entry with neither
  // bit is still found by FindFriend.
  return find(m_friends, [&](auto& f) { return isSameName(f.bio.nickname, name) && uint8_t(f.relation) & 1; });
}

bool FriendListModel::IsBlacklisted(const std::string& name) {
  return find(m_friends, [&](auto& f) { return isSameName(f.bio.nickname, name) && uint8_t(f.relation) & 2; });
}

FriendListModel::Friend* FriendListModel::FindFriend(const std::string& name) {
  return find(m_friends, [&](auto& f) { return isSameName(f.bio.nickname, name); });
}

FriendListModel::Friend* FriendListModel::FindFriend(const std::string& name, AccountId id) {
  // Both must match here, so a player who bears a known name under another account is not taken
  // for the friend.
  return find(m_friends, [&](auto& f) { return f.bio.accountId == id && isSameName(f.bio.nickname, name); });
}

FriendListModel::Friend* FriendListModel::FindStranger(const std::string& name) {
  return find(m_strangers, [&](auto& f) { return isSameName(f.bio.nickname, name); });
}

bool FriendListModel::AddStranger(const std::string& name, AccountId id, uint8_t state) {
  // The first entry for a name stays, with its id and state; a second whisper changes nothing.
  if (FindStranger(name)) return false;
  m_strangers.push_back({.bio = {name, id}, .state = state});
  return true;
}

void FriendListModel::RemoveStranger(const std::string& name) {
  // The pointer's distance from the start of the vector is the index to erase.
  if (const Friend* known = FindStranger(name)) m_strangers.erase(m_strangers.begin() + (known - m_strangers.data()));
}

// --- what the service tells

void FriendListModel::needSelf(const WbLegacy::Protocols::UserName& user) const {
  // Compares exactly, unlike IsSelf. The handlers that call this do so before they touch the list,
  // so an answer for another player leaves it unchanged.
  Morwen::Assert::IsTrue(user.nickname == m_userClient.nickname());
  Morwen::Assert::IsTrue(user.accountId == m_userClient.accountId());
}

[[noreturn]] static void refuse(WbLegacy::Protocols::FriendRelation relation) {
  Tracer::WriteError("Unknown relation: " + std::string(eng::enumName(relation)));
  Morwen::Assert::InvalidArgument();
}

void FriendListModel::PermitAddRelation(const WbLegacy::Protocols::AddRelationPermit& permit) {
  needSelf(permit.user);
  const Friend& other = permit.friendData;
  const std::string& name = other.bio.nickname;
  switch (other.relation) {
    case Relation::FRIEND:
    case Relation::IN_BLACK_LIST:
    case Relation::GUILD_LIST:
      // A known name is updated in place, so that it stays in the list once: "Cat" as a friend and
      // then "cat" as blocked is still one entry, now blocked.
      if (Friend* known = FindFriend(name)) {
        known->relation = other.relation;
        known->state = other.state;
      } else {
        m_friends.push_back(other);
      }
      // The list goes out before the text, so whoever hears the text can already see the change.
      OnUpdated(m_friends);
      return notify(other.relation == Relation::FRIEND ? ADD_FRIEND : BLACKLISTED, name);
    case Relation::BE_ADDED_AS_FRIEND:
      // Someone on the list, even as blocked, is not queued, so the player is not bothered with
      // him again.
      if (!FindFriend(name) && !IsSelf(name)) queuedToAddFriends.push_back(name);
      return;
    case Relation::NOT_FOUND:
      return notify(FIND_FRIEND_FAILED, name);
    case Relation::ACCESS_DB_ERROR:
      return notify(ACCESS_DATABASE_FAILED);
    case Relation::ADD_SELF_AS_FRIEND_ERROR:
      return notify(ADD_SELF_FORBIDDENED);
    case Relation::ALREADY_BE_FRIEND:
      return notify(ADDED_FRIEND, name);
    case Relation::REQUEST_RELATION_ERROR:
      return notify(REQUEST_FAILED);
    case Relation::EXCEED_MAX_RELATION:
      return notify(FRIEND_COUNT_EXCEEDED);
    case Relation::CANNOT_MAKE_FRIEND_WITH_GM:
      return notify(ADD_STAFF_FORBIDDENED, name);
    case Relation::TARGET_CANNOT_USE_QUILLET:
      return notify(ACCESS_ORVESH_FAILED);
    case Relation::ADD_FRIEND_REJECTED:
    case Relation::TIMEOUT:
    case Relation::CONNECTION_ERROR:
    case Relation::TARGET_IS_OFFLINE:
      return;
    default:
      refuse(other.relation);
  }
}

void FriendListModel::PermitChangeRelation(const WbLegacy::Protocols::ChangeRelation& permit) {
  needSelf(permit.user);
  Friend* known = FindFriend(permit.friendUser.nickname);
  switch (permit.relation) {
    case Relation::NO_RELATION:
    case Relation::NOT_FOUND:
      // The entry may be gone already. OnUpdated is raised in that case too, with an unchanged
      // list.
      if (known) m_friends.erase(m_friends.begin() + (known - m_friends.data()));
      return OnUpdated(m_friends);
    case Relation::FRIEND:
    case Relation::IN_BLACK_LIST:
      // The answer carries only a name and an id, no state, so an unknown player cannot be entered
      // from it.
      if (!known) return;
      known->relation = permit.relation;
      return OnUpdated(m_friends);
    case Relation::ACCESS_DB_ERROR:
      return notify(ACCESS_DATABASE_FAILED);
    case Relation::REQUEST_RELATION_ERROR:
      return notify(REQUEST_FAILED);
    case Relation::TARGET_CANNOT_USE_QUILLET:
      return notify(ACCESS_ORVESH_FAILED);
    case Relation::RESEND:
      return;
    default:
      refuse(permit.relation);
  }
}

void FriendListModel::NotifyList(const WbLegacy::Protocols::FriendList& list) {
  needSelf(list.user);
  if (list.friends.empty()) return;
  // Lists are merged, not replaced: the same list sent twice adds nobody, known entries keep their
  // state, and those absent from the new list remain.
  for (const Friend& one : list.friends)
    if (!FindFriend(one.bio.nickname, one.bio.accountId)) m_friends.push_back(one);
  OnUpdated(m_friends);
}

FriendListModel::Friend* FriendListModel::findOrWarn(const std::string& name, AccountId id) {
  Friend* known = FindFriend(name, id);
  if (!known) Tracer::WriteWarn("Friend not found. (nickname: " + name + ", accountId: " + std::to_string(id.id) + ")");
  return known;
}

void FriendListModel::NotifyLogin(const std::string& name, AccountId id) {
  Friend* known = findOrWarn(name, id);
  if (!known) return;
  known->state |= UserState::ONLINE;
  OnUpdated(m_friends);
}

void FriendListModel::NotifyLogout(const std::string& name, AccountId id) {
  Friend* known = findOrWarn(name, id);
  if (!known) return;
  // Whoever leaves is not playing either, so both bits go; the others, such as MALE, stay. The
  // cast is there because ~ works on int.
  known->state &= uint8_t(~(UserState::ONLINE | UserState::PLAYING));
  OnUpdated(m_friends);
}

void FriendListModel::NotifyWhisper(const WbLegacy::Protocols::TalkData& talk) {
  const auto& [name, id] = talk.fromUser;
  // Whoever whispers must be online, so a friend is marked as such. Looking him up first keeps
  // strangers away from the warning in findOrWarn.
  if (FindFriend(name, id)) return NotifyLogin(name, id);
  AddStranger(name, id, talk.state);
}

void FriendListModel::notify(NotificationType type, const std::string& name) {
  // The type is the index, so these texts must keep the order of NotificationType: ADD_FRIEND is 2
  // and takes the third one. Texts without {0} ignore the name.
  static constexpr std::string_view kTexts[] = {"資料庫忙碌，請稍後再試。",
                                                "目前無法使用 Orvesh！",
                                                "你將 {0} 加入好友。",
                                                "不可以將自己加入好友。",
                                                "{0} 為官方服務人員，不可加入好友名單。",
                                                "你和 {0} 已經是好友。",
                                                "不可以將自己隔離。",
                                                "你已經將 {0} 隔離了。",
                                                "找不到你指定的玩家（{0}）。",
                                                "你的好友數已達上限。",
                                                "無法辨識你要執行的動作。"};
  OnNotified(eng::text::format(kTexts[type], {name}));
}

}  // namespace Va2::User::Message
