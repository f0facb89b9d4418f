#include "games/arcade/common/climb/table/info_ctrl.h"

#include "games/arcade/common/climb/board/audio_manager.h"
#include "games/arcade/common/climb/table/bet_panel_all_hnd.h"

REGISTER_COMPONENT(climb::InfoCtrl)

namespace climb {

void InfoCtrl::InfoShow() {
  m_BetPanelAllHnd->RemoveBetBtnListener();
  m_goInfoPanelRoot->setActive(true);
}

void InfoCtrl::InfoHide() {
  m_BetPanelAllHnd->AddBetBtnListener();
  m_goInfoPanelRoot->setActive(false);
}

void InfoCtrl::onInfoClick() {
  isShown() ? InfoHide() : InfoShow();
  m_AudioManager->playSoundLocal(AudioManager::kButtons, "BtnInfoAndOther");
}

void InfoCtrl::turnTo(size_t page) {
  m_iNowPage = page % m_vecInfoPage.size();
  for (size_t i = 0; i < m_vecInfoPage.size(); ++i) {
    m_vecInfoPage[i]->setActive(i == m_iNowPage);
    m_vecPagePoint.at(i)->picture = i == m_iNowPage ? m_sPointLight : m_sPointNor;
  }
  m_AudioManager->playSoundLocal(AudioManager::kButtons, "BtnInfoAndOther");
}

}  // namespace climb
