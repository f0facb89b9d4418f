/*
 * Times frames with many moving sprites and frames with fifty changing labels. Sprites keeps the
 * same moving spots twice, once as objects in the engine's world and once as plain SDL geometry,
 * and times a frame of each by turns within one iteration. RollingNumbers times the engine alone.
 * Both call useScreen before they build a scene, so that the screen's size stands by then, and
 * both leave the shared world empty.
 */
#include <benchmark/benchmark.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <cmath>
#include <cstdio>
#include <fstream>

#include "engine/core/text.h"
#include "engine/draw/painter.h"
#include "engine/draw/window.h"
#include "engine/service/device.h"

// Sprites of 50 pictures, each one moved before each frame: ours, and the bare drawing library with the same triangles
// in the same order. Run with SDL_VIDEODRIVER=offscreen to compare on OpenGL; without it each draws in memory by
// itself.
namespace eng {
namespace {

constexpr int kPictures = 50, kSide = 48, kWidth = 1280, kHeight = 720;

std::string pixelsOf(int picture) {
  std::string rgba;
  for (int y = 0; y < kSide; ++y)
    for (int x = 0; x < kSide; ++x) {
      const int dx = x - kSide / 2, dy = y - kSide / 2;
      rgba += char(picture * 5);
      rgba += char(x * 5);
      rgba += char(y * 5);
      // A disc of radius 24 is opaque and the corners are clear: at x = y = 0 the sum is 576 +
      // 576, which is not below 48 * 48 / 4 = 576.
      rgba += char(dx * dx + dy * dy < kSide * kSide / 4 ? 255 : 0);
    }
  return rgba;
}

struct Spot {
  float x, y, dx, dy;
  void move() {
    x += dx;
    y += dy;
    // Only the direction turns, the spot is not put back: from 1 a step of -3 leads to -2, and the
    // next step leads back to 1.
    if (x < 0 || x > kWidth) dx = -dx;
    if (y < 0 || y > kHeight) dy = -dy;
  }
};
std::vector<Spot> spots(int64_t count) {
  std::vector<Spot> all;
  // The fixed seed gives both kinds of sprites the same places and steps. Braces evaluate their
  // elements in order, so the four calls of next below take their numbers alike with every
  // compiler.
  uint32_t seed = 7;
  const auto next = [&](int end) {
    return float((seed = seed * 1664525u + 1013904223u) >> 8 & 0xffff) / 65536 * float(end);
  };
  for (int64_t i = 0; i < count; ++i) all.push_back({next(kWidth), next(kHeight), next(6) - 3, next(6) - 3});
  return all;
}

void useScreen() {
  // The static is set up on the first call, so the window is opened at most once however often the
  // benchmarks are entered.
  static const bool opened = [] {
    const char* driver = SDL_getenv("SDL_VIDEODRIVER");
    if (driver && std::string_view(driver) == "offscreen") openWindow("bench", {kWidth, kHeight});
    device().screen = {kWidth, kHeight};
    return true;
  }();
  (void)opened;
}

// All that was asked for has been drawn once a pixel can be read.
void finish(Renderer& out) { out.read(1, 1); }

class OurSprites {
 public:
  explicit OurSprites(int64_t count) : m_places(spots(count)) {
    Object& root = world::make("Screen");
    root.add<Screen>().height = kHeight;
    std::vector<Ref<Picture>> pictures;
    // One file serves for the pictures in turn and is removed after the last. The process number
    // keeps two runs apart.
    const std::string file = "/tmp/sprite_" + std::to_string(::getpid()) + ".png";
    for (int i = 0; i < kPictures; ++i) {
      Pixels::savePng(file, pixelsOf(i), kSide, kSide);
      std::ifstream in(file, std::ios::binary);
      pictures.push_back(Picture::decode(std::string(std::istreambuf_iterator<char>(in), {}), "sprite"));
    }
    std::remove(file.c_str());
    for (size_t i = 0; i < m_places.size(); ++i) {
      Object& o = world::make("Sprite", root);
      o.setSize({kSide, kSide});
      o.add<Image>().picture = pictures[i % kPictures];
      m_objects.push_back(&o);
    }
    m_camera = Camera::main();
  }
  ~OurSprites() { world::clear(); }

  void draw(Renderer& out) {
    for (size_t i = 0; i < m_places.size(); ++i) {
      m_places[i].move();
      // Spots count from a corner of the screen, objects from its middle: 640, 360 becomes 0, 0.
      // The moves come before the refresh, and the refresh before the drawing.
      m_objects[i]->setPos({m_places[i].x - kWidth / 2, m_places[i].y - kHeight / 2});
    }
    Stage::get().refresh();
    out.clear({0, 0, 0, 255});
    drawView(*m_camera, kWidth, kHeight);
  }

