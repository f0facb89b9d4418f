#include "client/player_test.h"

// Whatever goes wrong, the player reads why, and can go on.
struct Failures : Player {
  enum Place : uint8_t { Start, Login, Lobby, Download, Downloading, Game, Spin, Home };
  struct Case {
    const char *script, *story;  // of the backend; what there is to see
    friend void PrintTo(const Case& c, std::ostream* out) { *out << c.script; }
  };

  // From wherever the player is.
  void go(Place to) {
    if (!GameApp::Session()) scene::load("app/Boot");
    for (double t = 0; t < 100 && !isAt(to); t += 0.2) {
      const std::string now = sees();
      if (now[0] == '[' || now == "agreement")
        confirm();
      else if (to == Login && (now == "lobby" || now == "game"))
        GameApp::OnReturnLogin();
      else if (isAt(Login))
        d.tap("LoginWindow/Login");
      else if (isAt(Game))
        d.tap("TopBar/HomeBtn");
      else if (to >= Game && isAt(Download) && !d.sees("56_Gravona/Icon/Progress"))
        d.tap("56_Gravona/Icon");
      d.run(0.2);
    }
    ASSERT_TRUE(isAt(to));
  }
  bool isAt(Place to) {
    const std::string now = sees();
    if (to == Login) return now == "login" && CheckVersion::m_bCheckVersionSuccess;
    if (to == Download || to == Downloading) return now == "lobby" && scene::find("56_Gravona");
    return now == (to == Lobby ? "lobby" : "game");
  }
  // What the player touches there, for the failure to show.
  void act(Place at) {
    constexpr const char* kTouches[] = {
        "", "LoginWindow/Login", "", "56_Gravona/Icon", "", "", "SlotBar/SpinBtn", "TopBar/HomeBtn"};
    if (at == Start) {
      scene::load("app/Boot");
      d.until([this] { return isAt(Login) || sees()[0] == '['; });
      d.run(0.2);
      at = isAt(Login) ? Login : Start;
    }
    if (*kTouches[at]) d.tap(kTouches[at]);
  }
  // Reads and answers whatever comes, until there is nothing more.
  void watch(const std::string& expected) {
    constexpr double kLongest = 160, kRead = 0.6, kAfter = 3;
    double read = 0, after = 0;
    for (double t = 0; t < kLongest && after < kAfter && !host::quitting; t += 0.1) {
      d.run(0.1);
      const std::string now = sees();
      read = now[0] == '[' || now == "agreement" ? read + 0.1 : 0;
      if (read > kRead) confirm();
      after = story == expected ? after + 0.1 : 0;
    }
    d.run(0.1);
  }
  // Each failure in turn, at that place; and in the end there is a game to be played.
  void meet(Place at, const std::vector<Case>& cases) {
    for (const Case& c : cases) {
      SCOPED_TRACE(c.script);
      if (at > Start) go(at);
      if (at == Download || at == Downloading) files::remove("Downloads");
      if (at == Downloading) {
        server.tell("script slow-bundle Gravona");
        d.tap("56_Gravona/Icon");
      }
      d.run(1);
      forget();
      server.tell(std::string("script ") + c.script);
      act(at);
      watch(c.story);
      EXPECT_EQ(story, c.story);
      server.tell("reset");
    }
    if (!host::quitting) go(Game);
  }
};

TEST_F(Failures, OfALogin) {
  d.expect("cmd.Type=23");
  meet(Login, {{"refuse-first-login 2", "waits [2] login"},
               {"refuse-first-login 5", "waits [5] login"},
               {"refuse-first-login 24", "waits [190(L1_REJECT)] login"},
               {"refuse-login 5", "waits [5] login"},
               {"refuse-login 3", "waits [3] login"},
               {"refuse-base 10", "waits [190(ACCOUNT_BANNED)] login"},
               {"refuse-transfer 02", "waits [27] login"},
               {"no-transfer", "waits [27] login"},
               {"transfer-times-out", "waits agreement lobby"},
               {"transfer-breaks-off", "waits lobby"},
               {"no-player", "waits lobby"},
               {"half-a-player", "waits lobby"},
               {"no-platform-login", "waits [200] login"},
               {"platform-fails", "waits [200] login"},
               {"platform-is-empty", "waits [200] login"},
               {"platform-babbles", "waits [200] login"},
               {"bytes", "waits lobby"},
               {"broken-page /ab/4.140.163/_AllSceneCrc.bin", "waits lobby"},
               {"stalled-page /ab/_Common/Release/GameIcon/version.json", "waits lobby"}});
}

