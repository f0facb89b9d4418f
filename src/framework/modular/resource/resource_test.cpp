#include "engine/assets/archive.h"
#include "engine/service/peer_test.h"
#include "engine/service/store.h"
#include "framework/modular/core/library_test.h"
#include "framework/modular/resource/config.h"
#include "framework/modular/resource/patch_update.h"

struct TestReefConfig : plexaMobile::Config<TestReefConfig> {
  int depth = 0;
  FIELDS(depth)
};
REGISTER_COMPONENT(TestReefConfig)

namespace plexaMobile::Resource {
namespace {

// A folder among the client's own stands for the content server's.
struct Resources : LibraryTest {
  ResourceModule module;
  const std::string local = files::folder() + "/local/", remote = files::folder() + "/remote/";

  Resources() {
    GameResource::module = module;
    GameResource::BaseAssetBundleDownloadURL() = files::folder() + "/remote";
    files::remove(local);
    files::write(remote + "sea",
                 Archive::write("sea", {{"reef.xml", "<TestReefConfig depth='7'/>"}, {"song.txt", "la"}}));
    files::write(remote + "fish", Archive::write("fish", {{"koi.xml", "<object name='Koi'/>"}}));
  }
  ~Resources() override { module.Release(); }

  static std::string list(int build, std::string_view seaHash, std::string_view fishHash) {
    return R"({"version": {"values": [1, 0, 0, )" + std::to_string(build) +
           R"(]}, "datas": [{"Name": "sea", "Hash": ")" + std::string(seaHash) +
           R"("}, {"Name": "fish", "dependencies": ["sea"], "Hash": ")" + std::string(fishHash) + R"("}]})";
  }
  std::string check(const std::string& from) {  // what is to be fetched, or the error
    PatchUpdate update(local, from);
    eng::framesUntil([&] { return !update.keepWaiting(); });
    std::string names = update.error();
    for (const PatchData& data : update.patchDatas()) names += data.Name + " ";
    return names;
  }
};

TEST(GameVersions, AreReadLenientlyAndOrderedByNumber) {
  for (const auto& [text, read] : {std::pair{"1.2", "1.2.0.0"},
                                   {"1..3", "1.0.3.0"},
                                   {"1.2.3.4.5", "1.2.3.4"},
                                   {"a.2.3b", "0.2.0.0"},
                                   {"4294967296.1", "0.1.0.0"}})
    EXPECT_EQ(GameVersion(text).ToString(), read);
  EXPECT_GT(GameVersion("1.10"), GameVersion("1.9.9.9"));
}

TEST_F(Resources, APatchBringsBundlesThatThenLoadInTheOrderOfTheirNeeds) {
  files::write(remote + "patch.json", list(1, "aa", "bb"));
  PatchUpdate update(local, remote);
  EXPECT_FALSE(update.keepWaiting());
  const auto jobs = GameResource::Patch(update.patchDatas(), local, remote);
  ASSERT_EQ(jobs.size(), 2u);
  jobs[0]->Start();
  module.Tick();
  EXPECT_TRUE(jobs[0]->IsDone() && !jobs[1]->IsDone());
  jobs[1]->Start();
  module.Tick();
  update.WritePatchFile();
  EXPECT_EQ(check(remote), "");

  GameResource::BaseAssetBundleDownloadURL() = local;
  EXPECT_FALSE(GameResource::LoadAssetBundle("fish"));
  EXPECT_TRUE(says("You shound be loading dependences of fish bundle first: sea"));
  EXPECT_TRUE(GameResource::LoadAssetBundle("sea") && GameResource::LoadAssetBundle("fish"));
  EXPECT_FALSE(GameResource::LoadAssetBundle("sea"));
  module.Tick();
  EXPECT_FALSE(GameResource::LoadAsset<Picture>("fish", "koi"));

  const auto koi = GameResource::LoadAssetAsync("fish", "koi", AssetType::Audio);
  const auto none = GameResource::LoadAssetAsync("fish", "cod", AssetType::ObjectTemplate);
  EXPECT_THROW(koi->GetAsset<Object>(), Error);
  module.Tick();
  GameResource::UnloadAssetBundle("fish");
  EXPECT_EQ(koi->GetAsset<Object>()->name, "Koi");
  EXPECT_EQ(errorOf([&] { none->GetAsset<Object>(); }), "Asset is null");
  const Ref<TextAsset> song = GameResource::LoadAssets<TextAsset>("sea").at(0);
  GameResource::CleanupAssetBundles();
  EXPECT_FALSE(song);
  EXPECT_EQ(errorOf([] { GameResource::LoadAsset("sea", "song"); }), "Not found the bundle sea");
}

