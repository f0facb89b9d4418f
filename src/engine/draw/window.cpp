#include "engine/draw/window.h"

#include <SDL.h>
#ifdef __GLIBC__
#include <malloc.h>
#endif

#include <algorithm>
#include <cmath>

#include "engine/core/clock.h"
#include "engine/draw/cover.h"
#include "engine/draw/loose.h"
#include "engine/draw/painter.h"
#include "engine/draw/typeface.h"
#include "engine/service/device.h"

namespace eng {

void drawScreen(int width, int height) {
  Camera::main();  // there is always one
  const auto cameras = Camera::all();
  Stage::get().refresh();
  Renderer& out = Renderer::get();
  for (const Ref<Camera>& c : cameras) {
    if (!c->target || !c->target->pixels) continue;
    Pixels& into = *c->target->pixels;
    out.begin(into.asTarget());
    if (c->clear.a > 0) out.clear({0, 0, 0, 0});
    drawView(*c, into.width(), into.height());
    out.end();
  }
  out.clear({0, 0, 0, 255});
  const auto covers = [&](const Camera& c) {
    return !c.target && coverIn(Stage::get().items(), View::of(c, width, height), c.layers).has_value();
  };
  size_t first = cameras.empty() ? 0 : cameras.size() - 1;
  while (first > 0 && !covers(*cameras[first])) --first;
  for (size_t i = first; i < cameras.size(); ++i)
    if (!cameras[i]->target) drawView(*cameras[i], width, height);
}

struct WindowPart {
  static inline SDL_Window* window = nullptr;
  static inline bool isAside = false;
  static inline bool upright = false;  // as it was opened or turned
  static inline Vec2 size{1, 1};       // in pixels
  static inline Vec2 unturned;         // the size before it was turned; 0 0: it is not
  static inline float bar = 0;         // above the screen, and below it

  static void useRenderer(SDL_Window* w) {  // the old one takes all textures along
    Renderer::slot().reset();
    Pixels::forget();
    if (w) Renderer::slot().reset(new Renderer(w));
  }

  static void takeSize() {
    const auto [w, h] = Renderer::get().windowSize();
    if (w <= 0 || h <= 0) return;
    size = {float(w), float(h)};
    const int high = upright ? h : std::min(h, w * 9 / 16);
    const SDL_Rect screen{0, (h - high) / 2, w, high};
    Renderer::get().showIn(screen);
    bar = float(screen.y);
    device().screen = {float(w), float(high)};
    device().safeArea = {0, 0, float(w), float(high)};
  }

  // What the window's inside may fill of its display.
  static SDL_Rect room(Vec2 otherwise) {
    SDL_Rect all{0, 0, int(otherwise.x), int(otherwise.y)};
    SDL_GetDisplayUsableBounds(SDL_GetWindowDisplayIndex(window), &all);
    int top = 0, left = 0, bottom = 0, right = 0;
    SDL_GetWindowBordersSize(window, &top, &left, &bottom, &right);
    return {all.x + left, all.y + top, all.w - left - right, all.h - top - bottom};
  }

  // The window takes the screen's new shape around its middle, as large as the display allows and wholly on it; turned
  // back it is as large as it was.
  static void turn(bool isUpright) {
    if (!window) return;
    upright = isUpright;
    const SDL_Rect in = room(device().screen);
    Vec2 to = std::exchange(unturned, {});
    if (to == Vec2{}) {
      unturned = size;
      to = device().screen;
      to = to * std::min({1.f, float(in.w) / to.x, float(in.h) / to.y});
    }
    int x = 0, y = 0;
    SDL_GetWindowPosition(window, &x, &y);
    x = std::max(in.x, std::min(x + int(size.x - to.x) / 2, in.x + in.w - int(to.x)));
    y = std::max(in.y, std::min(y + int(size.y - to.y) / 2, in.y + in.h - int(to.y)));
    SDL_SetWindowMinimumSize(window, 180, 180);
    SDL_SetWindowSize(window, int(to.x), int(to.y));
    SDL_SetWindowPosition(window, x, y);
    SDL_SetWindowMinimumSize(window, upright ? 180 : 320, upright ? 320 : 180);
    takeSize();
  }

  static void putAside(bool on) {
    if (std::exchange(isAside, on) != on) attempt(nullptr, "host::paused", [on] { host::paused(on); });
  }

  static void readEvents() {
    if (!window) return;
    SDL_Event e;
    while (window && SDL_PollEvent(&e)) {
      const int what = e.type == SDL_WINDOWEVENT ? e.window.event : SDL_WINDOWEVENT_NONE;
      if (what == SDL_WINDOWEVENT_SIZE_CHANGED) takeSize();
      if (what == SDL_WINDOWEVENT_EXPOSED) Renderer::get().showAnew();
      if (what == SDL_WINDOWEVENT_MINIMIZED) putAside(true);
      if (what == SDL_WINDOWEVENT_RESTORED) putAside(false);
      if (e.type == SDL_RENDER_DEVICE_RESET) {
        useRenderer(window);
        takeSize();
      }
      if (windowEvent) windowEvent(&e);
      if (e.type == SDL_QUIT) {
        bool stays = false;
        attempt(nullptr, "host::closing", [&] { host::closing(stays); });
        if (!stays) closeWindow();
      }
    }
  }

