#pragma once

#include "engine/assets/asset.h"
#include "engine/engine.h"
#include "engine/service/http.h"

// Brings one game's bundle before the game is entered: checks what is here of it piece by piece, downloads the rest,
// and keeps the opened bundle for the loading screen.
//
//   m_LobbyDownloader->StartAssetbundleDownload("Gravona", 3233);
//   m_LobbyDownloader->m_DownloadFinishCallBack = {this, &Lobby::onGameIsHere};
//   m_LobbyDownloader->m_DownloadFailedCallBack = {this, &Lobby::onGameIsMissing};  // with what to tell the player
//
// One download at a time: others are ignored until it is stopped, or has failed.
class LobbyDownloader : public Component {
 public:
  void StartAssetbundleDownload(const std::string& sSceneName, int32_t iGameID);
  void StopDownloadBundle();
  float GetProcess() const { return m_fProcess; }  // 0 to 1
  bool IsDownloadFinished() const;

  Callback<void()> m_DownloadFinishCallBack;
  Callback<void(const std::string&)> m_DownloadFailedCallBack;
  bool m_isDownloadResource = false;   // the game needs its archive of resources first
  static inline Ref<Bundle> m_bundle;  // of the game that is entered or played; closed when it is left

 private:
  float m_fProcess = 0;
};
