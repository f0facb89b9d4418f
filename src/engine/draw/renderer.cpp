#include "engine/draw/renderer.h"

#include <cstring>
#include <optional>
#include <string_view>
#include <utility>

#include "engine/core/ref.h"
#include "engine/draw/raster.h"

namespace eng {

// On the card or in memory. Only the screen of a window without a card has both: the first brings it to the window.
struct Texture {
  std::unique_ptr<SDL_Texture, decltype(&SDL_DestroyTexture)> sdl{nullptr, &SDL_DestroyTexture};
  std::optional<Raster> raster;
};

namespace {

// A desktop without a card offers OpenGL all the same, done by the processor at five times the cost of our own drawing.
// Only under X11 does a window take pixels without it; a driver that the user has named holds.
bool onlyImitatesACard(SDL_Renderer* made) {
  SDL_RendererInfo info;
  if (SDL_GetHint(SDL_HINT_RENDER_DRIVER) || SDL_GetCurrentVideoDriver() != std::string_view("x11")) return false;
  if (SDL_GetRendererInfo(made, &info) || !std::string_view(info.name).starts_with("opengl")) return false;
  constexpr unsigned kGlRenderer = 0x1F01;
  const auto ask = reinterpret_cast<const char* (*)(unsigned)>(SDL_GL_GetProcAddress("glGetString"));
  const char* name = ask ? ask(kGlRenderer) : nullptr;
  return name && (std::strstr(name, "llvmpipe") || std::strstr(name, "softpipe"));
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

Renderer::Renderer(SDL_Window* window) {
  static int made = 0;
  m_generation = ++made;
  m_inMemory = true;
  if (window) {
    SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");  // it goes off by itself once a driver is named
    SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
    m_sdl = SDL_CreateRenderer(window, -1, SDL_RENDERER_PRESENTVSYNC | SDL_RENDERER_TARGETTEXTURE);
    if (m_sdl && onlyImitatesACard(m_sdl)) {
      SDL_DestroyRenderer(std::exchange(m_sdl, nullptr));
      SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
    }
    if (!m_sdl) m_sdl = SDL_CreateRenderer(window, -1, SDL_RENDERER_SOFTWARE);
    if (!m_sdl) throw Error(std::string("no renderer: ") + SDL_GetError());
    SDL_RendererInfo info;
    SDL_GetRendererInfo(m_sdl, &info);
    m_inMemory = (info.flags & SDL_RENDERER_SOFTWARE) != 0;
  }
  if (m_inMemory) m_screen = std::make_unique<Texture>(Texture{.raster = Raster(1, 1)});
}

Renderer::~Renderer() {
  m_textures.clear();
  m_screen.reset();
  if (m_sdl) SDL_DestroyRenderer(m_sdl);
}

void Renderer::showIn(const SDL_Rect& part) {
  SDL_RenderSetViewport(m_sdl, &part);
  if (!m_inMemory) return;
  m_screen->raster.emplace(part.w, part.h);
  m_screen->sdl.reset(SDL_CreateTexture(m_sdl, SDL_PIXELFORMAT_RGB888, SDL_TEXTUREACCESS_STREAMING, part.w, part.h));
}

void Renderer::present() {
  flush();
  if (m_inMemory) {
    SDL_UpdateTexture(m_screen->sdl.get(), nullptr, m_screen->raster->row(0), m_screen->raster->width() * 4);
    SDL_RenderClear(m_sdl);  // the bars
    SDL_RenderCopy(m_sdl, m_screen->sdl.get(), nullptr, nullptr);
  }
  SDL_RenderPresent(m_sdl);
}

Texture* Renderer::make(int width, int height, bool isTarget) {
  if (width <= 0 || height <= 0) return nullptr;
  auto made = std::make_unique<Texture>();
  if (m_inMemory) {
    made->raster.emplace(width, height);
  } else {
    const auto access = isTarget ? SDL_TEXTUREACCESS_TARGET : SDL_TEXTUREACCESS_STATIC;
    made->sdl.reset(SDL_CreateTexture(m_sdl, SDL_PIXELFORMAT_ARGB8888, access, width, height));
    if (!made->sdl) return nullptr;
  }
  return m_textures.emplace_back(std::move(made)).get();
}

void Renderer::write(Texture& texture, const SDL_Rect& to, const void* argb, int pitch) {
  flush();
  if (!m_inMemory) {
    SDL_UpdateTexture(texture.sdl.get(), &to, argb, pitch);
    return;
  }
  const char* from = static_cast<const char*>(argb);
  for (int y = 0; y < to.h; ++y, from += pitch)
    std::memcpy(texture.raster->row(to.y + y) + to.x, from, size_t(to.w) * 4);
}

void Renderer::destroy(Texture* texture) {
  flush();
  std::erase_if(m_textures, [texture](const auto& one) { return one.get() == texture; });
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

void Renderer::rectangle(Texture* texture, Blend blend, const SDL_Vertex& a, const SDL_Vertex& b) {
  if (m_inMemory) {
    flush();
    if (texture) target()->raster->rectangle(*texture->raster, a, b, blend == Adds);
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
  if (m_numberCount && m_texture && m_inMemory) {
    Raster& into = *target()->raster;
    const auto corner = [this](int i) -> const SDL_Vertex& { return m_corners[size_t(m_numbers[size_t(i)])]; };
    for (int i = 0; i < m_numberCount; i += 3)
      into.triangle(*m_texture->raster, corner(i), corner(i + 1), corner(i + 2), m_blend == Adds);
  } else if (m_numberCount && m_texture) {
    SDL_SetTextureBlendMode(m_texture->sdl.get(), m_blend == Adds ? SDL_BLENDMODE_ADD : SDL_BLENDMODE_BLEND);
    SDL_RenderGeometry(m_sdl, m_texture->sdl.get(), m_corners.data(), m_cornerCount, m_numbers.data(), m_numberCount);
  }
  m_cornerCount = m_numberCount = 0;
}

void Renderer::begin(Texture* into) {
  flush();
  m_targets.push_back(into);
  if (!m_inMemory) SDL_SetRenderTarget(m_sdl, into ? into->sdl.get() : nullptr);
}

void Renderer::end() {
  flush();
  m_targets.pop_back();
  if (!m_inMemory) SDL_SetRenderTarget(m_sdl, target() ? target()->sdl.get() : nullptr);
}

void Renderer::clear(SDL_Color c) {
  flush();
  if (m_inMemory) return target()->raster->clear(c);
  SDL_SetRenderDrawColor(m_sdl, c.r, c.g, c.b, c.a);
  SDL_RenderClear(m_sdl);
}

std::string Renderer::read(int width, int height) {
  flush();
  std::string rgba(size_t(width) * size_t(height) * 4, '\0');
  if (m_inMemory) {
    const Raster& from = *target()->raster;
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
