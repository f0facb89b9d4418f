#pragma once

#include "backend/rooms/timed_room.h"
#include "backend/table/table_host.h"

// What the hosts of dragon-tiger and baccarat share: two sides that are dealt from a shoe of eight packs.
namespace backend {

struct Coup {
  std::array<table::DrawingInfo, 2> sides;
  bool endsShoe = false;
};

// Deals until 104 cards are left, and then takes a new shoe and forgets the history. The deal "shoe" ends one early.
class ShoeTable : public TimedRoom<Coup> {
 public:
  static constexpr int32_t kResetNum = 104;
  table::RecordInfo record() const;
  int32_t cardsLeft() const { return int32_t(m_shoe.size()); }
  int32_t shoeNumber() const { return m_shoes; }

 protected:
  using TimedRoom::TimedRoom;
  using NextCard = std::function<table::Card()>;
  virtual Coup deal(const NextCard&) const = 0;
  virtual bool shows(const Coup&, std::string_view special) const = 0;
  virtual int winner(const Coup&) const = 0;  // 0 and 1: the sides; 2: a tie
  virtual int8_t historyByte(const Coup&) const = 0;
  virtual void tellBetting(Seat&) = 0;
  virtual void tellDrawing(Seat&) = 0;
  std::vector<int8_t> winningAreas() const;

  Coup draw(std::string_view special) override;
  void openRound() override;
  void tellBets(Seat&) override;

 private:
  void drawn(const Coup&) final;
  void tell(Seat&, Phase) final;

  std::vector<table::Card> m_shoe;  // in no order
  int32_t m_shoes = 0;
};

// One player at such a table.
class ShoeHost : public TableHost {
 public:
  using TableHost::TableHost;

 protected:
  ShoeTable* table() const { return static_cast<ShoeTable*>(m_seat.room); }
  void greet(const ShoeTable&);
  void acknowledged(Message&, double clearing = 1.5);  // seconds that the client needs after a result
};

}  // namespace backend
