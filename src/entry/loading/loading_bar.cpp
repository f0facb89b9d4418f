#include "entry/loading/loading_bar.h"

#include <algorithm>

#include "app/config/common_string_table.h"
#include "app/config/game_error_code.h"
#include "app/download/download_label.h"
#include "app/main/game_app.h"
#include "app/text/localization_system.h"
#include "app/top/top_view_model.h"
#include "engine/assets/loader.h"
#include "engine/draw/ahead.h"
#include "engine/scene/files.h"
#include "engine/scene/scene.h"
#include "engine/service/device.h"
#include "entry/catalogue/lobby_game_def.h"
#include "entry/download/lobby_downloader.h"
#include "entry/loading/breakdown.h"
#include "entry/loading/platform_games.h"
#include "entry/loading/theme_selected_btn.h"
#include "entry/usage.h"
#include "net/client/user_client.h"
#include "session/network/client_network.h"

REGISTER_COMPONENT(LoadingBar)

using plexaslib::GameErrorCode;

namespace {

enum UsageId : int32_t { kShowScreen = 3000001, kStartLoading = 3000002, kFinishLoading = 3000003 };

constexpr double kLeastShown = 1.2;  // a screen that only flashes up tells nobody anything
constexpr double kForPictures = 2;   // at most, once the game is ready: it runs below the screen meanwhile

std::string plain(std::string_view name) {
  std::string letters;
  for (const char c : name)
    if (c != '_') letters += char(std::tolower(uint8_t(c)));
  return letters;
}

// The scene's own file, else the main scene of the folder that is called like it: "Gravona" is "gravona/game".
std::string fileOf(const std::string& sceneName) {
  if (!scene::fileOf(sceneName).folder.empty()) return sceneName;
  for (const std::string& folder : assets::folders()) {
    if (plain(folder) != plain(sceneName)) continue;
    const scene::File main = scene::mainOf(folder);
    return main.folder.empty() ? "" : main.folder + "/" + main.name;
  }
  return sceneName.ends_with("_low") ? fileOf(sceneName.substr(0, sceneName.size() - 4)) : "";  // it has no lighter one
}

int32_t platformLanguage() {
  using L = LocalizationSystem;
  switch (L::GetLanguage()) {
    case L::ChineseTraditional:
      return 1;
    case L::ChineseSimplified:
      return 4;
    case L::Thailand:
      return 5;
    case L::VN:
      return 7;
    default:
      return 0;
  }
}

Routine showWhenRead(Ref<Image> image, Ref<Picture> picture) {
  while (picture && !isAtHand(*picture)) co_await frame();
  image->picture = picture;
  image->nativeSize();
  image->setEnabled(true);
}

}  // namespace

void LoadingBar::goesOn() {
  constexpr double kOfPlatform = 60;
  m_patience.await(PlatformGames::Instance().isPlaying() ? kOfPlatform : Patience::kAnswer);
  m_wentOnAt = Clock::now();
  if (GameApp::isGameReady()) m_timesAnew = 0;
}

bool LoadingBar::openAnew() {
  constexpr int kMostTimes = 2;
  constexpr double kCalm = 600;  // many a game asks for nothing
  const double since = Clock::real() - m_openedAnewAt;
  if (m_timesAnew > 0 && since == 0) return true;  // it is about to be
  if (since > kCalm || Visit::begunAt() > m_openedAnewAt) m_timesAnew = 0;
  if (m_timesAnew == kMostTimes) return false;
  log::write(log::Warning, "The game has lost a message, or is broken: it is opened anew");
  ++m_timesAnew;
  m_openedAnewAt = Clock::real();
  GameApp::enterGame();
  scene::load("LoadingGame");
  return true;
}

void LoadingBar::SetMultiThemesInfo(const std::vector<Va2::ThemeInfo>& themes) { m_themes = themes; }

void LoadingBar::onCreate() {
  LobbyABLoader::loadingScreen = this;
  m_rawImgPV->setEnabled(false);
  setImgPV(m_rawImgPV->picture);  // the house's own, until the game's comes
}

void LoadingBar::onDestroy() {
  if (LobbyABLoader::loadingScreen == this) LobbyABLoader::loadingScreen = nullptr;
}

void LoadingBar::onStart() {
  m_themes.clear();
  GameApp::enterGame();
  host::turn(false);  // the way back may lead here from an upright slot
  const GameIcon& game = Visit::CurrentGameData();
  if (game && !game->GetVyrnGameId().empty()) startsPlatformGame(game, platformLanguage());
  lobbyUsage(kShowScreen, "", Visit::gameID());

  m_org_loadingBarText->text = plexaslib::CommonStringTable::GetMsg(plexaslib::CommonStringTable::LOBBY_LOADING_TEXT);
  showTips();
  m_state = std::exchange(m_bStartDownloadFile, false) ? START_DL : LOAD_GAME;
}

void LoadingBar::showTips() {
  for (size_t i = 0; i < GameLabel.size(); ++i) {
    const std::string key = text::format("id_LoadingLabel_{0}_M{1}", {Visit::fileName(), i});
    const std::string tip = LocalizationSystem::HasKey(key) ? LocalizationSystem::GetLocalizedValue(key) : "";
    GameLabel[i]->text = tip;
    LabelObj.at(i)->setActive(!tip.empty());
  }
}

void LoadingBar::setImgPV(Ref<Picture> picture) {
  m_showingPV.stop();
  m_showingPV = start(showWhenRead(m_rawImgPV, picture));
}

void LoadingBar::setImgLogo(Ref<Picture> picture) {
  m_showingLogo.stop();
  m_showingLogo = start(showWhenRead(m_rawImgLogo, picture));
}

