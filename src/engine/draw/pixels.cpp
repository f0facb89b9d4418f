#include "engine/draw/pixels.h"

#include <SDL_image.h>

#include <algorithm>
#include <cstring>
#include <memory>
#include <vector>

#include "engine/core/clock.h"
#include "engine/core/ref.h"
#include "engine/draw/renderer.h"
#include "engine/draw/window.h"

namespace eng {

// A big texture, filled in shelves: each row of pictures is as high as its first one.
struct Sheet {
  static constexpr int rim = 1, side = 1024;
  struct Gap {
    int x, width;
  };
  struct Shelf {
    int y, height;
    std::vector<Gap> gaps;
  };
  Texture* texture = nullptr;
  std::vector<Shelf> shelves;
  int top = 0;

  bool place(int width, int height, SDL_Rect& at) {
    for (Shelf& s : shelves) {
      if (s.height < height || s.height > height * 5 / 4 + 4) continue;
      for (Gap& g : s.gaps)
        if (g.width >= width) {
          at = {g.x, s.y, width, height};
          g.x += width;
          g.width -= width;
          return true;
        }
    }
    if (top + height > side) return false;
    shelves.push_back({top, height, {{width, side - width}}});
    at = {0, top, width, height};
    top += height;
    return true;
  }

  void free(const SDL_Rect& at) {
    const auto s = std::find_if(shelves.begin(), shelves.end(), [&](const Shelf& one) { return one.y == at.y; });
    if (s == shelves.end()) return;
    auto& gaps = s->gaps;
    auto next = std::find_if(gaps.begin(), gaps.end(), [&](const Gap& g) { return g.x > at.x; });
    next = gaps.insert(next, {at.x, at.w});
    if (next + 1 != gaps.end() && next->x + next->width == (next + 1)->x) {
      next->width += (next + 1)->width;
      gaps.erase(next + 1);
    }
    if (next != gaps.begin() && (next - 1)->x + (next - 1)->width == next->x) {
      (next - 1)->width += next->width;
      gaps.erase(next);
    }
    while (!shelves.empty() && shelves.back().gaps.size() == 1 && shelves.back().gaps[0].width == side) {
      top = shelves.back().y;
      shelves.pop_back();
    }
  }
};

namespace {

std::vector<std::unique_ptr<Sheet>>& sheets() {
  static auto* all = new std::vector<std::unique_ptr<Sheet>>;
  return *all;
}

// In memory nothing is drawn in one go, and what shares a texture could only leave together.
bool standsAlone(int width, int height) {
  return Renderer::get().inMemory() || std::max(width, height) + 2 * Sheet::rim > Sheet::side / 3;
}

Patch textureOf(Bitmap b) {
  if (!standsAlone(b.width, b.height)) return putIntoTexture(b.argb.data(), b.width, b.height, b.width * 4);
  Patch p;
  p.texture = Renderer::get().make(std::move(b));
  return p;
}

int bigEndian(const unsigned char* b, int bytes) {
  int v = 0;
  for (int i = 0; i < bytes; ++i) v = v << 8 | b[i];
  return v;
}

int littleEndian(const unsigned char* b, int bytes) {
  uint32_t v = 0;
  for (int i = bytes - 1; i >= 0; --i) v = v << 8 | b[i];
  return int(v & 0x7fffffff);
}

bool isWebp(std::string_view file) {
  return file.size() >= 30 && file.starts_with("RIFF") && file.substr(8, 7) == "WEBPVP8";
}

bool isWhole(std::string_view file) {
  if (isWebp(file))
    return size_t(littleEndian(reinterpret_cast<const unsigned char*>(file.data()) + 4, 4)) + 8 <= file.size();
  return file.rfind(file.starts_with('\xff') ? "\xff\xd9" : "IEND") != file.npos;
}

// Width and height without decoding the picture.
bool readHead(std::string_view file, int& width, int& height) {
  const auto* b = reinterpret_cast<const unsigned char*>(file.data());
  if (file.size() > 24 && !std::memcmp(b, "\x89PNG\r\n\x1a\n", 8)) {
    width = bigEndian(b + 16, 4);
    height = bigEndian(b + 20, 4);
  } else if (isWebp(file) && b[15] == 'X') {  // with alpha
    width = littleEndian(b + 24, 3) + 1;
    height = littleEndian(b + 27, 3) + 1;
  } else if (isWebp(file) && b[15] == 'L') {  // without loss
    width = (littleEndian(b + 21, 4) & 0x3fff) + 1;
    height = (littleEndian(b + 21, 4) >> 14 & 0x3fff) + 1;
  } else if (isWebp(file)) {
    width = littleEndian(b + 26, 2) & 0x3fff;
    height = littleEndian(b + 28, 2) & 0x3fff;
  } else if (file.size() > 4 && b[0] == 0xff && b[1] == 0xd8) {
    for (size_t i = 2; i + 9 < file.size() && b[i] == 0xff;) {
      const int mark = b[i + 1];
      if (mark >= 0xc0 && mark <= 0xcf && mark != 0xc4 && mark != 0xc8 && mark != 0xcc) {
        height = bigEndian(b + i + 5, 2);
        width = bigEndian(b + i + 7, 2);
        break;
      }
      i += 2 + size_t(bigEndian(b + i + 2, 2));
    }
  }
  constexpr int kLongestSide = 4096;  // a small file from a server may claim gigabytes of pixels
  return width > 0 && height > 0 && width <= kLongestSide && height <= kLongestSide;
}

}  // namespace

Patch putIntoTexture(const void* argb, int width, int height, int pitch) {
  constexpr int rim = Sheet::rim;
  const int w = width + 2 * rim, h = height + 2 * rim;
  Patch p;
  if (standsAlone(width, height)) {
    p.texture = Renderer::get().make(width, height);
    if (p.texture) Renderer::get().write(*p.texture, {0, 0, width, height}, argb, pitch);
    return p;
  }
  for (const auto& s : sheets())
    if (s->place(w, h, p.room)) {
      p.sheet = s.get();
      break;
    }
  if (!p.sheet) {
    auto s = std::make_unique<Sheet>();
    s->texture = Renderer::get().make(Sheet::side, Sheet::side);
    if (!s->texture) return {};
    s->place(w, h, p.room);
    p.sheet = s.get();
    sheets().push_back(std::move(s));
  }

  std::vector<uint32_t> rimmed(size_t(w) * size_t(h));  // its edge pixels once more around it
  for (int y = 0; y < h; ++y) {
    const auto* from = reinterpret_cast<const uint32_t*>(static_cast<const char*>(argb) +
                                                         std::ptrdiff_t(std::clamp(y - rim, 0, height - 1)) * pitch);
    uint32_t* to = &rimmed[size_t(y) * size_t(w)];
    std::memcpy(to + rim, from, size_t(width) * 4);
    to[0] = from[0];
    to[w - 1] = from[width - 1];
  }
  Renderer::get().write(*p.sheet->texture, p.room, rimmed.data(), w * 4);

  constexpr float whole = Sheet::side;
  p.texture = p.sheet->texture;
  p.left = float(p.room.x + rim) / whole;
  p.top = float(p.room.y + rim) / whole;
  p.right = float(p.room.x + rim + width) / whole;
  p.bottom = float(p.room.y + rim + height) / whole;
  return p;
}

void takeFromTexture(Patch& p) {
  if (p.sheet) {
    p.sheet->free(p.room);
    if (p.sheet->shelves.empty()) {
      Renderer::get().destroy(p.sheet->texture);
      std::erase_if(sheets(), [&p](const auto& each) { return each.get() == p.sheet; });
    }
  } else if (p.texture) {
    Renderer::get().destroy(p.texture);
  }
  p = {};
}

Pixels* Pixels::ofFile(std::string_view name, std::string_view bytes) {
  int width = 0, height = 0;
  if (!readHead(bytes, width, height)) throw Error("neither WebP, PNG nor JPEG");
  if (!isWhole(bytes)) throw Error("its end is missing");
  auto* p = new Pixels(width, height);
  p->m_name = name;
  p->m_file = std::make_shared<Reading>(std::string(bytes), Reading::Whole);
  if (s_ahead) {
    p->m_file->ahead();
    coming().push_back(p);
  }
  return p;
}

Pixels::Pixels(int width, int height) : m_width(width), m_height(height) {}

Pixels::~Pixels() {
  std::erase(coming(), this);
  drop();
}

std::vector<Pixels*>& Pixels::coming() {
  static auto* all = new std::vector<Pixels*>;
  return *all;
}

void Pixels::bringSome() {
  const uint64_t end = SDL_GetPerformanceCounter() + SDL_GetPerformanceFrequency() / 500;
  auto& all = coming();
  for (size_t i = 0; i < all.size() && SDL_GetPerformanceCounter() < end;) {
    Pixels* p = all[i];
    const std::shared_ptr<Reading>& reading = p->m_halving ? p->m_halving : p->m_file;
    const Reading::State state = reading ? reading->state() : Reading::Taken;
    if (state < Reading::Done) {
      ++i;
      continue;
    }
    all.erase(all.begin() + long(i));
    if (state == Reading::Taken) continue;
    p->patch();
    if (p->m_halving) p->keepSmaller(std::exchange(p->m_halving, {})->take());
  }
}

std::vector<Pixels*>& Pixels::present() {
  static auto* all = new std::vector<Pixels*>;
  return *all;
}

void Pixels::dropUnseen(size_t most) {
  constexpr int kRecent = 120;  // frames
  ++s_frame;
  size_t all = 0;
  for (const Pixels* p : present()) all += p->bytes();
  while (all > most) {
    Pixels* oldest = *std::ranges::min_element(present(), {}, &Pixels::m_lastFrame);
    if (oldest->m_lastFrame + kRecent > s_frame) return;
    all -= oldest->bytes();
    oldest->letGo();
  }
}

void Pixels::letGo() {
  drop();
  m_generation = -1;
  m_file = std::make_shared<Reading>(m_file->file(), Reading::Whole);
  m_isFaint = !m_faint.argb.empty();
}

bool Pixels::isComingBack() {
  if (!windowOpen() || m_file->state() >= Reading::Done) return false;
  if (m_generation == s_current) return true;
  m_patch = textureOf(m_faint);
  m_generation = s_current;
  m_file->hurry();
  coming().push_back(this);
  return true;
}

bool Pixels::isAtHand() {
  if (!m_file || m_file->state() == Reading::Taken) return true;
  m_file->hurry();
  std::erase(coming(), this);
  coming().insert(coming().begin(), this);
  return false;
}

void Pixels::drop() {
  std::erase(present(), this);
  if (m_generation == s_current) {
    for (Patch& p : m_smaller) takeFromTexture(p);
    takeFromTexture(m_patch);
  }
  m_patch = {};
  m_smaller.clear();
  m_halving.reset();
}

const Patch& Pixels::smaller(float shrink) {
  const Patch& whole = patch();
  if (m_isFaint) return whole;
  size_t level = 0;
  while (shrink <= 0.5f && level < 5) {
    shrink *= 2;
    ++level;
  }
  if (m_smaller.empty() && m_file && windowOpen()) {  // the whole one serves for the few frames that they take
    if (!m_halving) {
      m_halving = std::make_shared<Reading>(m_file->file(), Reading::Halves);
      m_halving->hurry();
      coming().push_back(this);
    }
    return whole;
  }
  if (m_smaller.empty()) keepSmaller(Bitmap{m_width, m_height, argb()}.halves());
  const Patch& p = m_smaller[std::min(level, m_smaller.size()) - 1];
  return p.texture ? p : whole;
}

void Pixels::keepSmaller(std::vector<Bitmap> halves) {
  for (Bitmap& half : halves) m_smaller.push_back(textureOf(std::move(half)));
  if (m_smaller.empty()) m_smaller.emplace_back();
}

void Pixels::forget() {
  sheets().clear();
  ++s_current;
}

void Pixels::upload() {
  if (m_isFaint && isComingBack()) return;
  if (std::exchange(m_isFaint, false)) drop();
  const bool keep = !m_source && m_generation == s_current && m_patch.texture && !m_patch.sheet;
  m_stale = false;
  if (!keep) drop();
  m_generation = s_current;
  if (m_source) {
    m_patch = putIntoTexture(argb().data(), m_width, m_height, m_width * 4);
    return;
  }
  if (m_file) {
    std::vector<Bitmap> read = m_file->take();
    if (read.empty()) {
      log::write(log::Failure, m_name + ": the picture's file is broken");
      read.push_back({m_width, m_height, std::vector<uint32_t>(size_t(m_width) * size_t(m_height), 0x80808080)});
    }
    findSides(read[0]);
    if (m_faint.argb.empty()) m_faint = read[0].faint();
    m_patch = textureOf(std::move(read[0]));
    if (m_patch.texture) present().push_back(this);
    return;
  }
  if (!keep) m_patch.texture = Renderer::get().make(m_width, m_height, m_target);
  if (!m_patch.texture) throw Error(std::string("no room for a picture: ") + SDL_GetError());
  if (m_rgba.empty() && (keep || m_target)) return;
  m_rgba.resize(size_t(m_width) * size_t(m_height) * 4);
  std::string argb(m_rgba.size(), '\0');
  SDL_ConvertPixels(m_width, m_height, SDL_PIXELFORMAT_RGBA32, m_rgba.data(), m_width * 4, SDL_PIXELFORMAT_ARGB8888,
                    argb.data(), m_width * 4);
  Renderer::get().write(*m_patch.texture, {0, 0, m_width, m_height}, argb.data(), m_width * 4);
  if (m_target) m_rgba = {};
}

void Pixels::findSides(const Bitmap& b) {
  constexpr int kStrips = 16, kRim = 3;  // pixels: filtering and smaller copies reach over the edge
  const auto isVisible = [](uint32_t argb) { return argb >> 24 != 0; };
  m_sides.assign(kStrips, {1, 0});
  for (int y = 0; y < b.height; ++y) {
    const uint32_t *row = &b.argb[size_t(y) * size_t(b.width)], *end = row + b.width;
    const uint32_t* first = std::find_if(row, end, isVisible);
    if (first == end) continue;
    while (!isVisible(end[-1])) --end;
    Vec2& sides = m_sides[size_t(y * kStrips / b.height)];
    sides.x = std::min(sides.x, std::max(0.f, float(first - row - kRim) / float(b.width)));
    sides.y = std::max(sides.y, std::min(1.f, float(end - row + kRim) / float(b.width)));
  }
}

Vec2 Pixels::sides(float top, float bottom) const {
  if (m_sides.empty()) return {0, 1};
  const auto strips = float(m_sides.size());
  Vec2 all{1, 0};
  for (auto i = size_t(std::max(0.f, top * strips - 0.1f)); i < m_sides.size() && float(i) < bottom * strips + 0.1f;
       ++i)
    all = {std::min(all.x, m_sides[i].x), std::max(all.y, m_sides[i].y)};
  return all;
}

void Pixels::fill(std::string_view rgba) {
  if (rgba.size() != size_t(m_width) * size_t(m_height) * 4)
    throw Error("a picture is filled with the wrong number of bytes");
  if (m_file) drop();
  m_isFaint = false;
  m_file.reset();
  m_halving.reset();
  m_sides.clear();
  for (auto& look : m_looks) look.reset();
  m_rgba = rgba;
  m_stale = true;
}

Texture* Pixels::asTarget() {
  if (!m_target) {
    drop();
    m_isFaint = false;
    m_file.reset();
    m_target = m_stale = true;
  }
  return patch().texture;
}

bool Pixels::savePng(const std::string& file, std::string_view rgba, int width, int height) {
  SDL_Surface* s = SDL_CreateRGBSurfaceWithFormatFrom(const_cast<char*>(rgba.data()), width, height, 32, width * 4,
                                                      SDL_PIXELFORMAT_RGBA32);
  const bool done = s && IMG_SavePNG(s, file.c_str()) == 0;
  SDL_FreeSurface(s);
  return done;
}

}  // namespace eng
