#pragma once

#include <SDL.h>

#include <memory>
#include <span>
#include <string>
#include <vector>

namespace eng {

// The drawing library's renderer: the window's, or one in memory when there is none. Collects triangles that share a
// texture and a way of blending, and hands them over in one call.
class Renderer {
 public:
  static Renderer& get();  // made at its first use
  ~Renderer();

  SDL_Renderer* sdl() const { return m_sdl; }
  bool inMemory() const { return m_inMemory; }  // draws whole pixels only: rectangles without a turn are much cheaper
  int generation() const { return m_generation; }  // another one: all textures are lost

  enum Blend : uint8_t { Paints, Adds, Replaces };

  // Room for that many corners and corner numbers, which the caller fills; the numbers count from `first`.
  struct Room {
    SDL_Vertex* corners;
    int* numbers;
    int first;
  };
  Room add(SDL_Texture*, Blend, int corners, int numbers);
  void flush();
  void fill(const SDL_FRect&, SDL_Color, Blend);  // a call of its own: worth it only in memory

  void begin(SDL_Texture* target);  // none: the window
  void end();                       // back to what was drawn into before
  void clear(SDL_Color);
  std::string read(int width, int height);  // the pixels of the current target, 4 bytes each: red, green, blue, alpha

 private:
  friend struct WindowPart;
  explicit Renderer(SDL_Window*);
  static std::unique_ptr<Renderer>& slot();

  SDL_Renderer* m_sdl = nullptr;
  SDL_Surface* m_memory = nullptr;
  SDL_Texture* m_texture = nullptr;
  std::vector<SDL_Texture*> m_targets;
  std::vector<SDL_Vertex> m_corners;
  std::vector<int> m_numbers;
  int m_cornerCount = 0, m_numberCount = 0, m_generation = 0;
  Blend m_blend = Paints;
  bool m_inMemory = false;
};

}  // namespace eng
