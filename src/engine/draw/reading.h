#pragma once

#include <SDL.h>

#include <condition_variable>
#include <memory>
#include <mutex>
#include <string>

namespace eng {

// A picture's file on its way to pixels. With a window, another thread reads it before it is first drawn, so that what
// appears in the middle of a game does not hold up the frame.
class Reading {
 public:
  explicit Reading(std::string file) : m_file(std::move(file)) {}
  ~Reading();
  static void ahead(const std::shared_ptr<Reading>&);  // hands it to the other thread
  bool done();
  SDL_Surface* take();  // waits, or reads it itself if nobody has begun; none: it is broken

 private:
  static void work();
  void read();
  std::string m_file;
  std::mutex m_lock;
  std::condition_variable m_told;
  enum State : uint8_t { Waiting, Running, Done, Taken } m_state = Waiting;
  SDL_Surface* m_pixels = nullptr;
};

// Linear filtering reads over the edge of what is opaque: gives the invisible pixels there their neighbours' colour.
void spreadColors(uint32_t* argb, int width, int height);

}  // namespace eng
