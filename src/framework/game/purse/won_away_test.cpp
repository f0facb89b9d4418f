#include "framework/game/purse/won_away.h"

#include <gtest/gtest.h>

#include "app/main/game_app.h"
#include "engine/scene/scene.h"
#include "engine/test/driver.h"
#include "entry/visit.h"
#include "framework/game/purse/purse.h"
#include "net/client/user_client.h"
#include "session/core/credit.h"

namespace {

// A player with 1000 who has bet 100 as his line is lost, and what the servers say of his credit afterwards.
struct WonAwayTest : testing::Test, ISessionObject, Va2::User::IUserClientCallbacks {
  void Update() override {}
  void networkAnswers() override {}
  void Disconnect() override {}
  void LeaveGame() override {}
  void OnReturnSelectGame() override {}
  void OnReturnLogin() override {}
  bool DoLogout() override { return true; }
  void SendUserEnRealIP(const std::string&) override {}
  Va2::User::IUserClient* userClient() const override { return m_user.get(); }

  struct Application : GameApp {
    void onUpdate() override {}
  };
  Driver d{"app/Blank"};
  const std::shared_ptr<Va2::User::IUserClient> m_user = Va2::User::UserClientFactory::CreateUserClient(*this);
  Va2::User::Credit& credit = m_user->credit();

  WonAwayTest() {
    ISessionObject::make = [this] { return Ref<ISessionObject>(this); };
    scene::create("Application").add<Application>();
    d.step();
  }
  void loseTheLine(bool isCharged, bool isBroughtIn = false) {
    Purse purse;
    credit.told(1000);
    GameApp::enterGame();
    GameApp::SetGameReady();
    purse.show();
    isBroughtIn ? purse.bringIn(100) : (purse.stake(100), purse.begin());
    if (isCharged) credit.told(900);
    purse.show();
    m_iDoReconnect = 2;
    purse.end();
    purse.show();
  }
  std::string comeBackTo(int64_t money, int64_t unit = 1) {
    Purse purse;
    m_iDoReconnect = 0;
    GameApp::enterGame();
    purse.show();
    credit.told(money);
    GameApp::SetGameReady();
    purse.show(unit);
    d.run(0.5);
    const std::string said = d.sees("Won Away/Band") ? d.read("Won Away/Band/Words") : "";
    d.run(5);
    return said;
  }
};

TEST_F(WonAwayTest, IsToldByTheCreditUnlessItIsJustTheStake) {
  const struct {
    bool isCharged;
    int64_t credit;
    const char* said;
  } cases[] = {{true, 900, ""},   {true, 920, "You Win 20"}, {true, 1000, ""},
               {false, 1000, ""}, {false, 900, ""},          {false, 1200, "You Win 300"}};
  for (const auto& c : cases) {
    loseTheLine(c.isCharged);
    EXPECT_EQ(comeBackTo(c.credit), c.said) << c.isCharged << " " << c.credit;
  }
  loseTheLine(true, true);
  EXPECT_EQ(comeBackTo(1200), "You Win 200") << "what he has brought to the table is no win";
  loseTheLine(true, true);
  EXPECT_EQ(comeBackTo(930), "You Lose 70") << "and what comes back of it is none, either";
  loseTheLine(true);
  EXPECT_EQ(comeBackTo(1200, 10), "You Win 30") << "as the game counts";
}

TEST_F(WonAwayTest, IsOfThisGameAndOfNothingElse) {
  loseTheLine(true);
  credit.added += 500;
  EXPECT_EQ(comeBackTo(1400), "") << "a friend's gift";
  loseTheLine(true);
  Visit::begin({});
  EXPECT_EQ(comeBackTo(5000), "") << "another game";
}

TEST_F(WonAwayTest, IsHeldBackByAGameThatGoesOnWithTheRound) {
  const struct {
    bool isCharged;
    int64_t credit, paid;
  } cases[] = {{true, 900, 0}, {true, 1200, 300}, {false, 1000, 0}};
  for (const auto& c : cases) {
    loseTheLine(c.isCharged);
    Purse purse;
    m_iDoReconnect = 0;
    GameApp::enterGame();
    credit.told(c.credit);
    purse.resume();
    GameApp::SetGameReady();
    EXPECT_EQ(purse.show(), 900) << c.isCharged << " " << c.credit;
    if (!c.isCharged) credit.told(900);
    EXPECT_EQ(purse.shown(), 900) << "it is charged only now";
    purse.count(c.paid);
    EXPECT_EQ(purse.shown(), credit.now()) << c.credit;
    purse.end();
    d.run(0.5);
    EXPECT_FALSE(d.sees("Won Away/Band")) << "the game tells it";
  }
}

TEST_F(WonAwayTest, IsNotTheStakeThatARoundGivesBack) {
  loseTheLine(true);
  comeBackTo(900);
  WonAway::tell(100);
  EXPECT_FALSE(scene::one<WonAway>());
  WonAway::tell(150);
  EXPECT_TRUE(scene::one<WonAway>());
}

TEST_F(WonAwayTest, WaitsForTheEndOfAHandThatIsPlayedWithoutHim) {
  loseTheLine(false, true);  // each bet is charged for itself
  Purse purse;
  m_iDoReconnect = 0;
  GameApp::enterGame();
  credit.told(970);
  purse.begin();
  GameApp::SetGameReady();
  purse.show();
  EXPECT_FALSE(scene::one<WonAway>()) << "what he has staked may still win";
  credit.told(1050);
  purse.end();
  purse.show();
  d.run(0.5);
  EXPECT_EQ(d.read("Won Away/Band/Words"), "You Win 50");
}

TEST_F(WonAwayTest, IsToldRightlyWhenTheLineIsLostTwiceInARound) {
  loseTheLine(true, true);
  Purse purse;
  m_iDoReconnect = 0;
  purse.bringIn(100);  // the hand goes on
  purse.show();
  m_iDoReconnect = 2;
  purse.show();
  EXPECT_EQ(comeBackTo(1200), "You Win 200");
}

}  // namespace
