#include "app/main/check_version.h"

#include <algorithm>

#include "app/config/common_string_table.h"
#include "app/config/game_config.h"
#include "app/config/game_error_code.h"
#include "app/main/game_app.h"
#include "app/top/top_view_model.h"
#include "app/version.h"
#include "engine/core/world.h"
#include "engine/scene/scene.h"
#include "engine/service/device.h"
#include "engine/service/http.h"
#include "net/morwen/date_time.h"

REGISTER_COMPONENT(CheckVersion)

using plexaslib::GameConfig_PX;
using plexaslib::GameErrorCode;
using plexaslib::Version;
using plexaslib::VersionEx;

namespace {

using Box = TopViewModel::MessageUI_BtnType;

constexpr int kStepsBetweenTries = 5, kTries = 5;

enum UsageId : int32_t { ShowPatchApp = 1000002, YesOnPatchApp = 1000003, NoOnPatchApp = 1000004 };

void showLeaving(Box buttons, GameErrorCode::Code code, Callback<void()> ok, Callback<void()> no = {}) {
  TopViewModel::Instance().showLeavingMessageUI(buttons, GameErrorCode::GetMsg(code), std::move(ok), std::move(no));
}

std::string required(const Xml& config, const char* name) {
  const auto found = config.children(name);
  if (found.empty()) throw Error(std::string("the version list has no ") + name);
  return found[0].text();
}

int64_t wholeIn(const std::string& text) {
  int64_t v = 0;
  if (!text::parse(text, v)) throw Error("the version list has '" + text + "' for a number");
  return v;
}

std::string withTicks(std::string_view address, std::string_view before) {
  return std::string(address) + std::string(before) + text::number(Clock::ticks());
}

}  // namespace

CheckVersion::Feature& CheckVersion::feature(const std::string& element) {
  static std::map<std::string, Feature> all;
  return all[element];
}

bool CheckVersion::IsEnableOpenDebugConsole() {
  return !VersionEx::IS_RELEASE_VERSION || m_sArea == "MIS" || m_sArea == "101";
}

void CheckVersion::Quit() { GameApp::OnQuit(); }

void CheckVersion::onStart() {
  begins();
  m_bCheckVersionSuccess = false;
  start(fetch());
  if (!m_version) return;
  const std::string tag = serverTag();
  m_version->text =
      "v" + Version::MB_VERSION + (tag.empty() ? "" : "_" + tag) + (VersionEx::IS_RELEASE_VERSION ? "_r" : "_d");
}

// Which servers this client talks to, for those who test it: the packaged configuration names them.
std::string CheckVersion::serverTag() {
  const std::string server = GameConfig_PX::GetLoginServerIP();
  const auto known = GameConfig_PX::GetData().children("ServerTag");
  const auto it = std::find_if(known.begin(), known.end(), [&](const Xml& x) { return x.get("IP") == server; });
  const std::string tag = it == known.end() ? " " : it->text();
  return !tag.empty() && it != known.end() ? tag : GameConfig_PX::GetAgentName() == "BrindorTest" ? "BDTest" : tag;
}

// --- the list

Routine CheckVersion::fetch() {
  m_iCheckVersionState = Loading;
  std::string problem = "no content server is configured";
  if (!GameConfig_PX::GetAssetbundleIP().empty()) {
    const Http r = http::get(GameConfig_PX::GetVersion2Url() + breaksCaches(), {}, 10);
    co_await r;
    problem = r.status() == 200 ? "" : r.error().empty() ? text::format("status {0}", {r.status()}) : r.error();
    if (problem.empty()) try {
        const Xml config = Xml::parse(r.body()).find("/descendant-or-self::PXGameConfig");
        if (!config) throw Error("the version list has no PXGameConfig");
        read(config);
      } catch (const std::exception& e) {
        problem = e.what();
      }
  }
  if (problem.empty()) {
    m_iCheckVersionState = Loaded;
  } else {
    log::write(log::Warning, "The version list could not be read: " + problem);
    ++m_iErrorTimes;
    m_iDelayCount = 0;
    m_iCheckVersionState = Failed;
  }
}

void CheckVersion::onFixed() {
  if (m_iCheckVersionState != Failed || m_bCheckVersionFinished) return;
  if (m_iErrorTimes >= kTries) {
    m_bCheckVersionFinished = true;
    TopViewModel::Tell(GameErrorCode::GetMsg(GameErrorCode::DISCONNECTED_NETWORK_FAILED), {this, [this] {
      m_iErrorTimes = 0;
      m_bCheckVersionFinished = false;
      start(fetch());
    }});
  } else if (++m_iDelayCount >= kStepsBetweenTries) {
    start(fetch());
  }
}

