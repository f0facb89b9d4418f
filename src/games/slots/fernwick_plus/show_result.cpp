#include "games/slots/fernwick_plus/show_result.h"

#include "games/slots/common/reels/pay_lines.h"
#include "games/slots/common/reels/reel_set.h"

REGISTER_COMPONENT(FRWP_ShowResult)

using trucks::kLines;

void FRWP_ShowResult::setMultiples(std::vector<uint8_t> byReel, bool atOnce) {
  m_vecMultiple = std::move(byReel);
  m_isAtOnce = atOnce;
}

std::vector<int32_t> FRWP_ShowResult::loopSteps() const { return allSteps(); }

void FRWP_ShowResult::lightLine(int32_t entry) {
  entry < kLines ? m_Lines->Light(entry + 1) : m_LinesBack->Light(entry - kLines + 1);
}

void FRWP_ShowResult::closeLines(bool isDark) {
  m_Lines->Close(isDark);
  m_LinesBack->Close(isDark);
}

Ref<Picture> FRWP_ShowResult::wordAt(int cell) const {
  const size_t reel = size_t(cell / slot::kRows);
  const bool isInner = reel > 0 && reel < slot::kReels - 1;
  if (!isInner || reel >= m_vecMultiple.size() || WheelMgr->face()[size_t(cell)] != trucks::Wild) return {};
  const size_t word = size_t(m_vecMultiple[reel]) - 2;
  return word < m_vecMultipleWord.size() ? m_vecMultipleWord[word] : Ref<Picture>{};
}

void FRWP_ShowResult::showCell(int cell) {
  Truck_ShowResult::showCell(cell);
  if (cell < 0 || !wordAt(cell)) return;
  m_isAtOnce ? showWord(cell) : void(start(bringWord(cell)));
}

Routine FRWP_ShowResult::bringWord(int cell) {
  co_await seconds(8 / 30.0);
  m_isAtOnce = true;  // in the views that follow the wild has long begun
  showWord(cell);
}

void FRWP_ShowResult::showWord(int cell) {
  Object& word = *m_vecWildWord.at(size_t(cell));
  word.first<Image>()->picture = wordAt(cell);
  word.setActive(true);
}

void FRWP_ShowResult::showRecovered() {
  for (int cell = 0; cell < slot::kCells; ++cell)
    if (wordAt(cell)) showWord(cell);
}

void FRWP_ShowResult::clearCell(int cell) {
  Truck_ShowResult::clearCell(cell);
  m_vecWildWord.at(size_t(cell))->setActive(false);
}
