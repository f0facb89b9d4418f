#include <algorithm>

#include "engine/core/crc32.h"
#include "entry/download/bundle_cache.h"
#include "entry/download/lobby_ab_loader.h"

// What the lobby's screens take from its bundles.

void LobbyABLoader::LoadBGM(Callback<void(Ref<Sound>)> cb) { one("bgm", "NewLobbyBg", std::move(cb)); }
void LobbyABLoader::LoadMailBox(CallBack cb) { one("mail_box", "MailBox", std::move(cb)); }
void LobbyABLoader::LoadSimpleDailyMission(CallBack cb) {
  one("simple_daily_mission", "SimpleDailyMission", std::move(cb));
}
void LobbyABLoader::LoadRaffle(ListObjCallBack cb) {
  many("raffle", {"RaffleIcon", "RaffleMainPanel", "RaffleReward", "RaffleNotify"}, std::move(cb));
}
void LobbyABLoader::LoadRaduDovev(ListObjCallBack cb) {
  many("radudovev", {"RaduDovev_Icon", "RaduDovev", "RaduDovev_Timer"}, std::move(cb));
}
void LobbyABLoader::LoadRaduDovevNew(ListObjCallBack cb) {
  many("radudovevnew", {"NewRaduDovev_Icon", "RaduDovev_New", "RaduDovev_New_Timer"}, std::move(cb));
}
void LobbyABLoader::LoadMiniPoker(ListObjCallBack cb) {
  many("minipoker", {"MiniPoker_Icon", "MiniPoker"}, std::move(cb));
}
void LobbyABLoader::LoadMiniLotto(ListObjCallBack cb) {
  many("minilotto", {"MiniLotto_Icon", "MiniLotto", "MiniLotto_Timer"}, std::move(cb));
}
void LobbyABLoader::LoadLobbyBg(CallBack cb) { one("lobby_bg", "LobbyBg", std::move(cb)); }
void LobbyABLoader::LoadSlotChest(CallBack cb) { one("slotchest", "Slot_TreasureChestsEvent", std::move(cb)); }
void LobbyABLoader::LoadVIP(ListObjCallBack cb) {
  many("vip", {"VipRewardsPanel", "VIPItem", "VIPDetailItem", "VIPTittleDetailItem", "RecoredItem", "RewardItem"},
       std::move(cb));
}
void LobbyABLoader::LoadDailyWheel(ListObjCallBack cb) {
  many("dailywheelasset", {"DailyWheelIcon", "DailyWheel"}, std::move(cb));
}
void LobbyABLoader::LoadLeaderboard(ListObjCallBack cb) {
  many("leaderboardasset", {"LeaderboardIcon", "Leaderboard"}, std::move(cb));
}
void LobbyABLoader::loadMHBJP_PopUp(CallBack cb) { one("mhbjp.quendar3d", "MHBJP_GlobalPopUp", std::move(cb)); }
void LobbyABLoader::loadMHBJP_Tag(CallBack cb) { one("mhbjp.quendar3d", "MHBJPGameTag", std::move(cb)); }
void LobbyABLoader::loadBRD4Event(CallBack cb) { one("brd4_event.quendar3d", "BRD4_Event", std::move(cb)); }
void LobbyABLoader::loadSlotEvent(CallBack cb) { one("slot_event.quendar3d", "Slot_Event", std::move(cb)); }
void LobbyABLoader::loadBRD4EventPuzzleImage(int itemType, const std::string& assetName,
                                             Callback<void(Ref<Picture>)> cb) {
  if (itemType < 0 || itemType > 2) return;
  take("brd4_event_puzzle_" + assetName, assetName, std::move(cb), "puzzle " + std::to_string(itemType));
}

void LobbyABLoader::many(const std::string& bundle, std::vector<std::string> names, ListObjCallBack cb) {
  const std::string keepAs = bundle + "/" + names.at(0);
  load(bundle, std::move(names), typeid(Object), [cb](const Assets& all) {
    std::vector<Ref<Object>> objects;
    for (const Ref<Thing>& t : all) objects.push_back(dynamic_cast<Object*>(t.get()));
    if (cb) cb(objects);
  }, keepAs);
}

// --- how they come

LobbyABLoader::Request LobbyABLoader::find(std::string_view bundle) const {
  for (const Request& r : m_vecABRequest)
    if (r->Name == bundle) return r;
  return nullptr;
}

void LobbyABLoader::load(const std::string& bundle, std::vector<std::string> names, const std::type_info& type,
                         Answer answer, std::string keepAs) {
  if (const auto kept = m_kept.find(keepAs); kept != m_kept.end()) return answer(Assets(kept->second));
  const Request request = find(bundle);
  if (!request) {
    log::write(log::Warning, "The lobby has no bundle " + bundle);
    return answer({});
  }
  start(loadAssets(request, std::move(names), &type, {this, [this, keepAs, answer](const Assets& all) {
    if (!keepAs.empty() && std::ranges::any_of(all, [](auto& a) { return bool(a); })) m_kept[keepAs] = all;
    answer(all);
  }}));
}

