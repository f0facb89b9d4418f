#include "framework/game/show/show_info_hnd.h"

REGISTER_COMPONENT(pX_ShowInfoHnd)

void pX_ShowInfoHnd::onCreate() {
  if (!m_goInfo) log::write(log::Failure, "pX_ShowInfoHnd: set m_goInfo, the object that holds the whole view");
  if (m_vecGoPage.empty()) log::write(log::Failure, "pX_ShowInfoHnd: set m_vecGoPage, the pages");
  m_iTotalPage = int32_t(m_vecGoPage.size());
}

void pX_ShowInfoHnd::showPage(int32_t page) {
  m_iNowPage = page;
  for (int32_t i = 0; i < m_iTotalPage; ++i) m_vecGoPage[size_t(i)]->setActive(i == page);
  m_goInfo->setActive(true);
}

void pX_ShowInfoHnd::changePage(int32_t offset) {
  const int32_t page = m_iNowPage + offset;
  showPage(page < 0 ? m_iTotalPage - 1 : page >= m_iTotalPage ? 0 : page);
}

void pX_ShowInfoHnd::show() { showPage(0); }

void pX_ShowInfoHnd::clear() {
  m_iNowPage = 0;
  m_goInfo->setActive(false);
}
