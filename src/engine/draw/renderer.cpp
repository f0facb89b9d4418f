#include "engine/draw/renderer.h"

#include <algorithm>
#include <cstring>
#include <filesystem>
#include <optional>
#include <string_view>
#include <utility>

#include "engine/core/ref.h"

namespace eng {

// On the card or in memory.
struct Texture {
  std::unique_ptr<SDL_Texture, decltype(&SDL_DestroyTexture)> sdl{nullptr, &SDL_DestroyTexture};
  std::optional<Raster> raster;
  uint64_t state = 0;  // in memory: tells its pixels from others, and from what they were before
};

namespace {

// A desktop without a card offers OpenGL all the same, done by the processor at five times the cost of our own drawing.
// Only under X11 does a window take pixels without it; a driver that the user has named holds.
bool isACard(SDL_Renderer* made) {
  SDL_RendererInfo info;
  if (SDL_GetRendererInfo(made, &info) || info.flags & SDL_RENDERER_SOFTWARE) return false;
  if (SDL_GetHint(SDL_HINT_RENDER_DRIVER) || SDL_GetCurrentVideoDriver() != std::string_view("x11")) return true;
  if (!std::string_view(info.name).starts_with("opengl")) return true;
  constexpr unsigned kGlRenderer = 0x1F01;
  const auto ask = reinterpret_cast<const char* (*)(unsigned)>(SDL_GL_GetProcAddress("glGetString"));
  const char* name = ask ? ask(kGlRenderer) : nullptr;
  return !name || !(std::strstr(name, "llvmpipe") || std::strstr(name, "softpipe"));
}

// Asking OpenGL brings 50 MB of it into memory, which stay there.
bool mayHaveACard() {
  const char* driver = SDL_GetHint(SDL_HINT_RENDER_DRIVER);
  if (driver) return driver != std::string_view("software");
  if (SDL_GetPlatform() != std::string_view("Linux") || SDL_GetCurrentVideoDriver() != std::string_view("x11"))
    return true;
  constexpr const char* kCards[] = {"/dev/dri", "/dev/nvidiactl", "/dev/dxg"};
  return std::ranges::any_of(kCards, [](const char* card) { return std::filesystem::exists(card); });
}

SDL_Renderer* cardFor(SDL_Window* window) {
  if (!mayHaveACard()) return nullptr;
  SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");  // it goes off by itself once a driver is named
  SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
  constexpr Uint32 kWanted = SDL_RENDERER_ACCELERATED | SDL_RENDERER_PRESENTVSYNC | SDL_RENDERER_TARGETTEXTURE;
  SDL_Renderer* made = SDL_CreateRenderer(window, -1, kWanted);
  if (made && !isACard(made)) SDL_DestroyRenderer(std::exchange(made, nullptr));
  return made;
}

uint64_t anotherState() {
  static uint64_t last = 0;
  return ++last;
}

}  // namespace

std::unique_ptr<Renderer>& Renderer::slot() {
  static auto* r = new std::unique_ptr<Renderer>;  // textures may outlive the end of the program's main part
  return *r;
}

Renderer& Renderer::get() {
  if (!slot()) slot().reset(new Renderer(nullptr));
  return *slot();
}

Renderer::Renderer(SDL_Window* window) : m_window(window) {
  static int made = 0;
  m_generation = ++made;
  if (!window) return;
  m_sdl = cardFor(window);
  if (m_sdl) return;
  // Or the library would bring our pixels to the window through such an OpenGL after all.
  if (SDL_GetCurrentVideoDriver() == std::string_view("x11")) SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
  if (!SDL_GetWindowSurface(window)) throw Error(std::string("nothing can be drawn in the window: ") + SDL_GetError());
}

Renderer::~Renderer() {
  m_textures.clear();
  if (m_sdl) SDL_DestroyRenderer(m_sdl);
}

SDL_Point Renderer::windowSize() const {
  SDL_Point size{};
  if (m_sdl)
    SDL_GetRendererOutputSize(m_sdl, &size.x, &size.y);
  else
    SDL_GetWindowSizeInPixels(m_window, &size.x, &size.y);
  return size;
}

void Renderer::showIn(const SDL_Rect& part) {
  if (m_sdl) {
    SDL_RenderSetViewport(m_sdl, &part);
    return;
  }
  m_screen = Tiles(part.w, part.h);
  m_part = part;
  m_isShown = false;
}

void Renderer::present() {
  flush();
  if (m_sdl) return SDL_RenderPresent(m_sdl);
  std::vector<SDL_Rect> changed = m_screen.draw();
  const Raster& from = m_screen.raster();
  if (!m_isShown) changed = {{0, 0, from.width(), from.height()}};
  SDL_Surface* to = SDL_GetWindowSurface(m_window);
  if (changed.empty() || !to) return;
  if (!m_isShown) SDL_FillRect(to, nullptr, SDL_MapRGB(to->format, 0, 0, 0));  // the bars
  SDL_Surface* picture = SDL_CreateRGBSurfaceWithFormatFrom(
      const_cast<uint32_t*>(from.row(0)), from.width(), from.height(), 32, from.width() * 4, SDL_PIXELFORMAT_RGB888);
  for (SDL_Rect& part : changed) {
    SDL_Rect at{m_part.x + part.x, m_part.y + part.y, part.w, part.h};
    SDL_BlitSurface(picture, &part, to, &at);
    part = at;
  }
  SDL_FreeSurface(picture);
  if (m_isShown)
    SDL_UpdateWindowSurfaceRects(m_window, changed.data(), int(changed.size()));
  else
    SDL_UpdateWindowSurface(m_window);
  m_isShown = true;
}

Texture* Renderer::make(int width, int height, bool isTarget) {
  if (width <= 0 || height <= 0) return nullptr;
  auto made = std::make_unique<Texture>();
  if (inMemory()) {
    made->raster.emplace(width, height);
    made->state = anotherState();
  } else {
    const auto access = isTarget ? SDL_TEXTUREACCESS_TARGET : SDL_TEXTUREACCESS_STATIC;
    made->sdl.reset(SDL_CreateTexture(m_sdl, SDL_PIXELFORMAT_ARGB8888, access, width, height));
    if (!made->sdl) return nullptr;
  }
  Texture* texture = m_textures.emplace_back(std::move(made)).get();
  if (isTarget && !inMemory()) {  // a card gives it whatever pixels were there
    begin(texture);
    clear({0, 0, 0, 0});
    end();
  }
  return texture;
}

Texture* Renderer::make(Bitmap&& pixels) {
  if (inMemory()) {
    auto made = std::make_unique<Texture>();
    made->raster.emplace(std::move(pixels));
    made->state = anotherState();
    return m_textures.emplace_back(std::move(made)).get();
  }
  Texture* texture = make(pixels.width, pixels.height);
  if (texture) write(*texture, {0, 0, pixels.width, pixels.height}, pixels.argb.data(), pixels.width * 4);
  return texture;
}

void Renderer::write(Texture& texture, const SDL_Rect& to, const void* argb, int pitch) {
  flush();
  if (m_sdl) {
    SDL_UpdateTexture(texture.sdl.get(), &to, argb, pitch);
    return;
  }
  texture.state = anotherState();
  const char* from = static_cast<const char*>(argb);
  for (int y = 0; y < to.h; ++y, from += pitch)
    std::memcpy(texture.raster->row(to.y + y) + to.x, from, size_t(to.w) * 4);
}

void Renderer::destroy(Texture* texture) {
  flush();
  const auto it = std::ranges::find(m_textures, texture, &std::unique_ptr<Texture>::get);
  if (it == m_textures.end()) return;
  if (!m_screen.isEmpty()) m_gone.push_back(std::move(*it));
  m_textures.erase(it);
}

Renderer::Room Renderer::add(Texture* texture, Blend blend, int corners, int numbers) {
  if (texture != m_texture || blend != m_blend) {
    flush();
    m_texture = texture;
    m_blend = blend;
  }
  const int first = m_cornerCount, number = m_numberCount;
  m_cornerCount += corners;
  m_numberCount += numbers;
  if (size_t(m_cornerCount) > m_corners.size()) m_corners.resize(size_t(m_cornerCount) * 2);
  if (size_t(m_numberCount) > m_numbers.size()) m_numbers.resize(size_t(m_numberCount) * 2);
  return {&m_corners[size_t(first)], &m_numbers[size_t(number)], first};
}

void Renderer::draw(const Shape& shape) {
  Texture* into = target();
  if (!into) return m_screen.add(shape);
  shape.draw(*into->raster);
  into->state = mixed(into->state, shape.hash());
}

void Renderer::rectangle(Texture* texture, Blend blend, const SDL_Vertex& a, const SDL_Vertex& b) {
  if (inMemory()) {
    flush();
    if (texture) draw({&*texture->raster, texture->state, {a, b}, false, blend == Adds});
    return;
  }
  const Room room = add(texture, blend, 4, 6);
  room.corners[0] = a;
  room.corners[1] = {{b.position.x, a.position.y}, a.color, {b.tex_coord.x, a.tex_coord.y}};
  room.corners[2] = b;
  room.corners[3] = {{a.position.x, b.position.y}, b.color, {a.tex_coord.x, b.tex_coord.y}};
  const int f = room.first;
  int* n = room.numbers;
  n[0] = f, n[1] = f + 1, n[2] = f + 2, n[3] = f, n[4] = f + 2, n[5] = f + 3;
}

void Renderer::flush() {
  const int count = std::exchange(m_numberCount, 0), corners = std::exchange(m_cornerCount, 0);
  if (!count || !m_texture) return;
  if (inMemory()) {
    const auto corner = [this](int i) -> const SDL_Vertex& { return m_corners[size_t(m_numbers[size_t(i)])]; };
    for (int i = 0; i < count; i += 3)
      draw({&*m_texture->raster, m_texture->state, {corner(i), corner(i + 1), corner(i + 2)}, true, m_blend == Adds});
  } else {
    SDL_SetTextureBlendMode(m_texture->sdl.get(), m_blend == Adds ? SDL_BLENDMODE_ADD : SDL_BLENDMODE_BLEND);
    SDL_RenderGeometry(m_sdl, m_texture->sdl.get(), m_corners.data(), corners, m_numbers.data(), count);
  }
}

void Renderer::begin(Texture* into) {
  flush();
  m_targets.push_back(into);
  if (m_sdl) SDL_SetRenderTarget(m_sdl, into ? into->sdl.get() : nullptr);
}

void Renderer::end() {
  flush();
  m_targets.pop_back();
  if (m_sdl) SDL_SetRenderTarget(m_sdl, target() ? target()->sdl.get() : nullptr);
}

void Renderer::clear(SDL_Color c) {
  flush();
  if (Texture* into = target(); into && into->raster) {
    into->raster->clear(c);
    into->state = mixed(uint64_t(into->raster->width()) << 32 | uint64_t(into->raster->height()),
                        uint64_t(c.r) << 24 | uint64_t(c.g) << 16 | uint64_t(c.b) << 8 | c.a);
    return;
  }
  if (inMemory()) {
    m_screen.clear(c);
    m_gone.clear();
    return;
  }
  SDL_SetRenderDrawColor(m_sdl, c.r, c.g, c.b, c.a);
  SDL_RenderClear(m_sdl);
}

Raster& Renderer::pixels() {
  flush();
  return *target()->raster;
}

std::string Renderer::read(int width, int height) {
  flush();
  std::string rgba(size_t(width) * size_t(height) * 4, '\0');
  if (inMemory()) {
    if (!target()) m_screen.draw();
    const Raster& from = target() ? *target()->raster : m_screen.raster();
    SDL_ConvertPixels(std::min(width, from.width()), std::min(height, from.height()), SDL_PIXELFORMAT_ARGB8888,
                      from.row(0), from.width() * 4, SDL_PIXELFORMAT_RGBA32, rgba.data(), width * 4);
    return rgba;
  }
  const SDL_Rect all{0, 0, width, height};
  if (SDL_RenderReadPixels(m_sdl, &all, SDL_PIXELFORMAT_RGBA32, rgba.data(), width * 4))
    throw Error(std::string("cannot read what was drawn: ") + SDL_GetError());
  return rgba;
}

}  // namespace eng
