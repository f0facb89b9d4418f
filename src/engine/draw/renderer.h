#pragma once

#include <SDL.h>

#include <memory>
#include <span>
#include <string>
#include <vector>

#include "engine/draw/tiles.h"

namespace eng {

struct Texture;  // the renderer's

// Draws with the window's graphics card, through the drawing library, or else in memory (raster.h). Collects triangles
// that share a texture and a way of blending, and hands them over in one call.
class Renderer {
 public:
  static Renderer& get();  // made at its first use
  ~Renderer();

  SDL_Renderer* sdl() const { return m_sdl; }  // none without a card
  bool inMemory() const { return !m_sdl; }     // there rectangles on whole pixels are much cheaper than other shapes
  int generation() const { return m_generation; }  // another one: all textures are lost

  Texture* make(int width, int height, bool isTarget = false);  // none: there is no room
  Texture* make(Bitmap&&);
  void write(Texture&, const SDL_Rect&, const void* argb, int pitch);
  void destroy(Texture*);

  enum Blend : uint8_t { Paints, Adds };

  // Room for that many corners and corner numbers, which the caller fills; the numbers count from `first`.
  struct Room {
    SDL_Vertex* corners;
    int* numbers;
    int first;
  };
  Room add(Texture*, Blend, int corners, int numbers);
  // An upright one, in the first corner's colour above and the second's below.
  void rectangle(Texture*, Blend, const SDL_Vertex& upperLeft, const SDL_Vertex& lowerRight);
  void flush();

  void begin(Texture* target);  // none: the window
  void end();                   // back to what was drawn into before
  void clear(SDL_Color);
  Raster& pixels();                         // in memory: the current target's, with all that was drawn
  std::string read(int width, int height);  // the pixels of the current target, 4 bytes each: red, green, blue, alpha

 private:
  friend struct WindowPart;
  explicit Renderer(SDL_Window*);
  static std::unique_ptr<Renderer>& slot();
  SDL_Point windowSize() const;
  void showIn(const SDL_Rect&);  // the part of the window that is drawn into
  void present();
  void showAnew() { m_isShown = false; }                                              // the window has lost its pixels
  Texture* target() const { return m_targets.empty() ? nullptr : m_targets.back(); }  // none: the window
  void draw(const Shape&);                                                            // in memory

  SDL_Window* m_window;
  SDL_Renderer* m_sdl = nullptr;
  std::vector<std::unique_ptr<Texture>> m_textures;
  std::vector<std::unique_ptr<Texture>> m_gone;  // destroyed, and yet in the picture that m_screen collects
  Tiles m_screen{1, 1};                          // in memory: what the window is to show
  SDL_Rect m_part{};                             // of the window
  Texture* m_texture = nullptr;
  std::vector<Texture*> m_targets;
  std::vector<SDL_Vertex> m_corners;
  std::vector<int> m_numbers;
  int m_cornerCount = 0, m_numberCount = 0, m_generation = 0;
  Blend m_blend = Paints;
  bool m_isShown = false;
};

}  // namespace eng
