#pragma once

#include "games/table/chinese_poker/rules/rows.h"

namespace chinese_poker {

struct Suggestion {
  Rows rows;
  ChinesePokerProtocol::EM_CARD_TYPE style = ChinesePokerProtocol::CARD_TYPE_HIGH_CARD;
};

// Good ways to lay thirteen cards, the best first. Each has a better kind of hand in some row than any before it, so
// there may be fewer. It judges by these cards alone.
std::vector<Suggestion> suggestionsFor(const Cards&, size_t count = 3);

// What thirteen cards that are laid like this can be expected to win, by the measure of the suggestions.
double worthOf(const Rows&);

ChinesePokerProtocol::EM_CARD_TYPE styleOf(const Rows&);

}  // namespace chinese_poker
