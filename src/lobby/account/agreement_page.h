#pragma once

#include "engine/engine.h"

// The operator's agreement with the player, from the template account/agreement. It opens after each login, and from
// the menu.
class AgreementPageControl : public Component {
 public:
  void OpenAgreement();
  void onConfirm();
  static bool isConfirmed();  // by the account that is logged in

  Event<> m_AgreementConfirmBtnClickedCB;  // each handler is called once, and then forgotten
  FIELDS(m_goAgreementPage, m_agreementMsg, m_scroll)
  METHODS(OpenAgreement, onConfirm)

 protected:
  void onCreate() override;

 private:
  Ref<Object> m_goAgreementPage;
  Ref<Label> m_agreementMsg;
  Ref<ScrollView> m_scroll;
};