  static void frame() {
    if (window) {
      const Vec2 s = device().screen;
      drawScreen(int(s.x), int(s.y));
      Renderer::get().present();
      static bool seen = false;
      if (!seen && !Stage::get().items().empty()) {
        seen = true;
        log::write(log::Info, "The first picture is on the screen");
      }
      constexpr size_t kMostPictures = 96 << 20;
      Pixels::dropUnseen(kMostPictures);
      Pixels::bringSome();
    }
    Typeface::tidy();
    dropLoose();
  }
};

namespace {

// The drawing library would rather draw where nobody sees it than say that there is no screen.
void useScreen() {
  if (SDL_GetPlatform() == std::string_view("Linux") && !SDL_getenv("SDL_VIDEODRIVER")) {
    const char* driver = SDL_getenv("DISPLAY") ? "x11" : SDL_getenv("WAYLAND_DISPLAY") ? "wayland" : nullptr;
    if (!driver) throw Error("there is no screen to open a window on: neither DISPLAY nor WAYLAND_DISPLAY is set");
    SDL_SetHint(SDL_HINT_VIDEODRIVER, driver);
  }
  if (SDL_InitSubSystem(SDL_INIT_VIDEO))
    throw Error(std::string("there is no screen to open a window on: ") + SDL_GetError());
}

const bool windowSteps = (Loop::add(Loop::Arrivals, &WindowPart::readEvents), Loop::add(Loop::Draw, &WindowPart::frame),
                          host::turned.add(&WindowPart::turn), true);
}  // namespace

void openWindow(std::string_view title, Vec2 size) {
  if (WindowPart::window) throw Error("there is a window already");
  useScreen();
  SDL_Window* w = SDL_CreateWindow(std::string(title).c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                                   int(size.x), int(size.y), SDL_WINDOW_RESIZABLE);
  if (!w) throw Error(std::string("no window: ") + SDL_GetError());
  SDL_SetWindowMinimumSize(w, 320, 180);
  WindowPart::useRenderer(w);
  WindowPart::window = w;
  WindowPart::upright = size.y > size.x;
  WindowPart::unturned = {};
  Pixels::readAhead();
#ifdef __GLIBC__
  mallopt(M_MMAP_THRESHOLD, 256 << 10);  // what pictures took goes back to the system at once, without leaving holes
#endif
  WindowPart::takeSize();
}

Vec2 screenPixel(Vec2 inWindow) {
  return {inWindow.x * WindowPart::size.x, device().screen.y + WindowPart::bar - inWindow.y * WindowPart::size.y};
}

bool windowOpen() { return WindowPart::window != nullptr; }

void closeWindow() {
  if (!WindowPart::window) return;
  WindowPart::useRenderer(nullptr);
  SDL_DestroyWindow(std::exchange(WindowPart::window, nullptr));
}

void drawUnseen() {
  const int w = int(device().screen.x), h = int(device().screen.y);
  Pixels all(w, h);
  Renderer::get().begin(all.asTarget());
  drawScreen(w, h);
  Renderer::get().end();
}

void savePicture(std::string_view file) {
  const int w = int(device().screen.x), h = int(device().screen.y);
  Renderer& out = Renderer::get();
  // In memory turned shapes have hard steps: drawn twice as large and shrunk, they look as they do in a window.
  const int fine = out.inMemory() ? 2 : 1;
  Pixels all(w * fine, h * fine);
  out.begin(all.asTarget());
  drawScreen(w * fine, h * fine);
  const std::string big = out.read(w * fine, h * fine);
  out.end();
  std::string rgba(size_t(w) * size_t(h) * 4, '\xff');
  for (size_t y = 0; y < size_t(h); ++y)
    for (size_t x = 0; x < size_t(w); ++x)
      for (size_t c = 0; c < 3; ++c) {
        int sum = 0;
        for (size_t i = 0; i < size_t(fine * fine); ++i)
          sum += uint8_t(
              big[((y * size_t(fine) + i / size_t(fine)) * size_t(w * fine) + x * size_t(fine) + i % size_t(fine)) * 4 +
                  c]);
        rgba[(y * size_t(w) + x) * 4 + c] = char((sum + fine * fine / 2) / (fine * fine));
      }
  if (!Pixels::savePng(std::string(file), rgba, w, h)) throw Error("cannot write " + std::string(file));
}

}  // namespace eng
