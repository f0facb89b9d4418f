#include <algorithm>

#include "app/config/game_error_code.h"
#include "app/config/refusal.h"
#include "app/download/local_texture_file_io.h"
#include "app/text/localization_system.h"
#include "app/top/top_view_model.h"
#include "engine/service/device.h"
#include "entry/catalogue/lobby_game_def.h"
#include "entry/download/content_test.h"
#include "entry/loading/loading_bar.h"
#include "entry/visit.h"
#include "lobby/icons/cell_scroller.h"
#include "lobby/icons/game_icon_controller.h"
#include "lobby/icons/game_icon_item.h"
#include "session/network/lobby.h"

// The list of games above an empty ground. The servers offer Gravona, then what a test adds.
struct GameList : testing::Test, ContentServer {
  const std::string icon = "56_Gravona";

  GameList() {
    Bundle::open(
        packed("lobby_test", {{"Lobby.xml",
                               "<scene><object name='Lobby'><Screen height='640'/>"
                               "<object name='Back' size='1440 640'><Image picture='lobby/lobby_back'/></object>"
                               "<object name='GameIconList' use='lobby/game_icon_list'/></object></scene>"}}));
    LobbyGameDef::Instance().SetGameList("1:999");
  }
  void offer(const std::string& games) { server.tell("set MoreVersions " + games); }
  static std::string game(const std::string& file, const std::string& elements) {
    return "<Game Name=\"" + file + "\">" + elements + "</Game>";
  }
  GameIconController& open() {
    GameIconController::m_CurrentGameList.clear();
    scene::load("Lobby");
    d.until([] { return !GameIconController::m_CurrentGameList.empty(); });
    d.run(0.2);
    return GameIconController::Instance();
  }
  static std::string listed() {
    std::string names;
    for (const GameIcon& g : GameIconController::m_CurrentGameList) names += g->GetFileName().substr(0, 2) + " ";
    return names;
  }
  std::string box() {
    return TopViewModel::Instance().IsShowMessageUI() ? d.read("TopFrame/MessageBox/Window/Text") : "none";
  }
  void answerBox() { d.tap("TopFrame/MessageBox/Window/Btn_Confirm"); }
};

TEST_F(GameList, ShowsTheGamesOfATab) {
  offer(game("28_Plovett", "<Type>Arcade</Type><Sort>3</Sort>") +
        game("02_Murrelin", "<Type>Slot</Type><Sort>2</Sort>") + game("99_Unknown", "<Type>Slot</Type>") +
        game("03_Aubriths", "<Type>Slot</Type><Sort>first</Sort>"));
  GameIconController& list = open();
  EXPECT_EQ(listed(), "56 02 28 ");
  list.FilterByGameType(GameType::Slot);
  EXPECT_EQ(listed(), "56 02 ");
  for (const char* file : {"28_Plovett", "99_Unknown", "56_Gravona", "28_Plovett"})
    GameIconController::AddRecentGame(file);
  list.FilterByGameType(GameType::Recent);
  EXPECT_EQ(listed(), "28 56 ");
  for (int i = 0; i < 12; ++i) GameIconController::AddRecentGame(std::to_string(i));
  EXPECT_EQ(settings::get("RecentGameList"), R"(["11","10","9","8","7","6","5","4","3","2"])");

  EXPECT_TRUE(GameIconController::CheckHaveGameByGameID(3233));
  EXPECT_FALSE(GameIconController::CheckHaveGameByGameID(3203));
  EXPECT_FALSE(list.JumpToGameIconByGameID(3203, false));
  EXPECT_EQ(listed(), "56 02 28 ");

  GameIconController::liveCasinos = {LiveGameLogo::Vivo, LiveGameLogo::Ev};
  GameIconController::SetupLiveGameIcon();
  list.FilterByGameType(GameType::Live);
  EXPECT_EQ(listed(), "Ev Vi ");
}

TEST_F(GameList, AsksThePlayerWhenThereIsNoList) {
  server.fault("http>/content/*", "status", "500", 5);
  scene::load("Lobby");
  d.until([&] { return box() != "none"; });
  answerBox();
  d.until([] { return !GameIconController::m_CurrentGameList.empty(); });
}

