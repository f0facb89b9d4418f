#pragma once

#include "app/text/localization_system.h"
#include "engine/engine.h"

namespace table {

// Rows that show a long list page by page, with "2/10" and a button each way. From the template dice/pager.
class Pager : public Component {
 public:
  std::vector<Ref<Object>> rows;
  Ref<Label> m_Page;
  Ref<Button> m_Up, m_Down;

  void show(size_t entries, Callback<void(Object& row, size_t entry)> fill);  // from the first page
  void HisPageUp() { turnTo(nowPage - 1); }
  void HisPageDown() { turnTo(nowPage + 1); }
  FIELDS(rows, m_Page, m_Up, m_Down)
  METHODS(HisPageUp, HisPageDown)

 private:
  void turnTo(size_t page);
  Callback<void(Object&, size_t)> m_fill;
  size_t m_entries = 0, nowPage = 1;
};

inline std::string gameRecordText(size_t rounds) {
  return text::format(LocalizationSystem::GetLocalizedValue("id_round_game_record"), {rounds});
}

}  // namespace table
