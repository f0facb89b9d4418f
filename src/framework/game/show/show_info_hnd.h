#pragma once

#include "engine/engine.h"

// A game's information pages, one at a time, with buttons to turn them over and to go back.
class pX_ShowInfoHnd : public Component {
 public:
  Ref<Object> m_goInfo;                  // the whole view
  std::vector<Ref<Object>> m_vecGoPage;  // in their order

  void show();  // from the first page
  void clear();
  void onReturnClick() { clear(); }
  void onPrePage() { changePage(-1); }
  void onNextPage() { changePage(1); }

  FIELDS(m_goInfo, m_vecGoPage)
  METHODS(show, onReturnClick, onPrePage, onNextPage)

 protected:
  void onCreate() override;
  void onStart() override { setEnabled(false); }
  void showPage(int32_t page);
  void changePage(int32_t offset);  // past either end to the other one

  int32_t m_iTotalPage = 0, m_iNowPage = 0;
};