TEST_F(GameList, BringsAGameAndOpensIt) {
  offer(game("28_Plovett", "<Sort>2</Sort>") + game("54_Brindor3", "<Sort>3</Sort><Memory>6</Memory>"));
  GameIconController& list = open();
  EXPECT_EQ(d.read(icon + "/Name"), "");
  EXPECT_TRUE(d.sees(icon + "/Icon/State/Download"));

  server.fault("http>/ab/4.140.163/Gravona/Gravona_1.bin", "delay", "3");
  server.fault("http>/ab/4.140.163/Gravona/Gravona_2.bin", "status", "500", 5);
  d.tap(icon + "/Icon");
  d.run(1);
  EXPECT_EQ(d.read(icon + "/Icon/Progress/Value"), "33");
  EXPECT_NEAR(scene::find(icon + "/Icon/Loading")->get<Image>()->fill, 0.667f, 0.01f);
  const auto& games = GameIconController::m_AllGameList;
  list.DownloadAndLoadingGame(games.at(1));
  EXPECT_EQ(box(), "Another game is being downloaded. Please wait.");
  answerBox();
  d.until([&] { return box() != "none"; });
  EXPECT_EQ(box(), "The game could not be loaded. Please try again.");
  answerBox();
  EXPECT_FALSE(d.sees(icon + "/Icon/Progress"));

  list.DownloadAndLoadingGame(games.at(2));
  EXPECT_EQ(box(), "This game needs a device with 6 GB of memory.\nAndroid: 5.0 Minimum");
  answerBox();

  d.tap(icon + "/Icon");
  list.DownloadAndLoadingGame(games.at(1));
  d.until([] { return scene::current() == "LoadingGame"; });
  TopViewModel::mention("news");
  EXPECT_EQ(box(), "news") << "the box about another game holds nothing back";
  answerBox();
  EXPECT_EQ(Visit::gameName() + Visit::sceneName() + Visit::fileName(), "PX_GravonaGravona56_Gravona");

  open();
  EXPECT_FALSE(d.sees(icon + "/Icon/State"));
  files::remove("Downloads/Gravona/Gravona_0.bin");
  open();
  EXPECT_TRUE(d.sees(icon + "/Icon/State/Update"));
}

TEST_F(GameList, ADownloadThatHangsMakesWayForAnother) {
  offer(game("28_Plovett", "<Sort>2</Sort>"));
  GameIconController& list = open();
  server.fault("http>/ab/4.140.163/Gravona/Gravona_1.bin", "delay", "60");
  d.tap(icon + "/Icon");
  d.run(7);
  list.DownloadAndLoadingGame(GameIconController::m_AllGameList.at(1));
  EXPECT_EQ(box(), "none");
  EXPECT_TRUE(d.until([&] { return server.count("http</ab/4.140.163/Plovett*") > 0; }, 2));
}

TEST_F(GameList, ADownloadThatWasGivenUpOpensNothing) {
  offer(game("54_Brindor3", "<Sort>3</Sort><Memory>6</Memory>"));
  GameIconController& list = open();
  server.fault("http>/ab/4.140.163/Gravona/Gravona_1.bin", "delay", "9");
  d.tap(icon + "/Icon"), d.run(7);
  list.DownloadAndLoadingGame(GameIconController::m_AllGameList.at(1));  // which this device can't play
  answerBox(), d.run(9);
  EXPECT_EQ(scene::current(), "Lobby");
}

TEST_F(GameList, RenewsAPictureWhenItsVersionChanges) {
  const auto pictures = [&] { return server.count("http</ab/_Common/Release/GameIcon/56_Gravona.png"); };
  open();
  EXPECT_EQ(pictures(), 1);
  EXPECT_EQ(scene::find(icon + "/Icon")->get<Image>()->picture->name, "56_Gravona");
  open();
  EXPECT_EQ(pictures(), 1);

  files::write("GameIcon/version.json", R"({"56_Gravona":0})");
  server.fault("http>/ab/_Common/Release/GameIcon/56_Gravona.png", "status", "500");
  open();  // the new one does not come, so the next visit asks again
  open();
  EXPECT_EQ(pictures(), 3);
  EXPECT_EQ(files::read("GameIcon/version.json"), R"({"56_Gravona":1})");
}

