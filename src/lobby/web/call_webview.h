#pragma once

#include "engine/engine.h"
#include "engine/sound/sound.h"
#include "engine/ui/media.h"

// The operator's pages, shown above the screen for the player who is logged in: past games and payments, the cashier,
// help. There from its first use on; one page at a time.
//
//   CallWebview::Instance().GameHistoryWebview();
class CallWebview : public Component {
 public:
  static CallWebview& Instance();

  void GameHistoryWebview();                 // of the game that is played
  void GameHistoryWebview(int32_t iGameID);  // of another: the mini games have numbers of their own
  static constexpr int32_t MGSicbo = 9994, MGSicboNew = 9987, MGPoker = 9988, MGLotto = 9986;
  void h5GameHistoryWebview();                  // of the web game that is played
  static inline std::string m_strH5GameLogUrl;  // where that page finds the games: the platform tells it
  void MGLottoRoundHistoryWebview();
  void LobbyHistoryWebview();  // payments

  void VNCustomerServiceWebview();
  void PXLiveChatWebview(std::string_view url) { WebPaneShow(url); }

  void LobbyQRCodeWebview(std::string_view url);  // closes by itself soon after the money has come
  void PX_LWM_DepositWebview(std::string_view url);
  void PX_LWM_WithdrawWebview(std::string_view url);
  void VNWithdrawServiceWebview();
  void VNTransferScoreWebview();
  // Into a part of the screen, which stays in use.
  void THDeposit_3level_webview(Object& area, std::string_view cafe, std::string_view bank, std::string_view bankAcc);

  void WebPaneShow(std::string_view url, bool fullScreenEnabled = false);
  void DestroyWebPaneObj();
  bool IsOpen() const;

  FIELDS(recordMask, m_WebPane, s_Webview_close)

 protected:
  void onCreate() override;

 private:
  void onClosed();
  void onMoneyAdded();
  void closeQRCodePage();
  void onBackKey(bool& hasClosed);
  void tellIfOpen(bool& isOpen) { isOpen |= IsOpen(); }
  void tellIfPaying(bool& isOpen) { isOpen |= m_bQRCodePageOpened; }

  static inline Ref<CallWebview> m_Instance;
  Ref<Object> recordMask;
  Ref<WebView> m_WebPane, m_areaPane;
  Vec2 m_paneSize;
  Ref<Sound> s_Webview_close;
  bool m_bQRCodePageOpened = false;
};
