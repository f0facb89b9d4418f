/*
 * Holds Veltora's rules as plain functions without state, for the client and the local server
 * alike. Server symbols become the client's by column, and three listen symbols are changed and
 * then ranked as a combination, whose number is also the index into the odds.
 */
#include "games/slots/veltora/rules/listen.h"

#include <algorithm>

namespace veltora {

uint8_t symbolOf(int32_t ofServer, int cell) {
  if (ofServer == Veltora_Protocol::kWild) return Wild;
  // Cell 7 is in column 7 / 3 = 2, so its element is Earth + 2.
  if (ofServer == Veltora_Protocol::kElement) return uint8_t(Earth + cell / slot::kRows);
  return ofServer > 0 && ofServer <= kGods ? uint8_t(ofServer) : 0;
}

int32_t godOf(int element, int32_t listenSymbol) {
  constexpr int32_t gods[kElements][2] = {{Dog, Dog}, {Crane, Crane}, {Phoenix, Kirin}, {Child, Man}, {Woman, Taigong}};
  // The element must be 0 to 4, as just the listen symbol is checked here. On element 2, God1
  // gives the phoenix and God2 the kirin.
  return listenSymbol < God1 || listenSymbol > God2 ? 0 : gods[element][listenSymbol - God1];
}

int32_t combinationOf(const ListenFace& face) {
  const auto all = [&](int32_t from, int32_t to) {
    return std::ranges::all_of(face, [&](int32_t symbol) { return symbol >= from && symbol <= to; });
  };
  if (all(face[0], face[0])) {
    if (face[0] >= God1) return face[0];
    // Three sevens of a kind move up by one to leave 5 for mixed sevens: Seven1 is symbol 5 but
    // combination 6. Three unchanged elements fall through to -1.
    if (face[0] != Element) return face[0] >= Seven1 ? face[0] + 1 : face[0];
  }
  return all(Token1, Token3) ? 0 : all(Seven1, Seven3) ? 5 : -1;
}

ListenFace changed(ListenFace face) {
  if (!std::ranges::count(face, Element)) return face;
  ListenFace best = face;
  // One symbol replaces all the elements of a face together. Three elements thus end as God2,
  // which ranks highest.
  for (int32_t symbol = Peach; symbol <= kListenSymbols; ++symbol) {
    if (symbol == Element) continue;
    ListenFace tried = face;
    std::ranges::replace(tried, int32_t(Element), symbol);
    // A tie keeps the earlier symbol: Seven1, Element, Seven3 makes 5 with any seven, so Seven1
    // stays.
    if (combinationOf(tried) > combinationOf(best)) best = tried;
  }
  return best;
}

std::array<int, kElements> elementsIn(const slot::Face& face) {
  std::array<int, kElements> counts{};
  // An element counts just in its own column, so the face has to be in the client's symbols, not
  // the server's.
  for (size_t cell = 0; cell < face.size(); ++cell)
    counts[cell / slot::kRows] += face[cell] == Earth + cell / slot::kRows;
  return counts;
}

pX05_GameSetting setting() {
  // Nine odds serve combinations 0 to 8. The two of gods, 9 and 10, have none, so don't look them
  // up here.
  const std::vector<int32_t> odds{2, 3, 5, 8, 12, 5, 15, 30, 100}, ofEarth{2, 3, 5, 8, 12, 5, 15, 30, 50};
  return {.m_vecMainSymbolOdds = {{50, 12, 4},
                                  {80, 20, 6},
                                  {100, 25, 8},
                                  {1000, 200, 40},
                                  {150, 35, 10},
                                  {200, 50, 15},
                                  {300, 80, 20},
                                  {500, 120, 30}},
          .m_vecAllSameSymbolOdds = {1000, 1500, 2000, 6000, 2500, 3000, 4000, 5000},
          .m_vecListen1Odds = ofEarth,
          .m_vecListen2Odds = odds,
          .m_vecListen3Odds = odds,
          .m_vecListen4Odds = odds,
          .m_vecListen5Odds = odds};
}

}  // namespace veltora
