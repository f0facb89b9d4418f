#include "games/slots/common/long_symbols/reel.h"

#include <algorithm>

#include "games/slots/common/long_symbols/rules/protocol.h"

REGISTER_COMPONENT(LongReel)

namespace {

constexpr int32_t kFiller =
    long_symbols::SymbolNum::DEF_SYMBOL_SPECIAL_EIGHT;  // two of them on either side of a long one

// Where what stands round the strip's long symbol begins.
int32_t longSymbolOn(const std::vector<int8_t>& strip) {
  const auto at = std::search_n(strip.begin(), strip.end(), 2, kFiller);
  return int32_t(at == strip.end() ? strip.size() - 1 : size_t(at - strip.begin()));
}

}  // namespace

LongReel::LongReel() {
  m_arrBigSymbol.fill(long_symbols::SymbolNum::DEF_SYMBOL_MAX);
  m_vecStopSymbol.resize(9);
}

int LongReel::pieceOf(int32_t symbol) const {
  const auto piece = std::ranges::find(m_arrBigSymbol, symbol);
  return piece == m_arrBigSymbol.end() ? 0 : int(piece - m_arrBigSymbol.begin()) + 1;
}

void LongReel::setStopSymbols(int32_t top, int32_t middle, int32_t bottom) {
  ColumnReel::setStopSymbols(top, middle, bottom);
  const int piece = pieceOf(bottom);
  if (!m_bIsInFree || piece == 0) return;
  const auto below = std::copy(m_arrBigSymbol.begin() + piece, m_arrBigSymbol.end(), m_vecStopSymbol.begin() + kRows);
  std::fill_n(below, 2, kFiller);
}

void LongReel::feed() {
  if (m_bIsInFree && isStopping() &&
      pieceOf(symbolAt(Top)) == 3) {  // it has only begun to come, and is taken out again
    show(Top, kFiller);
    show(Above, kFiller);
    return m_free.goTo(std::max(int32_t(m_free.symbols.size()) - 3, 0));
  }
  ColumnReel::feed();
  const int piece = pieceOf(symbolAt(Middle));
  if (m_bIsInFree || piece < 2) return;
  show(Top, m_arrBigSymbol[size_t(piece - 2)]);  // a piece brings the others, whatever the strip says
  completeAbove();
}

bool LongReel::completeAbove() {
  const int piece = pieceOf(symbolAt(Top));
  if (piece > 0) show(Above, piece == 1 ? kFiller : m_arrBigSymbol[size_t(piece - 2)]);
  return piece > 0;
}

// So that the next spin goes on cleanly from the face.
void LongReel::land() {
  if (!m_bIsInFree) return feed();
  const int32_t before = longSymbolOn(m_free.symbols);
  if (completeAbove()) return m_free.goTo(before + (pieceOf(symbolAt(Top)) == 3 ? 4 : 1));
  if (pieceOf(m_free.due()) == 0) return m_free.goTo(m_free.index + 1);
  show(Above, kFiller);
  m_free.goTo(before + 1);
}

void LongReel::SetReelFacePreLater(bool isResumed) {
  if (!m_bIsInFree) {
    show(Above, m_main.any());
    show(Below, m_main.any());
  } else if (isResumed) {
    const int32_t any = m_free.any();
    show(Above, pieceOf(any) ? kFiller : any);
  }
  if (!completeAbove() || pieceOf(symbolAt(Top)) != 3) return;
  m_free.goTo(int32_t(std::ranges::find(m_free.symbols, m_arrBigSymbol[1]) - m_free.symbols.begin()) + 1);
}
