#pragma once

#include "engine/engine.h"

// The road through the scenes: Boot, MainEntry, Prepare, LobbyABDownload, Login3, Lobby3_1, LoadingGame, ExitGame and
// again Lobby3_1, at last LobbyExit. These are the components that lead on.

class LoadBK : public Component {  // of the boot scene
 protected:
  void onStart() override;
};

class LoadLogin : public Component {  // of the splash, which stays until the configuration is there
 public:
  static void LoadAgreement();  // once the lobby's bundles are there

 protected:
  void onUpdate() override;

 private:
  bool m_bLoaded = false;
};

class DontDestroy : public Component {  // its object outlives its scene
 protected:
  void onCreate() override;
};

// Its object outlives its scene, and when that scene comes again the new one goes.
class DontDestroy_Fix : public Component {
 public:
  static inline Event<> cameAgain;  // the login stage resets itself

 protected:
  void onCreate() override;

 private:
  static inline Ref<DontDestroy_Fix> s_first;
};

// The way back from a game. It looks at the version list first: a player whose client has grown too old, or whose
// servers have closed, goes to the login screen and is told there.
class ExitGame : public Component {
 public:
  static inline bool ForceReturnLogin = false;   // the platform's game could not be left
  static inline bool LeaveFromVyrnGame = false;  // a game of the platform, until that confirms that it was left
  static inline Event<> leaving;  // what the game has brought along is let go of; the lobby prepares for the player

  static void BacktoLogin();
  FIELDS(m_loadingRedBar, m_txtLoadingText)

 protected:
  void onStart() override;
  void onUpdate() override;

 private:
  Routine goBack();
  Routine readVersion();
  static bool mustLogIn(std::string_view versionList);
  Ref<Image> m_loadingRedBar;
  Ref<Label> m_txtLoadingText;
  float m_fProgress = 0.1f, m_fShown = 0.1f;
  bool m_bCheckVersionFinished = false;
};

class LobbyExit : public Component {  // the end of the client
 protected:
  void onFixed() override;

 private:
  int m_iCounter = 0;
};

// Puts a downloaded object below its own: the bundle's first template, or the one that is named.
class SceneInitLoader : public Component {
 public:
  std::string MainAssetToLoad, MainAssetName;  // the bundle, and what is taken from it
  bool useMainAssetName = false;
  FIELDS(MainAssetToLoad, MainAssetName, useMainAssetName)

 protected:
  void onStart() override;

 private:
  Routine placeWhenThere();
  void place();
};
