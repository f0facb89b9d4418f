#pragma once

#include <array>
#include <cstddef>
#include <cstdint>
#include <deque>
#include <vector>

namespace TSL {

// Which of a reel's five places have a golden background while it runs: long runs from a chain, and after Stop a
// lead-in that joins them to the result without a stray cell. Place 0 lies below the window, 4 above it.
class GoldenStrip {
 public:
  using Cells = std::array<uint8_t, 3>;  // from the bottom up; 1 is golden

  GoldenStrip();
  bool isGolden(size_t place) const { return m_vecNowShow.at(place) == 1; }
  void SetReelShowNow(const Cells&);
  void Stop(const Cells&);  // nine advances later they are in the window
  void advance();

 private:
  void ResetUpperReel();

  std::deque<uint8_t> m_vecNowShow{1, 1, 0, 0, 0}, m_queResult;
  size_t m_iChainIndex = 0;
  bool m_bisFinal = false;  // the next cell of the chain continues the result's top one
};

}  // namespace TSL