void CheckVersion::read(const Xml& config) {
  const auto text = [&](const char* name, std::string& to) {
    if (const auto found = config.children(name); !found.empty()) to = found[0].text();
  };
  const auto truth = [&](const char* name, bool& to) {
    if (const auto found = config.children(name); !found.empty()) to = found[0].text() == "1";
  };
  const auto oneOrZero = [&](const char* name, std::string& to) {
    if (const auto found = config.children(name); !found.empty() && (found[0].text() == "1" || found[0].text() == "0"))
      to = found[0].text();
  };
  const auto toFeature = [&](const char* name) {
    for (const Xml& x : config.children(name)) {
      feature(name)(x.text(), x.has("item") ? int32_t(wholeIn(x.get("item"))) : 0);
      if (std::string_view(name) != "BRD4_EventPuzzleType") break;
    }
  };

  m_sVersionFromWeb = required(config, "Version");
  m_sTestVersionFromWeb = required(config, "TestVersion");
  if (std::string hidden; text("LoginPasswordIsHide", hidden), hidden == "1" || hidden == "0")
    m_bLoginPasswordIsHide = hidden == "1";
  m_sArea = required(config, "Area");
  m_sApkName = required(config, "ApkName");
  text("ApkUrl", m_sApkUrl);
  text("IPAUrl", m_sIPAUrl);
  text("SuperSignUrl", m_sSuperSignUrl);
  const std::string serverState = required(config, "ServerState");
  m_iServerState = wholeIn(serverState);
  if (m_iServerState > 0 && VersionEx::IS_CHECK_VERSION && GameConfig_PX::IsFreePlayerMode())
    compare(Version::MB_VERSION, m_sVersionFromWeb);  // throws at a part that is no number
  m_sEnableDeviceLog = required(config, "DeviceLog");
  std::string agreement;
  text("AgreementPage", agreement);
  feature("AgreementPage")(agreement, 0);

  text("AnotherIP", GameConfig_PX::m_sAnotherIP);
  if (std::string hours; text("AddUtcHours", hours), !hours.empty()) {
    double v = 0;
    if (!text::parse(hours, v)) throw Error("the version list has '" + hours + "' for AddUtcHours");
    GameConfig_PX::m_AddUtcHours = float(v);
  }
  for (const char* name : {"BRD4_PromoteRoundNumber", "BRD4_EventType", "BRD4_EventPuzzleType"}) toFeature(name);
  text("VNCustomerService", GameConfig_PX::m_sVNCustomerServiceURL);
  text("VNTrans", GameConfig_PX::m_sVNTransURL);
  if (std::string gift; text("RegisterGift", gift), !gift.empty()) {
    m_bRegisterGift = gift == "1" || gift == "2";
    m_bShowRegisterGift = gift == "1";
  }
  truth("AccountPhoneNum", m_bAccountPhoneNum);
  truth("AndroidUseWebDownload", m_bAndroidUseWebDownload);
  oneOrZero("TopViewBroadCast", BroadCastOpen);
  readBroadcast(config.find("Broadcast"));
  oneOrZero("TopViewBroadCast_ForLobby", BroadCastOpen_ForLobby);
  oneOrZero("MemoryView", MemoryViewOpen);
  truth("JPShowInLobbyTopbar", GameConfig_PX::m_bJPShowInLobbyTopbar);
  text("RatioLabelText", GameConfig_PX::m_sRatioLabelText);
  if (const Xml console = config.find("DebugConsole")) {
    if (!console.has("UserName")) throw Error("the version list's DebugConsole has no UserName");
    m_sUserNameToShowDebugConsole = serverState == "1" ? console.get("UserName") : "";
  }
  truth("UseBD2PCServer", b_isUseBD2PCServer);
  text("FreePlayUrl", GameConfig_PX::m_sFreePlayUrl);
  text("FreePlayServer", GameConfig_PX::m_sFreePlayServerIP);
  text("FreePlayPort", GameConfig_PX::m_sFreePlayServerPort);
  text("GoogleUrl", GameConfig_PX::m_sGoogleUrl);
  text("FreePlayTitle", GameConfig_PX::m_sFreePlayTitle);
  if (std::string digits; text("CategoryArr", digits), !digits.empty()) {
    std::erase_if(digits, [](char c) { return c == ' ' || c == '\n' || c == '\t' || c == '\r'; });
    if (digits.find_first_not_of("0123456789") != digits.npos)
      throw Error("the version list's CategoryArr is no digits");
    feature("CategoryArr")(digits, 0);
  }
  text("DepositUrl", m_sDepositUrl);
  text("WithdrawUrl", m_sWithdrawUrl);
  for (const char* name :
       {"ShowMiniLotto", "ShowRaduDovevNew", "ShowNewRaduDovevNew", "ShowMiniPokerNew", "ShowMiniLottoNew"})
    toFeature(name);
  text("LWMDWCSwitch", m_sLWM_D_W_C_Switch);
  text("LWMWhatsAPPUrl", m_sLWM_WhatsAPPUrl);
  text("LWMTelegramUrl", m_sLWM_TelegramUrl);
  text("LWMLiveChatUrl", m_sLWM_LiveChatUrl);
  text("LWMSMSUrl", m_sLWM_SMSUrl);
  text("LWMOfficialUrl", m_sLWM_OfficialUrl);
  for (const char* name : {"Lottery1stPrize", "BRD3EventUrl", "Slot_EventType"}) toFeature(name);
}

