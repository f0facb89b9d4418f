#pragma once

#include "engine/core/json.h"
#include "engine/engine.h"

// The catalogue of every game that the client knows. Its order is a contract with the servers: after the login they
// send a text that opens or hides the game at each position.
//
//   LobbyGameDef::Instance().GetGameIDByGameName("PX_Gravona")
//
// Some games share a folder, a scene or even an id; the first one counts then. What is not in the catalogue gives 0 for
// an id, -1 for a category or a position, "" for a text and false.
class LobbyGameDef {
 public:
  static const int32_t GAME_NUM;
  static LobbyGameDef& Instance();

  // "1:149&0:10": runs of signs for the games, then for the lobby. A part that is not in runs is taken as it stands.
  // It only adds to what earlier texts have opened and hidden, until the reset.
  void SetGameList(std::string_view text);
  void ResetGameList();
  bool IsInitGameList() const { return m_bInitGameList; }
  void SetGameCategory(const std::vector<int32_t>&);  // of the first ones; the others keep theirs

  int32_t GetGameIDByGameName(std::string_view gameName) const;
  int32_t GetGameIDByFileName(std::string_view fileName) const;
  int32_t GetGameIDBySceneName(std::string_view sceneName) const;
  std::string GetGameNameByGameID(int32_t gameID) const;
  std::string GetGameNameBySceneName(std::string_view sceneName) const;
  std::string GetGameNameByFileName(std::string_view fileName) const;
  std::string GetSceneNameByGameName(std::string_view gameName) const;
  std::string GetSceneNameByGameID(int32_t gameID) const;
  std::string GetSceneNameByFileSceneName(std::string_view fileName) const;
  std::string GetFileSceneNamesBySceneName(std::string_view sceneName) const;
  std::string GetFileNamesByGameId(int32_t gameID) const;
  int32_t GetCategoryByGameID(int32_t gameID) const;
  int32_t GetCategoryByGameName(std::string_view gameName) const;
  int32_t GetIndexByGameID(int32_t gameID) const;
  std::string GetBtnNameByGameID(int32_t gameID) const;
  std::string GetBtnNameByGameName(std::string_view gameName) const;
  std::string GetBundleNameByGameID(int32_t gameID) const;  // the id, in digits, of the game whose bundles it uses
  std::string GetBundleNameByGameName(std::string_view gameName) const;
  bool GetHasLowPixelSceneByFileName(std::string_view fileName) const;  // "Brindor2_low" beside "Brindor2"
  bool IsGameOpenedByGameName(std::string_view gameName) const;
  bool IsGameOpenedByFileName(std::string_view fileName) const;
  bool IsGameOpenedBySceneName(std::string_view sceneName) const;
  bool IsGameOpenedByGameID(int32_t gameID) const;
  bool IsGameDisappearByFileName(std::string_view fileName) const;
  bool IsGameDisappearByGameName(std::string_view gameName) const;

  // Games of the slot platform; "" for all others.
  std::string GetVyrnGameIDByGameFileName(std::string_view fileName) const;
  bool GetIsPortraitByGameFileName(std::string_view fileName) const;
  bool GetVyrnIsEveryFreeGameShowReward(std::string_view fileName) const;

  // By the operator's list of games instead of the catalogue.
  std::string GetFileNamesByGameIdFromAllGameList(int32_t gameID) const;
  std::string GetGameNameByGameIDFromAllGameList(int32_t gameID) const;

  // The address of the picture that announces a game's event, while the event lasts; else "".
  std::string GetEventIconUrl(std::string_view fileName, std::string_view language) const;
  Json EventIconSettingJson;  // {"56_Gravona": {"start": "2026-01-01 00:00:00", "end": ..., "en": address}}

  std::string sForGameList, sForLobbyList;  // the signs of the last text: live casinos look up theirs

 private:
  struct Game;
  LobbyGameDef();
  template <class F>
  const Game* first(F fits) const;
  const Game* byId(int32_t gameID) const;
  const Game* byName(std::string_view gameName) const;
  const Game* byScene(std::string_view sceneName) const;
  const Game* byFile(std::string_view fileName) const;

  std::vector<Game> m_games;
  bool m_bInitGameList = false;
};
