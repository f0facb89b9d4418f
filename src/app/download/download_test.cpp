/*
 * Tests the picture cache, the JSON and CSV readers, the loading labels, the object pool and the
 * loading of resources. The readers are fed with texts written here, while the cache works on real
 * files. The Shelf cases point the assets' root at a folder of their own before their Driver opens
 * the scene "shelf". The last one builds its scene and bundle on the spot and follows them from
 * the download to the release.
 */
#include <gtest/gtest.h>

#include "app/download/csv_data.h"
#include "app/download/download_label.h"
#include "app/download/json_analysis.h"
#include "app/download/local_texture_file_io.h"
#include "app/download/main_entry.h"
#include "app/download/pool_object_manager.h"
#include "app/download/resource_manager.h"
#include "engine/assets/archive.h"
#include "engine/assets/loader.h"
#include "engine/scene/scene.h"
#include "engine/service/store.h"
#include "engine/test/driver.h"

using Pictures = LocalTextureFileIO;

TEST(PictureCache, KeepsPicturesInTheirFolders) {
  // The bytes of a .webp file go under .png names, so loading can't depend on the ending.
  const std::string coin = assets::readFile("common/coin_00.webp");
  for (const char* name : {"a.png", "b.png", "c.png"}) Pictures::SaveTextureToFile(coin, name, "Popup");
  EXPECT_GT(Pictures::LoadTextureFromFile("a.png", "Popup")->size.x, 0);
  EXPECT_FALSE(Pictures::CheckTextureExists("a.png", "Icons"));

  // The list says what to keep, by the last part of each address. The names kept come back in
  // order, and c.png, which isn't on it, is deleted.
  EXPECT_EQ(Pictures::DeleteTexture({"http://h/x/a.png", "http://h/b.png"}, "Popup"),
            (std::vector<std::string>{"a.png", "b.png"}));
  EXPECT_FALSE(Pictures::CheckTextureExists("c.png", "Popup"));

  // A game listed here has its icon reported as missing once, although the file exists, so that it
  // is fetched anew; the second question gets the true answer.
  Pictures::gameIconUpdates = {"Gravona"};
  EXPECT_FALSE(Pictures::CheckTextureExistsForGameIcon("a.png", "Popup", "Gravona"));
  EXPECT_TRUE(Pictures::CheckTextureExistsForGameIcon("a.png", "Popup", "Gravona"));
}

TEST(PictureCache, DamagedOnesGo) {
  Pictures::SaveTextureToFile("half a pic", "a.png", "Popup");
  // The failed load also removes the file, so that the next check reports it missing.
  EXPECT_FALSE(Pictures::LoadTextureFromFile("a.png", "Popup"));
  EXPECT_FALSE(Pictures::CheckTextureExists("a.png", "Popup"));
}

TEST(PictureCache, NamesStayInTheirFolder) {
  // Gives the case a real file outside the picture folders, which the names below try to reach.
  settings::set("a", "b");
  settings::save();
  // Steps to the parent, an empty name, an absolute path, a backslash, a hidden file and a line
  // break: none may be stored or found.
  for (const char* name : {"../settings.json", "..", "", "a/../../x", "/etc/passwd", "a\\b", ".hidden", "a\nb"}) {
    Pictures::SaveTextureToFile("x", name, "Popup");
    EXPECT_FALSE(Pictures::CheckTextureExists(name, "Popup")) << name;
  }
  // Refused names don't even leave an empty folder behind.
  EXPECT_FALSE(files::has("Popup"));
  EXPECT_FALSE(Pictures::CheckTextureExists("settings.json", "."));
  // These folders would lead to the settings file or above it, so nothing may be deleted.
  Pictures::DeleteAllTexture("..");
  Pictures::DeleteAllTexture("");
  EXPECT_TRUE(files::has("settings.json"));
}

TEST(JsonAnalysis, RawValues) {
  // The object stands inside a tag, which has to be passed over. The text "x, {y}" has a comma and
  // braces within quotes, where a plain search for separators would cut it.
  const JsonAnalysis reply(R"(<string>{"k":1, "s":"x, {y}", "list": [{"a":1},{"b":[2]}]}</string>)");
  const struct {
    const char* key;
    int number;
    const char* value;
  } cases[] = {
      {"k", 0, "1"},
      {"s", 0, R"("x, {y}")"},
      {"list", 0, R"([{"a":1},{"b":[2]}])"},
      {"list", 2, R"({"b":[2]})"},
      {"list", 3, "not find"},
      {"k", 1, "this value dont have array"},
      {"K", 0, "not find"},
  };
  for (const auto& [key, number, value] : cases) EXPECT_EQ(reply.GetValue(key, number), value) << key << number;
  // Both braces are there, but the last closing one stands before the first opening one.
  EXPECT_THROW(JsonAnalysis("}{"), Error);
}

