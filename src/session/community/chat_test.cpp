/*
 * Tests the text rules on their own, then a chatroom in a running game with a server that records
 * what it is sent. Chat enables the room; a test speaks through says() or pushes bytes as the game
 * or a service would, lets frames pass so that commands travel, and compares the queued lines and
 * the server's journal. The room refuses haste and repetition, so the waits between the calls and
 * their order are part of what is tested.
 */
#include "session/community/chat_text.h"
#include "session/community/chatroom_model.h"
#include "session/community/community_test.h"
#include "session/community/ranking_model.h"

namespace Va2::User::Chatroom {

using Types::ChatType;
using Types::Color;
using ToUser = Types::ThemeChatroomToUserCommandType;

TEST(ChatText, IsChecked) {
  const struct {
    std::string text;
    bool isTooLong, isRude;
  } cases[] = {
      {std::string(255, 'a'), false, false},
      {std::string(256, 'a'), true, false},
      {"What the Fuck", false, true},
      {"blow　job", false, true},
      {"你好嗎", false, false},
      {"他媽的", false, true},
  };
  for (const auto& c : cases) {
    EXPECT_EQ(IsMessageTooLong(c.text), c.isTooLong) << c.text;
    EXPECT_EQ(IsContainProfanity(c.text), c.isRude) << c.text;
  }
  // This character counts twice, so 127 of them make 254 and fit, while one more makes 256 and
  // does not.
  std::string chinese;
  for (int i = 0; i < 127; ++i) chinese += "字";
  EXPECT_FALSE(IsMessageTooLong(chinese));
  EXPECT_TRUE(IsMessageTooLong(chinese + "字"));
  EXPECT_EQ(trimmed("　 hi there\n"), "hi there");
  EXPECT_TRUE(IsMaster("GM07") && IsMaster("gm07x") && !IsMaster("gm7"));
  EXPECT_TRUE(isSameName("Ａmy É", "ａMY é"));
}

struct Chat : CommunityTest {
  void SetUp() override {
    CommunityTest::SetUp();
    room = ChatroomSdkModel::of(*game);
    room->EnableChatroom();
  }
  // Empties the queue, so a comparison covers just what came since the last call.
  std::string lines() {
    std::string all;
    while (const auto line = room->TakeChatMessage()) {
      const auto& chat = line->chatMessage;
      all += (all.empty() ? "" : " | ") + chat.nickname + ": " + chat.message;
    }
    return all;
  }
  std::string says(const std::string& text, const std::string& to = "") {
    if (to.empty())
      room->SendMessage(Color::WHITE, 0, text);
    else
      room->SendMessage(0, text, to);
    // Lets the command reach the server; these 0.06 seconds add to the waits written in the tests.
    frames(0.06);
    return lines();
  }
  // What the game sends to the room or to the contest in it.
  void tellGame(int pass, const Command& inner) {
    const std::string frame = hex(Command(pass, inner).Frame(false));
    push("base", 129, "00000000" + frame);
  }
  static Types::ThemeChat line(const char* from, ChatType type = ChatType::MESSAGE) {
    return {from, Color::WHITE, 0, type, "hi"};
  }
  int sentToRoom() { return server.count("base<137"); }
  ChatroomSdkModel* room = nullptr;
};

TEST_F(Chat, TakesWhatMayBeSaid) {
  EXPECT_EQ(says("hello "), "demo: hello ");
  Types::ThemeChat own = line("demo");
  own.message = "hello ";
  EXPECT_EQ(server.journal("base<137").back().text, "00000000" + hex(Command(10, Command(0, own)).Frame(false)));
  frames(0.2);
  EXPECT_EQ(says("again"), "系統訊息: 請勿快速發話。");
  // The refused "again" did not restart the delay, so the next text comes about 0.6 seconds after
  // the first one and passes.
  frames(0.3);
  EXPECT_EQ(says("hello"), "demo: hello") << "without its blank it is another text";
  frames(0.5);
  EXPECT_EQ(says("hello"), "系統訊息: 請勿重複發言。");
  EXPECT_EQ(says("x"), "系統訊息: 請勿快速發話。") << "a refused text counts, too";
  frames(0.5);
  EXPECT_EQ(says("oh shit"), "系統訊息: 您的發言中有不雅的字句。");
  // After this wait the earlier "hello" has expired as a recent text, so it may be said again.
  frames(4);
  EXPECT_EQ(says("hello"), "demo: hello");
  EXPECT_EQ(says("  "), "");
  EXPECT_EQ(sentToRoom(), 3);

  push("service1", 1, "0a000000");
  EXPECT_TRUE(room->muted());
  const std::string mute = lines();
  EXPECT_TRUE(mute.starts_with("系統訊息: 您目前為被禁言狀態，解除時間為 2")) << mute;
  // A muted player who speaks gets the stored notice again, with the same end.
  EXPECT_EQ(says("hi"), mute);
  push("service1", 0);
  EXPECT_EQ(lines(), "系統訊息: 禁言期限已到，解除禁言。");
  // Far beyond the 24 days that a deadline holds; Mute has to cut the time, not let the product
  // overflow.
  push("service1", 1, "00e1f505");  // for three years
  EXPECT_TRUE(room->muted());
}

TEST_F(Chat, HearsTheGame) {
  // An empty result has several grounds: the line's type does not fit the command, the sender is
  // the player, the name is too long, or the mute is shorter than a second. Reason 77 has no text
  // of its own and gets the general one.
  const struct {
    ToUser type;
    Command content;
    const char* heard;
  } cases[] = {
      {ToUser::CHAT_MESSAGE, Command(0, line("Amy")), "Amy: hi"},
      {ToUser::CHAT_MESSAGE, Command(0, line("Amy", ChatType::WHISPER)), ""},
      {ToUser::WHISPER_MESSAGE, Command(0, line("Amy", ChatType::WHISPER)), "Amy: hi"},
      {ToUser::CHAT_MESSAGE, Command(0, line("demo")), ""},
      {ToUser::CHAT_MESSAGE, Command(0, line("fifteen letters")), ""},
      {ToUser::FORBID,
       Command(0, Types::ChatForbidData{.reason = Types::ChatForbid::USER_OFFLINE, .reservedString = "Amy"}),
       "系統訊息: 使用者 Amy 不在線上"},
      {ToUser::FORBID, Command(0, Types::ChatForbidData{.reason = Types::ChatForbid(77)}),
       "系統訊息: 您的訊息無法送出。"},
      {ToUser(9), Command(0), ""},
      {ToUser::SEND_TOO_FAST, Command(0, Types::ChatTooFast{.duration = 999}), ""},
  };
  for (const auto& c : cases) {
    Command inner(c.type);
    inner.WriteArray(c.content.contentData());
    tellGame(10, inner);
    EXPECT_EQ(lines(), c.heard) << int(c.type);
  }
  EXPECT_FALSE(room->muted());
  room->DisableChatroom();
  tellGame(10, Command(ToUser::CHAT_MESSAGE, line("Amy")));
  // The notice is dropped as the room is off, but the mute holds for 2 seconds, the 2500
  // milliseconds cut to whole ones.
  tellGame(10, Command(ToUser::SEND_TOO_FAST, Types::ChatTooFast{.duration = 2500}));
  EXPECT_TRUE(room->muted()) << "switched off, too";
  frames(2);
  EXPECT_FALSE(room->muted());
  room->EnableChatroom();
  EXPECT_EQ(lines(), "");
}

TEST_F(Chat, WhispersToPlayersAndGameMasters) {
  EXPECT_EQ(says("one", "Amy"), "Amy: one");
  EXPECT_EQ(sentToRoom(), 1);
  const auto next = [&](const char* text) {
    // Lets the send delay pass, which even the refused whispers start.
    frames(0.5);
    return says(text, "GM07");
  };
  EXPECT_EQ(next("two"), "系統訊息: 指定GM不在線上。");
  // The names differ in case, and the whisper to GM07 still has to find this master.
  push("service2", 64, bytes(Protocols::MasterInfo{"gm07", 3}));
  push("service2", 69, "01004100");
  EXPECT_EQ(next("three"), "系統訊息: A");
  push("service2", 70);
  EXPECT_EQ(next("four"), "GM07: four");
  EXPECT_EQ(server.journal("service2<1").back().text, bytes(Protocols::UserSendMessage{"GM07", "four"}));
  push("service2", 65, bytes(Protocols::UserReceivedMessage{"gm07", "hi", 7}));
  EXPECT_EQ(lines(), "gm07: hi");
  frames(0.1);
  EXPECT_EQ(server.journal("service2<4").back().text, "07000000");
  push("service2", 68);
  EXPECT_EQ(next("five"), "系統訊息: 請降低發言頻率");
  EXPECT_EQ(server.count("service2<3"), 1);
  // Still just the whisper to Amy: those to a game master go to a service, not to the room.
  EXPECT_EQ(sentToRoom(), 1);

  const WbLegacy::Protocols::FriendData_PX amy{.bio = {"Amy", {5}}, .state = 2};
  room->SendOVKMessage(Color::RED, 0, "six", amy, ChatType::WHISPER);
  // The message service is not enabled here, so the room refuses, and the next call goes to the
  // client directly.
  EXPECT_EQ(lines(), "系統訊息: 目前訊息伺服器未開啟，請稍後嘗試。");
  messages->sendWhisper(amy, "six");
  frames(0.1);
  EXPECT_EQ(sent(), "209:" + bytes(WbLegacy::Protocols::TalkData{self(), amy.bio, 2, 0, 0, "six"}));
}

TEST_F(Chat, HasChannels) {
  const Types::ChannelId guild{Types::ChannelType::MEMBER_CHANNEL, 5}, other{Types::ChannelType::MEMBER_CHANNEL, 6};
  room->SubscribeChannel(guild);
  room->SubscribeChannel(guild);
  room->SubscribeChannel(other);
  room->PublishChannel(guild, Color::WHITE, 0, "hi");
  frames(0.1);
  // Two subscriptions and one publication; subscribing to the guild again sent nothing.
  EXPECT_EQ(sentToRoom(), 3);
  EXPECT_EQ(lines(), "demo: hi");
  Command notice(ToUser::NOTIFY, guild);
  notice.WriteObject(line("Amy", ChatType::GUILD));
  tellGame(10, notice);
  const auto heard = room->TakeChatMessage();
  ASSERT_TRUE(heard);
  EXPECT_EQ(heard->channelId, guild);
  room->DisableChatroom();
  frames(0.1);
  EXPECT_EQ(sentToRoom(), 5) << "it leaves both";
}

TEST_F(Chat, TellsOfTheContest) {
  using namespace Ranking;
  RankingModel& contest = *RankingModel::of(*game);
  EXPECT_EQ(contest.GetWebLink(), "http://www.portal.example/");
  tellGame(12, Command(1, HaveRankingMsg{"Cup", "begins", "http://a"}));
  EXPECT_EQ(lines(), "競賽訊息: Cup begins");
  EXPECT_FALSE(contest.HasRanking());
  tellGame(12, Command(2, ScoreWithDescription{1, 1500, "x"}));
  // Adds its 20 points to the 1500 without a line of its own; its description waits for
  // PopWinScoreMsg.
  tellGame(12, Command(3, ScoreWithDescription{1, 20, "three of a kind"}));
  EXPECT_EQ(lines(), "競賽訊息: 目前積分 : 1500");
  EXPECT_EQ(contest.currentScore, 1520u);
  EXPECT_TRUE(contest.HasRanking());
  std::string gain;
  EXPECT_TRUE(contest.PopWinScoreMsg(gain));
  EXPECT_EQ(gain, "three of a kind");
  EXPECT_FALSE(contest.PopWinScoreMsg(gain));

  tellGame(12, Command(4, RankingModel::TopPlayers{{{{1}, "Amy", 9}, {{2}, "Bob", 8}, {{3}, "Cat", 7}}}));
  EXPECT_EQ(contest.GetTopPlayerInfo()[2].nickname, "Cat");
  // The empty name is left out when the others are joined.
  tellGame(12, Command(6, ResultInfo{"over", {"A", "", "C"}}));
  EXPECT_EQ(lines(), "競賽訊息: over | 競賽訊息: A，C");
  EXPECT_FALSE(contest.HasRanking());
  contest.SendRankingCommand(UserToRankingCommandType::RANKING_REQ);
  frames(0.1);
  EXPECT_EQ(server.journal("base<137").back().text, "000000000c0300010000");
}

}  // namespace Va2::User::Chatroom