 private:
  std::vector<Spot> m_places;
  std::vector<Object*> m_objects;
  Ref<Camera> m_camera;
};

class BareSprites {
 public:
  BareSprites(int64_t count, SDL_Renderer* r) : m_places(spots(count)) {
    for (int i = 0; i < kPictures; ++i) {
      const std::string argb = pixelsOf(i);
      SDL_Texture* t = SDL_CreateTexture(r, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STATIC, kSide, kSide);
      SDL_UpdateTexture(t, nullptr, argb.data(), kSide * 4);
      SDL_SetTextureBlendMode(t, SDL_BLENDMODE_BLEND);
      m_textures.push_back(t);
    }
  }
  ~BareSprites() {
    for (SDL_Texture* t : m_textures) SDL_DestroyTexture(t);
  }

  void draw(SDL_Renderer* r) {
    SDL_SetRenderDrawColor(r, 0, 0, 0, 255);
    SDL_RenderClear(r);
    for (size_t i = 0; i < m_places.size(); ++i) {
      m_places[i].move();
      const float x = std::round(m_places[i].x - kSide / 2), y = std::round(m_places[i].y - kSide / 2);
      const SDL_Color white{255, 255, 255, 255};
      const SDL_Vertex v[] = {{{x, y}, white, {0, 0}},
                              {{x + kSide, y}, white, {1, 0}},
                              {{x + kSide, y + kSide}, white, {1, 1}},
                              {{x, y + kSide}, white, {0, 1}}};
      const int n[] = {0, 1, 2, 0, 2, 3};
      SDL_RenderGeometry(r, m_textures[i % kPictures], v, 4, n, 6);
    }
    // SDL queues what it is asked to draw. In memory finish() reads from another renderer than
    // this one, so the queue has to be emptied here for its work to be timed.
    SDL_RenderFlush(r);
  }

 private:
  std::vector<Spot> m_places;
  std::vector<SDL_Texture*> m_textures;
};

// The two draw in turn, so that whatever else the machine does meets both. "times_bare" is what matters.
void Sprites(benchmark::State& state) {
  useScreen();
  OurSprites ours(state.range(0));
  Renderer& out = Renderer::get();
  const std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> surface(
      SDL_CreateRGBSurfaceWithFormat(0, kWidth, kHeight, 32, SDL_PIXELFORMAT_ARGB8888), &SDL_FreeSurface);
  const std::unique_ptr<SDL_Renderer, decltype(&SDL_DestroyRenderer)> inMemory(
      SDL_CreateSoftwareRenderer(surface.get()), &SDL_DestroyRenderer);
  SDL_Renderer* library = out.inMemory() ? inMemory.get() : out.sdl();
  // Locals are destroyed in reverse order, so the textures go before the renderer that made them,
  // and that goes before its surface.
  BareSprites bare(state.range(0), library);
  Pixels target(kWidth, kHeight);
  out.begin(target.asTarget());
  std::vector<double> ourSecs, bareSecs;
  const auto timed = [&](std::vector<double>& to, auto&& draw) {
    const auto began = std::chrono::steady_clock::now();
    draw();
    finish(out);
    to.push_back(std::chrono::duration<double>(std::chrono::steady_clock::now() - began).count());
  };
  for (auto _ : state) {
    timed(bareSecs, [&] { bare.draw(library); });
    timed(ourSecs, [&] { ours.draw(out); });
    // Only our time counts as the iteration's time, which needs UseManualTime at the registration
    // below.
    state.SetIterationTime(ourSecs.back());
  }
  out.end();
  const auto median = [](std::vector<double>& all) {
    // Puts just the middle value in its place and reorders the rest, so it runs after the last
    // frame. Of four times it gives the third smallest.
    std::nth_element(all.begin(), all.begin() + long(all.size() / 2), all.end());
    return all[all.size() / 2];
  };
  state.counters["bare_ms"] = median(bareSecs) * 1000;
  state.counters["times_bare"] = median(ourSecs) / median(bareSecs);
}

// Fifty amounts that roll up: each frame has new texts.
void RollingNumbers(benchmark::State& state) {
  useScreen();
  Object& root = world::make("Screen");
  root.add<Screen>();
  std::vector<Label*> labels;
  for (int i = 0; i < 50; ++i) {
    Object& o = world::make("Amount", root);
    o.setSize({200, 40});
    // Five columns and ten rows; i / 5 is a whole number, so 7 gives column 2 and row 1, at 0,
    // -240.
    o.setPos({float(i % 5) * 200 - 400, float(i / 5) * 60 - 300});
    labels.push_back(&o.add<Label>());
  }
  Pixels target(kWidth, kHeight);
  Renderer& out = Renderer::get();
  const Ref<Camera> camera = Camera::main();
  out.begin(target.asTarget());
  int64_t amount = 1000000;
  for (auto _ : state) {
    amount += 137;
    for (Label* l : labels) l->text = text::number(amount, "N0");
    Stage::get().refresh();
    drawView(*camera, kWidth, kHeight);
    finish(out);
  }
  out.end();
  world::clear();
}

BENCHMARK(RollingNumbers)->Unit(benchmark::kMillisecond);
BENCHMARK(Sprites)->Arg(2000)->Arg(10000)->Unit(benchmark::kMillisecond)->UseManualTime();

}  // namespace
}  // namespace eng
