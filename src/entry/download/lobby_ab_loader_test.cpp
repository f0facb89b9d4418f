#include "entry/download/lobby_ab_loader.h"

#include "app/text/localization_system.h"
#include "app/top/top_view_model.h"
#include "engine/service/device.h"
#include "entry/catalogue/lobby_game_def.h"
#include "entry/download/content_test.h"

struct LobbyStart : testing::Test, ContentServer {
  int starts = 0;
  LobbyStart()
      : ContentServer({{"mail_box", packed("mail_box", {{"MailBox.xml", "<object name='MailBox'/>"}})},
                       {"raffle", packed("raffle", {{"RaffleIcon.xml", "<object name='RaffleIcon'/>"},
                                                    {"RaffleReward.xml", "<object name='RaffleReward'/>"}})},
                       {"vip", "no bundle"}}) {
    LobbyABLoader::s_InitCompleteEvent.add([this] { ++starts; });
  }
  void begin() { scene::load("LobbyABDownload"); }
  std::string status() { return d.read("LobbyABDownload/Status"); }
  int lists() { return server.count("http</ab/4.140.163/LobbyAB/common/patch.json"); }
  int bundles() { return server.count("http</ab/4.140.163/LobbyAB/common/*") - lists(); }
  std::string box() {
    return TopViewModel::Instance().IsShowMessageUI() ? d.read("TopFrame/MessageBox/Window/Text") : "none";
  }
};

TEST_F(LobbyStart, BringsTheBundlesAndOpensTheLogin) {
  begin();
  d.until([&] { return starts == 1; });
  EXPECT_EQ(scene::current(), "LobbyABDownload");
  EXPECT_EQ(status(), "Done");
  const int all = bundles();
  EXPECT_GE(all, 3);
  d.run(1);
  EXPECT_EQ(scene::current(), "Login3");
  EXPECT_TRUE(LobbyABLoader::Instance());
  EXPECT_EQ(LocalizationSystem::GetGameIconName("id_name_56_Gravona"), "Gravona");
  EXPECT_EQ(LobbyGameDef::Instance().EventIconSettingJson.kind(), Json::Object);

  begin();
  d.until([&] { return starts == 2; });
  EXPECT_EQ(bundles(), all) << "they are here";
}

TEST_F(LobbyStart, AsksThePlayerWhenTheServersFail) {
  const std::string list = "http>/ab/4.140.163/LobbyAB/common/patch.json",
                    mailBox = "http>/ab/4.140.163/LobbyAB/common/mail_box",
                    sorry = "The login did not work. Please try again.";
  const struct {
    std::string at, act, value;
    int times;
    std::string box;  // or none: it goes on by itself
  } cases[] = {{list, "status", "500", 5, "none"}, {list, "status", "500", 6, sorry},
               {list, "body", "{}", 6, sorry},     {list, "body", "[", 1, "none"},
               {mailBox, "close", "", 4, "none"},  {mailBox, "status", "404", 5, sorry}};
  for (const auto& c : cases) {
    files::remove("Bundles");
    server.fault(c.at, c.act, c.value, c.times);
    const int before = starts;
    begin();
    d.until([&] { return starts > before || box() != "none"; });
    EXPECT_EQ(box(), c.box) << c.at << " " << c.act << " " << c.times;
    if (box() != "none") d.tap("TopFrame/MessageBox/Window/Btn_Confirm");
    d.until([&] { return starts > before; });
    d.run(0.1);
  }

  files::remove("Bundles");
  server.fault(mailBox, "damage", "", -1);
  begin();
  d.until([&] { return box() != "none"; });
  EXPECT_TRUE(box().starts_with(sorry + "\n(")) << box();
  d.tap("TopFrame/MessageBox/Window/Btn_Confirm");
  d.step(2);
  EXPECT_EQ(scene::current(), "LobbyExit");
}

TEST_F(LobbyStart, GoesOnWhenTheDeviceHasNoRoom) {
  files::write("Bundles", "so no folder can be made here");
  begin();
  d.until([&] { return starts == 1; });
  std::string got;
  LobbyABLoader::Instance()->LoadMailBox([&](Ref<Object> o) { got = o ? o->name : "none"; });
  d.until([&] { return !got.empty(); });
  EXPECT_EQ(got, "MailBox");
}

TEST_F(LobbyStart, ServesWhatTheBundlesHold) {
  begin();
  d.until([&] { return starts == 1; });
  LobbyABLoader& loader = *LobbyABLoader::Instance();
  std::string got;
  const auto one = [&](Ref<Object> o) { got += (o ? o->name : "none") + " "; };
  const auto many = [&](const std::vector<Ref<Object>>& all) {
    got += "(";
    for (auto& o : all) got += (o ? o->name : "none") + " ";
    got += ") ";
  };
  loader.LoadMailBox(one);
  loader.LoadMailBox(one);
  EXPECT_EQ(got, "");
  d.step(3);
  EXPECT_EQ(got, "MailBox MailBox ");
  loader.LoadMailBox(one);
  EXPECT_EQ(got, "MailBox MailBox MailBox ");

  got = "";
  loader.LoadRaffle(many);
  loader.LoadVIP(many);
  loader.LoadDailyWheel(many);
  loader.LoadSlotChest(one);
  d.step(5);
  EXPECT_EQ(got, "() none (RaffleIcon none RaffleReward none ) () ");
}

TEST_F(LobbyStart, Picture) {
  const std::string raffle = "/ab/4.140.163/LobbyAB/common/raffle";
  for (const int width : {1280, 1600}) {
    device().screen = {float(width), 720};
    files::remove("Bundles");
    server.fault("http>" + raffle, "delay", "5");
    const int before = server.count("http<" + raffle);
    begin();
    d.until([&] { return server.count("http<" + raffle) > before; });
    scene::find("LobbyABDownload/Bar/Fill")->get<Image>()->fill = 0.62f;  // as it is in the middle of a large one
    scene::find("LobbyABDownload/Bar/Percent")->get<Label>()->text = "62%";
    d.picture(text::format("lobby_download_{0}.png", {width}));
  }
}

TEST_F(LobbyStart, GivesTheLastGamesPictureToTheLoadingScreen) {
  begin();
  d.until([&] { return starts == 1; });
  struct : LobbyABLoader::LoadingScreen {
    std::string got;
    void setImgPV(Ref<Picture> p) override { got += "picture " + p->name + " "; }
    void setImgLogo(Ref<Picture> p) override { got += "name " + p->name + " "; }
  } screen;
  LobbyABLoader::Instance()->getLoadingGamePic("28_Plovett", "Plovett");
  LobbyABLoader::Instance()->getLoadingGamePic("56_Gravona", "Gravona");
  LobbyABLoader::Instance()->getLoadingGamePic("", "");
  d.step(5);
  LobbyABLoader::loadingScreen = &screen;
  d.step(3);
  LobbyABLoader::loadingScreen = nullptr;
  EXPECT_EQ(screen.got, "picture 56_Gravona name 56_Gravona ");
}
