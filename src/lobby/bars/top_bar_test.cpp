#include "app/main/game_app.h"
#include "engine/service/device.h"
#include "framework/game/jackpot/jp_board_mgr.h"
#include "framework/game/jackpot/jp_ctrl_mgr.h"
#include "framework/game/jackpot/must_hit_jp_controller.h"
#include "lobby/bars/lobby_test.h"
#include "lobby/bars/lobby_top_bar.h"
#include "session/network/client_network.h"

using plexaslib::GameConfig_PX;

// A game's own jackpot, and its board.
struct SomeJackpot : pX_JpCtrlBase {
  bool IsJpGameFinish() const override { return true; }
};

struct LobbyTopBar : Lobby {
  Lobby_TopBar& bar() { return *Lobby_TopBar::Instance(); }
  std::string credit() { return d.read("Bar/Credit/Number"); }
};

TEST_F(LobbyTopBar, Picture) {
  std::string games = "<LableOption><Lable_Fishing>1</Lable_Fishing></LableOption>";
  const struct {
    const char *file, *kind, *mark;
  } all[] = {{"02_Murrelin", "Slot", ""},      {"54_Brindor3", "Fish", "Hot"},  {"46_Baccarat", "Casino", ""},
             {"07_Roulette", "Casino", "New"}, {"08_Quorrel", "Arcade", ""},    {"10_Harrowind", "Slot", ""},
             {"11_Tiravel", "Slot", "Hot"},    {"74_Brindor4", "Fish", "JPUp"}, {"28_Plovett", "Arcade", ""},
             {"61_Zephlo", "Casino", ""},      {"85_Lisbrook", "Slot", "New"}};
  for (const auto& game : all)
    games += text::format("<Game Name=\"{0}\"><Type>{1}</Type><Sort>2</Sort>{2}</Game>",
                          {game.file, game.kind, *game.mark ? text::format("<{0}>1</{0}>", {game.mark}) : ""});
  server.tell("set MoreVersions " + games);
  enter();
  d.picture("lobby_full.png");
  device().screen = {1600, 720};
  d.step(2);
  d.picture("lobby_full_wide.png");
}

TEST_F(LobbyTopBar, ShowsThePlayerAndTheCredit) {
  enter();
  EXPECT_EQ(d.read("Bar/Player/Name"), "demo");
  EXPECT_EQ(credit(), "500,000");
  d.picture("lobby.png");
  server.tell("money 12345");
  d.until([this] { return credit() == "12,345"; }, 3);
}

TEST_F(LobbyTopBar, ShowsWhatTheCreditIsWorth) {
  enter("<Ratio>0.01</Ratio>");
  d.tap("Bar/Credit");
  EXPECT_EQ(credit(), "500,000") << "the operator has not allowed it";

  std::string told;
  bar().m_actMoneyModeCB.add([&](bool isMoney) { told += isMoney ? "money " : "credit "; });
  Lobby_TopBar::m_bCanChangeMoneyMode = true;
  d.tap("Bar/Credit");
  EXPECT_EQ(credit(), "5,000.00");
  for (const auto& [config, money, shown] :
       {std::tuple{"<Ratio>0.015</Ratio><RatioDecimal>1</RatioDecimal>", "12345", "185.175"},
        {"<Ratio>1</Ratio>", "12346", "12,346"},
        {"", "12347", "12,347"}}) {
    GameConfig_PX::SetConfigSettingXml(Xml::parse(std::string("<ConfigSetting>") + config + "</ConfigSetting>"));
    server.tell(std::string("money ") + money);
    d.run(1);
    EXPECT_EQ(credit(), shown) << config;
  }
  d.tap("Bar/Credit");
  EXPECT_EQ(told, "money credit ");
}

TEST_F(LobbyTopBar, LeadsOutByItsMenu) {
  enter("<LinkURL><PXTransLog>http://127.0.0.1/payments</PXTransLog></LinkURL>");
  const auto open = [&] {
    d.tap("Bar/Menu");
    d.run(0.3);
  };
  open();
  EXPECT_FALSE(scene::find("Menu List/Lobby/Service")) << "there is none";
  d.tap("Menu List/Speaker");
  EXPECT_TRUE(Lobby_TopBar::GetMusicMute());
  EXPECT_TRUE(d.sees("Speaker/Off"));
  d.tap("Menu List/Speaker");
  EXPECT_FALSE(Lobby_TopBar::GetMusicMute());
  device().screen = {1600, 720};
  d.step(2);
  d.picture("lobby_menu_open.png");
  d.tap("Outside");
  d.run(0.3);
  EXPECT_FALSE(d.sees("Menu List/Lobby/Logout"));

  open();
  d.tap("Lobby/Agreement");
  agree();
  d.run(0.3);
  open();
  d.tap("Lobby/Password");
  d.run(0.3);
  EXPECT_TRUE(d.sees("ChangePassword/Page"));
  EXPECT_FALSE(d.sees("Menu List/Lobby/Logout"));
  d.tap("ChangePassword/Page/Window/Close");
  open();
  usage.clear();
  d.tap("Lobby/Logout");
  EXPECT_EQ(usage, std::vector{4000007});
  d.until([] { return scene::current() == "Login3"; });
}

