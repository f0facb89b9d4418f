#pragma once

#include "engine/engine.h"
#include "entry/download/lobby_ab_loader.h"
#include "entry/visit.h"
#include "net/records/game.h"
#include "net/transport/patience.h"

class LobbyDownloader;

// The loading screen: the scene "LoadingGame". It brings up the chosen game's scene below itself and goes when the game
// says that it can be played. Whoever opens it says first what it shall open:
//
//   Visit::begin(game);
//   scene::load("LoadingGame");
//
// Every game calls GameApp::SetGameReady() once. Of a game's rooms the session joins the only one by itself; if
// there are several, the player chooses here.
//
// It is also the way back into a game that has lost a message for good, or broken: openAnew().
class LoadingBar : public Component, public LobbyABLoader::LoadingScreen {
 public:
  static inline bool m_bStartDownloadFile = false;  // the next game's bundle is to be brought here first
  static inline std::string m_sNowSceneName;        // the scene that was opened

  // A step on the way in is done, and the next may take its time. Later: what was awaited has come.
  static void goesOn();
  static double wentOnAt() { return m_wentOnAt; }
  // The scene is opened anew, and the server tells how far the round has come. false: that was done twice, and the game
  // hasn't gone on since.
  static bool openAnew();
  static void SetMultiThemesInfo(const std::vector<Va2::ThemeInfo>&);  // by the session
  void setImgPV(Ref<Picture>) override;
  void setImgLogo(Ref<Picture>) override;

  // For the parts of the client beside this one; each adds itself.
  static inline Event<> entered;  // the game can be played
  static inline Event<GameIcon, int32_t /*language*/>
      startsPlatformGame;  // 0 English, 1 and 4 Chinese, 5 Thai, 7 Vietnamese

  FIELDS(m_screen, m_org_loadingBar, m_org_loadingBarRed, m_org_loadingBarText, m_rawImgPV, m_rawImgLogo, GameLabel,
         LabelObj, m_rooms, m_lobbyDownloader)

 protected:
  void onCreate() override;
  void onStart() override;
  void onUpdate() override;
  void onDestroy() override;

 private:
  ENUM(LOAD_GAME_STATE, uint8_t, START_DL, DOWNLOAD, LOAD_GAME, OVER)
  void showTips();
  void startDL();
  void loadGame();
  Routine LoadScene();
  void offerRooms();
  void showRooms(bool);
  void dismiss();
  void leaveWith(std::string_view message);

  static inline Patience m_patience;  // for the next step
  static inline double m_wentOnAt = 0, m_openedAnewAt = 0;
  static inline int m_timesAnew = 0;                   // in a row
  static inline std::vector<Va2::ThemeInfo> m_themes;  // of a game that has several

  Ref<Panel> m_screen;
  Ref<Object> m_org_loadingBar, m_rooms;
  Ref<Image> m_org_loadingBarRed, m_rawImgPV, m_rawImgLogo;
  Ref<Label> m_org_loadingBarText;
  std::vector<Ref<Label>> GameLabel;
  std::vector<Ref<Object>> LabelObj;
  Ref<LobbyDownloader> m_lobbyDownloader;
  LOAD_GAME_STATE m_state = LOAD_GAME;
  float m_fProgress = 0.1f, m_fShown = 0.1f;
  double m_fSeen = 0, m_fReady = 0;  // seconds on the screen, and since the game is ready
  Run m_showingPV, m_showingLogo;
  bool m_bInitGameList = false, m_isSceneOpen = false, Loadover = false;
};
