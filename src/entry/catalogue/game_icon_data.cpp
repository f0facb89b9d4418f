#include "entry/catalogue/game_icon_data.h"

#include "app/config/game_config.h"
#include "engine/service/device.h"
#include "entry/catalogue/lobby_game_def.h"

namespace {

int32_t wholeIn(const Xml& game, const char* element) {
  const std::string text = game.find(element).text();
  int64_t value = 0;
  if (!text::parse(text, value) || value != int32_t(value))
    throw Error(std::string(element) + " of a game is no number: " + text);
  return int32_t(value);
}

GameType typeNamed(std::string_view word) {
  constexpr std::pair<std::string_view, GameType> kWords[] = {
      {"Slot", GameType::Slot},     {"Fish", GameType::Fishing}, {"Casino", GameType::Casino},
      {"Arcade", GameType::Arcade}, {"PVP", GameType::Pvp},      {"Mini", GameType::MiniGame},
      {"Live", GameType::Live}};
  for (const auto& [known, type] : kWords)
    if (word == known) return type;
  return GameType::All;
}

}  // namespace

GameIconData::GameIconData(const Xml& game, bool isNewPlayer) {
  if (!game.has("Name")) throw Error("a game of the list has no Name");
  m_FileName = game.get("Name");
  const auto isOne = [&](const char* element) { return game.find(element).text() == "1"; };

  if (const Xml link = game.find("ExternalUrl")) {
    m_sExternalUrl = link.text();
    m_CanShowIcon = true;
  } else if (const Xml leaving = game.find("ExternalUrlWithLogout")) {
    m_sExternalUrlWithLogout = leaving.text();
    m_CanShowIcon = true;
  } else if (isOne("Web")) {
    m_bWebH5Game = m_CanShowIcon = true;
    m_GameID = wholeIn(game, "Id");
    m_GameName = m_FileName;
  } else {
    const LobbyGameDef& all = LobbyGameDef::Instance();
    m_SceneName = all.GetSceneNameByFileSceneName(m_FileName);
    m_GameID = all.GetGameIDByFileName(m_FileName);
    m_GameName = all.GetGameNameByFileName(m_FileName);
    m_HasLoaPixelScene = all.GetHasLowPixelSceneByFileName(m_FileName);
    m_CanShowIcon = all.IsGameOpenedByFileName(m_FileName) && !all.IsGameDisappearByFileName(m_FileName);
    m_vyrnGameId = all.GetVyrnGameIDByGameFileName(m_FileName);
    m_vyrnGameServerUrl = plexaslib::GameConfig_PX::GetVyrnLobbyServerURL();
    m_bVyrnGameIsPortrait = all.GetIsPortraitByGameFileName(m_FileName);
    m_bVyrnIsEveryFreeGameShowReward = all.GetVyrnIsEveryFreeGameShowReward(m_FileName);
  }

  m_ShowLinkingJP = isOne("MultiJP");
  m_IsNew = isOne("New");
  m_IsHot = isOne("Hot");
  m_IsJpUp = isOne("JpUP");
  m_IsExtraBet = isOne("ExtraBet");
  if (game.find("Chili")) m_Chili = wholeIn(game, "Chili");
  m_Description = game.find("Descript").text();
  const char* sort = isNewPlayer ? "NewPlayerSort" : "Sort";
  if (game.find(sort)) m_Sort = wholeIn(game, sort);
  m_GameType = typeNamed(game.find("Type").text());
  if (const Xml memory = game.find("Memory")) {
    double gigabytes = 0;
    if (!text::parse(memory.text(), gigabytes)) throw Error("Memory of a game is no number: " + memory.text());
    m_Memory = float(gigabytes);
  }
}

GameIcon GameIconData::ofCatalogue(const std::string& gameName) {
  const LobbyGameDef& all = LobbyGameDef::Instance();
  const int32_t id = all.GetGameIDByGameName(gameName);
  GameIconData game(Xml::parse(text::format("<Game Name='{0}'/>", {all.GetFileNamesByGameId(id)})), false);
  game.m_GameID = id;  // several may share a file
  game.m_GameName = gameName;
  game.m_SceneName = all.GetSceneNameByGameName(gameName);
  return std::make_shared<GameIconData>(std::move(game));
}

GameIconData::GameIconData(LiveGameLogo logo, const std::string& liveGameName)
    : m_Sort(int32_t(logo)),
      m_FileName(enumName(logo)),
      m_CanShowIcon(true),
      m_GameType(GameType::Live),
      m_LiveGameLogo(logo) {
  if (!liveGameName.empty()) m_FileName += "_" + liveGameName;
}

std::string GameIconData::sceneToOpen() const {
  const Device& d = device();
  const bool isPhone = d.platform == Device::Android || d.platform == Device::Ios;
  return m_SceneName + (isPhone && d.memoryMb <= 1024 && m_HasLoaPixelScene ? "_low" : "");
}

std::string GameIconData::ToString() const {
  return text::format(
      "[FileName]: {0}\n[GameId]: {1}\n[GameName]: {2}\n[SceneName]: {3}\n[IsLowPixel]: {4}\n[IsCanShowIcon]: {5}\n"
      "[VyrnGameId]: {6}\n[VyrnGameServerUrl]: {7}\n[VyrnGameIsLandscape]: {8}\n[VyrnIsEveryFreeGameShowReward]{9}\n"
      "[bWebH5Game]{10}\n[ExternalUrl]{11}\n[ExternalUrlWithLogout]{12}\n",
      {m_FileName, m_GameID, m_GameName, m_SceneName, m_HasLoaPixelScene, m_CanShowIcon, m_vyrnGameId,
       m_vyrnGameServerUrl, !m_bVyrnGameIsPortrait, m_bVyrnIsEveryFreeGameShowReward, m_bWebH5Game, m_sExternalUrl,
       m_sExternalUrlWithLogout});
}
