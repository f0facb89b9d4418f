#include "lobby/icons/game_icon_controller.h"

#include <algorithm>

#include "app/config/game_config.h"
#include "app/config/game_error_code.h"
#include "app/config/refusal.h"
#include "app/download/local_texture_file_io.h"
#include "app/main/game_app.h"
#include "app/sound/sound_manager.h"
#include "app/top/top_view_model.h"
#include "engine/service/archive.h"
#include "engine/service/store.h"
#include "entry/catalogue/lobby_game_def.h"
#include "entry/download/lobby_ab_loader.h"
#include "entry/download/lobby_downloader.h"
#include "entry/download/string_convert.h"
#include "entry/usage.h"
#include "framework/game/core/debug_console_log.h"
#include "lobby/icons/cell_scroller.h"
#include "lobby/icons/game_icon_item.h"
#include "lobby/icons/window_turn.h"
#include "lobby/login/change_password.h"
#include "lobby/menu/menu_list_manager.h"
#include "net/client/user_client.h"

REGISTER_COMPONENT(GameIconController)

using plexaslib::GameConfig_PX;
using plexaslib::GameErrorCode;
using plexaslib::SoundManager;

namespace {

constexpr const char *kRecentKey = "RecentGameList", *kVersionFile = "GameIcon/version.json";
constexpr size_t kMostRecent = 10;

void saveVersions(const Json& all) { files::keep(kVersionFile, all.write()); }
Json savedVersions() { return files::has(kVersionFile) ? Json::parse(files::read(kVersionFile)) : Json(); }

}  // namespace

void GameIconController::onCreate() {
  pX_SingletonMono::onCreate();
  LoadRecentGameIDFromData();
  MenuListManager::games = {
      object(), {this, &GameIconController::FilterByGameType}, [] { return !m_RecentGameFileNameList.empty(); }};
}

void GameIconController::onStart() {
  const auto* user = GameApp::user();
  if (user && !user->GameList().empty()) LobbyGameDef::Instance().SetGameList(user->GameList());
  if (!isSessionThere()) return;
  m_GameScroller->shown.add({this, [](Object& cell, int32_t index) {
    cell.get<GameIconItem>()->SetData(m_CurrentGameList.at(size_t(index)));
  }});
  m_GameScroller->hidden.add({this, [](Object& cell) { cell.get<GameIconItem>()->ClearData(); }});
  PlayLobbyBGM();
  readLists();
  ShowLoginPage();
  start(SetGameIconVersion());
}

void GameIconController::onDestroy() {
  pX_SingletonMono::onDestroy();
  if (GameApp::Session()) SoundManager::Instance().RemoveMusic();
}

// A lobby that runs on its own has none and needs none.
bool GameIconController::isSessionThere() {
  const ISessionObject* session = GameApp::Session();
  if (!session || session->m_iDoReconnect || (GameApp::user() && GameApp::user()->IsConnected())) return true;
  const std::string text = GameErrorCode::GetMsg(GameErrorCode::DISCONNECTED_NETWORK_FAILED);
  if (GameApp::user() && GameApp::user()->disconnectReason() == Va2::Types::UserDisconnectReason::MASTER_KICKED)
    GameApp::OnReturnLogin();
  else if (!TopViewModel::Instance().IsShowMessageUI(text))  // the session says it, too, and leads to the login screen
    TopViewModel::tellLeaving(text, &GameApp::OnQuit);
  return false;
}

void GameIconController::PlayLobbyBGM() {
  if (const auto loader = LobbyABLoader::Instance())
    loader->LoadBGM({this, [](Ref<Sound> music) {
      if (!music) return;
      SoundManager::Instance().SetMusicVolume(0.5f);
      SoundManager::Instance().PlayMusic(music);
    }});
}

// --- after a login

static void show(const GameIconController::Page& page, Callback<void()> then) { page ? page(std::move(then)) : then(); }

void GameIconController::ShowLoginPage() {
  if (CheckAllPageClose()) return;
  refreshesEvents();
  show(agreementPage, {this, [this] { start(showLaterPages()); }});
}

Routine GameIconController::showLaterPages() {
  constexpr double kPatience = 5;
  const double end = Clock::real() + kPatience;
  const auto isKnown = [] { return !GameApp::user() || GameApp::user()->IsNeedToChangePW() >= 0; };
  while (!isKnown() && Clock::real() < end) co_await frame();
  const auto events = [] {
    show(eventPage, [] {
      m_EventPopupClose = true;
      WindowTurn::loginEnds();
    });
  };
  const auto newPassword = scene::one<PX_ChangePassword>();
  if (!newPassword || !GameApp::user() || GameApp::user()->IsNeedToChangePW() != 1) co_return events();
  newPassword->ForceChangePW();
  newPassword->AddCloseChangePasswordPage(events);
}