TEST_F(Resources, AnotherVersionFetchesTheHashesThatAreNotHere) {
  files::write(local + "patch.json", list(3, "aa", "bb"));
  for (const auto& [theirs, fetched] :
       {std::pair{list(3, "cc", "dd"), ""},
        {list(2, "AA", "dd"), "fish "},
        {list(4, "bb", "aa"), ""},
        {list(4, "aa", "aa"), "fish "},
        {R"({"datas": [{"Name": "../settings"}]})", "no bundle can be called \"../settings\""}}) {
    files::write(remote + "patch.json", theirs);
    EXPECT_EQ(check(remote), fetched) << theirs;
  }
}

TEST_F(Resources, AUselessLocalListFailsOnceAndThenAllIsFetched) {
  files::write(remote + "patch.json", list(1, "aa", "bb"));
  for (const auto& [own, error] :
       {std::pair<std::string, std::string>{"", "Invalid patch info. file://" + local + "patch.json"},
        {"{\"vers", "JSON, line 1, column 7: the text ends too early"}}) {
    files::write(local + "patch.json", own);
    EXPECT_EQ(check(remote), error);
    EXPECT_EQ(check(remote), "sea fish ");
  }
}

TEST_F(Resources, AServersErrorPageIsNeitherAListNorABundle) {
  Peer server([](int line) {
    Peer::readTo(line, "\r\n\r\n");
    const std::string_view answer = "HTTP/1.1 404 Not Found\r\nContent-Length: 2\r\nConnection: close\r\n\r\n{}";
    send(line, answer.data(), answer.size(), MSG_NOSIGNAL);
  });
  const std::string url = "http://127.0.0.1:" + std::to_string(server.port) + "/";
  const std::string error = check(url);
  EXPECT_TRUE(error.starts_with(url + "patch.json?") && error.ends_with(" error: HTTP 404")) << error;
  const auto job = GameResource::Patch({{.Name = "sea"}}, local, url).at(0);
  std::string thrown;
  job->Start();
  eng::framesUntil([&] {
    thrown = errorOf([this] { module.Tick(); });
    return job->IsDone();
  });
  EXPECT_TRUE(thrown.starts_with("Fialed to download patch data " + url + "sea?")) << thrown;
  EXPECT_FALSE(files::has(local + "sea"));
}

TEST_F(Resources, ABundleThatFailedCostsTheOthersAFrameAndCanBeTriedAgain) {
  const std::string whole = files::read(remote + "sea");
  files::write(remote + "sea", whole.substr(0, 30));
  const auto sea = GameResource::LoadAssetBundle("sea"), fish = GameResource::LoadAssetBundle("fish");
  EXPECT_EQ(errorOf([this] { module.Tick(); }), "AssetBundle is not a valid bundle " + remote + "sea");
  EXPECT_TRUE(sea->IsDone() && sea->isError());
  module.Tick();
  EXPECT_TRUE(fish->IsDone() && !fish->isError());
  files::write(remote + "sea", whole);
  EXPECT_TRUE(GameResource::LoadAssetBundle("sea"));
  module.Tick();
  EXPECT_TRUE(module.IsAssetBundleLoaded("sea"));
}

TEST_F(Resources, AConfigIsLoadedOnceAndOutlivesItsBundle) {
  GameResource::LoadAssetBundle("sea");
  module.Tick();
  EXPECT_EQ(errorOf([] { TestReefConfig::Load("sea", "song"); }), "Failed to load config: sea, song");
  TestReefConfig::Load("sea", "reef");
  TestReefConfig::Load("land", "hill");
  EXPECT_TRUE(says("hill config has been loaded."));
  GameResource::UnloadAssetBundle("sea");
  Bundle::dropUnused();
  EXPECT_EQ(TestReefConfig::Get().depth, 7);
  SingletonManager::Release();
  EXPECT_THROW(TestReefConfig::Get(), NullRef);
}

}  // namespace
}  // namespace plexaMobile::Resource
