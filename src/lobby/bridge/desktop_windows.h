#pragma once

#include <string>
#include <vector>

#include "engine/core/geometry.h"

// Two programs of one desktop hand each other a short text with a number, in a block of 512 bytes.
struct CopyData {
  static constexpr size_t kSize = 512;
  int32_t type = 0;
  std::string block;
};

// The windows of the desktop, the client's own among them, for MFCSendData. Where a host program may start the client,
// the start-up sets `here`; on this device there is no such host, and it stays none. A window is a number above 0.
class DesktopWindows {
 public:
  static inline DesktopWindows* here = nullptr;

  virtual ~DesktopWindows() = default;
  virtual int32_t find(const std::string& title) = 0;                // 0: there is none
  virtual void send(int32_t to, int32_t from, const CopyData&) = 0;  // until the other window has dealt with it
  virtual void toFront(int32_t window) = 0;
  virtual void toCorner(int32_t window) = 0;  // the screen's upper left one
  virtual void resize(int32_t window, eng::Vec2 size) = 0;
  virtual void cover(int32_t window) = 0;  // the whole screen, without a title bar
  virtual void run(const std::string& program, const std::vector<std::string>& words) = 0;  // throws
};
