#pragma once

#include <map>

#include "engine/assets/asset.h"
#include "engine/engine.h"
#include "entry/download/pieced_file.h"

// Brings one game's bundle before the game is entered: checks what is here of it piece by piece, downloads the rest and
// opens the whole. Scenes then find the game's files as if they had come with the client.
//
//   m_LobbyDownloader->StartAssetbundleDownload("Gravona", 3233);
//   m_LobbyDownloader->m_DownloadFinishCallBack = {this, &Lobby::onGameIsHere};
//   m_LobbyDownloader->m_DownloadFailedCallBack = {this, &Lobby::onGameIsMissing};
//
// One download at a time: another one is ignored until this one is stopped or has failed.
class LobbyDownloader : public Component {
 public:
  void StartAssetbundleDownload(const std::string& sSceneName, int32_t iGameID);
  void StopDownloadBundle();
  float GetProcess() const { return m_fProcess; }  // 0 to 1
  bool IsDownloadFinished() const { return m_bFinished; }
  bool hangs() const;  // for some seconds it has not come on

  // One of the two is called, once. The second one gets what the player should read; it is empty when the session is
  // lost, of which the player hears anyway.
  Callback<void()> m_DownloadFinishCallBack;
  Callback<void(const std::string&)> m_DownloadFailedCallBack;

  // What a game needs beside its bundle comes first, as an archive. The game adds itself by the name of its scene; it
  // gets the folder where the files are, and answers whether it can open them.
  //   LobbyDownloader::resources["Brindor2"] = &openResources;
  static inline std::map<std::string, Callback<bool(const std::string& folder)>> resources;

  static inline Ref<Bundle> m_bundle;  // of the game that is entered or played; the way out of a game closes it

 protected:
  void onUpdate() override;

 private:
  Routine bring();
  Routine bringResources(std::string game, std::shared_ptr<PiecedFile>);
  bool opens(const std::string& game, const std::string& folder);
  void riseTo(float progress);
  void take(const SplitList::File&, const std::string& bytes, bool wasHere);
  static std::shared_ptr<PiecedFile> fileOf(const std::string& name);  // on the content server
  void report(int32_t event);
  void keepBundle();
  void tidy();
  void fail(std::string_view why);
  std::string folder() const { return "Downloads/" + m_sSceneName + "/"; }

  std::string m_sSceneName;
  int32_t m_iGameID = 0;
  std::shared_ptr<PiecedFile> m_file;  // under way: the archive of its resources, then the game's bundle
  std::string m_ABBuffer;              // the bundle's pieces so far, in their right order
  float m_fProcess = 0, m_fMoved = 0;  // m_fMoved: at m_movedAt
  double m_movedAt = 0;
  float m_fResources = 0;  // the part of it that they took: 0 without any, and until they are open
  bool m_bInitAssetbundle = false, m_bFinished = false;
  bool m_bFirstCombining = false;  // its first piece was here: the game had been downloaded before
};
