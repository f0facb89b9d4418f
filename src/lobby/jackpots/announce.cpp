#include "lobby/jackpots/announce.h"

#include "app/config/game_config.h"
#include "app/main/game_app.h"
#include "app/text/localization_system.h"
#include "entry/catalogue/lobby_game_def.h"
#include "entry/usage.h"
#include "lobby/bars/lobby_event_manager.h"
#include "lobby/icons/game_icon_controller.h"
#include "lobby/news/calm.h"
#include "lobby/pages/web.h"
#include "net/records/announcement.h"
#include "session/network/client_network.h"

REGISTER_COMPONENT(JPAnnounce)

namespace {

constexpr float kBannerOut = 100, kBannerIn = -290;

bool isPlayed(int32_t gameID) { return GameApp::isInGame() && ClientNetwork::Instance().m_iJoinedGameID == gameID; }

Routine showSmallIcon(int32_t gameID, Ref<Image> image) {
  const std::string file = text::number(gameID) + ".png";
  Ref<Picture> icon;
  co_await loadPicture({.url = plexaslib::GameConfig_PX::GetAssetbundleCDNVersionURL("/LobbyAB/SmallIcon/" + file),
                        .folder = "SmallIcon",
                        .file = file},
                       &icon);
  image->picture = icon;
  image->object().setActive(bool(icon));
}

}  // namespace

void JPAnnounce::onStart() {
  ClientNetwork::linkingJackpot.add({this, [this](const JackpotWin& win) {
    AddLinkingJPAnnounce(win.iGameID, win.iJPindex, win.sMaskUserName, text::number(win.iWinPoint, "N0"));
  }});
  LobbyEventManager::Instance().LobbyEventClose.add({this, &JPAnnounce::clear});
}

void JPAnnounce::AddLinkingJPAnnounce(int32_t gameID, int32_t jPType, std::string player, std::string win) {
  add({gameID, true, jPType, std::move(player), std::move(win)});
}

void JPAnnounce::AddMHBAppearAnnounce(int32_t gameID) {
  if (!isPlayed(gameID)) add({gameID, false});
}

void JPAnnounce::add(Announce news) {
  m_queue.push_back(std::move(news));
  if (!m_playing.running()) m_playing = start(CheckHaveAnnounce());
}

Routine JPAnnounce::CheckHaveAnnounce() {
  while (!m_queue.empty()) {
    const bool isLate = !news::isUndisturbed();
    co_await news::calm();
    if (isLate) m_queue.erase(m_queue.begin(), m_queue.end() - 1);
    const auto next = std::ranges::min_element(m_queue, {}, &Announce::isWin);
    const Announce due = *next;
    m_queue.erase(next);
    co_await (due.isWin ? showWin(due) : showAppearance(due.GameID));
  }
}

Routine JPAnnounce::showWin(Announce win) {
  co_await showSmallIcon(win.GameID, m_LinkingGameIcon);
  m_LinkingPlayerName->text = win.Player;
  m_LinkingWin->text = win.Win;
  const bool isKnown = size_t(win.JPType) < m_LinkingJPTypeSprites.size();
  m_LinkingJPType->object().setActive(isKnown);
  if (isKnown) {
    m_LinkingJPType->picture = m_LinkingJPTypeSprites[size_t(win.JPType)];
    m_LinkingJPType->nativeSize();
  }
  co_await slide(m_LinkingJP, m_LinkingEffect);
}

Routine JPAnnounce::showAppearance(int32_t gameID) {
  constexpr int32_t kGoClicked = 5000001;  // of the usage log
  co_await showSmallIcon(gameID, m_MHBAppearGameIcon);
  if (isPlayed(gameID)) co_return;
  m_MHBAppearGameName->text = LocalizationSystem::GetGameIconName(
      "id_name_" + LobbyGameDef::Instance().GetFileNamesByGameIdFromAllGameList(gameID));
  m_MHBAppearGoBtn->object().setActive(!GameApp::isInGame());
  m_MHBAppearTextObj->setActive(GameApp::isInGame());
  m_MHBAppearGoBtn->click.set({this, [this, gameID] {
    GoToGame(gameID);
    lobbyUsage(kGoClicked, text::number(gameID), 0);
  }});
  co_await slide(m_MHBJPAppear, m_MHBAppearEffect);
}

Routine JPAnnounce::slide(Ref<Object> banner, Ref<Object> effect) {
  const float y = banner->anchored().y;
  co_await news::calm();  // its icon may have taken long
  const news::Turn turn;
  banner->setAnchored({kBannerOut, y});
  banner->setActive(true);
  effect->setActive(false);
  m_moving = tween::moveAnchored(banner, {kBannerIn, y}, 1).ease(Ease::InOutCubic);
  m_secsOut = 1;
  m_staying = start(news::stay(6, 2));  // its way in, too: a tap counts at once
  co_await seconds(0.3);
  effect->setActive(true);
  co_await m_staying;
  m_moving.kill();
  m_moving = tween::moveAnchored(banner, {kBannerOut, y}, m_secsOut).ease(Ease::InCubic);
  co_await m_moving;
  banner->setActive(false);
}

void JPAnnounce::StopAnimation() {
  m_secsOut = 0.5f;
  m_staying.stop();
}

void JPAnnounce::GoToGame(int32_t gameID) {
  if (gameID != 0 && GameIconController::Exists() && !GameApp::isInGame())
    GameIconController::Instance().JumpToGameIconByGameID(gameID, true);
}

void JPAnnounce::clear() {
  stopAll();
  m_moving.kill();
  m_queue.clear();
  m_LinkingJP->setActive(false);
  m_MHBJPAppear->setActive(false);
}
