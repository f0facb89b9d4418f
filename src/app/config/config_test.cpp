/*
 * Checks how the client's settings, texts and options are read from files and documents, and what
 * stands in when these lack a value. Most tests put small files in place of the packaged ones or
 * pass a document in directly, and then ask the static getters. The last ones cover the option
 * file's round trip and the words shown for a refusal.
 */
#include <gtest/gtest.h>

#include "app/config/common_string_table.h"
#include "app/config/game_config.h"
#include "app/config/game_error_code.h"
#include "app/config/game_setting.h"
#include "app/config/option_setting.h"
#include "app/config/refusal.h"
#include "engine/assets/loader.h"
#include "engine/engine.h"
#include "engine/service/store.h"

using plexaslib::CommonStringTable;
using plexaslib::GameConfig_PX;
using plexaslib::GameErrorCode;
using plexaslib::GameSetting;
using plexaslib::OptionSetting;

namespace {

// Another installation's files in place of the packaged ones.
void installed(const std::string& file, std::string_view text) {
  // The whole root moves, so other packaged files are out of reach as well until they are written
  // here too.
  assets::root() = files::place("assets");
  files::write("assets/app/" + file, text);
}

Xml remote(std::string_view inside) { return Xml::parse("<ConfigSetting>" + std::string(inside) + "</ConfigSetting>"); }

}  // namespace

TEST(Config, PackagedFileLeadsToThisMachinesServers) {
  EXPECT_TRUE(GameConfig_PX::GetLocalConfigReady());
  EXPECT_EQ(GameConfig_PX::GetLoginServerIP() + ":" + GameConfig_PX::GetLoginServerPort(), "127.0.0.1:2593");
  EXPECT_EQ(GameConfig_PX::GetVersion2Url(), "http://127.0.0.1:18080/content/RAVizorIvozizEdodera3.xml");
  EXPECT_EQ(GameConfig_PX::GetConfigSettingAddress(), "http://127.0.0.1:18080/content/ConfigSetting.xml");
}

TEST(Config, WithoutDocumentsThereAreDefaults) {
  // An empty document rather than a missing one: the file can be read, but names no server, so the
  // local configuration does not count as ready.
  installed("setting.xml", "<data/>");
  EXPECT_FALSE(GameConfig_PX::GetLocalConfigReady());
  // Address and port are both empty, which leaves only the colon between them.
  EXPECT_EQ(GameConfig_PX::GetConfigSettingAddress(), "http://:/VORudadOridav/ConfigSetting.xml");
  EXPECT_EQ(GameConfig_PX::GetDebugValue() + GameConfig_PX::GetIsTrace(), "00");
  EXPECT_EQ(GameConfig_PX::GetAgentName(), "VizaRorureri");
  EXPECT_EQ(GameConfig_PX::GetCurrencyText(), "$");
  EXPECT_EQ(GameConfig_PX::GetRatioDecimal(), 2);
  EXPECT_EQ(GameConfig_PX::GetEventPopupUrl(), "");
}

