#pragma once

#include <deque>

#include "engine/assets/asset.h"
#include "engine/draw/picture.h"
#include "engine/engine.h"
#include "engine/service/http.h"
#include "engine/sound/sound.h"
#include "engine/ui/widget.h"

// Brings the lobby's own bundles at the start, in the scene "LobbyABDownload": reads what there is, downloads what is
// new, shows how far it is, waits for the fonts and opens the login. It stays for the whole run, and screens take their
// templates, sounds and pictures from it:
//
//   LobbyABLoader::Instance()->LoadMailBox({this, &MailBox::onTemplate});
//
// The answer comes at once when it was loaded before, else some frames later, and always: none, or an empty list, when
// the servers have no such bundle. Templates are for cloning.
class LobbyABLoader : public Component {
 public:
  struct AssetBundleLoadRequest {  // one bundle of the servers' lists
    std::string Name, Hash, folder;
    uint32_t Size = 0, Crc = 0;
    float progress = 0;
    bool isDone = false, error = false;
    std::string getURL() const;
  };
  using Request = std::shared_ptr<AssetBundleLoadRequest>;

  static Ref<LobbyABLoader> Instance() { return s_instance; }
  // When the start is over. Those that load something then add themselves; who comes later finds isReady().
  static inline Event<> s_InitCompleteEvent;
  static bool isReady() { return s_isReady; }
  static std::string getURLPath();
  static inline std::vector<Request> m_vecABRequest;  // all that the servers have

  using CallBack = Callback<void(Ref<Object>)>;
  using ListObjCallBack = Callback<void(const std::vector<Ref<Object>>&)>;
  void LoadBGM(Callback<void(Ref<Sound>)>);
  void LoadMailBox(CallBack);
  void LoadSimpleDailyMission(CallBack);
  void LoadRaffle(ListObjCallBack);        // icon, main panel, reward, notice
  void LoadRaduDovev(ListObjCallBack);     // icon, game, timer
  void LoadRaduDovevNew(ListObjCallBack);  // icon, game, timer
  void LoadMiniPoker(ListObjCallBack);     // icon, game
  void LoadMiniLotto(ListObjCallBack);     // icon, game, timer
  void LoadLobbyBg(CallBack);
  void LoadSlotChest(CallBack);
  void LoadVIP(ListObjCallBack);          // panel, item, two detail items, record, reward
  void LoadDailyWheel(ListObjCallBack);   // icon, wheel
  void LoadLeaderboard(ListObjCallBack);  // icon, board
  void LoadLobbyUI(ListObjCallBack);      // top bar, down bar, menu list
  void loadMHBJP_PopUp(CallBack);
  void loadMHBJP_Tag(CallBack);
  void loadBRD4Event(CallBack);
  void loadBRD4EventPuzzleName(Callback<void(Ref<DataAsset>)>);
  void loadBRD4EventPuzzleImage(int itemType, const std::string& assetName, Callback<void(Ref<Picture>)>);
  void loadSlotEvent(CallBack);
  void loadFont(Callback<void(Ref<Font>)>, const std::string& fontName);

  // A game's picture and name for the loading screen. They go to the newest screen that shows them, as soon as it is
  // there.
  void getLoadingGamePic(const std::string& FileName, const std::string& SceneNames);
  struct LoadingScreen {
    virtual ~LoadingScreen() = default;
    virtual void setImgPV(Ref<Picture>) = 0;
    virtual void setImgLogo(Ref<Picture>) = 0;
  };
  static inline LoadingScreen* loadingScreen = nullptr;  // it adds itself, and takes itself away

 private:
  static inline Ref<LobbyABLoader> s_instance;
  static inline bool s_isReady = false;
};
