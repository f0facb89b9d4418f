#pragma once

#include "backend/round/round_host.h"
#include "games/slots/common/trucks/rules/runs.h"

namespace backend {

// What the hosts of the slots with trucks share: nine lines that pay from both ends, scatters from either end, and the
// requests. A game gives its tables, its join reply and its reply to a spin.
class TruckHost : public RoundHost {
 protected:
  struct Tables {
    std::vector<int> outerReels, innerReels;  // how often each symbol lies on the first and last, and on the others
    std::vector<std::vector<int>> odds;  // times the line bet, from symbol 1 on: for five in a row, four, and so on
    std::vector<int> scatterOdds{50, 10, 3, 1};  // times the total bet
    uint32_t seed = 72;                          // of the strips
  };
  static const std::vector<int32_t> lineBets;

  // Without a must-hit jackpot the requests carry no counter.
  TruckHost(Seat&, const trucks::Game&, const Tables&, std::vector<std::string> keys, bool hasMustHit);
  static Machine machineOf(const trucks::Game&, const Tables&);

  void command(Message&) override;
  std::optional<Frame> nextRequest() override;
  Spin play(bool isFree) override;
  bool shows(const Spin&, std::string_view deal) const override;

  virtual int32_t readKey(Message& in) const { return in.read<uint16_t>(); }
  virtual void answerSpin() = 0;
  const Machine& machine() const { return m_machine; }
  virtual Spin begin() const { return {}; }  // what the game draws before the reels
  virtual const Machine& machineFor(const Spin&) const { return m_machine; }
  virtual Face draw(const Machine&) const;  // helped along for a deal
  virtual void enrich(Spin&) const {}       // the lines have been paid, the scatters have not

  // For the replies.
  uint8_t state() const;
  trucks::SeatInfo seatInfo() const { return {state(), uint16_t(round().lineBet), lastFace()}; }
  std::vector<uint8_t> lastFace() const;
  trucks::SpinWins lastWins() const;
  trucks::LastSpin lastSpin() const;
  trucks::ThemeInfo theme() const;
  trucks::GameInfo payTable() const;
  trucks::JackpotInfo jackpotInfo() const;
  const trucks::CountInfo countInfo{firstCount, uint32_t(counterPeriod)};

 private:
  template <class... A>
  void answer(uint8_t type, const A&... fields);
  void payScatters(Spin&) const;

  const Tables& m_tables;
  const Machine m_machine;
};

}  // namespace backend