TEST(Config, ReadsTheOperatorsDocument) {
  // The document begins with a byte order mark, which must not disturb the parser. The login
  // server comes second, so it has to be found by its name and not by its place.
  GameConfig_PX::OnConfigLoaded(
      "\xEF\xBB\xBF<?xml version=\"1.0\"?><GameConfig><Server Name='Game'><IP>g</IP></Server>"
      "<Server Name='Login'><IP>l</IP></Server><LinkURL><H5GameLog>near</H5GameLog></LinkURL>"
      "<VyrnLobbyServer><IsUseLocal>1</IsUseLocal><GameId>7</GameId></VyrnLobbyServer></GameConfig>");
  EXPECT_EQ(GameConfig_PX::GetLoginServerIP(), "l");
  EXPECT_EQ(GameConfig_PX::GetH5GameLogURL(), "") << "before the operator's document is there";

  GameConfig_PX::SetConfigSettingXml(
      remote("<Assetbundle><IP>1.2.3.4</IP><Port>80</Port><CDN></CDN><Folder>ab</Folder></Assetbundle>"
             "<LinkURL><PXHelp>http://h/PXHelp/en/PXHelp/</PXHelp><VNTrans>theirs</VNTrans></LinkURL>"
             "<RatioDecimal>1</RatioDecimal><Ratio>0.01</Ratio><MoneyCurrency>many</MoneyCurrency>"
             "<FreePlayer>1</FreePlayer>"));
  // The operator's document has no such link itself; the one from the first document shows as soon
  // as both are there.
  EXPECT_EQ(GameConfig_PX::GetH5GameLogURL(), "near");
  EXPECT_EQ(GameConfig_PX::GetVyrnLobbyServerGameId(), 7);
  // The empty CDN entry does not get in the way: the address is made of IP, port and folder, with
  // the client's version put before the path.
  EXPECT_EQ(GameConfig_PX::GetAssetbundleCDNVersionURL("/Gravona"), "http://1.2.3.4:80/ab/4.140.163/Gravona");
  EXPECT_EQ(GameConfig_PX::GetAssetbundleCDNRootURL("/x"), "http://1.2.3.4:80/ab/_Common/Release/x");
  EXPECT_EQ(GameConfig_PX::GetPXHelpURL(), "http://h/PXHelp/en/PXHelp/");
  // The number in the document is not the result itself: 1 gives 3 here, while the test without
  // documents expects 2.
  EXPECT_EQ(GameConfig_PX::GetRatioDecimal(), 3);
  EXPECT_DOUBLE_EQ(GameConfig_PX::GetRatio(), 0.01);
  // Text where a number belongs throws when the value is asked for; loading the same document went
  // through.
  EXPECT_THROW(GameConfig_PX::GetMoneyCurrency(), Error);
  EXPECT_EQ(GameConfig_PX::GetVNTransURL(), "theirs");
  // A value set on the class wins over the document's link. This member and the flag below are
  // static, so they keep their values for whatever runs later in the same process.
  GameConfig_PX::m_sVNTransURL = "of the version list";
  EXPECT_EQ(GameConfig_PX::GetVNTransURL(), "of the version list");
  GameConfig_PX::isFreePlayLogin = true;
  EXPECT_TRUE(GameConfig_PX::GetVersion2Url().ends_with("/VORudadOridavVersion2_FreePlay.xml"));
}

// Half of the runs ask the second server; a document with the first one only means the same for both halves.
TEST(Config, SecondServerWhereThereIsOne) {
  GameConfig_PX::OnConfigLoaded(
      "<GameConfig><Version2><IP>one</IP><IP1>two</IP1><Port>80</Port></Version2>"
      "<ConfigSetting><IP>one</IP><Port>81</Port></ConfigSetting></GameConfig>");
  // This server has no second address, so the result is certain, unlike that of the version server
  // below.
  EXPECT_EQ(GameConfig_PX::GetConfigSettingIP() + GameConfig_PX::GetConfigSettingPort(), "one81");
  EXPECT_EQ(GameConfig_PX::GetVersion2Port(), "80");
  const std::string ip = GameConfig_PX::GetVersion2IP();
  // Which of the two is chosen depends on the run, so the test accepts either and then checks that
  // the choice does not change.
  EXPECT_TRUE(ip == "one" || ip == "two");
  EXPECT_EQ(GameConfig_PX::GetVersion2IP(), ip) << "one server for the whole run";
}

TEST(Strings, TextsByNumber) {
  installed("Message/th/ErrorCodeStringTable.xml", "<data><msg code=\"3\">หนึ่ง</msg></data>");
  // One file with several traps: a byte order mark, a message nested in a group, one without a
  // code, and code 3 twice, where the first has to win. The doubled backslash puts a backslash and
  // an n into the file, which must come out as a line break.
  installed("Message/ErrorCodeStringTable.xml",
            "\xEF\xBB\xBF<?xml version=\"1.0\"?><data><group><msg code=\"3\">first\\nline</msg></group>"
            "<msg>nobody's</msg><msg code=\"3\">second</msg><msg code=\"2029\">late</msg></data>");
  EXPECT_EQ(GameErrorCode::GetMsg(3), "first\nline");
  EXPECT_EQ(GameErrorCode::GetMsg(GameErrorCode::ADD_CLIENT_MONEY_TIMEOUT), "late");
  // An unknown number gives a text that names it, and so does a table whose file was not
  // installed, as the next check shows.
  EXPECT_EQ(GameErrorCode::GetMsg(4), "Undefined Error:4");
  EXPECT_EQ(CommonStringTable::GetMsg(CommonStringTable::LOBBY_LOADING_TEXT), "Undefined CommonString:1002");

  // The language changes after the table has been read once, so the texts must not stick to the
  // first one.
  settings::set("LanguageKey", "th");
  EXPECT_EQ(GameErrorCode::GetMsg(3), "หนึ่ง");
}

