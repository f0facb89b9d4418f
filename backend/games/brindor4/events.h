#pragma once

#include "table.h"

namespace backend::brindor4 {

// One of the timed events, for as long as a table has it open.
class TableEvent {
 public:
  explicit TableEvent(Table& table) : m_table(table) {}
  virtual ~TableEvent() = default;

  virtual void tick() {}                                             // each second of a level
  virtual void command(Seat&, Message&) {}                           // one that only this event knows
  virtual void grant(fish::Gunner&, const std::string& /*deal*/) {}  // at the player's next hit
  virtual void caught(fish::Gunner&, const fish::Fish&, int32_t /*odds*/, const fish::BlastResultInfo&) {}
  virtual std::vector<Brindor4::Network::DropItemResult> dropped(int32_t /*code*/) { return {}; }  // with that hit
  virtual std::optional<Frame> nextRequest(Seat&) { return {}; }  // what a plain player would ask of it now

  // Of an event that brings a fish. This may swim on when the event is over.
  virtual bool brings(const fish::Fish&) const { return false; }
  virtual void sendFish(int /*keptFor*/) {}
  virtual std::optional<int32_t> oddsOf(const fish::Fish&) const { return {}; }  // none: the table's
  virtual void caughtItsOwn(fish::Fish&, int32_t /*odds*/, fish::BlastResultInfo&) {}

 protected:
  Table& m_table;
};

struct EventPlan {
  Brindor4::Network::EventType type;
  std::vector<std::string> deals;  // of its own: they open it
  std::unique_ptr<TableEvent> (*open)(Table&);
};

// Tables open all events by turns.
bool addEvent(EventPlan);
const std::vector<EventPlan>& eventPlans();

template <class Event>
std::unique_ptr<TableEvent> openEvent(Table& table) {
  return std::make_unique<Event>(table);
}

}  // namespace backend::brindor4
