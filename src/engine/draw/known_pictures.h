#pragma once

#include <optional>
#include <unordered_map>
#include <vector>

#include "engine/draw/shape.h"

namespace eng {

// What a window without a card has found out about the pictures that it shows again and again: through which parts of
// them nothing shows, and how they look in another size. Shapes here are upright rectangles.
class KnownPictures {
 public:
  // The parts of a shape that hide whatever lies below them.
  class Cover {
   public:
    bool hides(const SDL_Rect& pixels) const;  // which lie within the shape

   private:
    friend class KnownPictures;
    struct Side {
      float first = 0, step = 0;  // of the picture's pixels, for one of the window's
      int size = 0;
      std::pair<int, int> blocks(int from, int count) const;
    };
    Side m_across, m_down;
    const std::vector<int>* m_open = nullptr;
  };
  Cover coverOf(const Shape&);
  void takeStretched(Shape&);  // makes it one of the same look that is drawn sooner, if it can
  void endPicture();

 private:
  struct Stretched {
    std::optional<Raster> ready;
    int wanted = 0, last = 0;  // in how many of the window's pictures, and in which one
  };
  // For each picture since when it has been known, and how many blocks that aren't solid lie above and to the left of
  // each corner of a block.
  std::unordered_map<uint64_t, std::pair<int, std::vector<int>>> m_open;
  // Most scenes are lower than the window, and their pictures would be stretched anew each time.
  std::unordered_map<uint64_t, Stretched> m_stretched;
  size_t m_room = 0;  // that these take, in pixels
  int m_pictures = 0;
};

}  // namespace eng
