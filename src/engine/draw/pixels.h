#pragma once

#include <SDL.h>

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/geometry.h"
#include "engine/draw/reading.h"

namespace eng {

struct Sheet;
struct Texture;

// Where pixels lie in a texture. On a card small ones share big textures, so that many pictures are drawn in one go.
struct Patch {
  Texture* texture = nullptr;
  float left = 0, top = 0, right = 1, bottom = 1;  // in the texture, 0 to 1
  Sheet* sheet = nullptr;                          // none: it has the texture for itself
  SDL_Rect room{};                                 // in the sheet, with the rim
};
Patch putIntoTexture(const void* argb, int width, int height, int pitch);  // texture none: there is no room
void takeFromTexture(Patch&);

// One picture's pixels, from the file to the graphics memory. Files are decoded when they are first drawn, so a run
// without a screen never does; they are kept as they came, for the case that the graphics memory is lost.
class Pixels {
 public:
  static Pixels* ofFile(std::string_view name, std::string_view bytes);  // throws unless it is a PNG or JPEG
  Pixels(int width, int height);                                         // transparent, to be filled
  ~Pixels();
  Pixels(const Pixels&) = delete;
  Pixels& operator=(const Pixels&) = delete;

  int width() const { return m_width; }
  int height() const { return m_height; }
  const Patch& patch() {  // ready to be drawn with
    m_lastFrame = s_frame;
    if (m_generation != s_current || m_stale || m_isFaint) upload();
    return m_patch;
  }
  // The same for places where a pixel becomes `shrink` of one: below a half there are smaller copies, or it would
  // flicker.
  const Patch& patch(float shrink) {
    return shrink > 0.5f || !(m_file || m_source) || shrink <= 0 ? patch() : smaller(shrink);
  }

  bool isAtHand();  // its file has been read and brought; if not, that is done next

  // The same picture in another look, made when it is first drawn. What a camera draws into has none.
  enum Look : uint8_t { Grey, Blurred, Smeared };
  Pixels& as(Look);
  float reach() const;  // how far a blurred one stands out above and below, as a share of its source's height

  void fill(std::string_view rgba);
  Vec2 sides(float top, float bottom) const;  // as Canvas has it
  Texture* asTarget();                        // to draw into: a texture of its own

  static void forget();                        // all textures are lost
  static void readAhead() { s_ahead = true; }  // from now on files are read by another thread, as soon as they come
  static void bringSome();                     // of those to the graphics memory, for 2 ms
  // Of files' pictures, those drawn longest ago leave the graphics memory until `most` bytes stay. One that is drawn
  // again is blurred for the few frames in which another thread reads it.
  static void dropUnseen(size_t most);
  static bool areComing() { return !coming().empty(); }
  static bool savePng(const std::string& file, std::string_view rgba, int width, int height);

 private:
  void upload();
  const Patch& smaller(float shrink);
  void keepSmaller(std::vector<Bitmap>);
  void findSides(const Bitmap&);
  void drop();
  std::vector<uint32_t> argb() const;  // by rows from the top
  static std::vector<Pixels*>& coming();
  static std::vector<Pixels*>& present();  // from files, in the graphics memory
  size_t bytes() const { return size_t(m_width) * size_t(m_height) * (m_smaller.empty() ? 12 : 16) / 3; }
  void letGo();
  bool isComingBack();
  static inline int s_current = 0, s_frame = 0;
  static inline bool s_ahead = false;

  std::shared_ptr<Reading> m_file, m_halving;  // the second one while its smaller copies are made
  std::unique_ptr<Pixels> m_looks[3];
  const Pixels* m_source = nullptr;  // of which this is a look
  Look m_look = Grey;
  std::string m_name, m_rgba;
  Patch m_patch;
  Bitmap m_faint;                // a small copy, in plain memory
  std::vector<Patch> m_smaller;  // half as large each time
  std::vector<Vec2> m_sides;     // of what is visible, in strips from the top; none: not known
  int m_width = 0, m_height = 0, m_generation = -1, m_lastFrame = 0;
  bool m_stale = true, m_target = false;
  bool m_isFaint = false;  // it was let go, and has not come back
};

}  // namespace eng
