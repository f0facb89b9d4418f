#pragma once

#include "engine/engine.h"

// Shows the QR code that binds the machine to a wallet, or asks whether to unbind it.
class PX_TopBarQRCodeBtn : public Component {
 public:
  void OnClick();
  METHODS(OnClick)

 private:
  Routine bind();
  Routine OnWalletUnbind();
  Run m_talk;
};
