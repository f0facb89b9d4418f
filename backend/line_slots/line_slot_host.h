#pragma once

#include "backend/slots/slot_host.h"
#include "games/slots/common/rules/line_slot_protocol.h"

namespace backend {

std::vector<Line> fifteenLines();

// The host of the slots that speak the client's line_slot_protocol.h. A game gives its machines and writes what is its
// own in the join and in its spins. Beside the usual deals it knows those that the test panels ask for: "x10", "x20",
// "x30" and "x50" times the bet, "free3" to "free5" by scatters, "near" with two of them, and "retrigger": free
// games whose first spin wins more.
class LineSlotHost : public SlotHost {
 public:
  void joined() override;
  void command(Message&) override;
  std::optional<Frame> nextRequest() override;

 protected:
  struct Setup {
    int lines = 15, jackpotMode = 0;
    std::vector<int32_t> lineBets{1, 2, 3, 4, 5, 6, 8, 10, 20, 30, 40, 50, 100};
    std::vector<std::string> keys;  // the deal of each key of its test panel; "": none
  };
  LineSlotHost(Seat&, Setup);

  virtual const Machine& machine(bool isFree) const = 0;
  virtual std::string settingsAndRecovery() const = 0;  // as bytes, like those below
  virtual std::string mainSpin() const = 0;
  virtual std::string freeSpin() const = 0;
  virtual std::string freeStart() const { return bytesOf(int32_t(round().freeSpins), state()); }
  virtual std::string freeSettle() const { return bytesOf(state()); }
  virtual void onSpun() {}  // round().last is new, and not yet answered
  bool shows(const Spin&, std::string_view deal) const override;
  bool knows(std::string_view deal) const override;

  int32_t state() const;
  ::line_slots::RecoverData recovery() const;
  std::vector<::line_slots::SymbolOdds> payTable(int symbols) const;
  std::vector<uint8_t> sent(const Face&) const;  // row by row from the bottom; before the first spin, one that rests
  static std::vector<Slot_LineInfo> linesOf(const Win&);

 private:
  bool carryOut(Message&);
  void spinMain(int32_t lineBet);
  void cheat(int32_t key);
  void answer(uint8_t type, const std::string& content);

  const Setup m_setup;
  int32_t m_counter = -1;
  bool m_wantsAgain = false;
};

}  // namespace backend
