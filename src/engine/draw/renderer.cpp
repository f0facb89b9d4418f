#include "engine/draw/renderer.h"

#include "engine/core/ref.h"

namespace eng {

namespace {

SDL_BlendMode modeOf(Renderer::Blend blend) {
  if (blend == Renderer::Replaces) return SDL_BLENDMODE_NONE;
  return blend == Renderer::Adds ? SDL_BLENDMODE_ADD : SDL_BLENDMODE_BLEND;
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
  SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");  // it goes off by itself once a driver is named
  SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
  if (window) {
    m_sdl = SDL_CreateRenderer(window, -1, SDL_RENDERER_PRESENTVSYNC | SDL_RENDERER_TARGETTEXTURE);
    if (!m_sdl) m_sdl = SDL_CreateRenderer(window, -1, SDL_RENDERER_SOFTWARE);
  } else {  // everything is drawn into textures, so the surface itself may be tiny
    m_memory = SDL_CreateRGBSurfaceWithFormat(0, 8, 8, 32, SDL_PIXELFORMAT_ARGB8888);
    m_sdl = SDL_CreateSoftwareRenderer(m_memory);
  }
  if (!m_sdl) throw Error(std::string("no renderer: ") + SDL_GetError());
  SDL_RendererInfo info;
  SDL_GetRendererInfo(m_sdl, &info);
  m_inMemory = (info.flags & SDL_RENDERER_SOFTWARE) != 0;
}

Renderer::~Renderer() {
  if (m_sdl) SDL_DestroyRenderer(m_sdl);
  if (m_memory) SDL_FreeSurface(m_memory);
}

Renderer::Room Renderer::add(SDL_Texture* texture, Blend blend, int corners, int numbers) {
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

void Renderer::flush() {
  if (!m_numberCount) return;
  const SDL_BlendMode mode = modeOf(m_blend);
  if (m_texture)
    SDL_SetTextureBlendMode(m_texture, mode);
  else
    SDL_SetRenderDrawBlendMode(m_sdl, mode);
  SDL_RenderGeometry(m_sdl, m_texture, m_corners.data(), m_cornerCount, m_numbers.data(), m_numberCount);
  m_cornerCount = m_numberCount = 0;
}

void Renderer::fill(const SDL_FRect& area, SDL_Color c, Blend blend) {
  flush();
  SDL_SetRenderDrawBlendMode(m_sdl, modeOf(blend));
  SDL_SetRenderDrawColor(m_sdl, c.r, c.g, c.b, c.a);
  SDL_RenderFillRectF(m_sdl, &area);
}

void Renderer::begin(SDL_Texture* target) {
  flush();
  m_targets.push_back(SDL_GetRenderTarget(m_sdl));
  SDL_SetRenderTarget(m_sdl, target);
}

void Renderer::end() {
  flush();
  SDL_SetRenderTarget(m_sdl, m_targets.back());
  m_targets.pop_back();
}

void Renderer::clear(SDL_Color c) {
  flush();
  SDL_SetRenderDrawColor(m_sdl, c.r, c.g, c.b, c.a);
  SDL_RenderClear(m_sdl);
}

std::string Renderer::read(int width, int height) {
  flush();
  std::string rgba(size_t(width) * size_t(height) * 4, '\0');
  const SDL_Rect all{0, 0, width, height};
  if (SDL_RenderReadPixels(m_sdl, &all, SDL_PIXELFORMAT_RGBA32, rgba.data(), width * 4))
    throw Error(std::string("cannot read what was drawn: ") + SDL_GetError());
  return rgba;
}

}  // namespace eng
