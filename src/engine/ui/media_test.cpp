extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
}

#include <SDL_image.h>
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <sstream>
#include <thread>

#include "engine/assets/loader.h"
#include "engine/core/clock.h"
#include "engine/core/world.h"
#include "engine/draw/window.h"
#include "engine/service/device.h"
#include "engine/service/peer_test.h"
#include "engine/ui/media.h"
#include "engine/ui/touch.h"

namespace eng {
namespace {

// A film of one second: ten frames, the first five black, then white.
void writeFilm(const std::string& path) {
  AVFormatContext* file = nullptr;
  ASSERT_GE(avformat_alloc_output_context2(&file, nullptr, "mp4", path.c_str()), 0);
  const AVCodec* codec = avcodec_find_encoder(AV_CODEC_ID_MPEG4);
  AVCodecContext* c = avcodec_alloc_context3(codec);
  c->width = 64;
  c->height = 48;
  c->pix_fmt = AV_PIX_FMT_YUV420P;
  c->time_base = {1, 10};
  c->flags |= AV_CODEC_FLAG_GLOBAL_HEADER;
  ASSERT_GE(avcodec_open2(c, codec, nullptr), 0);
  AVStream* stream = avformat_new_stream(file, nullptr);
  avcodec_parameters_from_context(stream->codecpar, c);
  stream->time_base = c->time_base;
  ASSERT_GE(avio_open(&file->pb, path.c_str(), AVIO_FLAG_WRITE), 0);
  ASSERT_GE(avformat_write_header(file, nullptr), 0);
  AVFrame* frame = av_frame_alloc();
  frame->format = c->pix_fmt;
  frame->width = c->width;
  frame->height = c->height;
  av_frame_get_buffer(frame, 0);
  AVPacket* packet = av_packet_alloc();
  for (int i = 0; i <= 10; ++i) {
    av_frame_make_writable(frame);
    memset(frame->data[0], i < 5 ? 16 : 235, size_t(frame->linesize[0]) * 48);
    for (int plane : {1, 2}) memset(frame->data[plane], 128, size_t(frame->linesize[plane]) * 24);
    frame->pts = i;
    avcodec_send_frame(c, i < 10 ? frame : nullptr);
    while (avcodec_receive_packet(c, packet) == 0) {
      packet->duration = 1;
      av_packet_rescale_ts(packet, c->time_base, stream->time_base);
      av_interleaved_write_frame(file, packet);
    }
  }
  av_write_trailer(file);
  avio_closep(&file->pb);
  av_packet_free(&packet);
  av_frame_free(&frame);
  avcodec_free_context(&c);
  avformat_free_context(file);
}

struct Media : testing::Test {
  std::filesystem::path top = std::filesystem::path(testing::TempDir()) / ("media_" + std::to_string(::getpid()));
  std::string heard;
  Object* screen = nullptr;
  void SetUp() override {
    screen = &world::make("Screen");
    screen->add<Screen>();
  }
  void TearDown() override {
    world::clear();
    std::filesystem::remove_all(top);
  }
  template <class T>
  T& add() {
    Object& o = world::make("Media", *screen);
    T& t = o.add<T>();
    o.setSize({960, 640});
    return t;
  }
  int brightness() const {  // in the middle of the screen
    savePicture((top / "shot.png").string());
    SDL_Surface* shot = IMG_Load((top / "shot.png").c_str());
    const int at = shot->h / 2 * shot->pitch + shot->w / 2 * shot->format->BytesPerPixel;
    const int value = static_cast<const uint8_t*>(shot->pixels)[at];
    SDL_FreeSurface(shot);
    return value;
  }
};

TEST_F(Media, AFilmPlaysJumpsAndEnds) {
  std::filesystem::create_directories(top / "harbour");
  writeFilm((top / "harbour/film.mp4").string());
  assets::root() = top.string();
  Video& v = add<Video>();
  v.url = "harbour/film.mp4";
  v.finished.add([this] { heard += "end "; });
  EXPECT_NEAR(v.length(), 1, 0.01);
  v.play();
  for (int i = 0; i < 10; ++i) Loop::frame(0.02);
  EXPECT_LT(brightness(), 20);
  for (int i = 0; i < 20; ++i) Loop::frame(0.02);
  EXPECT_GT(brightness(), 235);
  v.seek(0.1);
  EXPECT_LT(brightness(), 20);
  for (int i = 0; i < 44; ++i) Loop::frame(0.02);
  EXPECT_EQ(heard, "");
  for (int i = 0; i < 60; ++i) Loop::frame(0.02);
  EXPECT_EQ(heard, "end ");
  EXPECT_GT(brightness(), 235);  // the last picture stays
  v.loop = true;
  v.play();
  for (int i = 0; i < 110; ++i) Loop::frame(0.02);
  EXPECT_EQ(heard, "end end end ");
}

TEST_F(Media, AFilmIsFetched) {
  std::filesystem::create_directories(top);
  writeFilm((top / "film.mp4").string());
  std::stringstream film;
  film << std::ifstream(top / "film.mp4").rdbuf();
  const Peer web([&](int fd) {
    Peer::readTo(fd, "\r\n\r\n");
    Peer::write(fd, "HTTP/1.1 200 OK\r\nConnection: close\r\n\r\n" + film.str());
  });
  Video& v = add<Video>();
  v.url = "http://127.0.0.1:" + std::to_string(web.port) + "/film.mp4";
  EXPECT_FALSE(v.isPlayable());
  v.play();
  for (int i = 0; i < 500 && v.time() == 0; ++i) {
    std::this_thread::sleep_for(std::chrono::milliseconds(2));
    Loop::frame(0.02);
  }
  EXPECT_TRUE(v.isPlayable());
  EXPECT_NEAR(v.length(), 1, 0.01);
}

TEST_F(Media, WhatIsNoFilmEndsToo) {
  std::filesystem::create_directories(top / "harbour");
  std::ofstream(top / "harbour/film.mp4") << "#EXTM3U\n#EXTINF:1,\nfile:///etc/hostname\n";
  assets::root() = top.string();
  for (const char* url : {"harbour/film.mp4", "harbour/none.mp4"}) {
    Video& v = add<Video>();
    v.url = url;
    EXPECT_FALSE(v.isPlayable());
    v.finished.add([this] { heard += "end "; });
    v.play();
  }
  for (int i = 0; i < 24; ++i) Loop::frame(0.02);
  EXPECT_EQ(heard, "");
  for (int i = 0; i < 3; ++i) Loop::frame(0.02);
  EXPECT_EQ(heard, "end end ");
}

TEST_F(Media, PagesTellWhatHappens) {
  WebView& v = add<WebView>();
  v.started.add([this](const std::string& url) { heard += "started " + url + ", "; });
  v.loaded.add([this](const std::string& url) { heard += "loaded " + url + ", "; });
  v.failed.add([this](const std::string& why) { heard += "failed: " + why + ", "; });
  v.message.add([this](const std::string& text) { heard += "message " + text + ", "; });
  webPages = {{.address = "https://pay.example/",
               .play =
                   [](WebView& w) {
    w.message("paid");
    w.open("app://back/ok");
  },
               .script = [](WebView& w, std::string_view s) { w.message("ran " + std::string(s)); }},
              {.address = "https://down.example/", .error = "no answer"}};
  const auto after = [&](std::string_view url) {
    v.open(url);
    EXPECT_EQ(heard, "");
    for (int i = 0; i < 5; ++i) Loop::frame(0.02);
    return std::exchange(heard, "");
  };
  EXPECT_EQ(after("https://pay.example/now"),
            "started https://pay.example/now, loaded https://pay.example/now, message paid, started app://back/ok, ");
  v.run("f()");
  EXPECT_EQ(std::exchange(heard, ""), "message ran f(), ");
  EXPECT_EQ(after("https://down.example/"), "started https://down.example/, failed: no answer, ");
  EXPECT_EQ(
      after("https://user:secret@help.example/rules?key=1"),
      "started https://user:secret@help.example/rules?key=1, loaded https://user:secret@help.example/rules?key=1, ");
  EXPECT_EQ(v.object().find("Page/Text")->get<Label>()->text, "help.example/rules");
  host::browsed.set([this](const std::string& url) { heard += "browser " + url + ", "; });
  v.object().find("Page/Open")->get<Button>()->click();
  EXPECT_EQ(std::exchange(heard, ""), "browser https://user:secret@help.example/rules?key=1, ");
  after("?user=1");
  EXPECT_EQ(v.object().find("Page/Text")->get<Label>()->text, "This page is not available.");
  const Ref<Object> leave = v.object().find("Page/Close");
  v.object().setSize({300, 700});  // as when a window changes its shape
  EXPECT_LT(leave->worldPos().x, v.object().corners()[2].x);
  EXPECT_GT(leave->worldPos().y, v.object().worldPos().y + 250);
  v.open("https://pay.example/late");
  v.close();
  for (int i = 0; i < 5; ++i) Loop::frame(0.02);
  EXPECT_EQ(heard, "");
  EXPECT_FALSE(v.object().find("Page"));
}

}  // namespace
}  // namespace eng
