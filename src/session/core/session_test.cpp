/*
 * Checks a running session: what it makes of commands from the servers, how games and the session
 * end, and how games, services and chatrooms get their share. Most tests begin with a joined game,
 * push raw commands in hex and compare the words in told; others make the backend answer a request
 * wrongly, late or not at all. Numbers in the hex text have their lowest byte first. Cases in a
 * table share one session or one player, so their order can matter.
 */
#include "net/client/community.h"
#include "net/client/service_client.h"
#include "net/records/chat.h"
#include "net/wire/hex.h"
#include "session/core/player_test.h"
#include "session/core/transceiver.h"

namespace Va2::User {

struct Session : Player, testing::Test {
  // When an ASSERT in SetUp() fails, gtest skips the test body, so a test can count on a joined
  // game and an empty told.
  void SetUp() override { play(); }
};

TEST(Redirect, WrapsACommandForAGame) {
  const Command inner(5, std::array<uint8_t, 2>{1, 2});
  const auto outer =
      Transceiver::RedirectCommand::OutputRedirectCommand(UserToBaseCommandType::REDIRECT_TO_GAME, 3, inner);
  // After the type 88 comes the length 0900, which is 9: four bytes for place 3, the inner type
  // 05, its length 0200 and the bytes 01 02.
  EXPECT_EQ(hex(outer.Frame(false)), "880900030000000502000102");
}

TEST_F(Session, FollowsTheMoney) {
  EXPECT_EQ(push("base", 25, "39300000"), "money12345");
  // The balance 00286bee is 0xee6b2800, or 4000000000, more than a signed 32-bit number holds;
  // 10270000 is 0x2710, the 10000 added.
  EXPECT_EQ(push("base", 38, "00286bee10270000"), "money4000000000+10000");
  EXPECT_EQ(push("base", 25, "3930"), "") << "a command that is cut short";
  EXPECT_EQ(push("base", 25, "ffffffff"), "") << "a balance below zero";
  EXPECT_EQ(user->money(), 4000000000);
}

TEST_F(Session, PassesOnWhatServersTell) {
  // Spaces in the content are for the reader and are erased. In the longer command 129, 00000000
  // is the game's place, 00 the inner type, 0d00 the length 13 and 0200 the count; event 4 brings
  // three bytes, event 5 none. In the shorter one, event 4 announces three bytes and has two, so
  // nothing is told.
  const struct {
    const char* link;
    int type;
    const char *content, *told;
  } cases[] = {
      {"base", 99, "0102", ""},
      {"base", 18, "00", ""},
      {"base", 31, "0200000200 4241", "BA3"},
      {"base", 128, "0700000001000000", ""},  // for a game that is not there
      {"base", 201, "0100000002000000010041 00", "1;;2;;A"},
      {"base", 201, "0100000002000000", "1;;2;;"},
      {"base", 129, "00000000000d00020004090300aabbcc05060000", "event4:3 event5:0"},
      {"base", 129, "000000000008000200040903 00aabb", ""},  // one event of two
      {"service9", 3, "0200 6869", "service9:hi"},
      {"service13", 3, "02006869", ""},
      {"base", 215, "02006869", "service28:hi"},
      {"service1", 2, "01000000f4010000010031 00", "deposit500@1"},
      {"base", 25, "01000000", "money1"},  // the session still stands
  };
  for (const auto& c : cases) {
    std::string content = c.content;
    std::erase(content, ' ');
    EXPECT_EQ(push(c.link, c.type, content), c.told) << c.link << " " << c.type << " " << content;
  }
}

TEST_F(Session, TakesAnOlderServersPlayerButNoMadeUpMoney) {
  Command player(23, Types::UserProfile{.userName = "demo", .nickname = "old"});
  push("base", 23, hex(player.contentData()));
  EXPECT_NE(user->nickname(), "old");
  // This is appended to the same content, so the second push holds profile and money, still
  // without the status and the refill, which may be missing.
  player.WriteObject(Types::UserCredit{.money = 77});
  push("base", 23, hex(player.contentData()));
  EXPECT_EQ(user->nickname(), "old");
  EXPECT_EQ(user->money(), 77);
}

TEST_F(Session, KnowsThePlayer) {
  Command player(23, Types::UserProfile{.userName = "demo", .nickname = "阿明", .accountId = {9}});
  player.WriteObject(Types::UserCredit{.money = 77});
  player.WriteObject(Types::UserStatus{.vipLevel = 2});
  player.WriteObject(DailyRefillResult{.refilledAmount = 500, .cumulativeDays = 6, .needsEffect = true});
  push("base", 23, hex(player.contentData()));
  EXPECT_EQ(user->nickname(), "阿明");
  EXPECT_EQ(user->money(), 77);
  EXPECT_EQ(user->userStatus().vipLevel, 2);
  DailyRefillResult refill;
  EXPECT_TRUE(user->TakeDailyRefillResult(refill));
  EXPECT_EQ(refill.refilledAmount, 500);
  EXPECT_FALSE(user->TakeDailyRefillResult(refill));

  user->LaunchWebPage(WebPageKind::VIP_LEVEL, false);
  user->LaunchWebPage(WebPageKind::EXCHANGE, true);
  EXPECT_TRUE(untilTold("/web/page/7 /web/page/1"));
  EXPECT_EQ(user->comeFromDomain(), Types::WebDomainType::WYNMARCH);
  EXPECT_EQ(UserClientFactory::CreateUserClient(*this, "x,comefrom:fb")->comeFromDomain(),
            Types::WebDomainType::FACEBOOK);
}

TEST_F(Session, TellsWhyItEnded) {
  const struct {
    const char *commands, *told;
  } cases[] = {
      {"kick", "left4 disconnected22"},
      {"push base 42", "disconnected60"},
      {"", "disconnected254"},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.told);
    if (*c.commands) server.tell(c.commands);
    frames(0.1);
    // Where the command alone has not ended the session, the link is closed as well, and the
    // reason given before must stand. With no command at all the reason is 254.
    if (user->IsConnected()) server.tell("after 0.1 close base");
    EXPECT_TRUE(untilTold("disconnected"));
    EXPECT_EQ(told, c.told);
    // This must come before play(), which waits for connected and would find it at once in the old
    // disconnected.
    told.clear();
    play();
  }
}

