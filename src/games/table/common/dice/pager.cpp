#include "games/table/common/dice/pager.h"

REGISTER_COMPONENT(table::Pager)

namespace table {

void Pager::show(size_t entries, Callback<void(Object&, size_t)> fill) {
  m_entries = entries;
  m_fill = std::move(fill);
  turnTo(1);
}

void Pager::turnTo(size_t page) {
  const size_t pages = (m_entries + rows.size() - 1) / rows.size();
  nowPage = std::clamp<size_t>(page, 1, std::max<size_t>(pages, 1));
  for (size_t entry = (nowPage - 1) * rows.size(); const auto& row : rows) {
    row->setActive(entry < m_entries);
    if (entry < m_entries) m_fill(*row, entry++);
  }
  m_Page->text = text::format("{0}/{1}", {nowPage, pages});
  m_Up->interactable = nowPage > 1;
  m_Down->interactable = nowPage < pages;
}

}  // namespace table
