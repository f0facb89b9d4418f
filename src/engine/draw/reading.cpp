#include "engine/draw/reading.h"

#include <SDL_image.h>

#include <deque>
#include <thread>
#include <utility>

namespace eng {

namespace {

constexpr int64_t kMostReady = 32 << 20;  // bytes of pixels that may wait to be taken

struct ReadingList {
  std::mutex lock;
  std::condition_variable told;
  std::deque<std::weak_ptr<Reading>> waiting;
  int64_t ready = 0;
  static ReadingList& it() {
    static auto* l = new ReadingList;  // its thread may still run when the program ends
    return *l;
  }
};

void countReady(const SDL_Surface* pixels, int sign) {
  if (!pixels) return;
  ReadingList& list = ReadingList::it();
  {
    const std::lock_guard hold(list.lock);
    list.ready += int64_t(pixels->pitch) * pixels->h * sign;
  }
  list.told.notify_one();
}

}  // namespace

void spreadColors(uint32_t* argb, int width, int height) {
  constexpr uint32_t alpha = 0xff000000u;
  for (int y = 0; y < height; ++y) {
    uint32_t* row = argb + size_t(y) * size_t(width);
    for (int x = 0; x < width; ++x) {
      if (row[x] & alpha) continue;
      uint32_t near = 0;
      if (x > 0 && (row[x - 1] & alpha))
        near = row[x - 1];
      else if (x + 1 < width && (row[x + 1] & alpha))
        near = row[x + 1];
      else if (y > 0 && (row[x - width] & alpha))
        near = row[x - width];
      else if (y + 1 < height && (row[x + width] & alpha))
        near = row[x + width];
      row[x] = near & ~alpha;
    }
  }
}

Reading::~Reading() {
  countReady(m_pixels, -1);
  SDL_FreeSurface(m_pixels);
}

void Reading::ahead(const std::shared_ptr<Reading>& r) {
  ReadingList& list = ReadingList::it();
  static const bool begun = (IMG_Init(IMG_INIT_PNG | IMG_INIT_JPG | IMG_INIT_WEBP), std::thread(work).detach(), true);
  (void)begun;
  {
    const std::lock_guard hold(list.lock);
    list.waiting.push_back(r);
  }
  list.told.notify_one();
}

void Reading::work() {
  ReadingList& list = ReadingList::it();
  for (;;) {
    std::shared_ptr<Reading> next;
    {
      std::unique_lock hold(list.lock);
      list.told.wait(hold, [&] { return !list.waiting.empty() && list.ready < kMostReady; });
      next = list.waiting.front().lock();
      list.waiting.pop_front();
    }
    if (next) next->read();
  }
}

void Reading::read() {
  {
    const std::lock_guard hold(m_lock);
    if (m_state != Waiting) return;
    m_state = Running;
  }
  SDL_Surface* file = IMG_Load_RW(SDL_RWFromConstMem(m_file.data(), int(m_file.size())), 1);
  SDL_Surface* pixels = file ? SDL_ConvertSurfaceFormat(file, SDL_PIXELFORMAT_ARGB8888, 0) : nullptr;
  SDL_FreeSurface(file);
  if (pixels && pixels->pitch == pixels->w * 4)
    spreadColors(static_cast<uint32_t*>(pixels->pixels), pixels->w, pixels->h);
  countReady(pixels, 1);
  {
    const std::lock_guard hold(m_lock);
    m_pixels = pixels;
    m_state = Done;
  }
  m_told.notify_all();
}

bool Reading::done() {
  const std::lock_guard hold(m_lock);
  return m_state == Done;
}

SDL_Surface* Reading::take() {
  {
    const std::lock_guard hold(m_lock);
    if (m_state == Taken) m_state = Waiting;  // once more: the graphics memory was lost
  }
  read();
  std::unique_lock hold(m_lock);
  m_told.wait(hold, [&] { return m_state == Done; });
  m_state = Taken;
  countReady(m_pixels, -1);
  return std::exchange(m_pixels, nullptr);
}

}  // namespace eng