TEST(Csv, RowsByKey) {
  // Two lines for authors, then the names; the third name is quoted and holds a comma and doubled
  // quotes. The line ends are CR LF, and the CR must not become part of the last field.
  const CSVData table("for authors\r\nmore\r\nkey,amount,\"what, \"\"then\"\"\"\r\n7,12\r\ngold,100,coins\r\n");
  EXPECT_EQ(table.GetRowCount(), 2);
  EXPECT_EQ(table.GetValue("gold", "what, \"then\""), "coins");
  EXPECT_EQ(table.GetValue(7, "amount"), "12");
  // Column 2 exists in the header, but row 7 has only two fields.
  EXPECT_EQ(table.GetValue("7", 2), std::nullopt);
  EXPECT_EQ(table.GetValue("silver", "amount"), std::nullopt);
  EXPECT_EQ(table.GetValue("gold", "weight"), std::nullopt);
}

TEST(DownloadLabel, RoomsHaveNames) {
  EXPECT_EQ(DownloadLabel::loadingXml().find("/LoadingLabel/MultiTheme/High").text(), "High");
}

class Shelf : public testing::Test {
 protected:
  // Done in the constructor, so that it holds before the test's body makes its Driver.
  Shelf() { assets::root() = "src/app/download/test_assets"; }
};

TEST_F(Shelf, PoolLendsCopies) {
  Driver d("shelf");
  auto& pool = KVL::PoolObjectManager::Instance();
  pool.AddPooledObject(3, scene::find("Cup"), 2);
  // Number 3 is taken, so this changes nothing: the pool stays at two copies, as the third
  // SpawnObject shows.
  pool.AddPooledObject(3, nullptr, 9);
  const Ref<Object> first = pool.SpawnObject(3), second = pool.SpawnObject(3);
  ASSERT_TRUE(first && second);
  EXPECT_TRUE(second->active());
  EXPECT_FALSE(pool.SpawnObject(3)) << "it never grows";
  pool.CacheObject(3, *first);
  // Giving the same object back twice must count once, or it would be lent to two users at the
  // same time.
  pool.CacheObject(3, *first);
  EXPECT_FALSE(first->active());
  EXPECT_EQ(pool.SpawnObject(3), first);
  EXPECT_FALSE(pool.SpawnObject(3)) << "it was given back once only";
  EXPECT_FALSE(pool.SpawnObject(4));
}

TEST_F(Shelf, ResourcesOfTheClient) {
  Driver d("shelf");
  auto& all = ResourceManager::Instance();
  EXPECT_FALSE(all.CheckResourceAllDone({"notes"}));
  all.PrepareResources({"notes"});
  // No frame passes in between: in this mode the list is ready at once, unlike with the bundles
  // below.
  EXPECT_TRUE(all.CheckResourceAllDone({"notes"}));
  EXPECT_EQ(all.LoadResource<TextAsset>("notes", "shelf/hello")->text, "Good morning\n");
  // A wrong name in a known list and an unknown list both give nothing, but each has its own
  // message in the log.
  EXPECT_FALSE(all.LoadResource<TextAsset>("notes", "shelf/missing"));
  d.expect("usage error");
  EXPECT_FALSE(all.LoadResource<TextAsset>("others", "shelf/hello"));
  d.expect("can not find list:others");
  // One list that isn't ready makes the whole answer false.
  EXPECT_FALSE(all.CheckResourceAllDone({"notes", "others"}));
  all.ReleaseRes("notes");
  EXPECT_FALSE(all.CheckResourceAllDone({"notes"}));
}

// Bundles by name, loaded through the same lists.
TEST_F(Shelf, DownloadsEachBundleOnce) {
  // The files have to be written before the Driver opens the scene. The list names two bundles,
  // but only "one" gets a file.
  assets::root() = files::place("assets");
  files::write("assets/shelf/Shelf.xml",
               "<scene><object name='MainEntry'><ResFileList name='notes' list='one|two'/></object></scene>");
  files::write("assets/bundles/one", Archive::write("one", {{"hello.txt", "from the bundle"}}));
  Driver d("shelf");
  ResourceManager::CurrentMode = ResourceManager::AssetBundleMode;
  auto& all = ResourceManager::Instance();
  auto& downloads = DownloadMgr::Instance();
  int ended = 0;
  downloads.Download("one", [&] { ++ended; });
  // If this callback ran too, ended would be 101 and not 1.
  downloads.Download("one", [&] { ended += 100; });
  EXPECT_TRUE(downloads.hasAssetBundle("one"));
  // Even a local file is not done at once: onUpdate has to see the end of the request in a later
  // frame.
  EXPECT_FALSE(downloads.isAssetBundleDownloaded("one"));
  d.until([&] { return downloads.isAssetBundleDownloaded("one"); });
  EXPECT_EQ(ended, 1);
  EXPECT_EQ(downloads.getAssetBundle("one")->read("hello.txt"), "from the bundle");

  all.PrepareResources({"notes"});
  // A failed download counts as done, otherwise the missing "two" would keep the list waiting
  // forever.
  d.until([&] { return all.CheckResourceAllDone({"notes"}); });
  EXPECT_EQ(all.LoadResource<TextAsset>("notes", "one")->text, "from the bundle");
  EXPECT_FALSE(all.LoadResource<TextAsset>("notes", "two")) << "there is none";
  all.ReleaseRes("notes");
  // Releasing the list also unloads its bundles from DownloadMgr, including one that was
  // downloaded directly.
  EXPECT_FALSE(downloads.hasAssetBundle("one"));
  d.step();
}
