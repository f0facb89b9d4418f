#pragma once

#include "engine/engine.h"

// A machine's account, bound to a player's wallet or not: what the web API has told of both. Nothing in the client
// turns the mode on yet; whoever does fills in the machine's id, password and the address that the pages' names follow.
struct PX_MachineIDTransfer {
  static PX_MachineIDTransfer& Instance();
  static void Reset() { Instance() = {}; }

  bool m_bMachineIDTransferMode = false;
  std::string m_sMachine_nid, m_sMachine_pwd, m_sUrl_head;
  struct Binding {
    std::string m_sResultCode, m_sResultMessage, m_sYn_board, m_sMachine_nid, m_sUser_nid,
        m_sUrl_QR;  // board "Y": bound
  } m_walletIDBindUserNameAck;

  std::string GetUrlWithWalletIDBindUserName() const { return m_sUrl_head + "C300.aspx"; }
  std::string GetUrlWithWalletIDUnBindUserName() const { return m_sUrl_head + "C200.aspx"; }
};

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
