#pragma once

#include <string>

// A machine's account, which a web API binds to a player's wallet or frees from it: what the API has told so far. It is
// off until somebody has looked the machine up, which fills in the first answer; nothing in the client does yet.
struct PX_MachineIDTransfer {
  struct S_ResultInfo {
    std::string m_sResultCode, m_sResultMessage;  // "0": success
  };
  struct S_MachineIDToUserNameAck {
    S_ResultInfo m_resultInfo;
    std::string m_sMachine_nid, m_sMachine_pwd;  // the password stays in memory: neither stored nor logged
    std::string m_sUrl_head;                     // where the wallet's pages are
  };
  struct S_WalletIDBindUserNameAck {
    S_ResultInfo m_resultInfo;
    std::string m_sYn_board;  // "Y": bound, to m_sUser_nid; "N": the page with the QR code binds it
    std::string m_sMachine_nid, m_sUser_nid, m_sUrl_QR;
  };

  static PX_MachineIDTransfer& Instance();
  static void Reset() { Instance() = {}; }

  bool m_bMachineIDTransferMode = false;
  S_MachineIDToUserNameAck m_machineIDToUserNameAck;
  S_WalletIDBindUserNameAck m_walletIDBindUserNameAck;

  // The pages: who the machine is, where the wallet's pages are, and those.
  static std::string GetUrlWithMachineIDToUserName() { return mainUrl() + "C010.aspx"; }
  static std::string GetUrlWithCatchUrlHead() { return mainUrl() + "C011.aspx"; }
  std::string GetUrlWithWalletIDBindUserName() const { return m_machineIDToUserNameAck.m_sUrl_head + "C300.aspx"; }
  std::string GetUrlWithWalletIDUnBindUserName() const { return m_machineIDToUserNameAck.m_sUrl_head + "C200.aspx"; }
  const std::string& GetUrlWithQRCode() const { return m_walletIDBindUserNameAck.m_sUrl_QR; }

 private:
  static std::string mainUrl();  // MachineApiUrl of the packaged configuration, with a "/" at its end
};