// --- what the servers have

void GameIconController::readLists() { start(fetchLists()); }

Routine GameIconController::fetchLists() {
  const auto crcs = std::make_shared<Fetch>(), games = std::make_shared<Fetch>();
  crcs->address = [] { return GameConfig_PX::GetAssetbundleCDNVersionURL("/_AllSceneCrc.bin") + breaksCaches(); };
  crcs->accepts = {this, &GameIconController::takeSceneCrcs};
  co_await fetch(crcs);
  games->address = [] { return GameConfig_PX::GetVersion2Url() + breaksCaches(); };
  games->accepts = {this, &GameIconController::takeGames};
  co_await fetch(games);
  if (games->isThere)
    start(InitLobbyGameIcon());
  else
    TopViewModel::Tell(GameErrorCode::GetMsg(GameErrorCode::DISCONNECTED_NETWORK_FAILED),
                       {this, &GameIconController::readLists});
}

bool GameIconController::takeSceneCrcs(const std::string& packed) {
  const std::string text = PX_StringConvert::GetString(lzf::unpack(packed, 4 << 20));
  const size_t begin = text.find("<PXGameConfig>");
  if (begin == text.npos) throw Error("the list of all bundles is none");
  Crc_xml = Xml::parse(std::string_view(text).substr(begin));
  return true;
}

bool GameIconController::takeGames(const std::string& text) {
  const Xml list = Xml::parse(text).find("/PXGameConfig");
  if (!list) throw Error("the list of games is none");
  const bool isNewPlayer = GameApp::user() && GameApp::user()->IsNewPlayer() == 1;
  m_AllGameList.clear();
  for (const Xml& game : list.children("Game")) try {
      m_AllGameList.push_back(std::make_shared<GameIconData>(game, isNewPlayer));
    } catch (const Error& e) {  // the others can be played all the same
      log::write(log::Warning, std::string("A game is left out of the lobby: ") + e.what());
    }
  std::ranges::stable_sort(m_AllGameList, {}, [](const GameIcon& g) { return g->GetSort(); });
  return true;
}

Routine GameIconController::InitLobbyGameIcon() {
  co_await seconds(0.5);
  // The menu comes with the lobby's bundles, and asks the servers for its tabs. Without it all games are shown.
  const auto menu = [] { return scene::one<MenuListManager>(); };
  for (double waited = 0; waited < 3 && !(menu() && menu()->SetupDone); waited += Clock::realDt()) co_await frame();
  if (menu() && !menu()->isSelected(int32_t(m_CurrentFilter)))
    menu()->ChangeSelect(int32_t(m_CurrentFilter));
  else
    FilterByGameType(m_CurrentFilter);  // a tab may have been touched before there were games
  lobbyUsage(2000001, "", 0);
}

// --- pictures that have changed

// The file holds the versions of the pictures that are here. A new one is written once its picture has come.
Routine GameIconController::SetGameIconVersion() {
  constexpr int kTries = 6;
  Http answer;
  for (int tries = 1;; ++tries) {
    const std::string url = GameConfig_PX::GetAssetbundleCDNRootURL("/GameIcon/version.json") + breaksCaches();
    answer = http::get(url);
    co_await answer;
    if (answer.status() == 200) break;
    log::write(log::Warning,
               "[GameIconController]SetGameIconVersion error, url = " + url + "\n error: " + answer.error());
    if (tries == kTries) co_return TopViewModel::Tell(refusalText("SetGameIconVersion Error.", 0));
    co_await seconds(2);
  }
  try {
    m_iconVersions = Json::parse(answer.body());
    if (m_iconVersions.kind() != Json::Object) throw Error("it is no list of versions");
  } catch (const Error& e) {
    log::write(log::Warning, std::string("[GameIconController]SetGameIconVersion exception = ") + e.what());
    co_return;  // the pictures that are here will do
  }
  try {
    compareIconVersions();
  } catch (const Error& e) {
    log::write(log::Warning, std::string("The versions of the games' pictures are lost: ") + e.what());
    saveVersions(m_iconVersions);
  }
}

void GameIconController::compareIconVersions() {
  auto& updates = LocalTextureFileIO::gameIconUpdates;
  updates.clear();
  const Json here = savedVersions();
  if (here.kind() != Json::Object) return saveVersions(m_iconVersions);
  for (int i = 0; i < m_iconVersions.count(); ++i) {
    const std::string name(m_iconVersions.key(i));
    if (here.has(name) && here[name].whole() == m_iconVersions.at(i).whole()) continue;
    updates.insert(name);
    pX_DebugConsoleLog::Log("",
                            text::format("[GameIconController]SetGameIconVersion GameIcon({0}) has new version, need "
                                         "download",
                                         {name}),
                            pX_DebugConsoleLog::LogType::Log);
  }
}

