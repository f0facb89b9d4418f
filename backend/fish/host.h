#pragma once

#include <deque>

#include "backend/core/game.h"
#include "table.h"

namespace backend::fish {

// One player's side of a shooter: it seats them, at any table or at the one that they pick, and hands their shots and
// hits on to it.
class FishHost : public GameHost {
 public:
  FishHost(Seat& seat, const FishTable::Rules& rules) : GameHost(seat), m_rules(rules) {}

  void joined() override;
  void command(Message&) override;
  void left() override { m_seat.purse().settle(); }
  void deal(std::string_view what) override;
  std::optional<Frame> nextRequest() override;
  bool rests() const override;

 protected:
  virtual std::vector<FishTable*> tables(int count) = 0;
  ::fish::MatchResult seatAt(const ::fish::GameInfoReq&);
  virtual Frame frame(const ShootReq&) const;  // as its client would send them
  virtual Frame frame(const BlastReq&) const;
  FishTable* table() const { return static_cast<FishTable*>(m_seat.room); }

 private:
  void listTables();

  const FishTable::Rules& m_rules;
  std::deque<Frame> m_planned;
};

// Table has `static const Rules rules`, and is made from its site.
template <class Table>
class HostOf : public FishHost {
 public:
  explicit HostOf(Seat& seat) : FishHost(seat, Table::rules) {}

 protected:
  std::vector<FishTable*> tables(int count) override {
    const std::vector<Table*> all = roomsOf<Table>(m_seat, count);
    return {all.begin(), all.end()};
  }
};

}  // namespace backend::fish
