#pragma once

#include <map>

#include "engine/engine.h"
#include "engine/service/xml.h"

// Stands in the login scene, from the template app/version_check, and decides whether the player may log in: it fetches
// the version list, and the servers are closed, or this client is too old, or m_bCheckVersionSuccess becomes true. The
// list also brings switches and links that the whole client reads for the rest of the run.
class CheckVersion : public Component {
 public:
  static inline bool m_bCheckVersionSuccess = false;  // of the latest check

  static bool IsEnableDeviceLog() { return m_sEnableDeviceLog == "1"; }
  static bool IsEnableOpenDebugConsole();
  static std::string GetAreaName() { return m_sArea; }
  bool IsCheckVersionFinished() const { return m_bCheckVersionFinished; }

  static inline std::string BroadCastOpen, BroadCastOpen_ForLobby, MemoryViewOpen;  // "1" or "0"
  static inline bool b_isUseBD2PCServer = false;
  static inline bool m_bShowRegisterGift = false, m_bRegisterGift = false, m_bAccountPhoneNum = false;
  static inline bool m_bLoginPasswordIsHide = false;  // the login screen has no eye beside its password
  static inline std::string m_sDepositUrl, m_sWithdrawUrl, m_sLWM_D_W_C_Switch, m_sLWM_WhatsAPPUrl, m_sLWM_TelegramUrl,
      m_sLWM_LiveChatUrl, m_sLWM_SMSUrl, m_sLWM_OfficialUrl;

  // Switches that belong to a feature. It adds itself from a static initialiser and gets the element's text each time
  // the list is read, with its attribute `item` where it has one:
  //   CheckVersion::feature("ShowMiniLotto").add([](const std::string& text, int32_t) { ... });
  // They are AgreementPage ("" when it is missing), BRD4_PromoteRoundNumber, BRD4_EventType, BRD4_EventPuzzleType,
  // CategoryArr (digits only), ShowMiniLotto, ShowRaduDovevNew, ShowNewRaduDovevNew, ShowMiniPokerNew, ShowMiniLottoNew
  // Lottery1stPrize, BRD3EventUrl and Slot_EventType.
  using Feature = Event<const std::string&, int32_t>;
  static Feature& feature(const std::string& element);

  static inline Event<> begins;  // a check, with each opening of the login screen

  // The list may open the development console for this player.
  static inline Event<> openDebugConsole;
  static inline Callback<std::string()> savedUserName;

  // Downloads a newer client's package within this one and installs it: the login screen's progress bar.
  static inline Callback<void(const std::string& package, const std::string& version, const std::string& product)>
      downloadsPackage;

  void read(const Xml& config);  // takes a version list's switches and links; throws at what is wrong with it
  void OpenBrowserToGetNewApp();
  static void Quit();
  FIELDS(m_version)

  // Below 0: `ours` is the older one. Parts apart by points count as numbers; a missing one is older than any other.
  static int compare(std::string_view ours, std::string_view theirs);
  static bool isCurrent(const std::string& version, const std::string& testVersion);  // this client, by that list

 protected:
  void onStart() override;
  void onFixed() override;
  void onUpdate() override;

 private:
  enum State : uint8_t { NotStarted, Loading, Loaded, Failed };
  Routine fetch();
  void readBroadcast(const Xml&);
  void showBroadcast();
  void decide();
  void askForUpdate(Callback<void()> no);
  void checkDebugConsole();
  static std::string serverTag();

  static inline std::string m_sArea, m_sEnableDeviceLog = "0";

  Ref<Label> m_version;
  State m_iCheckVersionState = NotStarted;
  int m_iDelayCount = 0, m_iErrorTimes = 0;
  bool m_bCheckedVersion = false, m_bCheckVersionFinished = false;
  bool m_bAndroidUseWebDownload = false;

  std::string m_sVersionFromWeb, m_sTestVersionFromWeb, m_sApkName, m_sApkUrl, m_sIPAUrl, m_sSuperSignUrl;
  int64_t m_iServerState = 0;
  std::string m_sUserNameToShowDebugConsole;
  std::string m_sBroadcast, m_sBroadcastStart, m_sBroadcastEnd, m_sBroadcastUTC;
};
