/*
 * Tests what lasts from one start to the next. earlierRun() plays a former start in a child
 * process, and the test then loads what that left on the disk. Settings and secrets are loaded
 * once per process, so a test must not touch them before its earlierRun() or before it plants a
 * broken file, and these tests can't share one process.
 */
#include "engine/service/store.h"

#include <gtest/gtest.h>
#include <sys/stat.h>
#include <sys/wait.h>
#include <unistd.h>

#include <fstream>

#include "engine/core/clock.h"
#include "engine/core/ref.h"
#include "engine/service/device.h"

namespace eng {

namespace {

// A run of the client of its own: what it leaves is on the disk.
void earlierRun(void (*body)()) {
  const pid_t child = fork();
  if (child == 0) {
    body();
    // std::exit runs the exit handlers, and that is what saves the child's settings. A body that
    // fails leaves with std::_Exit(1), which skips them and shows up in the status.
    std::exit(0);
  }
  int status = 1;
  waitpid(child, &status, 0);
  ASSERT_EQ(status, 0);
}

// Collects warnings and worse. It has to exist before the first call to settings or secrets,
// because a broken file is reported while loading.
struct HeardLines : Thing {
  std::vector<std::string> all;
  HeardLines() {
    log::written.add({this, [this](log::Level l, std::string_view s) {
      if (l >= log::Warning) all.emplace_back(s);
    }});
  }
};

}  // namespace

TEST(Files, AHomeThatCannotBeMadeIsMadeForThisRun) {
  earlierRun([] {
    // A plain file stands where a folder would be needed, so the home below it can't be made.
    std::ofstream(testing::TempDir() + "a file") << "no folder";
    setenv("CLIENT_HOME", (testing::TempDir() + "a file/home").c_str(), 1);
    files::write("save/note", "kept");
    if (files::read("save/note") != "kept" || !files::forgets()) std::_Exit(1);
  });
}

TEST(Files, AHomeThatTakesNothingForgets) {
  earlierRun([] {
    setenv("CLIENT_HOME", "/proc/self", 1);
    if (!files::forgets()) std::_Exit(1);
  });
  // The child changed the environment for itself alone; the home of this process still keeps
  // things.
  EXPECT_FALSE(files::forgets());
}

TEST(Settings, AreKeptOverStarts) {
  earlierRun([] {
    // Quotes and letters beyond ASCII have to come through the JSON unharmed.
    settings::set("name", "中 \"x\"");
    settings::setNumber("pi", 3.141592653589793);
    // Too large for 32 bits; below it must come back as plain digits, without an exponent.
    settings::setNumber("money", 12345678901);
    settings::set("gone", "1");
    settings::remove("gone");
  });
  EXPECT_EQ(settings::get("name"), "中 \"x\"");
  EXPECT_EQ(settings::number("pi"), 3.141592653589793);
  EXPECT_EQ(settings::get("money"), "12345678901");
  EXPECT_FALSE(settings::has("gone"));
  EXPECT_EQ(settings::number("name", 7), 7);
  settings::set("name", "new");
  // Still in memory only: no frame has run and the client isn't paused yet.
  EXPECT_EQ(files::read("settings.json").find("new"), std::string::npos);
  host::paused(true);
  EXPECT_NE(files::read("settings.json").find("new"), std::string::npos);
  settings::set("name", "later");
  // 150 frames of 0.02 s make 3 s, past the 2 s that a change waits.
  for (int i = 0; i < 150; ++i) Loop::frame(0.02);
  EXPECT_NE(files::read("settings.json").find("later"), std::string::npos);
}

TEST(Settings, ABrokenFileIsSetAside) {
  files::write("settings.json", "{\"name\":\"a");
  HeardLines heard;
  EXPECT_EQ(settings::get("name", "none"), "none");
  ASSERT_EQ(heard.all.size(), 1u);
  EXPECT_NE(heard.all[0].find("settings.json.broken"), std::string::npos);
  EXPECT_EQ(files::read("settings.json.broken"), "{\"name\":\"a");
  settings::set("name", "b");
  settings::save();
  EXPECT_EQ(files::read("settings.json"), "{\"name\":\"b\"}");
}

TEST(Secrets, LieEncipheredAndForThisUserOnly) {
  earlierRun([] { secrets::set("password", "open sesame"); });
  EXPECT_EQ(files::read("secrets").find("sesame"), std::string::npos);
  struct stat facts{};
  ASSERT_EQ(stat(files::place("secrets.key").c_str(), &facts), 0);
  EXPECT_EQ(facts.st_mode & 0777, 0600u);
  EXPECT_EQ(secrets::get("password"), "open sesame");
  secrets::remove("password");
  EXPECT_EQ(secrets::get("password"), "");
}

TEST(Secrets, WithoutTheirKeyTheyBeginAnew) {
  earlierRun([] { secrets::set("password", "open sesame"); });
  // Three bytes instead of 32: key() makes a new key, the old secrets can't be unsealed with it,
  // and they are set aside with a single warning.
  files::write("secrets.key", "cut");
  HeardLines heard;
  EXPECT_EQ(secrets::get("password"), "");
  EXPECT_EQ(heard.all.size(), 1u);
  secrets::set("password", "another");
  EXPECT_TRUE(files::has("secrets.broken"));
}

TEST(Files, ThatAreNotMissedStopNobody) {
  // A file named like the folder that is needed, so nothing can be written below it.
  files::write("full", "no folder");
  files::keep("full/icon", "picture");
  EXPECT_THROW(files::write("full/icon", "picture"), Error);
  files::keep("icon", "picture");
  EXPECT_EQ(files::read("icon"), "picture");
}

TEST(Files, StayInTheFolder) {
  files::write("a/b/c.txt", "one");
  files::append("a/b/c.txt", " two");
  // Dots are fine as long as the path they lead to lies within the folder.
  EXPECT_EQ(files::read(files::folder() + "/a/../a/b/c.txt"), "one two");
  EXPECT_EQ(files::size("a/b/c.txt"), 7);
  EXPECT_GT(files::changedMs("a/b/c.txt"), 1600000000000);
  EXPECT_EQ(files::list("a"), std::vector<std::string>{"b/"});
  EXPECT_EQ(files::list("a/b"), std::vector<std::string>{"c.txt"});  // nothing half-written is left
  EXPECT_THROW(files::read("a/none"), Error);
  for (const char* bad : {"../x", "a/../../x", "/etc/passwd", ".."}) EXPECT_THROW(files::write(bad, "x"), Error) << bad;
  // Begins with the same letters as the folder but lies beside it, so comparing the bare start of
  // the text wouldn't do.
  EXPECT_THROW(files::write(files::folder() + "-other/x", ""), Error);
  // This leads to the client's folder itself, which must not be removed.
  EXPECT_THROW(files::remove("a/.."), Error);
  files::remove("a");
  EXPECT_FALSE(files::has("a"));
}

}  // namespace eng
