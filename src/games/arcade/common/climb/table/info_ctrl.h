#pragma once

#include "engine/engine.h"

namespace climb {

class AudioManager;
class BetPanelAllHnd;

// The rules, a page at a time and in a ring. While they are open the board takes no touch.
class InfoCtrl : public Component {
 public:
  Ref<AudioManager> m_AudioManager;
  Ref<BetPanelAllHnd> m_BetPanelAllHnd;
  Ref<Object> m_goInfoPanelRoot;
  std::vector<Ref<Object>> m_vecInfoPage;
  std::vector<Ref<Image>> m_vecPagePoint;
  Ref<Picture> m_sPointNor, m_sPointLight;

  bool isShown() const { return m_goInfoPanelRoot->activeSelf(); }
  void InfoShow();
  void InfoHide();
  void onInfoClick();
  void LeftBtn() { turnTo(m_iNowPage + m_vecInfoPage.size() - 1); }
  void RightBtn() { turnTo(m_iNowPage + 1); }
  void BackBtn() { onInfoClick(); }
  FIELDS(m_AudioManager, m_BetPanelAllHnd, m_goInfoPanelRoot, m_vecInfoPage, m_vecPagePoint, m_sPointNor, m_sPointLight)
  METHODS(LeftBtn, RightBtn, BackBtn)

 private:
  void turnTo(size_t page);

  size_t m_iNowPage = 0;
};

}  // namespace climb
