#pragma once

#include "backend/rooms/timed_room.h"
#include "games/arcade/common/caldrith_machine/rules/bet_rules.h"
#include "games/arcade/common/caldrith_machine/rules/wire.h"

namespace backend::caldrith_machine {

using namespace ::caldrith_machine;

// What tells the three Caldrith machines apart on the server.
struct Machine {
  Wire wire;  // the newer form has the colour slots, odds in tenths, free stops and doubled prizes
  int chairs = PEOPLE_MAX;
  bool isPlus() const { return wire.form == Wire::Newer; }
  int32_t oddsDenominator() const { return isPlus() ? 10 : 1; }
};

// One room. The animals' odds change with each round, and each comes up as seldom as its odds say.
class Table : public TimedRoom<Cmd_GameDrawing> {
 public:
  Table(Site, Machine);
  static Str_ThemeSetting themeSetting(const Theme&, Machine);

  template <class Record>
  void send(Seat& seat, Caldrith_Protocol type, const Record& record) const;
  void welcome(Seat&);
  void roll(Seat&, const Cmd_RollReq&);

 private:
  void openRound() override;
  Cmd_GameDrawing draw(std::string_view special) override;
  int drawAnimal(const std::vector<uint8_t>& unlike);
  int64_t pays(int area, int64_t bet, const Cmd_GameDrawing&) const override;
  void tell(Seat&, Phase) override;
  void tellBets(Seat&) override;
  std::vector<Str_HistoryItem> historyItems() const;
  uint32_t portraitOf(uint32_t playerId) const;

  Machine m_machine;
  Bets m_odds{};
  std::map<uint32_t, uint32_t> m_portraits;  // of those who have chosen one
};

template <class Record>
Frame frameFor(const Wire& wire, Caldrith_Protocol type, const Record& record) {
  const Va2::Common::Command command = wire.write(type, record);
  return {type, {command.contentData().begin(), command.contentData().end()}};
}

template <class Record>
void Table::send(Seat& seat, Caldrith_Protocol type, const Record& record) const {
  seat.send(frameFor(m_machine.wire, type, record));
}

}  // namespace backend::caldrith_machine
