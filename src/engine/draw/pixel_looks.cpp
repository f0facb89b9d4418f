#include <algorithm>
#include <array>

#include "engine/draw/pixels.h"

// Copies of a picture's pixels in other looks: without colours, and smeared by a fast movement.
namespace eng {
namespace {

int smearRows(Pixels::Look look, int height) {  // how far one pixel is drawn out, upwards and downwards
  return std::max(1, height * (look == Pixels::Blurred ? 8 : 19) / 100);
}

std::vector<uint32_t> greyed(std::vector<uint32_t> all) {
  for (uint32_t& p : all) {
    const uint32_t light = ((p >> 16 & 255) * 77 + (p >> 8 & 255) * 150 + (p & 255) * 29) >> 8;
    p = (p & 0xff000000) | light * 0x010101;
  }
  return all;
}

// Each pixel a mean of those above and below it, the near ones counting most and the invisible ones not at all. Every
// second row is enough of that.
std::vector<uint32_t> smeared(const std::vector<uint32_t>& from, int width, int height, int reach, int rows) {
  using Sums = std::array<int64_t, 4>;
  std::vector<uint32_t> to(size_t(width) * size_t(rows));
  std::vector<Sums> twice(size_t(height + 4 * reach + 2));  // sums of sums: any such mean is three of them
  for (int x = 0; x < width; ++x) {
    Sums once{};
    for (size_t i = 1; i < twice.size(); ++i) {
      const int y = int(i) - 1 - 2 * reach;
      const uint32_t p = y >= 0 && y < height ? from[size_t(y * width + x)] : 0, a = p >> 24;
      const Sums own{a, (p >> 16 & 255) * a, (p >> 8 & 255) * a, (p & 255) * a};
      for (size_t c = 0; c < 4; ++c) twice[i][c] = twice[i - 1][c] + (once[c] += own[c]);
    }
    for (int row = 0; row < rows; ++row) {
      const size_t first = size_t(row * 2), step = size_t(reach);
      Sums s;
      for (size_t c = 0; c < 4; ++c) s[c] = twice[first + 2 * step][c] - 2 * twice[first + step][c] + twice[first][c];
      if (s[0] == 0) continue;
      to[size_t(row * width + x)] =
          uint32_t(s[0] / (reach * reach) << 24 | s[1] / s[0] << 16 | s[2] / s[0] << 8 | s[3] / s[0]);
    }
  }
  spreadColors(to.data(), width, rows);
  return to;
}

}  // namespace

Pixels& Pixels::as(Look look) {
  if (m_target) return *this;
  std::unique_ptr<Pixels>& made = m_looks[look];
  if (!made) {
    made = std::make_unique<Pixels>(m_width, look == Grey ? m_height : (m_height + 1) / 2 + smearRows(look, m_height));
    made->m_source = this;
    made->m_look = look;
  }
  return *made;
}

float Pixels::reach() const {
  return m_source && m_look != Grey ? float(smearRows(m_look, m_source->m_height)) / float(m_source->m_height) : 0;
}

std::vector<uint32_t> Pixels::argb() const {
  if (m_source && m_look == Grey) return greyed(m_source->argb());
  if (m_source)
    return smeared(m_source->argb(), m_width, m_source->m_height, smearRows(m_look, m_source->m_height), m_height);
  std::vector<uint32_t> all(size_t(m_width) * size_t(m_height));
  if (m_file) {
    std::vector<Bitmap> read = m_file->take();
    if (!read.empty() && read[0].width == m_width && read[0].height == m_height) all = std::move(read[0].argb);
  } else if (!m_rgba.empty()) {
    SDL_ConvertPixels(m_width, m_height, SDL_PIXELFORMAT_RGBA32, m_rgba.data(), m_width * 4, SDL_PIXELFORMAT_ARGB8888,
                      all.data(), m_width * 4);
  }
  return all;
}

}  // namespace eng
