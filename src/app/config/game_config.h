#pragma once

#include <cstdint>

#include "engine/service/xml.h"

namespace plexaslib {

// Where the client finds its servers, pages and web APIs, and which features the operator has switched on. The answers
// stand in two XML documents and are read when they are asked for: GameConfig comes with the client, ConfigSetting from
// the operator at each start. What is missing has its default; a number that is none throws.
//
//   GameConfig_PX::GetLoginServerIP()
class GameConfig_PX {
 public:
  // The documents. The packaged one is read at the first use; tests hand over another one before that.
  static bool GetLocalConfigReady();  // false: it is missing or broken, and the client can't start
  static bool GetConfigSettingReady() { return bool(s_remote); }
  static void OnConfigLoaded(std::string_view text);  // the packaged document's
  static void SetConfigSettingXml(eng::Xml xml) { s_remote = std::move(xml); }
  static eng::Xml GetData() { return local(); }

  // Set while the client runs by the version list, the login and the session.
  static inline std::string m_sAnotherIP;                        // a login server in place of the packaged document's
  static inline std::string m_sAssignedCategory = "NoAssigned";  // of the player's group
  static inline std::string m_sFreePlayUrl, m_sFreePlayServerIP, m_sFreePlayServerPort, m_sGoogleUrl, m_sFreePlayTitle;
  static inline std::string m_sVNTransURL, m_sVNCustomerServiceURL;  // in place of the operator's document
  static inline std::string m_sRatioLabelText;                       // beside the money ratio
  static inline float m_AddUtcHours = 0;                             // to times of the server, before they are shown
  static inline bool m_bJPShowInLobbyTopbar = false;
  static inline bool isFreePlayLogin = false;  // the login under way is one for free play

  // Of this build
  static std::string GetLogo() { return "QUILLOR"; }
  static std::string GetH5GameLogLogoName() { return "quillor"; }
  static std::string GetVersionType() { return "Release"; }
  static std::string GetAgreementSpec();  // what a device needs, in three lines
  static float GetAddUtcHours() { return m_AddUtcHours; }

  // From the packaged document
  static std::string GetLoginServerIP();
  static std::string GetLoginServerPort() { return localText("Server[@Name='Login']/Port"); }
  static bool IsUseAssetbundle() { return localText("Assetbundle/IsUse") == "1"; }  // games come as bundles
  static std::string GetIsTrace() { return localText("isTrace", "0"); }
  static std::string GetDebugValue();
  static std::string GetVersion2IP() { return localText(ofServer(local(), "Version2/IP")); }
  static std::string GetVersion2Port() { return localText(ofServer(local(), "Version2/Port")); }
  static std::string GetVersion2Folder() { return localText("Version2/Folder", kFolder); }
  static std::string GetConfigSettingIP() { return localText(ofServer(local(), "ConfigSetting/IP")); }
  static std::string GetConfigSettingPort() { return localText(ofServer(local(), "ConfigSetting/Port")); }
  static std::string GetConfigSettingFolder() { return localText("ConfigSetting/Folder", kFolder); }

  // Addresses put together
  static std::string GetVersionFolder();
  static std::string GetVersion2Url();                                    // the version and game list
  static std::string GetConfigSettingAddress();                           // the operator's document
  static std::string GetAssetbundleCDNVersionURL(std::string_view path);  // bundles for this version; path: "/Gravona"
  static std::string GetAssetbundleCDNRootURL(std::string_view path);     // what all versions share
  static std::string GetPXHelpURL();                                      // the rules of the games
  static std::string GetPXLogURL();                                       // the player's past games

  // The operator's names, money and groups
  static std::string GetAgentName() { return text("AgentName", "VizaRorureri"); }
  static std::string GetAgentNameReplaceShow() { return text("AgentNameReplaceShow"); }  // shown in its place
  static std::string GetGroupName() { return text("GroupName"); }                        // the player must belong to it
  static std::string GetWhiteLogo() { return text("WhiteLogo"); }
  static std::string GetClickLogUrl() { return text("ClickLogUrl"); }
  static std::string GetCustomerServiceCID() { return text("CustomerServiceCID"); }
  static std::string getCustomerServiceUrl() { return text("CustomerServiceUrl"); }  // of its page
  static std::string getWithdrawKey() { return text("WithdrawKey"); }  // of the page that pays out: never log it
  static std::string getCustomerServiceKey() { return text("CustomerServiceKey"); }  // for its check code: never log it
  static std::string GetCurrencyText();
  static int32_t GetMoneyCurrency() { return int32_t(number("MoneyCurrency")); }
  static int32_t GetEnableScoreCurrencyStyle() { return int32_t(number("EnableScoreCurrencyStyle")); }
  static double GetRatio() { return number("Ratio"); }  // of the money in the top bars
  static int32_t GetRatioDecimal();                     // the decimals of that money, 2 or 3
  static int32_t GetSpecialLoginFlag() { return int32_t(number("SpecialLoginFlag")); }

  // Switches
  static bool IsFreePlayerMode() { return text("FreePlayer") == "1"; }
  static bool GeSuperSignature() { return text("SuperSignature") == "1"; }
  static bool HideHIstoryBtn() { return text("HideHistoryBtn") == "1"; }
  static bool HideChangePasswordBtn() { return text("HideChangePasswordBtn") == "1"; }
  static bool OpenChangeCurrency() { return text("ChangeCurrency") == "1"; }
  static std::string GetPassword() { return text("SetButton/Password"); }
  static std::string GetCustomerService() { return text("SetButton/CustomerService"); }
  static std::string GetSocial() { return text("SetButton/Social"); }
  static std::string GetScoreWeb() { return text("SetButton/ScoreWeb"); }
  static std::string GetTopViewBroadCast() { return text("SetButton/TopViewBroadCast"); }
  static std::string GetTopViewBroadCast_ForLobby() { return text("SetButton/TopViewBroadCast_ForLobby"); }
  static std::string GetMemoryView() { return text("SetButton/MemoryView"); }
  static std::string GetDebugUserName() { return setting("Debug").get("username"); }
  static std::string GetDebugPassWord() { return setting("Debug").get("password"); }
  static std::string GetDebugIsLogin() { return setting("Debug").get("isLogin"); }

