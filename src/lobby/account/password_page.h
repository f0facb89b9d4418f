#pragma once

#include "engine/engine.h"

// The account page's own window for a new password. The page has one with other rules for operators with another API:
// PX_ChangePassword.
class PWChangeCtrl : public Component {
 public:
  void Open() { m_goPage->setActive(true); }
  void onClickChangePW();
  void onClickBtnX();
  void OnInputValueChanged();
  FIELDS(m_goPage, m_inpPW, m_inpNewPW, m_inpNewPWConfirm, m_btn, m_objLoading)
  METHODS(Open, onClickChangePW, onClickBtnX, OnInputValueChanged)

 private:
  void lock(bool);
  Routine callAPI(std::string password);
  Ref<Object> m_goPage, m_objLoading;
  Ref<TextField> m_inpPW, m_inpNewPW, m_inpNewPWConfirm;
  Ref<Button> m_btn;
};