// The ways in which a game ends without the player's doing, and that the next one can be joined.
TEST_F(Session, LosesAGame) {
  // The content begins with place 0 where a game is named. In 34 the reason follows, 29 in hex or
  // 41; in 129 it is the inner command's one byte, 28 in hex or 40, and there the session itself
  // asks to leave.
  const struct {
    int type;
    const char *content, *told;
    int leaves = 0;  // requests to the server
  } cases[] = {
      {20, "00000000", "left3"},
      {34, "0000000029", "left41"},
      {22, "", "left4"},
      {129, "0000000001010028", "in0 left40", 1},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.type);
    const int before = server.count("base<19");
    EXPECT_EQ(push("base", c.type, c.content), c.told);
    EXPECT_EQ(server.count("base<19") - before, c.leaves);
    EXPECT_TRUE(game->IsLeft());
    // The pushed command did not come from the backend's own doing, so the backend still has the
    // player in place 0. Where the session sent no request to leave, the test sends one, or the
    // place would stay taken.
    if (c.leaves == 0)
      user->SendCommandToBase(Command(19, RequestLeaveGame{.gameIndex = 0}));  // the server's own place
    frames(0.1);
    Join("PX_Test_01");
    EXPECT_TRUE(untilTold("joined"));
  }
}

TEST_F(Session, StaysInAGameThatItMayNotLeave) {
  server.fault("base>19", "patch", "0:01");
  Leave();
  frames(0.1);
  // Leave() reports game 0 at once; the refusal brings the old game back.
  EXPECT_EQ(told, "in0 in3233");
  EXPECT_TRUE(game->IsJoined());
}

TEST_F(Session, IsNotLetIntoAGame) {
  // Refusal 15 in hex, 21, makes the session ask again. In the third case two refusals cost two
  // repeats and the third request succeeds; the last case has the other two repeats left, so it
  // ends after three requests. The order of these two cases therefore matters.
  const struct {
    const char *act, *value, *told;
    int times, requests;
  } cases[] = {
      {"patch", "0:1e", "notjoined30", 1, 1},
      {"patch", "1:08", "notjoined255", 1, 1},  // a place that no session has
      {"patch", "0:15", "in3233 joined", 2, 3},
      {"patch", "0:15", "notjoined21", -1, 3},  // two of four repeats are used up
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.told);
    server.fault("base>18", c.act, c.value, c.times);
    const int before = server.count("base<18");
    told.clear();
    Join("PX_Test_01");
    EXPECT_TRUE(untilTold("joined"));
    // The game's first command may have arrived already, and is cut off.
    EXPECT_EQ(told.substr(0, told.find(" game")), c.told);
    EXPECT_EQ(server.count("base<18") - before, c.requests);
  }
}

TEST_F(Session, JoinsAgainAfterAJoinThatWasAnsweredLateOrNever) {
  logIn(true);
  ASSERT_TRUE(untilTold("connected"));
  for (const char* how : {"drop", "delay"}) {
    server.fault("base>18", how, "3");
    Join("PX_Test_01");
    frames(1);
    Join("PX_Test_01");
    ASSERT_TRUE(untilTold("joined", 10)) << how;
    frames(5);
    told.clear();
    Leave();
    EXPECT_TRUE(untilTold("left0")) << how;
  }
  // Two requests come from Leave(), one in each round; the third is the session's own, for the
  // place granted after the second join had been made.
  EXPECT_EQ(server.count("base<19"), 3) << "and the place of the late one is given back";
}

