#include "framework/game/bars/bars_test.h"
#include "framework/game/ui/number_animation.h"

namespace {

struct TopBar : BarsTest, ISessionObject {
  void Update() override {}
  void networkAnswers() override {}
  void Disconnect() override {}
  void LeaveGame() override {}
  void OnReturnSelectGame() override { said += "lobby "; }
  void OnReturnLogin() override {}
  bool DoLogout() override { return true; }
  void SendUserEnRealIP(const std::string&) override {}
  Va2::User::IUserClient* userClient() const override { return nullptr; }

  Driver d{"bars"};
  PX_TopBar& top = *scene::one<PX_TopBar>();

  struct Application : GameApp {
    void onUpdate() override {}
  };
  TopBar() {
    ISessionObject::make = [this] { return Ref<ISessionObject>(this); };
    scene::create("Application").add<Application>();
    GameApp::enterGame();
    d.step();
  }
};

TEST_F(TopBar, LockedButtonsForgetTheirClicks) {
  top.AddHomeBtnDisableCB([this](bool b) { said += b ? "no " : "yes "; });
  top.SetHomeBtnClickedCB([this] { said += "home "; });
  top.SetAllBtnsDisable(true);
  top.SetAllBtnsDisable(true);
  EXPECT_EQ(take(), "no ");
  EXPECT_TRUE(GameApp::isLockedIn());
  PX_TopBar::m_bHomeClicked = PX_TopBar::m_bSpeakerClicked = true;
  d.step();
  top.SetAllBtnsDisable(false);
  d.step(3);
  EXPECT_EQ(take(), "yes ");
  EXPECT_FALSE(muted);
  d.tap("HomeBtn");
  EXPECT_EQ(take(), "home lobby ");
  GameApp::backInGame();
  EXPECT_EQ(take(), "home lobby ");
}

TEST_F(TopBar, TheMenuHoldsTheSpeakerAndTheHistory) {
  d.tap("SettingBtn");
  d.tap("History");
  EXPECT_EQ(take(), "page0: ");
  d.tap("Speaker/OnBtn");
  EXPECT_TRUE(muted);
  EXPECT_TRUE(d.sees("Speaker/OffBtn"));
  d.tap("TopBar/Close");
  EXPECT_FALSE(d.sees("Speaker/OffBtn"));
  muted = false;
  operatorSays("<HideHistoryBtn>1</HideHistoryBtn>");
  scene::load("bars/game");  // the next game is as quiet
  d.step(3);
  EXPECT_TRUE(muted);
  mutedElsewhere = false;  // by the lobby's menu, between two games
  scene::load("bars/game");
  d.step(3);
  EXPECT_FALSE(muted);
  d.tap("SettingBtn");
  EXPECT_FALSE(d.sees("History"));
  scene::one<PX_TopBar>()->SetSettingDisable(true);
  EXPECT_FALSE(d.sees("Speaker/OffBtn"));
  d.tap("InfoBtn");
}

TEST_F(TopBar, ALobbyHasALongerMenu) {
  const auto seen = [this] {
    std::string all;
    for (const char* name : {"HomeBtn", "Logout", "Setting/Speaker", "Setting/History", "Record", "Password"})
      if (d.sees(std::string("TopBar/") + name)) all += std::string(name) + " ";
    return all;
  };
  for (const auto& [password, menu] :
       {std::pair{"", "Logout Setting/Speaker Record Password "}, {"0", "Logout Setting/Speaker Record "}}) {
    operatorSays(std::string("<SetButton><Password>") + password + "</Password></SetButton>");
    scene::load("bars/lobby");
    d.step(3);
    d.tap("SettingBtn");
    EXPECT_EQ(seen(), menu);
    d.tap("TopBar/Close");
    EXPECT_EQ(seen(), "Logout ");
  }
}

TEST_F(TopBar, ShowsWhatTheCreditIsWorth) {
  int64_t credit = 250000;
  Purse::local = {&top, [&] { return credit; }};
  d.step();
  EXPECT_EQ(d.read("Credit/Number"), "250,000");
  d.tap("CreditBg");
  EXPECT_EQ(d.read("Credit/Number"), "250,000");  // not with this operator
  operatorSays("<ChangeCurrency>1</ChangeCurrency><Ratio>0.01</Ratio>");
  d.tap("CreditBg");
  EXPECT_EQ(d.read("Credit/Word") + d.read("Credit/Number"), "MONEY2500");
  credit = 250150;
  d.step();
  EXPECT_EQ(d.read("Credit/Number"), "2501.50");
  d.tap("CreditBg");
  EXPECT_EQ(d.read("Credit/Word") + d.read("Credit/Number"), "CREDITS250150");
}

}  // namespace
