#pragma once

#include <algorithm>
#include <cstdint>
#include <cstdlib>

// Which pictures of its list a frame animation plays, and which one is on show.
struct FrameRange {
  int32_t m_iStartIndex = 0, m_iEndIndex = 0;  // it may run backwards; both 0: all

  int32_t CurrentFrame() const { return mIndex; }

 protected:
  int32_t length(size_t pictures) {
    settle(pictures);
    return std::abs(m_iEndIndex - m_iStartIndex) + 1;
  }
  bool step(size_t pictures) {  // true: the pass has ended, and the next one begins
    settle(pictures);
    const bool back = m_iEndIndex < m_iStartIndex;
    mIndex += back ? -1 : 1;
    const bool ends = back ? mIndex < m_iEndIndex : mIndex > m_iEndIndex;
    if (ends) mIndex = m_iStartIndex;
    return ends;
  }
  int32_t mIndex = 0;

 private:
  void settle(size_t pictures) {
    m_iStartIndex = std::max(m_iStartIndex, 0);
    m_iEndIndex = std::max(m_iEndIndex, 0);
    if (m_iStartIndex == 0 && m_iEndIndex == 0) m_iEndIndex = std::max(int32_t(pictures) - 1, 0);
  }
};
