#include "framework/game/client/session_game.h"

#include "entry/visit.h"
#include "framework/game/client/game_link.h"
#include "net/wire/command.h"
#include "session/network/client_test.h"

namespace {

struct SessionGames : Client {
  SessionGame slot{3233, "PX_Gravona"};
  std::string heard;
  SessionGames() {
    slot.dgOnCommand = [this](Va2::Common::Command& c) { heard += std::to_string(c.type()) + " "; };
    slot.m_dgExitThemeCB = [this] { heard += "left "; };
    slot.dgOnMoneyAdded = [this](int32_t money, int32_t more) {
      heard += std::to_string(money) + "+" + std::to_string(more) + " ";
    };
  }
  void enter() {
    heard.clear();
    scene::load("LoadingGame");
    slot.Register();
    ASSERT_TRUE(d.until([this] { return heard.starts_with("0 "); }, 5));
    heard.clear();
  }
};

TEST_F(SessionGames, PlayAndLeave) {
  enterLobby();
  enter();
  EXPECT_EQ(slot.sessionMoney(), 500000);
  server.push("base", 30);  // the themes once more
  server.tell("money +70");
  slot.SendCommand(Va2::Common::Command(1));
  d.run(0.5);
  EXPECT_NE(heard.find("500070+70 "), heard.npos) << heard;
  EXPECT_NE(heard.find("1 "), heard.npos) << heard;
  EXPECT_EQ(server.count("base<18"), 1) << "joins";
  heard.clear();
  slot.leaveForLobby();
  d.run(1);
  EXPECT_TRUE(heard.starts_with("left ")) << heard;
  EXPECT_EQ(box(), "none");
  EXPECT_EQ(slot.sessionMoney(), 500070) << "it is still shown while the scene goes";
  slot.Join("PX_Gravona_01");                 // the themes come after all
  slot.SendCommand(Va2::Common::Command(1));  // to nobody
}

TEST_F(SessionGames, OfAnEarlierStayDoNotReachTheNext) {
  enterLobby();
  enter();
  server.fault("base>*", "delay", "1", -1);
  slot.leaveForLobby();
  slot.Register();
  d.run(0.5);
  EXPECT_EQ(heard, "left ");
  heard.clear();
  d.run(5);
  EXPECT_TRUE(heard.starts_with("0 ")) << heard;
  EXPECT_EQ(box(), "none");
  slot.leaveForLobby();
  slot.Register();
  d.run(2.5);
  ASSERT_EQ(server.count("base<18"), 3) << "joins";
  slot.leaveForLobby();  // before the servers have let the player in
  d.run(5);
  EXPECT_EQ(server.count("base<19"), 3) << "leaves";
}

struct Links : Client {
  std::string heard;
  Ref<GameLink> link;
  void enter() {
    if (scene::current() != "Lobby3_1") enterLobby();
    Visit::begin(std::make_shared<GameIconData>());
    scene::load("LoadingGame");
    open();
  }
  void open() {  // as the scene does that the loading screen brings up
    d.step(2);
    link = scene::create("Link").add<GameLink>();
    link->rules.ignoresRefusals = true;
    link->on<int32_t>(0, [] {});
    link->admits = [this](uint8_t type) {
      if (type == 0) heard += "joined ";
      return true;
    };
    link->onRaw(1, [this](Va2::Common::Command&) { heard += "answer "; });
    link->open(3233, "PX_Gravona");
    hears("joined ");
  }
  void hears(const std::string& what) {
    EXPECT_TRUE(d.until([&] { return heard == what; }, 35)) << heard;
    heard.clear();
  }
};

TEST_F(Links, WaitForASilentLineAndThePlayerMayGoHome) {
  const auto isWindowOpen = [] { return bool(scene::find("Reconnect Window/Waiting")); };
  enter();
  server.tell("script mute");
  link->request(1).resent();
  d.run(7);
  EXPECT_FALSE(isWindowOpen());
  d.run(80);
  EXPECT_TRUE(isWindowOpen());
  EXPECT_EQ(box(), "none");
  server.tell("clear");
  hears("answer ");
  d.run(1);
  EXPECT_FALSE(isWindowOpen());

  server.tell("script mute");
  link->request(1).resent();
  d.run(10);
  d.tap("Reconnect Window/Waiting/Box/Home");
  server.tell("clear");
  EXPECT_TRUE(reaches("Lobby3_1"));
}

TEST_F(Links, BeginTheirPatienceAnewAfterASilence) {
  enter();
  server.fault("game>1", "drop");
  link->request(1);
  server.tell("silence 40");
  d.run(50);
  EXPECT_TRUE(link);
  d.run(30);
  EXPECT_FALSE(link) << "the player joins anew";
  EXPECT_EQ(box(), "none");
}

TEST_F(Links, TellAtOnceOfAJoinThatIsRefused) {
  server.fault("game>0", "patch", "0:9BFFFFFF");
  enter();
  d.run(0.5);
  EXPECT_EQ(box(), GameLink::errorText(-101));
  confirm();
  ASSERT_TRUE(reaches("Lobby3_1"));
}

// The servers have nothing else to say: what is lost shows all the same.
TEST_F(Links, JoinAnewAndTellOnlyWhenThatDoesNotHelp) {
  server.fault("game>1", "drop", "", 3);
  enter();
  for (int loss = 1; loss < 3; ++loss) {
    link->request(1);
    ASSERT_TRUE(d.until([this] { return !link; }, 20));
    EXPECT_EQ(box(), "none");
    open();
  }
  link->request(1);
  ASSERT_TRUE(d.until([this] { return box() != "none"; }, 20));
  EXPECT_EQ(box(), words(312));
  confirm();
  ASSERT_TRUE(reaches("Lobby3_1"));
}

TEST_F(Links, JoinAnewInTheRoomThatThePlayerHasChosen) {
  server.tell("host 3707 PX_Caldrith 1_D D Arcade PX_Caldrith_01 PX_Caldrith_02");
  server.tell("rule PX_Caldrith join 0 00000000");
  const auto openCaldrith = [this] {
    d.step(2);
    link = scene::create("Link").add<GameLink>();
    link->admits = [this](uint8_t type) {
      if (type == 0) heard += "joined ";
      return true;
    };
    link->open(3707, "PX_Caldrith");
  };
  enterLobby();
  Visit::begin(std::make_shared<GameIconData>());
  scene::load("LoadingGame");
  openCaldrith();
  ASSERT_TRUE(d.until([this] { return !choice.empty(); }, 5));
  session.JoinGame("PX_Caldrith_02");
  hears("joined ");
  choice.clear();
  link->joinAnew();
  openCaldrith();
  hears("joined ");
  EXPECT_EQ(choice, "");
  EXPECT_EQ(server.count("base<18"), 2);
}

TEST_F(SessionGames, TellThePlayerWhyTheyEnd) {
  using plexaslib::GameErrorCode;
  struct {
    const char* how;
    int code;
    std::string number;
    bool reconnects;
  } const cases[] = {
      {"end notice 4", GameErrorCode::DISCONNECTED_MASTER_KICKED, "222", true},
      {"end notice 25", GameErrorCode::LEAVEGAME_GAME_SERVER_SHUTDOWN, "LEAVEGAME_GAME_SERVER_SHUTDOWN", false}};
  enterLobby();
  for (const auto& c : cases) {
    enter();
    server.tell(c.how);
    ASSERT_TRUE(d.until([this] { return box() != "none"; }, 5));
    EXPECT_EQ(heard, "left ");
    EXPECT_EQ(box(), words(c.code) + "\n(" + c.number + ")");
    EXPECT_EQ(session.m_bEnableReconnect, c.reconnects);
    confirm();
    d.run(1);
    EXPECT_TRUE(session.m_bEnableReconnect);
  }
}

}  // namespace
