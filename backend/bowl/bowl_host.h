#pragma once

#include <array>

#include "backend/slots/slot_host.h"

namespace backend {

// What the hosts of the slots with a bowl share: wilds fill it, and now and then it gives away a game of eggs, of which
// three alike win one of four pots. It also knows the keys of their test panels, and the deals "wild" and "eggs".
class BowlHost : public SlotHost {
 public:
  void command(Message&) override;
  void left() override;
  void deal(std::string_view what) override;
  void cutShort(uint8_t type) override;

 protected:
  static constexpr int kPots = 4, kIngot = 4, kHighestCredit = 10000000;
  using Contents = std::array<int, 5>;  // grand, major, minor, mini, ingots
  struct Rules {
    std::vector<int> firstPots;  // grand to mini
    Contents eggs;
    int topLevel = 2;   // of the bowl
    uint8_t cheat = 0;  // the request of the test panel, and its answer
    int lastKey = 14;
    std::set<int> wilds;
    int featureWild = noSymbol;
    bool eggsBeforeFree = true;  // a spin may win both
  };
  struct Egg {
    int content = 0, pot = 0, ingots = 0;  // the wins come with the last one
    int prize = 0;
    Contents left{};
  };

  BowlHost(Seat&, Rules);

  bool shows(const Spin&, std::string_view deal) const override;
  bool knows(std::string_view deal) const override;
  virtual bool carryOut(Message&) = 0;  // a request of the game's own; false: not now
  void broadcastPots(uint8_t type);

  // openPots: so many, the mini first; none plays for no pot, unless a tester asks.
  void spinPaid(int lineBet, int bet, int openPots);
  void shakeBowl(int openPots);
  std::optional<Egg> openEgg(bool winsAtOnce = false);  // none: not now

  int32_t bowlLevel() const { return m_bowl.level; }
  const std::vector<int>& pots() const { return m_pots; }
  static int levelOf(int bet, const std::vector<int>& bets);
  static int32_t reasonOf(Refusal);
  static std::vector<int32_t> marksOf(const Win&, int rows);  // by reel, then by cell: 1 takes part

 private:
  struct Bowl {
    int level = 0;
  };
  struct Pots {
    std::vector<int> values;
  };
  int32_t testKey(Message&);  // the next spin shows what it asks for
  bool hasWild(const Spin&) const;
  bool showsKey(const Spin&, int key) const;
  int takePot();

  const Rules m_rules;
  Bowl& m_bowl = m_seat.kept<Bowl>();
  std::vector<int>& m_pots = m_seat.shared<Pots>().values;
  int m_prize = kPots - 1, m_ingotWin = 0;
  Contents m_left{}, m_opened{};
  bool m_areEggsWished = false;
};

}  // namespace backend
