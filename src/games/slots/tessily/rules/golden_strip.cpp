#include "games/slots/tessily/rules/golden_strip.h"

#include <string_view>

#include "engine/core/number.h"

namespace TSL {

constexpr std::string_view kGoldenChain = "11100000001111111110000000111111";
constexpr size_t kGoldenID[] = {12, 15, 28, 0}, kNoneID[] = {4, 7, 20, 23};  // places within its runs

static uint8_t goldenChainAt(size_t index) { return kGoldenChain[index % kGoldenChain.size()] == '1'; }

GoldenStrip::GoldenStrip() { ResetUpperReel(); }

void GoldenStrip::SetReelShowNow(const Cells& cells) {
  m_queResult.clear();
  m_bisFinal = false;
  m_vecNowShow = {cells[0], cells[0], cells[1], cells[2], 0};
  ResetUpperReel();
}

void GoldenStrip::Stop(const Cells& cells) {
  const uint8_t top = m_vecNowShow.back(), first = cells[0] == 1;
  m_queResult = {top, top, first, first, first, cells[0], cells[1], cells[2]};
  m_bisFinal = true;
}

void GoldenStrip::advance() {
  m_vecNowShow.pop_front();
  if (!m_queResult.empty()) {
    m_vecNowShow.push_back(m_queResult.front());
    m_queResult.pop_front();
    return;
  }
  m_vecNowShow.push_back(goldenChainAt(m_iChainIndex++));
  if (m_bisFinal) ResetUpperReel();
  m_bisFinal = false;
}

void GoldenStrip::ResetUpperReel() {
  const int32_t pick = eng::Random::global().range(0, int32_t(std::size(kGoldenID)));
  m_vecNowShow[4] = isGolden(3);
  m_iChainIndex = isGolden(3) ? kGoldenID[pick] : kNoneID[pick];
}

}  // namespace TSL
