#include "lobby/pages/page_parts.h"

#include <algorithm>

#include "app/main/game_app.h"
#include "app/top/top_view_model.h"
#include "engine/draw/camera.h"
#include "engine/service/device.h"
#include "engine/ui/foreground.h"

REGISTER_COMPONENT(LobbyWindow)
REGISTER_COMPONENT(ClosesOnBack)
REGISTER_COMPONENT(StaysInView)
REGISTER_COMPONENT(UprightPlace)
REGISTER_COMPONENT(RaycastBlocker)

static std::vector<Ref<LobbyWindow>> g_shownWindows;
static double g_lastClosing = -1;
static std::vector<Ref<ClosesOnBack>> g_openPages;

[[maybe_unused]] static const bool kPagesHearBack = [] {
  GameApp::closesAPage.add([](bool& closed) {
    if (closed || g_openPages.empty() || TopViewModel::Instance().IsShowMessageUI()) return;
    closed = true;
    if (const Ref<Button> close = g_openPages.back()->m_close; close->interactable) close->click();
  });
  return true;
}();

bool LobbyWindow::isAnyShown() { return !g_shownWindows.empty(); }
double LobbyWindow::lastClosing() { return g_lastClosing; }

void LobbyWindow::onEnable() { g_shownWindows.push_back(this); }

void LobbyWindow::onDisable() {
  std::erase_if(g_shownWindows, [this](const Ref<LobbyWindow>& window) { return !window || window.get() == this; });
  g_lastClosing = Clock::real();
}

void ClosesOnBack::onEnable() {
  if (!object().get<Foreground>()) object().add<Foreground>();  // no ticker lies over its close button
  LobbyWindow::onEnable();
  g_openPages.push_back(this);

  if (!object().get<Panel>()) object().add<Panel>();
  const Ref<Panel> page = object().get<Panel>();
  page->alpha = 0.3f;  // seen at once, and yet it does not fall upon the player
  tween::killOn(page);
  tween::fade(page, 1, 0.15f).clock(By::Real);
}

void ClosesOnBack::onDisable() {
  LobbyWindow::onDisable();
  std::erase_if(g_openPages, [this](const Ref<ClosesOnBack>& page) { return !page || page.get() == this; });
}

void StaysInView::onLate() {
  const Object& camera = Camera::main()->object();
  object().setWorldPos(camera.worldPos());
  object().setWorldTurn(camera.worldTurn());
}

void UprightPlace::onCreate() {
  m_other = {at, size, {scale, scale, 1}};
  onLate();
}

void UprightPlace::onLate() {
  const bool isUpright = device().screen.y > device().screen.x;
  if (std::exchange(m_isUpright, isUpright) == isUpright) return;
  Object& own = object();
  const Place next = std::exchange(m_other, {own.anchored(), own.size(), own.scale()});
  if (size != Vec2{}) own.setSize(next.size);
  own.setScale(next.scale);
  own.setAnchored(next.at);
}

void RaycastBlocker::onCreate() {
  if (!s_instance) s_instance = this;
  checkList();
}

void RaycastBlocker::block(Ref<Object> caller) {
  if (!caller) return;
  m_vecGameObj.push_back(caller);
  checkList();
}

void RaycastBlocker::unblock(Ref<Object> caller) {
  const auto found = std::ranges::find(m_vecGameObj, caller);
  if (!caller || found == m_vecGameObj.end()) return;
  m_vecGameObj.erase(found);
  checkList();
}

void RaycastBlocker::checkList() {
  std::erase(m_vecGameObj, nullptr);
  object().setActive(!m_vecGameObj.empty());
}

void destroyChildren(Object& list) {
  for (const Ref<Object>& child : list.children()) child->destroyNow();
}

Object& addRow(Object& shape, Object& list) {
  Object& row = shape.clone(list);
  row.setActive(true);
  return row;
}

void showAtWidth(Image& image, Ref<Picture> picture, float width) {
  image.picture = picture;
  image.object().setSize({width, picture->size.y * width / picture->size.x});
  image.object().setActive(true);
}
