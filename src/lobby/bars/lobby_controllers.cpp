#include "lobby/bars/lobby_controllers.h"

#include "app/config/game_config.h"
#include "app/main/game_app.h"
#include "engine/draw/camera.h"
#include "entry/download/lobby_ab_loader.h"
#include "net/client/user_client.h"

void LobbyUIABController::onStart() {
  if (const auto loader = LobbyABLoader::Instance())
    loader->LoadLobbyUI({this, &LobbyUIABController::onTemplates});
  else
    onTemplates({});
}

// What the servers don't have comes from the client's own assets: without its bars the lobby has no way out.
void LobbyUIABController::onTemplates(const std::vector<Ref<Object>>& templates) {
  const std::pair<const char*, Ref<Object>> parts[] = {
      {"Topbar 3_1", m_TopBarTarget}, {"DownBar", m_DownBarTarget}, {"MenuList", m_LobbyMenuTarget}};
  const Ref<Bundle> own = Bundle::folder("lobbyuiprefab");
  for (size_t i = 0; i < std::size(parts); ++i) {
    Ref<Object> shape = i < templates.size() ? templates[i] : nullptr;
    if (!shape && own) shape = own->get<Object>(parts[i].first);
    if (!shape) continue;
    Object& part = shape->clone(parts[i].second);
    if (parts[i].second == m_DownBarTarget) part.setIndex(0);
  }
}

void LobbyUserNamePosition::onStart() {
  const auto user = GameApp::user();
  if (!user || plexaslib::GameConfig_PX::isFreePlayLogin)
    object().setActive(false);
  else
    object().get<Label>()->text = user->userName();
}

void LobbyWebViewRootCtrl::onCreate() {
  s_instance = this;
  show(false);
}

void LobbyWebViewRootCtrl::show(bool isShown) {
  m_camLobbyWebView->setEnabled(isShown);
  m_goWebViewBG->setActive(isShown);
}

void LobbyShowPicBtn::OnClick() {
  if (m_pic.empty()) return;
  m_iIndex = (m_iIndex + 1) % m_pic.size();
  for (size_t i = 0; i < m_pic.size(); ++i) {
    m_pic[i]->color.a = i == m_iIndex ? 1 : 0;
    m_pic[i]->nativeSize();
  }
}

REGISTER_COMPONENT(LobbyUIABController)
REGISTER_COMPONENT(LobbyMiniGameWindowManager)
REGISTER_COMPONENT(LobbyUserNamePosition)
REGISTER_COMPONENT(LobbyWebViewRootCtrl)
REGISTER_COMPONENT(LobbyShowPicBtn)
