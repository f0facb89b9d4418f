#include "app/main/scene_flow.h"

#include "app/config/agreement_msg.h"
#include "app/config/common_string_table.h"
#include "app/config/game_config.h"
#include "app/download/download_mgr.h"
#include "app/main/check_version.h"
#include "app/main/engine_money.h"
#include "app/main/game_app.h"
#include "app/text/localization_system.h"
#include "engine/assets/asset.h"
#include "engine/scene/scene.h"
#include "engine/service/device.h"
#include "engine/service/http.h"
#include "net/transport/line.h"

REGISTER_COMPONENT(LoadBK)
REGISTER_COMPONENT(LoadLogin)
REGISTER_COMPONENT(DontDestroy)
REGISTER_COMPONENT(DontDestroy_Fix)
REGISTER_COMPONENT(ExitGame)
REGISTER_COMPONENT(LobbyExit)
REGISTER_COMPONENT(SceneInitLoader)

void LoadBK::onStart() {
  host::keepAwake(true);
  scene::load("MainEntry");
}

void LoadLogin::onUpdate() {
  const auto engine = scene::one<EngineMoney>();
  if (m_bLoaded || !engine || !engine->IsFinishLoadingConfig()) return;
  m_bLoaded = true;
  scene::load("LobbyABDownload");
}

void LoadLogin::LoadAgreement() { plexaslib::AgreementMsg::StartLoad(); }

void DontDestroy::onCreate() { scene::keep(object()); }

void DontDestroy_Fix::onCreate() {
  if (s_first) {
    cameAgain();
    object().destroy();
  } else {
    s_first = *this;
    scene::keep(object());
  }
}

void LobbyExit::onFixed() {
  if (++m_iCounter == 2) GameApp::usage(1100001);
  if (m_iCounter >= 2 && !GameApp::isLoggingOut()) host::quit();
}

// --- from a game to the lobby

void ExitGame::BacktoLogin() { GameApp::OnReturnLogin(); }

void ExitGame::onStart() {
  GameApp::leaveGame();
  host::turn(false);  // the game may have been an upright slot
  constexpr float kPatience = 5;
  if (m_txtLoadingText) {
    m_txtLoadingText->text = plexaslib::CommonStringTable::GetMsg(plexaslib::CommonStringTable::LOBBY_LOADING_TEXT);
    invoke({this, [this] { m_txtLoadingText->text = LocalizationSystem::GetLocalizedValue("id_waiting_title"); }},
           kPatience);
  }
  leaving();
  Bundle::dropUnused();
  start(goBack());
}

void ExitGame::onUpdate() {
  m_fShown += (m_fProgress - m_fShown) * std::min(1.f, 8 * Clock::realDt());
  if (m_loadingRedBar) m_loadingRedBar->object().setAnchors({0, 0}, {m_fShown, 1});
  if (!ForceReturnLogin && !m_bCheckVersionFinished) return;
  LeaveFromVyrnGame = ForceReturnLogin = m_bCheckVersionFinished = false;
  stopAll();
  BacktoLogin();
}

Routine ExitGame::goBack() {
  co_await readVersion();
  m_fProgress = 0.6f;
  co_await frame();  // a verdict of the list counts before the lobby does
  constexpr double kPatience = 10;
  for (const double begin = Clock::real(); LeaveFromVyrnGame;) {
    if (Clock::real() - begin > kPatience) {
      log::write(log::Warning, "The platform has not confirmed that the game was left");
      break;
    }
    co_await frame();
  }
  LeaveFromVyrnGame = false;
  m_fProgress = 1;
  GameApp::usage(3100001);
  co_await realSeconds(0.3);
  co_await until([] { return !Line::isDoubted(); });  // or the lobby would be lost as soon as it stands
  if (GameApp::Session() && GameApp::Session()->m_iDoReconnect) co_return;  // it opens the lobby once it is back
  scene::load("Lobby3_1");
}

// A list that doesn't come keeps nobody from the lobby for long: the session itself knows whether the servers are
// there.
Routine ExitGame::readVersion() {
  for (int tries = 1; tries <= 5; ++tries) {
    const Http r = http::get(plexaslib::GameConfig_PX::GetVersion2Url() + breaksCaches(), {}, 10);
    co_await r;
    if (r.status() == 200) {
      m_bCheckVersionFinished = mustLogIn(r.body());
      co_return;
    }
    log::write(log::Warning, text::format("LoadVersion failed ! error : {0} {1}", {r.status(), r.error()}));
    co_await realSeconds(tries);
  }
}

bool ExitGame::mustLogIn(std::string_view versionList) try {
  const Xml config = Xml::parse(versionList).find("/descendant-or-self::PXGameConfig");
  if (!config) return false;
  int64_t state = 0;
  if (text::parse(config.find("ServerState").text(), state) && state < 1) return true;
  return !CheckVersion::isCurrent(config.find("Version").text(), config.find("TestVersion").text());
} catch (const std::exception& e) {
  log::write(log::Warning, std::string("The version list can't be read: ") + e.what());
  return false;
}

// --- a scene's downloaded part

void SceneInitLoader::onStart() {
  auto& downloads = DownloadMgr::Instance();
  if (downloads.isAssetBundleDownloaded(MainAssetToLoad)) return place();
  downloads.Download(MainAssetToLoad);
  start(placeWhenThere());
}

Routine SceneInitLoader::placeWhenThere() {
  while (!DownloadMgr::Instance().isAssetBundleDownloaded(MainAssetToLoad)) co_await frame();
  place();
}

void SceneInitLoader::place() {
  const Ref<Bundle> bundle = DownloadMgr::Instance().getAssetBundle(MainAssetToLoad);
  if (!bundle) return log::write(log::Warning, "The bundle " + MainAssetToLoad + " could not be loaded");
  const auto all = bundle->all<Object>();
  const Ref<Object> shape = useMainAssetName ? bundle->get<Object>(MainAssetName) : all.empty() ? nullptr : all[0];
  if (!shape) return;
  Object& made = shape->clone(object());
  made.setPos({});
  made.setAngles({});
  made.setScale({1, 1, 1});
  made.layer = object().layer;
}