TEST_F(LobbyTopBar, ServesAGame) {
  enter();
  GameApp::enterGame();
  scene::load("app/Blank");
  d.step();
  Object& room = scene::create("Room");
  room.add<Screen>();
  scene::use("lobbyuiprefab/Topbar 3_1", room);
  d.step();
  EXPECT_EQ(credit(), "500,000");
  bar().purse.begin();
  server.tell("money 512345");
  d.run(0.3);
  EXPECT_EQ(credit(), "500,000") << "a round runs, and the game counts its wins";
  bar().purse.end();
  d.run(0.1);
  EXPECT_EQ(credit(), "512,345");

  std::string told;
  const Callback<void(bool)> onDisable = [&](bool isOff) { told += isOff ? "off " : "on "; };
  bar().SetHomeBtnClickedCB([&] { told += "home "; });
  bar().SetInfoBtnClickedCB([&] { told += "info "; });
  bar().SetSettingBtnClickedCB([&] { told += "menu "; });
  bar().AddDisableAllbtnCB(onDisable);
  d.tap("Bar/Menu");
  d.run(0.3);
  d.tap("Game/Rules");
  bar().SetAllBtnsDisable(true);
  EXPECT_FALSE(bar().m_MenuBtn->takesTouches());
  EXPECT_TRUE(GameApp::isLockedIn());
  bar().SetAllBtnsDisable(false);
  EXPECT_FALSE(GameApp::isLockedIn());
  EXPECT_EQ(told, "menu info menu off on ");

  told.clear();
  GameApp::backInGame();
  EXPECT_EQ(told, "home ");
}

TEST_F(LobbyTopBar, ShowsTheJackpotsOfAGame) {
  GameConfig_PX::m_bJPShowInLobbyTopbar = true;
  enter();
  EXPECT_TRUE(d.sees("Bar/Logo"));
  Object& game = scene::create("Game");
  SomeJackpot& jackpot = game.add<SomeJackpot>();
  jackpot.JpBoardMgr = game.add<pX_JpBoardMgr>();
  jackpot.JpBoardMgr->setEnabled(false);
  bar().SetJpCtrl(jackpot);
  jackpot.JpBoardMgr->m_vecCB(4000, 300, 20, 1);
  EXPECT_TRUE(d.sees("Bar/Jackpots"));
  EXPECT_FALSE(d.sees("Bar/Logo"));
  EXPECT_EQ(d.read("Rows/Grand/Number"), "4000");
  d.step();
  d.picture("lobby_top_bar_jackpots.png");
  const auto top = [] { return scene::find("Bar/Jackpots/Rows")->children()[0]->name; };
  d.run(7.1);
  EXPECT_EQ(top(), "Major");

  bar().SetJpCtrl(pX_JpNone::Instance());
  jackpot.JpBoardMgr->m_vecCB(5000, 300, 20, 1);
  EXPECT_FALSE(d.sees("Bar/Jackpots"));
  EXPECT_TRUE(d.sees("Bar/Logo"));
  d.run(8);
  EXPECT_EQ(bar().m_JpContent->children()[0]->name, "Major") << "the rows rest";

  const auto mustHit = bar().StartUpMustHitJP();
  mustHit->m_bIsActivityOpen = true;
  mustHit->m_iMustHitJPValue = 50000;
  mustHit->ShowJPBoard(true, 100);
  d.step();
  EXPECT_TRUE(d.sees("MustHit/Canvas/Board"));
  EXPECT_FALSE(d.sees("Bar/Logo"));
  d.picture("lobby_top_bar_must_hit.png");
}

TEST_F(LobbyTopBar, ShowsTheLobbysJackpotAndThePlayersMarks) {
  GameConfig_PX::m_bJPShowInLobbyTopbar = true;
  playersVip = VipMark{.level = 3, .rewards = 2};
  enter();
  ClientNetwork::Instance().JP_Fortune = {1000, 100, 200, 300};
  d.step();
  EXPECT_EQ(d.read("Bar/Lobby Jackpot"), "658");
  EXPECT_TRUE(d.sees("Player/Vip/Dot"));
  EXPECT_EQ(bar().m_VipLevel->picture->name, "vip_3");
  bar().ShowVIPDayHints(3);
  d.picture("lobby_jackpot.png");
  bar().ShowVIPDayHints(0);
  EXPECT_FALSE(d.sees("Player/Hint"));
  int mails = 0;
  Lobby_TopBar::mailWaits.add([&] { ++mails; });
  for (const int status : {2, 0, 1}) bar().SetMailBoxRedDot(status);
  EXPECT_EQ(mails, 1);
}
