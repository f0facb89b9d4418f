#include "app/news/marquee.h"

#include "app/config/game_config.h"
#include "app/main/check_version.h"
#include "app/main/game_app.h"
#include "app/text/localization_system.h"
#include "app/top/top_view_model.h"
#include "engine/draw/camera.h"
#include "engine/scene/scene.h"
#include "lobby/catalogue/lobby_game_def.h"
#include "session/network/client_network.h"

REGISTER_COMPONENT(BroadCast)

namespace {

constexpr float kSlide = 0.5f, kSpeed = 115;  // seconds; units a second

std::string withGameName(std::string msg, int32_t gameID) {
  constexpr std::string_view kPlace = "%gamename";
  if (msg.find(kPlace) == msg.npos) return msg;
  const std::string file = LobbyGameDef::Instance().GetFileNamesByGameIdFromAllGameList(gameID);
  const std::string name = file.empty() ? "" : LocalizationSystem::GetGameIconName("id_name_" + file);
  if (name.empty()) return "";
  for (size_t at; (at = msg.find(kPlace)) != msg.npos;) msg.replace(at, kPlace.size(), name);
  return msg;
}

// The version list's switch counts before the configuration's.
bool isMarqueeOpen() {
  if (!GameApp::m_bInGame) return CheckVersion::BroadCastOpen_ForLobby != "0";
  return CheckVersion::BroadCastOpen == "1" ||
         (CheckVersion::BroadCastOpen.empty() && plexaslib::GameConfig_PX::GetTopViewBroadCast() == "1");
}

bool isOfTheKindPlayed(int32_t gameID) {
  if (!GameApp::m_bInGame || !ClientNetwork::IsInstanceExist()) return true;
  const LobbyGameDef& games = LobbyGameDef::Instance();
  return games.GetCategoryByGameID(gameID) == games.GetCategoryByGameID(ClientNetwork::Instance().m_iJoinedGameID);
}

}  // namespace

void BroadCast::onCreate() {
  scene::keep(object());
  BroadCastObj->setActive(false);
  TopViewModel::broadcasts.add({this, &BroadCast::AddBroadCastMsg});
}

void BroadCast::onDestroy() { TopViewModel::broadcasts.remove({this, &BroadCast::AddBroadCastMsg}); }

void BroadCast::AddBroadCastMsg(const std::string& msg, int32_t gameID, bool isPromotion) {
  std::string text = withGameName(msg, gameID);
  std::erase_if(text, [](char c) { return c == '\t' || c == '\n'; });
  if (text.empty() || !isMarqueeOpen() || (isPromotion && gameID != -1 && !isOfTheKindPlayed(gameID))) return;
  if (msgList.size() > mMsgAmountMaxLimit) msgList.erase(msgList.begin() + 1);
  msgList.push_back(text);
  if (!m_showing.running()) m_showing = start(showAll());
}

Routine BroadCast::showAll() {
  const Vec2 shown = BroadCastObj->anchored(), hidden = shown + Vec2{0, 2 * BroadCastObj->size().y};
  for (; !msgList.empty(); msgList.pop_front()) {
    BroadCastMsg->text = msgList.front();
    Object& words = BroadCastMsg->object();
    const float way = (words.parent()->size().x + BroadCastMsg->preferred().x) / 2;
    words.setAnchored({way, 0});
    BroadCastObj->setAnchored(hidden);
    BroadCastObj->setActive(true);
    co_await tween::moveAnchored(BroadCastObj, shown, kSlide);
    co_await tween::moveAnchored(words, {-way, 0}, 2 * way / kSpeed).ease(Ease::Linear);
    co_await tween::moveAnchored(BroadCastObj, hidden, kSlide);
    BroadCastObj->setActive(false);
  }
  BroadCastObj->setAnchored(shown);
}

// Wherever the scene's camera is, the strip stays in its view.
void BroadCast::onLate() {
  if (!BroadCastObj->active()) return;
  const Ref<Camera> camera = Camera::main();
  object().setWorldPos(camera->object().worldPos());
  object().setWorldTurn(camera->object().worldTurn());
}
