#pragma once

#include <map>
#include <set>

#include "engine/core/json.h"
#include "engine/draw/picture.h"
#include "engine/service/xml.h"
#include "entry/catalogue/game_icon_data.h"
#include "entry/download/fetch.h"
#include "framework/game/core/singleton.h"

class CellScroller;
class LobbyDownloader;

// The lobby's list of games: fetches it, fills the open tab, remembers what was played and leads into a game, for which
// it may first have to bring the game's bundle. Stands on the object of the list, with its ScrollView.
//
//   GameIconController::Instance().JumpToGameIconByGameID(3233, true);
class GameIconController : public pX_SingletonMono<GameIconController>, public GameIconLists {
 public:
  // The list. The menu of tabs calls the first one.
  void FilterByGameType(GameType);
  bool JumpToGameIconByGameID(int32_t gameID, bool autoEnterGame);  // false: it is not listed
  static bool CheckHaveGameByGameID(int32_t gameID);                // true also while there is no list yet
  static void AddRecentGame(const std::string& gameFileName);
  void PlayLobbyBGM();

  // Into a game. Whatever keeps the player from it is told in the message box.
  void DownloadAndLoadingGame(GameIcon);
  bool isDownloadGame(int32_t gameID, float& downloadProgress) const;
  static bool CheckMemoryForMultiGameMode();              // the device has little of it
  static std::string missingMemory(const GameIconData&);  // what to tell when it has too little for a game; else ""

  // Pages that follow each login, one after the other, with that for a new password between them if the operator wants
  // one. Each tells when it is closed; what is not there is passed over.
  using Page = Callback<void(Callback<void()> closed)>;
  static inline Page agreementPage, eventPage;
  static inline Event<> refreshesEvents;  // before the first of them
  static bool CheckAllPageClose() { return m_EventPopupClose; }
  static void forgetLogin() { m_EventPopupClose = false; }

  // Live casinos add themselves here, then call SetupLiveGameIcon.
  static inline std::set<LiveGameLogo> liveCasinos;
  static inline Event<LiveGameLogo> opensLiveCasino;
  static inline Event<bool&> isCovered;  // true: by a small window, and a tap beside that chooses no game
  static void SetupLiveGameIcon();

  // For the icons
  const Xml& sceneCrcs() const { return Crc_xml; }    // by scene, the "crc" of its bundle; none: not known yet
  void keepIconVersion(const std::string& fileName);  // its newest picture has been saved
  std::map<std::string, Ref<Picture>> m_EventIconTexDict;

  FIELDS(m_GameScroller, m_LobbyDownloader, m_Busy)

 protected:
  void onCreate() override;
  void onStart() override;
  void onDestroy() override;

 private:
  bool isSessionThere();
  void ShowLoginPage();
  Routine showLaterPages();
  void readLists();
  Routine fetchLists();
  bool takeSceneCrcs(const std::string& packed);
  bool takeGames(const std::string& text);
  Routine InitLobbyGameIcon();
  Routine SetGameIconVersion();
  void compareIconVersions();
  void LoadRecentGameIDFromData();
  void JumpToGameIcon();

  void LoadingGame(const GameIcon&);
  void onBundleIsHere();
  void onBundleIsMissing(const std::string& text);
  void openGame();
  void CheckAndLoadingGame();
  void onPlatformAnswer(const Json&);

  static inline bool m_EventPopupClose = false;  // it is the last
  static inline GameType m_CurrentFilter = GameType::All;
  static inline GameIcon m_FinalGameData;  // the game that was entered last, to be seen when the player is back
  static inline std::vector<std::string> m_RecentGameFileNameList;

  Ref<CellScroller> m_GameScroller;
  Ref<Object> m_Busy;  // until there are games
  Ref<LobbyDownloader> m_LobbyDownloader;
  GameIcon m_CurrentDownloadGame;
  Xml Crc_xml;
  Json m_iconVersions;  // as the servers have them
  int32_t m_LoadingGameRetryTimes = 0;
};
