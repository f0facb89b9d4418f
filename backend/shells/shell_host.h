#pragma once

#include "backend/round/round_host.h"
#include "games/slots/common/shells/rules/records.h"

namespace backend {

// The host of the slots whose free games begin with a pick of two shells out of five: each adds to the spins, or to the
// multiplier for all that they win. Its deal "more" brings free games whose first spin wins some again.
class ShellHost : public RoundHost {
 public:
  struct Tables {
    std::map<int, std::vector<int>> pays;
    std::vector<int> mainStrip, freeStrip;  // how often each symbol lies on a reel
    std::array<int, 3> freeSpins{};         // for three, four and five scatters
  };
  ShellHost(Seat&, const shells::Game&, const Tables&, std::vector<std::string> dealsByCheatKey);

  void joined() override;
  void command(Message&) override;
  std::optional<Frame> nextRequest() override;

 private:
  struct Picks {  // of the round
    std::vector<int> shells, items;
    int32_t multiplier = shells::kFirstMultiplier, spins = 0;
    bool isOpen = false;  // the last one is still to be settled
  };
  void spinMain(int32_t lineBet);
  bool carryOut(uint8_t request, int32_t shell);
  bool pick(int32_t shell);
  bool spinFreely();

  Spin play(bool isFree) override;
  Face drawFor(bool isFree) const;
  bool shows(const Spin&, std::string_view deal) const override;
  int32_t state() const;
  shells::RecoverData recovery() const;

  const shells::Game m_game;
  const Tables& m_tables;
  const Machine m_main, m_free;
  Picks& m_picks;
};

}  // namespace backend
