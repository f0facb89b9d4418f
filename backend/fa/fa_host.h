#pragma once

#include <array>

#include "backend/round/round_host.h"
#include "games/slots/common/fa/rules/fa_face.h"

namespace backend {

// What the hosts of the slots of fa symbols share: cells that draw each by itself, their odds, the deals of the
// testers' panel, and what a face pays.
class FaHost : public RoundHost {
 protected:
  struct Odds {
    int32_t five, four, three;  // times the line bet
    int32_t allSame;            // times the total bet
  };
  static constexpr std::array<Odds, 10> odds{{{500, 0, 0, 1000},
                                              {500, 0, 0, 1000},
                                              {300, 75, 20, 600},
                                              {200, 50, 15, 400},
                                              {120, 35, 12, 250},
                                              {80, 25, 10, 160},
                                              {50, 15, 6, 100},
                                              {40, 12, 5, 80},
                                              {30, 8, 3, 60},
                                              {20, 6, 3, 40}}};
  static const std::vector<int32_t> lineBets;
  struct LineLists {  // by entry, as both games send them
    std::vector<uint16_t> odds;
    std::vector<int32_t> wins;
    std::vector<uint8_t> counts, symbols;
  };

  FaHost(Seat& seat, std::vector<int> cellWeights);  // by symbol: each cell is drawn alone
  static const Machine& machine();
  slot::Face draw() const;                              // helped along for a deal
  void fillWithGold(slot::Face&) const;                 // now and then a whole reel: the bats of the free games
  bool pay(Spin&, const slot::Face&) const;             // true: all cells count as one symbol
  static int freeSpinsOf(const slot::Face& drawn);      // and 0 for too few scatters
  static LineLists listsOf(const Spin&, uint8_t none);  // none: the symbol of an entry without a win

 private:
  const std::vector<int> m_cellWeights;
};

}  // namespace backend
