/*
 * Tests the friend list from both ends: what the player's requests send or tell him, and what the
 * service's messages do to the list. The fixture turns both events into words in told, "list2" for
 * an update with two entries and the text itself for a notice. Commands are read back with sent()
 * and compared byte by byte with records built here.
 */
#include "session/community/community_test.h"

namespace Va2::User::Message {

using WbLegacy::Protocols::FriendData_PX;
using WbLegacy::Protocols::UserState;
using ToUser = WbLegacy::Protocols::WbMessageServiceToUserCommandType;
using enum WbLegacy::Protocols::FriendRelation;

// Amy is a friend, Bob is blocked.
struct Friends : CommunityTest {
  void SetUp() override {
    CommunityTest::SetUp();
    friends = &messages->friendListModel;
    friends->OnUpdated.add([this](const auto& list) { say("list" + std::to_string(list.size())); });
    friends->OnNotified.add([this](const std::string& text) { say(text); });
    // Amy starts as playing but not online, so the tests can watch the two bits separately.
    list = {
        self(), 0, {{{"Amy", {5}}, 0, FRIEND, UserState::MALE | UserState::PLAYING}, {{"Bob", {6}}, 0, IN_BLACK_LIST}}};
    tellLegacy(ToUser::FRIEND_LIST, list);
  }
  FriendListModel* friends = nullptr;
  WbLegacy::Protocols::FriendList list;
};

// Each row is one request with the text told at once and the command sent. No row changes the
// list, because the service never answers here; so Amy can be removed in one row and blocked in a
// later one.
TEST_F(Friends, AreAskedForAndBlocked) {
  using Request = void (FriendListModel::*)(const std::string&);
  const Request add = &FriendListModel::RequestAddFriend, remove = &FriendListModel::RequestRemoveFriend,
                block = &FriendListModel::RequestBlacklist;
  // The numbers are the command types in decimal: 208 changes a relation and carries the known id,
  // 202 asks for a new one by name alone.
  const auto change = [&](const char* name, uint32_t id, auto relation) {
    return "208:" + bytes(WbLegacy::Protocols::ChangeRelation{self(), {name, {id}}, relation});
  };
  const auto ask = [&](const char* name, auto relation) {
    return "202:" + bytes(WbLegacy::Protocols::AddRelationRequest{self(), name, relation});
  };
  const struct {
    Request request;
    const char *name, *told;
    std::string sent;
  } cases[] = {
      {add, "Demo", "不可以將自己加入好友。", ""},
      {add, "AMY", "你和 AMY 已經是好友。", ""},
      {add, "bob", "", change("bob", 6, FRIEND)},
      {add, "Cat", "", ask("Cat", FRIEND)},
      {add, "一個太長的名字啊", "找不到你指定的玩家（一個太長的名字啊）。", ""},
      {remove, "Amy", "", change("Amy", 5, NO_RELATION)},
      {remove, "Bob", "", change("Bob", 6, NO_RELATION)},
      {remove, "Cat", "找不到你指定的玩家（Cat）。", ""},
      {block, "demo", "不可以將自己隔離。", ""},
      {block, "Bob", "你已經將 Bob 隔離了。", ""},
      {block, "Amy", "你已經將 Amy 隔離了。", change("Amy", 5, IN_BLACK_LIST)},
      {block, "Cat", "", ask("Cat", IN_BLACK_LIST)},
  };
  // Takes away what was sent during login, so that the first row sees only its own command.
  sent();
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    told.clear();
    (friends->*c.request)(c.name);
    // Lets some time pass in the game, so that the command can arrive before the journal is read.
    frames(0.1);
    EXPECT_EQ(told, c.told);
    EXPECT_EQ(sent(), c.sent);
  }
}