TEST_F(Failures, InTheLobby) {
  meet(Lobby, {{"kick", "[222] login"},
               {"shutdown", "reconnects lobby"},
               {"drop", "reconnects lobby"},
               {"silence", "reconnects"},
               {"burst", "[Credits added: 1] lobby"},
               {"long-frame", "reconnects lobby"},
               {"endless-frame", "reconnects lobby"},
               {"half-a-frame", "reconnects lobby"}});
}

TEST_F(Failures, OfADownload) {
  meet(Download, {{"damage-once Gravona", "loading game"},
                  {"half-a-list Gravona", "loading game"},
                  {"slow-bundle Gravona", "loading game"},
                  {"damage-always Gravona", "[100104] lobby"},
                  {"wrong-bundle", "[100104] lobby"},
                  {"no-bundle Gravona", "[100104] lobby"},
                  {"hostile-split Gravona", "[100104] lobby"}});
  meet(Downloading, {{"drop", "reconnects lobby"}, {"kick", "[222] login"}});
}

TEST_F(Failures, OfAJoin) {
  meet(Download, {{"no-themes", "[311] leaving lobby"},
                  {"refuse-join 30", "loading [330] leaving lobby"},
                  {"join-again", "loading [321] leaving lobby"},
                  {"odd-place", "loading [396] leaving lobby"},
                  {"drop-at-join", "loading reconnects loading game"}});
}

TEST_F(Failures, InAGame) {
  meet(Game, {{"kick", "[222] login"},
              {"shutdown", "reconnects loading game"},
              {"drop", "reconnects loading game"},
              {"silence", "reconnects"},
              {"game-gone", "[425] leaving lobby"},
              {"game-left", "[425] leaving lobby"},
              {"expel 40", "[425] leaving lobby"}});
  meet(Spin, {{"drop-in-round 10", "reconnects loading game"}});
}

TEST_F(Failures, OfAClientThatGrewOld) { meet(Home, {{"update", "[3002] quits"}}); }
TEST_F(Failures, OfServersThatClose) { meet(Home, {{"maintenance", "[101] quits"}}); }

static constexpr const char* kNoConfig = "[Failed to get config, please check network connection!] login";

struct StartFailures : Failures, testing::WithParamInterface<Failures::Case> {};

TEST_P(StartFailures, AreTold) { meet(Start, {GetParam()}); }

INSTANTIATE_TEST_SUITE_P(, StartFailures,
                         testing::ValuesIn(std::vector<Failures::Case>{
                             {"update", "[3002] quits"},
                             {"maintenance", "[101] quits"},
                             {"wrong-group", "login waits [192(192)] login"},
                             {"hostile-icon", "login waits agreement lobby"},
                             {"half-a-page /content/RAVizorIvozizEdodera3.xml", "login waits agreement lobby"},
                             {"huge-page /content/RAVizorIvozizEdodera3.xml", "login waits agreement lobby"},
                             {"broken-page /content/RAVizorIvozizEdodera3.xml", "login waits agreement lobby"},
                             {"stalled-page /content/RAVizorIvozizEdodera3.xml", "login waits agreement lobby"},
                             {"half-a-page /ab/4.140.163/LobbyAB/common/patch.json", "login waits agreement lobby"},
                             {"half-a-page /ab/4.140.163/LobbyAB/common/lobby", "login waits agreement lobby"},
                             {"half-a-page /content/ConfigSetting.xml", kNoConfig},
                             {"huge-page /content/ConfigSetting.xml", kNoConfig},
                             {"broken-page /content/ConfigSetting.xml", kNoConfig},
                             {"stalled-page /content/ConfigSetting.xml", kNoConfig}}));
