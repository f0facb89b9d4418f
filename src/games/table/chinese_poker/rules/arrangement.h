#pragma once

#include "games/table/chinese_poker/rules/suggestions.h"

namespace chinese_poker {

// The player's thirteen cards on their way from the hand into the three rows.
class Arrangement {
 public:
  static constexpr int kEmpty = -1;
  struct HandCard {
    int card = 0;
    bool isInHand = true, isChosen = false;
  };
  struct Place {
    int row = 0, index = 0;
    bool operator==(const Place&) const = default;
  };
  struct Result {
    Rows rows;  // in the order in which the cards count
    bool isDragon = false, wasMended = false;
    ChinesePokerProtocol::SORT_TYPE by = ChinesePokerProtocol::PLAYER;
  };

  void deal(const Cards&, std::vector<Rows> suggestions);  // a dragon lies in its rows at once

  const std::vector<HandCard>& hand() const { return m_hand; }  // the lowest card first
  const Cards& places(int row) const { return m_rows[size_t(row)]; }
  Rows rows() const;  // what lies in them
  int countIn(int row) const;
  int free(int row) const { return int(kRowSizes[size_t(row)]) - countIn(row); }
  int placed() const { return countIn(Back) + countIn(Middle) + countIn(Front); }
  bool isComplete() const { return placed() == kHandSize; }
  bool isDragon() const { return m_isDragon; }
  ChinesePokerProtocol::SORT_TYPE by() const { return m_by; }  // whose work it is

  // --- in the hand
  Cards inHand() const;
  int chosen() const;
  void choose(size_t handCard, bool isChosen) { m_hand[handCard].isChosen = isChosen; }
  void chooseNone();
  bool canPutIn(int row) const { return chosen() > 0 && free(row) >= chosen(); }
  void putIn(int row);  // what is chosen; the last cards that just fill another row follow by themselves
  const Offers& offers() const { return m_offers; }
  void chooseNext(Combination);  // the best, then the next one with each call

  // --- in the rows
  void clear(int row);
  void clearAll();
  std::optional<Place> singled() const { return m_singled; }
  void touch(Place);  // singles a card out, changes it with one of another row, or lets it go
  void clearSingled();
  void exchangeBackAndMiddle();
  void take(size_t suggestion);
  size_t suggestions() const { return m_suggestions.size(); }

  // What is sent: with the last cards placed, and where that is not enough the first suggestion.
  Result finish();

 private:
  void changed();
  void takeBack(int& place);
  void lay(const Rows&);
  void placeTheLast();

  std::vector<HandCard> m_hand;
  Rows m_rows;
  std::vector<Rows> m_suggestions;
  std::optional<Place> m_singled;
  Offers m_offers;
  int m_lastCombination = -1;
  size_t m_nextOffer = 0;
  bool m_isDragon = false;
  ChinesePokerProtocol::SORT_TYPE m_by = ChinesePokerProtocol::PLAYER;
};

}  // namespace chinese_poker