void GameIconController::keepIconVersion(const std::string& fileName) try {
  if (!m_iconVersions.has(fileName)) return;
  Json here = savedVersions();
  saveVersions(here.set(fileName, m_iconVersions[fileName]));
} catch (const Error& e) {
  log::write(log::Warning, std::string("The version of a picture is not kept: ") + e.what());
}

// --- the list that is shown

void GameIconController::FilterByGameType(GameType type) {
  m_CurrentFilter = type;
  m_CurrentGameList.clear();
  if (type == GameType::Live) {
    m_CurrentGameList = m_LiveGameList;
  } else if (type == GameType::Recent) {
    for (const std::string& name : m_RecentGameFileNameList) {
      const auto found = std::ranges::find_if(
          m_AllGameList, [&](const GameIcon& g) { return g->GetFileName() == name && g->GetCanShowIcon(); });
      if (found != m_AllGameList.end()) m_CurrentGameList.push_back(*found);
    }
  } else {
    for (const GameIcon& g : m_AllGameList)
      if (g->GetCanShowIcon() && (type == GameType::All || type == g->GetGameType())) m_CurrentGameList.push_back(g);
  }
  m_Busy->setActive(m_AllGameList.empty());
  m_GameScroller->reloadData(int32_t(m_CurrentGameList.size()));
  JumpToGameIcon();
}

void GameIconController::JumpToGameIcon() {
  const GameIcon last = std::exchange(m_FinalGameData, nullptr);
  if (!last) return;
  const auto found = std::ranges::find(m_CurrentGameList, last->GetGameID(), &GameIconData::GetGameID);
  if (found != m_CurrentGameList.end()) m_GameScroller->jumpToDataIndex(int32_t(found - m_CurrentGameList.begin()));
}

bool GameIconController::JumpToGameIconByGameID(int32_t gameID, bool autoEnterGame) {
  if (const auto menu = scene::one<MenuListManager>())
    menu->ChangeSelect(int32_t(GameType::All));
  else
    FilterByGameType(GameType::All);
  const auto found = std::ranges::find(m_CurrentGameList, gameID, &GameIconData::GetGameID);
  if (found == m_CurrentGameList.end()) {
    pX_DebugConsoleLog::Log("", "Game not found!!", pX_DebugConsoleLog::LogType::Error);
    return false;
  }
  m_GameScroller->jumpToDataIndex(int32_t(found - m_CurrentGameList.begin()), 1,
                                  {this, [this, game = *found, autoEnterGame] {
    if (autoEnterGame) DownloadAndLoadingGame(game);
  }});
  return true;
}

bool GameIconController::CheckHaveGameByGameID(int32_t gameID) {
  if (m_AllGameList.empty()) return true;
  const auto found = std::ranges::find(m_AllGameList, gameID, &GameIconData::GetGameID);
  return found != m_AllGameList.end() && (*found)->GetCanShowIcon();
}

void GameIconController::SetupLiveGameIcon() {
  m_LiveGameList.clear();
  for (const LiveGameLogo casino : liveCasinos) m_LiveGameList.push_back(std::make_shared<GameIconData>(casino, ""));
  if (const auto menu = scene::one<MenuListManager>()) menu->UpdateMenuList();
}

// --- games that were played

void GameIconController::LoadRecentGameIDFromData() try {
  if (!m_RecentGameFileNameList.empty() || !settings::has(kRecentKey)) return;
  const Json stored = Json::parse(settings::get(kRecentKey));
  for (int i = 0; i < stored.count(); ++i) m_RecentGameFileNameList.push_back(stored.at(i).text());
} catch (const Error& e) {
  log::write(log::Warning, std::string("The games that were played are forgotten: ") + e.what());
}

void GameIconController::AddRecentGame(const std::string& gameFileName) {
  auto& all = m_RecentGameFileNameList;
  std::erase(all, gameFileName);
  all.insert(all.begin(), gameFileName);
  all.resize(std::min(all.size(), kMostRecent));
  Json list = Json::list();
  for (const std::string& name : all) list.add(name);
  settings::set(kRecentKey, list.write());
  settings::save();
}

// The pages of the next login are due when the player is back at the login screen.
[[maybe_unused]] static const bool g_seesLogin = (scene::changed.add([](const std::string& name) {
  if (name == "Login3") GameIconController::forgetLogin();
}),
                                                  true);
