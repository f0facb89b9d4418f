/*
 * Draws the faces of the fa slots and works out what they pay. draw() picks the cells by weight
 * and bends the face towards the deal that is sought, fillWithGold() can cover whole reels, and
 * pay() settles the win by the all-same odds or line by line through the shared machine().
 * listsOf() reads the hits that pay() left in the spin, so it comes after. A face is one flat
 * list, reel by reel, kRows cells each.
 */
#include "fa_host.h"

#include <algorithm>

namespace backend {

using namespace fa;

const std::vector<int32_t> FaHost::lineBets{1, 2, 3, 4, 5, 6, 8, 10, 20, 30, 40, 50, 100, 200};

namespace {

// "fall2": so many reels have falling gold. "same4": all cells count as symbol 4. "run64": four of symbol 6 from the
// left, and with two more digits another run on the top line from the right.
std::vector<std::string> keyDeals() {
  // draw() reads these keys by the position of their digits, so a new key has to keep to it. A key
  // of another beginning, such as x8, leaves the drawn face as it is.
  std::vector<std::string> keys{"", "x8", "x10", "x15", "free3", "free3", "free4", "free5", "fall2", "fall3", "fall4"};
  for (const char symbol : std::string_view("023456789")) keys.insert(keys.end(), 2, std::string("same") + symbol);
  for (const char symbol : std::string_view("23456789")) keys.push_back(std::string("run") + symbol + '5');
  keys.insert(keys.end(), {"run33", "run74", "run6423"});
  return keys;
}

}  // namespace

FaHost::FaHost(Seat& seat, std::vector<int> cellWeights)
    : RoundHost(seat, keyDeals()), m_cellWeights(std::move(cellWeights)) {}

const Machine& FaHost::machine() {
  static const Machine made = [] {
    Machine m{.strips = {slot::kReels, stripOf({3, 3, 12, 14, 18, 20, 26, 28, 32, 34, 5}, 3224)},
              .lines = linesOf({std::begin(kLineRows), std::end(kLineRows)}),
              .wilds = {kGold, kSilver},
              .countsAs = {{kSilver, kGold}},
              .paysFromRightToo = true,
              .scatter = kScatter};
    // Odds puts five of a kind first and the machine wants three first: symbol 2 goes in as 20,
    // 75, 300.
    for (int symbol = 0; const Odds& of : odds) m.pays[symbol++] = {of.three, of.four, of.five};
    return m;
  }();
  return made;
}

slot::Face FaHost::draw() const {
  slot::Face face;
  Chance& chance = m_seat.chance();
  for (int cell = 0; cell < slot::kCells; ++cell) face.push_back(uint8_t(weighted(chance, m_cellWeights)));

  const std::string& deal = sought();
  // A key too short for a digit gives the fallback, so run33 asks for a second run of length 0.
  const auto digit = [&deal](size_t at, int otherwise) { return at < deal.size() ? deal[at] - '0' : otherwise; };
  if (deal.starts_with("same")) {
    for (uint8_t& symbol : face) symbol = happens(chance, 0.2) ? kSilver : uint8_t(digit(4, 2));
  } else if (deal.starts_with("run")) {
    for (const int cell : cellsOfWin(0, digit(4, 0))) face[size_t(cell)] = uint8_t(digit(3, 0));
    for (const int cell : cellsOfWin(kLines + 1, digit(6, 0))) face[size_t(cell)] = uint8_t(digit(5, 0));
  } else if (deal.starts_with("fall") || deal.starts_with("free")) {
    for (int i = 0; i < digit(4, 0); ++i) face[size_t(roll(chance, face.size()))] = deal[1] == 'a' ? kGold : kScatter;
  }
  return face;
}

// Each reel has its own chance. Gold covers scatters too, so a count for freeSpinsOf() has to come
// from the face before this.
void FaHost::fillWithGold(slot::Face& face) const {
  constexpr double batChance = 0.04;
  for (int reel = 0; reel < slot::kReels; ++reel)
    if (happens(m_seat.chance(), batChance)) std::fill_n(face.begin() + reel * slot::kRows, slot::kRows, kGold);
}

// An all-same face pays on the total bet instead of by lines: symbol 4 at a bet of 100 wins 250 *
// 100 = 25000. Reels are appended, so spin.face must come in empty.
bool FaHost::pay(Spin& spin, const slot::Face& paid) const {
  for (auto top = paid.begin(); top != paid.end(); top += slot::kRows) spin.face.emplace_back(top, top + slot::kRows);
  const uint8_t symbol = GetAllSameWinSymbolID(paid);
  const bool isAllSame =
      std::ranges::all_of(paid, [symbol](uint8_t s) { return s == symbol || s == kGold || s == kSilver; });
  if (isAllSame)
    spin.win.total = odds[symbol].allSame * round().bet;
  else
    spin.win = evaluate(machine(), spin.face, round().lineBet, round().bet);
  return isAllSame;
}

int FaHost::freeSpinsOf(const slot::Face& drawn) {
  constexpr int spins[] = {10, 20, 50};
  const int scatters = int(std::ranges::count(drawn, kScatter));
  // The index is capped at 2, so six scatters give 50 like five.
  return scatters < 3 ? 0 : spins[std::min(scatters - 3, 2)];
}

FaHost::LineLists FaHost::listsOf(const Spin& spin, uint8_t none) {
  constexpr size_t entries = 2 * kLines;
  LineLists lists{std::vector<uint16_t>(entries), std::vector<int32_t>(entries), std::vector<uint8_t>(entries),
                  std::vector<uint8_t>(entries, none)};
  for (const Hit& hit : spin.win.hits) {
    const size_t entry = size_t(hit.line + (hit.isFromRight ? kLines : 0));
    lists.odds[entry] = uint16_t(hit.odds);
    lists.wins[entry] = int32_t(hit.win);
    lists.counts[entry] = uint8_t(hit.length);
    lists.symbols[entry] = uint8_t(hit.symbol);
  }
  return lists;
}

}  // namespace backend
