#pragma once

#include "engine/assets/asset.h"

namespace eng {

struct Picture : Asset {
  Vec2 size, pivot{0.5f, 0.5f};
  std::array<float, 4> border{};
  std::string texture;                                                       // pixels; border: left, bottom, right, top
  static Ref<Picture> decode(std::string_view file, std::string_view name);  // an icon; none when it is no picture
  static Ref<Picture> make(std::string_view name, int width, int height);    // transparent; for films and the like
  void fill(std::string_view rgba);  // all its pixels, 4 bytes each, from the upper left corner by rows
};
struct Atlas : Asset {
  float pixelSize = 1;
  std::vector<Ref<Picture>> pictures;
  Ref<Picture> find(std::string_view name) const;
};  // in stored order
struct Font : Asset {};  // a typeface, or pictures by letter ("x120"); letters without a picture are skipped
struct Material : Asset {
  bool adds = false;
  float brightness = 1;  // adds: light instead of paint
  std::array<float, 4> value(std::string_view key) const;
  void set(std::string_view key, std::array<float, 4>);
  Ref<Material> copy() const;
};

}  // namespace eng
