#pragma once

#include "app/engine/login_info.h"
#include "app/main/engine_money.h"
#include "app/main/host_code.h"

// The engine object, on the entry object for the whole run. It loads the configuration and the texts while the splash
// shows, knows in which mode the player has come, and sees to an orderly end.
class GameEngine : public EngineMoney {
 public:
  static Ref<GameEngine> Instance();  // none in a game that runs on its own

  bool IsFinishLoadingConfig() const override { return m_isFinishLoadingConfig; }

  std::optional<LoginInfo> m_accountInfo;  // the login stage sets it
  bool IsDemoMode() const { return has(LoginInfo::DEMO); }
  bool IsNoIdleReciprocal() const { return has(LoginInfo::NO_IDLE_RECIPROCAL); }
  bool IsNoMessageInDemo() const { return has(LoginInfo::NO_MESSAGE_IN_DEMO); }
  bool IsForceCashOut() const { return has(LoginInfo::FORCE_CASHOUT); }
  bool IsNoMarqueeMode() const override { return has(LoginInfo::NO_MARQUEE); }
  bool IsSingleMode() const override { return has(LoginInfo::SINGLE_MODE); }
  bool IsCardMode() const override { return has(LoginInfo::CARD_MODE); }

  void SetDebugMode(bool bDebug);  // on, it ends client-money mode for the run
  bool IsDevelopDebug() const { return m_isDevelopDebug; }
  void SetVipMode(bool b) { m_isVIPMode = b; }
  bool IsVIPMode() const { return m_isVIPMode; }
  void SetCPUInfo(const std::string& s) { m_sCPUInfo = s; }
  const std::string& GetCPUInfo() const { return m_sCPUInfo; }

  // Keys of the keyboard, for games: not while a message asks something.
  bool GetKeyDown(std::string_view key) const;
  // A right click in the hosting page counts in its frame and the next one.
  bool IsRightMousePress() const { return Clock::frame() <= m_lastRightClick + 1; }
  void OnRightMouseClick() { m_lastRightClick = Clock::frame(); }

  void SetCanCloseGame(bool b) { m_canCloseGame = b; }
  bool CanCloseGame() const;             // not while a round runs
  void askCloseGame() { askClose({}); }  // the player closes the window
  void onJSAskCloseGame();               // the hosting page asks; one request at a time
  void Close() override;
  void ExitGame();  // when an answer that a game can't do without does not come: logs out, then closes
  void mfcGoTop() override { hostWindow(HostCode::MFC_GO_TOP); }

  // For the bridges to a hosting page or program.
  static inline Event<HostCode::CommandOut> hostWindow;           // to the front, or closed
  static inline Callback<bool(const std::string& url)> hostPage;  // false: it shows none
  static inline Event<bool> focus;                                // the client comes to the front, or leaves it
  void OnActive() { focus(true); }
  void OnDeactive() { focus(false); }

  void ShowHelpPage();
  void ShowHistoryPage();

 protected:
  void onCreate() override;
  void onStart() override;
  void onUpdate() override;

 private:
  Routine loadConfig();
  void askClose(Callback<void()> refused);
  void onPaused(bool isPaused) { focus(!isPaused); }
  void onClosing(bool& stays);
  bool has(const char* mark) const { return m_accountInfo && m_accountInfo->temp.find(mark) != std::string::npos; }

  std::string m_sCPUInfo;
  int64_t m_lastRightClick = -9;
  bool m_isFinishLoadingConfig = false, m_isDevelopDebug = false, m_isVIPMode = false;
  bool m_canCloseGame = true, m_readyCloseGame = false, m_isOnJSAskCloseGame = false;
};