TEST_F(Friends, ChangeAsTheServiceAnswers) {
  // The rows build on one another: Cat makes the list three long, "cat" only changes that entry,
  // and Amy's removal brings it back to two. Bob is listed with id 6 but answered with 7, and is
  // still found by his name.
  const struct {
    ToUser type;
    const char* name;
    WbLegacy::Protocols::FriendRelation relation;
    const char* told;
  } cases[] = {
      {ToUser::ADD_FRIEND, "Cat", FRIEND, "list3 你將 Cat 加入好友。"},
      {ToUser::ADD_FRIEND, "cat", IN_BLACK_LIST, "list3 你已經將 cat 隔離了。"},
      {ToUser::ADD_FRIEND, "Dan", BE_ADDED_AS_FRIEND, ""},
      {ToUser::ADD_FRIEND, "Amy", BE_ADDED_AS_FRIEND, ""},
      {ToUser::ADD_FRIEND, "Dan", NOT_FOUND, "找不到你指定的玩家（Dan）。"},
      {ToUser::ADD_FRIEND, "Dan", TIMEOUT, ""},
      {ToUser::ADD_FRIEND, "Dan", EXCEED_MAX_RELATION, "你的好友數已達上限。"},
      {ToUser::CHANGE_RELATION, "Bob", FRIEND, "list3"},
      {ToUser::CHANGE_RELATION, "Dan", FRIEND, ""},
      {ToUser::CHANGE_RELATION, "Amy", NO_RELATION, "list2"},
      {ToUser::CHANGE_RELATION, "Amy", NO_RELATION, "list2"},
      {ToUser::CHANGE_RELATION, "Bob", TIMEOUT, ""},  // makes no sense
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    if (c.type == ToUser::ADD_FRIEND)
      tellLegacy(c.type, WbLegacy::Protocols::AddRelationPermit{self(), {{c.name, {7}}, 0, c.relation}});
    else
      tellLegacy(c.type, WbLegacy::Protocols::ChangeRelation{self(), {c.name, {7}}, c.relation});
    EXPECT_EQ(told, c.told);
  }
  // Amy is missing from the queue because she was on the list when her row came.
  EXPECT_EQ(friends->queuedToAddFriends, std::deque<std::string>{"Dan"});
  EXPECT_TRUE(friends->IsFriend("Bob") && friends->IsBlacklisted("Cat") && !friends->FindFriend("Amy"));

  tellLegacy(ToUser::ADD_FRIEND, WbLegacy::Protocols::AddRelationPermit{{"demo", {1}}, {{"Eve", {8}}, 0, FRIEND}});
  EXPECT_EQ(told, "") << "an answer for somebody else";
  EXPECT_TRUE(user->IsConnected());
}

TEST_F(Friends, ComeAndGo) {
  EXPECT_EQ(told, "list2");
  tellLegacy(ToUser::FRIEND_LIST, list);
  EXPECT_EQ(friends->friends().size(), 2u) << "the same ones again";

  // This reference stays valid through the test, since nothing is added to the friends after it:
  // strangers go into a vector of their own.
  const uint8_t& amy = friends->FindFriend("Amy")->state;
  // The login comes in another protocol than the rest and spells the name in lower case; it must
  // still reach Amy's entry.
  push("service1", 65, bytes(Protocols::UserActionNotify{0, "amy", {5}}));
  EXPECT_EQ(amy, UserState::MALE | UserState::PLAYING | UserState::ONLINE);
  tellLegacy(ToUser::PLAYER_LOGOUT, WbLegacy::Protocols::WbUserActionNotify{self(), {"Amy", {5}}, 1});
  EXPECT_TRUE(amy & UserState::ONLINE) << "a result other than 0";
  tellLegacy(ToUser::PLAYER_LOGOUT, WbLegacy::Protocols::WbUserActionNotify{self(), {"Amy", {5}}, 0});
  // PLAYING was set from the beginning and goes together with ONLINE.
  EXPECT_EQ(amy, UserState::MALE);

  const auto whisper = [&](const char* name, uint32_t id) {
    tellLegacy(ToUser::SEND_WHISPER, WbLegacy::Protocols::TalkData{.fromUser = {name, {id}}, .content = "hi"});
  };
  whisper("Amy", 5);
  EXPECT_TRUE(amy & UserState::ONLINE);
  whisper("Zoe", 9);
  whisper("Zoe", 9);
  EXPECT_TRUE(friends->FindStranger("zoe"));
  // This message takes the stranger off again; the whispers themselves stay, one from Amy and two
  // from Zoe.
  tellLegacy(ToUser::WHISPER, WbLegacy::Protocols::WbUserActionNotify{self(), {"Zoe", {9}}, 0});
  EXPECT_FALSE(friends->FindStranger("zoe"));
  EXPECT_EQ(messages->whisperData.size(), 3u);
}

}  // namespace Va2::User::Message
