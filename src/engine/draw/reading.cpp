#include "engine/draw/reading.h"

#include <SDL_image.h>

#include <algorithm>
#include <deque>
#include <thread>
#include <utility>

namespace eng {

namespace {

constexpr int64_t kMostReady = 32 << 20;  // bytes of pixels that may wait to be taken

struct ReadingList {
  std::mutex lock;
  std::condition_variable told;
  std::deque<std::weak_ptr<Reading>> hurried, waiting;
  int64_t ready = 0;
  static ReadingList& it() {
    static auto* l = new ReadingList;  // its thread may still run when the program ends
    return *l;
  }
};

void countReady(const std::vector<Bitmap>& pixels, int sign) {
  if (pixels.empty()) return;
  ReadingList& list = ReadingList::it();
  {
    const std::lock_guard hold(list.lock);
    for (const Bitmap& b : pixels) list.ready += int64_t(b.argb.size()) * 4 * sign;
  }
  list.told.notify_one();
}

void enter(std::deque<std::weak_ptr<Reading>>& queue, std::weak_ptr<Reading> reading) {
  ReadingList& list = ReadingList::it();
  {
    const std::lock_guard hold(list.lock);
    queue.push_back(std::move(reading));
  }
  list.told.notify_one();
}

}  // namespace

Reading::~Reading() { countReady(m_pixels, -1); }

void Reading::startThreads() {
  [[maybe_unused]] static const bool begun = [] {
    IMG_Init(IMG_INIT_PNG | IMG_INIT_JPG | IMG_INIT_WEBP);
    for (unsigned i = std::clamp(std::thread::hardware_concurrency() / 2, 1u, 3u); i > 0; --i)
      std::thread(work).detach();
    return true;
  }();
}

void Reading::ahead() {
  startThreads();
  enter(ReadingList::it().waiting, weak_from_this());
}

void Reading::hurry() {
  startThreads();
  if (!std::exchange(m_isHurried, true)) enter(ReadingList::it().hurried, weak_from_this());
}

void Reading::work() {
  ReadingList& list = ReadingList::it();
  for (;;) {
    std::shared_ptr<Reading> next;
    {
      std::unique_lock hold(list.lock);
      list.told.wait(hold, [&] { return !list.hurried.empty() || (!list.waiting.empty() && list.ready < kMostReady); });
      auto& queue = list.hurried.empty() ? list.waiting : list.hurried;
      next = queue.front().lock();
      queue.pop_front();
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
  std::vector<Bitmap> pixels;
  if (Bitmap whole = Bitmap::ofFile(m_file); m_sizes == Halves)
    pixels = whole.halves();
  else if (!whole.argb.empty())
    pixels.push_back(std::move(whole));
  countReady(pixels, 1);
  {
    const std::lock_guard hold(m_lock);
    m_pixels = std::move(pixels);
    m_state = Done;
  }
  m_told.notify_all();
}

Reading::State Reading::state() {
  const std::lock_guard hold(m_lock);
  return m_state;
}

std::vector<Bitmap> Reading::take() {
  {
    const std::lock_guard hold(m_lock);
    if (m_state == Taken) m_state = Waiting;  // once more: the graphics memory was lost
  }
  read();
  std::unique_lock hold(m_lock);
  m_told.wait(hold, [&] { return m_state == Done; });
  m_state = Taken;
  countReady(m_pixels, -1);
  return std::exchange(m_pixels, {});
}

}  // namespace eng
