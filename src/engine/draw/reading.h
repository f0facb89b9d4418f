#pragma once

#include <condition_variable>
#include <memory>
#include <mutex>
#include <string>

#include "engine/draw/bitmap.h"

namespace eng {

// A picture's file on its way to pixels. With a window, other threads read it before it is first drawn, so that what
// appears in the middle of a game does not hold up the frame.
class Reading : public std::enable_shared_from_this<Reading> {
 public:
  enum Sizes : uint8_t { Whole, Halves };
  enum State : uint8_t { Waiting, Running, Done, Taken };

  Reading(std::string file, Sizes sizes) : m_file(std::move(file)), m_sizes(sizes) {}
  ~Reading();
  const std::string& file() const { return m_file; }
  void ahead();  // hands it to the other threads
  void hurry();  // the same, before all that are merely read ahead
  State state();
  std::vector<Bitmap> take();  // waits, or reads it itself if nobody has begun; none: it is broken

 private:
  static void startThreads();
  static void work();
  void read();
  const std::string m_file;
  const Sizes m_sizes;
  std::mutex m_lock;
  std::condition_variable m_told;
  State m_state = Waiting;
  std::vector<Bitmap> m_pixels;
  bool m_isHurried = false;
};

}  // namespace eng