TEST_F(GameList, TellsWhenTheVersionsOfThePicturesDontCome) {
  server.fault("http>/ab/_Common/Release/GameIcon/version.json", "status", "500", -1);
  open();
  d.until([this] { return box() == refusalText("SetGameIconVersion Error.", 0); }, 12);
  EXPECT_EQ(server.count("http</ab/_Common/Release/GameIcon/version.json"), 6);
}

// The operator's platform answers each request for a game with the next code, or not at all.
struct Platform : ILobby {
  static constexpr int kSilence = -99;
  std::vector<int> codes;
  size_t asked = 0;
  void enterPlatformGame(const std::string&, Answer success, Answer failure) override {
    const int code = codes.at(asked++);
    (code < 0 ? failure : success)(code == kSilence ? Json::object() : Json::object().set("Code", code));
  }
};

TEST_F(GameList, EntersAGameOfThePlatformWhenThatAgrees) {
  offer(game("Web_1", "<Web>1</Web><Id>9001</Id><Sort>2</Sort>"));
  const struct {
    std::vector<int> codes;
    std::string box;
  } cases[] = {{{0}, "none"},
               {{-202, -202, -202, 0}, "none"},
               {{-202, -202, -202, -202}, "Enter game failed!!!!(-202)"},
               {{-1}, "Enter game failed!!!!(-1)"},
               {{Platform::kSilence, 0}, "none"},
               {std::vector<int>(4, Platform::kSilence),
                plexaslib::GameErrorCode::GetMsg(plexaslib::GameErrorCode::DISCONNECTED_NETWORK_FAILED)}};
  Platform platform;
  ILobby::instance = &platform;
  GameIconController& list = open();
  for (const auto& c : cases) {
    platform.codes = c.codes;
    platform.asked = 0;
    list.DownloadAndLoadingGame(GameIconController::m_AllGameList.at(1));
    EXPECT_EQ(platform.asked, c.codes.size()) << c.codes[0];
    EXPECT_EQ(box(), c.box);
    TopViewModel::Instance().DefaultBtn_CloseWindow();
  }
  ILobby::instance = nullptr;
}

TEST_F(GameList, OpensThePagesOfALoginOnce) {
  std::string pages;
  Callback<void()> close;
  GameIconController::agreementPage = [&](Callback<void()> closed) { pages += "agreement ", close = closed; };
  GameIconController::eventPage = [&](Callback<void()> closed) { pages += "event ", close = closed; };
  open();
  EXPECT_EQ(pages, "agreement ");
  close();
  EXPECT_EQ(pages, "agreement event ");
  EXPECT_FALSE(GameIconController::CheckAllPageClose());
  close();
  EXPECT_TRUE(GameIconController::CheckAllPageClose());
  open();
  EXPECT_EQ(pages, "agreement event ");
  GameIconController::agreementPage = GameIconController::eventPage = nullptr;
}

TEST_F(GameList, Picture) {
  const char* const files[] = {"28_Plovett",  "54_Brindor3", "07_Roulette", "02_Murrelin", "04_Skellum", "48_Zindle2",
                               "50_Marquell", "55_Caldrith", "61_Zephlo",   "64_Sorv",     "70_Gondrel"};
  const char* const more[] = {"<New>1</New><Hot>1</Hot>", "<Memory>6</Memory>", "<MultiJP>1</MultiJP>",
                              "<Chili>3</Chili><Descript>Free spins with every win</Descript>",
                              "<ExtraBet>1</ExtraBet><JpUP>1</JpUP>"};
  std::string games;
  Json names = Json::object().set("id_name_56_Gravona", Json::object().set("en", "Gravona"));
  for (size_t i = 0; i < std::size(files); ++i) {
    games += game(files[i], (i < std::size(more) ? more[i] : "") + text::format("<Sort>{0}</Sort>", {i + 2}));
    names.set(std::string("id_name_") + files[i], Json::object().set("en", std::string(files[i]).substr(3)));
  }
  offer(games);
  LocalizationSystem::gameIconNameJson = names;
  files::write("Downloads/Plovett/Plovett_info.bin", "damaged");
  for (const int width : {1280, 1600}) {
    device().screen = {float(width), 720};
    open();
    d.run(0.5);
    server.fault("http>/ab/4.140.163/Gravona/Gravona_2.bin", "delay", "3");
    d.tap(icon + "/Icon");
    d.run(1);
    d.picture(text::format("game_icons_{0}.png", {width}));
  }
}
