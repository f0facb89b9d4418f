#include <gtest/gtest.h>

#include "app/config/game_config.h"
#include "engine/service/device.h"
#include "engine/test/driver.h"
#include "entry/catalogue/game_icon_data.h"
#include "entry/catalogue/lobby_game_def.h"

TEST(LobbyGameDef, FindsTheFirstGameOfAKey) {
  const LobbyGameDef& all = LobbyGameDef::Instance();
  EXPECT_EQ(all.GetGameIDByGameName("PX_Murrelin"), 3206);
  EXPECT_EQ(all.GetGameIDByGameName("PX_Nobody"), 0);
  EXPECT_EQ(all.GetGameIDByFileName("06_Brindor2"), 3705);
  EXPECT_EQ(all.GetSceneNameByFileSceneName("07_Roulette"), "Roulette");
  EXPECT_EQ(all.GetIndexByGameID(3819), 56);
  EXPECT_EQ(all.GetGameNameByGameID(3819), "PX_Baccarat");
  EXPECT_EQ(all.GetIndexByGameID(6202), 148) << "servers know the order";
  EXPECT_EQ(all.GetIndexByGameID(1), -1);
  EXPECT_EQ(all.GetCategoryByGameName(""), -1);
  EXPECT_EQ(all.GetBundleNameByGameID(3813), "3810");
  EXPECT_EQ(all.GetBundleNameByGameID(3233), "3233");
  EXPECT_EQ(all.GetBundleNameByGameID(6201), "");
  EXPECT_EQ(all.GetBtnNameByGameID(3274), "PX_Gorrowin");
  EXPECT_TRUE(all.GetHasLowPixelSceneByFileName("46_Baccarat"));
  EXPECT_TRUE(all.GetIsPortraitByGameFileName("Vyrn_Sennavar"));
  EXPECT_EQ(all.GetVyrnGameIDByGameFileName("56_Gravona"), "");
}

TEST(LobbyGameDef, OpensAndHidesByTheServersText) {
  const struct {
    const char *text, *opened, *hidden, *lobby;  // of the first six games
  } cases[] = {
      {"1:3;0:2&0:8;1:2", "111000", "000110", "0000000011"},
      {"1101", "110100", "001000", ""},
      {":9000000000000;1:1", "100000", "000000", ""},
      {"1:3;", "100000", "000000", ""},  // not in runs: each sign counts
      {"1:200&", "111111", "000000", ""},
      {"2:1;1:1;x:2;1:-4;0:1", "010000", "100010", ""},
      {"1:2000000000", "111111", "000000", ""},
      {"", "000000", "000000", ""},
  };
  LobbyGameDef& all = LobbyGameDef::Instance();
  for (const auto& c : cases) {
    all.ResetGameList();
    EXPECT_FALSE(all.IsInitGameList());
    all.SetGameList(c.text);
    EXPECT_TRUE(all.IsInitGameList());
    std::string opened, hidden;
    for (const char* name : {"PX_Murrelin", "PX_Aubriths", "PX_Skellum", "PX_Veltora", "PX_Quorrel", "PX_Roulette"}) {
      opened += all.IsGameOpenedByGameName(name) ? '1' : '0';
      hidden += all.IsGameDisappearByGameName(name) ? '1' : '0';
    }
    EXPECT_EQ(opened, c.opened) << c.text;
    EXPECT_EQ(hidden, c.hidden) << c.text;
    EXPECT_EQ(all.sForLobbyList, c.lobby) << c.text;
  }

  all.ResetGameList();
  all.SetGameList("1:1&1:2");
  all.SetGameList("0:1&");
  EXPECT_TRUE(all.IsGameOpenedByGameID(3206) && all.IsGameDisappearByFileName("02_Murrelin"));
  EXPECT_EQ(all.sForLobbyList, "11");
}