TEST(Setting, TheInstallationsValues) {
  // The two settings differ when they occur twice: the first currency symbol counts, even though
  // it is nested, but the last help path.
  installed("setting.xml",
            "<data><a><currencySymbol val='฿'/></a><currencySymbol val='x'/><PXHelpReplPath>One</PXHelpReplPath>"
            "<PXHelpReplPath>Two</PXHelpReplPath></data>");
  EXPECT_EQ(GameSetting::GetCurrentSymbol(), "฿");
  EXPECT_EQ(GameSetting::GetPXHelpName(), "Two");
  EXPECT_EQ(GameSetting::GetDefaultMoneyMode(), 1);
  GameSetting::SwitchDefaultMoneyMode();
  EXPECT_EQ(GameSetting::GetDefaultMoneyMode(), 2);
}

TEST(Option, KeptInTheFile) {
  // Music and sound get different values, so that a mix-up of the two would show.
  OptionSetting::GetOptionItem() = {0.3f, 1, true, false, false};
  OptionSetting::SaveOption();
  std::string bytes = files::read("option.cfg");
  const auto item = OptionSetting::read(bytes);
  EXPECT_EQ(item.m_fMusicVolume, 0.3f);
  EXPECT_EQ(item.m_fSoundVolume, 1);
  EXPECT_TRUE(item.m_bMusicMute);
  EXPECT_FALSE(item.m_bSoundMute);

  // By name, as another client may have written them in another order
  const auto swap = [&](std::string_view a, std::string_view b) {
    const size_t i = bytes.find(a), j = bytes.find(b);
    bytes.replace(i, a.size(), b).replace(j, b.size(), a);
  };
  // Both names have nine letters, so swapping them moves no other byte. The stored true now stands
  // under the sound's name, and reading by position would miss that.
  swap("MusicMute", "SoundMute");
  EXPECT_TRUE(OptionSetting::read(bytes).m_bSoundMute);
  // Every shorter beginning of the file, the empty one included, has to throw, so that a file cut
  // off while being written is not taken for a complete one.
  for (size_t length = 0; length < bytes.size(); ++length)
    EXPECT_THROW(OptionSetting::read(bytes.substr(0, length)), std::exception) << length;
}

TEST(Refusal, HasWordsWhateverItsServerCallsIt) {
  // Codes repeat with different meanings, such as 2 for a lack of money and for a timeout, so the
  // words have to follow from the name. A name that fits nothing gets the general text.
  const std::tuple<std::string, int64_t, std::string> cases[] = {
      {"PLAYER_JOINROOM_ALL_ROOM_IS_FULL", 4, "All rooms are full. Please try again later."},
      {"PLAYER_JOINROOM_ROOM_FULL", 3, "This room is full. Please choose another one."},
      {"BET_RESULT_LACK_MONEY", 2, "You do not have enough credits."},
      {"BET_RESULT_NEGATIVE_BET", 6, "This bet is not possible."},
      {"SPIN_FAILED_OVER_MAXBET", -2, "This bet is too high."},
      {"SPIN_FAILED_UNDER_MINBET", -3, "This bet is too low."},
      {"Timeout", 2, "The server does not answer. Please check your network."},
      {"START_GAME_FAIL", 0, "Something went wrong. Please try again."}};
  for (const auto& [name, code, words] : cases) EXPECT_EQ(refusalText(name, code), words + "\n(" + name + ")");
  // Without a name, the code takes its place in the brackets.
  EXPECT_EQ(refusalText("", -21), "Something went wrong. Please try again.\n(-21)");
}
