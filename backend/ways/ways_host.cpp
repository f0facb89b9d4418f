#include "ways_host.h"

namespace backend {

// The client takes its symbols in at the top, so it reads a strip backwards.
std::vector<::line_slots::SymbolOdds> WaysHost::payTable(const Machine& machine, int symbols, int columns) {
  std::vector<::line_slots::SymbolOdds> table(symbols);
  for (const auto& [symbol, odds] : machine.pays) table[symbol].m_vecOdds.assign(odds.rbegin(), odds.rend());
  for (::line_slots::SymbolOdds& symbol : table) symbol.m_vecOdds.resize(columns);
  return table;
}

}  // namespace backend