  // Servers
  static std::string GetTraceLogIP() { return text("TraceLog/IP"); }  // of the platform's web pages
  static std::string GetTraceLogPort() { return text("TraceLog/Port"); }
  static std::string GetAssetbundleIP() { return text(ofServer(s_remote, "Assetbundle/IP")); }
  static std::string GetAssetbundlePort() { return text(ofServer(s_remote, "Assetbundle/Port")); }
  static std::string GetAssetbundleCDNDomainName();
  static std::string GetAssetbundleCDNPort();
  static std::string GetAssetbundleFolder() { return text("Assetbundle/Folder", kFolder); }
  static std::string GetVyrnLobbyServerURL() { return switched("VyrnLobbyServer/URL"); }
  static int32_t GetVyrnLobbyServerGameId();

  // Web APIs. The key signs requests: never log or show it.
  static std::string GetAPIUrl() { return text("APIConfig/Url"); }
  static std::string GetWithdrawAPIUrl() { return text("APIConfig/WithdrawUrl"); }
  static std::string GetAPIPrivateKey() { return text("APIConfig/PrivateKey"); }
  static std::string GetLotteryTicketAPIUrl() { return text("APIConfig/TicketUrl"); }
  static std::string GetAPImerchantName() { return text("APIConfig/merchantName"); }
  static std::string GetEventPopupUrl() { return popup("URL", "GetEventPopupURL"); }
  static std::string GetEventPopupCDN() { return popup("CDN", "GetEventPopupCDN"); }
  static std::string GetEventPopupFolder() { return popup("Folder", "GetEventPopupFolder"); }
  static std::string GetChangePWURL() { return text("ChangePW/AsmxURL"); }
  static std::string GetChangePWHost() { return text("ChangePW/Host"); }
  static std::string GetReadJPUrl() { return text("ReadJP/Url"); }  // past jackpots
  static std::string GetJPImg() { return text("ReadJP/Img"); }      // where their games' pictures are
  static std::string GetCheckPhoneUsedURL() { return text("AccountMgr/CheckPhoneUsed"); }
  static std::string GetCreateAccountURL() { return text("AccountMgr/CreateAccount"); }
  static std::string GetAcMgrChangePWURL() { return text("AccountMgr/ChangePW"); }
  static std::string writeAccountInfoURL() { return text("AccountMgr/AccountInfo"); }
  static std::string CheckGiftURL() { return text("AccountMgr/CheckGift"); }
  static std::string readAccountInfoURL() { return text("AccountMgr/ReadAccountInfo"); }

  // Web pages
  static std::string GeFBLoginUrl() { return text("LinkURL/FBLogin"); }
  static std::string GetPXGameLogURL() { return text("LinkURL/PXGameLog"); }
  static std::string GetMGLottoGameLogURL() { return text("LinkURL/MGLottoGameLog"); }
  static std::string GetPXTransLogURL() { return text("LinkURL/PXTransLog"); }
  static std::string GetAPPURL() { return text("LinkURL/APPURL"); }          // where the client is to be had
  static std::string GetWebGameURL() { return text("LinkURL/WebGameURL"); }  // below it: web games and activities
  static std::string GetWebResourceUrl() { return text("LinkURL/WebResourceURL"); }
  static std::string GetPXLobbyConfig() { return text("LinkURL/LobbyConfig"); }
  static std::string GetPXLang() { return text("LinkURL/Lang"); }  // the language that web pages are asked for
  static std::string GetPXLotteryAnnouncePicURL() { return text("LinkURL/LotteryAnnouncePic"); }
  static std::string GetPXGlobalPopupPicURL() { return text("LinkURL/GlobalPopupPic"); }
  static std::string GetH5GameLogURL() { return switched("LinkURL/H5GameLog"); }
  static std::string GetVNTransURL() { return m_sVNTransURL.empty() ? text("LinkURL/VNTrans") : m_sVNTransURL; }
  static std::string GetVNCustomerServiceURL() {
    return m_sVNCustomerServiceURL.empty() ? text("LinkURL/VNCustomerService") : m_sVNCustomerServiceURL;
  }
  static std::string GetTH3rdDepositUrl() { return text("LinkURL/Deposit3rd"); }

  // What only one of the lobby's features reads, by its path in the operator's document: "GemPromo/Key".
  static std::string getFeatureSetting(const std::string& path) { return text(path); }

 private:
  static constexpr const char* kFolder = "VORudadOridav";
  static const eng::Xml& local();
  static eng::Xml setting(const std::string& path) { return s_remote.find("/ConfigSetting/" + path); }
  static std::string localText(const std::string& path, const char* otherwise = "");
  static std::string text(const std::string& path, const char* otherwise = "");
  static double number(const std::string& path);
  static std::string ofServer(const eng::Xml& document, std::string path);
  static std::string switched(const std::string& path);
  static std::string popup(const std::string& name, const char* getter);

  static inline eng::Xml s_local, s_remote;
  static inline bool s_asked = false;
};

}  // namespace plexaslib