TEST_F(Session, AnswersEachOfTwoJoinsAtOnce) {
  Join("PX_None_01");
  const auto first = game;
  Join("PX_Test_01");
  frames(0.1);
  EXPECT_EQ(first->joinResult(), UserJoinGameResult::INVALID_THEME_NAME);
  EXPECT_TRUE(game->IsJoined());
}

TEST_F(Session, KeepsAServiceClientForEachService) {
  using Types::ServiceType;
  using Types::ServiceUserState;
  const auto hear = [&](Command& command) { say("raffle" + std::to_string(command.ReadInt32())); };
  const auto raffle = user->CreateServiceClient(ServiceType::PX_RAFFLE_SERVICE, hear);
  // The same client comes back, but the handler is added again, which is why one command is heard
  // as raffle7 twice. Each of the two reads from its own clone.
  EXPECT_EQ(user->CreateServiceClient(ServiceType::PX_RAFFLE_SERVICE, hear), raffle);
  raffle->changeStateHandler([&](ServiceUserState state) { say("state" + std::to_string(int(state))); });
  raffle->SendCommand(Command(1));  // it does not run yet
  EXPECT_EQ(push("base", 21, "1601"), "state1");
  EXPECT_EQ(push("service22", 5, "07000000"), "raffle7 raffle7");
  raffle->SendCommand(Command(2));
  frames(0.1);
  EXPECT_EQ(server.journal("service22<*").size(), 1u);
  user->SendPassCommandToService(ServiceType::FINANCE, Command(3));
  frames(0.1);
  // The service's type 5 takes four bytes, then come the inner type 03 and the empty length 0000.
  EXPECT_EQ(server.journal("base<169").back().text, "05000000030000");

  EXPECT_EQ(push("base", 21, "1602"), "") << "unchanged";
  EXPECT_EQ(raffle->userState(), ServiceUserState::RUNNING);
  // The state arrives before this service has a client, and must be kept for the one made later.
  push("base", 21, "1401");
  EXPECT_EQ(user->CreateServiceClient(ServiceType::POINT_SERVICE, nullptr)->userState(), ServiceUserState::RUNNING);

  user->Disconnect();
  EXPECT_FALSE(raffle->userClient());
}

TEST(BadGame, DoesNotEndTheSession) {
  struct Bad : Player {
    void OnCommand(Command&) override { throw eng::Error("no such reel"); }
  } player;
  // The command that follows the join already throws inside play(), where no handler is set yet,
  // so it goes into the log. From SetExceptionHandler() on, the handler gets it instead.
  player.announced = "OnCommand() throw: no such reel";
  player.play();
  std::string heard;
  player.user->SetExceptionHandler([&](const std::exception& e) { heard = e.what(); });
  player.push("game", 3);
  EXPECT_EQ(heard, "no such reel");
  EXPECT_TRUE(player.user->IsConnected());
}

TEST(Chat, ReachesTheRoomsThatItIsFor) {
  static std::string heard;
  struct Room : INotification {
    void SendMessage(Types::Color, uint8_t, const std::string&) override {}
    void AddChatMessage(const Types::ThemeChat& chat) override { heard += chat.message; }
    void OnCommand(Command& command) override { heard += "c" + std::to_string(command.type()); }
    void OnServiceCommand(Types::ServiceType, Command& command) override {
      heard += "s" + std::to_string(command.type()) + ":" + std::to_string(command.position());
    }
  };
  // Set before play() so that the joined game gets a room, and taken back at the end because it is
  // shared with the other tests.
  Community::makeChatroom = [](IUserClient&, IGameClient&) { return std::make_unique<Room>(); };
  Player player;
  player.play();
  const auto hears = [&](std::string_view link, int type, const Command& content) {
    heard.clear();
    player.push(link, type, hex(content.contentData()));
    return heard;
  };
  const uint32_t here = 32330001, elsewhere = 32330002;
  EXPECT_EQ(
      hears("base", 36, Command(0, Proclaim{.message = "a", .scope = ProclaimScope::GAME, .scopeParameter = 3233})),
      "a");
  EXPECT_EQ(hears("base", 36,
                  Command(0, Proclaim{.message = "a", .scope = ProclaimScope::THEME, .scopeParameter = elsewhere})),
            "");
  // Position 0 shows that the room can read the command from its start, although the session has
  // looked at the theme in it.
  EXPECT_EQ(hears("service1", 132, Command(0, Types::ChatForbidData{.themeId = {here}})), "s132:0");
  EXPECT_EQ(hears("service1", 132, Command(0, Types::ChatForbidData{.themeId = {elsewhere}})), "");
  EXPECT_EQ(hears("service2", 1, Command(0)), "s1:0");
  Community::makeChatroom = nullptr;
}

}  // namespace Va2::User
