#include "framework/game/platform/vyrn_lobby_system.h"
#include "session/network/client_test.h"
#include "vyrn/base/vyrn_utility.h"

namespace {

struct PlatformLobby : Client {
  std::string told;
  PX_VyrnLobbySystem& lobby = PX_VyrnLobbySystem::Instance();

  PX_VyrnLobbyBaseSystem::Answer hear(const std::string& as) {
    return [this, as](const Json& answer) { told += as + " " + answer.write() + "; "; };
  }
  std::string take(double secs = 0.2) {
    d.run(secs);
    return std::exchange(told, "");
  }
};

TEST_F(PlatformLobby, IsOpenWhileTheSessionIsLoggedIn) {
  EXPECT_FALSE(lobby.System());
  for (int i = 0; i < 2; ++i) {
    enterLobby();
    ASSERT_TRUE(lobby.System());
    lobby.System()->SendGetAssest(hear("has"), hear("failed"));
    EXPECT_EQ(take(), R"(has {"Code":0,"Asset":500000}; )");
    lobby.System()->SendGetAssest(hear("has"), hear("failed"));
    session.OnReturnLogin();
    EXPECT_FALSE(lobby.System());
    EXPECT_EQ(take(), "");
    ASSERT_TRUE(reaches("Login3"));
  }
}

TEST_F(PlatformLobby, TellsEachAnswerOnceToWhoAskedLast) {
  enterLobby();
  server.tell(R"(platform Lobby/ENTER_VYRN_GAME {"Code":-202})");
  lobby.System()->SendEnterVyrnGame("Sennavar", hear("first"), {});
  lobby.System()->SendEnterVyrnGame("Sennavar", hear("second"), {});
  EXPECT_EQ(take(), R"(second {"Code":-202}; )");
  server.tell("script platform-fails");
  lobby.System()->SendLeaveVyrnGame("Sennavar", hear("left"), hear("failed"));
  lobby.System()->SendGetAssest(hear("has"), {});
  EXPECT_EQ(take(), R"(failed {"GameName":"Sennavar"}; )");
  server.tell("clear");
  server.tell("script platform-is-empty");
  lobby.System()->SendEnterVyrnGame("Sennavar", {}, hear("refused"));
  EXPECT_EQ(take(), R"(refused {"GameName":"Sennavar","Code":-1}; )") << "the platform knows the player no longer";
}

TEST_F(PlatformLobby, LogsInAsADeviceWithoutAPlayer) {
  const std::string url = plexaslib::GameConfig_PX::GetVyrnLobbyServerURL();
  lobby.InitNework(url, {});
  EXPECT_FALSE(lobby.IsNetworkReady());
  EXPECT_TRUE(d.until([this] { return lobby.IsNetworkReady(); }, 2));
  lobby.System()->SendGetAssest(hear("has"), {});
  EXPECT_EQ(take(), R"(has {"Code":0,"Asset":500000}; )");
}

}  // namespace