TEST(LobbyGameDef, AnnouncesAnEventWhileItLasts) {
  Driver d("app/Blank");
  const Date now = Clock::local(Clock::unixMs());
  LobbyGameDef& all = LobbyGameDef::Instance();
  const auto url = [&](int fromYear, int toYear, std::string_view language, const char* more = "") {
    all.EventIconSettingJson = Json::parse(R"({"56_Gravona":{"th":"thai","start":")" +
                                           std::to_string(now.year + fromYear) + R"(-01-01 00:00:00","end":")" +
                                           std::to_string(now.year + toYear) + R"(/12/31 23:59")" + more + "}}");
    return all.GetEventIconUrl("56_Gravona", language);
  };
  EXPECT_EQ(url(0, 0, "th"), "thai");
  EXPECT_EQ(url(0, 0, "vn", R"(,"en":"english")"), "english");
  EXPECT_EQ(url(0, 0, "vn"), "");
  EXPECT_EQ(url(-1, -1, "th"), "");
  EXPECT_EQ(url(1, 1, "th"), "");
  EXPECT_EQ(all.GetEventIconUrl("28_Plovett", "th"), "");
  all.EventIconSettingJson = Json::parse(R"({"56_Gravona":{"start":"soon","end":"later","en":"x"}})");
  EXPECT_EQ(all.GetEventIconUrl("56_Gravona", "en"), "");
  all.EventIconSettingJson = Json::parse("[1]");
  EXPECT_EQ(all.GetEventIconUrl("56_Gravona", "en"), "");
}

TEST(GameIconData, JoinsTheOperatorsListWithTheCatalogue) {
  plexaslib::GameConfig_PX::SetConfigSettingXml(Xml::parse("<ConfigSetting/>"));
  LobbyGameDef::Instance().SetGameList("1:999");
  const auto game = [](const char* elements, bool isNew = false) {
    return GameIconData(Xml::parse("<Game Name='06_Brindor2'>" + std::string(elements) + "</Game>"), isNew);
  };
  const GameIconData fish = game(
      "<Type>Fish</Type><Sort>7</Sort><NewPlayerSort>2</NewPlayerSort><Memory>1.5</Memory><Hot>1</Hot><New>01</New>"
      "<Chili>3</Chili><Descript>Deep</Descript>");
  EXPECT_EQ(fish.GetGameID(), 3705);
  EXPECT_EQ(fish.GetSceneName(), "Brindor2");
  EXPECT_EQ(fish.sceneToOpen(), "Brindor2");
  const int usual = std::exchange(device().memoryMb, 1024);
  EXPECT_EQ(fish.sceneToOpen(), "Brindor2_low");
  device().memoryMb = usual;
  EXPECT_TRUE(fish.GetCanShowIcon() && fish.IsHot() && !fish.IsNew());
  EXPECT_EQ(fish.GetMemory(), 1.5f);
  EXPECT_EQ(fish.GetGameType(), GameType::Fishing);
  EXPECT_EQ(fish.GetSort(), 7);
  EXPECT_EQ(game("<Sort>7</Sort><NewPlayerSort>2</NewPlayerSort>", true).GetSort(), 2);
  EXPECT_EQ(game("<Sort>7</Sort>", true).GetSort(), 0);
  EXPECT_EQ(game("<Type>fish</Type>").GetGameType(), GameType::All);

  const GameIconData link =
      game("<Web>1</Web><ExternalUrlWithLogout>b</ExternalUrlWithLogout><ExternalUrl>a</ExternalUrl>");
  EXPECT_EQ(link.GetExternalUrl() + link.GetExternalUrlWithLogout(), "a");
  EXPECT_TRUE(link.GetCanShowIcon() && !link.GetIsWebH5Game() && link.GetGameID() == 0);
  const GameIconData web = game("<Web>1</Web><Id>9001</Id>");
  EXPECT_TRUE(web.GetIsWebH5Game() && web.GetGameID() == 9001 && web.GetGameName() == "06_Brindor2");

  EXPECT_THROW(game("<Web>1</Web>"), Error);
  EXPECT_THROW(game("<Sort>first</Sort>"), Error);
  EXPECT_THROW(GameIconData(Xml::parse("<Game/>"), false), Error);

  const GameIconData live(LiveGameLogo::Ev, "7");
  EXPECT_EQ(live.GetFileName(), "Ev_7");
  EXPECT_TRUE(live.GetGameType() == GameType::Live && live.GetSort() == 1);
}
