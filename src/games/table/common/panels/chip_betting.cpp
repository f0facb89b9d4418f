#include "games/table/common/panels/chip_betting.h"

namespace table {

void ChipBetting::onStart() {
  take(m_seat);
  m_seat.changed.add({this, [this] { m_betBarMgr->setStatus(m_seat.status()); }});
  m_seat.answered.add({this, &ChipBetting::onAnswer});
  board->m_cbOnBtnPressed.add({this, [this](int area) {
    if (m_seat.isOpen()) onPress(area);
  }});
}

void ChipBetting::setUp() {
  for (const auto& slot : m_SaveBtn) slot->connect(m_seat, *board);
  clear();
}

void ChipBetting::clear() {
  m_seat.rest();
  m_cdHnd->clear();
  message->CloseMessage(true);
}

}  // namespace table
