#include "entry/download/lobby_downloader.h"

#include <thread>

#include "app/main/application_test.h"
#include "app/main/scene_flow.h"
#include "engine/assets/loader.h"
#include "engine/service/archive.h"
#include "entry/download/content_test.h"
#include "entry/download/string_convert.h"
#include "entry/usage.h"

struct GameDownload : testing::Test, ContentServer {
  LobbyDownloader& loader = scene::create("Loader").add<LobbyDownloader>();
  std::string events, end;  // end: "under way", "here", or what the player is told

  GameDownload() {
    lobbyUsage.add({&loader, [this](int32_t event, const std::string& scene, int32_t game) {
      EXPECT_EQ(scene + std::to_string(game), "Gravona3233");
      events += std::to_string(event - 2999000) + " ";
    }});
  }
  void begin() {
    events = "";
    end = "under way";
    loader.StartAssetbundleDownload("Gravona", 3233);
    loader.m_DownloadFinishCallBack = [this] { end = "here"; };
    loader.m_DownloadFailedCallBack = [this](const std::string& text) { end = text; };
  }
  std::string bring(double limit = 30) {
    loader.StopDownloadBundle();
    begin();
    d.until([this] {  // archives are unpacked in real time
      if (!loader.resources.empty()) std::this_thread::sleep_for(std::chrono::milliseconds(1));
      return end != "under way";
    }, limit);
    return end;
  }
  int pieces() { return server.count("http</ab/4.140.163/Gravona/*"); }
};

TEST_F(GameDownload, BringsWhatIsMissingAndKeepsIt) {
  begin();
  float last = 0;
  d.until([&] {
    EXPECT_GE(loader.GetProcess(), last);
    last = loader.GetProcess();
    return loader.IsDownloadFinished();
  });
  EXPECT_EQ(end, "here");
  EXPECT_EQ(loader.GetProcess(), 1);
  EXPECT_EQ(events, "3 4 ");
  EXPECT_EQ(pieces(), 3);
  EXPECT_TRUE(assets::hasFile("hall/Hall.xml"));
  const std::string list = PX_StringConvert::GetString(lzf::unpack(files::read("Downloads/Gravona/Gravona_info.bin")));
  EXPECT_TRUE(std::stoul(list) > 0 && list.ends_with("\n")) << list;

  begin();  // until it is stopped the first one counts
  d.run(0.5);
  EXPECT_EQ(end, "under way");

  files::write("Downloads/Gravona/Gravona_3.bin", "of an older version");
  EXPECT_EQ(bring(), "here");
  EXPECT_EQ(events, "5 6 ");
  EXPECT_EQ(pieces(), 3);
  EXPECT_FALSE(files::has("Downloads/Gravona/Gravona_3.bin"));

  files::write("Downloads/Gravona/Gravona_1.bin", "damaged");
  EXPECT_EQ(bring(), "here");
  EXPECT_EQ(pieces(), 4);

  files::write("Downloads/Gravona/Gravona_0.bin", "damaged");
  EXPECT_EQ(bring(), "here");
  EXPECT_EQ(events, "3 3 6 ");
  files::remove("Downloads/Gravona/Gravona_2.bin");
  files::write("Downloads/Gravona/Gravona_2.bin/in_the_way", "");
  EXPECT_EQ(bring(), "here");

  ExitGame::leaving();
  EXPECT_FALSE(LobbyDownloader::m_bundle || assets::hasFile("hall/Hall.xml"));
}

TEST_F(GameDownload, EndsWithAMessageWhenTheServerFails) {
  const std::string sorry = "The game could not be loaded. Please try again.";
  const struct {
    const char *script, *end;
    int requests;
  } cases[] = {{"damage-once Gravona", "here", 4},          {"half-a-list Gravona", "here", 3},
               {"damage-always Gravona", sorry.c_str(), 3}, {"wrong-bundle", sorry.c_str(), 3},
               {"no-bundle Gravona", sorry.c_str(), 0},     {"hostile-split Gravona", sorry.c_str(), 0}};
  for (const auto& c : cases) {
    files::remove("Downloads");
    server.tell("clear");
    server.tell("set WrongBundleCrc 0");
    server.tell(std::string("script ") + c.script);
    const int before = pieces();
    EXPECT_EQ(bring(), c.end) << c.script;
    EXPECT_EQ(pieces() - before, c.requests) << c.script;
  }
}

