#include "machine.h"

#include <algorithm>

namespace backend {
namespace {

int oddsOf(const Machine& m, int symbol, int length, int reels) {
  const auto odds = m.pays.find(symbol);
  if (odds == m.pays.end()) return 0;
  const int index = int(odds->second.size()) - 1 - (reels - std::min(length, reels));
  return index < 0 ? 0 : odds->second[index];
}

int plain(const Machine& m, int cell) {
  const auto other = m.countsAs.find(cell);
  return other == m.countsAs.end() ? cell : other->second;
}

bool standsFor(const Machine& m, int cell, int symbol) {
  return plain(m, cell) == symbol || (m.wilds.contains(cell) && !m.alone.contains(symbol));
}

int factorOf(const Machine& m, int cell) {
  const auto factor = m.factors.find(cell);
  return factor == m.factors.end() ? 1 : factor->second;
}

// One symbol's run from one side: along a line, or without one by all ways.
Hit runOf(const Machine& m, const Face& face, int symbol, const Line* line, bool isFromRight, int64_t lineBet) {
  const int reels = int(face.size());
  const auto visit = [&](int step, auto onCell) {
    const int reel = isFromRight ? reels - 1 - step : step;
    const int first = line ? (*line)[reel] : 0, end = line ? first + 1 : int(face[reel].size());
    for (int row = first; row < end; ++row) {
      if (standsFor(m, face[reel].at(row), symbol)) onCell(Cell{reel, row});
    }
  };
  Hit hit{.symbol = symbol, .isFromRight = isFromRight};
  for (; hit.length < reels; ++hit.length) {
    int here = 0, factor = 1;
    visit(hit.length, [&](Cell cell) {
      ++here;
      factor = std::max(factor, factorOf(m, face[cell.reel][cell.row]));
    });
    if (!here) break;
    hit.ways *= here;
    hit.factor *= factor;
  }
  if (!hit.length || (isFromRight && hit.length == reels)) return hit;  // a whole run is paid from the left
  hit.odds = oddsOf(m, symbol, hit.length, reels);
  hit.win = lineBet * hit.odds * hit.ways * hit.factor;
  for (int step = 0; hit.win && step < hit.length; ++step) visit(step, [&](Cell cell) { hit.cells.push_back(cell); });
  return hit;
}

// A line pays its best run: that of its first symbol that is no wild, or that of the wilds before it.
Hit bestOn(const Machine& m, const Face& face, int line, bool isFromRight, int64_t lineBet) {
  Hit best;
  for (size_t step = 0; step < face.size(); ++step) {
    const size_t reel = isFromRight ? face.size() - 1 - step : step;
    const int cell = face[reel].at(m.lines[line].at(reel));
    if (cell == m.scatter) break;
    Hit hit = runOf(m, face, plain(m, cell), &m.lines[line], isFromRight, lineBet);
    if (hit.win > best.win) best = std::move(hit);
    if (!m.wilds.contains(cell)) break;
  }
  best.line = line;
  return best;
}

Hit scattersOf(const Machine& m, const Face& face, int64_t bet) {
  Hit hit{.symbol = m.scatter};
  for (int reel = 0; reel < int(face.size()); ++reel) {
    int here = 0;
    for (int row = 0; row < int(face[reel].size()); ++row) {
      if (face[reel][row] != m.scatter && !m.scatterWilds.contains(face[reel][row])) continue;
      hit.cells.push_back({reel, row});
      ++here;
    }
    if (m.scattersChain && !here) break;
    hit.length += m.scattersChain ? 1 : here;
  }
  hit.odds = hit.length ? oddsOf(m, m.scatter, hit.length, int(face.size())) : 0;
  hit.win = bet * hit.odds;
  return hit;
}

}  // namespace

bool Win::takesPart(Cell cell) const {
  return std::ranges::any_of(hits, [cell](const Hit& hit) { return std::ranges::count(hit.cells, cell) > 0; });
}

void Win::multiply(int factor) {
  total *= factor;
  scatterWin *= factor;
  for (Hit& hit : hits) {
    hit.factor *= factor;
    hit.win *= factor;
  }
}

Win evaluate(const Machine& m, const Face& face, int64_t lineBet, int64_t bet) {
  Win win;
  const auto add = [&win](Hit hit) {
    win.total += hit.win;
    if (hit.win) win.hits.push_back(std::move(hit));
  };
  for (const bool isFromRight : {false, true}) {
    if (isFromRight && !m.paysFromRightToo) break;
    for (int line = 0; line < int(m.lines.size()); ++line) add(bestOn(m, face, line, isFromRight, lineBet));
    if (!m.lines.empty()) continue;
    for (auto& [symbol, odds] : m.pays) {
      if (symbol != m.scatter && !m.wilds.contains(symbol)) add(runOf(m, face, symbol, nullptr, isFromRight, lineBet));
    }
  }
  if (m.scatter != noSymbol) {
    Hit scatters = scattersOf(m, face, bet);
    win.scatters = scatters.length;
    win.scatterWin = scatters.win;
    add(std::move(scatters));
  }
  return win;
}

Face draw(const Machine& m, Chance& chance) {
  Face face(m.strips.size());
  for (size_t reel = 0; reel < face.size(); ++reel) {
    const Strip& strip = m.strips[reel];
    const size_t stop = roll(chance, strip.size());
    face[reel].resize(m.rows.at(m.rows.size() == 1 ? 0 : reel));
    for (size_t row = 0; row < face[reel].size(); ++row) face[reel][row] = strip[(stop + row) % strip.size()];
  }
  return face;
}

std::vector<Strip> stripsOf(std::string_view signs, const std::vector<std::string_view>& reels) {
  std::vector<Strip> strips;
  for (std::string_view reel : reels) {
    Strip& strip = strips.emplace_back();
    for (char sign : reel) {
      if (signs.find(sign) == signs.npos) throw std::invalid_argument(std::string("no symbol has the sign ") + sign);
      strip.push_back(int(signs.find(sign)));
    }
  }
  return strips;
}

Strip stripOf(const std::vector<int>& counts, uint32_t seed, const std::set<int>& apart, int rows) {
  Strip common, rare;
  for (int symbol = 0; symbol < int(counts.size()); ++symbol) {
    Strip& kind = apart.contains(symbol) ? rare : common;
    kind.insert(kind.end(), counts[symbol], symbol);
  }
  if (common.size() < rare.size() * (rows - 1)) throw std::invalid_argument("too few symbols to keep the others apart");
  Chance chance(seed);
  mix(chance, common);
  mix(chance, rare);
  const size_t gap = rare.empty() ? 0 : common.size() / rare.size();
  for (size_t i = 0; i < rare.size(); ++i) common.insert(common.begin() + long(i * (gap + 1)), rare[i]);
  return common;
}

std::vector<Line> linesOf(const std::vector<std::string_view>& rows) { return stripsOf("0123456789", rows); }

int countOf(const Face& face, int symbol) {
  int count = 0;
  for (auto& reel : face) count += int(std::ranges::count(reel, symbol));
  return count;
}

}  // namespace backend
