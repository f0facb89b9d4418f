#pragma once

#include "games/table/chinese_poker/rules/rows.h"

namespace chinese_poker {

struct Suggestion {
  Rows rows;
  ChinesePokerProtocol::EM_CARD_TYPE style = ChinesePokerProtocol::CARD_TYPE_HIGH_CARD;
};

// Good ways to lay thirteen cards, the best first, each with other kinds of hands. It judges by these cards alone.
std::vector<Suggestion> suggestionsFor(const Cards&, size_t count = 3);

ChinesePokerProtocol::EM_CARD_TYPE styleOf(const Rows&);

}  // namespace chinese_poker