TEST_F(GameDownload, StopsWhenItIsTold) {
  server.tell("script slow-bundle Gravona");
  begin();
  d.run(1);
  loader.StopDownloadBundle();
  d.run(15);
  EXPECT_EQ(end, "under way");
  EXPECT_EQ(pieces(), 1);
  EXPECT_EQ(loader.GetProcess(), 0);
}

TEST_F(GameDownload, EndsWithoutAWordWhenTheSessionIsLost) {
  HeardSession session;  // that has no player any more
  ISessionObject::make = [&] { return Ref<ISessionObject>(session); };
  scene::keep(loader.object());  // the application goes on to its login
  scene::create("MainEntry").add<GameApp>();
  d.step(2);
  server.tell("script no-bundle Gravona");
  EXPECT_EQ(bring(3), "");
  EXPECT_EQ(server.count("http</ab/4.140.163/Gravona_version.bin"), 1);
}

// --- with an archive of resources

struct GameWithResources : GameDownload {
  std::string opened;  // what the game read there
  bool isWhole = true;

  GameWithResources() {
    serve("old");
    loader.resources["Gravona"] = [this](const std::string& folder) {
      EXPECT_GE(loader.GetProcess(), 0.45f);
      opened += files::read(folder + "/fish/list.txt") + " ";
      return isWhole;
    };
  }
  static void serve(const std::string& list) {
    std::string noise;
    for (uint32_t i = 0; noise.size() < 700000; i = i * 1664525 + 1013904223) noise += char(i >> 24);
    files::write("served/Gravona_Resources", zip::write({{"fish/list.txt", list}, {"fish/noise", noise}}));
  }
  int archivePieces() { return server.count("http</ab/4.140.163/Gravona_Resources/*"); }
};

TEST_F(GameWithResources, OpensThemBeforeItsBundle) {
  EXPECT_EQ(bring(), "here");
  EXPECT_EQ(opened, "old ");
  EXPECT_EQ(archivePieces(), 2);
  EXPECT_EQ(files::list("Downloads/Gravona_Resources"),
            (std::vector<std::string>{"Gravona_Resources.zip", "Gravona_Resources_info.bin"}));

  EXPECT_EQ(bring(), "here");
  EXPECT_EQ(opened, "old old ");
  EXPECT_EQ(archivePieces(), 2) << "kept";

  files::remove("Gravona_Resources");
  d.expect("list.txt");
  EXPECT_EQ(bring(), "here") << "unpacked again";
  EXPECT_EQ(archivePieces(), 2);

  serve("new");
  EXPECT_EQ(bring(), "here");
  EXPECT_EQ(opened, "old old old new ");
  EXPECT_EQ(archivePieces(), 4);
}

TEST_F(GameWithResources, IsNotEnteredWithoutThem) {
  const std::string sorry = "The game could not be loaded. Please try again.";
  isWhole = false;
  EXPECT_EQ(bring(), sorry);
  isWhole = true;
  EXPECT_EQ(bring(), "here");
  EXPECT_EQ(archivePieces(), 4);

  opened.clear();
  server.tell("script hostile-archive Gravona");
  EXPECT_EQ(bring(), sorry);
  EXPECT_FALSE(files::has("x") || files::has("Gravona_Resources/x"));
  EXPECT_EQ(opened, "");
}

TEST(PX_StringConvert, WritesTheLowByteFirst) {
  EXPECT_EQ(PX_StringConvert::GetBytes("abc"), std::string("a\0b\0c\0", 6));
  EXPECT_EQ(PX_StringConvert::GetString(PX_StringConvert::GetBytes("Vàng 金")), "Vàng 金");
  EXPECT_THROW(PX_StringConvert::GetString("a"), Error);
}