Routine LobbyABLoader::loadAssets(Request request, std::vector<std::string> names, const std::type_info* type,
                                  Answer answer) {
  const auto bundle = std::make_shared<Ref<Bundle>>();
  co_await open(request, bundle);
  Assets all;
  if (*bundle) {
    for (const std::string& name : names) all.push_back((*bundle)->find(name, *type));
    (*bundle)->close(false);
  }
  answer(all);
}

// From what is kept on the device; from the servers when that is gone or damaged.
Routine LobbyABLoader::open(Request request, std::shared_ptr<Ref<Bundle>> to) {
  co_await frame();
  std::string bytes;
  if (bundles::isCached(request->Name, request->Hash)) bytes = bundles::read(request->Name, request->Hash);
  if (Crc32::CountCrc(bytes) != request->Crc) {
    const auto f = download(*request);
    co_await fetch(f);
    if (!f->isThere) co_return;
    bytes = f->body();
  }
  *to = Bundle::open(bytes);
}

// The pictures of the lobby's bars may come in a bundle of their own, which stays open until the bars are made.
void LobbyABLoader::LoadLobbyUI(ListObjCallBack cb) { start(loadLobbyUI(std::move(cb))); }

Routine LobbyABLoader::loadLobbyUI(ListObjCallBack cb) {
  const auto pictures = std::make_shared<Ref<Bundle>>();
  const bool isKept = m_kept.contains("lobbyuiprefab/Topbar 3_1");
  if (const Request variant = isKept ? nullptr : find("lobbyuiasset.my")) co_await open(variant, pictures);
  many("lobbyuiprefab", {"Topbar 3_1", "DownBar", "MenuList"},
       {this, [cb, pictures](const std::vector<Ref<Object>>& all) {
    if (cb) cb(all);
    if (*pictures) (*pictures)->close(false);
  }});
}

// --- fonts

void LobbyABLoader::loadFont(Callback<void(Ref<Font>)> cb, const std::string& fontName) {
  m_LoadFontQueue.push_back({std::move(cb), fontName});
  if (!m_fonts.running()) m_fonts = start(loadFonts());
}

Routine LobbyABLoader::loadFonts() {
  while (!m_LoadFontQueue.empty()) {
    const FontRequest next = m_LoadFontQueue.front();
    m_LoadFontQueue.pop_front();
    const auto font = std::make_shared<Ref<Font>>();
    if (const Request request = find("font"))
      co_await loadAssets(
          request, {next.fontName.substr(0, next.fontName.rfind('.'))}, &typeid(Font),
          [font](const Assets& all) { *font = all.empty() ? nullptr : dynamic_cast<Font*>(all[0].get()); });
    if (next.cb) next.cb(*font);
  }
}

// --- a game's pictures for the loading screen

void LobbyABLoader::getLoadingGamePic(const std::string& FileName, const std::string& SceneNames) {
  log::write(log::Debug, " getLoadingGamePic  :" + FileName);
  if (FileName.empty()) return;
  const auto fetchFor = [&](const std::string& bundle, Run LobbyABLoader::* wait,
                            void (LoadingScreen::*set)(Ref<Picture>)) {
    if (!find(bundle)) return;
    take<Picture>(bundle, FileName,
                  {this,
                   [this, wait, set](Ref<Picture> picture) {
      (this->*wait).stop();
      if (picture) this->*wait = start(giveToLoadingScreen(picture, set));
    }},
                  "");
  };
  const std::string first = FileName.substr(0, 1), fifth = SceneNames.size() > 4 ? SceneNames.substr(4, 1) : "";
  fetchFor("loading_pv_" + first + ".quendar3d", &LobbyABLoader::m_SetPVCoroutine, &LoadingScreen::setImgPV);
  fetchFor("logo_" + first + ".quendar3d", &LobbyABLoader::m_SetLogoCoroutine, &LoadingScreen::setImgLogo);
  fetchFor("vyrnloading_pv_" + fifth + ".quendar3d", &LobbyABLoader::m_SetPVCoroutine, &LoadingScreen::setImgPV);
  fetchFor("vyrnlogo_" + fifth + ".quendar3d", &LobbyABLoader::m_SetLogoCoroutine, &LoadingScreen::setImgLogo);
}

Routine LobbyABLoader::giveToLoadingScreen(Ref<Picture> picture, void (LoadingScreen::*set)(Ref<Picture>)) {
  while (!loadingScreen) co_await frame();
  (loadingScreen->*set)(picture);
}
