#pragma once

#include <deque>
#include <map>

#include "engine/assets/asset.h"
#include "engine/core/json.h"
#include "engine/draw/picture.h"
#include "engine/draw/widget.h"
#include "engine/engine.h"
#include "engine/sound/sound.h"
#include "entry/download/fetch.h"

// Brings the lobby's own bundles at the start, in the scene "LobbyABDownload": reads what there is, downloads what is
// new, shows how far it is, waits for the fonts and opens the login. It stays for the whole run, and screens take their
// templates, sounds and pictures from it:
//
//   LobbyABLoader::Instance()->LoadMailBox({this, &MailBox::onTemplate});
//
// The answer always comes: at once when it was loaded before, else some frames later; with none, or an empty list, when
// the servers have no such bundle. Templates are for cloning.
class LobbyABLoader : public Component {
 public:
  static Ref<LobbyABLoader> Instance() { return s_instance; }  // none in a game on its own
  static inline Event<> s_InitCompleteEvent;                   // the start is over, and the login opens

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
  void LoadVIP(ListObjCallBack);          // panel, item, detail, title's detail, record, reward
  void LoadDailyWheel(ListObjCallBack);   // icon, wheel
  void LoadLeaderboard(ListObjCallBack);  // icon, board
  void LoadLobbyUI(ListObjCallBack);      // top bar, down bar, menu list
  void loadMHBJP_PopUp(CallBack);         // of the must-hit jackpot
  void loadMHBJP_Tag(CallBack);
  void loadBRD4Event(CallBack);
  template <class Config>  // the pictures' names by type, a DataAsset
  void loadBRD4EventPuzzleName(Callback<void(Ref<Config>)> cb) {
    one("brd4_event.quendar3d", "_PuzzleNameConfig", std::move(cb));
  }
  // The first picture of each type (0 to 2) is kept for it. No answer for other types.
  void loadBRD4EventPuzzleImage(int itemType, const std::string& assetName, Callback<void(Ref<Picture>)>);
  void loadSlotEvent(CallBack);

  // One after the other, in the order in which they were asked for.
  void loadFont(Callback<void(Ref<Font>)>, const std::string& fontName);

  // Loads a game's pictures and hands them to the loading screen once that is there. The last game counts.
  void getLoadingGamePic(const std::string& FileName, const std::string& SceneNames);
  struct LoadingScreen {
    virtual ~LoadingScreen() = default;
    virtual void setImgPV(Ref<Picture>) = 0;    // the picture
    virtual void setImgLogo(Ref<Picture>) = 0;  // the game's name
  };
  static inline LoadingScreen* loadingScreen = nullptr;  // it adds itself, and takes itself away

  std::vector<std::string> m_vecFolderName;  // on the content server
  FIELDS(m_vecFolderName, m_imgProgress, m_txtProgress, m_StatusLabel)

 protected:
  void onCreate() override;
  void onStart() override;
  void onUpdate() override;

 private:
  struct AssetBundleLoadRequest {  // one bundle of the servers' lists
    std::string Name, Hash, folder;
    uint32_t Crc = 0;
  };
  using Request = std::shared_ptr<const AssetBundleLoadRequest>;
  using Assets = std::vector<Ref<Thing>>;
  using Answer = Callback<void(const Assets&)>;

  // The start
  Routine readPatch();
  bool takeList(const std::string& folder, const Http&);
  void OnConfirmBtnClick();
  void showPercentage(float percent);
  void showStatus(std::string_view);
  Routine fetchJson(std::string name, Callback<std::string()> address, Callback<void(const Json&)> use);

  // After it
  static std::shared_ptr<Fetch> download(const AssetBundleLoadRequest&);
  static Routine open(Request, std::shared_ptr<Ref<Bundle>> to);
  Request find(std::string_view bundle) const;
  void load(const std::string& bundle, std::vector<std::string> names, const std::type_info&, Answer,
            std::string keepAs);  // "": it is loaded anew each time
  Routine loadAssets(Request, std::vector<std::string> names, const std::type_info*, Answer);
  Routine loadLobbyUI(ListObjCallBack);
  Routine loadFonts();
  Routine giveToLoadingScreen(Ref<Picture>, void (LoadingScreen::*)(Ref<Picture>));
  template <class T>
  void take(const std::string& bundle, const std::string& name, Callback<void(Ref<T>)> cb, std::string keepAs) {
    load(bundle, {name}, typeid(T), [cb](const Assets& all) {
      if (cb) cb(all.empty() ? nullptr : dynamic_cast<T*>(all[0].get()));
    }, std::move(keepAs));
  }
  template <class T>
  void one(const std::string& bundle, const std::string& name, Callback<void(Ref<T>)> cb) {
    take(bundle, name, std::move(cb), bundle + "/" + name);
  }
  void many(const std::string& bundle, std::vector<std::string> names, ListObjCallBack);

  static inline Ref<LobbyABLoader> s_instance;
  Ref<Image> m_imgProgress;
  Ref<Label> m_txtProgress, m_StatusLabel;
  std::vector<Request> m_vecABRequest;  // all that the servers have
  std::shared_ptr<Fetch> m_download;    // the one whose progress is shown
  int32_t m_iRetryTimes = 0;
  std::map<std::string, Assets> m_kept;
  struct FontRequest {
    Callback<void(Ref<Font>)> cb;
    std::string fontName;
  };
  std::deque<FontRequest> m_LoadFontQueue;
  Run m_fonts, m_SetPVCoroutine, m_SetLogoCoroutine;
};
