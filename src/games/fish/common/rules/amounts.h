#pragma once

#include <cstdint>
#include <vector>

namespace fish {

// Those fields of a record that are amounts: on the wire the room's credits, in the game money. Each record that comes
// from a server names its own, {} when it has none, so that none is forgotten.
class Amounts {
 public:
  template <class... Fields>  // numbers, records, and lists of either
  static Amounts of(Fields&... fields) {
    Amounts own;
    (own.add(fields), ...);
    return own;
  }
  auto begin() const { return m_all.begin(); }
  auto end() const { return m_all.end(); }

 private:
  void add(int32_t& amount) { m_all.push_back(&amount); }
  void add(uint32_t& amount) { m_all.push_back(reinterpret_cast<int32_t*>(&amount)); }
  template <class Each>
  void add(std::vector<Each>& list) {
    for (Each& each : list) add(each);
  }
  template <class Record>
  void add(Record& record) {
    for (int32_t* amount : record.amounts()) m_all.push_back(amount);
  }

  std::vector<int32_t*> m_all;
};

}  // namespace fish