void CheckVersion::readBroadcast(const Xml& broadcast) {
  if (!broadcast.has("start") || !broadcast.has("end") || !broadcast.has("utc")) return;
  m_sBroadcastStart = broadcast.get("start");
  m_sBroadcastEnd = broadcast.get("end");
  m_sBroadcastUTC = broadcast.get("utc");
  m_sBroadcast = broadcast.text();
}

// --- what follows from it

void CheckVersion::onUpdate() {
  if (m_iCheckVersionState != Loaded || m_bCheckedVersion) return;
  m_bCheckedVersion = true;
  attempt(this, "the broadcast of the version list", [&] { showBroadcast(); });
  decide();
  checkDebugConsole();
}

void CheckVersion::showBroadcast() {
  if (m_sBroadcast.empty()) return;
  const int64_t zone = wholeIn(m_sBroadcastUTC) * 3600 * DateTime::kTicksPerSecond;
  const int64_t there = DateTime::of(1970, 1, 1).ticks + Clock::unixMs() * 10'000 + zone;
  if (there >= DateTime::parse(m_sBroadcastStart).ticks && there <= DateTime::parse(m_sBroadcastEnd).ticks)
    TopViewModel::Tell(m_sBroadcast);
}

int CheckVersion::compare(std::string_view ours, std::string_view theirs) {
  while (!ours.empty() || !theirs.empty()) {
    int64_t parts[2] = {-1, -1};
    for (int i : {0, 1}) {
      std::string_view& rest = i ? theirs : ours;
      if (rest.empty()) continue;
      const size_t point = std::min(rest.find('.'), rest.size());
      parts[i] = wholeIn(std::string(rest.substr(0, point)));
      rest.remove_prefix(std::min(point + 1, rest.size()));
    }
    if (parts[0] != parts[1]) return parts[0] < parts[1] ? -1 : 1;
  }
  return 0;
}

bool CheckVersion::isCurrent(const std::string& version, const std::string& testVersion) {
  const std::string& ours = Version::MB_VERSION;
  if (!VersionEx::IS_CHECK_VERSION || version == ours) return true;
  return GameConfig_PX::IsFreePlayerMode() ? compare(ours, version) >= 0 : testVersion == ours;
}

void CheckVersion::decide() {
  m_bCheckVersionFinished = true;
  if (m_iServerState < 1)
    return showLeaving(Box::OnlyConfirm, GameErrorCode::LOGINFAILED_LOGIN_FAILED, &CheckVersion::Quit);
  m_bCheckVersionSuccess = isCurrent(m_sVersionFromWeb, m_sTestVersionFromWeb);
  if (m_bCheckVersionSuccess) return;
  if (GameConfig_PX::IsFreePlayerMode()) return askForUpdate(&CheckVersion::Quit);
  GameApp::usage(ShowPatchApp);
  askForUpdate([] {
    GameApp::usage(NoOnPatchApp);
    Quit();
  });
}

void CheckVersion::askForUpdate(Callback<void()> no) {
  showLeaving(Box::YesNo, GameErrorCode::LOBBY_NEW_VERSION_DETECTED, {this, &CheckVersion::OpenBrowserToGetNewApp},
              std::move(no));
}

// Where the system can't install packages for us, they come by the browser.
void CheckVersion::OpenBrowserToGetNewApp() {
  GameApp::usage(YesOnPatchApp);
  const bool store = GameConfig_PX::IsFreePlayerMode();
  if (device().platform == Device::Android && !store && !m_bAndroidUseWebDownload && host::installer &&
      downloadsPackage)
    return downloadsPackage(m_sApkName + "_" + m_sVersionFromWeb, m_sVersionFromWeb, m_sApkName);
  std::string address;
  switch (device().platform) {
    case Device::Android:
    case Device::Windows:
    case Device::Editor:
      address = store ? withTicks(GameConfig_PX::m_sGoogleUrl, "&px=")
                      : m_sApkUrl + "/" + m_sVersionFromWeb + "/" + m_sApkName + "_" + m_sVersionFromWeb + ".apk";
      break;
    case Device::Ios:
    case Device::Mac:
      address = store ? withTicks(GameConfig_PX::m_sGoogleUrl, "&px=")
                : GameConfig_PX::GeSuperSignature()
                    ? withTicks(m_sSuperSignUrl, "?")
                    : withTicks("itms-services://?action=download-manifest&url=" + m_sIPAUrl, "?");
      break;
    default:
      address = GameConfig_PX::GetAPPURL();
  }
  if (!host::browse(address)) log::write(log::Warning, "The new version has no address that can be opened");
  Quit();
}

// "*" means every player, "abc*" those whose names begin so.
void CheckVersion::checkDebugConsole() {
  const std::string& who = m_sUserNameToShowDebugConsole;
  if (who.empty()) return;
  const std::string name = savedUserName ? savedUserName() : "";
  const size_t star = who.find('*');
  if (star == who.npos ? who == name : who.substr(0, star) == name.substr(0, star)) openDebugConsole();
}