void LoadingBar::onUpdate() {
  switch (m_state) {
    case START_DL:
      startDL();
      break;
    case DOWNLOAD:
      m_fProgress = m_lobbyDownloader->GetProcess();
      break;
    case LOAD_GAME:
      loadGame();
      break;
    case OVER:
      break;
  }
  m_fShown += (m_fProgress - m_fShown) * std::min(1.f, 10 * Clock::realDt());
  m_org_loadingBarRed->object().setAnchors({0, 0}, {std::max(m_fShown, 0.0396f), 1});
}

// --- the bundle, when it is to be brought here

void LoadingBar::startDL() {
  const int32_t id = Visit::gameID();
  lobbyUsage(kStartLoading, "", id);
  GameApp::SendLoadingGameSceneLog(id, Visit::gameName(), Visit::sceneName(), 1);
  m_fProgress = 0;
  m_state = DOWNLOAD;
  m_lobbyDownloader->StartAssetbundleDownload(Visit::sceneName(), id);
  m_lobbyDownloader->m_DownloadFinishCallBack = {this, [this, id] {
    lobbyUsage(kFinishLoading, "", id);
    m_fProgress = m_fShown = 0.1f;
    m_state = LOAD_GAME;
  }};
  m_lobbyDownloader->m_DownloadFailedCallBack = {this, [this](const std::string& message) { leaveWith(message); }};
}

// --- the game

void LoadingBar::loadGame() {
  const ISessionObject* session = GameApp::Session();
  if (session && session->m_iDoReconnect) return goesOn();  // it opens another scene when it is back
  LobbyGameDef& games = LobbyGameDef::Instance();
  if (!std::exchange(m_bInitGameList, true)) {
    // After a reconnection the catalogue has not heard of the session's games yet.
    const auto* user = GameApp::user();
    const bool isKnown = games.IsInitGameList();
    if (!isKnown && user) games.SetGameList(user->GameList());
    if (!isKnown && !games.IsGameOpenedByGameName(Visit::gameName()))
      return leaveWith(GameErrorCode::GetMsg(GameErrorCode::LOBBY_GAME_LOCKED));
    start(LoadScene());
  }
  m_fSeen += Clock::realDt();
  if (m_isSceneOpen && GameApp::isGameReady()) {
    m_fProgress = 1;
    m_fReady += Clock::realDt();
    if (m_fSeen >= kLeastShown && (!arePicturesComing() || m_fReady >= kForPictures)) dismiss();
    return;
  }
  if (Loadover && m_themes.size() > 1) {
    Loadover = false;
    offerRooms();
  }
  if (m_rooms->activeSelf() && LobbyThemeSelectedBtn::isChosen()) showRooms(false);
  if (!m_isSceneOpen || m_rooms->activeSelf()) return goesOn();
  const bool isOfPlatform = PlatformGames::Instance().isPlaying();  // it has asked for each answer again
  if (m_patience.isOver() && (isOfPlatform || !openAnew()))
    leaveWith(GameErrorCode::GetMsg(GameErrorCode::JOINGAME_GAME_SERVER_TIMEOUT));
}

Routine LoadingBar::LoadScene() {
  const GameIcon& icon = Visit::CurrentGameData();
  m_sNowSceneName = icon ? icon->sceneToOpen() : "";
  log::write(log::Info, "m_sLoadingSceneName : " + m_sNowSceneName);
  const std::string file = fileOf(m_sNowSceneName);
  if (file.empty()) {
    log::write(log::Warning, "The game has no scene " + m_sNowSceneName);
    leaveWith(GameErrorCode::GetMsg(GameErrorCode::SYSTEM_LOADER_FAILED));
    co_return;
  }
  SceneLoad game = scene::add(file, false);
  while (!game.loaded()) {
    m_fProgress = std::max(m_fProgress, game.progress());
    co_await frame();
  }
  m_fProgress = 0.95f;
  game.activate();
  co_await game;
  m_isSceneOpen = true;
  co_await seconds(1);
  m_fProgress = 1;
  co_await seconds(1);
  Loadover = true;
}

// --- a game of several rooms

void LoadingBar::offerRooms() {
  const Xml words = DownloadLabel::loadingXml();
  const char* const names[] = {"Classic", "High", "Super"};
  for (size_t i = 0; i < std::size(names); ++i) {
    const Ref<Object> room = m_rooms->find(names[i]);
    room->setActive(i < m_themes.size());
    if (i >= m_themes.size()) continue;
    room->first<Label>()->text = words.find(std::string("/LoadingLabel/MultiTheme/") + names[i]).text();
    room->get<LobbyThemeSelectedBtn>()->SetThemeName(m_themes[i].themeName);
    if (m_themes.size() == 2) room->setPos({i ? 190.f : -190.f, room->pos().y, room->pos().z});
  }
  showRooms(true);
}

void LoadingBar::showRooms(bool shown) {
  m_rooms->setActive(shown);
  m_org_loadingBar->setActive(!shown);
}

// --- the end

void LoadingBar::dismiss() {
  constexpr float kFade = 0.3f;
  log::write(log::Info, "Loading Over !!");
  m_state = OVER;
  m_screen->touchable = false;
  scene::create("Breakdown").add<Breakdown>();
  entered();
  tween::fade(m_screen, 0, kFade).clock(By::Real).onDone([] {
    scene::unload("LoadingGame");
    Bundle::dropUnused();
  });
}

void LoadingBar::leaveWith(std::string_view message) {
  m_state = OVER;
  TopViewModel::Tell(message, &GameApp::OnReturnLobby);
}
