#include "engine/sound/sound.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <algorithm>
#include <filesystem>
#include <fstream>

#include "engine/assets/loader.h"
#include "engine/core/clock.h"
#include "engine/core/world.h"
#include "engine/sound/voice.h"

namespace eng {
namespace {

std::string number(uint64_t v, int bytes) { return {reinterpret_cast<const char*>(&v), size_t(bytes)}; }

std::string wav(uint32_t rate, uint32_t frames) {  // mono, 16 bits, with a chunk of odd length before the samples
  const std::string data(frames * 2, '\0');
  return "RIFF" + number(0, 4) + "WAVEfmt " + number(16, 4) + number(1, 2) + number(1, 2) + number(rate, 4) +
         number(rate * 2, 4) + number(2, 2) + number(16, 2) + "LIST" + number(3, 4) + "abc" + number(0, 1) + "data" +
         number(data.size(), 4) + data;
}
std::string ogg(uint32_t rate, uint64_t frames) {  // what the length is read from
  const auto page = [](uint64_t position) {
    return "OggS" + number(0, 2) + number(position, 8) + std::string(13, '\0');
  };
  return page(0) + "\x01vorbis" + number(0, 4) + number(2, 1) + number(rate, 4) + page(frames) + "rest";
}

struct Sounds : testing::Test {
  std::string root = testing::TempDir() + "sounds" + std::to_string(getpid()) + "/", before = assets::root();
  SoundSource& source = world::make("Sounds").add<SoundSource>();
  Sounds() {
    assets::root() = root;
    std::filesystem::create_directories(root + "harbour");
    file("bell.wav", wav(8000, 2000));
    file("horn.ogg", ogg(48000, 72000));
    file("stand_ins.xml", R"(<stand_ins><Sound name="gull" length="0.8"/></stand_ins>)");
  }
  ~Sounds() override {
    world::clear();
    assets::root() = before;
    std::filesystem::remove_all(root);
  }
  void file(const std::string& name, const std::string& bytes) const {
    std::ofstream(root + "harbour/" + name, std::ios::binary) << bytes;
  }
  static Ref<Sound> sound(std::string_view name) { return Bundle::folder("harbour")->get<Sound>(name); }
  static void frames(int n) {
    while (n-- > 0) Loop::frame(0.02);
  }
};

TEST_F(Sounds, LengthsComeFromTheFilesOrTheStandIns) {
  EXPECT_FLOAT_EQ(sound("bell")->length, 0.25f);
  EXPECT_FLOAT_EQ(sound("horn")->length, 1.5f);
  EXPECT_FLOAT_EQ(sound("gull")->length, 0.8f);
  EXPECT_FLOAT_EQ(sound("nobody")->length, 0.5f);
}

TEST_F(Sounds, PlayForTheirLengthInTheClientsTime) {
  source.sound = sound("bell");
  source.play();
  frames(12);
  EXPECT_TRUE(source.playing());
  EXPECT_FLOAT_EQ(source.time(), 0.24f);
  source.play();
  source.seek(0.2f);
  frames(3);
  EXPECT_FALSE(source.playing());
  source.play();
  source.pause(true);
  frames(20);
  EXPECT_FALSE(source.playing());
  source.pause(false);
  frames(12);
  EXPECT_TRUE(source.playing());
  frames(1);
  EXPECT_FALSE(source.playing());
}

TEST_F(Sounds, HidingEndsTheHeldSoundAndLetsShortOnesRunOut) {
  source.sound = sound("bell");
  source.loop = true;
  source.play();
  source.playOnce(sound("gull"));
  frames(30);
  EXPECT_GT(source.time(), 0);
  source.object().setActive(false);
  EXPECT_EQ(source.time(), 0);
  EXPECT_TRUE(source.playing());
  frames(10);
  EXPECT_FALSE(source.playing());
}

TEST_F(Sounds, ManyEqualOnesThatBeginTogetherAreNotLouder) {
  int heard = 0;
  listener = [&heard](const std::vector<Voice>& all) {
    heard = int(std::ranges::count_if(all, [](const Voice& v) { return !v.over && !v.isEcho; }));
  };
  std::vector<Ref<SoundSource>> channels;
  const auto play = [&](std::string_view name, float volume) {
    auto& channel = *channels.emplace_back(world::make("Channel").add<SoundSource>());
    channel.sound = sound(name);
    channel.volume = volume;
    channel.play();
  };
  for (int i = 0; i < 5; ++i) play("bell", 0.5f), source.playOnce(sound("gull"));
  frames(1);
  EXPECT_EQ(heard, 2 + 1);
  play("bell", 0.5f), play("horn", 0.5f);
  frames(1);
  EXPECT_EQ(heard, 2 + 1 + 2) << "later, or another one";
  listener = {};
}

}  // namespace
}  // namespace eng
